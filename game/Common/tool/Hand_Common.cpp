/*
 * Makes Zefa's hands from templates and fits them with moves, locators and colliders. SetInit()
 * copies the hand and gives it an animator controller from a separate holder, and start() later
 * hangs the colliders on the locators.
 */
#include "game/Common/tool/Hand_Common.hpp"

#include "engine/content/Check.hpp"
#include "engine/content/Files.hpp"
#include "game/Common/tool/Tool.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/model/ktModelAnim_Mecanim.hpp"
#include "game/model/ktModel_Material.hpp"

CONTENT(Hand_AnimData, p_HandAnimController);
CONTENT(Hand_Common, p_Hand_Locator, p_Hand_Collider, p_Hand_OutlineOff);

static const AskedFor s_hands(AskedFor::TEMPLATES, [] {
    AskedFor::Paths paths;
    // The same path as in Load(), so a new member of the enum is listed by itself.
    for (const EnumMember& hand : allMembers<eZEFA_HAND_FILE_NO>()) paths.push_back(_pardel_Folder::HAND + hand.name);
    return paths;
});

Template<> Hand_Common::Load(eZEFA_HAND_FILE_NO in_HandNo) { return ktFileIO::Load(_pardel_Folder::HAND + nameOf(in_HandNo)); }

Template<> Hand_Common::LoadAnim(eZEFA_HAND_ANIM_NO in_AnimNo) { return ktFileIO::Load(_pardel_Folder::HAND_ANIM + nameOf(in_AnimNo)); }

Ref<Object> Hand_Common::SetInit(Template<> in_HandData, Template<> in_HandAnimControllerObj, Ref<Object> in_OyaObj)
{
    if (!isTemplateGiven(in_HandData)) return {};

    const Ref<Object> hand = copy(in_HandData);
    hand->setParent(in_OyaObj);
    if (!in_HandAnimControllerObj) return hand;

    const std::string handName   = smallLetters(in_HandData->name);
    const std::string holderName = smallLetters(in_HandAnimControllerObj->name);
    // Small letters on both sides let "Hand_01" match "hand_01_MG010". For "Hand_02" that holder
    // is refused, and the hand comes back without new moves.
    if (holderName.find(handName) == std::string::npos) {
        ktDebug::Warning("{}Not Anim {}", holderName, handName);
        return hand;
    }
    ktModelAnim_Mecanim::SetRuntimeAnimatorController(hand->getBelow<Animator>(),
                                                      Hand_AnimData::GetAnimController(in_HandAnimControllerObj));
    return hand;
}

Ref<Object> Hand_Common::GetLocator(int in_LocatorNo) const { return locatorAt(p_Hand_Locator, in_LocatorNo); }

void Hand_Common::start()
{
    // Colliders and locators are paired by index, so unequal lists end the setup here, before the
    // outline is touched.
    if (p_Hand_Locator.size() != p_Hand_Collider.size()) return ktDebug::Warning("LocatorNum != ColliderNum NG!!!");

    for (size_t i = 0; i < p_Hand_Collider.size(); ++i) {
        const Ref<Object> collider = p_Hand_Collider[i];
        collider->setParent(p_Hand_Locator[i]);
        // Set after the change of parent, so that zero means the locator's own place and
        // direction.
        collider->position = vec3(0);
        collider->angles   = vec3(0);
        collider->setActive(true);
    }
    if (p_Hand_OutlineOff) ktModel_Material::SetOutline_Active(object, false);
}
