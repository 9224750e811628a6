// Goes through all poses of Zefa and the customer, with their names: to look at.
#pragma once
#include "game/kitchen/zefaControl.hpp"

class Text;

class PeopleGallery : public Component {
public:
    Template<zefaControl> zefa, customer;
    Template<Text>        caption;
    List<Ref<Object>>     stands;    // as many as a page has poses

    void start() override;
    void frame() override;

private:
    struct Exhibit {
        std::string           name;
        Template<zefaControl> who;
        eZEFA_ANIM_BODY_DEF   body;
        eZEFA_ANIM_EYE_DEF    eye;
        eZEFA_ANIM_MOUTH_DEF  mouth;
        eZEFA_ANIM_FACE_DEF   face = eZEFA_ANIM_FACE_DEF::NORMAL;
    };

    void addPoses(Template<zefaControl> who, eCHARA_POSE_CATEGORY_DEF first, eCHARA_POSE_CATEGORY_DEF last);
    void showPage();
    void show(const Exhibit& exhibit, Ref<Object> stand);

    List<Exhibit>     m_exhibits;
    List<Ref<Object>> m_shown;
    size_t            m_first   = 0;    // of this page
    float             m_seconds = 0;
};
