/*
 * Shows a message box and waits for its answer. ktDialog::Show leaves the title and button text in
 * ktNativeDialog and sends only the message to the box, whose PopUp reads the other two back, so
 * they must be set before the message goes out. The box then grows, waits, shrinks and clears the
 * shared open flag that isClose reads.
 */
#include "game/services/ktDialog.hpp"
#include "engine/movement/Tween.hpp"
#include "engine/touch/Touch.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktFontText.hpp"
#include "game/tasks/task_SpriteButton.hpp"

CONTENT(ktDialog, m_Dialog);
CONTENT(ktDialogIF, m_objShade, m_objBoard, m_compTitle, m_compMessage, m_compButton, &ktDialogIF::PopUp);

namespace {
constexpr float COME_SECONDS = 0.4f, LEAVE_SECONDS = 0.15f;
constexpr vec3  NOTHING{0, 0, 1};
}

Template<> ktDialog::Load() { return ktFileIO::Load(_Yl_Folder::NATIVE + "ktDialog"); }

Ref<ktDialog> ktDialog::Init(Ref<Object> at_Obj, Ref<Object> ld_Obj)
{
    const auto original = ld_Obj ? ld_Obj->get<ktDialog>() : nullptr;
    return original && original->m_Dialog ? copy(original, at_Obj) : nullptr;
}

void ktDialog::Show(std::string_view title, std::string_view message, std::string_view button)
{
    ktNativeDialog::setDialogString(title, button);
    m_Dialog->sendMessage("PopUp", std::string(message));
}

bool ktDialog::isClose() const { return ktNativeDialog::isClose(); }

void ktNativeDialog::setDialogString(std::string_view title, std::string_view button)
{
    m_Title  = title;
    m_Button = button;
}

void ktDialogIF::PopUp(std::string text)
{
    ktNativeDialog::setOpen();
    m_bOpen = true;
    m_objShade->setActive(true);
    m_objBoard->setActive(true);
    m_compTitle->SetText(ktNativeDialog::getTitle());
    m_compMessage->SetText(text);
    m_compButton->SetText(ktNativeDialog::getButton());

    // If the box pops up again while open, the old routine must end, or it would hide the new
    // message.
    m_running.stop();
    m_running = run(this, stayUntilAnswered());
}

Routine ktDialogIF::stayUntilAnswered()
{
    m_objBoard->scale = NOTHING;
    scaleTo(m_objBoard, vec3(1), COME_SECONDS, Ease::ELASTIC_OUT);
    co_await seconds(COME_SECONDS);

    m_compButton->SetButtonTouchOn(true);
    // A back key pressed during the 0.4 seconds of growing is not looked at; the wait begins here.
    co_await until([this] { return m_compButton->IsButtonTouch() || key(Key::BACK).pressed; });

    m_compButton->SetButtonTouchOn(false);
    scaleTo(m_objBoard, NOTHING, LEAVE_SECONDS, Ease::SINE_IN);
    co_await seconds(LEAVE_SECONDS);
    m_objShade->setActive(false);
    m_objBoard->setActive(false);
    onMessageClose();
}

void ktDialogIF::onMessageClose()
{
    // Closing counts once: if the box is destroyed after it was answered, m_bOpen is already false
    // and the shared flag is left alone.
    if (std::exchange(m_bOpen, false)) ktNativeDialog::setClose();
}

// A box that goes with its scene must not count as open for ever.
void ktDialogIF::destroyed() { onMessageClose(); }
