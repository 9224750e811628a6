/*
 * Steps one ZefaMessage through OPENING, OPEN, CLOSING and CLOSED by asking in frame whether the
 * bubble is at rest, since it gets no callback from it. A close, timed or asked for, starts only
 * from rest, and CLOSED is reached when the shrinking has ended.
 */
#include "game/kitchen/ZefaMessageEx.hpp"

CONTENT(ZefaMessageEx);

Ref<ZefaMessageEx> ZefaMessageEx::Entry(Ref<Object> parent, eZEFACOMMENT message, float x, float y, float duration, Ease ease,
                                        vec4 textColour, float wait, bool bAutoKill)
{
    const Ref<Object>        holder = parent ? parent : newObject("ZefaMessageEx");
    const Ref<ZefaMessageEx> made   = holder->add<ZefaMessageEx>();
    made->s_ZefaMessage             = ZefaMessage::Entry(holder, message, x, y, duration, ease, textColour);
    // Remembers who owns the holder: Release destroys an object made here whole, but takes only
    // this component off a caller's parent.
    made->s_MakeObject              = !parent;
    made->s_Max                     = wait;
    made->s_bAutoKill               = bAutoKill;
    return made;
}

void ZefaMessageEx::Entry_Kill(Ref<Object> parent, eZEFACOMMENT message, float x, float y)
{
    Entry(parent, message, x, y)->s_bAutoKill = true;
}

Ref<ZefaMessageEx> ZefaMessageEx::SetZefaMessageEx(Ref<ZefaMessageEx> old, Ref<Object> parent, eZEFACOMMENT message, float x, float y,
                                                   eSYS_LAYER_DEF layer)
{
    if (old) old->Release();

    const Ref<ZefaMessageEx> made = Entry(parent, message, x, y);
    made->setLayer(layer);
    return made;
}

void ZefaMessageEx::frame()
{
    switch (Stat) {
    case OPENING:
        if (isBubbleAtRest()) Stat = OPEN;
        break;
    case OPEN: waitWhileOpen(); break;
    case CLOSING:
        if (!isBubbleAtRest()) break;
        Stat = CLOSED;
        if (s_bAutoKill) Release();
        break;
    }
}

void ZefaMessageEx::waitWhileOpen()
{
    if (s_Max != NEVER) s_Cnt += frameTime();
    if (s_bCloseRequest || (s_Max != NEVER && s_Cnt >= s_Max)) Close();
}

bool ZefaMessageEx::Close()
{
    // While the bubble still moves, the wish is only noted; waitWhileOpen tries again each frame
    // once Stat is OPEN.
    s_bCloseRequest = !isBubbleAtRest();
    if (s_bCloseRequest) return true;

    if (s_ZefaMessage) s_ZefaMessage->Close();
    Stat = CLOSING;
    return true;
}

void ZefaMessageEx::Release()
{
    if (s_ZefaMessage) s_ZefaMessage->Release();
    if (s_MakeObject) destroy(object);
    else destroy(this);
}

// A bubble that is gone counts as at rest, so the states still move on without it.
bool ZefaMessageEx::isBubbleAtRest() const { return !s_ZefaMessage || s_ZefaMessage->getStatus() == eZEFAMES_FLAG::REQ_NONE; }
