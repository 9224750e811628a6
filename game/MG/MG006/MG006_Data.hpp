// What goes into one variant's bowl. It stands on the template of the food that lies there first.
#pragma once
#include "game/Common/tool/MG_InIngredAnim.hpp"
#include "game/Common/tool/Tool_Common.hpp"
#include "game/MG/Common/MG_IngredName.hpp"

struct MG006_MG_DATA {
    Template<>             m_resInFood;                                    // the container with its ingredient
    Ref<Object>            m_objInAfter;                                   // what is seen of it in the bowl afterwards; none: nothing
    eTOOL_CHG_COLOR_ONE    m_iBowlColor    = eTOOL_CHG_COLOR_ONE::_MAX;    // of a pouring bowl; _MAX: its own
    MG_INGRED_DISP_TBL_NO_ m_eIngredNameNo = MG_INGRED_DISP_TBL_NO_::_NONE;
};

class MG006_Data : public Component {
public:
    List<MG006_MG_DATA> m_clsMgData;
    float               c_fTimeLimit = 2460;    // 60ths of a second
};
