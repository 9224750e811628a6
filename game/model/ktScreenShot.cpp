/*
 * Takes the drawn screen into a texture held in statics and shows it on a quad before a camera
 * sized to match. ReadScreen must load the template before a picture can be shown, and WriteScreen
 * must have run to its end before there is a new picture. The fade ends in ReleaseScreen, which
 * drops object and texture together.
 */
#include "game/model/ktScreenShot.hpp"

#include "engine/look/Camera.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_CellFade.hpp"

void ktScreenShot::ReadScreen() { m_clsFileData = ktFileIO::Load(_Vexa_Folder::MG + "Prefab_MGResult_Screen"); }

Routine ktScreenShot::WriteScreen()
{
    // The routine ends with its owner, and then nobody may be left waiting for it.
    struct Writing {
        Writing() { m_bWriteStart = true; }
        // Runs also when the routine is dropped at the co_await below, so IsScreenEnd turns true
        // again although no picture was taken.
        ~Writing() { m_bWriteStart = false; }
    } const writing;

    co_await pictureDrawn();
    m_clsTEX_Screen = captureFrame();
}

void ktScreenShot::RenderScreen()
{
    destroy(m_clsObj_Screen);    // one that was never faded would cover the game for good
    m_clsObj_Screen = RenderScreen(m_clsTEX_Screen, {});
    keep(m_clsObj_Screen);
}

Ref<Object> ktScreenShot::RenderScreen(Texture clsTEX_Screen, Ref<Object> objOya)
{
    const vec2        size(clsTEX_Screen->width, clsTEX_Screen->height);
    const Ref<Object> screen = copy(m_clsFileData, objOya);

    // A unit for each pixel.
    const Ref<Object> quad = screen->need("MGResult_Screen_Quad");
    ktModel_Material::SetTexture(quad, "_MainTex", clsTEX_Screen);
    quad->scale                                                          = {size, 1};
    // With one unit to a pixel, half the height fills the view from top to bottom: a picture 640
    // pixels high gives 320.
    screen->need("Scene_2D_Camera_MGResult")->need<Camera>()->halfHeight = size.y / 2;
    return screen;
}

void ktScreenShot::SetScreenFadeOut()
{
    if (!m_clsObj_Screen) return;

    task_CellFade::EntryTask_Kill(
        m_clsObj_Screen, eCELLFADE_TYPE::ALPHA, eCELLFADE_MODE::OUT, FRAME_SCALE_OUT_SCREEN, 1, 1, 0, true, false,
        +[](Ref<task_CellFade>) { CallBack_Cellfade(); });
}

void ktScreenShot::ReleaseScreen()
{
    destroy(m_clsObj_Screen);
    m_clsObj_Screen = nullptr;
    m_clsTEX_Screen = nullptr;
}
