// Opens a speech bubble and closes it again: after some seconds, or when asked. It sits on the bubble's parent.
#pragma once
#include "engine/Component.hpp"
#include "game/kitchen/ZefaMessage.hpp"

class ZefaMessageEx : public Component {
public:
    static constexpr float CloseTime = 3;    // seconds, once it is fully open
    static constexpr float NEVER     = -1;

    // Without a parent it makes one of its own. With bAutoKill it releases itself once it has closed.
    static Ref<ZefaMessageEx> Entry(Ref<Object> parent, eZEFACOMMENT message, float x, float y, float duration = ZefaMessage::OPEN_TIME,
                                    Ease ease = Ease::ELASTIC_OUT, vec4 textColour = vec4(0), float wait = CloseTime,
                                    bool bAutoKill = false);
    static void               Entry_Kill(Ref<Object> parent, eZEFACOMMENT message, float x, float y);

    // A new bubble in place of the old one, if there is one.
    static Ref<ZefaMessageEx> SetZefaMessageEx(Ref<ZefaMessageEx> old, Ref<Object> parent, eZEFACOMMENT message,
                                               float x = defineApl::ZEFA_MESSAGE_X, float y = defineApl::ZEFA_MESSAGE_Y,
                                               eSYS_LAYER_DEF layer = eSYS_LAYER_DEF::eL_2D_LAST);

    void frame() override;

    bool Close();    // as soon as the bubble is at rest
    void SetNoClosed() { s_Max = NEVER; }
    bool getStatus() const { return Stat == OPENING || Stat == CLOSING; }    // true: it is busy
    bool isClosed() const { return Stat == CLOSED; }
    void Release();

    void setLayer(eSYS_LAYER_DEF layer) { s_ZefaMessage->setLayer(layer); }
    void shadowOff() { s_ZefaMessage->shadowOff(); }
    void shadowOn() { s_ZefaMessage->shadowOn(); }
    void useMenuBack() { s_ZefaMessage->useMenuBack(); }
    void useMgBack() { s_ZefaMessage->useMgBack(); }

    Ref<ZefaMessage> s_ZefaMessage;

private:
    enum : int { OPENING = 0, OPEN = 1, CLOSING = 10, CLOSED = 20 };

    bool isBubbleAtRest() const;
    void waitWhileOpen();

    int   Stat            = OPENING;
    float s_Cnt           = 0;    // seconds that it has been open
    float s_Max           = CloseTime;
    bool  s_bAutoKill     = false;
    bool  s_MakeObject    = false;    // the parent is its own
    bool  s_bCloseRequest = false;
};
