// Saw along each dashed line, and a slice of apple gets its ears.
#pragma once
#include "game/MG/MG160/MG014_Special.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include "game/model/ktModel_Camera.hpp"

struct RABBIT_CUT {
    vec3        place{0};      // the line goes through here ...
    float       angle = 90;    // ... in this direction of the screen, in degrees
    Ref<Object> falls;         // what this cut takes off
    SE          p_SE = SE::SE_SLIDE_GIRI_SLIDE;
};

struct RABBIT_CUT_CAMERA_TBL {
    int              PlayNo = 0;    // after so many cuts ...
    MOVE_CAMERA_PARA CameraData;    // ... it is seen from here
};

class scr014_RabbitCut : public MG014_Special {
public:
    List<RABBIT_CUT>            p_CutTbl;
    List<RABBIT_CUT_CAMERA_TBL> p_CameraTbl;             // in the order of use
    float                       CAMERA_MOVE_CNT = 20;    // 60ths of a second
    vec3                        EFF_CUT_SCALE{3};        // of the flash
    Ref<Object>                 p_Ears, p_Face;          // at last the ears prick up, and it looks at you
    float                       p_EarsUp = 84;           // degrees

    float GetCommandEndRatio() const override { return float(s_PlayNum) / float(p_CutTbl.size()); }

private:
    Routine play() override;

    int s_PlayNum  = 0;    // cuts done
    int s_CameraNo = 0;    // rows of p_CameraTbl that were used
};
