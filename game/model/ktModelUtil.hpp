// Reaches into a model's tree. A walk takes the root first, then what is below it, depth first, and passes over hidden parts.
// A missing object is no fault here: nothing happens, and nothing is found.
#pragma once
#include "engine/Component.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

class Body;
class Collider;
struct PhysicsMaterial;
enum class Detection;
enum class Interpolation;

NAMED_ENUM(eColliderType, BOX, SPHERE, CAPSULE, MESH)

struct ktModelUtil {
    // These find hidden parts too.
    static Ref<Object> GetObjectByName(Ref<Object> obj, std::string_view name, bool flg = true);    // directly below; flg: warns if not
    static Ref<Object> GetObjectByName_All(Ref<Object> objOya, std::string_view strName);           // anywhere below
    static Ref<Object> GetObjectParent(Ref<Object> obj);                                            // the topmost

    static void SetActive(Ref<Object> clsGameObj_Oya, bool bActive);
    static void SetActive(Ref<Object> clsGameObj_Oya, std::string_view strName, bool bActive);    // a direct child
    static bool GetActive(Ref<Object> clsGameObj_Oya);                                            // it and all above it

    static void           SetLayer(Ref<Object> objOya, eSYS_LAYER_DEF eLayer, bool bActive = false);    // bActive: hidden parts too
    static eSYS_LAYER_DEF GetLayer(Ref<Object> obj) { return eSYS_LAYER_DEF(obj->layer); }

    static void CopyObj(Ref<Object> objSrc, Ref<Object> objDst);    // parent, position, angles and scale

    // A new collider on the first mesh, or on every one; with a name, only on parts of that name. phys may be none.
    static Ref<Collider> SetCollider(Ref<Object> obj, eColliderType typ, const PhysicsMaterial* phys, bool trg, bool bAll);
    static Ref<Collider> SetCollider(Ref<Object> obj, std::string_view name, eColliderType typ, const PhysicsMaterial* phys, bool trg,
                                     bool bAll);
    static Ref<Collider> SetColliderOne(Ref<Object> obj, eColliderType typ, bool trg);
    static Ref<Collider> SetColliderOne(Ref<Object> obj, eColliderType typ, const PhysicsMaterial* phys, bool trg);
    static Ref<Collider> SetColliderOne(Ref<Object> obj, std::string_view name, eColliderType typ, bool trg);
    static Ref<Collider> SetColliderOne(Ref<Object> obj, std::string_view name, eColliderType typ, const PhysicsMaterial* phys, bool trg);
    static void          SetColliderAll(Ref<Object> obj, eColliderType typ, bool trg);
    static void          SetColliderAll(Ref<Object> obj, eColliderType typ, const PhysicsMaterial* phys, bool trg);
    static void          SetColliderAll(Ref<Object> obj, std::string_view name, eColliderType typ, bool trg);
    static void          SetColliderAll(Ref<Object> obj, std::string_view name, eColliderType typ, const PhysicsMaterial* phys, bool trg);

    // A new body, with the sample's settings if there is one: on meshes, or on parts of that name whatever they show.
    // Without bAll only the root itself is looked at.
    static Ref<Body> SetRigidbody(Ref<Object> obj, Ref<Body> sample, bool bAll);
    static Ref<Body> SetRigidbody(Ref<Object> obj, std::string_view name, Ref<Body> sample, bool bAll);
    static Ref<Body> SetRigidbodyOne(Ref<Object> obj, Ref<Body> sample);
    static Ref<Body> SetRigidbodyOne(Ref<Object> obj, std::string_view name, Ref<Body> sample);
    static void      SetRigidbodyAll(Ref<Object> obj, Ref<Body> sample);
    static void      SetRigidbodyAll(Ref<Object> obj, std::string_view name, Ref<Body> sample);

    // On the tree's first body, or on all.
    static void SetRigidbodyMass(Ref<Object> obj, float mass, bool bAll);
    static void SetRigidbodyMass(Ref<Object> obj, std::string_view name, float mass, bool bAll);
    static void SetRigidbodyDrag(Ref<Object> obj, float drag, bool bAll);
    static void SetRigidbodyDrag(Ref<Object> obj, std::string_view name, float drag, bool bAll);
    static void SetRigidbodyAngularDrag(Ref<Object> obj, float angularDrag, bool bAll);
    static void SetRigidbodyAngularDrag(Ref<Object> obj, std::string_view name, float angularDrag, bool bAll);
    static void SetRigidbodyUseGravity(Ref<Object> obj, bool useGravity, bool bAll);
    static void SetRigidbodyUseGravity(Ref<Object> obj, std::string_view name, bool useGravity, bool bAll);
    static void SetRigidbodyIsKinematic(Ref<Object> obj, bool isKinematic, bool bAll);
    static void SetRigidbodyIsKinematic(Ref<Object> obj, std::string_view name, bool isKinematic, bool bAll);
    static void SetRigidbodyInterpolation(Ref<Object> obj, Interpolation interpolation, bool bAll);
    static void SetRigidbodyInterpolation(Ref<Object> obj, std::string_view name, Interpolation interpolation, bool bAll);
    static void SetRigidbodyCollisionDetectionMode(Ref<Object> obj, Detection collisionDetectionMode, bool bAll);
    static void SetRigidbodyCollisionDetectionMode(Ref<Object> obj, std::string_view name, Detection collisionDetectionMode, bool bAll);
};
