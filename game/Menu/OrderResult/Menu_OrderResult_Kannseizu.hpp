// The dish on the customer's table: under its cloche at first, then eaten bite by bite.
#pragma once
#include "engine/Component.hpp"
#include "game/Menu/RecipeResult/Menu_RecipeFood_Combi.hpp"

class Menu_Window;

// Where a bite falls, in pixels from the foot of a dish of FOOD_MOGU_SIZE.
struct FOOD_MOGU_TBL {
    vec3 m_vec3Pos, m_vec3Rot;
};

class Menu_OrderResult_Kannseizu : public Component {
public:
    using Files = Menu_RecipeFood_Combi::Files;

    static constexpr vec2  FOOD_MOGU_SIZE{500, 190};
    static constexpr float F_SCALE_FOOD_MOGU = 1.8f;
    static constexpr float FRAME_CLOCHE_MOVE = 15, FRAME_FOOD_IN = 15;
    static constexpr float FUTA_MOVE_JUMP_Y = 10;    // futa: the lid
    static constexpr vec3  VEC_POS_FUTA_OUT{-20, 20, 0};
    static constexpr vec3  VEC_ROT_FUTA_OUT{0, 0, 120};

    // Given by the template.
    Ref<Object>       m_objIcon_Oya;    // the whole cloche
    Ref<Object>       m_objCloche_FoodPos;
    List<Ref<Object>> m_objCloche_Array;    // its parts; 2 is the lid
    Template<>        m_objMask_Prefab;

    static Ref<Menu_OrderResult_Kannseizu> Entry(RECIPE_NO_DEF eRecipeNo, Template<> objPrefab, const COMBI_LOAD_DATA& clsCombiLoad,
                                                 const Files& objFileData_Kannseizu_Main, const Files& objFileData_Kannseizu_Sub,
                                                 Ref<Object> objOya, vec3 vec3Pos_Food, vec3 vec3Rot_Food, vec3 vec3Sca_Food);

    void start() override;
    void frame() override;

    void ReleaseKannseizu() { destroy(object); }
    bool Is_AnimEnd() const { return m_iProc == IDLE; }
    void Set_FoodRot(vec3 vec3Rot) { m_compCombi->object->angles = vec3Rot; }

    void SetRecipeFood_EatStart(int /*iEatMax*/, float /*fMoguLen*/, vec3 /*vec3MoguSca*/) { m_iProc = IDLE; }
    void SetRecipeFood_EatPer(float fPerNow, float fPerMax) { m_compCombi->SetObj_FoodEatPer_Effect(fPerNow, fPerMax); }
    void SetRecipeFood_Eat(bool bSeOn, int iFoodMoguCnt);    // the bite of that number, from 0

    void Set_ClocheToujyou() {}
    void Set_ClocheFuta_Open() { m_iProc = LIFT_LID; }
    void SetClocheActive(bool bOnOff);
    void SetFoodActive(bool bOnOff);    // the bites go, and no more come
    void SetFoodFadeIn(vec3 vec3Pos, vec3 vec3Rot, vec3 vec3Sca);
    bool Is_FoodInEnd() const { return m_iProc >= IDLE; }

private:
    enum : int { FIRST_FRAME = 0, SET_LAYERS = 1, LIFT_LID = 20, WAIT_LID = 21, FADE_IN = 30, WAIT_FADE_IN = 31, IDLE = 80 };
    static constexpr size_t LID = 2;

    void liftLid();
    void spreadBites();
    void fadeFoodIn();
    void setFoodLayer(bool isEaten);

    RECIPE_NO_DEF   m_eRecipeNo = RECIPE_NO_DEF::NONE;
    COMBI_LOAD_DATA m_clsCombiLoad;
    Files           m_objFileData_Kannseizu_OrderResult, m_objFileData_Kannseizu_OrderResult_Sub;
    vec3            m_vec3Pos_Food{0}, m_vec3Rot_Food{0}, m_vec3Sca_Food{1};

    Ref<Menu_RecipeFood_Combi> m_compCombi;
    Ref<Object>                m_objMoguOya, m_objFood_Oya;
    Ref<Menu_Window>           m_compMenuWindow;

    int   m_iProc  = FIRST_FRAME;
    float m_fFrame = 0;
};
