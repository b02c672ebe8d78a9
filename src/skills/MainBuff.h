#pragma once

#include "platform/Object.h"
#include "skills/Particles.h"

#include <cstdint>
#include <vector>

namespace duskhold {

class FrameImage;
class MainObject;
class mGraphics;
struct MainInfoItem;

// Something that helps or weighs on an object for a while, and shows.
class MainBuff final : public Object {
public:
    // Those of skills; BUFF_HEAD shows the mark `typeSub` over the head.
    static constexpr int BUFF_KIEM_1 = 0, BUFF_2KIEM_1 = 1, BUFF_PS_1 = 2, BUFF_SUNG_1 = 3, BUFF_HEAD = 4,
                         BUFF_KIEM_2 = 5, BUFF_2KIEM_2 = 6, BUFF_PS_2 = 7, BUFF_SUNG_2 = 8, BUFF_CRAZY = 9,
                         BUFF_PET = 10;
    // Those of items.
    static constexpr int EFF_BUFF_GOLD = 11, EFF_BUFF_AMOR = 12, EFF_BUFF_DAME = 13, EFF_BUFF_HUTHP = 14;

    // Of an item, for so many seconds.
    MainBuff(int type, int seconds);
    // Of a skill, for so many milliseconds.
    MainBuff(int type, int milliseconds, int typeSub);
    ~MainBuff() override;

    void update();
    void paint(mGraphics& g, int x, int y);
    // Lets one of an item last for so many seconds from now.
    void settimebuff(int seconds);

    // Puts a mark over an object's head, or lets it last longer.
    static void setEffHead(int typeSub, int seconds, MainObject& object);
    // The own character's; empty when he has none like that.
    static Ref<MainBuff> getBuff(int type, int typeSub);

    int typeBuff = 0, typeSub = 0;
    int64_t timeBegin = 0;    // milliseconds since 1970
    int timeOff = 0;          // how long one of a skill lasts, in milliseconds
    int64_t timebuff = 0;     // when one of an item ends
    bool isPaintLast = false; // over the object
    bool isRemove = false;    // it has run out

    int idIcon = 0;
    std::vector<MainInfoItem> minfo;    // what it gives,
    std::vector<MainInfoItem> minfotam; // and what the server has just said that it gives

private:
    void addSpark();
    void create_Line_NHANBAN_LV2();
    void paintLines(mGraphics& g, int x, int y);

    Ref<FrameImage> fraImage;
    int framebegin = 0; // where its animation begins; of BUFF_HEAD: its mark
    int frBuff = 0;     // step of one of an item
    std::vector<Particle> sparks;
    std::vector<MovingLine> lines; // map pixels
    int x1000 = 0, y1000 = 0;      // where it was last drawn: there new lines rise
};

} // namespace duskhold
