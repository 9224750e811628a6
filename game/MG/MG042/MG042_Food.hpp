// A slice of meat with hidden sinews. All have to be found and cut; a stroke beside them only tickles it.
#pragma once
#include "game/MG/frames/MG_Helper.hpp"

class MG042_Sinew;

class MG042_Food : public MG_Helper {
public:
    int   SINEW_MAX   = 3;
    float INPUT_LIMIT = 120;    // 60ths of a second without a cut, then an arrow helps

    // Given by the template.
    Ref<Object>           OBJ_GROUP;    // the meat, with the places where sinews can lie
    Ref<Object>           OBJ_FACE;     // laughs when tickled, and at the end
    List<Ref<Object>>     OBJ_LOCATER;
    int                   p_TateLocatorNum = 0;    // the first ones are cut from top to bottom, the others from side to side
    Template<MG042_Sinew> RES_SINEW;

    static Ref<MG042_Food> Entry(Ref<Object> in_objParent, Template<MG042_Food> in_res);

    void Set_Main();

    const List<Ref<MG042_Sinew>>& GetSinews() const { return m_scrSinew; }

private:
    Routine func_Main();
    void    Set_Sinew();
    bool    hasStroked();
    Routine func_Tickle();

    List<Ref<MG042_Sinew>> m_scrSinew;
    Ref<MG042_Sinew>       m_scrStruck;    // by the last stroke
    Running                m_tickled;
    float                  m_fCount = 0;
    bool                   m_bRests = false;    // a finger is still down from the last stroke: it may be lifted anywhere
};
