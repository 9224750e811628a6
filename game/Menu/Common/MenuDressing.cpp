#include "game/Menu/Common/MenuDressing.hpp"
#include "engine/widgets/Widget.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/defineApl.hpp"
#include "game/core/ktFontText.hpp"
#include "game/gameflow/Table/zefaTextTable.hpp"

CONTENT(MenuCaption, m_eText);
CONTENT(ButtonFace, m_objReleased, m_objPressed);
CONTENT(ButtonSound);

void MenuCaption::created()
{
    object->forEach<ktFontText>([this](ktFontText& label) { label.SetText(zefaTextTable::Get(m_eText)); });
}

void ButtonFace::lateFrame()
{
    constexpr float PRESS_DEPTH = 9;

    const bool isPressed = m_objPressed->shown();
    object->position.y   = isPressed ? -PRESS_DEPTH : 0;
    object->scale        = isPressed || m_objReleased->shown() ? m_objReleased->scale : vec3(0);
}

void ButtonSound::start()
{
    object->need<PushButton>()->addListener({this, [] { SoundManager::playSEone(defineApl::SE_KETTEI); }});
}
