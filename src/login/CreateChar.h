#pragma once

#include "app/MainScreen.h"
#include "platform/mVector.h"

#include <array>

namespace duskhold {

class MainObject;
class TField;

// Where a new character gets its class, its looks and its name.
class CreateChar final : public MainScreen {
public:
    CreateChar();

    bool isBeforeGame() const override { return true; }
    void layOut() override;
    void Show() override;
    using MainScreen::Show;

    void update() override;
    void updatePointer() override;
    void keyPress(int keyCode) override;
    void keyBack() override;
    void paint(mGraphics& g) override;
    void commandTab(int index, int subIndex) override;
    void commandPointer(int index, int subIndex) override;

private:
    enum Row { CLASS, HAIR, EYES, HEAD, ROWS };

    MainObject& sample() const;
    std::string valueOf(Row row) const;
    void setCaptions();
    void turnTo(int clazz);
    void change(Row row, int by);
    void create();
    void updateSample();
    void paintCarousel(mGraphics& g);
    void paintSample(mGraphics& g, MainObject& character, int dx);

    mVector<Ref<MainObject>> samples; // one for each class, side by side on a carousel
    int indexChar = 0;                // the class that is shown
    int timeChangeClass = 0;          // ticks of its little show
    Ref<TField> tfNameChar;
    std::array<Ref<iCommand>, ROWS> rowButtons;
    Ref<iCommand> cmdCreate, cmdBack;
};

} // namespace duskhold
