// The quota: a row of pale icons, one for each attempt. Each judged attempt puts its mark on the next one, and the share of OK marks
// is the grade. A scene has one row at most; without it nothing happens, and all counts are 0.
#pragma once
#include "engine/Component.hpp"

class MG_Count : public Component {
public:
    float P_X_BASE_POS = 0, P_Y_BASE_POS = 288;
    float ICON_BASE_SIZE_X = 1.7f, ICON_BASE_SIZE = 1.7f;    // of the whole row

    // From so many icons on they stand further apart.
    int NORMA_MAX_BAR_S_NUM = 3, NORMA_MAX_BAR_M_NUM = 5, NORMA_MAX_BAR_L_NUM = 11;

    Ref<Object> p_BarObjL, p_BarObjM, p_BarObjS;    // behind the icons, hidden

    static void Load(Ref<Object> in_OyaObj);
    static bool isLoaded() { return bool(g_TaskData); }
    static void SetInit(int max);    // the first call counts; a single attempt or a challenge has no quota
    static void SetInit(int max, const List<int>& /*ipatTbl*/) { SetInit(max); }
    static bool CheckInitEnd() { return getMgCntMax() > 0; }
    static void Release();

    static void plusMgCnt() { mark(OK); }
    static void plusNormalMgCnt() { mark(NORMAL); }
    static void plusLittleNGMgCnt() { mark(LITTLE_NG); }
    static void missMgCnt() { mark(NG); }
    static void minusMgCnt();    // takes the last mark back

    static int getMgCntNow() { return g_TaskData ? g_TaskData->s_SetNormaNum : 0; }
    static int getMgCntMax() { return g_TaskData ? int(g_TaskData->s_IconData.size()) : 0; }
    static int getMgCntMaru();    // the OK marks

    // The marks' pictures, for a game that shows them elsewhere too; none before SetInit().
    static Template<> GetObj_plusMgCnt() { return picture(OK); }
    static Template<> GetObj_plusNormalMgCnt() { return picture(NORMAL); }
    static Template<> GetObj_plusLittleNGMgCnt() { return picture(LITTLE_NG); }
    static Template<> GetObj_missMgCnt() { return picture(NG); }
    static void       SetAlpha(Ref<Object> ModelData, float alpha);

    // The row keeps its place and its one set of icons.
    static void SetPos(auto&&...) {}
    static void SetLimitLeft(auto&&...) {}
    static void changeMgCnt(auto&&...) {}
    static void changeMgCntChalleng(auto&&...) {}

    void created() override;

private:
    enum Mark { OK, NG, NORMAL, LITTLE_NG };    // the last digit of its file

    static Template<> picture(Mark kind);
    static void       mark(Mark kind);

    void        layOut(int max);
    Ref<Object> putIcon(Template<> icon, vec3 place, float size);
    void        setSize(Ref<Object> icon, float size) const;

    static inline Ref<MG_Count> g_TaskData;

    List<Ref<Object>> s_IconData;
    List<Mark>        s_NormaOX;
    int               s_SetNormaNum = 0;
};
