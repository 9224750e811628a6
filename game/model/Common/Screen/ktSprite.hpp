// Sprite sheets, and objects made from their sprites. A number or name that a sheet lacks gives no sprite and no object.
#pragma once
#include "engine/Component.hpp"
#include "engine/look/Sprite.hpp"
#include "game/core/eSYS_LAYER_DEF.hpp"

struct ktSprite {
    static List<Sprite> Load(std::string_view strFileName);

    static int    GetSpriteNo(const List<Sprite>& sprites_Array, std::string_view strSpriteName);    // -1: none
    static Sprite GetSprite(const List<Sprite>& sprites_Array, int iSpriteNo);
    static Sprite GetSprite(const List<Sprite>& sprites_Array, std::string_view strSpriteName);

    // A new object on the common 2D layer, named like its sprite.
    static Ref<Object> EntrySprite(Sprite sprite);
    static Ref<Object> EntrySprite(const List<Sprite>& sprites_Array, int iSpriteNo);
    static Ref<Object> EntrySprite(const List<Sprite>& sprites_Array, std::string_view strSpriteName);

    static void SetSprite(Ref<Object> obj, const List<Sprite>& sprites_Array, int iSpriteNo);
    static void SetSprite(Ref<Object> obj, const List<Sprite>& sprites_Array, std::string_view strSpriteName);

    // Puts the tree on a layer, turned half round where that layer's camera looks from the other side.
    static void SetSpriteLayer(Ref<Object> in_objSpriteObject, eSYS_LAYER_DEF in_eLayer, bool bDefaultEngine = false);
};
