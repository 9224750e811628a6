// All that is flat: sprites, quads, lines and texts. Neighbours with the same picture go to GL together.
#pragma once
#include "engine/draw/Store.hpp"
#include "engine/draw/View.hpp"

class Text;

Area areaOfCards(const Renderer& who, const View& view);

class Cards {
public:
    explicit Cards(Store& store) : m_store(store) {}

    void add(const Renderer& who, const View& view);
    void addStagePicture(const Frame& picture, vec2 usedShare, bool smoothEdges);    // over the whole screen
    void draw();                                                                     // all that was added

private:
    struct Batch {
        std::string_view kind;    // what the card shader is told
        GLuint           texture;
        size_t           first;
    };

    void use(std::string_view kind, GLuint texture);
    void usePicture(const Texture& picture, float magnified);
    void addFour(const CardCorner& lowLeft, const CardCorner& lowRight, const CardCorner& highLeft, const CardCorner& highRight);
    void addRectangle(vec2 low, vec2 high, vec2 lowOnPicture, vec2 highOnPicture, vec4 colour, vec2 cut = vec2(0));
    void addSprite(const Renderer& who);
    void addQuad(const Quad& quad);
    void addLine(const LineRenderer& line, const View& view);
    void addText(const Text& text);

    Store&                  m_store;
    std::vector<CardCorner> m_corners;
    std::vector<Batch>      m_batches;
    glm::mat4               m_matrix{1};    // of the thing that is being added,
    vec2                    m_pixels{1};    // and how many pixels its unit takes across and up
};
