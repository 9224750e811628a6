// A station: a bowl or a tray where a piece gets one of its coats. It is set going with the piece, and asked in each frame in which the
// player may act.
#pragma once
#include "engine/Component.hpp"
#include "game/Common/eff/effPT_Sibuki_EX.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG005_Roll_Ingred;
class MG046_IroiroMabusu_IngredData;
class MG_Line;
class ktTouchCheck_Line;
class ktTouchCheck_Roll;

NAMED_ENUM(MG046_COMMAND_TYPE,
           ROLL,        // stir it in the bowl
           MABUSU,      // rub it
           KOROGASU,    // roll it to and fro
           BEAT)        // pat its parts

class MG046_IroiroMabusu_Command : public Component {
public:
    // In 60ths of a second.
    float ROLL_ANIM_CNT     = 180;    // a stirred piece bobs for so long
    float KOROGASI_ANIM_CNT = 20;
    float MABUSI_SOUND_CNT  = 6;    // at least, from one puff's sound to the next
    float WAVE_CNT          = 10;

    int   PUKA2_NUM         = 2;    // bobs
    float DIV_Y_ROLL_ANIM   = -1.5f;
    float SPD_DOWN_NUM      = 0.2f;
    float ROLL_INGRED_R_DIV = 5;    // degrees
    float DIV_WAVE          = 0.2f;

    // Pixels of a screen 640 high.
    float p_MabusiCommandLenMax = 1600;    // to be rubbed in all: the coat grows with the square of the way
    float COMMAND_YAJI_DIV      = 10;      // then the arrow goes out
    float COMMAND_SMOKE_DIV     = 100;     // from puff to puff
    float p_TouchCheckR         = 230;     // round the bowl's middle a finger stirs

    MG046_COMMAND_TYPE p_CommandType    = MG046_COMMAND_TYPE::ROLL;
    int                p_RollCommandNum = 4;    // stirs, rolls, or pats for each part
    float              p_IngredMoveX    = 0;    // from the middle to the end of a roll
    eEFF_SIBUKI_COLOR  p_SibukiColor    = eEFF_SIBUKI_COLOR::CREAM;

    Ref<Object>      p_RollSuimenObj;        // the liquid, which turns with the stirring
    float            p_SuimenAlpha = 1;      // ... and is so opaque
    Ref<Object>      p_IngredOyaObj;         // carries the piece; none: the station
    vec3             p_IngredSetDiv{0};      // where it lies there
    MOVE_CAMERA_PARA p_CommandCameraData;    // its position counts from the station

    void Load(Ref<Object> in_2DMain);
    void SetCommandStart(Ref<MG046_IroiroMabusu_IngredData> in_Ingred, int in_Coat);
    bool func_Command();    // true: the coat is whole
    void SetStop();

    vec3             GetIngredSetPos(Ref<MG046_IroiroMabusu_IngredData> in_Ingred) const;    // on p_IngredOyaObj
    MOVE_CAMERA_PARA GetCommandCameraData() const;
    void             Puff(vec3 place) const;    // of what it coats with
    int              GetNextPart() const;       // to be patted

    void created() override;
    void frame() override;

private:
    enum eINGRED_POS { L, CENTER, R };

    bool func_RollCommand();
    bool func_MabusiCommand();
    bool func_KorogasuCommand();
    bool func_BeatCommand();

    void SetRollCommand();
    void SetKorogasuCommand();
    void beginRolling(int sign);
    bool rollOn();
    void pointAtNextPart();

    Ref<MG046_IroiroMabusu_IngredData> s_IngredData;
    Ref<Object>                        s_IngredObj, s_HandIconObj;
    Template<>                         s_SibukiData, s_SmokeData;
    Ref<MG_Line>                       s_YajiTask, s_LineYajiTask;

    int   s_Coat        = 0;    // of the piece's, the one that this station gives
    int   s_CommandNum  = 0;
    float s_RollAnimCnt = 0, s_WaveCnt = 0;

    Ref<ktTouchCheck_Roll> s_RollCommand;
    Ref<MG005_Roll_Ingred> s_RollAnimTask;

    vec2  s_PrePoint{0};
    bool  s_PreTouchFlag = false;
    vec2  s_MabusiCommandLen{0};    // in all, sideways and up and down
    float s_MabusiCommandOneLen = 0, s_SoundCnt = 0;

    Ref<ktTouchCheck_Line> s_CommandL, s_CommandR;
    int                    s_IngredPos = CENTER, s_MoveSign = 0;    // 0: it lies still
    float                  s_Cnt = 0, s_StartX = 0, s_StartR = 0;

    List<int> s_BeatCnt;
};
