/*
 * Fills on-screen labels for developers with the frame rate, the chosen variant and the machine's
 * readings. Each component finds its label in start() through labelOf(), which also shows or hides
 * the label's holder, and then works from frame(). A FrameCounter does the timing for both the
 * frame-rate label and the memory display. The variant is handed to zefaGameInfo, where zefaDBMenu
 * reads it when it starts a scene.
 */
#include "game/debug/ktDebug_Overlays.hpp"
#include "engine/device/Device.hpp"
#include "engine/device/Loaded.hpp"
#include "engine/touch/Touch.hpp"
#include "engine/world/Clock.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktLanguageBinding.hpp"
#include "game/gameflow/zefaGameInfo.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_Camera.hpp"

CONTENT(ktDebug_Fps, s_clsLabel, s_updateInterval);
CONTENT(ktDebug_MGPara, RES_PLUS, RES_MINUS, OBJ_LABEL);
CONTENT(ktDebug_SysMemory, g_clsLabel, DEBUG_FONT_OFF, updateInterval);

// Reads s_bMenus once, when start() runs; a later change of the flag does not show or hide the
// holder again.
static Ref<ktFontText> labelOf(const Ref<Object>& holder)
{
    holder->setActive(ktDebug::s_bMenus);
    return holder->getBelow<ktFontText>();
}

// ---- Frames

bool FrameCounter::count(float interval)
{
    const float delta = frameTime();
    // Without this a frame of no length would divide by zero below.
    if (delta <= 0) return false;

    m_timeUntilNextInterval -= delta;
    // The result is the mean of the single frames' rates, not frames over elapsed time: frames of
    // 0.02 and 0.05 seconds at time scale 1 add 50 and 20 and give 35, where two frames in 0.07
    // seconds would be about 29.
    m_accumulated += timeScale() / delta;
    ++m_numFrames;
    // The countdown begins at 0, so the very first counted frame already gives a result; after
    // that a whole interval must pass.
    if (m_timeUntilNextInterval > 0) return false;

    m_fps                   = m_accumulated / m_numFrames;
    m_accumulated           = 0;
    m_numFrames             = 0;
    m_timeUntilNextInterval = interval;
    return true;
}

void ktDebug_Fps::SetFpsFree() { wantedFrameRate = -1; }
void ktDebug_Fps::SetFps60() { wantedFrameRate = 60; }
void ktDebug_Fps::SetFps30() { wantedFrameRate = 30; }

void ktDebug_Fps::start() { s_uilabelTxt = labelOf(s_clsLabel); }

void ktDebug_Fps::frame()
{
    if (m_counter.count(s_updateInterval)) s_uilabelTxt->SetText(fmt::format("FPS:{:.1f}", m_counter.fps()));
}

// ---- The variant

Ref<ktDebug_MGPara> ktDebug_MGPara::Entry(Ref<Object> objOya, Template<> objPrefab)
{
    if (!objPrefab) return {};
    return copy(objPrefab, objOya, vec3(0))->getBelow<ktDebug_MGPara>();
}

void ktDebug_MGPara::start()
{
    Set_Button();
    m_scrUILabel      = labelOf(OBJ_LABEL);
    m_comCamera2D_COM = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_DEBUG);
    // Begins with the variant that zefaGameInfo already holds, so an earlier choice is kept.
    m_iMGParaNum      = zefaGameInfo::MG_GET_GAMEPARANUM();
}

void ktDebug_MGPara::Set_Button()
{
    m_objPlus  = RES_PLUS;
    m_objMinus = RES_MINUS;
    for (const Ref<Object>& button : {m_objPlus, m_objMinus}) button->setActive(ktDebug::s_bMenus);
}

void ktDebug_MGPara::frame()
{
    if (timeScale() == 0 || !ktDebug::s_bMenus) return;
    // Plus wins if both are touched in one frame. Minus stops at 0, while plus has no upper limit
    // here.
    if (ktCommon::chkTPcellJust_Camera(m_objPlus, m_comCamera2D_COM)) Set_ParaNum(m_iMGParaNum + 1);
    else if (ktCommon::chkTPcellJust_Camera(m_objMinus, m_comCamera2D_COM)) Set_ParaNum(std::max(m_iMGParaNum - 1, 0));
    Set_Label();
}

// Changes the shown number and the one in zefaGameInfo together, so that the label tells what a
// scene will get.
void ktDebug_MGPara::Set_ParaNum(int iNum)
{
    m_iMGParaNum = iNum;
    zefaGameInfo::MG_SET_GAMEPARANUM(iNum);
}

void ktDebug_MGPara::Set_Label() { m_scrUILabel->SetText(fmt::format("ない\n{:02}", m_iMGParaNum)); }

// ---- The machine

static std::string megabytes(size_t bytes) { return fmt::format("{:.0f}", double(bytes) / (1 << 20)); }

void ktDebug_SysMemory::start() { s_uilabelTxt = labelOf(g_clsLabel); }

void ktDebug_SysMemory::frame()
{
    if (!ktDebug::s_bMenus) return;
    // Must come before readMemory(): the cleared values are then filled in the same frame with the
    // current reading.
    if (key(Key::SPACE).pressed) allocMem = peakAlloc = peakAlloc_min = 0;
    if (key(Key::C).pressed) s_iVramSize = loadedTextures();
    if (key(Key::M).pressed)
        ktDebug::Report("templates {}, shapes {}, sprites {}, textures {}, sounds {}", loadedTemplates(), loadedShapes(), loadedSprites(),
                        loadedTextures(), loadedSounds());

    // The answer can be ignored, as fps() keeps the last result and the text is written anew in
    // each frame.
    m_counter.count(updateInterval);
    readMemory();

    const TOUCH_STATE_DEF touch = ktInput::GetTpDat(0).m_eStatus;
    if (touch == TOUCH_STATE_DEF::BEGAN) s_iTouchEnded = 0;
    else if (touch == TOUCH_STATE_DEF::ENDED) ++s_iTouchEnded;
    if (!DEBUG_FONT_OFF) s_uilabelTxt->SetText(report());
}

void ktDebug_SysMemory::readMemory()
{
    allocMem      = memoryInUse();
    peakAlloc     = std::max(peakAlloc, allocMem);
    // 0 stands for no reading yet; without that case the minimum would stay 0 for good.
    peakAlloc_min = peakAlloc_min == 0 ? allocMem : std::min(peakAlloc_min, allocMem);

    if (realTime() - lastAllocSet <= 0.3f) return;
    // Growth since the last sample, taken more than 0.3 seconds ago and not divided by the time.
    // When memory has shrunk the old rate stays, but the next growth is measured from the lower
    // level.
    if (allocMem >= lastAllocMemory) allocRate = allocMem - lastAllocMemory;
    lastAllocMemory = allocMem;
    lastAllocSet    = realTime();
}

std::string ktDebug_SysMemory::report() const
{
    const TPData& touch = ktInput::GetTpDat(0);
    return fmt::format("Language：zh-Hans[{}]\n", ktLanguageBinding::CurrentLanguage_base()) +
           fmt::format("Screen：Width {}:Height {}:dpi {}\n", screenSize.x, screenSize.y, screenDensity()) +
           fmt::format("Touch :X {:.0f}: Y {:.0f}: TouchMAX {}: Ended{}\n\n", touch.m_vec3Touch.x, touch.m_vec3Touch.y,
                       ktInput::GetTpDatUse(), s_iTouchEnded) +
           fmt::format("GetTotalMemory:{}/{}mb\n", allocMem, megabytes(allocMem)) +
           fmt::format("min {}/{}mb : max {}/{}mb\n", peakAlloc_min, megabytes(peakAlloc_min), peakAlloc, megabytes(peakAlloc)) +
           fmt::format("rate {:.1f}mb\n{:.2f}\n", double(allocRate) / (1 << 20), m_counter.fps()) +
           fmt::format("graphicsMemorySize : ?/{}", s_iVramSize);    // OpenGL does not tell the first
}
