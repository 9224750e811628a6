// Plays a model's states: layers that go their own ways, each with one state at a time. The README shows how they are written.
#pragma once
#include "engine/movement/Machine.hpp"

class Animator : public Component {
public:
    // Everything can be asked from the moment of copying on, of hidden ones too.
    struct Now {
        int   state  = 0;    // its id; 0: there is none
        float length = 0;    // seconds
        float time   = 0;    // 0 to 1; a loop runs on past both
        bool  loop   = false;
    };
    Now                now(int layer = 0);
    bool               isPlaying(std::string_view state, int layer = 0);
    bool               hasEnded(int layer = 0);    // of a loop: its first pass
    bool               has(std::string_view state) const;
    int                layers() const;
    const std::string& layerName(int layer) const;

    // A state goes by its name or its stateId(); an unknown one changes nothing. Layer -1: the first that has it.
    // `fade` counts in parts of the present state's length and is for the eye only, `start` in parts of the new one's.
    void play(std::string_view state, int layer = -1, float fade = 0, float start = 0) { play(state, 0, layer, fade, start); }
    void play(int state, int layer = -1, float fade = 0, float start = 0) { play({}, state, layer, fade, start); }

    float speed() const { return m_speed; }
    void  setSpeed(float speed);    // 0 holds, below 0 runs backwards

    int  get(std::string_view parameter);
    void set(std::string_view parameter, int value = 1);    // numbers, flags and triggers

    const States& machine() const { return states; }
    void          use(const States& machine);    // begins anew with another one

    void created() override { wake(); }

protected:
    States     states;    // content
    float      m_speed = 1;
    List<vec4> m_made;    // what moves, as the model was made: a copy of an open pot still knows how to close

private:
    friend class Reader;
    friend void runAnimators();
    struct Target {
        AnyRef owner;
        void*  at;
        vec4   rest;    // as the model was made
    };
    struct Layer {
        int                 state = 0;
        double              time  = 0;
        float               fade = 0, faded = 0;    // seconds
        std::vector<vec4>   from;                   // what it fades from
        std::vector<Target> targets;                // one for each mover
        bool                isShown = false;
        bool                isFresh = true;    // it has not moved since the last change
    };

    void                  prepare();
    Target                find(const Machine::Mover& mover);
    Layer*                layerAt(int layer);
    const Machine::State& stateOf(const Layer& layer) const { return states->layers[&layer - m_layers.data()].states[layer.state]; }
    void                  play(std::string_view name, int id, int layer, float fade, float start);
    void                  change(Layer& layer, int state, float fade, float start);
    bool                  step(float seconds);
    bool                  advance(Layer& layer, float seconds);
    const Machine::Way*   wayOut(Layer& layer);
    bool                  holds(const Machine::Condition& condition, const Layer& layer) const;
    void                  show(Layer& layer, bool all);
    void                  callCues(const Machine::State& state, double from, double to, bool isFresh);
    void                  wake();

    std::vector<Layer> m_layers;
    std::vector<int>   m_parameters;
    bool               m_awake = false, m_listed = false;
};

void runAnimators();    // the engine's step
