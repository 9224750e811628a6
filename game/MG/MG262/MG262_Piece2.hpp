// Drag each piece from the tray to the place on the dish that has its shape.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"

class MG262_00;
class MG_Line;

class MG262_Piece2 : public MG_RoutineMain {
public:
    // In 60ths of a second.
    float ENTRY_TIME  = 6;    // tray and piece come in
    float PUT_TIME    = 6;
    float RETURN_TIME = 12;
    float END_TIME    = 120;

    float PUT_RANGE  = 75;     // from its place, in pixels of a screen 640 high
    int   PICK_RANGE = 0;      // a touch so near to a piece picks it, too
    float OUT_POS_X  = -60;    // where the tray waits, beside the picture
    float TOP_POS_Y  = 30;     // where the topping comes from

    float END_CAMERA_LEN = 1, END_CAMERA_TIME = 60;    // for the last view, in parts of the first distance

    List<Template<MG262_00>> m_IngredObj;    // of each variant

    void created() override;
    void InitSet() override;
    void ResultSet() override;

    Ref<Object> GetPiece() const;    // that may be taken now; none: it is on its way
    Ref<Object> GetMark() const { return m_objMarks[m_Orders[m_Order]]; }

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;

    Routine picEntry(int piece);
    bool    isTouched(Ref<Object> model) const;
    Routine drag(int piece);
    Routine put(int piece);
    Routine sendBack(int piece);
    Routine addTop();
    Routine waveAll();

    void claimKitchen();
    void comeNearer();
    void batEntry();
    void batExit();
    void shine(Ref<Object> mark, float glow);    // 0: as at first
    bool isOnItsPlace(int piece) const;

    Ref<MG262_00>     m_clsData;
    Ref<Object>       p_Bat;
    Ref<MG_Line>      m_LineDrag;
    List<vec3>        m_vec3Places;    // of the pieces on the dish
    List<Ref<Object>> m_objMarks;
    List<int>         m_Orders;
    int               m_Order    = 0;    // pieces that lie right
    int               m_iVariant = 0;
};
