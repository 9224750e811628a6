// The files of content/models: which models and colours each one knows, with those of the files that it uses.
#pragma once
#include "engine/content/Yaml.hpp"
#include <glm/vec3.hpp>
#include <map>
#include <optional>

namespace shapes {

class ModelFile {
public:
    static const ModelFile* at(const std::string& path);    // "models/tools"; none when it cannot be read

    // Where the names in these words are looked up. For a template or scene that is models/common, and any model by its name.
    static const ModelFile& of(const Yaml& words);

    const Yaml*              model(std::string_view name) const;
    const Yaml*              sharedModel(std::string_view name) const;
    const glm::vec3*         colour(const std::string& word) const;
    std::string              shading(const std::string& word) const;
    std::vector<const Yaml*> ownModels() const;
    const Yaml&              top() const { return m_top; }    // without its models: words that are made from it count as written there

private:
    // A model is parsed when it is first asked for: a scene needs a few of the hundreds in the files that it opens.
    struct Written {
        std::string_view name, text;
        int              line;
        mutable Yaml     words = {};
    };
    friend const Yaml*          findModel(std::string_view name);
    static std::vector<Written> entriesOf(std::string_view text, int line, size_t indent);
    const Yaml*                 wordsOf(const Written& entry) const;

    void readEntries(std::string_view text);
    void readColours();
    void readShades();
    void readUses(const std::string& path);

    template <class Find> auto search(const Find& find) const -> decltype(find(*this));

    Yaml                                            m_top;
    std::vector<Written>                            m_own;
    std::map<std::string_view, size_t, std::less<>> m_models, m_shared;    // their places in m_own
    std::map<std::string, glm::vec3>                m_colours;
    std::map<std::string, std::string>              m_shadings;
    std::vector<const ModelFile*>                   m_reach;    // itself, then all that it uses, each once
    bool                                            m_isReading = false, m_knowsAll = false;
};

// A model of any file of content/models with one ending: those with two, like zefa.models.yaml, keep their names to themselves.
const Yaml* findModel(std::string_view name);

std::optional<glm::vec3> writtenColour(const std::string& text);    // '#FFCC33'

}
