/*
 * Keeps one furnished kitchen from scene to scene and lets static calls steer it. The first
 * kitchen created notes itself in the static references and copies in its stove, switch and cloth;
 * a later one only hands over its records and destroys itself. Records do nothing by themselves:
 * applyRecords() carries the collider and ceiling settings over to the objects, so it has to run
 * after they change. The ceiling's animation stands still at its beginning until Set_TenjyoBomb()
 * lets it run.
 */
#include "game/kitchen/zefaKitchen.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_Colider.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/task_KitchenSwitch.hpp"

CONTENT(ZEFA_KITCHEN_BASE, m_eCenter, m_bTable, m_bConro, m_bSink, m_bTable_Colider, m_bConro_Colider, m_bSink_Colider);
CONTENT(ZEFA_KITCHEN_WALL, m_bBack, m_bRight, m_bLeft);
CONTENT(ZEFA_KITCHEN_FLOOR, m_bFloor);
CONTENT(ZEFA_KITCHEN_TENJYO, m_bTenjyo);
CONTENT(zefaKitchen, DEBUG_OUTLINE_OFF, VEC_POS_KAZARI, VEC_SCA_KAZARI, g_strKitchenBase, g_strKitchenWall, g_strKitchenFloor,
        g_strKitchenTenjyo, g_bKzariDispOn, g_clsOya_Arry, g_resSwitch, g_resConro, g_resToolCloth, g_objKzari, g_objLinkedSwitch,
        g_objLinkedConro, g_objLinkedToolCloth);

// ---- Furnishing

void zefaKitchen::created()
{
    // Returning before the static references are set leaves them on the first kitchen, and nothing
    // is furnished twice.
    if (s_compKitchen_Main) {
        handOverTo(*s_compKitchen_Main);
        destroy(object);
        return;
    }
    // Set before the furnishing, since Set_TenjyoInit() finds the ceiling through
    // s_compKitchen_Main.
    s_ObjKitchen_Main  = object;
    s_compKitchen_Main = this;
    object->moveInto({});    // or all that stands beside it would be kept, too
    keep(object);

    makeConro();    // before the switch that lights it
    makeSwitch();
    SetToolCloth();
    Set_TenjyoInit();
    Tool_Common::ClearTextureBuffer();
}

// Only the scene's settings go across. The outline flag, the decoration's place and the template's
// references stay those of the kept kitchen.
void zefaKitchen::handOverTo(zefaKitchen& kept) const
{
    kept.g_strKitchenBase   = g_strKitchenBase;
    kept.g_strKitchenWall   = g_strKitchenWall;
    kept.g_strKitchenFloor  = g_strKitchenFloor;
    kept.g_strKitchenTenjyo = g_strKitchenTenjyo;
    kept.g_bKzariDispOn     = g_bKzariDispOn;
    kept.applyRecords();
}

void zefaKitchen::start()
{
    if (DEBUG_OUTLINE_OFF) ktModel_Material::SetOutline_Active(object, false);
    applyRecords();
    if (g_bKzariDispOn && g_objKzari) copy(g_objKzari, object, VEC_POS_KAZARI)->scale = VEC_SCA_KAZARI;
}

void zefaKitchen::Destroy_Kitchen()
{
    // Both references are emptied, so the next kitchen to be created becomes the kept one.
    destroy(std::exchange(s_ObjKitchen_Main, {}));
    s_compKitchen_Main = {};
}

// A missing reference costs only the piece that needs it: the caller logs it here, returns, and
// the rest is still furnished.
static bool isGiven(const Ref<Object>& thing, const char* field)
{
    if (!thing) ktDebug::Warning("{} is null!!!", field);
    return bool(thing);
}

void zefaKitchen::makeConro()
{
    if (!isGiven(g_resConro, "g_resConro") || !isGiven(g_objLinkedConro, "g_objLinkedConro")) return;

    g_objConro = copy(g_resConro, g_objLinkedConro, vec3(0));
}

void zefaKitchen::makeSwitch()
{
    if (!isGiven(g_resSwitch, "g_resSwitch") || !isGiven(g_objLinkedSwitch, "g_objLinkedSwitch")) return;

    g_objSwitch         = copy(g_resSwitch, g_objLinkedSwitch, {-2.8f, 0, 0});
    g_objSwitch->scale  = vec3(0.5f);
    g_objSwitch->angles = {270, 0, 0};

    // Takes what g_objConro holds at this moment, which is nothing if the stove could not be made.
    task_KitchenSwitch::GetComponent(g_objSwitch)->m_objLinkedConro = g_objConro;
}

void zefaKitchen::SetToolCloth()
{
    if (!isGiven(g_resToolCloth, "g_resToolCloth") || !isGiven(g_objLinkedToolCloth, "g_objLinkedToolCloth")) return;

    // The old cloth goes only after the checks, so a missing template leaves it lying. On the
    // first call there is none yet.
    destroy(g_objToolCloth);
    g_objToolCloth         = copy(g_resToolCloth, g_objLinkedToolCloth, {0, -0.5f, 0});
    g_objToolCloth->scale  = {1.2f, 1, 1.2f};
    g_objToolCloth->angles = vec3(0);
}

void zefaKitchen::RemakeToolCloth()
{
    if (s_compKitchen_Main) s_compKitchen_Main->SetToolCloth();
    else ktDebug::Warning("zefaKitchenがありません！");
}

// ---- Settings

void zefaKitchen::applyRecords()
{
    // The list must have at least four entries in the order worktop, walls, floor, ceiling,
    // because WORKTOP and CEILING are fixed places in it.
    const Ref<Object> worktop = g_clsOya_Arry[WORKTOP];
    ktModel_Colider::SetActive(worktop, "kit_table_00", eCOLIDER_TYPE_DEF::eBOX, g_strKitchenBase.m_bTable_Colider);
    ktModel_Colider::SetActive(worktop, "kit_table_01", eCOLIDER_TYPE_DEF::eBOX, g_strKitchenBase.m_bConro_Colider);
    ktModel_Colider::SetActive(worktop, "kit_table_02", eCOLIDER_TYPE_DEF::eBOX, g_strKitchenBase.m_bSink_Colider);
    g_clsOya_Arry[CEILING]->setActive(g_strKitchenTenjyo.m_bTenjyo);
}

void zefaKitchen::SetDefault()
{
    const Ref<zefaKitchen> kitchen = s_compKitchen_Main;
    if (!kitchen) return;

    kitchen->g_strKitchenBase   = {};
    kitchen->g_strKitchenWall   = {};
    kitchen->g_strKitchenFloor  = {};
    // The record's own default hides the ceiling, so a shown one has to be asked for.
    kitchen->g_strKitchenTenjyo = {.m_bTenjyo = true};
    kitchen->applyRecords();
    // The record only shows or hides the ceiling; one that Set_TenjyoBomb() has set going must be
    // wound back as well.
    Set_TenjyoInit();
}

void zefaKitchen::SetKitche_ColiderOnOff(bool bTable_Colider, bool bConro_Colider, bool bSink_Colider)
{
    const Ref<zefaKitchen> kitchen = s_compKitchen_Main;
    if (!kitchen) return;

    // All three flags are replaced, so pass the present value for a collider that should stay as
    // it is.
    kitchen->g_strKitchenBase.m_bTable_Colider = bTable_Colider;
    kitchen->g_strKitchenBase.m_bConro_Colider = bConro_Colider;
    kitchen->g_strKitchenBase.m_bSink_Colider  = bSink_Colider;
    kitchen->applyRecords();
}

// ---- The stove

Ref<Object> zefaKitchen::Get_SwitchObj() { return s_compKitchen_Main ? s_compKitchen_Main->g_objSwitch : nullptr; }

Ref<task_KitchenSwitch> zefaKitchen::Get_SwitchComponent()
{
    const Ref<Object> stoveSwitch = Get_SwitchObj();
    return stoveSwitch ? task_KitchenSwitch::GetComponent(stoveSwitch) : nullptr;
}

void zefaKitchen::setConroSwitchOff()
{
    // There is no switch without a kept kitchen, nor when its template or its place was not given.
    if (const auto stoveSwitch = Get_SwitchComponent()) stoveSwitch->SetNowPowerDirect(_EFF_CONRO_POW_DEF::_EFF_CONRO_POW_NONE);
}

// ---- The ceiling

static Ref<Animator> ceilingMachine()
{
    const Ref<Object> ceiling = zefaKitchen::Get_TenjyoObj();
    return ceiling ? ceiling->getBelow<Animator>() : nullptr;
}

Ref<Object> zefaKitchen::Get_TenjyoObj() { return s_compKitchen_Main ? s_compKitchen_Main->g_clsOya_Arry[CEILING] : nullptr; }

void zefaKitchen::Set_TenjyoDisp()
{
    if (!s_compKitchen_Main) return;

    // The record is changed along with the object, or the next applyRecords(), after a collider
    // change for example, would hide the ceiling again.
    s_compKitchen_Main->g_strKitchenTenjyo.m_bTenjyo = true;
    Get_TenjyoObj()->setActive(true);
}

void zefaKitchen::Set_TenjyoInit()
{
    // Wound back to 0 and then stopped, so that Set_TenjyoBomb() only has to resume to play it
    // from the beginning.
    ktModelAnim_Mecanim::ChangeAnim_NormalizeTime(ceilingMachine(), "kit_tenjyo_00__a00", 0, 0, 0);
    ktModelAnim_Mecanim::SetStop(ceilingMachine());
}

void zefaKitchen::Set_TenjyoBomb() { ktModelAnim_Mecanim::SetResume(ceilingMachine()); }
