// The foods, the hand that carries them, and the heat of the oil. Each food in it cools it; in cold oil they shiver and hardly fry at all.
#pragma once
#include "engine/Component.hpp"

class MG002_Ageru_Food;
class MG002_DATA;
class MG_Line;
class MG_Meter;
class MG_PotFood;
class MG_Simmer;

class MG002_Ageru_Sub : public Component {
public:
    // How fast they fry in hot, lukewarm and cold oil.
    float NABE_ONDO_FRAME_FAST = 1, NABE_ONDO_FRAME_NORMAL = 0.3f, NABE_ONDO_FRAME_SLOW = 0.1f;

    float FOOD_REACH  = 6;     // so far from its middle a food can be taken
    float FOOD_CARRY  = 15;    // so high it is carried: above the pot's rim
    float NABE_RADIUS = 13.5f;

    // Given by the scene.
    Ref<Object>     m_objBat_Base, m_objBat_Success;
    Ref<Object>     m_objFoodOya;    // of the foods outside the oil
    Ref<MG_PotFood> m_cmpPotFood;    // ... and of those in it
    Ref<MG_Simmer>  m_cmpSimmer;
    Ref<MG_Meter>   m_compMeter22_00;
    Ref<MG_Line>    m_compMG_Line_Drag, m_compMG_Line_DragPoint;

    void EntryFood(Ref<MG002_DATA> data);
    void SetHot();    // the flame is lit

    bool  IsEnd() const;
    bool  IsFalling() const;         // something is on its way: the time must not cut it off
    int   GetFoodNabeCnt() const;    // in the oil
    int   GetFoodSuccessCnt() const { return m_iFoodSuccessCnt; }
    float GetFrameAdd_Nabe() const;

    const List<Ref<MG002_Ageru_Food>>& GetFoods() const { return m_listFood; }

    void frame() override;

private:
    void take();
    void carry();
    void drop();
    void settle(Ref<MG002_Ageru_Food> food);
    void heat();
    void guide();

    vec3 touchedAt(float height) const;
    bool isOverOil(vec3 place) const;
    vec3 placeOn(Ref<Object> tray, int number) const;

    Ref<MG002_DATA>             m_data;
    List<Ref<MG002_Ageru_Food>> m_listFood;
    Ref<MG002_Ageru_Food>       m_objTouch_Food;    // in the player's hand
    Ref<Object>                 m_objGuided;        // where the guide begins
    int                         m_iFoodSuccessCnt = 0;
    float                       m_fEmptyCnt       = 0;    // no food in the oil, and none in the hand
    bool                        m_bFirstInNabe    = false;
};
