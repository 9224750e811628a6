#include "engine/Component.hpp"
#include "engine/look/Camera.hpp"
#include "engine/look/Text.hpp"
#include "game/Common/Yaji/MG_Line.hpp"
#include "game/input/ktTouchCheck.hpp"
#include "game/input/ktTouchDisp.hpp"
#include "game/model/ktModel_Camera.hpp"

// Lays out the scene "Arrows_Gallery".
class ArrowsGallery : public Component {
public:
    Template<> caption;

    void start() override;

private:
    static constexpr int   COLUMNS = 8, ROWS = 3;
    static constexpr float SIZE = 0.5f;

    void show(MG_LINE_PAT_NO pattern, vec2 pixel);
};

CONTENT(ArrowsGallery, caption);

void ArrowsGallery::start()
{
    const vec2 cell = vec2(ktSysDef::GetScreenWidth() / COLUMNS, ktSysDef::GetScreenHeight() / ROWS);

    int shown = 0;
    for (int no = 0; no < int(MG_LINE_PAT_MAX); ++no) {
        if (MG_Line::getLineTable(MG_LINE_PAT_NO(no)).mdlno < 0) continue;
        show(MG_LINE_PAT_NO(no), cell * (vec2(shown % COLUMNS, ROWS - 1 - shown / COLUMNS) + vec2(0.5f, 0.64f)));
        ++shown;
    }
    ktTouchDisp::SetTask(object, ktTouchDisp::Load(), 0);
}

void ArrowsGallery::show(MG_LINE_PAT_NO pattern, vec2 pixel)
{
    const Ref<MG_Line> arrow = MG_Line::EntryWithObject(object, MG_Line::Load(pattern));
    ktTouchCheck::SetCommandYaji(Camera::main(), pattern, arrow, pixel.x, pixel.y, 0);
    arrow->CellLineScale_Per(SIZE, SIZE, SIZE);
    arrow->UseFreePass();

    const vec2 middle             = ktModel_Camera::GetCamera(eMODEL_CAMERA_DEF::e2D_COM)->fromScreen(vec3(pixel, 0));
    const auto label              = copy(caption, object, vec3(middle.x, middle.y - 120, 0));
    label->getBelow<Text>()->text = nameOf(pattern).substr(std::string_view("MG_LINE_PAT_").size());
}
