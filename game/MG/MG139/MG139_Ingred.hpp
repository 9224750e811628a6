// The batter on the crepe pan. It grows where the spreader passes, and shows how far it is baked; a galette has four flaps besides.
#pragma once
#include "engine/Component.hpp"

class MG139_Ingred : public Component {
public:
    // Given by the template.
    Ref<Object>       m_objLinkedPetal;      // one stretch of batter, from the middle to the edge; there are PETALS of them
    List<Ref<Object>> m_objLinkedLooks;      // by eLook; only one is seen
    List<Ref<Object>> m_objLinkedFlaps;      // turn about their inner edges
    List<Ref<Object>> m_objLinkedBakedOn;    // the PICTURES on the brown side, once for each look that has them

    enum eLook : int { BATTER, PALE, GOLDEN, TURNED };

    static Ref<MG139_Ingred> Entry(Template<> in_res, Ref<Object> in_objParent, vec3 in_vec3Pos, int picture);

    void show(eLook look);
    void SetProcScorch();                                           // the look that it has, in black
    void SetSpreadLevel(float heading, float turn, float share);    // the spreader went there, by so many degrees; done so far: 0 to 1
    void SetCollapse(int flap, float share);                        // folded in by so much

    void start() override;

private:
    static constexpr int   PETALS = 20, PICTURES = 5;
    static constexpr float POOL = 0.42f;    // a petal's length before the spreader comes

    void stretch(const Ref<Object>& petal, float length);

    List<Ref<Object>> m_objPetals;
};
