// What developers see over a scene that carries these. Without  ./play --debug  they hide themselves.
#pragma once
#include "engine/Component.hpp"

class Camera;
class ktFontText;

// How many frames there were in a second, told anew after each interval. A pause is not counted.
class FrameCounter {
public:
    bool  count(float interval);    // in each frame; true: there is a new result
    float fps() const { return m_fps; }

private:
    float m_accumulated = 0, m_timeUntilNextInterval = 0, m_fps = 0;
    int   m_numFrames = 0;
};

class ktDebug_Fps : public Component {
public:
    Ref<Object> s_clsLabel;
    float       s_updateInterval = 1;    // seconds

    static void SetFpsFree();
    static void SetFps60();
    static void SetFps30();

    void start() override;
    void frame() override;

private:
    Ref<ktFontText> s_uilabelTxt;
    FrameCounter    m_counter;
};

// Plus and minus choose the variant of the mini-game that is opened next.
class ktDebug_MGPara : public Component {
public:
    Ref<Object> RES_PLUS, RES_MINUS, OBJ_LABEL;

    static Ref<ktDebug_MGPara> Entry(Ref<Object> objOya, Template<> objPrefab);    // none without a template

    void start() override;
    void frame() override;

private:
    void Set_Button();
    void Set_ParaNum(int iNum);
    void Set_Label();

    Ref<Object>     m_objPlus, m_objMinus;
    Ref<Camera>     m_comCamera2D_COM;
    Ref<ktFontText> m_scrUILabel;
    int             m_iMGParaNum = 0;
};

// Language, screen, touches, memory and speed. The space key forgets the highest and lowest readings, C counts the textures,
// and M writes how much of everything is loaded to the log of  --verbose.
class ktDebug_SysMemory : public Component {
public:
    Ref<Object> g_clsLabel;
    bool        DEBUG_FONT_OFF = false;
    float       updateInterval = 0.5f;

    void start() override;
    void frame() override;

private:
    void        readMemory();
    std::string report() const;

    Ref<ktFontText> s_uilabelTxt;
    FrameCounter    m_counter;
    int             s_iTouchEnded = 0;    // frames in which a touch was ending
    size_t          s_iVramSize   = 0;    // textures, at the last counting
    size_t          allocMem = 0, peakAlloc = 0, peakAlloc_min = 0, allocRate = 0, lastAllocMemory = 0;
    float           lastAllocSet = -9999;
};
