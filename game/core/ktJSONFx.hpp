// The save record as text: one JSON object, its keys in the order of the fields, without white space.
#pragma once
#include "game/core/ktSaveData.hpp"
#include <optional>

struct ktJSONFx {
    static std::optional<std::string> Serialize(const ZEFA_SAVE_DATA& clsSerializableObject);

    // None for what is no save record. A field that the text lacks stays as in an empty record.
    static std::optional<ZEFA_SAVE_DATA> Deserialize(std::string_view strSerializedData);

    // Deeper than any record, stored or served: such a text is not worth the memory and the stack that it would take.
    static bool IsNestedTooDeeply(std::string_view text);

    // Makes a record that was read safe to play with: every list as long as in `fresh`, a new player's record, and every number in its range.
    static void Complete(ZEFA_SAVE_DATA& clsSaveData, const ZEFA_SAVE_DATA& fresh);
};
