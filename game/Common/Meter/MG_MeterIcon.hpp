// The sets of pictures that a gauge can wear. Both are read from their templates and never copied whole.
#pragma once
#include "engine/Component.hpp"

// The faces that tell how good a value is.
class MG_MeterIcon : public Component {
public:
    enum : int { NONE = -1, GOOD, NORMAL_LOW, NORMAL_HIGH, BAD_LOW, BAD_HIGH };

    Template<> good, badLow, badHigh, normalLow, normalHigh;

    Template<> getGood() const { return good; }
    Template<> getBadLow() const { return badLow; }
    Template<> getBadHigh() const { return badHigh; }
    Template<> getNormalLow() const { return normalLow; }
    Template<> getNormalHigh() const { return normalHigh; }
    Template<> getFace(int no) const { return List<Template<>>{good, normalLow, normalHigh, badLow, badHigh}[no]; }
};

// The press gauge's hand, press and food.
class MG_Meter_Icon : public Component {
public:
    Template<>       top, move;
    List<Template<>> bottom;    // the front, then the back

    Template<> getTop() const { return top; }
    Template<> getMove() const { return move; }
    Template<> getBottom(int idx) const { return size_t(idx) < bottom.size() ? bottom[idx] : Template<>(); }
};
