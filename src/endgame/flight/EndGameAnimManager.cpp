/*
 * Carries the cards through the flight with one list of transitions that serves both ends of it.
 * AssignCards fills that list and must run before any step; StartOrEndAnimationStep blends along
 * it, and PrepareAnimationEnd rewrites it for the shrinking. In between, the paths themselves
 * position the cards by the clock.
 */
#include "endgame/flight/EndGameAnimManager.h"

#include "board/layouts/BaseLayoutManager.h"
#include "core/Singletons.h"
#include "core/tables/Dictionaries.h"
#include "runtime/scene/Object.h"

EndGameAnimManager::EndGameAnimManager(EndGameAnimationName endGameAnimationName, const Rectangle& cardsArea)
    : AnimationParameters(Dictionaries::EndGameAnimations()[endGameAnimationName]),
      Paths(AnimationParameters.Paths) {
    FitInto(cardsArea);
}

void EndGameAnimManager::FitInto(const Rectangle& cardsArea) {
    const float cardHeight = Registry().LayoutManager->CardHeightWithScale;
    // PreparePath starts from the original outline each time, so fitting can be repeated for a new
    // area.
    for (EndGamePath& path : Paths) path.PreparePath(cardsArea.Width(), cardHeight);
}

EndGameAnimManager::Transition EndGameAnimManager::FromHere(const Ref<Object>& card, Vector2 destination,
                                                            Vector2 scaleDestination) {
    return {card, card->Rect().LocalPosition().Flat(), destination, card->Rect().Scale().Flat(),
            scaleDestination};
}

void EndGameAnimManager::AssignCards(const std::vector<Ref<Object>>& allCards) {
    _transitions.clear();
    // With 104 cards there are 2 decks, and an outline taking 13 cards per deck gets 26. The
    // outlines together must not ask for more than 52 per deck, because the iterator is not
    // checked against the end.
    const size_t decks = allCards.size() / DECK;
    auto next = allCards.begin();
    for (EndGamePath& path : Paths) {
        const size_t count = static_cast<size_t>(path.NumberOfCardsPerDeck) * decks;
        for (size_t i = 0; i < count; ++i) path.AssignCard(*next++);
        // A second loop is needed because the starting positions depend on how many cards the
        // outline holds in total.
        for (size_t i = 0; i < count; ++i)
            _transitions.push_back(
                FromHere(path.Cards[i], path.GetStartupPos(i), path.GetCardStartupScale().Flat()));
    }
}

void EndGameAnimManager::StartOrEndAnimationStep(float percent) {
    const float done = Clamp01(percent);
    for (const Transition& way : _transitions) {
        way.card->Rect().SetLocalPosition(Lerp(way.origin, way.destination, done));
        way.card->Rect().SetScale(Vector3(Lerp(way.scaleOrigin, way.scaleDestination, done), 1));
    }
}

void EndGameAnimManager::AnimationInit() {
    for (EndGamePath& path : Paths) {
        // Sets the flying scale outright, whatever share the last starting step reached.
        for (const Ref<Object>& card : path.Cards) card->Rect().SetScale(path.GetCardStartupScale());
        path.MarkAnimationStarted();
    }
}

void EndGameAnimManager::NextAnimationStep() {
    for (const EndGamePath& path : Paths) path.NextAnimationStep();
}

void EndGameAnimManager::PrepareAnimationEnd() {
    // With the destination equal to the origin and a target scale of zero, StartOrEndAnimationStep
    // now shrinks each card on the spot.
    for (Transition& way : _transitions)
        way = FromHere(way.card, way.card->Rect().LocalPosition().Flat(), {});
}

void EndGameAnimManager::DisappearCards() {
    // Removes the cards from sight at once, without waiting for a final step at 1.
    for (const Transition& way : _transitions) way.card->Rect().SetScale(0);
}
