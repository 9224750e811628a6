// Where several play side by side: knows all arrows of its scene, and shows, hides or releases those of one player.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"

class MG_Line;

struct MGLINE_MULTI_DATA {
    Ref<MG_Line>        m_compMGLine;
    INST_CHANGE_COMMAND m_eMGLineStatus;    // when it was entered
};

class MG_Line_Multi : public Component {
public:
    static Ref<MG_Line_Multi> GetComp_MGLine_Multi() { return m_compMG_Line_Multi; }

    // The arrows do these themselves.
    void GetComp_MGLine_Multi_Add(Ref<MG_Line> compMG_Line);
    void GetComp_MGLine_Multi_Remove(Ref<MG_Line> compMG_Line);

    void SetComp_MGLine_Multi_In(MGMULTI_NO_DEF eMGMultiNo);
    void SetComp_MGLine_Multi_Out(MGMULTI_NO_DEF eMGMultiNo_not);
    void SetComp_MGLine_Multi_OutNot(MGMULTI_NO_DEF eMGMultiNo_not);    // these two leave arrows alone that are nobody's
    void SetComp_MGLine_Multi_OutAll() { SetComp_MGLine_Multi_OutNot(MGMULTI_NO_DEF::NONE); }
    void SetComp_MGLine_Multi_Release(MGMULTI_NO_DEF eMGMultiNo);
    void SetComp_MGLine_Multi_Reflash();    // forgets those that went without a release

    List<MGLINE_MULTI_DATA> m_listMGLineData;

    void created() override { m_compMG_Line_Multi = this; }

private:
    List<Ref<MG_Line>> livingArrows() const;

    static inline Ref<MG_Line_Multi> m_compMG_Line_Multi;
};
