/*
 * Mixes two numbers into one by folding the halves of their 128-bit product together.
 */
#pragma once

#include <cstdint>

// Two numbers well shaken together.
inline uint64_t Mix(uint64_t a, uint64_t b) {
    const auto product = static_cast<unsigned __int128>(a ^ 0x9E3779B97F4A7C15) * (b ^ 0xD6E8FEB86659FD93);
    return static_cast<uint64_t>(product) ^ static_cast<uint64_t>(product >> 64);
}
