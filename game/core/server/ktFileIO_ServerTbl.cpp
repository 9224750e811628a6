#include "game/core/server/ktFileIO_ServerTbl.hpp"
#include "engine/content/Files.hpp"
#include <sstream>

FILE_SERVER_TBL::FILE_SERVER_TBL(std::string strFileName, Checksum clsChecksum)
    : m_strFileName(std::move(strFileName)), m_uiCrc(std::strtoul(clsChecksum.digest.substr(0, 8).c_str(), nullptr, 16)),
      m_clsChecksum(std::move(clsChecksum))
{}

// A line for each package: name, size, digest.
static List<FILE_SERVER_TBL> readTable(const std::string& path)
{
    std::string text;
    readFile(path, text);
    std::istringstream    lines(text);
    List<FILE_SERVER_TBL> rows;
    std::string           name;
    for (Checksum sum; lines >> name >> sum.size >> sum.digest;) rows.emplace_back(name, sum);
    return rows;
}

List<FILE_SERVER_TBL>& ktFileIO_ServerTbl::getFileServerTbl()
{
    static List<FILE_SERVER_TBL> s_clsFileSeverTbl_Array = readTable("packages/mini-games.txt");
    return s_clsFileSeverTbl_Array;
}

List<FILE_SERVER_TBL>& ktFileIO_ServerTbl::getFileServerTbl_Title()
{
    static List<FILE_SERVER_TBL> s_clsFileSeverTbl_Title_Array = readTable("packages/titles.txt");
    return s_clsFileSeverTbl_Title_Array;
}

const FILE_SERVER_TBL* ktFileIO_ServerTbl::Find(std::string_view strFileName)
{
    const std::string_view name = strFileName.substr(strFileName.rfind('/') + 1);
    for (const auto* const table : {&getFileServerTbl(), &getFileServerTbl_Title()})
        for (const FILE_SERVER_TBL& row : *table)
            if (row.m_strFileName == name) return &row;
    return nullptr;
}

uint32_t ktFileIO_ServerTbl::Get_CRC(std::string_view strFileName)
{
    const FILE_SERVER_TBL* const row = Find(strFileName);
    return row ? row->m_uiCrc : 0;
}

bool ktFileIO_ServerTbl::Is_UseAssetBundle(std::string_view strFileName) { return _KT_SYSINC::_SERVER_LOAD && Find(strFileName); }
