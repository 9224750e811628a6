// A stroke in one direction, from a point of the screen or from a model. Line and SpdLine differ in what completes it.
#pragma once
#include "engine/Component.hpp"
#include "game/input/ktTouchCheck_Base.hpp"

class ktTouchCheck_Stroke : public ktTouchCheck_Base {
public:
    void ktSetLineCommandTask_Camera(Ref<Camera> camera) { s_pCamera = camera; }
    void SetUseTouchDataNo(int TouchDataNo) { s_UseTouchDataNo = TouchDataNo; }
    void ktSetCheckLineCommandStartTouchWid(int StartTouchWid);             // how near to its point a stroke must begin
    void ktPointOffset(float OffsetX, float OffsetY, float OffsetZ = 0);    // moves that point, or the arrow on a model
    void ktSetLineCommandTouchOneRelease() { s_OneReleaseWaitFlag = true; }
    void ktSetLineCommandYajiNotOut(bool OnFlag) { s_YajiNotOutFlag = OnFlag; }    // the arrow outlasts the stroke

    // Place an arrow where the stroke begins, pointing its way. The _Object forms make it first.
    void ktSetLineCommandYaji(MG_LINE_PAT_NO YajiKindNo, Ref<MG_Line> YajiTask);
    void ktSetLineCommandYaji(Ref<MG_Line> YajiTask);
    void ktSetLineCommandYaji_Object(Ref<Object> in_YajiParentObj, Template<> in_YajiPrefab);
    void ktSetLineCommandYaji_Object(Template<> in_YajiPrefab) { ktSetLineCommandYaji_Object(object, in_YajiPrefab); }

    void ktCheckLineCommandTaskFirst() { frame(); }    // a new one would look at the finger only in the next frame
    void ktCheckLineStop();
    void ktCheckLineRestart();
    void ktReleaseLineCommandTask() { release(); }

    virtual void JustTouchReleaseFunc();    // breaks off a stroke that is on its way

    void frame() override;

protected:
    static float angleBetween(Ref<Object> from, Ref<Object> to);

    void setUp(Ref<Object> model, vec2 point, float r, int length, int width, bool needsNewTouch);
    bool isOnStart() const;
    void complete();

    // Where the finger is. In the frame in which it is lifted it is still taken for down: a quick stroke may end between two frames.
    TPData reached() const;

    void         movePixels(const PictureMove& move) override;
    virtual void beginStroke();
    virtual void followStroke() {}

    Ref<Object> s_pModel, s_pAfterModel;
    Ref<Camera> s_pCamera;
    int         s_x = 0, s_y = 0;
    vec3        s_OffsetVec{0};
    float       s_r        = 0;
    int         s_CheckDis = 0, s_CheckWid = 0;    // in pixels of this screen; the width to either side
    int         s_StartTouchWid = 0;               // for a screen 640 high

    bool s_ModelSetFlag        = false;
    bool s_TouchJustFlag       = false;    // only a new touch begins a stroke
    bool s_TouchPointStartFlag = true;     // it is measured from where the finger began, not from the given point
    bool s_YajiNotOutFlag      = false;

    bool s_TouchFlag = false;    // a stroke is on its way
    vec2 s_LineCenter{0};        // from here
    vec2 s_PreTouch{0};          // where the finger was last
};

// The ways to make one. r: degrees, counter-clockwise from the right. x and y: touch pixels. Lengths: for a screen 640 high.
// StartJustTouchFlag: a finger that is down already, or slides onto the start, does not count.
template <class Kind> class ktTouchCheck_StrokeOf : public ktTouchCheck_Stroke {
    static constexpr int DIS = ktTouchCheck::ZEFA_LINE_DIST, WID = int(ktTouchCheck::CHECK_LINE_COMMAND_WID_DEF);

public:
    static Ref<Kind> SetCommandTask_Com(Ref<Object> in_AddCompObj, Ref<Object> in_TouchObj, float x, float y, float r, int CheckDis,
                                        int CheckWid, bool StartJustTouchFlag)
    {
        const Ref<Kind> task = in_AddCompObj->add<Kind>();
        task->setUp(in_TouchObj, {x, y}, r, CheckDis, CheckWid, StartJustTouchFlag);
        return task;
    }

    // From a point.
    static Ref<Kind> ktSetCheckLineCommandTask(Ref<Object> in_AddCompObj, float x, float y, float r, int CheckDis, int CheckWid,
                                               bool StartJustTouchFlag)
    {
        return SetCommandTask_Com(in_AddCompObj, {}, x, y, r, CheckDis, CheckWid, StartJustTouchFlag);
    }
    static Ref<Kind> ktSetCheckLineCommandTask(Ref<Object> in_AddCompObj, float x, float y, float r, bool StartJustTouchFlag)
    {
        return SetCommandTask_Com(in_AddCompObj, {}, x, y, r, DIS, WID, StartJustTouchFlag);
    }

    // From a model, which needs a collider.
    static Ref<Kind> ktSetCheckLineCommandTask_Model(Ref<Object> in_AddCompObj, Ref<Object> in_TouchObj, float r, int CheckDis,
                                                     int CheckWid, bool StartJustTouchFlag)
    {
        return SetCommandTask_Com(in_AddCompObj, in_TouchObj, 0, 0, r, CheckDis, CheckWid, StartJustTouchFlag);
    }
    static Ref<Kind> ktSetCheckLineCommandTask_Model(Ref<Object> in_AddCompObj, Ref<Object> in_TouchObj, float r, bool StartJustTouchFlag)
    {
        return SetCommandTask_Com(in_AddCompObj, in_TouchObj, 0, 0, r, DIS, WID, StartJustTouchFlag);
    }
    static Ref<Kind> ktSetCheckLineCommandTask_Model(Ref<Object> in_TouchObj, float r, int CheckDis, int CheckWid, bool StartJustTouchFlag)
    {
        return SetCommandTask_Com(in_TouchObj, in_TouchObj, 0, 0, r, CheckDis, CheckWid, StartJustTouchFlag);
    }
    static Ref<Kind> ktSetCheckLineCommandTask_Model(Ref<Object> in_TouchObj, float r, bool StartJustTouchFlag)
    {
        return SetCommandTask_Com(in_TouchObj, in_TouchObj, 0, 0, r, DIS, WID, StartJustTouchFlag);
    }

    // From a model towards another one, as the screen shows them now.
    static Ref<Kind> ktSetCheckLineCommandTask_ModelPosRot(Ref<Object> in_AddCompObj, Ref<Object> in_TouchObj, Ref<Object> in_AfterObj,
                                                           int CheckDis, int CheckWid, bool StartJustTouchFlag)
    {
        const float     r    = angleBetween(in_TouchObj, in_AfterObj);
        const Ref<Kind> task = SetCommandTask_Com(in_AddCompObj, in_TouchObj, 0, 0, r, CheckDis, CheckWid, StartJustTouchFlag);
        task->s_pAfterModel  = in_AfterObj;
        return task;
    }
    static Ref<Kind> ktSetCheckLineCommandTask_ModelPosRot(Ref<Object> in_AddCompObj, Ref<Object> in_TouchObj, Ref<Object> in_AfterObj,
                                                           bool StartJustTouchFlag)
    {
        return ktSetCheckLineCommandTask_ModelPosRot(in_AddCompObj, in_TouchObj, in_AfterObj, DIS, WID, StartJustTouchFlag);
    }
};
