// Put in what the dish wants: the same thing stands on a pedestal behind the pot, and three to choose from stand before it. The wrong one
// makes the pot sneeze.
#pragma once
#include "game/MG/MG004/MG004_Command.hpp"
#include "game/Sound/SoundManagerTable.hpp"
#include <array>

class MG_InIngredAnim;
class task_ModelCircleJump;
enum class INST_CHANGE_COMMAND;

class MG004_Put : public MG004_Command {
public:
    // Places count from the burner, frames are 60ths of a second.
    static constexpr int   sc_iIngredMax = 3;
    static constexpr vec3  c_vec3InitOffset{0, 0, 22};    // from there to where they come from
    static constexpr float c_fIngredAppFrame = 12;
    static constexpr float c_fInputOkLength  = 10;    // from the goal's mark, as it is seen
    static constexpr float c_fDragHeight     = 15;
    static constexpr vec3  c_vec3IntoPosition{-5, 15, 2};
    static constexpr float c_fIngredScale = 0.65f, c_fDaiScale = 0.8f, c_fCorrectScale = 0.9f;

    static constexpr vec3 c_vec3OutPosition{58, 0, -9}, c_vec3InPosition{21, 0, -9};    // of the pedestal

    static constexpr SE c_seMove = SE::SE_SASAGAKI, c_seMotsu = SE::SE_1ST_FINGER_TEST, c_seOku = SE::SE_JYOUCHU_SOZAI_OKU;

    void SetFailure() override;
    void SetFailureAllEnd();    // ... and the game is over: nothing goes in
    void Release() override;
    void frame() override;

    Ref<Object> GetIngred(int number) const;    // for whoever plays it, while one may choose. 0 is the right one

private:
    enum : int {
        c_iProc_IngredIntoWait = 1,
        c_iProc_TouchWait      = 2,
        c_iProc_Move           = 3,
        c_iProc_DirectionOk    = 5,
        c_iProc_DirectionNg    = 10,
        c_iProc_IngredReturn   = 11,
    };

    void prepare() override;
    void awaitChoice();
    void followFinger();
    void letGo();
    void bringBack();
    void giveUp();
    void pour(Ref<MG_InIngredAnim> ingred);
    void takeStandAway();

    Ref<MG_InIngredAnim> makeIngred(int number, vec3 place);
    vec3                 placeOf(int number) const;
    void                 send(int number, bool isAway);
    void                 bob();
    void                 ask(INST_CHANGE_COMMAND how);    // the question marks

    std::array<Ref<MG_InIngredAnim>, sc_iIngredMax> m_cmpIngreds;
    std::array<int, sc_iIngredMax>                  m_iPositionNumber{0, 1, 2};
    Ref<MG_InIngredAnim>                            m_cmpCorrect;    // on the pedestal
    Ref<MG_InIngredAnim>                            m_cmpPouring;    // what goes in
    Ref<Object>                                     m_objDai;
    int                                             m_iSelectNumber = 0;
    float                                           m_fFromGoal = 0, m_fBobCounter = 0;
};
