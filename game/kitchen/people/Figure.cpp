#include "game/kitchen/people/Figure.hpp"
#include "engine/content/Files.hpp"
#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <utility>

CONTENT(Stance);
CONTENT(Figure, joints, who, stance);

static std::vector<std::string>& shapeNames()
{
    static std::vector<std::string> names{""};
    return names;
}

int shapeNumber(const std::string& name)
{
    auto&      names = shapeNames();
    const auto found = std::ranges::find(names, name);
    if (found == names.end()) names.push_back(name);
    return int(std::ranges::find(names, name) - names.begin());
}

vec3        aroundBody(vec3 hand) { return {std::atan2(hand.z, hand.x), hand.y, std::hypot(hand.x, hand.z)}; }
static vec3 fromAround(vec3 hand) { return {hand.z * std::cos(hand.x), hand.y, hand.z * std::sin(hand.x)}; }
static vec3 mirrored(vec3 place) { return {-place.x, place.y, place.z}; }
static vec3 turnedBack(vec3 angles) { return {angles.x, -angles.y, -angles.z}; }    // on the mirrored side
static Axes sized(const Axes& axes, vec3 size) { return {axes.x * size.x, axes.y * size.y, axes.z * size.z}; }

static Axes facing(vec3 up, vec3 front)
{
    const vec3 z = glm::normalize(front - up * glm::dot(front, up));
    return {glm::cross(up, z), up, z};
}

// People are made as one sees them, +x on the right; the game has it on the left.
static void put(Object& part, const Axes& axes, vec3 at, vec3 size)
{
    part.position = mirrored(at);
    part.angles   = turnedBack(anglesOf(axes));
    part.scale    = size;
}

// The width follows the height, so that the volume stays.
static vec3 stretched(float tall)
{
    const float wide = 1 / std::sqrt(std::max(tall, 0.3f));
    return {wide, tall, wide};
}

// ---- Joints

static vec3 vectorOf(const Yaml& table, std::string_view word)
{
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

// A joint's object and its shapes, which stand where they are in the figure at rest.
static Ref<Object> part(Object& figure, const std::string& name, const Pose& back = {})
{
    const auto child = [](Ref<Object> parent, const std::string& name) {
        return parent->child(name) ? parent->child(name) : newObject(name, parent);
    };
    const Ref<Object> made = child(&figure, name);
    put(*child(made, "shapes"), back.axes, back.at, vec3(1));
    return made;
}

void Figure::created()
{
    const Yaml* const all = fileAt(joints).find(who);
    if (!all) throw Fault("\"joints\" wants a file that knows \"" + who + '"');
    for (const Yaml& joint : all->items) {
        const std::string name = joint.key.substr(0, joint.key.find(" (both)"));
        if (name == "arm") m_shoulder = vectorOf(joint, "pivot"), m_upper = numberOf(joint, "upper"), m_lower = numberOf(joint, "lower");
        else if (name == "leg") m_ankle = vectorOf(joint, "from"), m_socket = vectorOf(joint, "to");
        else if (name == joint.key) add(joint, name, false);
        else add(joint, "left " + name, false), add(joint, "right " + name, true);
    }
    std::ranges::fill(m_shapes, -1);
    m_hips  = find("hips");
    m_chest = find("chest");
    m_head  = find("head");
    for (int side : {0, 1}) {
        const std::string name = side ? "right " : "left ";
        m_feet[side]           = find(name + "foot");
        m_legs[side]           = part(*object, name + "leg", {{}, side ? -mirrored(m_ankle) : -m_ankle});
        m_arms[side]           = {part(*object, name + "upper arm"), part(*object, name + "forearm"), part(*object, name + "hand")};
    }
}

void Figure::add(const Yaml& joint, const std::string& name, bool right)
{
    static const std::pair<std::string_view, Limb> limbs[] = {
        {"hips", HIPS},
        {"chest", CHEST},
        {"head", HEAD},
        {"eyes", LOOK},
        {"mouth", MOUTH},
        {"left foot", FOOT},
        {"right foot", FOOT},
        {"cap", CAP},
        {"left moustache", MOUSTACHE},
        {"right moustache", MOUSTACHE},
    };
    Joint made;
    made.name  = name;
    made.right = right;
    for (const auto& [word, limb] : limbs)
        if (word == name) made.limb = limb;
    const vec3 pivot = vectorOf(joint, "pivot"), turn = vectorOf(joint, "turn");
    const Pose rest{turned(right ? turnedBack(turn) : turn), right ? mirrored(pivot) : pivot};
    made.back = inverse(rest);
    made.hang = rest;
    if (const Yaml* const on = joint.find("on")) {
        made.on   = find(on->text);
        made.hang = m_joints[made.on].back * rest;
    }
    if (const Yaml* const late = joint.find("late")) {
        const vec3 tip = vectorOf(*late, "tip");
        made.tip       = made.back * (right ? mirrored(tip) : tip);
        made.pull      = numberOf(*late, "pull");
        made.drag      = numberOf(*late, "drag");
        made.most      = numberOf(*late, "most");
    }
    made.object = part(*object, name, made.back);
    m_joints.push_back(made);
}

int Figure::find(std::string_view name) const
{
    const auto found = std::ranges::find(m_joints, name, &Joint::name);
    if (found == m_joints.end()) throw Fault(who + " has no joint \"" + std::string(name) + '"');
    return int(found - m_joints.begin());
}

Pose Figure::carried(int joint) const
{
    const Joint& from = m_joints[joint];
    return Pose{sized(from.now.axes, from.size), from.now.at} * from.back;
}

Pose Figure::now(std::string_view joint) const { return m_joints[find(joint)].now; }

// ---- A frame

// Breath, a slow drift of weight and a tremble run on a clock of their own: no two minutes of waiting are alike.
void Figure::lateFrame()
{
    m_clock += frameTime();
    m_breath = stance[BREATH].x;
    m_in     = m_breath * (0.5f - 0.5f * std::cos(m_clock * 1.62f + 0.35f * std::sin(m_clock * 0.41f)));
    m_shake  = stance[TREMBLE].x * std::sin(m_clock * 75);
    m_ground = {turned({0, stance[SPIN].x, 0}), stance[PLACE]};
    for (Joint& joint : m_joints) move(joint);

    // What hangs stays behind when the game moves the whole figure, too.
    const Pose& world = object->world();
    const Pose  moved = m_isNew || world == m_was ? Pose() : inverse(world) * m_was;
    for (Joint& joint : m_joints) {
        if (joint.pull > 0) {
            joint.tipAt    = mirrored(moved * mirrored(joint.tipAt));
            joint.tipSpeed = mirrored(moved.axes * mirrored(joint.tipSpeed));
            swing(joint);
        }
        put(*joint.object, joint.now.axes, joint.now.at, joint.size);
    }
    m_was   = world;
    m_isNew = false;
    for (int side : {0, 1}) reach(side), stand(side);

    choose(EYES, "eyes/shapes/eyes");
    choose(BROWS, "eyes/shapes/brows");
    choose(MOUTH, "mouth/shapes");
    choose(SOOT, "head/shapes/soot");
    choose(FINGERS, "left hand/shapes");
    choose(FINGERS + 1, "right hand/shapes");
}

void Figure::move(Joint& joint)
{
    const float drift = m_breath * std::sin(m_clock * 0.63f);
    vec3        place(0), turn(0);
    joint.size = vec3(1);
    switch (joint.limb) {
    case HIPS:
        place      = stance[HIPS] + vec3(m_shake * 0.25f + drift * 0.35f, 0, 0);
        turn       = stance[SWAY] + vec3(0, 0, drift * 0.5f);
        joint.size = stretched(stance[TALL].x);
        break;
    case CHEST:
        turn       = stance[CHEST] + vec3(-m_in * 0.7f, 0, m_shake * 0.4f);
        joint.size = stretched(stance[TALL].x) * (1.f + vec3(0.012f, 0.016f, 0.014f) * m_in);
        break;
    case HEAD: {
        const float look = m_breath * std::sin(m_clock * 0.41f + 1), late = m_breath * std::sin(m_clock * 0.63f - 0.7f);
        place      = stance[NECK];
        turn       = stance[HEAD] + vec3(stance[NOD].x + m_in * 0.9f, look * 1.6f, late * 1.3f - m_shake * 0.8f);
        joint.size = stretched(stance[HEAD_TALL].x);
        break;
    }
    case LOOK:
        turn       = {-stance[LOOK].y, stance[LOOK].x, 0};
        joint.size = m_joints[joint.on].size * 1.008f;    // eyes and mouth lie on the face
        break;
    case MOUTH: joint.size = m_joints[joint.on].size; break;
    case CAP: place = stance[CAP]; break;
    case FOOT: place = stance[FOOT + joint.right], turn = stance[TOES + joint.right]; break;
    case MOUSTACHE: place.x = stance[MOUSTACHE].y, turn.z = stance[MOUSTACHE].x; break;
    }
    if (joint.right) place = mirrored(place), turn = turnedBack(turn);

    // A squashed body moves what hangs on it, but does not squash it.
    Pose hang = joint.hang;
    if (joint.on >= 0) hang.at *= m_joints[joint.on].size;
    hang.at += place;
    hang.axes = hang.axes * turned(turn);
    joint.now = (joint.on >= 0 ? m_joints[joint.on].now : m_ground) * hang;
}

// A spring: its tip wants to be where the joint carries it. The joint turns towards where it really is, and grows or shrinks on the way.
void Figure::swing(Joint& joint)
{
    const vec3 goal = joint.now * joint.tip;
    if (m_isNew) joint.tipAt = goal;
    const int   steps = int(std::ceil(frameTime() * 240));
    const float time  = frameTime() / float(std::max(steps, 1));
    for (int i = 0; i < steps; ++i) {
        joint.tipSpeed += ((goal - joint.tipAt) * joint.pull - joint.tipSpeed * joint.drag) * time;
        joint.tipAt += joint.tipSpeed * time;
    }
    const vec3  away     = joint.tipAt - goal;
    const float distance = glm::length(away);
    if (distance > joint.most) joint.tipAt = goal + away * (joint.most / distance);

    const vec3  tip = inverse(joint.now) * joint.tipAt;
    const float was = glm::length(joint.tip), is = glm::length(tip);
    const vec3  from = joint.tip / was, to = tip / is, axis = glm::cross(from, to);
    const float turn = glm::dot(from, to);
    const auto  bent = [&](vec3 v) { return v * turn + glm::cross(axis, v) + axis * (glm::dot(axis, v) / (1 + turn)); };
    joint.now.axes   = joint.now.axes * Axes{bent({1, 0, 0}), bent({0, 1, 0}), bent({0, 0, 1})};
    const float tall = std::clamp(is / was, 0.82f, 1.22f);
    joint.size       = glm::mix(vec3(1 / std::sqrt(tall)), vec3(tall), from * from);
}

// The hand is where the clip wants it; the elbow points out, down and back.
void Figure::reach(int side)
{
    static const int upright[] = {shapeNumber("thumb"), shapeNumber("grip"), shapeNumber("fork"), shapeNumber("full fork"),
                                  shapeNumber("knife")};
    const auto       ours      = [&](vec3 place) { return side ? mirrored(place) : place; };
    const Pose       chest     = carried(m_chest);
    const vec3       wanted    = ours(fromAround(stance[HAND + side]));
    const float      atPlace   = stance[AT_PLACE + side].x;
    vec3             wrist     = glm::mix(chest * wanted, carried(m_head) * wanted, stance[AT_HEAD + side].x);
    wrist                      = glm::mix(wrist, m_ground * wanted, atPlace) + vec3(m_shake * 0.3f, m_in * 0.22f * (1 - atPlace), 0);

    const vec3  shoulder = chest * (ours(m_shoulder) + vec3(0, stance[SHOULDER + side].x + m_in * 0.18f, 0));
    const float distance = glm::length(wrist - shoulder), longer = std::max(1.f, distance / ((m_upper + m_lower) * 0.985f));
    const vec3  way   = (wrist - shoulder) / distance;
    const float upper = m_upper * longer, lower = m_lower * longer, length = std::max(distance, std::abs(upper - lower) * 1.02f + 0.01f);
    const vec3  pole  = chest.axes * ours({0.75f, -0.75f, -0.45f});
    const vec3  out   = glm::normalize(pole - way * glm::dot(pole, way));
    const float turn  = glm::radians(stance[ELBOW + side].x) * (side ? -1.f : 1.f);
    const vec3  bend  = out * std::cos(turn) + glm::cross(way, out) * std::sin(turn);
    const float along = (upper * upper - lower * lower + length * length) / (2 * length);
    const vec3  elbow = shoulder + way * along + bend * std::sqrt(std::max(0.f, upper * upper - along * along));

    const bool isUpright = std::ranges::count(upright, int(stance[FINGERS + side].x)) > 0;
    const vec3 up        = glm::normalize(isUpright ? chest.axes.y : wrist - elbow);
    const vec3 front     = isUpright ? chest.axes.z : glm::cross(bend, way) * (side ? -1.f : 1.f);
    const vec3 palm      = stance[PALM + side];
    put(*m_arms[side].hand, facing(up, front) * turned(side ? turnedBack(palm) : palm), wrist, vec3(1));
    put(*m_arms[side].upper, facing(glm::normalize(elbow - shoulder), front), shoulder, {1, glm::length(elbow - shoulder) / m_upper, 1});
    put(*m_arms[side].lower, facing(glm::normalize(wrist - elbow), front), elbow, {1, glm::length(wrist - elbow) / m_lower, 1});
}

// A leg fills the way between the ankle and the body, which sinks and sways above it.
void Figure::stand(int side)
{
    const vec3  ankle = side ? mirrored(m_ankle) : m_ankle, socket = side ? mirrored(m_socket) : m_socket;
    const vec3  from = carried(m_feet[side]) * ankle, way = carried(m_hips) * socket - from;
    const float length = std::max(glm::length(way), 0.5f), longer = length / glm::length(socket - ankle),
                wide = std::clamp(1 / std::sqrt(longer), 0.8f, 1.08f);
    put(*m_legs[side], facing(glm::normalize(way), m_joints[m_feet[side]].now.axes.z), from, {wide, longer, wide});
}

// Shows one shape and hides those beside it; of the soot, as many as there are.
void Figure::choose(int limb, const char* group)
{
    const int number = int(stance[limb].x);
    if (std::exchange(m_shapes[limb], number) == number) return;
    const Ref<Object> shape = object->find(std::string(group) + '/' + (limb == SOOT ? "1" : shapeNames()[number]));
    for (Object* one = shape ? shape->parent()->firstChild() : nullptr; one; one = one->next())
        one->setActive(limb == SOOT ? std::atoi(one->name.c_str()) <= number : one == shape.get());
}
