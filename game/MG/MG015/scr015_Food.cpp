#include "game/MG/MG015/scr015_Food.hpp"
#include "engine/content/Filled.hpp"
#include "engine/look/Renderer.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/physics/Physics.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/Common/eff/eff_Gusha.hpp"
#include "game/Common/eff/eff_PT_Common.hpp"
#include "game/Common/eff/eff_PT_LightEx.hpp"
#include "game/MG/Common/MG_Main.hpp"
#include "game/MG/Common/springBack.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/input/ktTouchCheck_SpdLine.hpp"
#include "game/kitchen/zefaBumpMoveMdl.hpp"
#include "game/model/ktModel_CameraMain.hpp"
#include "game/tasks/Counting.hpp"
#include "game/tasks/task_IngredIn.hpp"
#include "game/tasks/task_LineMove.hpp"
#include "game/tasks/task_ModelCircleJump.hpp"

CONTENT(scr015_Food, LINE_ROT_RIGHT, LINE_ROT_LEFT, c_vec3Pos_LocateRight, c_vec3Pos_LocateLeft, c_vec3Pos_ShibukiRight,
        c_vec3Pos_ShibukiLeft, filled(SPD_SLOW, 3), TOUCH_MARGIN, INGRED_IN_HEIGHT, TILT_ROT, TILT_FRAME, SWAY_FRAME, TAKE_FORCE,
        TAKE_FRAME, EFF_GUSHA_POS, EFF_KIRA_OFS, FRY_DISTANCE, OBJ_FOOD, filled(OBJ_LEAVES), OBJ_LOCATER, filled(OBJ_COLLIDER), E_FOOD_MODE,
        OBJ_FACE, PILE_WIDTH, PILE_HEIGHT);

Ref<scr015_Food> scr015_Food::Entry(Ref<Object> in_objParent, Template<scr015_Food> in_res, Ref<eff_PT_LightEx> in_scrPtLight)
{
    const Ref<scr015_Food> food = copy(in_res, in_objParent);
    food->m_scrPtLight          = in_scrPtLight;
    food->m_objLine             = newObject("Line", in_objParent);
    food->m_scrMGLine           = MG_Line::EntryWithObject(food->m_objLine, MG_Line::Load(MG_LINE_PAT_SPEED));
    food->m_resEffShibukiR      = effPT_Sibuki_EX::Load(eEFF_SIBUKI_TYPE::_03_00);
    food->m_resEffShibukiL      = effPT_Sibuki_EX::Load(eEFF_SIBUKI_TYPE::_03_01);
    food->OBJ_FOOD->setActive(false);
    food->Set_Piece();
    return food;
}

void scr015_Food::Set_Start() { act(func_Start()); }
void scr015_Food::Set_Main() { act(func_Main()); }

void scr015_Food::Set_End()
{
    Set_LineOut();
    MG_Helper::Set_End();
}

MINIGAMESCORE scr015_Food::Get_Score() const { return MG_Main::gradeByThirds(m_iLeavesNo, int(OBJ_LEAVES.size())); }

Routine scr015_Food::func_Start()
{
    OBJ_FOOD->setActive(true);
    const auto drop = task_IngredIn::Entry(OBJ_FOOD, INGRED_IN_HEIGHT);
    co_await until([drop] { return drop->isEnd(); });
    drop->Release();
}

Routine scr015_Food::func_Main()
{
    while (m_iLeavesNo < std::ssize(OBJ_LEAVES)) {
        Set_LineIn();
        co_await playerTo([this] { return hasSwiped(); });
        const eTPSPEED_SIMPLE speed = m_scrTouchLine->GetCommandSpd_Simple();
        Set_LineOut();

        if (speed == eTPSPEED_SIMPLE::AVOID) co_await func_Sway();
        else if (speed == eTPSPEED_SIMPLE::MAX) co_await func_Fry();
        else co_await func_Take();
    }
    co_await func_Pile();
}

// ---- The swipe

void scr015_Food::Set_LineIn()
{
    OBJ_LOCATER->position = isRight() ? c_vec3Pos_LocateRight : c_vec3Pos_LocateLeft;
    m_objLine->setWorldPosition(Get_SwipeObj()->worldPosition());
    m_scrTouchLine =
        ktTouchCheck_SpdLine::ktSetCheckLineCommandTask_Model(Get_SwipeObj(), isRight() ? LINE_ROT_RIGHT : LINE_ROT_LEFT, false);
    m_scrTouchLine->ktSetLineCommandTask_Camera(ktModel_CameraMain::Get_clsCamera());
    m_scrTouchLine->ktSetLineCommandYaji(m_scrMGLine);
    m_scrTouchLine->SetStartSpdCheck();
    m_scrTouchLine->SetSlowestSpd(MG_Main::byRank(SPD_SLOW));

    m_scrLineMove = task_LineMove::Entry(m_scrMGLine, isRight() ? eLINE_MOVE_TYPE::RIGHT : eLINE_MOVE_TYPE::LEFT, eLINE_MOVE_MODE::AUTO);
    task_LineMove::Set_LinePlane(m_objLine, eMATH_PLANE_DEF::eMATH_PLANE_XY);
    m_scrLineMove->Set_MoveIn();
}

// The arrow leaves by itself after a while, and comes again.
bool scr015_Food::hasSwiped()
{
    if (m_scrLineMove->IsEnd()) m_scrLineMove->Set_MoveIn();
    return m_scrTouchLine->ktCheckLineCommand() == SPD_LINE_MOVE_FLAG_COMMAND;
}

void scr015_Food::Set_LineOut()
{
    if (m_scrTouchLine) std::exchange(m_scrTouchLine, {})->ktReleaseLineCommandTask();
    if (m_scrLineMove) std::exchange(m_scrLineMove, {})->Release();
    m_scrMGLine->Change(INST_OUT);
}

// ---- Too slow: it wobbles. Too fast: all of it is knocked aside

Routine scr015_Food::func_Sway()
{
    const auto mark =
        eff_Gusha::Entry(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Gusha), vec3(EFF_GUSHA_POS, defineApl::Z_EFF));
    SoundManager::playSEone(SE::SE_MARUKUMAGERU);
    for (float count = 0; !countTo(count, SWAY_FRAME); co_await nextFrame()) lean(count / SWAY_FRAME);
    lean(0);
    co_await until([mark] { return !mark; });
}

Routine scr015_Food::func_Fry()
{
    const Ref<Object> outline = OBJ_COLLIDER[std::min(m_iLeavesNo, int(OBJ_COLLIDER.size()) - 1)];
    outline->setActive(true);
    const auto knock = zefaBumpMoveMdl::Entry(OBJ_FOOD, side() * FRY_DISTANCE);
    knock->Set_Resources(eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_Shock_00),
                         eff_PT_Common::LoadCustomEffect(eRES_EFF_CUSTOM_EFFECT::pPT_EF_shock_07_01));
    co_await until([knock] { return knock->IsEnd(); });
    knock->Release();
    outline->setActive(false);
}

void scr015_Food::lean(float turns) { OBJ_FOOD->angles = {0, 0, side() * TILT_ROT * fullWave(turns)}; }

// ---- Right: the leaf comes off, or a piece of it

void scr015_Food::Set_Piece()
{
    m_objPiece.clear();
    for (const auto& renderer : OBJ_LEAVES[m_iLeavesNo]->getAllBelow<Renderer>()) m_objPiece.push_back(renderer->object);
    if (E_FOOD_MODE == eMG015_FOOD_MODE::ONE) {
        const Ref<Object> whole = m_objPiece.front();
        for (const Ref<Object>& part : m_objPiece)
            if (part != whole) part->setParent(whole);
        return m_objPiece.resize(1);
    }

    for (const Ref<Object>& piece : m_objPiece) {
        const auto touched = piece->add<Box>();
        touched->margin    = TOUCH_MARGIN;
        touched->isTrigger = true;
    }
}

Routine scr015_Food::func_Take()
{
    const Ref<Object> leaf  = OBJ_LEAVES[m_iLeavesNo];
    const auto        swing = [this, leaf](float turns) {
        lean(turns);
        if (!m_objPiece.empty()) leaf->angles = OBJ_FOOD->angles;    // what is left of the leaf gives way twice as far
    };

    float count = 0;
    for (; !countTo(count, TILT_FRAME / 4); co_await nextFrame()) swing(count / TILT_FRAME);
    run(this, fly(m_objPiece.front()));
    m_objPiece.erase(m_objPiece.begin());

    for (; !countTo(count, TILT_FRAME); co_await nextFrame()) swing(count / TILT_FRAME);
    swing(0);
    if (m_objPiece.empty() && ++m_iLeavesNo == std::ssize(OBJ_LEAVES)) co_return;

    if (m_objPiece.empty()) Set_Piece();
    m_scrPtLight->EntryPTLightEx(OBJ_FOOD, EFF_KIRA_OFS);
}

Routine scr015_Food::fly(Ref<Object> piece)
{
    constexpr float TUMBLE = 6;

    effPT_Sibuki_EX::Entry(isRight() ? m_resEffShibukiR : m_resEffShibukiL, object->parent(), eEFF_SIBUKI_TYPE::_03_00,
                           eEFF_SIBUKI_COLOR::DEF, eEFF_SIBUKI_MOVE_PAT::DEF, isRight() ? c_vec3Pos_ShibukiRight : c_vec3Pos_ShibukiLeft,
                           true);
    SoundManager::playSEOnePitch(SE::SE_CHIGIRU_CHIGIRERU, _GameMainCommon::climb());
    SoundManager::playSEone(SE::SE_KYOTSU_TOBUOTO_HANYOU);

    piece->setParent(object);
    const Ref<Body> body = piece->add<Body>();
    body->velocity       = TAKE_FORCE * vec3(side(), 1, 1);
    body->spin           = {0, 0, side() * TUMBLE};
    co_await frames(TAKE_FRAME);

    destroy(body);
    piece->setActive(false);
    m_objTorn.push_back(piece);
}

// The heart blushes. All that flew away comes down again, and it leaps on top.
Routine scr015_Food::func_Pile()
{
    constexpr float APART = 3, HEIGHT = 40, SECONDS = 0.5f, LEAP = 12, LEAP_FRAMES = 40;

    OBJ_FACE->setActive(true);
    springBack(OBJ_FACE, vec3(1, 0, 1));
    SoundManager::playSEone(SE::SE_CF1_KYOTSU_BOFUN);
    co_await frames(TAKE_FRAME);
    const auto leap = task_ModelCircleJump::Entry(OBJ_FOOD, OBJ_FOOD->position + vec3(0, PILE_HEIGHT, 0), LEAP, LEAP_FRAMES);
    for (int number = 0; number < std::ssize(m_objTorn); ++number) {
        const float       turn = 360.f * float(number) / float(m_objTorn.size());
        const vec3        place{PILE_WIDTH * std::sin(glm::radians(turn)), 0.4f * float(number), PILE_WIDTH * std::cos(glm::radians(turn))};
        const Ref<Object> piece = m_objTorn[number];

        piece->setActive(true);
        piece->angles   = {8, turn, 0};
        piece->position = place + vec3(0, HEIGHT, 0);
        moveTo(piece, place, SECONDS, Ease::ELASTIC_OUT);
        SoundManager::playSEone(SE::SE_HOTDOG_SAUSAGE_OCHIRU);
        co_await frames(APART);
    }
    co_await until([leap] { return leap->IsEnd(); });
    leap->Release();
}
