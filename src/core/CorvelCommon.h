// Small operations that every room uses.
#pragma once

#include "runtime/Use.h"

class BaseGameRules;
class BaseSolitaireObject;
class Card;
class Cell;
class LocalizationText;
enum class Suit : int;

class CorvelCommon {
  public:
    // Texts in fields (localization/TextFields.cpp)

    // Text, font, size, direction, spacing and material, in this order. With the flag the field is aligned to
    // the side where the language begins.
    static void SetTextField(const Ref<Text>& field, const LocalizationText& data,
                             bool changeAlignmentAccordingToLanguageAlignment = false);
    // The letters as a field shows them. Reversed for fields that draw in the language's direction; not for
    // digits alone and for fields that only draw from left to right.
    static std::string CorrectLetters(const std::string& inputText, bool shouldReverseTheText);
    static std::string CorrectLettersForLowercaseFont(const std::string& inputText,
                                                      bool shouldReverseTheText);
    // Centres a label as the language's letters need it.
    static void SetAlignText(const Ref<Text>& textField);

    // Cards (engine/CardRules.cpp)

    static bool AreSuitsOfOppositeColor(Suit suit1, Suit suit2);
    static std::vector<Suit> GetOppositeColorSuits(Suit suit);
    // Same ranks and suits in the same order.
    static bool AreTwoCardsListsIdentical(const std::vector<Card*>& firstCardsList,
                                          const std::vector<Card*>& secondCardsList);
    // The card directly below; null at the bottom.
    static Card* PreviousCardInContainer(const Card* card);
    // Whether another card lies on this one.
    static bool IsCardOverlappedInPyramid(const std::vector<Cell*>& cells, const BaseGameRules& rules,
                                          const Card* card);
    // The last card on this cell of the game on the table is the one that moves away.
    static bool WillCellBeUnblockedAfterTheMove(int cellId);
    // Of the cells under the card and under its drop zone, how many get free, and how many there are.
    static std::pair<int, int> NumberOfCellsAndCardsMoveCanFreeInPyramid(const Card* card,
                                                                         const BaseSolitaireObject* dropZone);
    static std::vector<Card*> CardsTheMoveCanFreeInPyramid(const Card* card,
                                                           const BaseSolitaireObject* dropZone);
};
