/*
 * Shows a list of poses page by page, one person on each stand with a caption below. The list is
 * filled once at the start; after that a timer or an input moves on to the next page, and past the
 * end it begins again. Each page destroys the objects of the one before and makes new copies.
 */
#include "game/kitchen/people/PeopleGallery.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Text.hpp"
#include "game/input/ktInput.hpp"

CONTENT(PeopleGallery, zefa, customer, caption, stands);

static constexpr float PAGE_SECONDS  = 4;
static constexpr float CAPTION_BELOW = 4;    // the feet

void PeopleGallery::start()
{
    using Category = eCHARA_POSE_CATEGORY_DEF;
    using Body     = eZEFA_ANIM_BODY_DEF;
    using Eye      = eZEFA_ANIM_EYE_DEF;
    using Mouth    = eZEFA_ANIM_MOUTH_DEF;

    // Beside the poses stand the looks that scenes put together themselves.
    const auto add = [&](Template<zefaControl> who, Body body, Eye eye, Mouth mouth) {
        m_exhibits.push_back({nameOf(body) + '\n' + nameOf(eye), who, body, eye, mouth});
    };
    // The order counts: a pose without eyes or a mouth of its own takes those of the entry added
    // just before, so moving a line can change the looks after it.
    addPoses(zefa, Category::WAIT, Category::REACTION);
    add(zefa, Body::RESULT_BAD, Eye::RECOVRY_SUCCESS, Mouth::SHOCK);
    add(zefa, Body::RESULT_BAD, Eye::RESULT_VERYGOOD, Mouth::NORMAL);
    add(zefa, Body::RESULT_VERYGOOD, Eye::RESULT_GOOD, Mouth::NORMAL);
    add(zefa, Body::GATTU_SMALL, Eye::RESULT_GOOD, Mouth::NORMAL);
    add(zefa, Body::GATTU, Eye::RECOVRY_SUCCESS, Mouth::NORMAL);
    add(zefa, Body::YAREYARE, Eye::RESULT_GOOD, Mouth::NORMAL);
    add(zefa, Body::SHISHOKU_OISHII, Eye::RECOVRY_SUCCESS, Mouth::RESULT_VERYGOOD);
    add(zefa, Body::SMISS1, Eye::MG_FAIL, Mouth::RESULT_BAD);
    add(zefa, Body::SHOCK, Eye::BIKKURI, Mouth::SHOCK);
    add(zefa, Body::SHOCK, Eye::TENME, Mouth::SHOCK);
    // Written out because add() has no way to give a face.
    m_exhibits.push_back({"KOGE_IN00", zefa, Body::UDEKUMI_WAIT, Eye::MG_FAIL, Mouth::RESULT_BAD, eZEFA_ANIM_FACE_DEF::KOGE_IN00});

    addPoses(customer, Category::PAPA_COM, Category::PAPA_COM);
    add(customer, Body::YAREYARE, Eye::MG_FAIL, Mouth::NORMAL);
    add(customer, Body::SHISHOKU_OISHII, Eye::BECHA, Mouth::SHOCK);
    add(customer, Body::PAPA_HIKITURI, Eye::MG_FAIL, Mouth::RESULT_BAD);
    add(customer, Body::PAPA_SHISHOKU_WAIT, Eye::HEART, Mouth::PAPA_SHISHOKU_WAIT);
    addPoses(customer, Category::PAPA_GOOD, Category::PAPA_BAD);
    add(customer, Body::PAPA_SHISHOKU, Eye::BIKKURI, Mouth::PAPA_SHISHOKU);
    add(customer, Body::PAPA_SHISHOKU, Eye::SMISS2_FUSHIME, Mouth::PAPA_SHISHOKU);
    add(customer, Body::UDEKUMI_WAIT, Eye::RESULT_GOOD, Mouth::NORMAL);
    add(customer, Body::SMISS1, Eye::RECOVRY_SUCCESS, Mouth::NORMAL);
    showPage();
}

void PeopleGallery::addPoses(Template<zefaControl> who, eCHARA_POSE_CATEGORY_DEF first, eCHARA_POSE_CATEGORY_DEF last)
{
    // Both ends are included, so giving the same category twice adds just that one. Within a
    // category the types count up until GetCharaPose() returns null.
    for (int category = int(first); category <= int(last); ++category)
        for (int               type = 0;
             const auto* const pose = func_CharaPose::GetCharaPose(eCHARA_POSE_CATEGORY_DEF(category), eCHARA_POSE_TYPE_DEF(type));
             ++type) {
            const std::string name = nameOf(pose->m_eCategory) + ' ' + nameOf(eCHARA_POSE_TYPE_DEF(type));
            Exhibit           exhibit{name, who, pose->m_iBodyNo, pose->m_iEyeNo, pose->m_iMouthNo};
            // Needs an entry before it, so the first pose of the whole list must bring its own
            // eyes and mouth.
            if (exhibit.eye == eZEFA_ANIM_EYE_DEF::NONE) exhibit.eye = m_exhibits.back().eye;    // it follows the one before
            if (exhibit.mouth == eZEFA_ANIM_MOUTH_DEF::NONE) exhibit.mouth = m_exhibits.back().mouth;
            m_exhibits.push_back(exhibit);
        }
}

void PeopleGallery::frame()
{
    m_seconds += frameTime();
    if (m_seconds < PAGE_SECONDS && !ktInput::IsTpDatJust(0)) return;

    // Also after an early turn, so the next page gets its full time.
    m_seconds = 0;
    // With 8 stands and 20 exhibits the pages begin at 0, 8 and 16; 24 is past the end and goes
    // back to 0.
    m_first += stands.size();
    if (m_first >= m_exhibits.size()) m_first = 0;
    showPage();
}

void PeopleGallery::showPage()
{
    // The list is emptied before show() fills it again for the new page.
    for (const Ref<Object>& shown : std::exchange(m_shown, {})) destroy(shown);
    // The last page may have fewer exhibits than stands; the rest stay empty.
    for (size_t i = 0; i < stands.size() && m_first + i < m_exhibits.size(); ++i) show(m_exhibits[m_first + i], stands[i]);
}

void PeopleGallery::show(const Exhibit& exhibit, Ref<Object> stand)
{
    const Ref<zefaControl> person = copy<zefaControl>(exhibit.who, stand);
    person->object->setActive(true);
    person->SetAnim_ZefaControl(exhibit.body, exhibit.eye, exhibit.mouth);
    person->SetAnim_ZefaControl_Face(exhibit.face);

    // Person and caption may be drawn by different cameras, so the place goes through the screen:
    // out by the main camera, back in by the one that draws the caption's layer.
    const vec3      feet = Camera::drawing(caption->object->layer)->fromScreen(Camera::main()->toScreen(stand->worldPosition()));
    const Ref<Text> name = copy<Text>(caption, object, vec3(feet.x, feet.y - CAPTION_BELOW, 0));
    name->object->setActive(true);
    name->text = exhibit.name;

    // Both are noted down, or showPage() would leave them standing under the next page.
    m_shown.push_back(person->object);
    m_shown.push_back(name->object);
}
