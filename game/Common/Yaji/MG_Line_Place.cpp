// Where an arrow stands, where it points, and how large it is.
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/core/ktDebug.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/model/ktModel_Matrix.hpp"

using enum eMATH_PLANE_DEF;

namespace {

constexpr vec3 ALONG_X{1, 0, 0}, ALONG_Y{0, 1, 0}, ALONG_Z{0, 0, 1};

Ref<Camera> camera3D() { return ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e3D_01); }

}

Ref<Camera> MG_Line::camera2D() { return ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_LAST); }
Ref<Object> MG_Line::mainCameraTarget() { return ktModel_Camera::GetCameraObjParent(eMODEL_CAMERA_DEF::e3D_01); }
vec3        MG_Line::onScreen(Model mdl) { return ktModel_Matrix::placeOn(camera2D(), mdl); }
vec3        MG_Line::getLineScreenTranse() const { return isSetUp() ? onScreen(mdl) : vec3(0); }
// Caps only the depth of a screen arrow: one deeper than Z is brought to Z, a smaller z stays. It
// reads dim, so dim must be right before the call.
vec3        MG_Line::inFront(vec3 pos) const { return dim == 0 ? vec3(pos.x, pos.y, std::min(pos.z, Z)) : pos; }

// ---- Placing

void MG_Line::LineZWait(float x, float y, float z, Pattern pno, bool Wflg, Icon)
{
    setUp();    // one that stands in a scene may be placed before its first frame

    if (Wflg) setActive(false);
    if (getLineTable(pno).fadeFlg) goTo(Wflg ? INST_LINE_IN_WAIT : INST_LINE_IN);
    else goTo(Wflg ? INST_ANIM_IN_WAIT : INST_ANIM_IN);

    // Has to come before the position and the scale, which both depend on dim.
    dim = isScreenPattern(pno) ? 0 : 1;
    object->setWorldPosition(inFront({x, y, z}));
    if (dim == 0) object->setWorldAngles({90, 0, 0});

    m_vec3Sca_Base = dim == 1 ? getInstLineScale({x, y, z}) : vec3(1);
    // Forgets a stretch or mirroring from an earlier placing. The 1.5 of the drag point goes into
    // the object's scale alone, so a later CellLineScale_Per() replaces it.
    m_vec3Sca_Plus = vec3(1);
    object->scale  = m_vec3Sca_Base * (pno == MG_LINE_PAT_DRAG_POINT ? vec3(1.5f, 1.5f, 1) : vec3(1));
}

void MG_Line::Line360ZWait(float x, float y, float z, Pattern pno, float rot, bool Wflg, Icon)
{
    LineZWait(x, y, z, pno, Wflg);
    // Taken off the angle that LineZWait() left, so a larger rot means a smaller z angle: from 0,
    // a rot of 90 gives -90.
    if (rot != 0) object->setWorldAngles(vec3(object->worldAngles()) - ALONG_Z * rot);
}

void MG_Line::Line360Wait_3D(float x, float y, float z, Pattern pno, vec3 vec3rot, Plane ePlane, bool Wflg, Icon)
{
    LineZWait(x, y, z, pno, Wflg);
    Rot(vec3rot, ePlane);
}

void MG_Line::Line360Wait_3D(float x, float y, float z, Pattern pno, quat q, Plane ePlane, bool Wflg, Icon)
{
    LineZWait(x, y, z, pno, Wflg);
    Rot(q, ePlane);
}

void MG_Line::Line360(float x, float y, float rot)
{
    Line(x, y);
    object->setWorldAngles({0, 0, rot});
}

void MG_Line::Line_Mdl(Ref<Camera>, Model mdl, vec3 offset)
{
    setUp();
    // The parameter hides the member of the same name: this->mdl is the arrow's own model, mdl the
    // one to stand over. Both this->mdl and dim are read here, hence setUp() first.
    Line3D(dim == 1 ? this->mdl->worldPosition() + offset : onScreen(mdl));
}

void MG_Line::overModel(const ArrowPlace& place)
{
    const vec3 at = onScreen(place.mdl) + place.ofs;
    // Only x and y come from the model's place on the screen; the depth is place.z, whatever ofs.z
    // says.
    Line360ZWait(at.x, at.y, place.z, place.pno, place.rot, place.wait);
    if (place.aim) object->setWorldAngles(vec3(mdl->worldAngles()) - ALONG_Z * ktTouchCheck::angleOf(onScreen(place.aim) - at));
    keepOn(place);
}

void MG_Line::onModel(const ArrowPlace& place)
{
    const vec3 at = place.mdl->worldPosition() + place.ofs;
    LineZWait(at.x, at.y, at.z, place.pno, place.wait);
    // With an aim, place.turn is not used; without one, place.plane is not.
    if (place.aim) Rot(at, place.aim->worldPosition(), place.plane);
    else Rot(place.turn, eMATH_PLANE_NONE);
    keepOn(place);
}

void MG_Line::keepOn(const ArrowPlace& place)
{
    if (!place.follow) return;

    at_mdl = place.mdl;
    at_ofs = place.ofs;
    if (place.aim) tg_mdl = place.aim;
}

// ---- A drag and its goal

void MG_Line::DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, vec3 pos0, vec3 pos1, vec3 rot0, vec3 rot1, Plane ePlane)
{
    // These calls end in the Rot() that ignores its plane, so both arrows get just the angles
    // given.
    This0->Line360_3D(pos0.x, pos0.y, pos0.z, MG_LINE_PAT_DRAG, rot0, ePlane);
    This1->Line360_3D(pos1.x, pos1.y, pos1.z, MG_LINE_PAT_DRAG_POINT, rot1, ePlane);
    // Placing shows an arrow, so the goal can only be hidden after it has been placed.
    This1->Change(INST_OUT);
}

void MG_Line::DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, vec3 pos0, vec3 pos1, vec3 ofs0, vec3 ofs1, vec3 rot1, Plane ePlane)
{
    DragPointLine_3D(This0, This1, pos0 + ofs0, pos1 + ofs1, vec3(0), rot1, ePlane);
    // The call above left the drag arrow unturned; this points it from start to goal, and would be
    // overwritten if it came first.
    This0->Rot(pos0 + ofs0, pos1 + ofs1, ePlane);
}

void MG_Line::DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, Model mdl0, Model mdl1, vec3 ofs0, vec3 ofs1, vec3 rot1,
                               Plane ePlane)
{
    DragPointLine_3D(This0, This1, mdl0->worldPosition(), mdl1->worldPosition(), ofs0, ofs1, rot1, ePlane);
}

void MG_Line::DragPointLine_3D(Ref<MG_Line> This0, Ref<MG_Line> This1, Model mdl0, Model mdl1, vec3 rot1, Plane ePlane)
{
    DragPointLine_3D(This0, This1, mdl0, mdl1, vec3(0), vec3(0), rot1, ePlane);
}

// The goal goes with the arrow, but does not come with it.
void MG_Line::changeInstDragPointLine(Ref<MG_Line> This0, Ref<MG_Line> This1, INST_CHANGE_COMMAND cmd)
{
    This0->Change(cmd);
    // INST_OUT_IN_WAIT would bring the goal back as well, so the goal gets a plain INST_OUT.
    if (cmd != INST_IN && cmd != INST_IN_WAIT) This1->Change(cmd == INST_OUT_IN_WAIT ? INST_OUT : cmd);
}

// ---- Moving

void MG_Line::Move(float x, float y)
{
    if (isSetUp()) object->position = {x, y, object->position.z};
}

void MG_Line::Move(vec3 vec3Pos)
{
    if (isSetUp()) object->setWorldPosition(inFront(vec3Pos));
}

void MG_Line::MoveLocal(vec3 vec3Pos)
{
    if (isSetUp()) object->position = inFront(vec3Pos);
}

void MG_Line::Move_Scale(vec3 vec3Pos)
{
    Move(vec3Pos);
    // Only after the move, since the scale is worked out from the object's new place.
    if (isSetUp()) calcLineScale_3D();
}

void MG_Line::MoveLocal_Scale(vec3 vec3Pos)
{
    MoveLocal(vec3Pos);
    if (isSetUp()) calcLineScale_3D();
}

// ---- Turning

void MG_Line::Rot(float rot)
{
    if (!isSetUp()) return;

    const Angles now = mdl->worldAngles();
    // Sets the z angle outright instead of adding to it: Rot(30) twice still gives -30.
    object->setWorldAngles({now.x, now.y, -rot});
}

void MG_Line::Rot(quat q, Plane ePlane)
{
    // getRev() below uses this target without asking whether it exists.
    if (!mainCameraTarget()) return ktDebug::Warning("Rot() not get mainCameraTarget!");

    // Remembered so that RotOffs() can build the same turn again with another offset.
    lineRot      = q;
    this->ePlane = ePlane;

    const float flip = getRev(ePlane) ? 180 : 0;
    quat        base(1, 0, 0, 0);
    if (ePlane == eMATH_PLANE_XY) base = turnAbout(ALONG_X, 90) * turnAbout(ALONG_Z, flip);
    if (ePlane == eMATH_PLANE_XZ) base = turnAbout(ALONG_Z, flip);
    if (ePlane == eMATH_PLANE_YZ) base = turnAbout(ALONG_X, 90) * turnAbout(ALONG_Z, 90 + flip);
    // Read from the right: the offset turns the arrow about its own axes, then q turns it, then
    // base lays it into the plane. Without a plane base stays the identity, and flip has no
    // effect.
    object->setRotation(base * q * rot_offs);
}

void MG_Line::Rot(vec3 vec3Rot, Plane) { Rot(quatOf(vec3Rot), eMATH_PLANE_NONE); }
void MG_Line::Rot(vec3 vec3From, vec3 vec3To, Plane ePlane) { Rot(getRot(ePlane, vec3From, vec3To), ePlane); }
// Neither remembers q nor applies rot_offs, so a later RotOffs() goes back to the turn of the last
// Rot() that took a plane.
void MG_Line::Rot(quat q, float fRot) { object->setRotation(q * turnAbout(ALONG_Z, fRot)); }

void MG_Line::RotOffs(vec3 off)
{
    // Replaces the former offset; as the whole turn is rebuilt from lineRot, offsets do not pile
    // up.
    rot_offs = quatOf(off);
    Rot(lineRot, ePlane);
}

// Does the camera see this plane from its other side?
bool MG_Line::getRev(Plane ePlane)
{
    // The comparisons count on angles from 0 to 360. For XY, a camera at y = 180 is behind and one
    // at 0 is not; for YZ, 90 is behind and 270 is not.
    const Angles view = mainCameraTarget()->angles;
    switch (ePlane) {
    case eMATH_PLANE_XY: return view.y > 90 && view.y < 270;
    case eMATH_PLANE_YZ: return view.y < 180;
    default: return view.x < 180;
    }
}

// An unturned arrow points down the screen. The flip of a plane that is seen from behind mirrors it back, so one angle serves both sides.
quat MG_Line::getRot(Plane, vec3 vecFrom, vec3 vecTo)
{
    const vec3 way =
        ktModel_Matrix::Get_ScreenTranse(camera3D(), camera2D(), vecTo) - ktModel_Matrix::Get_ScreenTranse(camera3D(), camera2D(), vecFrom);
    // Straight down, way = (0, -1), gives 0, and way = (1, 0) gives 90. The plane plays no part
    // here; Rot() lays the result into it.
    return turnAbout(ALONG_Y, ktMath_Def::ATAN2_DEG(way.x, -way.y));
}

// ---- Sizing

vec3 MG_Line::getInstLineScale(vec3 pos)
{
    vec3 scale(1);
    // Without a camera the scale stays 1.
    if (const Ref<Camera> eye = camera3D()) ktMath::ktMath_GetCameraToScale(eye->object->worldPosition(), eye->fieldOfView, pos, &scale);
    return scale;
}

void MG_Line::calcLineScale_3D()
{
    if (dim != 1) return;

    m_vec3Sca_Base = getInstLineScale(object->worldPosition());
    // Keeps the arrow's own stretch: a base of 2 with a plus of (1, 0.8, 1) gives (2, 1.6, 2).
    object->scale  = m_vec3Sca_Base * m_vec3Sca_Plus;
}

void MG_Line::CellLineScale(float sx, float sy, float sz)
{
    // The base is left out for now, but the values are kept as the plus: 2 gives a scale of 2
    // here, and 3 once calcLineScale_3D() finds a base of 1.5.
    if (isSetUp()) object->scale = m_vec3Sca_Plus = {sx, sy, sz};
}

void MG_Line::CellLineScale_Per(float sx, float sy, float sz)
{
    if (!isSetUp()) return;

    m_vec3Sca_Plus = {sx, sy, sz};
    object->scale  = m_vec3Sca_Base * m_vec3Sca_Plus;
}

void MG_Line::reverseLine(bool flg)
{
    // Looks at the sign it has now, so asking twice for the same side does not turn it back.
    if (flg ? object->scale.x > 0 : object->scale.x < 0) CellLineScale_Per(-m_vec3Sca_Plus.x, m_vec3Sca_Plus.y, m_vec3Sca_Plus.z);
}

vec3 MG_Line::getCellLineScale_Base(vec3* pBaseScale) const
{
    // An arrow that is not set up answers 0, not 1.
    const vec3 scale = isSetUp() ? m_vec3Sca_Base : vec3(0);
    if (pBaseScale) *pBaseScale = scale;
    return scale;
}

// ---- The icon

void MG_Line::setIcon(float x, float y, float z, float rot) { makeIcon(object, {x, y, z}, rot); }
void MG_Line::setIcon_Touch() { makeIcon(mdl, {0, 0, -120}, 0); }
// Has no parent, so moving the arrow does not carry it along.
void MG_Line::setIcon_3D(vec3 pos, float rot) { makeIcon({}, onScreen(object) + pos, rot); }
// Empties ico before the object goes, so the member does not keep pointing at a destroyed icon.
void MG_Line::ReleaseIcon() { ::destroy(std::exchange(ico, {})); }

void MG_Line::makeIcon(Model parent, vec3 pos, float rot)
{
    // An arrow has one icon at most; without this the old one would be left behind when ico is
    // overwritten.
    ReleaseIcon();
    Initialize();
    ico           = copy(m_FileIcon, parent, pos);
    ico->angles.z = rot;
    // Starts hidden, to be switched on together with the arrow.
    ico->setActive(false);
}
