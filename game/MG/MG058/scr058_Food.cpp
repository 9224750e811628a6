#include "game/MG/MG058/scr058_Food.hpp"
#include "engine/world/Shuffle.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/MG/MG058/scr058_Bud.hpp"
#include "game/MG/MG058/scr058_Pot.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/input/ktInput.hpp"
#include "game/input/ktTouchDisp.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"
#include "game/tasks/task_ModelScaleEffect.hpp"

CONTENT(scr058_Food, FOOD_POS_SET, FOOD_JUMP_HEIGHT, FOOD_FRAME_SET, FOOD_FRAME_IN, FOOD_FRAME_OUT, FOOD_ROT_TURN, FOOD_FRAME_TURN,
        FOOD_TURN_HEIGHT, LINE_SIZE, EFF_KIRA_OFS, EFF_KIRA_FRAME, LOCATER_BUD_FRONT, LOCATER_BUD_BACK, RES_BUD, OBJ_FACE);

void scr058_Food::Set_Resources(Ref<eff_PT_LightEx> in_scrPtLight, Ref<ktTouchDisp> in_scrTouchDisp, Ref<scr058_Pot> in_scrPot)
{
    m_scrPtLight   = in_scrPtLight;
    m_scrTouchDisp = in_scrTouchDisp;
    m_scrPot       = in_scrPot;
    m_scrMGLine    = MG_Line::EntryWithObject(object->parent(), MG_Line::Load(MG_LINE_PAT_CIRCLE));
    m_vec3Wait     = object->position;
    m_vec3WaitSize = object->scale;
    for (const auto& face : {LOCATER_BUD_FRONT, LOCATER_BUD_BACK})
        for (const auto& locater : face) scr058_Bud::Entry(locater, oneOf(RES_BUD));
}

// While a sprout is dug out, too: the finger may already be at the next one.
bool scr058_Food::IsDirection() const
{
    if (MG_Helper::IsDirection()) return true;
    for (const auto& bud : object->getAllBelow<scr058_Bud>())
        if (bud->IsDirection()) return true;
    return false;
}

MINIGAMESCORE scr058_Food::Get_Score() const
{
    const auto buds = object->getAllBelow<scr058_Bud>();
    return MG_Main::gradeByThirds(int(std::ranges::count_if(buds, [](auto bud) { return bud->IsOut(); })), int(buds.size()));
}

// ---- Onto the board, and back

void scr058_Food::Set_MoveIn(bool in_bFirst)
{
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);
    act(func_Move(FOOD_POS_SET, vec3(1), in_bFirst ? FOOD_FRAME_SET : FOOD_FRAME_IN));
}

void scr058_Food::Set_MoveOut()
{
    SoundManager::playSEone(SE::SE_MOYACHI_CHIGIRI_UGOKASU);
    act(func_Move(m_vec3Wait, m_vec3WaitSize, FOOD_FRAME_OUT));
}

Routine scr058_Food::func_Move(vec3 place, vec3 size, float length)
{
    const auto hop = task_ModelCircleJump::Entry(object, place, FOOD_JUMP_HEIGHT, length);
    hop->SetScale(size);
    co_await until([hop] { return hop->IsEnd(); });
    hop->Release();
    SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
    co_await comeToRest();
}

// Its sprouts can be ringed only where they stay.
Routine scr058_Food::comeToRest()
{
    const auto wobble = task_ModelScaleEffect::Entry(object);
    co_await until([wobble] { return !wobble; });
}

// ---- One side after the other

void scr058_Food::Set_Pick() { act(func_Pick()); }

Routine scr058_Food::func_Pick()
{
    co_await pickFace(LOCATER_BUD_FRONT);
    m_scrPtLight->EntryPTLightEx(object, EFF_KIRA_OFS);
    co_await frames(EFF_KIRA_FRAME);
    co_await turnOver();
    co_await pickFace(LOCATER_BUD_BACK);

    // Now that its eyes are free, it looks at who did that.
    OBJ_FACE->setActive(true);
    springBack(OBJ_FACE, vec3(1, 0, 1));
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
}

// A ring round each, in any order, in one stroke or in several. A trail that grows too long is wiped, and the finger begins anew.
Routine scr058_Food::pickFace(List<Ref<Object>> locaters)
{
    const auto all = m_scrBud = budsOn(locaters);
    Set_Touch(true);
    m_scrTouchDisp->SetTouchOff(false);
    co_await nextFrame();    // a trail that was off still tells of its last wiping
    while (!m_scrBud.empty()) {
        pointAtNext();
        bool isRinged = false;
        co_await playerTo([this, &isRinged] {
            m_scrMGLine->Change(ktInput::IsTpDat() ? INST_OUT : INST_IN_WAIT);
            isRinged = pickRinged();
            return isRinged || (ktInput::IsTpDat() && m_scrTouchDisp->GetLineMode() == eTOUCHDISP_MODE::DELLINE);
        });
        m_scrMGLine->Change(INST_OUT);
        m_scrTouchDisp->LineReset();
        m_scrTouchDisp->SetTouchOff(true);
        if (!isRinged) {
            Set_Touch(false);
            co_await playerTo([] { return !ktInput::IsTpDat(); });
            Set_Touch(true);
        }
        m_scrTouchDisp->SetTouchOff(m_scrBud.empty());
        co_await nextFrame();
    }
    co_await until([&all] { return std::all_of(all.begin(), all.end(), [](auto bud) { return bud->IsEnd(); }); });
}

void scr058_Food::Set_Touch(bool on)
{
    for (const auto& bud : m_scrBud) bud->Set_Touch(on);
}

bool scr058_Food::pickRinged()
{
    return std::erase_if(m_scrBud, [this](const auto& bud) {
               if (!bud->IsRinged()) return false;

               bud->Set_Touch(false);
               bud->Set_Pick(object, m_scrPot);
               return true;
           }) > 0;
}

List<Ref<scr058_Bud>> scr058_Food::budsOn(const List<Ref<Object>>& locaters) const
{
    List<Ref<scr058_Bud>> buds;
    for (const auto& locater : locaters) buds.push_back(locater->getBelow<scr058_Bud>());
    return buds;
}

void scr058_Food::pointAtNext()
{
    m_scrMGLine->Line360_MdlPos_3D(m_scrBud.front()->object, MG_LINE_PAT_CIRCLE, vec3(0));
    m_scrMGLine->CellLineScale_Per(LINE_SIZE, LINE_SIZE, LINE_SIZE);
}

Routine scr058_Food::turnOver()
{
    const auto turn = task_ModelCircleJump::Entry(object, FOOD_POS_SET, FOOD_TURN_HEIGHT, FOOD_FRAME_TURN);
    turn->SetRotate({0, FOOD_ROT_TURN, 0});
    SoundManager::playSEone(SE::SE_SURIOROSU1);
    co_await until([turn] { return turn->IsEnd(); });
    turn->Release();
    co_await comeToRest();
}
