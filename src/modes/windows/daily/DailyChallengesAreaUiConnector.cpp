/*
 * Shows the day's trophies after a win and plays the celebration. Build lays out the trophies,
 * each with a glow, a plain cup, a gold cup and a lock that can be faded separately.
 * InitChallengesFromEndGame first sets them to the state before the win, then starts one of two
 * routines, which fade from exactly that state to the new one. Build must therefore have run
 * before it.
 */
#include "modes/windows/daily/DailyChallengesAreaUiConnector.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "modes/windows/daily/DailyChallengeCupUiConnector.h"
#include "runtime/widgets/Button.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr Vector2 CUP = DailyChallengeCupUiConnector::CUP, MIDDLE{0.5f, 0.5f}, TOP{0.5f, 1};
constexpr float FADE = 0.8f, BETWEEN_JUMPS = 0.5f, BEFORE_SOUND = 0.4f;

}  // namespace

DailyChallengesAreaUiConnector& DailyChallengesAreaUiConnector::Build(
    Object& plate, bool isPortrait, const std::function<void()>& trophyClicked) {
    Object& area = kit::Filling(plate, "DailyChallenges");
    auto& made = area.Add<DailyChallengesAreaUiConnector>();
    // The header takes its width from the plate at this moment, so the plate must already have its
    // size when Build is called.
    Object& header =
        kit::Pinned(area, "Header", TOP, {0, isPortrait ? -52.0f : -64.0f}, {plate.Rect().Width() - 60, 90});
    made._focusedDayHeaderText = kit::AddLabel(header, "Text", 44, kit::look::WHITE);
    for (int i = 0; i < CHALLENGES_A_DAY; ++i) {
        const float step = static_cast<float>(i - 1);
        // The step is -1, 0 or 1. In portrait this gives x = -310, 0, 310, and in landscape y =
        // -232, -462, -692, so the first trophy is at the top.
        const Vector2 position = isPortrait ? Vector2{step * 310, -268} : Vector2{0, -462 - step * 230};
        Object& place =
            kit::AlongReading(kit::Pinned(area, "Trophy" + std::to_string(i + 1), TOP, position, CUP));
        place.Rect().SetScale(isPortrait ? 1.1f : 0.86f);
        kit::AddTouchArea(place);
        place.Add<Button>(trophyClicked);
        made._trophies.push_back(AddTrophy(place, i));
    }
    return made;
}

DailyChallengesAreaUiConnector::Trophy DailyChallengesAreaUiConnector::AddTrophy(Object& place,
                                                                                 int challengeId) {
    Trophy trophy;
    trophy.focused = kit::AddGlow(place, 380, Color::Hex(0xFFC45C, 0.8f)).GetObject().Add<Group>();
    trophy.notSolved = DailyChallengeCupUiConnector::AddCup(place, challengeId, false);
    // Both cups share one place. The gold one gets a Group because it fades in over the plain one,
    // which is only switched on or off.
    trophy.solved = DailyChallengeCupUiConnector::AddCup(place, challengeId, true).Add<Group>();
    Object& lock = kit::Pinned(place, "Lock", MIDDLE, {66, -52}, {68, 68});
    kit::AddDisc(lock, Color::Hex(0x2E1233));
    kit::AddIcon(lock, "lock", kit::look::WHITE, 38);
    trophy.lock = lock.Add<Group>();
    return trophy;
}

void DailyChallengesAreaUiConnector::ChangeLanguage() { WindowTexts::SetLabel(_focusedDayHeaderText, ""); }

void DailyChallengesAreaUiConnector::InitChallengesFromEndGame(const DailyChallengesEndGameUiData& data) {
    const bool isDayComplete = data.AllThreeChallengesSolved;
    const int last = CHALLENGES_A_DAY - 1;
    // A complete day celebrates the last trophy whatever the challenge id says. Otherwise the id
    // is clamped, so that it can index the trophies.
    const int won = isDayComplete ? last : std::clamp(data.ChallengeId, 0, last);
    // The trophies begin as they stood before this win. Each solved challenge opens the next.
    bool isOpen = true;
    for (int i = 0; const Trophy& trophy : _trophies) {
        // On a complete day the list of solved challenges is not read at all.
        const bool isSolved = isDayComplete || data.SolvedChallenges.at(static_cast<size_t>(i));
        // The trophy just won counts as unsolved here, so its gold starts at 0 for the routine to
        // fade in. If the second is won after the first, the golds start at 1, 0, 0 and only the
        // third has a lock.
        const bool wasSolved = isSolved && i != won;
        trophy.notSolved->SetActive(!isDayComplete);
        trophy.solved->SetAlpha(wasSolved ? 1 : 0);
        trophy.lock->SetAlpha(isOpen || isSolved ? 0 : 1);
        isOpen = wasSolved;
        ++i;
    }
    // The glow must be lit before the celebration starts, since both routines fade it from 1 to 0.
    FocusOnChallenge(won);
    Start(isDayComplete ? CelebrateDay() : CelebrateChallenge(won, data.NextChallengeId));
}

void DailyChallengesAreaUiConnector::FocusOnChallenge(int challenge) {
    CorvelCommon::ChangeText(_focusedDayHeaderText,
                             CurrentLocalization()->CurrentDailyChallengeNumber(challenge + 1));
    // Exactly one glow is lit, as the index moves on with each trophy. The text counts challenges
    // from one, the list from zero.
    for (int i = 0; const Trophy& trophy : _trophies) trophy.focused->SetAlpha(i++ == challenge ? 1 : 0);
}

Routine DailyChallengesAreaUiConnector::CelebrateDay() {
    // Only the second fade is awaited, so gold and glow change together and the jumps wait until
    // the glow has gone.
    Start(CorvelCommon::FadeCanvasGroup(_trophies.back().solved, FADE, 0, 1, 0));
    co_await CorvelCommon::FadeCanvasGroup(_trophies.back().focused, FADE, 1, 0, 0);
    for (const Trophy& trophy : _trophies) {
        // The jumps are started without waiting for their end, so the trophies follow each other
        // at half a second however long a jump lasts.
        Start(CorvelCommon::JumpEffectCoroutine(trophy.solved->GetObject()));
        co_await Seconds(BETWEEN_JUMPS);
    }
}

Routine DailyChallengesAreaUiConnector::CelebrateChallenge(int won, int next) {
    // Holding a reference across the waits works because the list of trophies grows only in Build.
    const Trophy& trophy = _trophies[static_cast<size_t>(won)];
    Start(CorvelCommon::FadeCanvasGroup(trophy.solved, FADE, 0, 1, FADE));
    Start(PlayTrophyWonSound());
    co_await CorvelCommon::FadeCanvasGroup(trophy.focused, FADE, 1, 0, FADE);
    // With no next challenge in range, the celebration ends with no glow lit.
    if (next < 0 || next >= CHALLENGES_A_DAY) co_return;
    const Trophy& unlocked = _trophies[static_cast<size_t>(next)];
    // A next challenge that was already open or solved shows no lock, so the unlocking and its
    // sound are left out and just the glow moves on.
    if (unlocked.lock->Alpha() > 0) {
        co_await CorvelCommon::FadeCanvasGroup(unlocked.lock, FADE, 1, 0, 0);
        Registry().UIManager->PlaySFX(SoundableActions::DAILY_CHALLENGE_TROPHY_REVEALED);
    }
    co_await CorvelCommon::FadeCanvasGroup(unlocked.focused, FADE, 0, 1, 0);
}

Routine DailyChallengesAreaUiConnector::PlayTrophyWonSound() {
    // The wait sits in a routine of its own so that the sound can fall within the celebration
    // without holding up the fades.
    co_await Seconds(BEFORE_SOUND);
    Registry().UIManager->PlaySFX(SoundableActions::DAILY_CHALLENGE_TROPHY_WON);
}
