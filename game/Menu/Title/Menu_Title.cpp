#include "game/Menu/Title/Menu_Title.hpp"
#include "game/Common/eff/eff_PT_AreaKira.hpp"
#include "game/Common/eff/eff_PT_CircleKira.hpp"
#include "game/Menu/Common/MenuScene.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktLanguage.hpp"
#include "game/core/server/ktServerPath_Def.hpp"
#include "game/kitchen/zefaFunc_Menu.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_ModelEffect_In.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(Menu_Title, CIRCLE_KIRA_OFF_Y, TITLE_SCALE_PER, m_objTitle_Base, m_compButton_Start, m_compAreaKira, m_prefab_CircleKira);

void Menu_Title::created()
{
    if (_KT_SYSINC::_SERVER_LOAD) {
        const std::string name = "prefab_Title" + ktLanguage::GetSysLanguage_FileName(ktLanguage::m_eLanguage_Title);
        const std::string path = ktServerPath_Def::GetServerPath_AssetBundle_Title() + name;
        ktFileIO_Server::LoadServer({{path, name, KT_FILEIO_SERVER_TYPE::ASSETBUNDLE}}, m_clsFileAssetBundle_Array);
    }
    m_prefab_WhiteBoard = zefaFunc_Menu::ReadZefa_WhiteBoard();
    SoundManager::loadSE(defineApl::SE_TOUCH);
    SoundManager::loadSE(defineApl::SE_KETTEI);
}

void Menu_Title::start()
{
    SoundManager::playBGM(BGM::TITLE);
    m_compButton_Start->SetText("START");
    m_compButton_Start->SetButtonSeTouchOnly(true);
    m_objWhiteBoard = zefaFunc_Menu::EntryZefa_WhiteBoard(m_prefab_WhiteBoard, object, VEC_POS_WHITEBOARD, eSYS_LAYER_DEF::eL_2D_COM);
}

void Menu_Title::frame()
{
    if (m_compButton_Start && m_compButton_Start->IsButtonTouch()) goTo(STARTED);
    takeServedSign();

    switch (m_iProc) {
    case WAIT_SIGN: waitForSign(); break;

    case WAIT_BOARD:
        if (countPast(m_fFrame, zefaFunc_Menu::GetZefa_BoardAnimFrame())) goTo(BEGIN_DROP);
        break;

    case BEGIN_DROP:
        SoundManager::playSE(SE::SE_CF1_MG088_BALLOON_TOBU);
        goTo(DROP);
        break;

    case DROP: drop(); break;
    case WOBBLE: wobble(); break;

    case WAIT_WOBBLE:
        if (!m_compEffectIn->IsAnimEnd() || !m_compButton_Start->IsButtonAnimEnd()) break;
        m_compButton_Start->SetButtonTouchOn(true);
        m_compEffectIn->Release();
        goTo(RING);
        break;

    case RING: ring(); break;

    case WAIT_RING:
        if (countTo(m_fFrame, FRAME_CIRCLE_KIRA_WAIT)) sayName();
        break;

    case WAIT_VOICE:
        if (SoundManager::IsPlay(SE::VOICE_TITLE)) break;
        SoundManager::playSE(SE::MGCOM_PRIZE_GIVE);
        goTo(WAIT_START);
        break;

    case STARTED: goTo(CLOSE); break;

    case CLOSE:
        _MenuSystem::SET_CURTAIN_REQUEST(CURTAIN_REQ::CLOSE);
        goTo(WAIT_CLOSED);
        break;

    case WAIT_CLOSED:
        if (MenuScene::isCurtainClosed()) goTo(LEAVE);
        break;

    case LEAVE: leave(); break;
    }
}

void Menu_Title::waitForSign()
{
    if (!MenuScene::isCurtainAtRest()) return;
    if (!m_objTitle) entryTitle(m_objTitle_Base);
    zefaFunc_Menu::OpenZefa_Board(m_objWhiteBoard);
    goTo(WAIT_BOARD);
}

// The game's own sign waits for no server. A served one takes its place whenever it comes, but not in the middle of the wobble.
void Menu_Title::takeServedSign()
{
    if (m_clsFileAssetBundle_Array.empty() || m_iProc == WOBBLE || m_iProc == WAIT_WOBBLE) return;
    if (ktFileIO_Server::IsFileIOServer_End(m_clsFileAssetBundle_Array) != KT_FILEIO_SERVER_STATE::SUCCESS) return;

    m_objTitle_Base->setActive(false);
    entryTitle(copy<Object>(m_clsFileAssetBundle_Array[0]->m_objAssetBundle_One));
    if (m_iProc >= RING) sparkle();
    m_clsFileAssetBundle_Array.clear();
}

void Menu_Title::entryTitle(Ref<Object> title)
{
    m_objTitle           = title;
    m_objTitle->position = {TITLE_POS.x, m_fTitleY, TITLE_POS.z};
    m_objTitle->scale    = TITLE_SCA;
    m_objTitle->setActive(true);
}

void Menu_Title::drop()
{
    const bool hasLanded   = countTo(m_fFrame, FRAME_ANIM_IN);
    m_fTitleY              = TITLE_POS.y + TITLE_POS_OUT_Y * halfWave(0.5f + progress(m_fFrame, FRAME_ANIM_IN) / 2);
    m_objTitle->position.y = m_fTitleY;
    if (!hasLanded) return;

    SoundManager::playSE(SE::SE_GOCHISOU_DRUM_CRASH);
    goTo(WOBBLE);
}

void Menu_Title::wobble()
{
    m_compEffectIn = task_ModelEffect_In::EntrySingle(m_objTitle, eME_IN_MODE::_001_002, object);
    m_compEffectIn->SetScalePer(TITLE_SCALE_PER);
    m_compEffectIn->SetInitScaleNow();
    m_compEffectIn->SetSclaeZOff(true);
    m_compButton_Start->SetButtonAnimIn();
    goTo(WAIT_WOBBLE);
}

void Menu_Title::ring()
{
    sparkle();
    goTo(WAIT_RING);
}

void Menu_Title::sparkle() const
{
    const vec3 middle = m_objTitle->worldPosition();
    eff_PT_CircleKira::Entry(m_prefab_CircleKira, middle.x, middle.y + CIRCLE_KIRA_OFF_Y, CIRCLE_KIRA_H, CIRCLE_KIRA_W);
}

void Menu_Title::sayName()
{
    SoundManager::playSE(SE::VOICE_TITLE);
    m_compAreaKira->SetExecute_NoSe();
    m_compAreaKira->SetMugen();
    goTo(WAIT_VOICE);
}

void Menu_Title::leave()
{
    const bool isFirstPlay = _MenuSystem::GET_MM_FIRSTEVENT();
    _MenuSystem::SetMenuChoiceMode(MENUCHOICE_MODE::TITLE, isFirstPlay ? MENUCHOICE_MODE::FIRST_PLAY_ANIM : MENUCHOICE_MODE::MAIN);
    _MenuSystem::CLR_MM_FIRSTEVENT();
    goTo(DONE);
}

void Menu_Title::goTo(int step)
{
    m_iProc  = step;
    m_fFrame = 0;
}
