#include "engine/net/Http.hpp"
#include <curl/curl.h>

static constexpr const char* THIS_MACHINE[] = {"127.0.0.1", "localhost", "[::1]"};

// Empty for what is no address. The last of several counts from those before it.
static std::string partOf(const std::vector<std::string>& addresses, CURLUPart which)
{
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    for (const std::string& address : addresses)
        if (curl_url_set(parts.get(), CURLUPART_URL, address.c_str(), 0)) return {};

    char* found = nullptr;
    if (curl_url_get(parts.get(), which, &found, 0)) return {};
    const std::string part = found;
    curl_free(found);
    return part;
}

// Asks curl itself for the host, so that "http://127.0.0.1@elsewhere" fools nobody.
bool isOnThisMachine(const std::string& address) { return std::ranges::count(THIS_MACHINE, partOf({address}, CURLUPART_HOST)) > 0; }

std::string addressFrom(const std::string& page, const std::string& link) { return partOf({page, link}, CURLUPART_URL); }

struct Request::Transfer {
    CURLM*      driver = curl_multi_init();
    CURL*       line   = curl_easy_init();
    size_t      mostBytes;
    std::string answer, error;
    bool        done = false;

    ~Transfer()
    {
        curl_multi_remove_handle(driver, line);
        curl_easy_cleanup(line);
        curl_multi_cleanup(driver);
    }

    static size_t receive(char* bytes, size_t, size_t count, void* self)
    {
        Transfer& transfer = *static_cast<Transfer*>(self);
        if (transfer.answer.size() + count > transfer.mostBytes) {
            transfer.error = "the answer is too long";
            return 0;
        }
        transfer.answer.append(bytes, count);
        return count;
    }

    std::string escaped(const std::string& text) const
    {
        char* const       made = curl_easy_escape(line, text.data(), int(text.size()));
        const std::string safe = made;
        curl_free(made);
        return safe;
    }
};

Request::Request(const std::string& address, Limits limits) : m_transfer(std::make_unique<Transfer>())
{
    CURL* const line      = m_transfer->line;
    const bool  isLocal   = isOnThisMachine(address);
    m_transfer->mostBytes = limits.bytes;
    curl_easy_setopt(line, CURLOPT_URL, address.c_str());
    curl_easy_setopt(line, CURLOPT_PROTOCOLS_STR, isLocal ? "https,http" : "https");
    curl_easy_setopt(line, CURLOPT_REDIR_PROTOCOLS_STR, "https");
    curl_easy_setopt(line, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(line, CURLOPT_MAXREDIRS, 5L);
    curl_easy_setopt(line, CURLOPT_FAILONERROR, 1L);
    curl_easy_setopt(line, CURLOPT_NOSIGNAL, 1L);
    curl_easy_setopt(line, CURLOPT_QUICK_EXIT, 1L);    // a request that is dropped doesn't wait for a name to be looked up
    curl_easy_setopt(line, CURLOPT_TIMEOUT_MS, long(limits.seconds * 1000));
    curl_easy_setopt(line, CURLOPT_WRITEFUNCTION, Transfer::receive);
    curl_easy_setopt(line, CURLOPT_WRITEDATA, m_transfer.get());
    if (isLocal) curl_easy_setopt(line, CURLOPT_NOPROXY, "*");
    curl_multi_add_handle(m_transfer->driver, line);
}

Request::Request(const std::string& address, Limits limits, const Form& post) : Request(address, limits)
{
    std::string body;
    for (const auto& [name, value] : post) body += (body.empty() ? "" : "&") + m_transfer->escaped(name) + '=' + m_transfer->escaped(value);
    curl_easy_setopt(m_transfer->line, CURLOPT_COPYPOSTFIELDS, body.c_str());
}

Request::~Request() = default;

bool Request::isDone()
{
    Transfer& transfer = *m_transfer;
    if (transfer.done) return true;

    int left = 0;
    curl_multi_perform(transfer.driver, &left);
    if (const CURLMsg* const end = curl_multi_info_read(transfer.driver, &left)) {
        transfer.done = true;
        if (end->data.result != CURLE_OK && transfer.error.empty()) transfer.error = curl_easy_strerror(end->data.result);
    }
    return transfer.done;
}

float Request::progress() const
{
    if (m_transfer->done) return 1;
    curl_off_t size = -1;
    curl_easy_getinfo(m_transfer->line, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &size);
    return float(m_transfer->answer.size()) / float(size > 0 ? size_t(size) : m_transfer->mostBytes);
}

const std::string& Request::error() const { return m_transfer->error; }
const std::string& Request::answer() const { return m_transfer->answer; }
