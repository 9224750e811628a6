/*
 * Looks up sprites in a loaded sheet by number or name and shows them through an object's
 * Renderer. The overloads that take a sheet go through GetSprite(), which logs an error on a miss
 * and returns an empty sprite. EntrySprite() answers that with an empty reference, while
 * SetSprite() leaves the object as it was.
 */
#include "game/model/Common/Screen/ktSprite.hpp"

#include "engine/look/Renderer.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"

List<Sprite> ktSprite::Load(std::string_view strFileName)
{
    const List<Sprite> sheet = loadSheet(strFileName);
    if (sheet.empty()) ktDebug::Warning("not file :{}", strFileName);
    return sheet;
}

int ktSprite::GetSpriteNo(const List<Sprite>& sprites_Array, std::string_view strSpriteName)
{
    // Empty slots are passed over but still counted, so the number fits the sheet as it stands. Of
    // two sprites with the same name the first is found.
    for (int no = 0; no < std::ssize(sprites_Array); ++no)
        if (sprites_Array[no] && sprites_Array[no]->name == strSpriteName) return no;
    return -1;
}

Sprite ktSprite::GetSprite(const List<Sprite>& sprites_Array, int iSpriteNo)
{
    // A slot within range is returned as it is, so an empty one comes back without an error.
    if (iSpriteNo >= 0 && iSpriteNo < std::ssize(sprites_Array)) return sprites_Array[iSpriteNo];

    ktDebug::Error("ktSprite: no sprite {} in a sheet of {}", iSpriteNo, sprites_Array.size());
    return {};
}

Sprite ktSprite::GetSprite(const List<Sprite>& sprites_Array, std::string_view strSpriteName)
{
    const Sprite sprite = findSprite(sprites_Array, strSpriteName);
    if (!sprite) ktDebug::Error("ktSprite: no sprite \"{}\" in the sheet", strSpriteName);
    return sprite;
}

Ref<Object> ktSprite::EntrySprite(Sprite sprite)
{
    if (!sprite) return {};

    const Ref<Object> obj        = newObject(sprite->name);
    obj->add<Renderer>()->sprite = sprite;
    SetSpriteLayer(obj, eSYS_LAYER_DEF::eL_2D_COM);
    return obj;
}

Ref<Object> ktSprite::EntrySprite(const List<Sprite>& sprites_Array, int iSpriteNo)
{
    return EntrySprite(GetSprite(sprites_Array, iSpriteNo));
}

Ref<Object> ktSprite::EntrySprite(const List<Sprite>& sprites_Array, std::string_view strSpriteName)
{
    return EntrySprite(GetSprite(sprites_Array, strSpriteName));
}

void ktSprite::SetSprite(Ref<Object> obj, const List<Sprite>& sprites_Array, int iSpriteNo)
{
    // The Renderer is asked for only once a sprite is found, so a miss does not touch the object.
    if (const Sprite sprite = GetSprite(sprites_Array, iSpriteNo)) obj->need<Renderer>()->sprite = sprite;
}

void ktSprite::SetSprite(Ref<Object> obj, const List<Sprite>& sprites_Array, std::string_view strSpriteName)
{
    if (const Sprite sprite = GetSprite(sprites_Array, strSpriteName)) obj->need<Renderer>()->sprite = sprite;
}

void ktSprite::SetSpriteLayer(Ref<Object> in_objSpriteObject, eSYS_LAYER_DEF in_eLayer, bool bDefaultEngine)
{
    // The angle is set, not added to, so a second call for the same layer does not turn the object
    // back.
    if (!ktModel_Camera::IsCameraEngineType(in_eLayer, bDefaultEngine)) in_objSpriteObject->angles.y = 180;
    ktModelUtil::SetLayer(in_objSpriteObject, in_eLayer);
}
