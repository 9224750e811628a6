#include "game/input/ktGesture.hpp"
#include "engine/touch/Gestures.hpp"
#include "game/core/ktFileIO.hpp"

void ktGesture::LoadGesture() { m_objGesture_Prefab = ktFileIO::LoadObjectOne({_Vexa_Folder::COMMON + "ktGesture"}); }

void ktGesture::EntryGesture()
{
    if (!m_objGesture) m_objGesture = copy(m_objGesture_Prefab);
}

void ktGesture::ReleaseGesture() { destroy(m_objGesture); }

void ktGesture::SetDragDetector(bool bOnOff)
{
    if (m_objGesture) m_objGesture->getBelow<DragDetector>()->enabled = bOnOff;
}
