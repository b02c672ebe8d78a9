/*
 * Declares the server list screen: its MainList is filled once in the constructor, placed by
 * layOut, and reports a chosen row through commandPointer.
 */
#pragma once

#include "app/MainList.h"
#include "app/MainScreen.h"

namespace duskhold {

// The game servers to choose from.
class List_Ip_Server_Screen final : public MainScreen {
public:
    List_Ip_Server_Screen();

    bool isBeforeGame() const override { return true; }
    void layOut() override;
    void update() override;
    void updatekey() override;
    void paint(mGraphics& g) override;
    void keyBack() override;
    void commandPointer(int index, int subIndex) override;

private:
    MainList list;
};

} // namespace duskhold
