// The curtain that hides a change of scene: a quilt of panels that appear, and later go, two at a time in a shuffled order.
// There is one for the whole run, on the root object. Scenes ask for it through _MenuSystem::SET_CURTAIN_REQUEST.
#pragma once
#include "engine/Component.hpp"

enum class SCENE_WHITE_FADE_STATUS { NONE, MOVE, END, MAX };
enum class eZEFA_CURTAIN_PROC { _WAIT, _CLOSING, _CLOSING_WAIT, _CLOSED, _OPENING, _OPENING_WAIT, _OPENED, _MAX };

class ZefaCurtain : public Component {
public:
    static constexpr float c_fScl_Pannel  = 1.25f;
    static constexpr float c_fSize_Pannel = 160;    // from middle to middle
    static constexpr int   c_iNum_PutTate = 4;      // rows
    static constexpr int   c_iNum_PutYoko = 8;      // columns
    static constexpr float c_fFrm_App     = 1;      // frames from one pair of panels to the next
    static constexpr float c_fFrm_Fade    = 5;      // frames in which one panel fades

    List<Template<>> m_resCurtains;    // the kinds of panel; neighbours differ
    Ref<Object>      go;               // shown from the beginning of a close to the beginning of the next open

    static Template<>       Load();
    static Ref<ZefaCurtain> Entry(Template<> resCurtain, Ref<Object> objOya = {}, vec3 pos = vec3(0));
    static Ref<ZefaCurtain> GetComponent(Ref<Object> obj) { return obj->get<ZefaCurtain>(); }

    // A movement always runs to its end; what was asked for last follows it.
    void SetClose();
    void SetOpen();

    bool                    IsClosed() const { return m_eProc == eZEFA_CURTAIN_PROC::_CLOSED; }
    bool                    IsOpened() const { return m_eProc == eZEFA_CURTAIN_PROC::_WAIT || m_eProc == eZEFA_CURTAIN_PROC::_OPENED; }
    SCENE_WHITE_FADE_STATUS Get_FadeStatus() const
    {
        return IsClosed() || IsOpened() ? SCENE_WHITE_FADE_STATUS::END : SCENE_WHITE_FADE_STATUS::MOVE;
    }

    void frame() override;

private:
    using enum eZEFA_CURTAIN_PROC;

    void Initialize();
    void followWish();
    void beginMove(eZEFA_CURTAIN_PROC eProc);
    void fadeNextPanels();
    void fadeIn(Ref<Object> panel);
    void fadeOut(Ref<Object> panel);
    void waitForLastPanels();

    eZEFA_CURTAIN_PROC m_eProc       = _WAIT;
    bool               m_bWishClosed = false;
    float              m_fCounter    = 0;
    int                m_iCnt_NowApp = 0;    // in m_iAppList
    List<Ref<Object>>  m_objPannels;
    List<int>          m_iAppList;    // the panels' order
};
