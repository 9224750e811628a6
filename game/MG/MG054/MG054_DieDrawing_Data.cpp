#include "game/MG/MG054/MG054_DieDrawing_Data.hpp"
#include "engine/content/Filled.hpp"

CONTENT(MG054_DieDrawing_Data, p_ItemDiv, p_ColliderDiv, p_BaseDiv, p_BaseData, p_ItemData, p_IngredData, p_HoleData, p_BittenData,
        p_MarksObj, filled(p_Marks));
