#include "engine/look/Renderer.hpp"
#include "game/Common/Meter/MG_Guide.hpp"
#include "game/Common/Meter/MG_Icon.hpp"
#include "game/Common/Meter/MG_ProgressIcon.hpp"
#include "game/Common/Meter/MG_ProgressIcon_Child.hpp"
#include "game/Common/Meter/MG_UpperIcon.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/MG/Common/_GameMainCommon.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "tests/player/Player.hpp"

static Template<> plainIcon() { return MG_Icon::LoadMGIconBase(eRES_MG_ICON_BASE_PROP::MG_Icon); }
static float      sizeOf(Ref<Object> icon) { return icon->need("base(Clone)")->scale.x; }

TEST(TouchIcon, answersThreeTapsByItsType)
{
    Player player;
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::RUN);
    const struct {
        _MG_ICON_TYPE_DEF type;
        int               answers;
        bool              stays;
    } cases[] = {
        {_MG_ICON_TYPE_PUSH_TO_CLOSE, 1, false}, {_MG_ICON_TYPE_ONLY_PUSH, 3, true}, {_MG_ICON_TYPE_NOT_PUSH, 0, true},
        {_MG_ICON_TYPE_PUSH_AND_WAIT, 1, true},  {_MG_ICON_TYPE_SWITCH, 1, true},    {_MG_ICON_TYPE_TIMER, 1, false},
    };
    for (const auto& c : cases) {
        const auto icon = MG_Icon::GetComponent(MG_Icon::Entry(plainIcon(), {100, 50, 0}));
        icon->SetType(c.type);
        icon->SetJustTouch();
        icon->SetIntoIcon(MG_Icon::LoadMGIconResource(eRES_MG_ICON::iconMG059_00));
        icon->SetTimerTime(120);

        int answers      = 0;
        player.eachFrame = [&] { answers += icon && icon->pCheckIntoIcon(); };
        player.frames(12);
        player.tap({568, 100});
        EXPECT_EQ(answers, 0) << "beside it";
        for (int tap = 0; tap < 3; ++tap) {
            player.tap({668, 370});
            player.frames(12);
        }
        EXPECT_EQ(answers, c.answers) << nameOf(c.type);
        ASSERT_EQ(bool(icon), c.stays) << nameOf(c.type);
        if (!icon) continue;

        icon->SetType(_MG_ICON_TYPE_SWITCH, true);
        player.tap(icon);
        EXPECT_EQ(answers, c.answers + 1) << "restarted: " << nameOf(c.type);
        icon->CloseIntoIcon();
        player.frames(20);
        EXPECT_TRUE(icon->IsCloseIntoIconEnd());
        icon->Release();
    }
    player.eachFrame = {};
}

TEST(TouchIcon, isTappedOnTheRingThatPointsAtIt)
{
    Player player;
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::RUN);
    const auto icon = MG_Icon::GetComponent(MG_Icon::Entry(plainIcon(), {-350, -210, 0}));
    const auto hand = MG_Line::EntryWithObject(findObject("Screen"), MG_Line::Load(MG_LINE_PAT_TOUCH));
    int        taps = 0;
    icon->SetType(_MG_ICON_TYPE_SWITCH);
    icon->PointAt(hand);
    player.frames(12);
    player.eachFrame = [&] { taps += icon->pCheckIntoIcon(); };

    hand->Change(INST_OUT);
    player.tap(Spot(icon) + vec2(90, 10));
    EXPECT_EQ(taps, 0) << "nothing points there";
    icon->PointAt(hand);
    player.tap(Spot(icon) + vec2(90, 10));
    EXPECT_EQ(taps, 1);
}

TEST(TouchIcon, waitsForTheGameAndMakesWayInItsSlot)
{
    Player            player;
    const Ref<Object> first                     = MG_Icon::Entry(3, plainIcon(), vec3(0));
    MG_Icon::GetComponent(first)->m_fDelayFrame = 30;
    player.wait(2);
    zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::RUN);
    player.frames(29);
    EXPECT_EQ(sizeOf(first), 0);
    player.frames(13);
    EXPECT_EQ(sizeOf(first), 1);

    const Ref<Object> second = MG_Icon::Entry(3, plainIcon(), vec3(0));
    const Ref<Object> third  = MG_Icon::Entry(7, plainIcon(), vec3(0));
    player.frames(12);
    EXPECT_FALSE(first);
    player.touch(second);
    EXPECT_EQ(MG_Icon::CheckIntoIcon_Finger(), 3);
    player.frames(12);
    EXPECT_TRUE(MG_Icon::IsIntoIconBufferFree(3));
    EXPECT_EQ(MG_Icon::GetIconType(3), _MG_ICON_TYPE_MAX);

    MG_Icon::Finalize();
    player.frames();
    EXPECT_FALSE(third);
}

TEST(UpperIcon, wearsOneBrightMarkOnItsDimPlate)
{
    Player            player;
    const Ref<Object> plate = MG_UpperIcon::Entry(MG_Icon::LoadMGIconBase(eRES_MG_ICON_BASE_PROP::MG_UpperIcon_02), {}, {220, 190, 0});
    const auto        icon  = MG_UpperIcon::GetComponent(plate);
    icon->SetIconAlphaHalf(true);
    for (const auto kind : {_MG_UPPER_ICON_KIND_OO, _MG_UPPER_ICON_KIND_O, _MG_UPPER_ICON_KIND_X, _MG_UPPER_ICON_KIND_X_FACE}) {
        icon->SetJudgeIcon(kind);
        player.frames();
        const auto seen = plate->getAllBelow<Renderer>(Among::ACTIVE);
        ASSERT_EQ(seen.size(), 2u);
        EXPECT_EQ(seen[0]->colour.a, 0.5f);
        EXPECT_EQ(seen[1]->colour.a, 1);
        EXPECT_NEAR(seen[1]->worldExtent().centre().y, 190, 1);
    }
    icon->SetJudgeIcon(_MG_UPPER_ICON_KIND_NONE);
    player.frames();
    EXPECT_EQ(plate->getAllBelow<Renderer>(Among::ACTIVE).size(), 1u);
}

TEST(Guide, showsInTheOpeningAndInPlay)
{
    Player            player;
    const Ref<Object> guide = copy<Object>(MG_Guide::Load(eZEFA_GUIDE_FILE_NO::Guide_16_00));
    const auto        sign  = guide->getBelow<Renderer>();
    const auto        spare = sign->object->add<Renderer>();
    spare->enabled          = false;

    const struct {
        const char*  when;
        bool         opening;
        MG_STATE_DEF state;
        bool         seen;
    } steps[] = {{"opening", true, MG_STATE_DEF::MG_SELECT_END, true},
                 {"countdown", false, MG_STATE_DEF::START, false},
                 {"play", false, MG_STATE_DEF::RUN, true},
                 {"finish", false, MG_STATE_DEF::END, false}};
    for (const auto& step : steps) {
        step.opening ? _GameMainCommon::SetGameStartWait() : _GameMainCommon::ReleaseGameStartWait();
        zefaGameInfo::SET_MG_STATE(step.state);
        player.frames(2);
        EXPECT_EQ(bool(sign->enabled), step.seen) << step.when;
        EXPECT_FALSE(spare->enabled) << step.when;
    }
}

TEST(StepQueue, movesUpOnePlaceForEachStep)
{
    using enum _eMG_PROGRESS_ICON_ORDER_DEF;
    Player           player;
    const Template<> file = loadTemplate("gauges/MG_ProgressIcon");
    const auto queue = [&] { return MG_ProgressIcon::GetComponent(MG_ProgressIcon::Entry(file, {_CHANGE, _PUSH, _SAUCE_IN}, -310, 260)); };

    const auto placesAfterAWhile = [&](Ref<MG_ProgressIcon> row) {
        player.wait(1);
        std::vector<float> places;
        for (const auto& icon : row->object->getAllBelow<MG_ProgressIcon_Child>(Among::ACTIVE))
            if (icon->object->scale.x > 0) places.push_back(std::round(icon->object->position.x));
        return places;
    };
    const auto               row     = queue();
    const std::vector<float> steps[] = {{0, 0, 55, 105, 155, 205}, {0, 0, 55, 105, 155}, {0, 0, 55, 105}, {0, 0, 55}, {0, 0}, {0}, {0}};
    for (const auto& places : steps) {
        EXPECT_EQ(placesAfterAWhile(row), places);
        row->SetNextIcon();
    }

    const auto hurried = queue();
    for (int step = 0; step < 3; ++step, player.wait(0.1f)) hurried->SetNextIcon();
    EXPECT_EQ(placesAfterAWhile(hurried), steps[3]) << "although the queue was still moving";

    // On the narrowest screen the pause button begins at 324.
    const auto longRow = MG_ProgressIcon::GetComponent(MG_ProgressIcon::Entry(file, MG_ProgressIcon::Orders(13), -310, 260));
    for (int step = 0; step < 14; ++step, longRow->SetNextIcon(), player.wait(1))
        for (const auto& icon : longRow->object->getAllBelow<MG_ProgressIcon_Child>(Among::ACTIVE))
            EXPECT_EQ(icon->object->firstChild()->active(), icon->object->worldPosition().x < 290) << "after " << step;

    const auto iconsFor = [&](size_t count) {
        return MG_ProgressIcon::Entry(file, MG_ProgressIcon::Orders(count), 0, 0)->getAllBelow<MG_ProgressIcon_Child>(Among::ACTIVE).size();
    };
    EXPECT_EQ(iconsFor(13), 16u);
    EXPECT_EQ(iconsFor(14), 0u);
}
