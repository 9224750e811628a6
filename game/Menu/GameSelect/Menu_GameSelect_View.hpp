// Most recipes need only the worktop, and it is shown from close by. For one with an oven or the refrigerator the camera steps back.
// It stands before the camera and Zefa in the scene: they take their places from here before they are kept or hand them over.
#pragma once
#include "engine/Component.hpp"
#include "game/gameflow/Table/zefaRecipeTbl.hpp"

struct KITCHEN_VIEW {
    List<RECIPE_LC_MG_DEF> m_eShows;    // for recipes with a tool at one of these places

    vec3  m_vec3Pos{0};    // where the camera looks
    float m_fLen = 0;
    vec3  m_vec3Pos_Zefa{0};
    float m_fSca_Zefa = 1;
};

class Menu_GameSelect_View : public Component {
public:
    List<KITCHEN_VIEW> m_clsView_Array;    // the first that fits; when none does, the scene stays as it is written
    Ref<Object>        m_objCamera, m_objZefa;

    void created() override;
};
