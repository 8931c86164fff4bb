// Taps, drags, keys, turns of the screen and suspensions without any sense, at any moment. The numbers are
// fixed, so a failure comes back. PLAY_SECONDS makes it play longer than the daily run has time for.
#include <gtest/gtest.h>

#include <random>

#include "core/EnumName.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "engine/controllers/BaseGameController.h"
#include "play/Soundness.h"
#include "storage/options/OptionsManager.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr double ROUND_SECONDS = 66;  // of the game's own time, shared by all types

class Monkey {
  public:
    explicit Monkey(unsigned number) : _random(number) {}

    void Play(TestGame& game, double seconds) {
        for (double left = seconds; left > 0 && !testing::Test::HasFailure();) {
            const double pause = Pick(4) == 0 ? Fraction() : Fraction() * 0.1;
            Act(game);
            // Whoever finds the way out starts again.
            if (!game.IsRunning()) game.Start();
            if (!game.Program().IsSuspended()) game.Advance(pause);
            if (!game.IsRunning()) game.Start();
            left -= pause;
            if (!game.IsDealt()) continue;
            EXPECT_EQ(FaultOfBoard(game.Game()) + LastingFault(game, left), "") << Story() << game.Board();
        }
        if (game.Program().IsSuspended()) game.Resume();
    }

    // What it did last.
    std::string Story() const {
        std::string story;
        for (const std::string& action : _last) story += action + "\n";
        return story;
    }

  private:
    void Tell(std::string action) {
        action = std::to_string(Clock::Now()) + " " + action;
        _last.push_back(std::move(action));
        if (_last.size() > 40) _last.pop_front();
    }
    static std::string Text(Vector2 place) {
        return std::to_string(std::lround(place.x)) + " " + std::to_string(std::lround(place.y));
    }
    // Cards may glide for a moment; what lies wrong for longer stays wrong.
    std::string LastingFault(const TestGame& game, double left) {
        const std::string fault = game.IsMoving() ? "" : FaultOfPicture(game.Game());
        if (fault.empty()) {
            _faultSince = left;
        } else if (fault != _fault) {
            _faultSince = left;
            Tell("(now something lies wrong)");
        }
        _fault = fault;
        return _faultSince - left > 1.5 ? fault : "";
    }
    int Pick(int limit) { return static_cast<int>(_random() % static_cast<unsigned>(limit)); }
    double Fraction() { return static_cast<double>(_random() % 1000) / 1000; }
    Vector2 Place(Vector2 size) {
        return {static_cast<float>(Fraction()) * size.x, static_cast<float>(Fraction()) * size.y};
    }

    void Act(TestGame& game) {
        const int kind = Pick(100);
        const Vector2 size = game.Program().ScreenSize(), from = Place(size), to = Place(size);
        if (game.Program().IsSuspended()) {
            Tell("resume");
            game.Resume();
        } else if (kind < 45) {
            Tell("tap " + Text(from));
            game.TapAt(from);
        } else if (kind < 80) {
            Tell("drag " + Text(from) + " to " + Text(to));
            game.DragAt(from, to);
        } else if (kind < 94) {
            constexpr Key KEYS[] = {Key::ESCAPE, Key::P, Key::U, Key::BACKSPACE, Key::H, Key::SPACE};
            const int key = Pick(std::size(KEYS));
            Tell("key " + std::to_string(key));
            game.PressKey(KEYS[key]);
        } else if (kind < 95) {
            ChangeSetting(game);
        } else if (kind < 97) {
            const int width = Pick(3) == 0 ? 600 + Pick(1400) : static_cast<int>(size.y);
            const int height = Pick(3) == 0 ? 600 + Pick(1400) : static_cast<int>(size.x);
            Tell("resize " + std::to_string(width) + " " + std::to_string(height));
            game.Resize(width, height);
        } else {
            Tell("suspend");
            game.Suspend();
        }
    }

    // Only from a window, so never while a card is held.
    void ChangeSetting(TestGame& game) {
        if (!game.IsDealt() || game.Screen().IsDragInProcess()) return;
        const Singletons& registry = *Singletons::Instance();
        OptionsManager& options = *registry.OptionsManager;
        const int kind = Pick(14);
        Tell("setting " + std::to_string(kind));
        using enum OptionType;
        constexpr OptionType SWITCHES[] = {SHOW_STATUS_BAR, SHOW_TIME,  SHOW_SCORE, MARK_DRAGGABLE_CARDS,
                                           SHOW_DROP_ZONES, DARK_MODE,  MAGIC_WAND, LOCK_BOTTOM_MENU,
                                           RIGHT_HANDED,    DISABLE_TAP};
        if (kind < static_cast<int>(std::size(SWITCHES))) {
            options.ChangeOption(SWITCHES[kind]);
        } else if (kind == 10) {
            options.ChangeVisualOption(CARD_FRONT, 19 + Pick(2));
        } else if (kind == 11) {
            options.ChangeVisualOption(CARD_BACK, Pick(2) ? 300 : 317);
        } else if (kind == 12) {
            registry.UIManager->MarkRebildLayoutForAdaptiveAd();
        } else {
            const auto languages = EnumMembers<Language>();
            registry.GameManager->ChangeLanguage(
                languages[static_cast<size_t>(Pick(static_cast<int>(languages.size())))],
                LanguageChangeOrigin::OPTIONS);
        }
    }

    std::mt19937 _random;
    std::deque<std::string> _last;
    std::string _fault;
    double _faultSince = 0;  // in seconds left
};

TEST(Chance, NothingBreaksWhateverIsTouched) {
    const char* asked = std::getenv("PLAY_SECONDS");
    const auto types = EnumMembers<SolitaireType>();
    const int rounds = asked ? static_cast<int>(std::ceil(std::atof(asked) / ROUND_SECONDS)) : 1;
    TestGame game;
    // The first second counts too.
    game.Launch();
    Monkey(0).Play(game, 1);
    for (int round = 0; round < rounds && !HasFailure(); ++round) {
        for (const SolitaireType type : types) {
            SCOPED_TRACE(EnumName(type) + ", round " + std::to_string(round));
            game.Deal(type, 3 + round);
            Monkey monkey(static_cast<unsigned>(type) + 1 + static_cast<unsigned>(round) * 1000);
            monkey.Play(game, ROUND_SECONDS / static_cast<double>(types.size()));
            game.Settle();
            EXPECT_EQ(FaultOfBoard(game.Game()) + FaultOfPicture(game.Game()), "")
                << monkey.Story() << game.Board();
            for (const std::string& error : game.errors) ADD_FAILURE() << error << "\n" << monkey.Story();
            if (HasFailure()) break;
        }
    }
}

}  // namespace
