// What is known of the device's games service. On a desk there is none, so nobody is ever signed in.
#pragma once
#include "game/Menu/Jisseki/Menu_JissekiTbl.hpp"
#include "game/gameflow/Table/zefaChallenge_Tbl.hpp"
#include <string>

// Settings: what the service calls each achievement and leaderboard. Of those without an identifier it hears nothing.
struct AITEM {
    static inline std::array<std::string, size_t(eJISSEKI_LIST::_MAX)> items;
};
struct LITEM {
    static inline std::array<std::string, size_t(zefaChallenge_Tbl::GetTblMax())> items;    // by row of the challenge table
};

class ktAchieve {
public:
    enum class eLoginState { NONE = 0, OK = 1, ERROR = -1, ING = 10, MAX = 11 };    // ING: signing in or out

    static bool isThere();    // this device has one

    static bool        isConnect() { return m_bConnect; }
    static void        setConnect(bool bConnect) { m_bConnect = bConnect; }
    static eLoginState getLoginState() { return m_eState; }
    static void        setLoginState(eLoginState eState) { m_eState = eState; }

    // Progress that the service has not confirmed yet. Until it has, no more is sent.
    static bool isSendEnable() { return m_nSendCnt == 0; }
    static void addSendCnt() { m_nSendCnt = std::min(m_nSendCnt + 1, getItemNum()); }
    static void subSendCnt() { m_nSendCnt = std::max(m_nSendCnt - 1, 0); }
    static void clrSendCnt() { m_nSendCnt = 0; }

    static int         getItemNum() { return int(AITEM::items.size()); }
    static std::string getItem(int idx);                           // empty beyond the last
    static int         getIndexFromName(std::string_view name);    // 0 for an unknown one

    static const std::string& getPlayerName() { return m_sPlayerName; }
    static void               setPlayerName(std::string_view name) { m_sPlayerName = name; }

    // The notice for who asks for the service's screens without being signed in.
    static const std::string& getNotLoginTitle() { return m_NotLoginTitle; }
    static const std::string& getNotLoginText() { return m_NotLoginText; }
    static const std::string& getNotLoginBtn() { return m_NotLoginBtn; }
    static void               setNotLoginTitle(std::string_view text) { m_NotLoginTitle = text; }
    static void               setNotLoginText(std::string_view text) { m_NotLoginText = text; }
    static void               setNotLoginBtn(std::string_view text) { m_NotLoginBtn = text; }
    static bool               getDialogShow() { return m_DislogShow; }
    static void               setDialogShow() { m_DislogShow = true; }
    static void               clrDialogShow() { m_DislogShow = false; }

private:
    static inline bool        m_bConnect = false, m_DislogShow = false;
    static inline eLoginState m_eState   = eLoginState::NONE;
    static inline int         m_nSendCnt = 0;
    static inline std::string m_sPlayerName, m_NotLoginTitle, m_NotLoginText, m_NotLoginBtn;
};

struct ktLB {
    static int         getItemNum() { return int(LITEM::items.size()); }
    static std::string getItem(int idx);
};
