// A running game with nothing but a ball on a table, to try strokes and arrows on.
#pragma once
#include "engine/look/Camera.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktGesture.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "tests/player/Player.hpp"

// Its parameter is the frame rate.
struct StrokeTable : testing::TestWithParam<int> {
    static constexpr vec2 MIDDLE{568, 320};    // the ball is here, about 58 pixels to its edge

    static constexpr const char* SCENE = R"(
Scene_3D_Camera: {like: common/main_camera, turn: [310, 0, 0], Scene_3D_CameraChild: {at: [0, 0, 125]}}
Table: {at: [0, -4, 0], box: [400, 2, 400], colour: '#F7C782'}
Game:
  ball: {ball: 3, colour: '#F4605A', Ball: {radius: 3}}
  goal: {at: [-14, 0, -8], ball: 2, colour: '#52C6AB'}
)";

    static std::string_view scene()
    {
        addContent("scenes/StrokeTable", SCENE);
        return "StrokeTable";
    }

    Player      player{scene(), {.fps = GetParam()}};
    Ref<Object> game = findObject("Game"), ball = findObject("ball"), goal = findObject("goal");

    StrokeTable()
    {
        zefaGameInfo::SET_MG_STATE(MG_STATE_DEF::RUN);
        ktGesture::EntryGesture();
        player.frames(2);
    }

    Ref<MG_Line> arrow(MG_LINE_PAT_NO pattern) { return MG_Line::EntryWithObject(game, MG_Line::Load(pattern)); }

    // The finger comes down at the first of these places, counted from the middle, and is at the next one in each frame.
    void through(const List<vec2>& places)
    {
        for (const vec2 place : places) {
            if (player.isTouching()) player.moveTo(MIDDLE + place, 1e6f);
            else player.touch(MIDDLE + place);
        }
    }
};

#define AT_BOTH_FRAME_RATES(Suite) INSTANTIATE_TEST_SUITE_P(At, Suite, testing::Values(30, 60), testing::PrintToStringParamName())
