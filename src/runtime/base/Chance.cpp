/*
 * Draws all numbers from one 64-bit Mersenne Twister behind a mutex and shapes the raw bits by
 * hand, since the standard distributions may differ between libraries. Next holds the lock for a
 * single draw, so threads that draw at once share out one sequence between them.
 */
#include "runtime/base/Chance.h"

#include <mutex>
#include <numbers>
#include <random>

namespace runtime {
namespace {

std::mutex lock;

std::mt19937_64& Generator() {
    static std::mt19937_64 generator = [] {
        std::random_device device;
        std::seed_seq seed{device(), device(), device(), device()};
        return std::mt19937_64(seed);
    }();
    return generator;
}

uint64_t Next() {
    const std::lock_guard guard(lock);
    return Generator()();
}

}  // namespace

int Chance::Integer(int lowest, int limit) {
    if (limit <= lowest) return lowest;
    // Widening first keeps the full span of int, up to 2^32 - 1, from overflowing.
    const uint64_t range = static_cast<uint64_t>(int64_t{limit} - lowest);
    // The upper half of a product spreads the 32 random bits evenly enough: the bias is below range / 2^32.
    const uint64_t bits = Next() >> 32;
    return static_cast<int>(lowest + static_cast<int64_t>(bits * range >> 32));
}

// A float holds 24 bits exactly, so the largest result is 1 - 2^-24 and never rounds up to 1.
float Chance::Fraction() { return static_cast<float>(Next() >> 40) * 0x1p-24f; }

Vector2 Chance::UnitVector() {
    const float angle = Fraction() * 2 * std::numbers::pi_v<float>;
    return {std::cos(angle), std::sin(angle)};
}

std::string Chance::Guid() {
    static constexpr char DIGITS[] = "0123456789abcdef";
    std::string guid = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    uint64_t bits = 0;
    int left = 0;
    for (char& letter : guid) {
        if (letter != 'x' && letter != 'y') continue;
        if (left == 0) {
            bits = Next();
            // One draw yields 16 digits, so the 31 placeholders take two.
            left = 16;
        }
        const int digit = static_cast<int>(bits & 15);
        // The y becomes 8, 9, a or b.
        letter = DIGITS[letter == 'y' ? 8 | (digit & 3) : digit];
        bits >>= 4;
        --left;
    }
    return guid;
}

void Chance::SetSeed(uint64_t seed) {
    const std::lock_guard guard(lock);
    Generator().seed(seed);
}

}  // namespace runtime
