// Saw slices off a food, to and fro. Each stroke leads the knife deeper, and with the last one the slice falls over.
// In the end they are a caterpillar.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG021_Slide_IngredData;
class tool_hotyo_00;

// As it stood in the world before it leaned.
struct MG021_SLICE {
    Ref<Object> model;
    vec3        place{0}, low{0}, high{0};
};

class MG021_Slide : public MG_RoutineMain {
public:
    // Lengths are units, frames 60ths of a second.
    float            DIV_Z_SLIDE_ANIM_MAIN       = -0.5f;     // the food is drawn along in a stroke
    float            DIV_Z_SLIDE_ANIM_HAND       = -0.25f;    // ... and so is the hand that holds it
    float            SLICE_LEAN                  = 9;         // degrees, when it hangs by a thread
    float            LIES                        = 66;        // ... and when it has fallen onto others
    float            SLIDE_START_CAMERA_MOVE_CNT = 40;        // knife and hand come
    float            SLIDE_ANIM_CNT              = 20;        // the knife pushes the slice over ...
    float            SLIDE_ITEM_ANIM_ANGLE       = 25;        // ... leaning so far
    float            DIV_X_SLIDE_ITEM_ANIM       = -1;        // ... and going so far aside
    float            SLIDE_ITEM_UP_MOVE_CNT      = 10;        // up again
    float            SLIDE_HAND_MOVE_CNT         = 10;        // on to the next slice
    MOVE_CAMERA_PARA END_CAMERA_DATA             = {88, {-0.5f, 8.2f, 0}, {316, 0, 0}};
    float            END_CAMERA_CNT              = 40;

    // Of the first slice; a variant has one of them.
    List<MOVE_CAMERA_PARA> BASE_CAMERA{{69.52383f, {0, 7.7f, 1.8f}, {297.6f, 0, 0}}, {59.52383f, {0, 7.7f, 1.8f}, {297.6f, 0, 0}}};

    int DIV_Y_SLIDE_COMMAND = 48, DIV_SLIDE_COMMAND_CHECK_WID = 68;    // a stroke's length and width, on a screen 640 high

    bool HandRDispFlag = true;    // the hand that holds the knife is seen

    // Given by the scene.
    Ref<Object>        p_ManaitaObj, p_HandLObj, p_FaceObj;
    Ref<tool_hotyo_00> p_ItemObj;

    void Load() override;
    void InitSet() override;
    void ResultSet() override;

    int slicesCut() const { return s_PlayNum; }

private:
    float   timeLimit() const override;
    Routine opening() override;
    Routine play() override;

    Routine          goToSlice(float length);
    float            wayToSlice() const;    // from the first one
    MOVE_CAMERA_PARA view() const;

    Routine moveTools(vec3 knifeTo, vec3 handTo, float length);
    Routine stroke();
    Routine cutOff();
    Routine fall(MG021_SLICE slice, float angle);
    Routine tumble();
    void    showFace(vec3 place, float radius);
    Routine wriggle();

    void        draw(float share);
    static void lean(const MG021_SLICE& slice, float angle);

    Ref<MG021_Slide_IngredData> SlideTbl;
    MG021_SLICE                 s_Slice;        // the present one
    vec3                        s_CutPos{0};    // where the knife begins with it
    vec3                        s_HandPos{0};
    int                         s_OneSlideCnt = 0;    // strokes of this slice
    int                         s_PlayNum     = 0;    // slices cut
};
