// A container with an ingredient. It falls onto the table, is carried to the bowl, and is either emptied there or thrown back.
#pragma once
#include "game/MG/MG006/MG006_Data.hpp"
#include "game/MG/frames/MG_Helper.hpp"

class scr006_Food : public MG_Helper {
public:
    // In 60ths of a second.
    static constexpr float MOVE_IN_FRAME = 20, LINE_FRAME = 40, MOVE_OUT_FRAME = 26;
    static constexpr float CHEW_FRAME = 40;    // until the bowl spits it out

    static constexpr float MOVE_IN_HEIGHT = 60;
    static constexpr float SIZE           = 0.8f;    // of what pours elsewhere: five have to stand round the bowl

    static Ref<scr006_Food> Entry(const MG006_MG_DATA& row, Ref<Object> parent, vec3 place);
    static Ref<Object>      Get_Instans(const MG006_MG_DATA& row, Ref<Object> parent);    // to be looked at only

    const MG006_MG_DATA& row() const { return m_row; }
    Ref<MG_InIngredAnim> Get_InIngred() const { return m_scrInIngred; }
    Ref<Object>          Get_Middle() const;    // can be touched

    void Set_MoveIn(Ref<Object> parent2D);    // falls, and asks whether it is its turn
    void Set_MoveOut(float height);           // hops back to its place
    void Set_Spat(Ref<Object> bowl);          // dives into the bowl, which does not like it

    bool m_bIngredEnd = false;    // it is empty

private:
    static Ref<MG_InIngredAnim> makeContainer(const MG006_MG_DATA& row, Ref<Object> parent);

    Routine func_MoveIn(Ref<Object> parent2D);
    Routine func_Spat(Ref<Object> bowl);

    MG006_MG_DATA        m_row;
    vec3                 m_vec3Place{0};
    Ref<MG_InIngredAnim> m_scrInIngred;
};
