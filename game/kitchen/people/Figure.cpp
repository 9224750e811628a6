/*
 * Turns a stance into the places, sizes and visible shapes of a person's objects, once a frame.
 * Setting up reads the joints from a table, each after the one it hangs on, and takes the measures
 * of arms and legs. A frame first moves the joints down that list, then lets the dangling ones
 * swing, and only then fits arms and legs between the finished joints, since these read where
 * hips, chest, head and feet have gone. Shapes are switched last, and only where the stance
 * differs from the one shown before.
 */
#include "game/kitchen/people/Figure.hpp"
#include "engine/content/Files.hpp"
#include "engine/world/World.hpp"
#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

CONTENT(Stance);
CONTENT(Figure, inherited<Seamless>, joints, who, stance);

// The one place where the models' +x on the right becomes the game's on the left.
static void put(Object& part, const Axes& axes, vec3 at, vec3 size = vec3(1))
{
    part.position = mirrored(at);
    part.angles   = mirroredTurn(anglesOf(axes));
    part.scale    = size;
}

// ---- Putting it together

static vec3 vectorOf(const Yaml& table, std::string_view word)
{
    // A word that the table lacks counts as zeros, so a joint without a "turn" simply rests
    // unturned.
    vec3 numbers(0);
    if (const Yaml* const found = table.find(word)) readVector(&numbers.x, 3, *found);
    return numbers;
}

static float numberOf(const Yaml& table, std::string_view word)
{
    double number = 0;
    if (const Yaml* const found = table.find(word)) readNumber(number, *found);
    return float(number);
}

static Ref<Object> childOrNew(Ref<Object> parent, const std::string& name)
{
    const Ref<Object> child = parent->child(name);
    return child ? child : newObject(name, parent);
}

// A joint's shapes are modelled where they are in the figure at rest; `fromRest` brings them to the joint.
static Ref<Object> jointObject(Ref<Object> figure, const std::string& name, const Pose& fromRest = {})
{
    const Ref<Object> joint = childOrNew(figure, name);
    // This offset is set once; later frames move only the joint object above it.
    put(*childOrNew(joint, "shapes"), fromRest.axes, fromRest.at);
    return joint;
}

static std::string nameOn(BodySide side, std::string_view name) { return (side == LEFT_SIDE ? "left " : "right ") + std::string(name); }

static Limb limbThatMoves(std::string_view joint)
{
    constexpr std::pair<std::string_view, Limb> LIMB_TBL[] = {
        {"hips", HIPS},   {"chest", CHEST}, {"head", HEAD},        {"eyes", LOOK},
        {"mouth", MOUTH}, {"cap", CAP},     {"foot (both)", FOOT}, {"moustache (both)", MOUSTACHE},
    };
    for (const auto& [name, limb] : LIMB_TBL)
        if (name == joint) return limb;
    // For shiftOf() this means no shift: the joint just goes along with what it hangs on.
    return LIMBS;
}

void Figure::created()
{
    const Yaml* const person = fileAt(joints).find(who);
    if (!person) throw Fault("\"joints\" wants a file that knows \"" + who + '"');

    // Has to come first: the look-ups below search the joints that it adds, and addArmAndLeg()
    // needs the ankle that it reads.
    for (const Yaml& joint : person->items) readJoint(joint);
    m_hips  = jointNumber("hips");
    m_chest = jointNumber("chest");
    m_head  = jointNumber("head");
    addArmAndLeg(LEFT_SIDE);
    addArmAndLeg(RIGHT_SIDE);
    standAtEase();
}

// It may be drawn once before any clip has moved it.
void Figure::standAtEase()
{
    // A stance starts as zeros, and a height of 0 would press body and head flat.
    stance[TALL].x      = 1;
    stance[HEAD_TALL].x = 1;
    // The upper arm goes straight out to the side and the forearm hangs straight down from it.
    // Both hands get the same value, as wristOf() mirrors the right one.
    for (const BodySide side : {LEFT_SIDE, RIGHT_SIDE}) stance[HAND + side] = aroundBody(m_shoulder + vec3(m_upperArm, -m_forearm, 0));
    lateFrame();
    m_world.reset();    // being put in its place is no jump
}

void Figure::readJoint(const Yaml& joint)
{
    // "foot (both)" becomes "foot" and is added as "left foot" and "right foot". A key without the
    // ending stays whole, which is how the single joints are told apart below.
    const std::string name = joint.key.substr(0, joint.key.find(" (both)"));
    if (name == "arm") {
        m_shoulder = vectorOf(joint, "pivot");
        m_upperArm = numberOf(joint, "upper");
        m_forearm  = numberOf(joint, "lower");
    } else if (name == "leg") {
        m_ankle  = vectorOf(joint, "from");
        m_socket = vectorOf(joint, "to");
    } else if (name == joint.key) {
        addJoint(joint, name, LEFT_SIDE);
    } else {
        for (const BodySide side : {LEFT_SIDE, RIGHT_SIDE}) addJoint(joint, nameOn(side, name), side);
    }
}

void Figure::addJoint(const Yaml& joint, const std::string& name, BodySide side)
{
    // The table describes the left side; the right one gets the mirrored pivot and turn.
    const Pose rest{turned(turnOn(side, vectorOf(joint, "turn"))), placeOn(side, vectorOf(joint, "pivot"))};

    Joint made;
    made.name     = name;
    made.side     = side;
    made.movedBy  = limbThatMoves(joint.key);
    made.fromRest = inverse(rest);
    made.hang     = rest;
    made.object   = jointObject(object, name, made.fromRest);
    if (const Yaml* const on = joint.find("on")) {
        // Throws unless the parent has been read already. This keeps the list in the order that
        // lateFrame() relies on.
        made.on   = jointNumber(on->text);
        // Both poses are given in the figure, so this leaves the way from the parent: with a
        // parent's pivot at height 10 and this one at 14, both unturned, it hangs at 4.
        made.hang = m_joints[made.on].fromRest * rest;
    }
    if (const Yaml* const late = joint.find("late")) {
        made.dangle       = Dangle();
        // The table gives the tip in the figure at rest, but Dangle wants it seen from the joint.
        made.dangle->tip  = made.fromRest * placeOn(side, vectorOf(*late, "tip"));
        made.dangle->pull = numberOf(*late, "pull");
        made.dangle->drag = numberOf(*late, "drag");
        made.dangle->most = numberOf(*late, "most");
    }
    m_joints.push_back(made);
}

void Figure::addArmAndLeg(BodySide side)
{
    m_feet[side]       = jointNumber(nameOn(side, "foot"));
    // Moves the leg's shapes so that the ankle lies at the origin, the point from which stand()
    // places and stretches them.
    m_legs[side]       = jointObject(object, nameOn(side, "leg"), {{}, -placeOn(side, m_ankle)});
    m_arms[side].upper = jointObject(object, nameOn(side, "upper arm"));
    m_arms[side].lower = jointObject(object, nameOn(side, "forearm"));
    m_arms[side].hand  = jointObject(object, nameOn(side, "hand"));
}

int Figure::jointNumber(std::string_view name) const
{
    const auto found = std::ranges::find(m_joints, name, &Joint::name);
    if (found == m_joints.end()) throw Fault(who + " has no joint \"" + std::string(name) + '"');
    return int(found - m_joints.begin());
}

// The pose as the last lateFrame() left it, with the bend of a dangling joint but without any
// size. An unknown name throws.
Pose Figure::now(std::string_view joint) const { return m_joints[jointNumber(joint)].now; }

Pose Figure::Joint::carried() const
{
    // Sizes the axes before fromRest is joined on, so that a point is first brought into the
    // joint's own space and then stretched about its pivot.
    const Axes sized{now.axes.x * size.x, now.axes.y * size.y, now.axes.z * size.z};
    return Pose{sized, now.at} * fromRest;
}

// ---- A frame

void Figure::lateFrame()
{
    m_life.advance(stance);
    m_ground = {turned({0, stance[SPIN].x, 0}), stance[PLACE]};

    // All joints move before any swings, so what hangs on a dangling joint follows its unswung
    // pose.
    for (Joint& joint : m_joints) move(joint);
    swingAlong();
    for (const Joint& joint : m_joints) put(*joint.object, joint.now.axes, joint.now.at, joint.size);

    for (const BodySide side : {LEFT_SIDE, RIGHT_SIDE}) {
        reach(side);
        stand(side);
    }
    showShapes();
}

void Figure::Life::advance(const Stance& stance)
{
    constexpr float BREATHING = 1.62f, DRIFTING = 0.63f, WANDERING = 0.41f, SHAKING = 75;    // radians a second; no two keep step

    clock += frameTime();
    const float calm = stance[BREATH].x;
    // Runs from 0 to calm and starts at 0. The inner sine shifts the rhythm by up to 0.35 radians,
    // so that breaths differ in length.
    inhale           = calm * (0.5f - 0.5f * std::cos(clock * BREATHING + 0.35f * std::sin(clock * WANDERING)));
    drift            = calm * std::sin(clock * DRIFTING);
    // 0.7 radians at 0.63 a second put the head about 1.1 seconds behind the weight.
    tilt             = calm * std::sin(clock * DRIFTING - 0.7f);
    gaze             = calm * std::sin(clock * WANDERING + 1);
    shake            = stance[TREMBLE].x * std::sin(clock * SHAKING);
}

// ---- Joints

// The width follows the height, so that the volume stays.
static vec3 stretched(float tall)
{
    // A height of 1.21 gives a width of 0.91, and 0.91 * 0.91 * 1.21 is about 1. Below 0.3 the
    // width stops growing, at about 1.83.
    const float wide = 1 / std::sqrt(std::max(tall, 0.3f));
    return {wide, tall, wide};
}

// Adds the idle life to what the clip says. Places and turns are meant for the left side; move()
// mirrors them.
Figure::Shift Figure::shiftOf(const Joint& joint) const
{
    constexpr vec3  FULL_CHEST{0.012f, 0.016f, 0.014f};
    constexpr float OVER_THE_FACE = 1.008f;    // or a glance would take the eyes into it

    const Life& life = m_life;
    switch (joint.movedBy) {
    case HIPS:
        return {.place = stance[HIPS] + vec3(life.shake * 0.25f + life.drift * 0.35f, 0, 0),
                .turn  = stance[SWAY] + vec3(0, 0, life.drift * 0.5f),
                .size  = stretched(stance[TALL].x)};
    case CHEST:
        // A full breath adds 1.2, 1.6 and 1.4 percent to the chest along its three axes, on top of
        // the stretching.
        return {.turn = stance[CHEST] + vec3(-life.inhale * 0.7f, 0, life.shake * 0.4f),
                .size = stretched(stance[TALL].x) * (1.f + FULL_CHEST * life.inhale)};
    case HEAD:
        return {.place = stance[NECK],
                .turn  = stance[HEAD] + vec3(stance[NOD].x + life.inhale * 0.9f, life.gaze * 1.6f, life.tilt * 1.3f - life.shake * 0.8f),
                .size  = stretched(stance[HEAD_TALL].x)};
    // A look along x is a turn about y, and one along y a turn about x with its sign changed. Eyes
    // and mouth copy the parent's size, because move() hands none down; so both need an "on" in
    // the table.
    case LOOK: return {.turn = {-stance[LOOK].y, stance[LOOK].x, 0}, .size = m_joints[joint.on].size * OVER_THE_FACE};
    case MOUTH: return {.size = m_joints[joint.on].size};
    case CAP: return {.place = stance[CAP]};
    case FOOT: return {.place = stance[FOOT + joint.side], .turn = stance[TOES + joint.side]};
    case MOUSTACHE: return {.place = {stance[MOUSTACHE].y, 0, 0}, .turn = {0, 0, stance[MOUSTACHE].x}};
    default: return {};
    }
}

void Figure::move(Joint& joint)
{
    const Shift        shift  = shiftOf(joint);
    const Joint* const parent = joint.on >= 0 ? &m_joints[joint.on] : nullptr;

    Pose hang = joint.hang;
    if (parent) hang.at *= parent->size;    // a squashed body moves what hangs on it, but does not squash it
    // Added after the scaling, so the clip's own shift keeps its length however squashed the
    // parent is.
    hang.at += placeOn(joint.side, shift.place);
    // Multiplied on the right, so the clip turns the joint about its own axes at rest and not
    // about the parent's.
    hang.axes = hang.axes * turned(turnOn(joint.side, shift.turn));

    // A joint without a parent stands on m_ground and so takes part in the clip's PLACE and SPIN.
    joint.now  = (parent ? parent->now : m_ground) * hang;
    joint.size = shift.size;
}

// What hangs stays behind when the game moves the whole figure, too.
void Figure::swingAlong()
{
    constexpr Pose MIRROR{{{-1, 0, 0}, {0, 1, 0}, {0, 0, 1}}};

    const Pose world    = object->world();
    const bool wasMoved = m_world && *m_world != world;
    for (Joint& joint : m_joints) {
        if (!joint.dangle) continue;

        // Without a frame before there is nothing to lag behind; the tip starts at rest instead of
        // springing over from the origin.
        if (!m_world) joint.dangle->settle(joint.now);
        // Read from the right: from the models' side to the game's, out into the world by the old
        // pose, back in by the new one, and to the models' side again. The tip thus keeps its
        // place in the world while the figure moves off, and follow() has to catch up.
        if (wasMoved) joint.dangle->leaveBehind(MIRROR * inverse(world) * *m_world * MIRROR);
        joint.dangle->follow(joint.now, frameTime());
        // Replaces the size that move() has set.
        joint.size     = joint.dangle->stretch(joint.now);
        joint.now.axes = joint.now.axes * joint.dangle->bend(joint.now);
    }
    m_world = world;
}

// ---- Arms and legs

// A bone stands upright in its model.
static Axes pointing(vec3 way, vec3 front)
{
    const vec3 up = glm::normalize(way);
    // Takes out of the front what runs along the bone, so that the axes stay square. The front
    // must therefore not be parallel to the bone.
    const vec3 z  = glm::normalize(front - up * glm::dot(front, up));
    return {glm::cross(up, z), up, z};
}

// These hold something, or show a thumb. The others go on from the forearm.
static bool isHeldUpright(int fingers)
{
    constexpr std::string_view UPRIGHT[] = {"thumb", "grip", "fork", "full fork", "knife"};
    return std::ranges::count(UPRIGHT, shapeName(fingers)) > 0;
}

// A hand goes with the chest, unless it rests on the head or stays in its place, as on a table.
vec3 Figure::wristOf(BodySide side) const
{
    const vec3  wanted  = placeOn(side, fromAroundBody(stance[HAND + side]));
    const float atHead  = stance[AT_HEAD + side].x;
    const float atPlace = stance[AT_PLACE + side].x;
    // The same place at rest, carried once by the chest and once by the head: 0 follows the chest,
    // 1 the head, and values between blend the two.
    const vec3  onBody  = glm::mix(m_joints[m_chest].carried() * wanted, m_joints[m_head].carried() * wanted, atHead);
    // Breathing fades out as the hand becomes fixed to its place; trembling does not.
    const vec3  alive(m_life.shake * 0.3f, m_life.inhale * 0.22f * (1 - atPlace), 0);
    return glm::mix(onBody, m_ground * wanted, atPlace) + alive;
}

// Where the elbow points, across the way from shoulder to wrist: out, down and back, or as much higher as the clip says.
vec3 Figure::bendOf(BodySide side, vec3 way) const
{
    const vec3  usual = m_joints[m_chest].carried().axes * placeOn(side, {0.75f, -0.75f, -0.45f});
    // Needs a way of length 1. What is left stands square to it, so turning by the lift below
    // keeps the elbow on a circle round the arm.
    const vec3  out   = glm::normalize(usual - way * glm::dot(usual, way));
    // The turn has to run the other way on the right to mirror the left.
    const float lift  = glm::radians(stance[ELBOW + side].x) * (side == RIGHT_SIDE ? -1.f : 1.f);
    return out * std::cos(lift) + glm::cross(way, out) * std::sin(lift);
}

// The corner of the triangle that the two bones make. An arm that is too short grows, and is never quite straight.
static vec3 elbowBetween(vec3 shoulder, vec3 wrist, vec3 bend, float upperArm, float forearm)
{
    // With two bones of 5 and a wrist 6 away, the elbow lies 3 along the way and 4 out. At 19.7
    // away the bones double to 10, and the elbow still stands out by about 1.7.
    const float distance = glm::distance(shoulder, wrist);
    const float longer   = std::max(1.f, distance / ((upperArm + forearm) * 0.985f));
    const float upper    = upperArm * longer;
    const float lower    = forearm * longer;
    // Two unequal bones cannot close a triangle shorter than their difference. For bones of 6 and
    // 4 the base is at least 2.05, even with the wrist nearer.
    const float base     = std::max(distance, std::abs(upper - lower) * 1.02f + 0.01f);
    const float along    = (upper * upper - lower * lower + base * base) / (2 * base);
    const float across   = std::sqrt(std::max(0.f, upper * upper - along * along));
    return shoulder + (wrist - shoulder) * (along / distance) + bend * across;
}

void Figure::reach(BodySide side)
{
    const Pose  chest    = m_joints[m_chest].carried();
    const float shrug    = stance[SHOULDER + side].x + m_life.inhale * 0.18f;
    const vec3  shoulder = chest * (placeOn(side, m_shoulder) + vec3(0, shrug, 0));
    const vec3  wrist    = wristOf(side);
    const vec3  way      = glm::normalize(wrist - shoulder);
    const vec3  bend     = bendOf(side, way);
    const vec3  elbow    = elbowBetween(shoulder, wrist, bend, m_upperArm, m_forearm);

    const bool isUpright = isHeldUpright(int(stance[FINGERS + side].x));
    // A cross product changes sign under mirroring; turning it round again makes the right arm the
    // mirror image of the left.
    const vec3 front     = isUpright ? chest.axes.z : glm::cross(bend, way) * (side == RIGHT_SIDE ? -1.f : 1.f);
    // An upright hand keeps to the chest's height axis, whatever way the forearm comes from.
    const Axes hand      = pointing(isUpright ? chest.axes.y : wrist - elbow, front);

    const Arm& arm = m_arms[side];
    // Only the length is scaled: a bone of 5 that has to reach 10 gets 2 along y and keeps its
    // thickness.
    put(*arm.upper, pointing(elbow - shoulder, front), shoulder, {1, glm::distance(shoulder, elbow) / m_upperArm, 1});
    put(*arm.lower, pointing(wrist - elbow, front), elbow, {1, glm::distance(elbow, wrist) / m_forearm, 1});
    put(*arm.hand, hand * turned(turnOn(side, stance[PALM + side])), wrist);
}

// A leg fills the way between the ankle and the body, which sinks and sways above it.
void Figure::stand(BodySide side)
{
    const Joint& foot   = m_joints[m_feet[side]];
    const vec3   ankle  = foot.carried() * placeOn(side, m_ankle);
    const vec3   socket = m_joints[m_hips].carried() * placeOn(side, m_socket);
    // Compared with the length at rest: 3 instead of 4 gives 0.75. The width would then be 1.15
    // and is held at 1.08.
    const float  longer = std::max(glm::distance(ankle, socket), 0.5f) / glm::distance(m_ankle, m_socket);
    const float  wide   = std::clamp(1 / std::sqrt(longer), 0.8f, 1.08f);
    // The front comes from the foot, so the leg turns with it rather than with the hips.
    put(*m_legs[side], pointing(socket - ankle, foot.now.axes.z), ankle, {wide, longer, wide});
}

// ---- Shapes

void Figure::showShapes()
{
    constexpr std::pair<int, std::string_view> GROUP_TBL[] = {
        {EYES, "eyes/shapes/eyes"},
        {BROWS, "eyes/shapes/brows"},
        {FINGERS + LEFT_SIDE, "left hand/shapes"},
        {FINGERS + RIGHT_SIDE, "right hand/shapes"},
    };
    for (const auto& [limb, group] : GROUP_TBL)
        if (hasChanged(limb)) showOnly(group, shapeName(int(stance[limb].x)));
    // The mood can choose another shape for the same mouth, so a change of either counts.
    if (hasChanged(MOUTH) || hasChanged(MOOD)) showMouth();
    if (hasChanged(SOOT)) showSoot();
    // Comes last, because hasChanged() compares with it; until it is first set, everything counts
    // as changed.
    m_shown = stance;
}

// The game gives the same mouth to joy and to fright. The eyes decide: under upset ones "wow" is "upset wow", if there is such a shape.
void Figure::showMouth()
{
    const std::string& mouth = shapeName(int(stance[MOUTH].x));
    if (!showOnly("mouth/shapes", shapeName(int(stance[MOOD].x)) + ' ' + mouth)) showOnly("mouth/shapes", mouth);
}

void Figure::showSoot()
{
    // Stops at the first number without an object, so the smudges must be numbered from 1 without
    // a gap. With a value of 2, the first two are seen and the others hidden.
    for (int number = 1; const Ref<Object> smudge = object->find("head/shapes/soot/" + std::to_string(number)); ++number)
        smudge->setActive(number <= int(stance[SOOT].x));
}

// Hides those beside it. False, and nothing changes, when the group has no such shape.
bool Figure::showOnly(std::string_view group, std::string_view shape)
{
    const Ref<Object> chosen = object->find(std::string(group) + '/' + std::string(shape));
    if (!chosen) return false;

    for (const Ref<Object>& one : chosen->parent()->children()) one->setActive(one == chosen);
    return true;
}
