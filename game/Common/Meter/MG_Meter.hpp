// A bar that a mini-game fills with a value. Its body has one animation state, which sweeps from empty to full. See README.md.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Meter/eMeterNo.hpp"
#include "game/core/ktSysDef.hpp"

class Animator;
class MG_MeterIcon;
class Renderer;
class task_CellFade;
class task_ModelInOut;

class MG_Meter : public Component {
public:
    static constexpr float METER_FADE_DEF   = ktSysDef::ktCHG_FPS60(4);
    static constexpr float BLINK_MOD        = 4;    // alpha a second
    static constexpr float P_Y_NORMA_METER  = 300;
    static constexpr float METER_ICON_SCALE = 2.5f;

    // Given by the template; the entries write over most of them.
    MG_METER_PAT_NO pno      = MG_METER_PAT_0;
    int             m_Max    = 100;
    int             m_Mode   = 2;    // frames of the animation in a 60th of a second; 0: at once
    int             m_Target = 0;
    eSYS_LAYER_DEF  m_elayer = eSYS_LAYER_DEF::eL_2D_COM;
    bool            m_Disp   = true;
    int             m_UniqID = 0;
    Ref<Object>     m_MeterPos, m_IconPos;    // where the face and the extra icon hang
    bool            m_isMgMeter = false;      // the game is graded by this gauge

    // ---- Making one. It grows in over `fade` frames. Without its template there is none.

    static Template<> Load(eMeterNo eNo);
    static Template<> fileLoad(int fno, int sub);
    static void       Finalize();    // at the end of a mini-game's scene

    // From the template `tg`. EntryUP hangs it from the top of the screen.
    static Ref<MG_Meter> Entry(eSYS_LAYER_DEF eLayer, Template<> tg, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z,
                               float fade, float scaleY, bool blinkF);
    static Ref<MG_Meter> EntryScale(eSYS_LAYER_DEF eLayer, Template<> tg, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z,
                                    float fade, float scale, bool blinkF);
    static Ref<MG_Meter> EntryUP(eSYS_LAYER_DEF eLayer, Template<> tg, int no, MG_METER_PAT_NO pno, int max, int mode, float fade,
                                 float scaleY, bool blinkF);

    // From the pattern's own file.
    static Ref<MG_Meter> Entry(eSYS_LAYER_DEF eLayer, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z, float fade,
                               float scaleY, bool blinkF);
    static Ref<MG_Meter> EntryScale(eSYS_LAYER_DEF eLayer, MG_METER_PAT_NO pno, int max, int mode, float x, float y, float z, float fade,
                                    float scale, bool blinkF);
    static Ref<MG_Meter> EntryUP(eSYS_LAYER_DEF eLayer, int no, MG_METER_PAT_NO pno, int max, int mode, float fade, float scaleY,
                                 bool blinkF);

    // The clock of a food that waits: it fills until the food goes.
    static Ref<MG_Meter> EntryClock(int max, float y, float x = 0);

    // With the template's own place, size, layer and pattern.
    static Ref<MG_Meter> Entry(Template<> tg, int max, int mode, float fade, bool blinkF);

    // ---- The norma bar: a game without a quota row is graded by its target against its maximum.

    static inline int NormaBarMax = 0, NormaBarTarget = 0;

    static Ref<Object>   LoadMgMeterBar(Ref<Object> atObj);
    static Ref<MG_Meter> LoadMgMeterBarComponent(Ref<Object> atObj);
    static void          NormaBar_Clear() { NormaBarMax = NormaBarTarget = 0; }
    static int           getNormaBar_Max() { return NormaBarMax; }
    static int           getNormaBar_Target() { return NormaBarTarget; }

    void publish() const;    // a norma bar does it in every frame, and once more for the grade

    // ---- The value

    void SetTarget(int trg) { m_Target = trg; }
    void SetTarget(int target, int mode) { Set(target, mode); }
    void Set(int target, int mode);
    void AddTarget(int add, int mode) { Set(std::min(m_Target + add, m_Max), mode); }
    void SubTarget(int sub, int mode) { Set(std::max(m_Target - sub, 0), mode); }
    void SetMode(int mode) { m_Mode = mode; }
    void setMode(int mode) { m_Mode = mode; }
    void SetMax(int max) { m_Max = max; }
    void SetNow(int now) { m_Now = float(now); }
    void Reset();

    int  GetTarget() const { return m_Target; }
    int  GetMax() const { return m_Max; }
    int  getMax() const { return m_Max; }
    int  GetNow() const { return int(m_Now); }    // what is shown, in frames of the animation
    bool IsMax() const { return m_Target >= m_Max; }

    MG_METER_PAT_NO GetPatternNo() const { return pno; }
    void            SetUniqID(int id) { m_UniqID = id; }
    int             GetUniqID() const { return m_UniqID; }

    // ---- Coming and going

    void          SetStat(MG_METER_STAT stat) { m_Stat = stat; }
    MG_METER_STAT GetStat() const { return m_Stat; }
    bool          IsStat(MG_METER_STAT chk) const { return m_Stat == chk; }
    void          Start() { m_Stat = METER_STAT_EXECUTE; }

    void FadeIn(float fade);     // only when it is away
    void FadeOut(float fade);    // only when it is there, or coming
    bool FadeEndCheck() const { return IsStat(METER_STAT_EXECUTE) || IsStat(METER_STAT_EXECUTTING) || IsStat(METER_STAT_IDLE); }
    void setActive(bool flg);

    void Close() { m_Stat = METER_STAT_CLOSE; }    // shrinks, then goes
    void destroy() { ::destroy(object); }
    void Release() { destroy(); }
    void ReleaseMeter() { destroy(); }

    // ---- Zones. They are set in parts of the bar, and told in the value's units. Blue is to be reached, yellow will do.

    void SetBlue(float pos, float w) { placeZone(m_Blue, pos, w); }
    void SetYellow(float pos, float w) { placeZone(m_Yellow, pos, w); }
    void SetRed(float pos, float w) { placeZone(m_Red, pos, w); }

    float GetBlueStart(bool wan = true) const { return zoneValue(m_Blue, "Start", m_Blue.pos, wan); }
    float GetBlueEnd(bool wan = true) const { return zoneValue(m_Blue, "End", m_Blue.end(), wan); }
    float GetYellowStart(bool wan = true) const { return zoneValue(m_Yellow, "Start", m_Yellow.pos, wan); }
    float GetYellowEnd(bool wan = true) const { return zoneValue(m_Yellow, "End", m_Yellow.end(), wan); }

    // Pattern 9 can use its zones as a fill, whose colour tells how near to the hand it ends.
    void              pat9SetGage(float pos);
    TEMP_METER_RESULT pat9IsOk() const;
    void              setMargin(float margin) { pat9Waku_Margin = margin; }

    // ---- The light blinks from a value on

    void BlinkSet(int max, bool type);
    void blinkSet(int max, bool type) { BlinkSet(max, type); }
    void blinkSet(bool type) { m_bBlinkFlag = type; }
    void SetMaxAndBlink(int max, int blink, bool type = true);
    void SetMaxAndBlink(int max) { SetMaxAndBlink(max, max); }
    void SetBlinkSe(bool) {}    // it blinks in silence either way

    // ---- Icons

    void UseMeterIcon();                // a face that follows the value through the zones
    void UseKokoIcon(float scl = 1);    // an arrow at the blue zone, until the value moves
    void UseKokoIcon(int cnt);          // so many pulses
    void setMeterIcon(Template<> icon);
    void setSubIcon(Template<> ico);

    static void       loadKokoIcon();
    static Template<> loadIcon(MG_METER_ICON no);
    static Template<> loadSubIcon(eMETER_SUB_ICON ino);

    void start() override;    // only sets it up: games call Start()
    void frame() override;
    void destroyed() override;

private:
    struct Zone {
        const char* name;
        Ref<Object> object{};
        float       wholeX = 0, wholeScale = 0;    // as it was made: over the whole bar, which runs from wholeX to -wholeX
        float       pos = 0, width = 0;

        float end() const { return pos + width; }
        bool  holds(float share) const { return share >= pos && share <= end(); }
    };

    static Ref<MG_Meter> zefaMeterMainCommon(eSYS_LAYER_DEF eLayer, Template<> tg, MG_METER_PAT_NO pno, int max, int mode, vec3 place,
                                             float fade, bool blinkF, vec3 scale);
    void                 enter(int max, int mode, float fade, bool blinkF);

    void findParts();

    void beginFadeIn();
    void beginFadeOut(MG_METER_STAT next);
    bool fadeHasEnded();
    void waitForFadeIn();
    void run();

    int   clampedTarget() const { return std::clamp(m_Target, 0, std::max(m_Max, 0)); }
    float frameOf(float value) const;
    float shareOf(float frame) const { return m_MaxFrame > 0 ? frame / m_MaxFrame : 0; }
    bool  approach(int mode);

    void  placeZone(Zone& zone, float pos, float w);
    float zoneValue(const Zone& zone, const char* edge, float share, bool wan) const;

    void setBlinking(bool on);
    void blink();

    void        showWithGauge(Ref<Object> part) const;
    Ref<Object> hangIcon(Template<> icon, Ref<Object> locator, vec3 place = vec3(0)) const;
    int         faceNo() const;
    void        showFace();
    void        showPointer();
    void        releasePointer();

    static inline Template<> m_IconFile, m_ComIconFile;

    MG_METER_STAT      m_Stat        = METER_STAT_FADE_NONE;
    bool               m_bInitialize = false, m_bShown = true;
    float              m_Now = 0, m_MaxFrame = 0;    // in frames of the animation
    Ref<Animator>      m_clsAnimator;
    float              m_Fade = 0;
    vec3               m_Scale{0};
    Ref<task_CellFade> m_pFade;

    Zone  m_Red{"Red"}, m_Yellow{"Yellow"}, m_Blue{"Blue"};
    float pat9Waku = 0.1025f, pat9Waku_Margin = 0.5f, pat9Pos = 0;

    Ref<Renderer> m_BlinkTarget;
    int           m_BlinkMax   = 0;
    bool          m_bBlinkFlag = true, m_bBlinking = false;
    float         m_Alpha      = 0;
    bool          m_bAlphaMove = false;    // falling

    Ref<MG_MeterIcon>    m_pIconObj;
    Ref<Object>          m_pIcon;
    int                  m_IconNo = -1;
    Ref<task_ModelInOut> m_pComIcon;
    bool                 m_bkokoIcon = false, m_bIconDisp = false;
    float                m_fScl_KokoIcon = 1;
    int                  m_nScaleNum     = 3;
    Ref<Animator>        m_topAnim;
};
