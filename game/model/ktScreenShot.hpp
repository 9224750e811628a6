// A mini-game's last picture: taken at its end, shown behind the result, faded away in the kitchen.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Texture.hpp"

class ktScreenShot {
public:
    static constexpr float FRAME_SCALE_OUT_SCREEN = 60;

    static void       ReadScreen();
    static Template<> GetScreenFile() { return m_clsFileData; }

    // run(this, ktScreenShot::WriteScreen()) takes the picture when this frame has been drawn.
    static Routine WriteScreen();
    static bool    IsScreenEnd() { return !m_bWriteStart; }
    static Texture GetScreen() { return m_clsTEX_Screen; }

    static void        RenderScreen();    // shows the last picture, also in the scenes that follow
    static Ref<Object> RenderScreen(Texture clsTEX_Screen, Ref<Object> objOya);
    static bool        IsCompScreenIn() { return bool(m_clsObj_Screen); }

    static void SetScreenFadeOut();    // and releases it at the end
    static void CallBack_Cellfade() { ReleaseScreen(); }
    static void ReleaseScreen();

private:
    static inline Template<>  m_clsFileData;
    static inline Ref<Object> m_clsObj_Screen;
    static inline Texture     m_clsTEX_Screen;
    static inline bool        m_bWriteStart = false;
};
