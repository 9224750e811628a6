/*
 * Looks up parts of a model by name and sets their visibility, layer and place. The named
 * SetActive goes through GetObjectByName, so a miss leaves a warning there and a report here, and
 * the model stays as it was. Lookups hand back an empty Ref when nothing is found, so callers have
 * to test the result.
 */
#include "game/model/ktModelUtil.hpp"

#include "game/core/ktDebug.hpp"

Ref<Object> ktModelUtil::GetObjectByName(Ref<Object> obj, std::string_view name, bool flg)
{
    if (!obj) {
        ktDebug::Warning("GetObjectByName( , {} ) object is null", name);
        return {};
    }
    const Ref<Object> found = obj->child(name);
    // flg mutes only this warning; a null obj is reported above whatever flg says.
    if (!found && flg) ktDebug::Warning("GetObjectByName( {}, {} ) Could not find obj", obj->name, name);
    return found;
}

Ref<Object> ktModelUtil::GetObjectByName_All(Ref<Object> objOya, std::string_view strName)
{
    if (objOya) return objOya->find(strName);

    ktDebug::Warning("objOya is null.:{}", strName);
    return {};
}

Ref<Object> ktModelUtil::GetObjectParent(Ref<Object> obj) { return obj ? obj->root() : nullptr; }

void ktModelUtil::SetActive(Ref<Object> clsGameObj_Oya, bool bActive)
{
    if (clsGameObj_Oya) clsGameObj_Oya->setActive(bActive);
    else ktDebug::Report("not clsGameObj_Oya");
}

void ktModelUtil::SetActive(Ref<Object> clsGameObj_Oya, std::string_view strName, bool bActive)
{
    if (const Ref<Object> part = GetObjectByName(clsGameObj_Oya, strName)) part->setActive(bActive);
    else ktDebug::Report("not tabel : {}", strName);
}

bool ktModelUtil::GetActive(Ref<Object> clsGameObj_Oya)
{
    if (clsGameObj_Oya) return clsGameObj_Oya->active();

    ktDebug::Report("not clsGameObj_Oya");
    // A missing object reads the same as a hidden one.
    return false;
}

void ktModelUtil::SetLayer(Ref<Object> objOya, eSYS_LAYER_DEF eLayer, bool bActive)
{
    if (!objOya) return ktDebug::Warning("objOya is null. ");

    objOya->layer = int(eLayer);    // also when it is hidden itself
    objOya->forTree([&](Object& part) { part.layer = int(eLayer); }, bActive ? Among::ALL : Among::ACTIVE);
}

void ktModelUtil::CopyObj(Ref<Object> objSrc, Ref<Object> objDst)
{
    // Moved first, because the pose copied below is relative to the parent: both objects then
    // share one frame.
    objDst->moveInto(objSrc->parent());
    objDst->position = objSrc->position;
    objDst->angles   = objSrc->angles;
    objDst->scale    = objSrc->scale;
}
