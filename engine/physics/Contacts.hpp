// Who touches whom in a step, and telling it. Only the files of this folder look in here.
#pragma once
#include "engine/physics/Solid.hpp"
#include <list>
#include <map>
#include <tuple>

bool areIgnoring(const Solid& one, const Solid& other);

class Contacts {
public:
    void noteSolid(btDispatcher& dispatcher);    // after each part of a step: a bounce may be over by its end
    void noteTriggers(btCollisionWorld& world, std::list<Solid>& solids);
    void tell();

private:
    using Key = std::tuple<int, int, bool>;    // the numbers of the two, the older first; whether one is a trigger
    struct Pair {
        Ref<Collider>               colliders[2];
        Ref<Object>                 carriers[2];    // the objects of their Bodies
        bool                        isTrigger = false, isAsleep = false;
        std::vector<Contact::Point> points;       // as the first is told them
        int                         round = 0;    // in which they were noted
    };
    enum Moment { BEGAN, STAYS, ENDED };

    void        note(const Solid& one, const Solid& other, Contact::Point point);    // the normal points towards `one`
    static void tell(Pair& pair, Moment moment);

    std::map<Key, Pair> m_now, m_before;
    int                 m_round = 0;
};
