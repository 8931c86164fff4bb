/*
 * Builds the objects for the wand's scenes below a given parent: the flying wand with its
 * sparkles, the panel for when no moves are left, and the display of new wands. The helpers create
 * the objects and store references to them in the stage, which is returned by value with all three
 * parts switched off. Icons for new wands are added later, one call for each.
 */
#include "assist/wand/MWStage.h"

#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"

namespace {

using kit::Filling;
using kit::Pinned;
namespace look = kit::look;

constexpr Vector2 MIDDLE{0.5f, 0.5f};
constexpr float WAND = 320, ICON = 220;
constexpr int PARTICLES = 26;
constexpr Color PARTICLE_COLORS[] = {look::GOLD, look::WHITE, Color::Hex(0xFFF3C4), Color::Hex(0xE2C4FF)};

// The group gives its object a common opacity and takes no taps itself.
Group& AddUntouchableGroup(Object& object) {
    Group& group = object.Add<Group>();
    group.SetTakesTaps(false);
    return group;
}

void AddFlight(MWStage& stage, Object& flight) {
    stage.flight = flight;
    Object& wand = Pinned(flight, "Wand", MIDDLE, {}, {WAND, WAND});
    stage.magicWandRT = wand;
    stage.wandCanvasGroup = AddUntouchableGroup(wand);
    stage.glowImage = kit::AddGlow(Pinned(wand, "Light", MIDDLE, {-60, 70}, {}), 620, look::GOLD);
    kit::AddPicture(wand, "wand/wand.svg", {WAND, WAND});
    for (int i = 0; i < PARTICLES; ++i) {
        // The remainder spreads the sizes without random numbers: the first sparkle is 26, the
        // second 33 and the sixth 27, and none exceeds 59.
        Image& particle = kit::AddSparkle(flight, {}, 26.0f + static_cast<float>(i * 7 % 34));
        // The four colours take turns, and each sparkle starts fully transparent.
        particle.SetColor(PARTICLE_COLORS[i % 4].WithAlpha(0));
        stage.particles.emplace_back(particle);
    }
}

void AddNoMoreMoves(MWStage& stage, Object& panel) {
    stage.noMoreMoves = panel;
    stage.noMoreMovesCanvasGroup = AddUntouchableGroup(panel);
    kit::AddShadow(panel, "panel_shadow");
    kit::Shade(kit::AddRounded(Filling(panel, "Plate"), 44, look::WHITE), Color::Hex(0x5B3596),
               Color::Hex(0x351A5E));
    stage.mwButtonAreaRT = Pinned(panel, "Button", {0, 0.5f}, {140, 0}, {190, 190});
    stage.noMoreMovesText =
        kit::AddLabel(Filling(panel, "Title", {270, 36, 36, 140}), "Text", 54, look::WHITE);
    stage.mwExplanationText =
        kit::AddLabel(Filling(panel, "Help", {270, 36, 126, 26}), "Text", 40, look::GOLD);
    stage.mwExplanationText->SetWrapping(true);
}

}  // namespace

MWStage MWStage::Build(Object& parent) {
    MWStage stage;
    AddNoMoreMoves(stage, Pinned(parent, "NoMoreMoves", {0.5f, 0.42f}, {}, {900, 260}));
    AddFlight(stage, Filling(parent, "FlyingWand"));
    stage.reward = Filling(parent, "NewWands");
    stage.rewardCanvasGroup = AddUntouchableGroup(*stage.reward);
    stage.rewardGlowImage = kit::AddRays(*stage.reward, 800, look::GOLD);
    stage.icons = Filling(*stage.reward, "Icons");
    // This comes last, when all three references have been set.
    for (const Ref<Object>& part : {stage.flight, stage.reward, stage.noMoreMoves}) part->SetActive(false);
    return stage;
}

Image& MWStage::AddRewardIcon(int index, int count) const {
    Image& icon = kit::AddPicture(*icons, "wand/wand.svg", {ICON, ICON});
    // Up to five icons stand 130 apart. From six on they move closer so that the row keeps within
    // 700: seven icons stand 100 apart.
    const float step = std::min(130.0f, 700.0f / static_cast<float>(count));
    // Centres the row on zero. Three icons lie at -130, 0 and 130, and a single one lies at 0.
    icon.Rect().SetX((static_cast<float>(index) - static_cast<float>(count - 1) / 2) * step);
    return icon;
}
