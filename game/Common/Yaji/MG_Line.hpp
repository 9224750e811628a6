// The arrow that shows the player which stroke is wanted. README.md tells how it lies, and how large it is.
//
//     m_cmpLine = MG_Line::EntryWithObject(object, MG_Line::Load(MG_LINE_PAT_TOUCH));    // hidden
//     m_cmpLine->Line_MdlFollow(egg, MG_LINE_PAT_TOUCH);                                 // placing shows it
//     m_cmpLine->Change(INST_OUT);
#pragma once
#include "engine/Component.hpp"
#include "game/Common/Yaji/MG_LINE_PAT_NO.hpp"
#include "game/core/defineApl.hpp"
#include "game/input/MGMULTI_NO_DEF.hpp"
#include "game/model/ktMath.hpp"

class Animator;
class Camera;

// LINE: of arrows that blink. ANIM: of those that play an animation. Both kinds go out and stop through the LINE states.
enum class INST_CHANGE_TYP {
    INST_NONE,
    INST_LINE_IN,
    INST_LINE_IN_FORCE,
    INST_ANIM_IN,
    INST_LINE_OUT,
    INST_LINE_OUT_HALF,
    INST_LINE_STOP,
    INST_LINE_IN_WAIT,
    INST_ANIM_IN_WAIT,
    INST_LINE_STAY,
    INST_LINE_STAY_MULTI,
    INST_LINE_STAY_WAIT_MULTI,
    INST_ANIM_STAY,
    INST_NODISP,
    INST_LINE_MAX,
};

struct MG_LINE_DAT {
    MG_LINE_PAT_NO fNo     = MG_LINE_PAT_MAX;
    int            mdlno   = -1;
    int            anim_no = -1;       // which state of animName it plays; -1: none
    bool           fadeFlg = false;    // it blinks
};

// All that can be said of an arrow's place on a model.
struct ArrowPlace {
    Ref<Object>     mdl{};
    MG_LINE_PAT_NO  pno{};
    vec3            ofs{0};
    float           z   = defineApl::Z_INST_LINE;    // these two on the screen
    float           rot = 0;
    vec3            turn{0};    // in the scene
    Ref<Object>     aim{};      // points at this one, in place of being turned
    eMATH_PLANE_DEF plane  = eMATH_PLANE_DEF::eMATH_PLANE_XZ;
    bool            wait   = false;
    bool            follow = false;
};

class MG_Line : public Component {
    using Pattern = MG_LINE_PAT_NO;
    using Plane   = eMATH_PLANE_DEF;
    using Icon    = YAJI_ICON_TYP;    // there is only one icon, and setIcon() gives it
    using Model   = Ref<Object>;

    static constexpr Plane XZ = Plane::eMATH_PLANE_XZ;
    static constexpr float Z  = defineApl::Z_INST_LINE;

public:
    static constexpr float INST_ROT_UP = 270, INST_ROT_DW = 90, INST_ROT_LF = 180, INST_ROT_RG = 0;

    // In seconds.
    static constexpr float INST_WAIT_FRM   = 2;
    static constexpr float BRIGHT_FRM      = 1;    // one blink
    static constexpr float MULTI_WAIT_TIME = 1;

    static constexpr float BRIGHT_MAX     = 1.5f;    // above 1, so that a blink stays at its brightest for a while
    static constexpr float HALF_ALPHA     = 0.2f;
    static constexpr float Line_MIN_ALPHA = 0.2f;
    static constexpr int   STAY_DISP_CNT  = 3;

    Pattern pno     = MG_LINE_PAT_YAJI_S;
    bool    useMenu = false;    // shows outside a running mini-game too

    // ---- Getting one

    static Template<>   Load(Pattern pno);
    static Ref<MG_Line> EntryWithObject(Model at_Obj, Template<> fl);
    static void         Initialize();
    static void         Finalize();    // at the end of a mini-game
    static MG_LINE_DAT  getLineTable(Pattern no);

    void Release();
    void destroy();    // only what is seen of it

    // ---- Showing. Without a free pass it is seen only while a mini-game is played.

    void                Change(INST_CHANGE_COMMAND cmd);
    void                Change_Multi(INST_CHANGE_COMMAND cmd) { Change(cmd); }
    INST_CHANGE_COMMAND getLineStatus() const;    // the command that would bring back what is shown now
    void                UseFreePass() { freepassF = true; }

    void AnimFrame(float frm, bool stopF);    // 0 to 1; below 0: the end
    void AnimFrame_Pat_Press() { AnimFrame(PRESSED, true); }
    void AnimFrame_Pat_Press_OFF() { AnimFrame(PRESSED, false); }

    // ---- Placing, which also shows it. Screen arrows count on the last 2D camera, where +x is on the left.

    void LineZWait(float x, float y, float z, Pattern pno, bool Wflg, Icon icoTyp = {});
    void Line360ZWait(float x, float y, float z, Pattern pno, float rot, bool Wflg, Icon icoTyp = {});
    void Line360Wait_3D(float x, float y, float z, Pattern pno, vec3 vec3rot, Plane ePlane, bool Wflg, Icon icoTyp = {});
    void Line360Wait_3D(float x, float y, float z, Pattern pno, quat q, Plane ePlane, bool Wflg, Icon icoTyp = {});

    // With its own pattern.
    void Line(float x, float y) { Line3D(x, y, 0); }
    void Line360(float x, float y, float rot);
    void Line3D(float x, float y, float z) { LineZWait(x, y, z, pno, false); }
    void Line3D(vec3 pos) { Line3D(pos.x, pos.y, pos.z); }
    void Line_Mdl(Ref<Camera> cam, Model mdl, vec3 offset);    // a 3D arrow only moves by the offset
    void Line_Mdl(Ref<Camera> cam, Model mdl, float x, float y, float z) { Line_Mdl(cam, mdl, {x, y, z}); }
    void Line_Mdl_3D(Ref<Camera>, Model mdl, vec3 offset) { Line3D(mdl->worldPosition() + offset); }
    void Line_Mdl_3D(Ref<Camera> cam, Model mdl, float x, float y, float z) { Line_Mdl_3D(cam, mdl, {x, y, z}); }

    void overModel(const ArrowPlace& place);    // where the screen shows it
    void onModel(const ArrowPlace& place);      // where it is in the scene

    // clang-format off
    void LineZWait_MdlPosOfs(Model mdl, vec3 ofs, float z, Pattern pno, bool Wflg, Icon, bool followF)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .z = z, .wait = Wflg, .follow = followF}); }
    void Line360ZWait_MdlPosOfs(Model mdl, vec3 ofs, float z, Pattern pno, float rot, bool Wflg, Icon, bool followF)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .z = z, .rot = rot, .wait = Wflg, .follow = followF}); }
    void Line360Wait_MdlPosOfs_3D(Model mdl, vec3 ofs, Pattern pno, vec3 rot, bool Wflg, Icon, bool followF)
        { onModel({.mdl = mdl, .pno = pno, .ofs = ofs, .turn = rot, .wait = Wflg, .follow = followF}); }
    void LineZWait_MdlPosOfsRot(Model mdl0, vec3 ofs, float z, Pattern pno, Model mdl1, bool Wflg, Icon, bool followF)
        { overModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .z = z, .aim = mdl1, .wait = Wflg, .follow = followF}); }
    void LineZWait_MdlPosOfsRot_3D(Model mdl0, vec3 ofs, Pattern pno, Model mdl1, bool Wflg, Icon, bool followF, Plane ePlane)
        { onModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .plane = ePlane, .wait = Wflg, .follow = followF}); }

    // The short forms, at a point.
    void Line(float x, float y, Pattern pno) { LineZWait(x, y, Z, pno, false); }
    void LineZ(float x, float y, float z, Pattern pno) { LineZWait(x, y, z, pno, false); }
    void LineTyp(float x, float y, Pattern pno, Icon typ) { LineZWait(x, y, Z, pno, false, typ); }
    void LineZTyp(float x, float y, float z, Pattern pno, Icon typ) { LineZWait(x, y, z, pno, false, typ); }
    void LineWaitTyp(float x, float y, Pattern pno, Icon typ) { LineZWait(x, y, Z, pno, true, typ); }
    void Line360(float x, float y, Pattern pno, float rot) { Line360ZWait(x, y, Z, pno, rot, false); }
    void Line360Z(float x, float y, float z, Pattern pno, float rot) { Line360ZWait(x, y, z, pno, rot, false); }
    void Line360Wait(float x, float y, Pattern pno, float rot) { Line360ZWait(x, y, Z, pno, rot, true); }
    void Line360Typ(float x, float y, Pattern pno, float rot, Icon typ) { Line360ZWait(x, y, Z, pno, rot, false, typ); }
    void Line360ZTyp(float x, float y, float z, Pattern pno, float rot, Icon typ) { Line360ZWait(x, y, z, pno, rot, false, typ); }
    void Line360WaitTyp(float x, float y, Pattern pno, float rot, Icon typ) { Line360ZWait(x, y, Z, pno, rot, true, typ); }
    void Line360_3D(float x, float y, float z, Pattern pno, vec3 rot, Plane ePlane) { Line360Wait_3D(x, y, z, pno, rot, ePlane, false); }
    void Line360ZTyp_3D(float x, float y, float z, Pattern pno, vec3 rot, Plane ePlane, Icon typ)
        { Line360Wait_3D(x, y, z, pno, rot, ePlane, false, typ); }

    // Over a model, on the screen.
    void Line_MdlPos(Model mdl, Pattern pno) { overModel({.mdl = mdl, .pno = pno}); }
    void LineZ_MdlPos(Model mdl, float z, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .z = z}); }
    void LineWait_MdlPos(Model mdl, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .wait = true}); }
    void LineZWait_MdlPos(Model mdl, float z, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .z = z, .wait = true}); }
    void Line_MdlPosOfs(Model mdl, vec3 ofs, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .ofs = ofs}); }
    void LineZ_MdlPosOfs(Model mdl, vec3 ofs, float z, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .z = z}); }
    void LineWait_MdlPosOfs(Model mdl, vec3 ofs, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .wait = true}); }
    void Line_MdlFollow(Model mdl, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .follow = true}); }
    void LineZ_MdlFollow(Model mdl, float z, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .z = z, .follow = true}); }
    void LineWait_MdlFollow(Model mdl, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .wait = true, .follow = true}); }
    void LineZWait_MdlFollow(Model mdl, float z, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .z = z, .wait = true, .follow = true}); }
    void Line_MdlFollowOfs(Model mdl, vec3 ofs, Pattern pno) { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .follow = true}); }
    void LineZ_MdlFollowOfs(Model mdl, vec3 ofs, float z, Pattern pno)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .z = z, .follow = true}); }
    void LineWait_MdlFollowOfs(Model mdl, vec3 ofs, Pattern pno)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .wait = true, .follow = true}); }

    // The same, turned.
    void Line360_MdlPos(Model mdl, Pattern pno, float rot) { overModel({.mdl = mdl, .pno = pno, .rot = rot}); }
    void Line360Z_MdlPos(Model mdl, float z, Pattern pno, float rot) { overModel({.mdl = mdl, .pno = pno, .z = z, .rot = rot}); }
    void Line360Wait_MdlPos(Model mdl, Pattern pno, float rot) { overModel({.mdl = mdl, .pno = pno, .rot = rot, .wait = true}); }
    void Line360ZWait_MdlPos(Model mdl, float z, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .z = z, .rot = rot, .wait = true}); }
    void Line360_MdlPosOfs(Model mdl, vec3 ofs, Pattern pno, float rot) { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .rot = rot}); }
    void Line360Z_MdlPosOfs(Model mdl, vec3 ofs, float z, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .z = z, .rot = rot}); }
    void Line360Wait_MdlPosOfs(Model mdl, vec3 ofs, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .rot = rot, .wait = true}); }
    void Line360_MdlFollow(Model mdl, Pattern pno, float rot) { overModel({.mdl = mdl, .pno = pno, .rot = rot, .follow = true}); }
    void Line360Z_MdlFollow(Model mdl, float z, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .z = z, .rot = rot, .follow = true}); }
    void Line360Wait_MdlFollow(Model mdl, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .rot = rot, .wait = true, .follow = true}); }
    void Line360ZWait_MdlFollow(Model mdl, float z, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .z = z, .rot = rot, .wait = true, .follow = true}); }
    void Line360_MdlFollowOfs(Model mdl, vec3 ofs, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .rot = rot, .follow = true}); }
    void Line360Z_MdlFollowOfs(Model mdl, vec3 ofs, float z, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .z = z, .rot = rot, .follow = true}); }
    void Line360Wait_MdlFollowOfs(Model mdl, vec3 ofs, Pattern pno, float rot)
        { overModel({.mdl = mdl, .pno = pno, .ofs = ofs, .rot = rot, .wait = true, .follow = true}); }

    // On a model, in the scene.
    void Line360_MdlPos_3D(Model mdl, Pattern pno, vec3 rot) { onModel({.mdl = mdl, .pno = pno, .turn = rot}); }
    void Line360_MdlPosOfs_3D(Model mdl, vec3 ofs, Pattern pno, vec3 rot) { onModel({.mdl = mdl, .pno = pno, .ofs = ofs, .turn = rot}); }
    void Line360Wait_MdlPos_3D(Model mdl, Pattern pno, vec3 rot) { onModel({.mdl = mdl, .pno = pno, .turn = rot, .wait = true}); }
    void Line360_MdlFollow_3D(Model mdl, Pattern pno, vec3 rot) { onModel({.mdl = mdl, .pno = pno, .turn = rot, .follow = true}); }
    void Line360_MdlFollowOfs_3D(Model mdl, vec3 ofs, Pattern pno, vec3 rot)
        { onModel({.mdl = mdl, .pno = pno, .ofs = ofs, .turn = rot, .follow = true}); }

    // From one model to another, on the screen.
    void Line_MdlPosRot(Model mdl0, Pattern pno, Model mdl1) { overModel({.mdl = mdl0, .pno = pno, .aim = mdl1}); }
    void Line_MdlPosOfsRot(Model mdl0, vec3 ofs, Pattern pno, Model mdl1) { overModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1}); }
    void LineWait_MdlPosRot(Model mdl0, Pattern pno, Model mdl1) { overModel({.mdl = mdl0, .pno = pno, .aim = mdl1, .wait = true}); }
    void LineWait_MdlPosOfsRot(Model mdl0, vec3 ofs, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .wait = true}); }
    void LineZ_MdlPosRot(Model mdl0, float z, Pattern pno, Model mdl1) { overModel({.mdl = mdl0, .pno = pno, .z = z, .aim = mdl1}); }
    void LineZ_MdlPosOfsRot(Model mdl0, vec3 ofs, float z, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .z = z, .aim = mdl1}); }
    void LineZWait_MdlPosRot(Model mdl0, float z, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .z = z, .aim = mdl1, .wait = true}); }
    void Line_MdlFollowRot(Model mdl0, Pattern pno, Model mdl1) { overModel({.mdl = mdl0, .pno = pno, .aim = mdl1, .follow = true}); }
    void Line_MdlFollowOfsRot(Model mdl0, vec3 ofs, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .follow = true}); }
    void LineWait_MdlFollowRot(Model mdl0, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .aim = mdl1, .wait = true, .follow = true}); }
    void LineWait_MdlFollowOfsRot(Model mdl0, vec3 ofs, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .wait = true, .follow = true}); }
    void LineZ_MdlFollowRot(Model mdl0, float z, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .z = z, .aim = mdl1, .follow = true}); }
    void LineZ_MdlFollowOfsRot(Model mdl0, vec3 ofs, float z, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .z = z, .aim = mdl1, .follow = true}); }
    void LineZWait_MdlFollowRot(Model mdl0, float z, Pattern pno, Model mdl1)
        { overModel({.mdl = mdl0, .pno = pno, .z = z, .aim = mdl1, .wait = true, .follow = true}); }

    // From one model to another, in the scene.
    void Line_MdlPosRot_3D(Model mdl0, Pattern pno, Model mdl1, Plane ePlane = XZ)
        { onModel({.mdl = mdl0, .pno = pno, .aim = mdl1, .plane = ePlane}); }
    void Line_MdlPosOfsRot_3D(Model mdl0, vec3 ofs, Pattern pno, Model mdl1, Plane ePlane = XZ)
        { onModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .plane = ePlane}); }
    void LineWait_MdlPosRot_3D(Model mdl0, Pattern pno, Model mdl1, Plane ePlane = XZ)
        { onModel({.mdl = mdl0, .pno = pno, .aim = mdl1, .plane = ePlane, .wait = true}); }
    void LineWait_MdlPosOfsRot_3D(Model mdl0, vec3 ofs, Pattern pno, Model mdl1, Plane ePlane = XZ)
        { onModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .plane = ePlane, .wait = true}); }
    void Line_MdlFollowRot_3D(Model mdl0, Pattern pno, Model mdl1) { onModel({.mdl = mdl0, .pno = pno, .aim = mdl1, .follow = true}); }
    void Line_MdlFollowOfsRot_3D(Model mdl0, vec3 ofs, Pattern pno, Model mdl1)
        { onModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .follow = true}); }
    void LineWait_MdlFollowRot_3D(Model mdl0, Pattern pno, Model mdl1)
        { onModel({.mdl = mdl0, .pno = pno, .aim = mdl1, .wait = true, .follow = true}); }
    void LineWait_MdlFollowOfsRot_3D(Model mdl0, vec3 ofs, Pattern pno, Model mdl1)
        { onModel({.mdl = mdl0, .pno = pno, .ofs = ofs, .aim = mdl1, .wait = true, .follow = true}); }
    // clang-format on

    // A drag arrow, and the mark of its goal. The mark stays hidden until it is sent INST_IN, and goes when the finger does.
    static void DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, vec3 pos0, vec3 pos1, vec3 ofs0, vec3 ofs1, vec3 rot1,
                                 Plane ePlane);
    static void DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, Model mdl0, Model mdl1, vec3 ofs0, vec3 ofs1, vec3 rot1,
                                 Plane ePlane);
    static void DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, Model mdl0, Model mdl1, vec3 rot1, Plane ePlane);
    static void DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, vec3 pos0, vec3 pos1, vec3 rot0 = vec3(0), vec3 rot1 = vec3(0),
                                 Plane ePlane = XZ);
    static void changeInstDragPointLine(Ref<MG_Line> This0, Ref<MG_Line> This1, INST_CHANGE_COMMAND cmd);

    // ---- Moving, turning and sizing. With _Scale, a 3D arrow keeps its size on the screen.

    void Move(float x, float y);    // in its parent
    void Move(vec3 vec3Pos);        // in the world
    void Move_Scale(vec3 vec3Pos);
    void MoveLocal(vec3 vec3Pos);
    void MoveLocal_Scale(vec3 vec3Pos);
    void AttachModel(Model at_mdl) { this->at_mdl = at_mdl; }
    void TargetModel(Model tg_mdl) { this->tg_mdl = tg_mdl; }
    void SetParent(Model parent) { object->setParent(parent); }

    void Rot(float rot);
    void Rot(quat q, Plane ePlane);                        // laid into that plane, with its face to the camera
    void Rot(vec3 vec3Rot, Plane ePlane);                  // just these angles, whatever the plane
    void Rot(vec3 vec3From, vec3 vec3To, Plane ePlane);    // the way that the screen shows between two places
    void Rot(quat q, float fRot);                          // these three: then about its own length
    void Rot(vec3 vec3Rot, float fRot) { Rot(quatOf(vec3Rot), fRot); }
    void Rot(vec3 vec3From, vec3 vec3To, float fRot) { Rot(lookingAlong(vec3To - vec3From), fRot); }
    void RotOffs(vec3 off);
    void RotOffs(float x, float y, float z) { RotOffs({x, y, z}); }

    void CellLineScale(float sx, float sy, float sz);
    void CellLineScale_Per(float sx, float sy, float sz);    // times its base scale
    void CellLine_Henpei() { CellLineScale_Per(1, 0.8f, 1); }
    void reverseLine(bool flg = true);    // in a mirror: a circle goes the other way round
    void calcLineScale_3D();
    vec3 getCellLineScale_Base(vec3* pBaseScale = nullptr) const;

    static vec3 getInstLineScale(vec3 pos);    // 1 at the standard camera's distance
    static quat getRot(Plane ePlane, vec3 vecFrom, vec3 vecTo);

    // ---- A small sign beside it, shown and hidden with it

    void setIcon(float x = 0, float y = 0, float z = 0, float rot = 0);
    void setIcon_Touch();
    void setIcon_3D(vec3 pos, float rot);    // on the screen, so far from where the arrow is seen now
    void setIcon_3D(float x, float y, float z, float rot) { setIcon_3D({x, y, z}, rot); }
    void ReleaseIcon();

    // ---- Asking

    int             getDimension() const { return dim; }    // 0: on the screen, 1: in the scene
    Pattern         GetPatternNo() const { return pno; }
    INST_CHANGE_TYP getState() const { return pat; }
    Model           getCellLine() const { return isSetUp() ? mdl : Model(); }
    vec3            getLineScreenTranse() const;
    void            EntryMultiNo(MGMULTI_NO_DEF no);    // NONE changes nothing
    MGMULTI_NO_DEF  GetMultiNo() const { return m_Multi_No; }

    void start() override { setUp(); }
    void frame() override;
    void destroyed() override { ReleaseIcon(); }    // one on the screen is no part of its tree

private:
    using enum INST_CHANGE_TYP;

    static constexpr float PRESSED = 0.26f;    // where the press arrow's finger is down

    static bool        isScreenPattern(Pattern pno);
    static bool        getRev(Plane ePlane);
    static Ref<Camera> camera2D();
    static Model       mainCameraTarget();
    static vec3        onScreen(Model mdl);

    bool isSetUp() const { return pat != INST_NONE; }
    void setUp();
    vec3 inFront(vec3 pos) const;
    void keepOn(const ArrowPlace& place);
    void makeIcon(Model parent, vec3 pos, float rot);

    void goTo(INST_CHANGE_TYP state);
    void appear(INST_CHANGE_TYP state);
    void showModel();
    void stay();
    void follow();
    void giveWayToFinger();
    void blink();
    void setAlpha(float alpha);
    void setActive(bool active);

    Ref<Animator> animator(std::string_view caller) const;
    void          animStart();
    void          animReset();
    void          setAnimFrame(float frm, bool stopF);

    static inline Template<> m_FileIcon;

    int   dim  = 1;
    bool  fade = false;
    Model mdl, ico;

    Model at_mdl, tg_mdl;    // follows the one, and points at the other meanwhile
    vec3  at_ofs{0};
    quat  lineRot{1, 0, 0, 0}, rot_offs{1, 0, 0, 0};
    Plane ePlane = Plane::eMATH_PLANE_NONE;
    vec3  m_vec3Sca_Base{0}, m_vec3Sca_Plus{1};

    INST_CHANGE_TYP pat = INST_NONE;
    float           frm = 0, afrm = 0;    // seconds in this state, and in this blink
    int             multiDispCnt = 0;
    bool            freepassF = false, bInitialized = false;
    MGMULTI_NO_DEF  m_Multi_No = MGMULTI_NO_DEF::NONE;
};
