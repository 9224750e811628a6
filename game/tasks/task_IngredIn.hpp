#pragma once
#include "engine/Component.hpp"
#include "game/Sound/SoundIds.hpp"

// An ingredient drops onto its place from above, is squashed and springs back.
class task_IngredIn : public Component {
public:
    using LandingCall = Call<void(Ref<task_IngredIn>, Ref<Object>)>;

    static constexpr SE    FALL_SE_DEF         = SE::SE_KYOTSU_OTOSU_HANNYOU;
    static constexpr SE    SCALE_SE_DEF        = SE::SE_HOTDOG_SAUSAGE_OCHIRU;    // the landing
    static constexpr float P_Y_MULTI_START_DEF = 40;

    // Seconds.
    static constexpr float FallTime = 0.3f, StretchTime = 0.1f, OrgScaleTime = 0.4f;

    // startY: above its place. Fall: it only drops. Kill: the task removes itself. SE_NONE: without that sound.
    static Ref<task_IngredIn> EntryCom(Ref<Object> targetObj, float startY, SE seFall, SE seScale, bool bFall, bool bKill);
    static Ref<task_IngredIn> Entry(Ref<Object> targetObj, float startY = P_Y_MULTI_START_DEF, SE seFall = FALL_SE_DEF,
                                    SE seScale = SCALE_SE_DEF)
    {
        return EntryCom(targetObj, startY, seFall, seScale, false, false);
    }
    static Ref<task_IngredIn> EntryKill(Ref<Object> targetObj, float startY = P_Y_MULTI_START_DEF, SE seFall = FALL_SE_DEF,
                                        SE seScale = SCALE_SE_DEF)
    {
        return EntryCom(targetObj, startY, seFall, seScale, false, true);
    }
    static Ref<task_IngredIn> EntryFall(Ref<Object> targetObj, float startY = P_Y_MULTI_START_DEF, SE seFall = FALL_SE_DEF,
                                        SE seScale = SCALE_SE_DEF)
    {
        return EntryCom(targetObj, startY, seFall, seScale, true, false);
    }
    static Ref<task_IngredIn> EntryFallKill(Ref<Object> targetObj, float startY = P_Y_MULTI_START_DEF, SE seFall = FALL_SE_DEF,
                                            SE seScale = SCALE_SE_DEF)
    {
        return EntryCom(targetObj, startY, seFall, seScale, true, true);
    }

    void SetCallback(LandingCall callBack) { m_CallBack = callBack; }    // at the landing, with the task and the ingredient
    bool isEnd() const { return m_bTerminate; }
    void Release();    // the ingredient stays as it is just then

    void frame() override;

private:
    void callBackFall();
    void callBackScale();
    void finish() { m_bTerminate = true; }

    bool        m_bTerminate = false, m_bKill = false, m_bFallOnly = false;
    std::string m_name;    // of its tweens
    SE          m_seScale = SE::SE_NONE;
    vec3        m_Org{1};
    LandingCall m_CallBack;
};
