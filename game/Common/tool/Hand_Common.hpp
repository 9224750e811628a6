// Zefa's hands, as the games show them.
#pragma once
#include "engine/Component.hpp"
#include "engine/movement/Machine.hpp"

// Both are named like their templates.
NAMED_ENUM(eZEFA_HAND_FILE_NO, Hand_01, Hand_02, Hand_07, Hand_12, Hand_15, Hand_16, Hand_21, Hand_31, Hand_34)
NAMED_ENUM(eZEFA_HAND_ANIM_NO, hand_01_MG010, hand_01_MG012, hand_01_MG045_00, hand_01_MG120, hand_01_MG126_01, hand_02_MG010,
           hand_02_MG012, hand_02_MG120, hand_02_MG126_01, hand_02_MG146, Hand_15, NONE)

// Holds the moves of one hand in one game.
class Hand_AnimData : public Component {
public:
    States p_HandAnimController;

    static States GetAnimController(Ref<Object> in_DataObj) { return in_DataObj->need<Hand_AnimData>()->p_HandAnimController; }
};

class Hand_Common : public Component {
public:
    List<Ref<Object>> p_Hand_Locator;     // where things are put into the hand
    List<Ref<Object>> p_Hand_Collider;    // one for each locator, which it then follows
    bool              p_Hand_OutlineOff = true;

    static Template<> Load(eZEFA_HAND_FILE_NO in_HandNo);
    static Template<> LoadAnim(eZEFA_HAND_ANIM_NO in_AnimNo);

    // A new hand, which the caller places. It takes the holder's moves if the holder's name has the hand's in it.
    static Ref<Object> SetInit(Template<> in_HandData, Template<> in_HandAnimControllerObj, Ref<Object> in_OyaObj);

    Ref<Object> GetLocator(int in_LocatorNo) const;

    void start() override;
};
