// Builds objects from a content file. All faults of a file are told at once; what is wrong keeps its default.
#pragma once
#include "engine/content/Fields.hpp"
#include "engine/content/Yaml.hpp"
#include "engine/world/Work.hpp"
#include <deque>
#include <set>

class Reader {
public:
    static Object* emptyTemplate(const Yaml& file);
    static Object* emptyScene(const Yaml& file);    // a holder, below which its roots will sleep
    static Work    build(Object& empty, const Yaml& file);

    void               record(void* fields, const Class& kind, const Yaml& node);
    void               read(void* at, const Kind& kind, const Yaml& value);
    void               set(void* fields, const Field& field, const Yaml& value);
    const std::string& where() const { return m_path; }    // the object that is being read, for a fault

    struct Link {
        AnyRef*     at;
        const Yaml* value;
        AnyRef (*pick)(Object&);
        TemplateHold* hold;    // of a link to a template
        Object*       from = nullptr;
        const Kind*   kind = nullptr;
        std::string   path = {}, field = {};
    };
    void link(Link link);    // when all parts are there

private:
    struct PartName {    // what the code calls one or several parts of a model
        struct Meant {
            const Yaml* written;
            Object*     part;    // none: it is another model or a sprite, made when something links to it
        };
        Object*            holder;
        std::string        name;
        std::vector<Meant> meant;
    };

    Work             object(Object& object, const Yaml& node, const std::string& path);
    bool             word(Object& object, const Yaml& item, const std::string& path);
    Work             cast(Object& object, const Yaml& node, const std::string& path);
    Work             shape(Object& object, const Yaml& node);
    Work             part(Object& parent, const Yaml& item, Object* there, const std::string& path);
    Object*          below(Object& parent, const std::string& name);
    void             component(Object& object, const Class& kind, const Yaml& node, const std::string& path);
    void             nameParts(Object& object, const Yaml& names, const std::string& path);
    PartName*        partName(Object* from, std::string_view name);
    PartName::Meant* meantBy(const Link& link);
    std::string      templatePath(const Link& link);
    Ref<Object>      partFor(const Link& link);
    Work             connect();

    const Yaml*           m_file = nullptr;
    std::vector<Link>     m_links;
    std::deque<PartName>  m_partNames;
    std::deque<Yaml>      m_unwritten;           // values that no file holds; links point at them
    std::set<std::string> m_apart;               // single shapes that are wanted as objects of their own
    Ref<Object>           m_template;            // that is being built; none: a scene
    Object*               m_object = nullptr;    // whose component is being read
    const Kind*           m_kind   = nullptr;    // of the field
    std::string           m_path, m_field;
};
