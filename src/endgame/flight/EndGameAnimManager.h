// The flight of the cards of one win: onto the outlines of a figure, along them, and away. It tells nobody
// when it is done; the end-of-game screen owns all timing.
#pragma once

#include "endgame/flight/EndGameAnimationParameters.h"

enum class EndGameAnimationName : int;

class EndGameAnimManager {
  public:
    static constexpr size_t DECK = 52;

    // The area is square, with its pivot in the lower left corner; the cards are its children.
    EndGameAnimManager(EndGameAnimationName endGameAnimationName, const Rectangle& cardsArea);
    // Draws the figure into another area, after the screen was turned. Each card keeps its outline.
    void FitInto(const Rectangle& cardsArea);

    // Shares out whole decks among the outlines, and notes where each card is and where it joins the figure.
    void AssignCards(const std::vector<Ref<Object>>& allCards);
    // Puts every card between where it was noted (0) and where it is to go (1).
    void StartOrEndAnimationStep(float percent);

    // --- The procession
    void AnimationInit();
    void NextAnimationStep();

    // --- The end: each card shrinks where it is
    void PrepareAnimationEnd();
    void DisappearCards();

    const EndGameAnimationParameters& AnimationParameters;
    std::vector<EndGamePath> Paths;

  private:
    struct Transition {
        Ref<Object> card;
        Vector2 origin, destination;
        Vector2 scaleOrigin, scaleDestination;
    };
    static Transition FromHere(const Ref<Object>& card, Vector2 destination, Vector2 scaleDestination);

    std::vector<Transition> _transitions;
};
