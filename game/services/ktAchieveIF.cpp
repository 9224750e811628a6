/*
 * Stands between the game and the one ktAchieveManager. Requests to the service first ask for the
 * manager and do nothing when there is none; those that need a signed-in player also check the
 * connection flag, which the manager's callbacks keep up to date. Init has to come first, since it
 * makes the manager.
 */
#include "game/services/ktAchieveIF.hpp"
#include "game/core/SysText.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/gameflow/_MenuSystem.hpp"
#include "game/services/ktAchieveManager.hpp"

static Ref<ktAchieveManager> managerFor(std::string_view operation)
{
    // A device without the service is merely reported; a forgotten Init on a device that has it is
    // a warning.
    if (!ktAchieve::isThere()) ktDebug::Report("{} Not Android Platform", operation);
    else if (!ktAchieveIF::instance) ktDebug::Warning("ktAchieveIF.Init( go ) is not called");
    return ktAchieveIF::instance;
}

static Ref<ktAchieveManager> connectedFor(std::string_view operation)
{
    return managerFor(operation) && ktAchieve::isConnect() ? ktAchieveIF::instance : nullptr;
}

static void setNotLoginTexts()
{
    using enum eZEFA_SYS_TEXT;
    ktAchieve::setNotLoginTitle(SysText::Get(GC_NOT_LOGIN_TITLE));
    ktAchieve::setNotLoginText(SysText::Get(GC_NOT_LOGIN_TEXT));
    ktAchieve::setNotLoginBtn(SysText::Get(GC_NOT_LOGIN_BTN));
}

Template<> ktAchieveIF::LoadPrefab() { return ktFileIO::Load(_Yl_Folder::NATIVE + "Achieve"); }

Ref<ktAchieveManager> ktAchieveIF::Init(Ref<Object> at_Obj, Template<> in_Obj)
{
    if (instance || !ktAchieve::isThere()) return instance;

    instance = copy(in_Obj ? in_Obj : LoadPrefab(), at_Obj)->need<ktAchieveManager>();
    _MenuSystem::SET_MM_SAVE_ON();
    instance->init();
    return instance;
}

void ktAchieveIF::Connect()
{
    if (managerFor("Connect") && !ktAchieve::isConnect()) instance->connecet();
}

void ktAchieveIF::DisConnect()
{
    if (connectedFor("DisConnect")) instance->disConncet();
}

void ktAchieveIF::LogInOut()
{
    if (!managerFor("LogInOut")) return;

    // ING has to be set before the request: the manager may set OK or ERROR within the call, and
    // setting ING afterwards would wipe that result out.
    instance->beginLogin();
    if (ktAchieve::isConnect()) DisConnect();
    else Connect();
    _MenuSystem::SET_MM_SAVE_ON();
}

void ktAchieveIF::View()
{
    if (!managerFor("View")) return;
    setNotLoginTexts();
    instance->showAchivmentsUI();
}

void ktAchieveIF::ViewLB()
{
    if (!managerFor("ViewLB")) return;
    setNotLoginTexts();
    instance->showLeaderBoardsUI();
}

void ktAchieveIF::Load()
{
    if (connectedFor("Load")) instance->loadAchievements();
}

void ktAchieveIF::Regist(int id, float val)
{
    if (connectedFor("Regist")) instance->regist(ktAchieve::getItem(id), val);
}

void ktAchieveIF::RegistLB(int id, int val)
{
    if (!managerFor("RegistLB")) return;
    // Checked before the connection, so a score of 0 or less is warned of even when nobody is
    // signed in.
    if (val < 1) ktDebug::Warning("ktAchieveIF.RegistLB( ) val is 0!");
    else if (connectedFor("RegistLB")) instance->submitScore(ktLB::getItem(id), val);
}

void ktAchieveIF::Reset() { managerFor("Reset"); }
