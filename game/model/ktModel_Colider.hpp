// Switches the colliders of a model, gives sprites something to touch, and tells how near two things are.
#pragma once
#include "engine/Component.hpp"
#include <array>

class Box;
class Camera;
class Collider;
class FlatBox;
class MeshCollider;

NAMED_ENUM(eCOLIDER_TYPE_DEF, eBOX, eSPHERE, eCAPSULE, eMESH, eMAX)

struct ktModel_Colider {
    // The shown colliders of one kind in a tree; its flat ones of that kind only when it has no others.
    // strColiderName: only on parts of this name, if one is given. strName: in the tree of this direct child.
    static void SetActive(Ref<Object> clsGameObj_Oya, eCOLIDER_TYPE_DEF eType, bool bActive);
    static void SetActive(Ref<Object> clsGameObj_Oya, std::string_view strName, eCOLIDER_TYPE_DEF eType, bool bActive);
    static void SetActiveAll(Ref<Object> clsGameObj_Oya, eCOLIDER_TYPE_DEF eType, bool bActive);
    static void SetActiveAll(Ref<Object> clsGameObj_Oya, bool bActive);
    static void SetActiveColiderName(Ref<Object> clsGameObj_Oya, eCOLIDER_TYPE_DEF eType, bool bActive, std::string_view strColiderName);
    static void SetActiveColiderName(Ref<Object> clsGameObj_Oya, std::string_view strName, std::string_view strColiderName,
                                     eCOLIDER_TYPE_DEF eType, bool bActive);

    static void IgnoreCollision(Ref<Object> obj00, Ref<Object> obj01, bool bHitOn);    // true: their first colliders pass through each other

    // A new collider, as large as the sprite.
    static void SetCollider_Sprite(Ref<Object> obj, eCOLIDER_TYPE_DEF eType);
    static void SetCollider_Sprite2D(Ref<Object> obj, eCOLIDER_TYPE_DEF eType);
    // For all balls and circles of the tree.
    static void SetCollider_Sprite_ParaSphere(Ref<Object> obj, float fRadius);
    static void SetCollider_Sprite_ParaSphere(Ref<Object> obj, float fCenterX, float fCenterY, float fRadius);

    // The face of the larger z, then the other one; each from (low x, high y) round over high x.
    using Corners = std::array<vec3, 8>;
    static void GetBoundBox(Ref<Box> in_BoxData, Corners& ret_VertexData);    // these three in the object's own space
    static void GetBoundBox(Ref<FlatBox> in_BoxData, Corners& ret_VertexData);
    static void GetBoundBox(Ref<MeshCollider> in_MeshData, Corners& ret_VertexData);
    static void GetBoundBox(Ref<Collider> in_CollisData, Corners& ret_VertexData, bool LocalFlag);    // in the world, or from its object
    static void GetBoundBox(vec3 MinVec, vec3 MaxVec, vec3 WorldPos, Corners& ret_VertexData, bool LocalFlag);

    // Nearer than fLen: in the world, or on a 2D camera's plane.
    static bool ktIsCollision_Circle(Ref<Object> obj3D_00, Ref<Object> obj3D_01, float fLen);
    static bool ktIsCollision_CircleTransform(Ref<Camera> camera, Ref<Object> obj3D_00, Ref<Object> obj3D_01, float fLen);
    static bool ktIsCollision_CircleTransform(Ref<Object> objCamera, Ref<Object> obj3D_00, Ref<Object> obj3D_01, float fLen);
};
