// The tools that only hand out and switch their parts: all else about them stands in their headers.
#include "game/Common/tool/tool_Cfrypan_00.hpp"
#include "game/Common/tool/tool_bowl.hpp"
#include "game/Common/tool/tool_bowl_10.hpp"
#include "game/Common/tool/tool_crepepan_00.hpp"
#include "game/Common/tool/tool_dish_01_02.hpp"
#include "game/Common/tool/tool_dish_35_00.hpp"
#include "game/Common/tool/tool_dogfryer_01_01.hpp"
#include "game/Common/tool/tool_fork_00.hpp"
#include "game/Common/tool/tool_frypan_00_00.hpp"
#include "game/Common/tool/tool_grill_00.hpp"
#include "game/Common/tool/tool_hotyo_01.hpp"
#include "game/Common/tool/tool_hotyo_03.hpp"
#include "game/Common/tool/tool_hukuro_00_00.hpp"
#include "game/Common/tool/tool_kusi_00.hpp"
#include "game/Common/tool/tool_kusi_02.hpp"
#include "game/Common/tool/tool_kusi_03.hpp"
#include "game/Common/tool/tool_mushiki_Base.hpp"
#include "game/Common/tool/tool_nabe_00_00.hpp"
#include "game/Common/tool/tool_oroshi_01.hpp"
#include "game/Common/tool/tool_otama_00_00.hpp"
#include "game/Common/tool/tool_otama_00_03.hpp"
#include "game/Common/tool/tool_pknife_00.hpp"
#include "game/Common/tool/tool_reizou_00.hpp"
#include "game/Common/tool/tool_source_bottle_Base.hpp"
#include "game/Common/tool/tool_table_08.hpp"
#include "game/Common/tool/tool_tonbo_00.hpp"
#include "game/Common/tool/tool_tubo_00.hpp"
#include "game/Common/tool/tool_yukiri_00a.hpp"

// Each of these lines names a component class and those of its fields that the model's template
// fills in, as it does s_eToolType for Tool_Common. The names must match the members in the
// header, so a renamed field has to be renamed here as well.
CONTENT(tool_bowl, m_objCollider);
CONTENT(tool_bowl_10, m_cmpLinkedBoxCollider);
// The wok's SetActive_objColliderAround() uses this link without a check, so its template has to
// supply it.
CONTENT(tool_Cfrypan_00, m_objLinkedColliderAround);
CONTENT(tool_crepepan_00, m_cmpLinkedBoxCollider);
CONTENT(tool_dish_01_02, m_objLinkedColliderAround);
CONTENT(tool_dish_35_00, m_objLinkedColliderAround);
CONTENT(tool_dogfryer_01_01, p_FoodPosObj, p_CommandPosObj);
CONTENT(tool_fork_00, m_cmpLinkedBoxCollider);
// The object and the component of Maku are two separate links, here and in tool_nabe_00_00;
// filling one in does not fill in the other.
CONTENT(tool_frypan_00_00, m_cmpLinkedMeshCollider, m_objLinkedMaku, m_cmpLinkedMaku, m_objLinkedColliderAround, m_objCenter);
CONTENT(tool_grill_00, m_objLocates_Sumi, m_objLocates_Food);
// The spelling LOCATER is the member's own and has to stay the same in both places.
CONTENT(tool_hotyo_01, LOCATER);
CONTENT(tool_hotyo_03, p_HotyoObj, p_FoodPosObj, p_HotyoEdgeObj);
CONTENT(tool_hukuro_00_00, m_cmpLinkedAnimator);
CONTENT(tool_kusi_00, m_objTip, m_cmpTipCollider);
CONTENT(tool_kusi_02, p_SetLocatorObj);
CONTENT(tool_kusi_03, m_objLinkedLocates);
CONTENT(tool_mushiki_Base, pFutaPosObj, pIngredPosObj);
CONTENT(tool_nabe_00_00, m_cmpLinkedBoxCollider, m_objLinkedWallColliders, m_objLinkedMaku, m_cmpLinkedMaku);
CONTENT(tool_oroshi_01, p_OnPosObj, p_ColliderData);
CONTENT(tool_otama_00_00, m_cmpLinkedAnimator, m_cmpLinkedBoxCollider);
// The sphere and the box collider are linked separately, and so are the two food positions.
CONTENT(tool_otama_00_03, m_cmpLinkedCollider_Sphere, m_cmpLinkedCollider_Box, p_FoodPos_00, p_FoodPos_01);
CONTENT(tool_pknife_00, m_cmpLinkedBoxCollider);
// Besides the animator there are eight locators: four plain ones and four with Freeze, both sets
// with the endings DL, DR, UL and UR. A locator added to one set does not appear in the other by
// itself.
CONTENT(tool_reizou_00, m_cmpLinkedAnimator, m_objLinkedLocator_DL, m_objLinkedLocator_DR, m_objLinkedLocator_UL, m_objLinkedLocator_UR,
        m_objLinkedLocatorFreeze_DL, m_objLinkedLocatorFreeze_DR, m_objLinkedLocatorFreeze_UL, m_objLinkedLocatorFreeze_UR);
CONTENT(tool_source_bottle_Base, p_Model_Base, p_Model_Push, p_Model_Center);
CONTENT(tool_table_08, m_objLinkedBase, m_objLinkedDish, m_cmpLinkedCollider_Around);
CONTENT(tool_tonbo_00, m_cmpLinkedAnimator, m_cmpLinkedBoxCollider);
CONTENT(tool_tubo_00, pWaterPosObj);
CONTENT(tool_yukiri_00a, m_cmpLinkedAnimator, m_cmpLinkedCollider, m_cmpLinkedLocator);
