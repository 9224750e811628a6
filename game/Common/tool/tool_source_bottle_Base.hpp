/*
 * Keeps two models of one bottle and swaps them through showSqueezed(), so that after a change one
 * is active and the other is not; start() hides just the squeezed one.
 */
#pragma once
#include "game/Common/tool/Tool.hpp"

// A soft bottle of ketchup or mustard.
class tool_source_bottle_Base : public Tool<tool_source_bottle_Base> {
public:
    Ref<Object> p_Model_Base;
    Ref<Object> p_Model_Push;    // squeezed
    Ref<Object> p_Model_Center;

    Ref<Object> GetCenterObj() const { return p_Model_Center; }

    void ChangePushModel() { showSqueezed(true); }
    void ChangeBaseModel() { showSqueezed(false); }

    void start() override { p_Model_Push->setActive(false); }

private:
    void showSqueezed(bool squeezed)
    {
        p_Model_Base->setActive(!squeezed);
        p_Model_Push->setActive(squeezed);
    }
};
