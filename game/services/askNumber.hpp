// Device calls that answer with a whole number. None, too, when it is anything else.
#pragma once
#include "engine/device/Device.hpp"
#include <charconv>

inline std::optional<int> numberIn(const DeviceAnswer& answer)
{
    if (!answer) return {};
    const char* const            end    = answer->data() + answer->size();
    int                          number = 0;
    const std::from_chars_result read   = std::from_chars(answer->data(), end, number);
    return read.ec == std::errc() && read.ptr == end ? std::optional(number) : std::nullopt;
}

inline std::optional<int> askNumber(std::string_view operation, const DeviceWords& arguments = {})
{
    return numberIn(callDevice(operation, arguments));
}
