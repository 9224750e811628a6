#include "game/MG/MG042/MG042_Food.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/Common/takeOff.hpp"
#include "game/MG/MG042/MG042_Sinew.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktSysDef.hpp"
#include "game/input/ktCommon.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/Counting.hpp"

CONTENT(MG042_Food, SINEW_MAX, INPUT_LIMIT, OBJ_GROUP, OBJ_FACE, OBJ_LOCATER, p_TateLocatorNum, RES_SINEW);

Ref<MG042_Food> MG042_Food::Entry(Ref<Object> in_objParent, Template<MG042_Food> in_res) { return copy(in_res, in_objParent); }

void MG042_Food::Set_Main() { act(func_Main()); }

Routine MG042_Food::func_Main()
{
    Set_Sinew();
    for (const auto& sinew : m_scrSinew) {
        co_await sinew->func_Start();
        run(sinew, sinew->func_FadeOut());
    }
    co_await frames(m_scrSinew.back()->HOTYO_FADE_FRAME);

    SoundManager::playSEone(SE::SE_GOCHISOU_DRUM_CRASH);
    for (const auto& sinew : m_scrSinew) sinew->Set_Input();
    for (int cut = 0; cut < std::ssize(m_scrSinew);) {
        m_bRests = ktInput::IsTpDat();
        co_await playerTo([this] { return hasStroked(); });
        for (const auto& sinew : m_scrSinew) sinew->Set_Line(false);
        m_fCount = 0;
        ++cut;
        co_await m_scrStruck->func_Cut();
        for (const auto& sinew : m_scrSinew) sinew->Set_Reset();
    }

    co_await until([this] { return !m_tickled; });

    // It was tense, and is tender now.
    for (const auto& sinew : m_scrSinew) throwAway(takeOff(sinew->OBJ_SINEW, object));
    OBJ_FACE->setActive(true);
    springBack(OBJ_GROUP, SWOLLEN);
    SoundManager::playSEone(SE::ZEFA4_MGCOM_BOYON);
}

void MG042_Food::Set_Sinew()
{
    constexpr float ACROSS = 270;

    List<int> places = anyOrder(int(OBJ_LOCATER.size()));
    places.resize(std::min(places.size(), size_t(SINEW_MAX)));
    for (const int place : places)
        m_scrSinew.push_back(MG042_Sinew::Entry(OBJ_LOCATER[place], RES_SINEW, place < p_TateLocatorNum ? 0 : ACROSS));
}

bool MG042_Food::hasStroked()
{
    const auto struck = std::ranges::find_if(m_scrSinew, [](auto sinew) { return sinew->Get_Command(); });
    if (struck != m_scrSinew.end()) {
        m_scrStruck = *struck;
        return true;
    }

    if (countRound(m_fCount, INPUT_LIMIT)) (*std::ranges::find_if(m_scrSinew, [](auto sinew) { return !sinew->IsCut(); }))->Set_Line(true);
    if (ktInput::IsTpDatJust_Ended() && std::exchange(m_bRests, false)) return false;
    const bool isBeside = ktCommon::chkTPcellJustEnded_Camera_Multi(OBJ_GROUP, ktModel_CameraMain::Get_clsCamera(), MGMULTI_NO_DEF::NONE);
    if (isBeside && !m_tickled) m_tickled = run(this, func_Tickle());
    return false;
}

// It laughs, and wriggles to and fro. The next stroke need not wait for that.
Routine MG042_Food::func_Tickle()
{
    constexpr float LENGTH = 42, TURN = 9, WRIGGLES = 3;

    SoundManager::playSEone(SE::SE_CF1_MG088_BALLOON_BOYON);
    springBack(OBJ_GROUP, {0.85f, 1.8f, 0.9f});
    OBJ_FACE->setActive(true);
    for (float count = 0; !countTo(count, LENGTH); co_await nextFrame())
        OBJ_GROUP->angles.y = TURN * halfWave(count / LENGTH) * fullWave(WRIGGLES * count / LENGTH);
    OBJ_GROUP->angles = vec3(0);
    OBJ_FACE->setActive(false);
}
