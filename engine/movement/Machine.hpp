// What an Animator plays, as content wrote it. One for all copies of a model; nothing in it changes.
#pragma once
#include "engine/movement/Curve.hpp"
#include <memory>
#include <optional>

struct Machine {
    struct Parameter {
        std::string name;
        int         value;        // at first
        bool        isTrigger;    // falls back to 0 when a way has used it
    };
    struct Condition {
        int  parameter;    // -1: how often the state has ended
        char compared;     // '=', '<' or '>'
        int  value;
        bool wanted;    // false: it must not hold
    };
    struct Way {    // to another state of the layer
        int                    to;
        std::vector<Condition> when;    // all of them
    };
    struct Cue {    // an operation that is called when the state passes a moment
        float        second;
        std::string  part;
        const Class* component;
        std::string  operation;
    };
    struct State {
        std::string        name;
        int                id     = 0;                         // of "Layer.State"
        float              length = 1, speed = 1, fade = 0;    // seconds, but for the speed; fade: when a way leads here
        bool               loop = false;
        std::vector<Curve> curves;    // one for each of the layer's movers; empty: as the model was made
        std::vector<Way>   ways;
        std::vector<Cue>   cues;
    };
    struct Mover {                 // a value somewhere in the model
        std::string  part;         // none: the object with the Animator
        const Class* component;    // none: the part itself
        std::string  name;
        size_t       at;
        const Kind*  kind;
        std::string  where;    // file and line, for a fault

        bool isTurn() const;
    };
    struct Layer {
        std::string        name;
        float              longestFade = 1e9f;    // seconds
        std::vector<State> states;                // it begins with the first
        std::vector<Way>   ways;                  // from any state
        std::vector<Mover> movers;

        Curve& curve(State& state, const Mover& mover);    // new ones are empty
    };

    std::vector<Parameter> parameters;
    std::vector<Layer>     layers;
};

int stateId(std::string_view layerAndState);    // of "Layer.State"

// A state may also be the name of a clip, out of the `source` that the machine gives. The game sets how those are read (people/Clips.cpp).
inline void (*readClip)(Machine::Layer& layer, Machine::State& state, const Yaml& source, const Yaml& clip, Reader& reader) = nullptr;

// A field that holds a machine: written in place, or the path of a file with it.
class States : public std::shared_ptr<const Machine> {
public:
    using shared_ptr::shared_ptr;
};
template <> struct Reads<States> : ReadsPlain<States> {
    static std::string wants() { return "the states of a machine"; }
    static bool        read(States& field, const Yaml& value, Reader& reader);
};
