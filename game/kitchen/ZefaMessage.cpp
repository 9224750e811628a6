/*
 * Runs the bubble's life as a small state machine around Stat. Entry copies the loaded template,
 * so Load has to come first, and leaves the copy tiny until start lets it spring open. Close,
 * ChangeMsg and Reload go through begin, which takes a request only at rest; changes of size then
 * run as tweens that end in a callback, while frame works the two text fades. An accepted request
 * ends by putting Stat back to REQ_NONE, and ZefaMessageEx waits for that value.
 */
#include "game/kitchen/ZefaMessage.hpp"
#include "game/Sound/SoundManager.hpp"
#include "game/core/ktDebug.hpp"
#include "game/core/ktFileIO.hpp"
#include "game/core/ktFontText.hpp"
#include "game/core/ktTextManager.hpp"
#include "game/model/ktModelUtil.hpp"
#include "game/model/ktModel_Camera.hpp"

CONTENT(ZefaMessage, fontScaleX, fontScaleY, lineSpace, backObjs);

using enum eZEFAMES_FLAG;

static constexpr SE    inSE       = SE::SE_CF1_KYOTSU_SCROLL_IDO;
static constexpr SE    inSE2      = SE::MGCOM_KIRAKIRA;
static constexpr float msgZ       = defineApl::LAST_Z_ZEFA_COMMENT;
static constexpr float SMALL      = 0.1f;    // the size that it grows from
static constexpr float FADE_SPEED = 4;       // of the words, a second

void ZefaMessage::Load() { s_Fl = ktFileIO::Load<ZefaMessage>(_Yl_Folder::MESS + "ZefaMessage"); }

void ZefaMessage::Prepare() { SoundManager::loadSE(inSE); }

Ref<ZefaMessage> ZefaMessage::Entry(Ref<Object> parent, eZEFACOMMENT message, float x, float y, float duration, Ease ease, vec4 textColour)
{
    const Ref<ZefaMessage> bubble = copy(s_Fl);
    Object&                shown  = *bubble->object;
    bubble->Label                 = shown.getBelow<ktFontText>();
    if (parent) shown.setParent(parent);

    // The template's own scale is the size to grow to, so it has to be read before SMALL
    // overwrites it.
    bubble->scaleX = shown.scale.x;
    bubble->scaleY = shown.scale.y;
    shown.scale    = {SMALL, SMALL, 1};
    shown.setWorldPosition({x, y, msgZ});

    bubble->txtColor  = textColour;
    bubble->duration  = duration;
    bubble->ease      = ease;
    bubble->msgNumber = message;
    bubble->Label->SetLineSpacing(bubble->lineSpace);
    bubble->showMessage();
    bubble->useMgBack();
    return bubble;
}

Ref<ZefaMessage> ZefaMessage::SetZefaMessageEx(Ref<ZefaMessage> bubble, Ref<Object> parent, eZEFACOMMENT message, float x, float y,
                                               eSYS_LAYER_DEF layer)
{
    // A bubble that exists keeps its parent, place and layer. If it is still busy, Reload turns
    // the new words down and they are not queued.
    if (bubble) {
        bubble->Reload(message);
        return bubble;
    }
    bubble = Entry(parent, message, x, y);
    bubble->setLayer(layer);
    return bubble;
}

void ZefaMessage::start()
{
    grow();
    SoundManager::playSE(inSE, 0.25f);
    SoundManager::playSE(inSE2, 0.75f);
}

void ZefaMessage::frame()
{
    if (Stat == STAT_TEXT_OUT) fadeTextOut();
    else if (Stat == STAT_TEXT_IN) fadeTextIn();
}

bool ZefaMessage::Close()
{
    if (!begin(STAT_ANIM, "Close")) return false;

    scaleTo(object, {0, 0, KEEP}, SHRINK_TIME, Ease::BACK_IN, {this, &ZefaMessage::callBack});
    return true;
}

bool ZefaMessage::ChangeMsg(eZEFACOMMENT message)
{
    if (!begin(STAT_TEXT_OUT, "ChangeMsg")) return false;

    msgNumber = message;
    return true;
}

bool ZefaMessage::Reload(eZEFACOMMENT message)
{
    if (!begin(STAT_ANIM, "ChangeMsg")) return false;

    // Only the number changes here: the old words stay on the bubble while it shrinks, and
    // callBackReload swaps them at the smallest size.
    msgNumber = message;
    scaleTo(object, {SMALL, SMALL, KEEP}, SHRINK_TIME, Ease::BACK_IN, {this, &ZefaMessage::callBackReload});
    return true;
}

void ZefaMessage::setLayer(eSYS_LAYER_DEF layer)
{
    ktModelUtil::SetLayer(object, layer, true);
    if (ktModel_Camera::IsCameraEngineType(layer)) return;

    // This camera looks from the other side. The label turns itself.
    const Ref<Object> background = object->need("Background");
    background->angles.y         = 180;
    Label->object->position.z    = background->position.z + 1;
    Label->SetLayer(layer);
}

void ZefaMessage::shadowOff() { Label->SetDisp_Outline(false); }

void ZefaMessage::shadowOn() { Label->SetDisp_Outline(true); }

void ZefaMessage::useMenuBack() { useBack(MENU_BACK, FONT_SCALE_MN_BACK, FONT_SCALE_MN_BACK); }

void ZefaMessage::useMgBack() { useBack(MG_BACK, fontScaleX, fontScaleY); }

bool ZefaMessage::begin(eZEFAMES_FLAG status, const char* request)
{
    if (Stat != REQ_NONE) {
        ktDebug::Warning("{}() this.Stat != eZEFAMES_FLAG.REQ_NONE", request);
        return false;
    }
    Stat = status;
    return true;
}

void ZefaMessage::grow() { scaleTo(object, {scaleX, scaleY, KEEP}, duration, ease, {this, &ZefaMessage::callBack}); }

void ZefaMessage::callBackReload()
{
    // Stat stays STAT_ANIM across both halves of a reload; only the callBack at the end of this
    // growth frees it.
    grow();
    showMessage();
    SoundManager::playSE(inSE);
}

void ZefaMessage::fadeTextOut()
{
    // At FADE_SPEED 4 a full fade takes a quarter of a second, 15 frames at 60 a second. The clamp
    // makes the last step land on exactly 0, where the words can be swapped unseen.
    txtAlpha = std::max(txtAlpha - FADE_SPEED * frameTime(), 0.f);
    paintText();
    if (txtAlpha > 0) return;

    showMessage();
    SoundManager::playSE(inSE);
    Stat = STAT_TEXT_IN;
}

void ZefaMessage::fadeTextIn()
{
    txtAlpha = std::min(txtAlpha + FADE_SPEED * frameTime(), 1.f);
    paintText();
    if (txtAlpha >= 1) Stat = REQ_NONE;
}

void ZefaMessage::paintText()
{
    // Runs in the fades alone, so until the first ChangeMsg the label keeps the colours of the
    // template.
    const vec4 colour(vec3(txtColor), txtAlpha);
    Label->SetColor(colour);
    Label->SetColor_Outline(colour);
}

void ZefaMessage::showMessage() { Label->SetText(ktTextManager::GetTextZefaMessage(int(msgNumber))); }

void ZefaMessage::useBack(int back, float labelScaleX, float labelScaleY)
{
    // The indices follow the order of backObjs, the menus' bubble first, and exactly one of the
    // two is left active.
    backObjs[MENU_BACK]->setActive(back == MENU_BACK);
    backObjs[MG_BACK]->setActive(back == MG_BACK);
    ktModelUtil::SetLayer(backObjs[back], ktModelUtil::GetLayer(object));
    Label->SetScale(labelScaleX, labelScaleY, 1);
}
