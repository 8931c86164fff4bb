#include "endgame/windows/result/RibbonCards.h"

#include <numbers>

#include "board/AudioManager.h"
#include "board/views/CardPicture.h"
#include "core/Singletons.h"
#include "core/common/Span.h"
#include "engine/cards/Rank.h"
#include "engine/cards/Suit.h"
#include "runtime/layout/Easing.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Places.h"

namespace {

constexpr float PI = std::numbers::pi_v<float>;
constexpr Vector2 CARD{250, 350};
constexpr std::array<Suit, RibbonCards::CARDS> SUITS = {Suit::CLUB, Suit::DIAMOND, Suit::SPADE, Suit::HEART};
constexpr float FAN_RADIUS = 720, FAN_STEP = 18;  // units, degrees
constexpr float ENTRY = 0.55f, BETWEEN_CARDS = 0.13f;

struct Pose {
    Vector2 position;
    float angle = 0, scale = 1;
};

Pose RestOf(int card) {
    const float degrees = (static_cast<float>(card) - 1.5f) * FAN_STEP, turn = degrees * PI / 180;
    return {{0.9f * FAN_RADIUS * std::sin(turn), FAN_RADIUS * (std::cos(turn) - 1)}, -degrees};
}

Pose Between(const Pose& from, const Pose& to, Ease ease, float time) {
    const float done = Easing(ease)(0, 1, Clamp01(time));
    return {Lerp(from.position, to.position, done), Lerp(from.angle, to.angle, done),
            Lerp(from.scale, to.scale, done)};
}

// Where the card is at TIME, from 0 to 1, of its entry.
Pose PoseAt(RibbonCardsAnimationsType type, int card, float time) {
    using enum RibbonCardsAnimationsType;
    const Pose rest = RestOf(card), middle{};
    const float side = card < 2 ? -1.0f : 1.0f;
    switch (type) {
        case JUMP_FROM_SIDES: {
            Pose pose = Between({{side * 1300, -150}, side * -100}, rest, Ease::OUT_QUADRATIC, time);
            pose.position.y += 260 * std::sin(time * PI);
            return pose;
        }
        case DROP_FROM_TOP:
            return Between({rest.position + Vector2{0, 1100}}, rest, Ease::OUT_BOUNCE, time);
        case SCALE_IN:
            return Between({rest.position - Vector2{0, 120}, rest.angle, 0}, rest, Ease::OUT_BACK, time);
        case SPREAD:
            return Between({{0, -330}}, rest, Ease::OUT_BACK, time);
        case FLY_FROM_SIDE_AND_ROTATE:
            return Between({{1700, 200}, rest.angle - 540}, rest, Ease::OUT_CUBIC, time);
        case SCALE_IN_AND_SPREAD:
            if (time < 0.4f) return Between({{}, 0, 0}, middle, Ease::OUT_CUBIC, time / 0.4f);
            return Between(middle, rest, Ease::IN_OUT_CUBIC, (time - 0.4f) / 0.6f);
    }
    return rest;
}

void Show(Object& card, const Pose& pose) {
    card.SetActive(true);
    card.Rect().SetPosition(pose.position);
    card.Rect().SetAngle(pose.angle);
    card.Rect().SetScale(pose.scale);
}

}  // namespace

RibbonCards& RibbonCards::BuildAces(Object& place) {
    std::vector<Ref<Object>> aces;
    for (const Suit suit : SUITS) {
        Object& card = kit::Pinned(place, "Ace", {0.5f, 0.5f}, {}, CARD);
        card.Add<CardPicture>().SetSprite(Registry().UIManager->GetCardSprite(suit, Rank::ACE, true));
        aces.emplace_back(card);
    }
    return Build(place, std::move(aces));
}

RibbonCards& RibbonCards::Build(Object& place, std::vector<Ref<Object>> cards) {
    auto& made = place.Add<RibbonCards>();
    made._cards = std::move(cards);
    for (const Ref<Object>& card : made._cards) card->SetActive(false);
    return made;
}

Routine RibbonCards::Play(RibbonCardsAnimationsType type) {
    for (int card = 0; card < std::ssize(_cards); ++card) {
        Start(Enter(type, card));
        co_await Seconds(BETWEEN_CARDS);
    }
    co_await Seconds(ENTRY - BETWEEN_CARDS);
}

Routine RibbonCards::Enter(RibbonCardsAnimationsType type, int card) {
    Object& object = *_cards[static_cast<size_t>(card)];
    Registry().AudioManager->PlayRibbonCardSound(card);
    for (const Span span(ENTRY); !span.IsOver();) {
        Show(object, PoseAt(type, card, span.Progress()));
        co_await NextFrame();
    }
    Show(object, RestOf(card));
}

void RibbonCards::ShowAtRest() {
    for (int card = 0; const Ref<Object>& object : _cards) Show(*object, RestOf(card++));
}
