// Zefa's speech bubble: it springs open, can swap its words, and shrinks away. ZefaMessageEx closes one by itself.
#pragma once
#include "engine/Component.hpp"
#include "engine/movement/Tween.hpp"
#include "game/core/defineApl.hpp"
#include "game/kitchen/eZEFACOMMENT.hpp"

class ktFontText;

enum class eZEFAMES_FLAG {
    REQ_NONE,    // at rest: only now does it take requests
    STAT_ANIM,
    STAT_TEXT_IN,
    STAT_TEXT_OUT,
    STAT_RELOAD,
};

class ZefaMessage : public Component {
public:
    static constexpr float OPEN_TIME          = 0.6f;    // seconds
    static constexpr float SHRINK_TIME        = 0.4f;
    static constexpr float FONT_SCALE_MN_BACK = 0.8f;    // of the words in the menus' smaller bubble

    float             fontScaleX = 1;
    float             fontScaleY = 1;
    float             lineSpace  = 1;
    List<Ref<Object>> backObjs;    // the menus' bubble, the mini-games' bubble

    static void Load();
    static void Prepare();    // its sound, ahead of time

    // x and y are in the world. The colour is that of words faded in by ChangeMsg; its alpha does not count.
    static Ref<ZefaMessage> Entry(Ref<Object> parent, eZEFACOMMENT message, float x, float y, float duration = OPEN_TIME,
                                  Ease ease = Ease::ELASTIC_OUT, vec4 textColour = vec4(0));

    // Gives the bubble new words, or opens one where there is none.
    static Ref<ZefaMessage> SetZefaMessageEx(Ref<ZefaMessage> bubble, Ref<Object> parent, eZEFACOMMENT message,
                                             float x = defineApl::ZEFA_MESSAGE_X, float y = defineApl::ZEFA_MESSAGE_Y,
                                             eSYS_LAYER_DEF layer = eSYS_LAYER_DEF::eL_2D_LAST);

    void start() override;
    void frame() override;

    // False, and nothing happens, while it is not at rest.
    bool Close();                            // it stays, with no size, until it is released
    bool ChangeMsg(eZEFACOMMENT message);    // the words fade out and in
    bool Reload(eZEFACOMMENT message);       // the bubble shrinks and grows again

    eZEFAMES_FLAG getStatus() const { return Stat; }
    void          Release() { destroy(object); }

    void setLayer(eSYS_LAYER_DEF layer);
    void shadowOff();
    void shadowOn();
    void useMenuBack();
    void useMgBack();

private:
    enum : int { MENU_BACK, MG_BACK };

    bool begin(eZEFAMES_FLAG status, const char* request);
    void grow();
    void callBack() { Stat = eZEFAMES_FLAG::REQ_NONE; }
    void callBackReload();
    void fadeTextOut();
    void fadeTextIn();
    void paintText();
    void showMessage();
    void useBack(int back, float labelScaleX, float labelScaleY);

    static inline Template<ZefaMessage> s_Fl;

    eZEFACOMMENT    msgNumber = eZEFACOMMENT::MESS_ZEFA_NONE;
    eZEFAMES_FLAG   Stat      = eZEFAMES_FLAG::STAT_ANIM;
    Ref<ktFontText> Label;
    float           txtAlpha = 0;
    vec4            txtColor{0};
    float           duration = OPEN_TIME;
    Ease            ease     = Ease::ELASTIC_OUT;
    float           scaleX   = 1;    // the size that it grows to
    float           scaleY   = 1;
};
