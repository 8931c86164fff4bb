// Stock and waste, packed small: which of the cards dealt to the stock are left, and how many of them have
// passed to the waste.
#pragma once

#include <bit>
#include <cstdint>
#include <vector>

#include "search/Mix.h"

class BaseGameController;
class Card;

struct TalonRules {
    int cardsPerDeal = 0;  // 0: no waste
    bool isUnlimited = false;
};

// The cards of waste and stock, in the order in which they are dealt.
std::vector<const Card*> TalonCards(const BaseGameController& game);

struct Talon {
    // As it lies in that game now; its bits count the cards of TalonCards.
    static Talon Of(const BaseGameController& game);

    uint64_t left = 0;    // bit 0 is the card that is dealt first
    uint8_t dealt = 0;    // cards below this bit lie on the waste
    uint8_t redeals = 0;  // still allowed, when they are limited

    uint64_t Waste() const { return dealt >= 64 ? left : left & ((uint64_t{1} << dealt) - 1); }
    uint64_t Stock() const { return left & ~Waste(); }
    int Count() const { return std::popcount(left); }

    // Each card that taps on the stock can bring to the top of the waste, with the taps it takes.
    template <class Visit>
    void ForEachReachable(const TalonRules& rules, Visit visit) const {
        Talon talon = *this;
        uint64_t seen = 0;
        int passes = dealt == 0 ? 1 : 0;  // that began at the first card
        for (int draws = 0;; ++draws) {
            if (const uint64_t waste = talon.Waste()) {
                const int top = 63 - std::countl_zero(waste);
                const uint64_t card = uint64_t{1} << top;
                if (!(seen & card)) {
                    seen |= card;
                    visit(draws, top);
                }
            }
            uint64_t stock = talon.Stock();
            if (stock) {
                int last = 0;
                for (int i = 0; i < rules.cardsPerDeal && stock; ++i) {
                    last = std::countr_zero(stock);
                    stock &= stock - 1;
                }
                talon.dealt = static_cast<uint8_t>(last + 1);
            } else {
                // After one whole pass from the start nothing new comes.
                const bool isWhole = passes > 0;
                if (!talon.left || (rules.isUnlimited ? isWhole : talon.redeals == 0)) return;
                if (!rules.isUnlimited) --talon.redeals;
                talon.dealt = 0;
                ++passes;
            }
        }
    }

    // Plays the card at TOP, which DRAWS taps bring up.
    void Take(const TalonRules& rules, int draws, int top) {
        if (!rules.isUnlimited) {
            for (int passing = std::popcount(Stock());; passing = Count()) {
                draws -= (passing + rules.cardsPerDeal - 1) / rules.cardsPerDeal + 1;
                if (draws < 0) break;
                --redeals;
            }
        }
        dealt = static_cast<uint8_t>(top + 1);
        left &= ~(uint64_t{1} << top);
    }

    // Equal for talons from which the same cards can be reached.
    uint64_t Key(const TalonRules& rules) const {
        if (!rules.isUnlimited) return Mix(left, dealt + (uint64_t{redeals} << 8));
        if (rules.cardsPerDeal == 1) return left;
        // How far the pass has come matters only when the next pass would show other cards than this one.
        const bool isOnBeat = !Stock() || std::popcount(Waste()) % rules.cardsPerDeal == 0;
        return Mix(left, isOnBeat ? 0 : dealt);
    }
};
