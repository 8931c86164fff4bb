#include "play/Soundness.h"

#include "board/views/CardUIConnector.h"
#include "engine/controllers/BaseGameController.h"
#include "harness/BoardText.h"

std::string FaultOfBoard(const BaseGameController& game) {
    std::set<int> seen;
    for (const BaseSolitaireObject* container : game.AllContainers()) {
        for (int position = 0; position < container->CardsCount(); ++position) {
            const Card* card = container->Cards[static_cast<size_t>(position)];
            const std::string name = card->ToString() + " in " + WriteContainer(*container);
            if (!seen.insert(card->Id).second) return "twice on the board: " + name;
            if (card->Position != position) return "wrong position: " + name;
            if (card->Container != container) return "names another container: " + name;
        }
    }
    const bool isWhole = game.PlayMode() != PlayMode::ONBOARDING && game.PlayMode() != PlayMode::JOURNEY;
    const int expected = game.Rules->DeckRules.NumberOfCardsInDeck;
    if (isWhole && static_cast<int>(seen.size()) != expected)
        return std::to_string(seen.size()) + " cards instead of " + std::to_string(expected);
    return "";
}

std::string FaultOfPicture(const BaseGameController& game) {
    for (const BaseSolitaireObject* container : game.AllContainers()) {
        auto* place = container->UIConnector();
        if (!place) return "no view of " + WriteContainer(*container);
        for (const Card* card : container->Cards) {
            const auto* view = card->CardUIConnector.get();
            const std::string name = card->ToString() + " in " + WriteContainer(*container);
            if (!view) return "no view of " + name;
            const Vector2 seen = view->Rect().Position();
            const Vector2 due = place->GetAnchoredPositionForCard(card->Position);
            if ((seen - due).Length() > 1)
                return name + " lies at " + Written(seen) + " instead of " + Written(due);
        }
    }
    return "";
}
