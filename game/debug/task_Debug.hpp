// Settings of developers' displays that are not made yet.
#pragma once
#include "engine/Component.hpp"
#include <array>
#include <string_view>

// Holds names, sizes, colours and a few settings for developers' displays. The four components add
// no methods of their own, so they do no more than Component does.
class task_DebugFuncMenu : public Component {
public:
    // The size is written out: an eleventh name does not compile until the 10 is raised.
    static constexpr std::array<std::string_view, 10> s_NameTbl{"FPS",    "タイマー",       "デバックカメラ", "コマおくり", "メモリ",
                                                                "きせき", "はんいひょうじ", "とじる",         "",           "もどる"};

    static constexpr int   DEBUG_MENU_WIDTH = 2, DEBUG_MENU_HEIGHT = 8;
    static constexpr float BUTTON_TOP_X = -160, BUTTON_TOP_Y = 150, BUTTON_TOP_W = 320, BUTTON_TOP_H = 64;
    static constexpr int   SECOND_TPD_NO = 1;

    std::string m_strScene;
    int         m_eProc = 0, m_eType = 0;
};

class task_DebugLineDisp : public Component {
public:
    static constexpr int  LINE_CLOLR_MAX = 6;
    // Red, green, blue and alpha from 0 to 1. Raise LINE_CLOLR_MAX together with the rows, since a
    // missing row would be filled in silently.
    static constexpr vec4 m_LineColorTbl[LINE_CLOLR_MAX]{{1, 0, 0, 1}, {0, 1, 0, 1},          {0.5f, 0.5f, 0.5f, 1},
                                                         {1, 0, 1, 1}, {1, 0.92f, 0.016f, 1}, {0, 1, 1, 1}};

    static constexpr int   CIRCLE_3D_NUM = 4, CIRCLE_POS_NUM_3D = 18, CIRCLE_POS_NUM_2D = 32, LINE_POS_NUM = 76;
    static constexpr float LINE_SCALE = 5, LINE_SCALE_PARENT = 0.2f;
};

class task_DebugModelLineDisp : public Component {};
class task_DebugTimeEndDisp : public Component {};
