#include "endgame/windows/result/RewardProgressBar.h"

#include "core/common/CorvelCommon.h"
#include "core/common/Span.h"
#include "rewards/themes/ThemesRewardsEndGameUiData.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Texts.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float BADGE = 104, BADGE_X = 391, TRACK = 734, TRACK_HEIGHT = 34, TRACK_Y = -14;
// Both ends of the track lie under the badges. The fill touches the next badge only when its level is
// reached.
constexpr float HIDDEN_END = 22, LENGTH_REWARD_NOT_REACHED = 672, LENGTH_REWARD_REACHED = 706;
constexpr float SHORTEST_SLIDE = 25;
constexpr float FADE_IN = 0.3f, HOLD = 0.7f, SLIDE = 0.5f, FADE_OUT = 0.5f;
constexpr Vector2 MIDDLE{0.5f, 0.5f};

}  // namespace

RewardProgressBar& RewardProgressBar::Build(Object& place) {
    auto& made = place.Add<RewardProgressBar>();
    made._group = place.Add<Group>();
    made._group->SetTakesTaps(false);
    const auto at = [&](const char* name, Vector2 position, Vector2 size) -> Object& {
        return kit::AlongReading(kit::Pinned(place, name, MIDDLE, position, size));
    };
    made._header =
        kit::AddLabel(at("Header", {-141, 36}, {364, 50}), "Text", 30, kit::look::LABEL, kit::ReadingStart());
    made._wins =
        kit::AddLabel(at("Wins", {185, 36}, {276, 50}), "Text", 30, kit::look::WHITE, kit::ReadingEnd());
    Object& track = kit::FlippedForReading(at("Track", {0, TRACK_Y}, {TRACK, TRACK_HEIGHT}));
    kit::AddRounded(track, TRACK_HEIGHT / 2 - 1, kit::look::DIMMER);
    Object& fill = kit::Pinned(track, "Fill", {0, 0.5f}, {}, {TRACK_HEIGHT, TRACK_HEIGHT});
    fill.Rect().SetPivot({0, 0.5f});
    kit::AddRounded(fill, TRACK_HEIGHT / 2 - 1, kit::look::WHITE);
    fill.Add<Tint>().SetLinear(Color::Hex(0x35C9A0), Color::Hex(0x9AF0CF), 0);
    made._fill = fill;
    made._currentLevel = at("CurrentLevel", {-BADGE_X, TRACK_Y + 4}, {BADGE, BADGE});
    made._nextLevel = at("NextLevel", {BADGE_X, TRACK_Y + 4}, {BADGE, BADGE});
    kit::AddGlow(*made._nextLevel, 2 * BADGE, kit::look::GOLD.WithAlpha(0.5f));
    made.Hide();
    return made;
}

Object& RewardProgressBar::AddLevelBadge(Object& parent, int level, bool isGolden) {
    const char* art = isGolden ? "endgame/level_gold.svg" : "endgame/level_silver.svg";
    Object& badge = kit::AddPicture(parent, art, {BADGE, BADGE}).GetObject();
    Text& number = kit::AddText(badge, "Level", kit::Role::STATS_VALUE);
    number.SetColor(isGolden ? kit::look::ON_GOLD : kit::look::TEXT);
    number.SetMargins(CorvelCommon::LevelNumberOffsetInsideBadge(level));
    if (level != 0) number.SetText(std::to_string(level));
    return badge;
}

Routine RewardProgressBar::ShowWin(ThemesRewardsEndGameUiData levels) {
    const BaseLocalization& texts = *CurrentLocalization();
    const int wins = levels.CurrentNumberOfWinsForTheLevel, total = levels.TotalNumberOfWinToLevelUp;
    GetObject().SetActive(true);
    WindowTexts::SetText(_header, texts.RewardProgress);
    WindowTexts::SetText(_wins, levels.NewRewardUnlocked ? "" : texts.LevelNumberOfWins(wins, total));
    if (levels.NewRewardUnlocked) {
        _header->GetObject().Parent()->Rect().SetX(0);
        _header->SetAlign(HorizontalAlign::CENTER);
    }
    AddLevelBadge(*_currentLevel, levels.CurrentRewardNumber, false);
    AddLevelBadge(*_nextLevel, levels.NextRewardNumber, true);

    const auto lengthAt = [total](int won) {
        return LENGTH_REWARD_NOT_REACHED *
               Clamp01(static_cast<float>(won) / static_cast<float>(std::max(1, total)));
    };
    const float start = lengthAt(wins - 1);
    const float end = levels.NewRewardUnlocked ? LENGTH_REWARD_REACHED : lengthAt(wins);
    const float distance = std::max(SHORTEST_SLIDE, end - start);
    SetFill(start);
    co_await CorvelCommon::FadeCanvasGroup(_group, FADE_IN, 0, 1, 0);
    co_await Seconds(HOLD);
    for (const Span span(SLIDE); !span.IsOver();) {
        SetFill(start + distance * span.Progress());
        co_await NextFrame();
    }
    SetFill(start + distance);
}

void RewardProgressBar::SetFill(float length) { _fill->Rect().SetWidth(HIDDEN_END + length); }

Routine RewardProgressBar::FadeOut() { return CorvelCommon::FadeCanvasGroup(_group, FADE_OUT, 1, 0, 0); }

void RewardProgressBar::Hide() {
    _group->SetAlpha(0);
    GetObject().SetActive(false);
}

Vector2 RewardProgressBar::NextLevelPosition() const { return _nextLevel->Rect().WorldPosition(); }
