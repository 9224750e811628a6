// The food in the pan: a heap of loose pieces. A shake shifts them, a toss sends them flying, and what is added comes to lie among them.
#pragma once
#include "engine/Component.hpp"
#include "engine/world/Routine.hpp"

class MG049_Ingred : public Component {
public:
    // In 60ths of a second.
    static constexpr float c_fFrm_PreFall = 30;
    static constexpr float c_fFrm_Roll    = 30;
    static constexpr float c_fFrm_Jump    = 90;

    static constexpr vec3  c_vec3PreArrivePosition{0, 0, -10};    // in the pan, which tips about its near rim
    static constexpr float c_fJumpRadiusY = 30, c_fJumpRadiusZ = -5;

    // Given by the template. The looks are raw, half done, done and burnt: what the pieces' own colours are multiplied by.
    List<Template<>> m_resPieces;
    int              m_iPieceNum = 40;
    float            m_fRadius   = 10;
    float            m_fHeight   = 3;    // of the heap's middle above its edge
    float            m_fFloor    = 1;
    List<vec4>       m_colorLooks, m_colorSeasoned;
    List<Template<>> m_resInIngreds;    // the pieces that each add-in brings, one kind for each
    int              m_iInIngredNum = 14;

    void created() override;
    void frame() override;

    Routine fall();
    Routine roll();
    Routine jump(Ref<Object> world);    // the pan moves meanwhile; it has to be back when this is over

    void SetColor(int no) { m_fLevelWanted = float(no); }    // raw, half done, done
    void SetInIngred(int no, vec3 from);                     // its pieces patter down from there, and the first one colours the food
    void SetScorch();

private:
    struct Piece {
        Ref<Object> object;
        int         place = 0;
        vec3        from{0}, to{0}, turnFrom{0}, turnTo{0};
        float       delay = 0, height = 1;
    };
    struct Layer {
        Ref<Object> heap;
        float       radius = 0, height = 0, floor = 0, turn = 0;
        List<Piece> pieces{};
        bool        isComing = false;    // it still patters down

        vec3 placeOf(int place) const;
    };

    Layer&  addLayer(const List<Template<>>& kinds, int count, float radius, float floor);
    void    aim(Layer& layer, Piece& piece, int place, float turns);
    void    shift(int steps);
    void    mix();
    void    move(Layer& layer, float t, float hop, float spread);
    void    moveAll(float t, float hop, float spread = 0);
    void    puff() const;
    Routine patter(size_t layer);
    Routine plop(Ref<Object> piece, vec3 place);
    void    showColours();

    List<Layer> m_Layers;
    float       m_fLevel = 0, m_fLevelWanted = 0, m_fSeasoned = 0, m_fSeasonedWanted = 0;
};
