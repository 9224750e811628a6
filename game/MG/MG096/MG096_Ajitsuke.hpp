// The board shows a shaker, and two stand beside the food: tap the same one. Who is quick gets less time for the next.
#pragma once
#include "game/MG/frames/MG_RoutineMain.hpp"
#include "game/model/ktModel_Camera.hpp"

class MG096_00;
class MG_Line;
class MG_Meter;
class tool_bin_00;

struct MG096_sbin {
    Template<tool_bin_00> obj;
    vec4                  colour{1};    // of its grains
};

class MG096_Ajitsuke : public MG_RoutineMain {
public:
    enum Side { LEFT, RIGHT };

    // In seconds.
    float ENTRY_TIME      = 1;    // for the shakers to go, and for others to come; less with the tempo
    float FirstBonus      = 2;    // the slowest tempo; the time for an answer is twice that
    float MaxBonus        = 1;
    float ModBonus        = 0.2f;
    float BIN_MOVE_FRAME  = 0.1f;
    float BIN_SCALE_FRAME = 0.1f;
    float END_WAIT_TIME   = 2;    // until the ring of twinkles,
    float EFF_C_KIRA_WAIT = 2;    // ... and after it

    vec2 EFF_C_KIRA_SIZE{200, 200}, EFF_C_KIRA_POS{0};    // half its width and height, and its middle

    vec3  BIN_POS{10, 2, 0};       // on the left; the other one stands opposite
    vec3  INGRED_POS{9, 15, 1};    // from there it is poured
    float BinScale = 1;
    float BinSpeed = 1.7f;

    MOVE_CAMERA_PARA END_CAMERA_DATA;
    float            END_CAMERA_CNT = 20;    // 60ths of a second

    // Given by the scene.
    List<Template<MG096_00>> m_IngredObj;    // of each variant
    List<MG096_sbin>         m_Bins;
    Ref<Object>              RES_BOARD, CenterPos;    // the second is where the wanted shaker hangs on it
    Ref<MG_Meter>            m_Meter;

    MG096_Ajitsuke();

    void InitSet() override;

    bool        isWaitingForPlayer() const override { return MG_RoutineMain::isWaitingForPlayer(); }
    Ref<Object> GetBin(bool in_bWanted) const { return m_Side[in_bWanted ? m_CorrectSide : 1 - m_CorrectSide].holder; }
    float       GetTempo() const { return m_fBonusCount; }

private:
    struct Shown {
        Ref<Object> holder;
        int         no = -1;
    };

    Routine opening() override;
    Routine play() override;
    void    stopPlay() override;

    int   anotherBin(int no) const;
    void  CenterEntry();
    void  Entry();
    void  Exit();
    float entryTime() const { return ENTRY_TIME * m_fBonusCount / FirstBonus; }
    void  showMarks(bool isFirst);

    void openWindow();
    void closeWindow();
    bool hasAnswered();
    void changeTempo(float by);

    Routine leave(Ref<Object> holder, vec3 place);
    Routine lift();
    Routine season();
    Routine refuse();

    Ref<MG096_00>      IngredObj;
    Ref<Object>        p_Anser;
    Ref<MG_Meter>      s_MeterTask;    // the time for an answer
    List<Ref<MG_Line>> m_Line;         // question marks, on either side
    Shown              m_Side[2];
    Running            m_Answering;    // the finger that gave the last answer is still down
    int                m_iCorrect = -1, m_CorrectSide = LEFT;
    int                m_iSelect       = -1;    // the side that was tapped
    int                m_CorrectNowTbl = 0;
    float              m_fBonusCount = 0, m_fCountAnser = 0;
};
