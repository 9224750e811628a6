// All that is flat: sprites, quads, lines and texts. Neighbours with the same picture go to GL together.
#pragma once
#include "engine/draw/Seen.hpp"
#include "engine/draw/Store.hpp"

class Text;

Area areaOfCards(const Renderer& who, const View& view);

class Cards {
public:
    // Nothing is drawn outside the area. stage: when they go into its own picture, where depth decides what hides what.
    Cards(Store& store, const Area& area, const Stage* stage = nullptr) : m_store(store), m_stage(stage), m_whole(area), m_limit(area) {}

    void limitTo(const Area& area) { m_limit = area.within(m_whole); }    // what is added from now on
    void add(const Seen& thing, const View& view);
    void addColour(vec4 colour);                                                                    // over the whole screen
    void addStagePicture(const Frame& picture, vec2 usedShare, bool smoothEdges, bool isOpaque);    // the same
    void draw();                                                                                    // all that was added

private:
    struct Look {
        std::string_view kind;    // what the card shader is told
        GLuint           texture  = 0;
        bool             isOpaque = false;    // blending is more than half of a card's price in software
        Area             limit;

        bool operator==(const Look&) const = default;
    };
    struct Batch {
        Look   look;
        size_t first;
    };

    void use(std::string_view kind, GLuint texture, bool isOpaque = false);
    void usePicture(const Texture& picture, float magnified, float alpha);
    void forgetWhatIsCovered(const CardCorner& low, const CardCorner& high);
    void addFour(const CardCorner& lowLeft, const CardCorner& lowRight, const CardCorner& highLeft, const CardCorner& highRight);
    void addRectangle(vec2 low, vec2 high, vec2 lowOnPicture, vec2 highOnPicture, vec4 colour, vec2 cut = vec2(0));
    void addSprite(const Renderer& who);
    void addQuad(const Quad& quad);
    void addLine(const LineRenderer& line, const View& view);
    void addText(const Text& text);
    void addDabs(const Seen& thing, const View& view);

    Store&                  m_store;
    const Stage*            m_stage;
    Area                    m_whole, m_limit;
    std::vector<CardCorner> m_corners;
    std::vector<Batch>      m_batches;
    glm::mat4               m_matrix{1};    // of the thing that is being added,
    vec2                    m_pixels{1};    // and how many pixels its unit takes across and up
};
