#pragma once
#include "engine/Component.hpp"
#include "engine/look/Material.hpp"

// Shows one of an object's several looks, such as the stages of a food that is stirred, and fades from one to another.
// It comes with the object's template. Numbers that it does not have change nothing.
class task_ModelDispChange : public Component {
public:
    List<Ref<Object>> p_ModelObj;
    bool              p_BaseNotDispFlag = false;    // number 0 shows nothing, and the models count from 1
    bool              p_SaveDefShader   = false;    // the models change their shader as they come and go

    static Ref<task_ModelDispChange> GetComponet(Ref<Object> in_GameObj) { return in_GameObj->get<task_ModelDispChange>(); }

    int         GetModelNum() const { return int(p_ModelObj.size()) + p_BaseNotDispFlag; }
    int         GetLastModelNo() const { return GetModelNum() - 1; }
    int         GetRatioModelNo(float in_Ratio) const;                                            // only 1 or more gives the last
    int         GetUseModelNo(int in_ModelNo) const { return in_ModelNo - p_BaseNotDispFlag; }    // in p_ModelObj; -1: nothing
    Ref<Object> GetModelData(float in_Ratio) const { return modelOf(GetRatioModelNo(in_Ratio)); }

    void SetChangeCnt(float in_ChangeCnt);    // frames of one fade

    // This one fades in at once; the others stay until it covers them, and then fade out in half the time. Were two half clear at a time,
    // one would see through both.
    void SetDispAnimModelNo(int in_InModelNo);
    void SetDispAnimModelNo_Ratio(float in_Ratio) { SetDispAnimModelNo(GetRatioModelNo(in_Ratio)); }

    // One alone: faded, or at once.
    void SetDispAnimModelNo_OnOff(int in_InModelNo, bool in_DispFlag);
    void SetDispModelNo_OnOff(int in_InModelNo, bool in_DispFlag);

    void local_SetShader(Ref<Object> in_Obj, Shader in_Shader) const;    // only with p_SaveDefShader

    void created() override;
    void frame() override;

private:
    struct Look {
        bool  s_DispFlag = false;    // wanted
        bool  s_MoveFlag = false;    // on its way there
        float s_NowAlpha = 0;
    };

    bool        has(int number) const { return number >= 0 && number < int(s_Looks.size()); }
    Ref<Object> modelOf(int number) const;
    void        show(int number, Shader shader);

    List<Look> s_Looks;    // by number
    float      s_ChangeCnt   = 0;
    float      s_OutStartCnt = 0;    // frames until fading out may begin
};
