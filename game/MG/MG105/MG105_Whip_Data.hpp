// What one variant pipes, out of what, and where. It stands on the variant's template, whose parts the other templates mostly are.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG105_Whip_Data : public Component {
public:
    float p_TimeLimit = 10800;    // 60ths of a second

    Template<>       p_BaseData;          // all that stands on the table from the beginning
    Template<>       p_ItemData;          // the bag or the pourer; its zero is where the food comes out
    List<Template<>> p_IngredData;        // the dollops, taken in turn. The bag's animation has a second for each
    Template<>       p_FallIngredData;    // drops onto every dollop at the end; none: nothing does

    List<vec3> p_IngredPosTbl;                // one dollop each
    float      p_ItemMoveY = 5;               // the height of a good one: so far the bag rises
    vec3       p_ItemStartDivPos{0, 1, 0};    // from the point to the waiting bag
    float      p_ItemRotZ         = 10;       // degrees
    float      p_ItenDefAnimFlame = 0;        // the second that shows the first filling

    // While it is piped, and before and after that.
    MOVE_CAMERA_PARA p_NearCamera{45.3372f, {0, 7.7f, -4.9f}, {318, 0.4f, 0}};
    MOVE_CAMERA_PARA p_EndCamera{96, {0, 6.1f, -2.7f}, {336.3f, 0, 0}};

    bool p_StartItemBaseFlag = false;    // the kitchen's food becomes the base, and the bag hops in; or it becomes the bag
    bool p_StartBaseAnimFlag = false;    // the base hops in

    int GetPlayMaxNum() const { return int(p_IngredPosTbl.size()); }
};
