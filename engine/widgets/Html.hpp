// A web page as something to read: its headings, paragraphs, lists, emphasis, links and pictures. Whatever else it has is left out.
#pragma once
#include "engine/widgets/Page.hpp"

// The address is the page's own: links and pictures may count from there.
List<Page::Paragraph> readHtml(std::string_view html, const std::string& address);
