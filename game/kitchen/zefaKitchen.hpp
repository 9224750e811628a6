// The kitchen set. The first one is kept from scene to scene until the next full change; a later scene's hands it its settings, and goes.
// Without a kept kitchen the static operations do nothing, and find nothing.
#pragma once
#include "engine/Component.hpp"

class task_KitchenSwitch;

NAMED_ENUM(KITCHEN_CENTER_DEF, _TABLE, _CONRO, _SINK, MAX)

// What a scene wants of the kitchen. Only the colliders and the ceiling follow; the rest is always there.
struct ZEFA_KITCHEN_BASE {
    KITCHEN_CENTER_DEF m_eCenter = KITCHEN_CENTER_DEF::_TABLE;

    bool m_bTable = true, m_bConro = true, m_bSink = true;
    bool m_bTable_Colider = false, m_bConro_Colider = false, m_bSink_Colider = false;
};
struct ZEFA_KITCHEN_WALL {
    bool m_bBack = true, m_bRight = true, m_bLeft = true;
};
struct ZEFA_KITCHEN_FLOOR {
    bool m_bFloor = true;
};
struct ZEFA_KITCHEN_TENJYO {
    bool m_bTenjyo = false;    // the ceiling is shown
};

class zefaKitchen : public Component {
public:
    bool DEBUG_OUTLINE_OFF = false;
    vec3 VEC_POS_KAZARI{0, 125, -60};    // of the decoration
    vec3 VEC_SCA_KAZARI{0.4f, 0.4f, 1};

    // Given by each scene.
    ZEFA_KITCHEN_BASE   g_strKitchenBase;
    ZEFA_KITCHEN_WALL   g_strKitchenWall;
    ZEFA_KITCHEN_FLOOR  g_strKitchenFloor;
    ZEFA_KITCHEN_TENJYO g_strKitchenTenjyo;
    bool                g_bKzariDispOn = true;

    // Given by the template.
    List<Ref<Object>> g_clsOya_Arry;    // worktop, walls, floor, ceiling
    Template<>        g_resSwitch, g_resConro, g_resToolCloth, g_objKzari;
    Ref<Object>       g_objLinkedSwitch, g_objLinkedConro, g_objLinkedToolCloth;

    static inline Ref<Object> s_ObjKitchen_Main;

    static Ref<Object> Get_GameObj() { return s_ObjKitchen_Main; }
    static void        Destroy_Kitchen();
    static bool        Is_MoveEnd() { return true; }    // the camera moves, the kitchen never does

    static void SetDefault();    // no colliders, and a whole ceiling
    static void SetKitche_ColiderOnOff(bool bTable_Colider, bool bConro_Colider, bool bSink_Colider);

    static Ref<Object>             Get_SwitchObj();
    static Ref<task_KitchenSwitch> Get_SwitchComponent();
    static void                    setConroSwitchOff();

    static Ref<Object> Get_TenjyoObj();
    static void        Set_TenjyoDisp();
    static void        Set_TenjyoInit();    // whole again
    static void        Set_TenjyoBomb();    // something flies through it

    static void RemakeToolCloth();    // in the colour that the player has chosen since

    void created() override;
    void start() override;
    void SetToolCloth();

private:
    enum : int { WORKTOP = 0, CEILING = 3 };

    void handOverTo(zefaKitchen& kept) const;
    void applyRecords();
    void makeConro();
    void makeSwitch();

    static inline Ref<zefaKitchen> s_compKitchen_Main;

    Ref<Object> g_objSwitch, g_objConro, g_objToolCloth;
};
