/*
 * Works on the colliders of whole object trees: it switches them by kind and name, fits new ones
 * to sprites, and turns their bounds into eight corners. The SetActive variants all end in one
 * SetActiveColiderName, which picks the classes for a kind and leaves the search to switchAll. The
 * GetBoundBox variants likewise reduce their collider to a low and a high point for the last of
 * them. The distance tests at the end use no colliders, only the positions of two objects.
 */
#include "game/model/ktModel_Colider.hpp"
#include "engine/look/Camera.hpp"
#include "engine/physics/Physics.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Matrix.hpp"
#include <glm/common.hpp>
#include <glm/geometric.hpp>

using enum eCOLIDER_TYPE_DEF;

// ---- Switching

// False: the tree has none of this class, of whatever name.
template <class T> static bool switchAll(Object& tree, bool bActive, std::string_view name)
{
    // The result tells of the class alone and not of the name. A tree with boxes that are all
    // named otherwise still gives true, though nothing was switched.
    const auto found = tree.getAllBelow<T>(Among::ACTIVE);
    for (const Ref<T>& collider : found)
        if (name.empty() || collider->object->name == name) collider->enabled = bActive;
    return !found.empty();
}

template <class InSpace, class Flat> static void switchEither(Object& tree, bool bActive, std::string_view name)
{
    // The flat class is tried only when the first is absent altogether. A tree with both kinds of
    // box therefore keeps its flat ones as they are.
    if (!switchAll<InSpace>(tree, bActive, name)) switchAll<Flat>(tree, bActive, name);
}

void ktModel_Colider::SetActiveColiderName(Ref<Object> clsGameObj_Oya, eCOLIDER_TYPE_DEF eType, bool bActive,
                                           std::string_view strColiderName)
{
    switch (eType) {
    case eBOX: switchEither<Box, FlatBox>(*clsGameObj_Oya, bActive, strColiderName); break;
    case eSPHERE: switchEither<Ball, FlatCircle>(*clsGameObj_Oya, bActive, strColiderName); break;
    // Capsules have no flat counterpart here, so there is no second class to fall back on.
    case eCAPSULE: switchAll<Capsule>(*clsGameObj_Oya, bActive, strColiderName); break;
    case eMESH: switchEither<MeshCollider, FlatPolygon>(*clsGameObj_Oya, bActive, strColiderName); break;
    case eMAX: break;
    }
}

void ktModel_Colider::SetActiveColiderName(Ref<Object> clsGameObj_Oya, std::string_view strName, std::string_view strColiderName,
                                           eCOLIDER_TYPE_DEF eType, bool bActive)
{
    // The named child becomes the root of the search. If there is none, it is only reported and no
    // collider changes.
    if (const auto part = ktModelUtil::GetObjectByName(clsGameObj_Oya, strName)) SetActiveColiderName(part, eType, bActive, strColiderName);
    else ktDebug::Report("not tabel : {}", strName);
}

void ktModel_Colider::SetActive(Ref<Object> clsGameObj_Oya, eCOLIDER_TYPE_DEF eType, bool bActive)
{
    // An empty collider name matches every part.
    SetActiveColiderName(clsGameObj_Oya, eType, bActive, "");
}

void ktModel_Colider::SetActive(Ref<Object> clsGameObj_Oya, std::string_view strName, eCOLIDER_TYPE_DEF eType, bool bActive)
{
    SetActiveColiderName(clsGameObj_Oya, strName, "", eType, bActive);
}

void ktModel_Colider::SetActiveAll(Ref<Object> clsGameObj_Oya, eCOLIDER_TYPE_DEF eType, bool bActive)
{
    SetActive(clsGameObj_Oya, eType, bActive);
}

void ktModel_Colider::SetActiveAll(Ref<Object> clsGameObj_Oya, bool bActive)
{
    // Each kind falls back by itself: in a tree with boxes and flat circles, but no balls, both
    // are switched.
    for (const eCOLIDER_TYPE_DEF eType : {eBOX, eSPHERE, eCAPSULE, eMESH}) SetActive(clsGameObj_Oya, eType, bActive);
}

void ktModel_Colider::IgnoreCollision(Ref<Object> obj00, Ref<Object> obj01, bool bHitOn)
{
    ignoreContacts(obj00->need<Collider>(), obj01->need<Collider>(), bHitOn);
}

// ---- For sprites. Each takes its size at once, as the sprite may still be hidden.

void ktModel_Colider::SetCollider_Sprite(Ref<Object> obj, eCOLIDER_TYPE_DEF eType)
{
    switch (eType) {
    case eBOX: return obj->add<Box>()->fit();
    case eSPHERE: return obj->add<Ball>()->fit();
    case eCAPSULE: return obj->add<Capsule>()->fit();
    case eMESH: return obj->add<MeshCollider>()->fit();
    default: ktDebug::Error("not support type: {}", nameOf(eType));
    }
}

void ktModel_Colider::SetCollider_Sprite2D(Ref<Object> obj, eCOLIDER_TYPE_DEF eType)
{
    switch (eType) {
    case eBOX: return obj->add<FlatBox>()->fit();
    case eSPHERE: return obj->add<FlatCircle>()->fit();
    case eMESH: return obj->add<FlatPolygon>()->fit();
    // A capsule ends here too, as the flat set has none; the object then gets no collider.
    default: ktDebug::Error("not support type: {}", nameOf(eType));
    }
}

template <class Round> static void setRound(Object& tree, std::optional<vec2> centre, float radius)
{
    auto all = tree.getAllBelow<Round>(Among::ACTIVE);
    // Should the search have found it already, the second pass only sets the same values again.
    if (const auto own = tree.get<Round>()) all.push_back(own);    // also when it is hidden
    for (const Ref<Round>& round : all) {
        // Must come before the radius, which the fitted size would otherwise replace. Without a
        // given centre the fitted one stays.
        round->fit();
        round->radius = radius;
        if (!centre) continue;
        // Set one by one, because a ball's centre also has a z, which is kept.
        round->centre.x = centre->x;
        round->centre.y = centre->y;
    }
}

void ktModel_Colider::SetCollider_Sprite_ParaSphere(Ref<Object> obj, float fRadius)
{
    // Both classes are served, so the caller need not know which of them the sprite was given.
    setRound<Ball>(*obj, {}, fRadius);
    setRound<FlatCircle>(*obj, {}, fRadius);
}

void ktModel_Colider::SetCollider_Sprite_ParaSphere(Ref<Object> obj, float fCenterX, float fCenterY, float fRadius)
{
    setRound<Ball>(*obj, vec2(fCenterX, fCenterY), fRadius);
    setRound<FlatCircle>(*obj, vec2(fCenterX, fCenterY), fRadius);
}

// ---- Corners

void ktModel_Colider::GetBoundBox(Ref<Box> in_BoxData, Corners& ret_VertexData)
{
    in_BoxData->fit();
    // Centre (1, 2, 3) and size (4, 2, 6) give low (-1, 1, 0) and high (3, 3, 6), so the first
    // corner is (-1, 3, 6).
    const vec3 centre = in_BoxData->centre, half = in_BoxData->size / 2.f;
    GetBoundBox(centre - half, centre + half, vec3(0), ret_VertexData, false);
}

void ktModel_Colider::GetBoundBox(Ref<FlatBox> in_BoxData, Corners& ret_VertexData)
{
    in_BoxData->fit();
    // With no depth the two faces coincide: corners 4 to 7 repeat corners 0 to 3.
    const vec3 centre(in_BoxData->centre, 0), half(in_BoxData->size / 2.f, 0);
    GetBoundBox(centre - half, centre + half, vec3(0), ret_VertexData, false);
}

void ktModel_Colider::GetBoundBox(Ref<MeshCollider> in_MeshData, Corners& ret_VertexData)
{
    in_MeshData->fit();
    const Bounds bounds = in_MeshData->meshBounds();
    GetBoundBox(bounds.low, bounds.high, vec3(0), ret_VertexData, false);
}

void ktModel_Colider::GetBoundBox(Ref<Collider> in_CollisData, Corners& ret_VertexData, bool LocalFlag)
{
    in_CollisData->fit();
    const Bounds bounds = in_CollisData->bounds();
    // These bounds are in the world, so the object's position goes along to be taken off when
    // LocalFlag is set.
    GetBoundBox(bounds.low, bounds.high, in_CollisData->object->worldPosition(), ret_VertexData, LocalFlag);
}

void ktModel_Colider::GetBoundBox(vec3 MinVec, vec3 MaxVec, vec3 WorldPos, Corners& ret_VertexData, bool LocalFlag)
{
    // Only the position is subtracted; turn and scale of the object stay in the result. From 10 to
    // 14 with the object at 12 becomes -2 to 2. Without LocalFlag the two points are used as
    // given, so the low one must come first.
    const vec3 low  = LocalFlag ? glm::min(MinVec, MaxVec) - WorldPos : MinVec;
    const vec3 high = LocalFlag ? glm::max(MinVec, MaxVec) - WorldPos : MaxVec;
    // clang-format off
    ret_VertexData = {{
        {low.x, high.y, high.z}, {high.x, high.y, high.z}, {high.x, low.y, high.z}, {low.x, low.y, high.z},
        {low.x, high.y, low.z},  {high.x, high.y, low.z},  {high.x, low.y, low.z},  {low.x, low.y, low.z},
    }};
    // clang-format on
}

// ---- Distances

static bool areNearer(vec3 one, vec3 other, float fLen) { return glm::dot(one - other, one - other) < fLen * fLen; }

bool ktModel_Colider::ktIsCollision_Circle(Ref<Object> obj3D_00, Ref<Object> obj3D_01, float fLen)
{
    // Squares are compared, which saves the root. The limit itself does not count: points 5 apart
    // are not nearer than 5, and a length of 0 is never met.
    return areNearer(obj3D_00->worldPosition(), obj3D_01->worldPosition(), fLen);
}

bool ktModel_Colider::ktIsCollision_CircleTransform(Ref<Camera> camera, Ref<Object> obj3D_00, Ref<Object> obj3D_01, float fLen)
{
    // Both points go through the same camera, so fLen is measured in its plane and not in the
    // world.
    return areNearer(ktModel_Matrix::Get_ScreenTranse(camera, obj3D_00), ktModel_Matrix::Get_ScreenTranse(camera, obj3D_01), fLen);
}

bool ktModel_Colider::ktIsCollision_CircleTransform(Ref<Object> objCamera, Ref<Object> obj3D_00, Ref<Object> obj3D_01, float fLen)
{
    return ktIsCollision_CircleTransform(objCamera->getBelow<Camera>(Among::ACTIVE), obj3D_00, obj3D_01, fLen);
}
