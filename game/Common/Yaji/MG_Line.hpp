// The arrow that shows the player which stroke is wanted.
#pragma once
#include "engine/Component.hpp"
#include "game/model/ktMath.hpp"

class MG_Line : public Component {
public:
    void MoveLocal_Scale(vec3 pos);    // a 3D arrow keeps its size on the screen
    void Rot(vec3 vec3Rot, eMATH_PLANE_DEF ePlane);
    void CellLineScale_Per(float sx, float sy, float sz);    // times its base scale
};
