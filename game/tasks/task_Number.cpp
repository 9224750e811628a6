/*
 * Builds a number as a row of digit sprites under a copy of a template object that carries a
 * task_Number. Entry() checks the template, copies it and lets layOut() fill the row once. After
 * that frame() waits for the kill time, if there is one, fades all the pictures and destroys the
 * whole object. ReleaseFade() enters the fade early.
 */
#include "game/tasks/task_Number.hpp"
#include "game/core/ktDebug.hpp"
#include "game/model/Common/Screen/ktSprite.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"
#include "game/model/ktModel_Material.hpp"
#include "game/tasks/Counting.hpp"
#include <algorithm>

CONTENT(task_Number, m_resNumbers, m_fDigitScale);

Ref<task_Number> task_Number::Entry(int in_iNumber, Ref<Object> in_resObject, Ref<Object> in_objParent, float in_fWidth,
                                    vec3 in_vec3Position, eNUMBER_LAYOUT_DEF in_eLayout, float in_fKillFrame)
{
    if (!GetComponent(in_resObject)) {
        ktDebug::Warning("in_resObject donnot have task_Number Component!!!");
        return {};
    }
    if (in_iNumber > LARGEST) ktDebug::Warning("iNumber is Over Keta!!!");

    const auto number    = GetComponent(copy(in_resObject, in_objParent, in_vec3Position));
    number->m_fKillFrame = in_fKillFrame;
    // The warning above does not stop the call: 12000000 is shown as 9999999. The lower bound also
    // keeps a minus sign out of the digits, which would give a negative picture index.
    number->layOut(std::clamp(in_iNumber, 0, LARGEST), in_fWidth, in_eLayout);
    return number;
}

Ref<task_Number> task_Number::EntryAuto(int in_iNumber, Ref<Object> in_resObject, Ref<Object> in_objParent, vec3 in_vec3Position,
                                        eNUMBER_LAYOUT_DEF in_eLayout)
{
    return Entry(in_iNumber, in_resObject, in_objParent, AUTO_WIDTH, in_vec3Position, in_eLayout);
}

void task_Number::layOut(int number, float width, eNUMBER_LAYOUT_DEF layout)
{
    const std::string digits = std::to_string(number);
    const float       length = width * float(digits.size());

    // Sprites are placed by their middle, hence the half width below. For 123 at width 30 the
    // middles lie at -75, -45, -15 for _RIGHT, at -30, 0, 30 for _CENTER and at 15, 45, 75 for
    // _LEFT. An unsupported layout warns and is laid out like _RIGHT.
    float left = -length;
    if (layout == eNUMBER_LAYOUT_DEF::_LEFT) left = 0;
    else if (layout == eNUMBER_LAYOUT_DEF::_CENTER) left = -length / 2;
    else if (layout != eNUMBER_LAYOUT_DEF::_RIGHT) ktDebug::Warning("not support {}", nameOf(layout));

    for (const char digit : digits) {
        const Ref<Object> picture = ktSprite::EntrySprite(m_resNumbers, digit - '0');
        picture->moveInto(object);
        // The list's size serves as the digit's index, so it must be empty when the loop starts.
        picture->position.x = left + width * (float(m_objNumbers.size()) + 0.5f);
        picture->scale      = vec3(m_fDigitScale);
        m_objNumbers.push_back(picture);
    }
}

void task_Number::ReleaseFade()
{
    // Waiting and fading share this counter, so the fade has to start from 0. Calling this during
    // a fade starts the fade over.
    m_fFrameCounter = 0;
    m_iProc         = c_iProc_Out;
}

void task_Number::SetLayer(eSYS_LAYER_DEF eLayer, bool bDefaultEngine)
{
    if (!ktModel_Camera::IsCameraEngineType(eLayer, bDefaultEngine)) object->angles.y = 180;
    for (const Ref<Object>& digit : m_objNumbers) ktModelUtil::SetLayer(digit, eLayer, true);
}

void task_Number::SetSortingLayer()
{
    for (const Ref<Object>& digit : m_objNumbers) digit->need<Renderer>()->sortingLayer = SortingLayer::foreground;
}

void task_Number::frame()
{
    switch (m_iProc) {
    case c_iProc_Wait:
        if (m_fKillFrame >= 0 && countTo(m_fFrameCounter, m_fKillFrame)) ReleaseFade();
        break;

    case c_iProc_Out:
        // The object is destroyed one frame later, so the last step of the fade is still applied.
        if (countTo(m_fFrameCounter, c_fFadeInOutFrame)) m_iProc = c_iProc_Release;
        ktModel_Material::SetAlpha_AllRenders(object, 1 - progress(m_fFrameCounter, c_fFadeInOutFrame));
        break;

    case c_iProc_Release: Release(); break;
    }
}
