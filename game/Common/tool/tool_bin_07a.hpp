#pragma once
#include "game/Common/tool/Tool.hpp"

// The bottle of food colour. Each second of its animation is one colour.
class tool_bin_07a : public Tool<tool_bin_07a> {
public:
    static Ref<tool_bin_07a> GetComponent(Ref<Object> obj) { return obj ? obj->getBelow<tool_bin_07a>() : nullptr; }

    void SetColor(int in_ColorNo);

    void created() override;
};
