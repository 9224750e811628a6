// Builds one model from its words: groups in Builder.cpp, single parts in BuilderParts.cpp, eyes and mouths in BuilderFaces.cpp.
#pragma once
#include "engine/shapes/Likeness.hpp"
#include "engine/shapes/Mesh.hpp"
#include "engine/shapes/Model.hpp"
#include <array>
#include <map>
#include <set>

namespace shapes {

class Builder {
public:
    explicit Builder(float sag) : m_sag(sag) {}
    Work build(const Yaml& words, Model& made);

private:
    // How a member of a group is to stand.
    struct Setting {
        int  joint;
        bool isMirrored = false;
        bool shown      = true;
        bool isAlone    = false;    // one of several that are shown in turn: it needs a joint of its own
    };
    struct Tone {
        glm::vec3     light{1, 0, 1}, shade{1, 0, 1};
        std::uint16_t word = 0;
    };
    enum { MAIN, PATTERN, INSIDE };    // a triangle's tone: the part's colour, its pattern, the inside of a cut
    using Tones = std::array<Tone, 3>;

    struct Form {
        Mesh    mesh;
        bool    isFlat = false;
        Surface surface;    // none: nothing can be laid on it
    };
    struct Ground {    // a part on which others can be laid
        std::string name;
        int         joint;
        glm::mat4   pose;
        Surface     surface;
    };
    struct Knife {    // goes through all that is built while it is out
        int       joint;
        glm::vec4 plane;    // as after "cut"
    };
    struct HeapBall {
        int       lump, joint;
        glm::mat4 toUnitBall;
    };

    Work               group(const std::string& name, const Yaml& words, Setting setting);
    Work               members(const Yaml& words, int joint, bool isMirrored);
    Work               member(const std::string& key, const Yaml& words, Setting setting);
    Work               side(const std::string& name, const std::string& called, const Yaml& words, Setting setting);
    Work               use(const std::string& name, const Likeness::Used& used, const Yaml& words, Setting setting);
    std::vector<Place> places(Words& words);
    std::vector<Place> placesOf(const Yaml& group, bool& isMirrored);

    Work          part(const std::string& name, const Yaml& thing, int joint, const glm::mat4& outer);
    Form          form(Words& words);
    Form          box(Words& words);
    Form          spiral(const Yaml& thing);
    Part          look(Words& words, const Form& form);
    Tones         tones(Words& words, const Form& form);
    Tone          tone(std::string_view word, const Yaml& name);
    bool          pattern(Words& words, std::string_view word, Tones& tones, float& measure);
    void          carve(Words& words, Mesh& mesh, Tones& tones);
    const Ground* ground(const std::string& name, int joint) const;
    glm::mat4     onto(const Ground& ground, int joint) const;
    size_t        newPart(const std::string& name, const Part& look);
    void          add(size_t part, const Mesh& mesh, const Tones& tones);
    void          hollowHeaps();

    std::vector<glm::vec4> cuts(const Yaml& thing, std::string_view word) const;
    void                   takePiece(Mesh& mesh, int joint, bool isFlat, bool isCore) const;
    void                   join(int joint, size_t firstPart);
    void                   centre(int joint, size_t firstPart);

    bool face(Words& words, int joint, const glm::mat4& outer);
    void eyes(Words& words, int joint, const glm::mat4& outer);
    void lid(const Yaml& lids, glm::vec2 middle, glm::vec2 half, bool isRight, int joint, const glm::mat4& outer);
    void smile(Words& words, int joint, const glm::mat4& outer);
    void drawOnFace(const std::string& name, Mesh mesh, float lift, const Yaml& colour, int joint, const glm::mat4& outer);

    static std::string unique(const std::string& name, std::set<std::string>& taken);

    Model                      m_model;
    float                      m_sag;
    Teller                     m_teller;
    Likeness                   m_likeness{m_teller};
    const Yaml*                m_group = nullptr;    // that is being built
    std::vector<const Yaml*>   m_inUse;              // the models being built, from the outermost in
    std::vector<Ground>        m_grounds;
    std::vector<HeapBall>      m_heapBalls;
    std::vector<Knife>         m_knives;
    size_t                     m_firstOfPiece = 0;    // part of the group that they go through
    std::map<std::string, int> m_lumps;
    int                        m_lastLump = 0;
    std::set<std::string>      m_partNames, m_jointNames;
};

}
