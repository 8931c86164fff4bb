/*
 * Turns one fixed table of tutorial pages into the pages of a single game. Each row of the table
 * names the games it serves, a picture, a kind and its sentences as pointers to members of
 * BaseLocalization. HowToPlayPages picks the rows of one game in table order and reads their
 * sentences from the texts it is given. MoveLimitPages cuts the part about moving several cards
 * out of that result and puts a refusal in front, so it depends on which pages stand next to the
 * table page.
 */
#include "tutorials/rules/TutorialPageTable.h"

#include "core/SolitaireType.h"
#include "core/common/Lists.h"
#include "localization/BaseLocalization.h"

namespace {

using enum SolitaireType;
using enum TutorialPageSetup::Kind;
using T = BaseLocalization;
using Games = std::vector<SolitaireType>;

// Holds no finished text, only where to find it, so the same rows serve whatever BaseLocalization
// the caller passes. Rows fills the fields by position, so their order cannot change without
// changing the whole table.
struct Row {
    // A page that several games share is written once and names them all here. A game that no row
    // names gets an empty list of pages, not an error.
    Games games;
    // A bare pointer is enough, because Rows fills it with string literals, which last as long as
    // the program.
    const char* picture;
    // Is not just handed on to the page: TIP puts a label before the text, and MoveLimitPages
    // finds its place by TABLE.
    TutorialPageSetup::Kind kind;
    // Kept in reading order. Several games can point to one sentence, as Klondike, Spider and
    // FreeCell do with TheGoalOfTheGameText, so rewording it changes the pages of them all.
    std::vector<std::string T::*> sentences;
};

// A game has the pages that name it, in this order.
std::vector<Row> Rows() {
    // Rows name this list where the number of dealt cards makes no difference, and a single game
    // where it does. KLONDIKE_1_CARD collects eight pages that way and KLONDIKE_3_CARDS seven,
    // since the tip that ends the block names only the first. Rows copy the list, so it may end
    // with this function.
    const Games KLONDIKE_GAMES{KLONDIKE_1_CARD, KLONDIKE_3_CARDS};
    // Apart from the list above because the pictures differ, even where the sentences are the
    // same. The goal page also tells the difference from the classic game before it states the
    // goal.
    const Games DOUBLE_KLONDIKE_GAMES{DOUBLE_KLONDIKE_1_CARD, DOUBLE_KLONDIKE_3_CARDS};
    // These games have no GOAL page: their goal is the second sentence of the first page, which is
    // a RULE. Code that reads the pages must not expect a GOAL at the front.
    const Games VEGAS_GAMES{VEGAS_1_CARD, VEGAS_3_CARDS};
    // Only the goal page is shared. The five others are written once for each number of suits, as
    // the pictures differ, though the last two have the same sentence in all three games.
    // EASY_SPIDERETTE and SIMPLE_SIMON borrow some of these sentences but have rows of their own.
    const Games SPIDER_GAMES{SPIDER_SUIT1, SPIDER_SUIT2, SPIDER_SUIT4};
    // The shared rows show the classic pictures to both games. The texts part at the empty pile,
    // where SCORPION speaks of a king sequence and EASY_SCORPION of any sequence.
    const Games SCORPION_GAMES{SCORPION, EASY_SCORPION};
    // After a goal page and a foundation page of their own, the three games share seven rows.
    // Among these, the amount of cards, the TABLE and the worked example must stay next to each
    // other in this order, because MoveLimitPages copies the pages on both sides of the table.
    const Games FREECELL_GAMES{CLASSIC_FREECELL, MEDIUM_FREECELL, EASY_FREECELL};
    // Has the same three neighbours as FreeCell, with its own table picture and example. The row
    // on empty piles, which differs between the two games, comes after them and so stays out of
    // MoveLimitPages.
    const Games EIGHT_OFF_GAMES{EIGHTOFF, EASY_EIGHTOFF};
    // The games differ only in the last of their four pages, which says whether ace and king are
    // in sequence.
    const Games GOLF_GAMES{CLASSIC_GOLF, EASY_GOLF};
    // The order of the rows counts, not the number in a picture's name: the page with Screenshot5
    // comes second, before Screenshot2 to Screenshot4. It is also the one page that differs
    // between the three games, by the passes through the stock.
    const Games PYRAMID_GAMES{CLASSIC_PYRAMID, MEDIUM_PYRAMID, EASY_PYRAMID};
    // These games differ in their pictures alone, so the sentences after the goal are listed
    // twice, and a change to one list has to be made in the other. The matching rule and its
    // example are the ones Golf uses.
    const Games TRIPEAKS_GAMES{EASY_TRIPEAKS, EASY_HIDDEN_TRIPEAKS};
    // One of the six pages differs between the games, the one on moves between piles.
    const Games FORTY_THIEVES_GAMES{FORTY_THIEVES, JOSEPHINE};
    // The page on moves between piles is written for each game. The Russian one shares its
    // sentence with Scorpion, so rewording it changes both.
    const Games YUKON_GAMES{CLASSIC_YUKON, ALASKA_SOLITAIRE, RUSSIAN_SOLITAIRE};
    const Games MEMORY_GAMES{MEMORY, EASY_MEMORY};
    // clang-format off
    return {
        // Klondike
        {KLONDIKE_GAMES, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {DOUBLE_KLONDIKE_GAMES, "", GOAL,
            {&T::DoubleKlondikeDifferenceFromClassicKlondike, &T::TheGoalOfTheGameText}},
        {KLONDIKE_GAMES, "classicKlondikeScreenshot1", RULE,
            {&T::CardsOrderInFoundationText}},
        {DOUBLE_KLONDIKE_GAMES, "doubleKlondikeScreenshot1", RULE,
            {&T::CardsOrderInFoundationText}},
        {{KLONDIKE_1_CARD}, "classicKlondikeTurn1Screenshot2", RULE,
            {&T::TapTheStockToDealOneCardToTheWaste, &T::TopCardOfWasteText,
             &T::TapStockToRetrieveCardsBackToItText}},
        {{DOUBLE_KLONDIKE_1_CARD}, "doubleKlondikeTurn1Screenshot2", RULE,
            {&T::TapTheStockToDealOneCardToTheWaste, &T::TopCardOfWasteText,
             &T::TapStockToRetrieveCardsBackToItText}},
        {{KLONDIKE_3_CARDS}, "classicKlondikeTurn3Screenshot2", RULE,
            {&T::TapTheStockToDealThreeCardsToTheWaste, &T::TapStockToRetrieveCardsBackToItText}},
        {{DOUBLE_KLONDIKE_3_CARDS}, "doubleKlondikeTurn3Screenshot2", RULE,
            {&T::TapTheStockToDealThreeCardsToTheWaste, &T::TapStockToRetrieveCardsBackToItText}},
        {KLONDIKE_GAMES, "classicKlondikeScreenshot3", RULE,
            {&T::BuildingPilesByAlternateColorText}},
        {DOUBLE_KLONDIKE_GAMES, "doubleKlondikeScreenshot3", RULE,
            {&T::BuildingPilesByAlternateColorText}},
        {{KLONDIKE_1_CARD}, "classicKlondikeTurn1Screenshot4", RULE,
            {&T::GroupOfCardsCanBeMovedTogetherText}},
        {{KLONDIKE_3_CARDS}, "classicKlondikeTurn3Screenshot4", RULE,
            {&T::GroupOfCardsCanBeMovedTogetherText}},
        {{DOUBLE_KLONDIKE_1_CARD}, "doubleKlondikeTurn1Screenshot4", RULE,
            {&T::GroupOfCardsCanBeMovedTogetherText}},
        {{DOUBLE_KLONDIKE_3_CARDS}, "doubleKlondikeTurn3Screenshot4", RULE,
            {&T::GroupOfCardsCanBeMovedTogetherText}},
        {{KLONDIKE_1_CARD}, "classicKlondikeTurn1Screenshot5", RULE,
            {&T::OrderedKingSequenceMayBeMovedToEmptyPileText}},
        {{KLONDIKE_3_CARDS}, "classicKlondikeTurn3Screenshot5", RULE,
            {&T::OrderedKingSequenceMayBeMovedToEmptyPileText}},
        {{DOUBLE_KLONDIKE_1_CARD}, "doubleKlondikeTurn1Screenshot5", RULE,
            {&T::OrderedKingSequenceMayBeMovedToEmptyPileText}},
        {{DOUBLE_KLONDIKE_3_CARDS}, "doubleKlondikeTurn3Screenshot5", RULE,
            {&T::OrderedKingSequenceMayBeMovedToEmptyPileText}},
        {KLONDIKE_GAMES, "classicKlondikeScreenshot6", RULE,
            {&T::SomeCardsAreHiddenAtTheGameStartText}},
        {DOUBLE_KLONDIKE_GAMES, "doubleKlondikeScreenshot6", RULE,
            {&T::SomeCardsAreHiddenAtTheGameStartText}},
        {{KLONDIKE_1_CARD}, "", TIP,
            {&T::FlipAllCardsTipText}},

        // Vegas
        {{VEGAS_1_CARD}, "vegasKlondikeTurn1Screenshot1", RULE,
            {&T::Vegas1CardRulesSummaryText, &T::VegasGoalToGetAsManyPointsAsPossible}},
        {{VEGAS_3_CARDS}, "vegasKlondikeTurn3Screenshot1", RULE,
            {&T::Vegas3CardsRulesSummaryText, &T::VegasGoalToGetAsManyPointsAsPossible}},
        {VEGAS_GAMES, "vegasKlondikeScreenshot2", RULE,
            {&T::VegasScoreSystemText}},
        {VEGAS_GAMES, "vegasKlondikeScreenshot3", RULE,
            {&T::VegasCumulativeScoreText}},

        // Easthaven
        {{EASTHAVEN}, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {{EASTHAVEN}, "easthavenScreenshot1", RULE,
            {&T::CardsOrderInFoundationText}},
        {{EASTHAVEN}, "easthavenScreenshot2", RULE,
            {&T::TapStockToDealOneCardToEachPileText}},
        {{EASTHAVEN}, "easthavenScreenshot3", RULE,
            {&T::BuildingPilesByAlternateColorText}},
        {{EASTHAVEN}, "easthavenScreenshot4", RULE,
            {&T::GroupOfCardsCanBeMovedTogetherText}},
        {{EASTHAVEN}, "easthavenScreenshot5", RULE,
            {&T::AnySequenceMayBeMovedToEmptyPileText}},
        {{EASTHAVEN}, "easthavenScreenshot6", RULE,
            {&T::SomeCardsAreHiddenAtTheGameStartText}},

        // Spider
        {SPIDER_GAMES, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {{SPIDER_SUIT1}, "spider1SuitScreenshot1Prefab", RULE,
            {&T::OrderedSetSentAutomaticlyToFoundationText}},
        {{SPIDER_SUIT2}, "spider2SuitScreenshot1Prefab", RULE,
            {&T::SameSuitOrderedSetSentAutomaticlyToFoundationText}},
        {{SPIDER_SUIT4}, "spider4SuitScreenshot1Prefab", RULE,
            {&T::SameSuitOrderedSetSentAutomaticlyToFoundationText}},
        {{SPIDER_SUIT1}, "spider1SuitScreenshot2Prefab", RULE,
            {&T::SpiderOrderedSetExplanationText}},
        {{SPIDER_SUIT2}, "spider2SuitScreenshot2Prefab", RULE,
            {&T::SpiderOrderedSetText}},
        {{SPIDER_SUIT4}, "spider4SuitScreenshot2Prefab", RULE,
            {&T::SpiderOrderedSetText}},
        {{SPIDER_SUIT1}, "spider1SuitScreenshot3Prefab", RULE,
            {&T::Spider1MoveBetweenPilesRuleText, &T::Spider1SuitExampleMoveText}},
        {{SPIDER_SUIT2}, "spider2SuitScreenshot3Prefab", RULE,
            {&T::MoveBetweenPilesSpiderRuleText, &T::Spider2SuitExampleMoveText}},
        {{SPIDER_SUIT4}, "spider4SuitScreenshot3Prefab", RULE,
            {&T::MoveBetweenPilesSpiderRuleText, &T::Spider4SuitExampleMoveText}},
        {{SPIDER_SUIT1}, "spider1SuitScreenshot4Prefab", RULE,
            {&T::AnySequenceMayBeMovedToEmptyPileText}},
        {{SPIDER_SUIT2}, "spider2SuitScreenshot4Prefab", RULE,
            {&T::AnySequenceMayBeMovedToEmptyPileText}},
        {{SPIDER_SUIT4}, "spider4SuitScreenshot4Prefab", RULE,
            {&T::AnySequenceMayBeMovedToEmptyPileText}},
        {{SPIDER_SUIT1}, "spider1SuitScreenshot5Prefab", RULE,
            {&T::TapStockToDealOneCardToEachPileText}},
        {{SPIDER_SUIT2}, "spider2SuitScreenshot5Prefab", RULE,
            {&T::TapStockToDealOneCardToEachPileText}},
        {{SPIDER_SUIT4}, "spider4SuitScreenshot5Prefab", RULE,
            {&T::TapStockToDealOneCardToEachPileText}},

        // Spiderette
        {{EASY_SPIDERETTE}, "", GOAL,
            {&T::SpideretteExplanationText, &T::TheGoalOfTheGameText}},
        {{EASY_SPIDERETTE}, "spideretteScreenshot1Prefab", RULE,
            {&T::SpiderOrderedSetExplanationText, &T::Spider1MoveBetweenPilesRuleText,
             &T::OrderedSetSentAutomaticlyToFoundationText}},
        {{EASY_SPIDERETTE}, "spideretteScreenshot2Prefab", RULE,
            {&T::AnySequenceMayBeMovedToEmptyPileText, &T::TapStockToDealOneCardToEachPileText}},

        // Simple Simon
        {{SIMPLE_SIMON}, "", GOAL,
            {&T::SimpleSimonDifferenceFromSpider, &T::TheGoalOfTheGameText}},
        {{SIMPLE_SIMON}, "simpleSimonScreenshot1Prefab", RULE,
            {&T::SameSuitOrderedSetSentAutomaticlyToFoundationText}},
        {{SIMPLE_SIMON}, "simpleSimonScreenshot2Prefab", RULE,
            {&T::SpiderOrderedSetText}},
        {{SIMPLE_SIMON}, "simpleSimonScreenshot3Prefab", RULE,
            {&T::MoveBetweenPilesSpiderRuleText, &T::Spider2SuitExampleMoveText}},
        {{SIMPLE_SIMON}, "simpleSimonScreenshot4Prefab", RULE,
            {&T::AnySequenceMayBeMovedToEmptyPileText}},

        // Scorpion
        {SCORPION_GAMES, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {SCORPION_GAMES, "classicScorpionScreenshot2Prefab", RULE,
            {&T::CardsGoAutomaticlyToFoundation}},
        {SCORPION_GAMES, "classicScorpionScreenshot3Prefab", RULE,
            {&T::OrderedSetMustNotBeCoveredText}},
        {{SCORPION}, "classicScorpionScreenshot4Prefab", RULE,
            {&T::RussianMoveBetweenPilesText}},
        {{EASY_SCORPION}, "easyScorpionScreenshot4Prefab", RULE,
            {&T::RussianMoveBetweenPilesText}},
        {{SCORPION}, "classicScorpionScreenshot5Prefab", RULE,
            {&T::OrderedKingSequenceMayBeMovedToEmptyPileText}},
        {{EASY_SCORPION}, "easyScorpionScreenshot5Prefab", RULE,
            {&T::AnySequenceMayBeMovedToEmptyPileText}},
        {{SCORPION}, "classicScorpionScreenshot6Prefab", RULE,
            {&T::ScorpionStockRuleText}},
        {{EASY_SCORPION}, "easyScorpionScreenshot6Prefab", RULE,
            {&T::ScorpionStockRuleText}},

        // FreeCell
        {{CLASSIC_FREECELL}, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {{MEDIUM_FREECELL}, "", GOAL,
            {&T::TheGoalOfTheGameText, &T::MediumFreecellExplanationText}},
        {{EASY_FREECELL}, "", GOAL,
            {&T::TheGoalOfTheGameText, &T::EasyFreecellExplanationText}},
        {{CLASSIC_FREECELL}, "classicFreecellScreenshot1Prefab", RULE,
            {&T::CardsOrderInFoundationText}},
        {{MEDIUM_FREECELL}, "mediumFreecellScreenshot1Prefab", RULE,
            {&T::CardsOrderInFoundationText}},
        {{EASY_FREECELL}, "easyFreecellScreenshot1Prefab", RULE,
            {&T::CardsOrderInFoundationText}},
        {FREECELL_GAMES, "freecellScreenshot2Prefab", RULE,
            {&T::FreecellCellsExplanationText, &T::FreecellAnyCardCanGoToCellExplanationText}},
        {FREECELL_GAMES, "freecellScreenshot3Prefab", RULE,
            {&T::MoveBetweenPilesFreecellRuleText}},
        {FREECELL_GAMES, "freecellScreenshot4Prefab", RULE,
            {&T::AlternateColorSequenceText}},
        {FREECELL_GAMES, "", RULE,
            {&T::FreecellAmountOfCardsThatCanBeMovedText}},
        {FREECELL_GAMES, "freecellSuperMoveTablePrefab", TABLE,
            {&T::FreecellWhenCardsAreMovedToAnEmptyPileThePileWontCountAsEmptyText}},
        {FREECELL_GAMES, "freecellScreenshot6Prefab", RULE,
            {&T::FreecellAmountOfCardsThatCanBeMovedExampleText}},
        {FREECELL_GAMES, "", TIP,
            {&T::TipOfAlmostAllFreecellGamesAreSolvableText}},

        // Eight Off
        {EIGHT_OFF_GAMES, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {EIGHT_OFF_GAMES, "eightOffScreenshot1Prefab", RULE,
            {&T::CardsOrderInFoundationText}},
        {EIGHT_OFF_GAMES, "eightOffScreenshot2Prefab", RULE,
            {&T::EightoffCellsText, &T::FreecellAnyCardCanGoToCellExplanationText}},
        {EIGHT_OFF_GAMES, "eightOffScreenshot3Prefab", RULE,
            {&T::EightOffMoveBetweenPilesText}},
        {EIGHT_OFF_GAMES, "", RULE,
            {&T::FreecellAmountOfCardsThatCanBeMovedText}},
        {EIGHT_OFF_GAMES, "eightOffSuperMoveTablePrefab", TABLE,
            {&T::FreecellWhenCardsAreMovedToAnEmptyPileThePileWontCountAsEmptyText}},
        {EIGHT_OFF_GAMES, "eightOffScreenshot5Prefab", RULE,
            {&T::EightOffAmountOfCardsThatCanBeMovedExampleText}},
        {{EIGHTOFF}, "classicEightOffScreenshot5Prefab", RULE,
            {&T::ClassicEightOffEmptyPileText}},
        {{EASY_EIGHTOFF}, "easyEightOffScreenshot5Prefab", RULE,
            {&T::AnyCardMayBeMovedToEmptyPileText}},

        // Golf
        {GOLF_GAMES, "", GOAL,
            {&T::GolfGoalText}},
        {GOLF_GAMES, "classicGolfScreenshot1Prefab", RULE,
            {&T::TapStockToDealOneCardToFoundationText}},
        {GOLF_GAMES, "classicGolfScreenshot2Prefab", RULE,
            {&T::GolfMatchingRuleText, &T::TheSuitOrColorDoesntMatter, &T::GolfMatchingRuleExampleText}},
        {{CLASSIC_GOLF}, "", RULE,
            {&T::GolfAceAndKingArentSequenceText}},
        {{EASY_GOLF}, "easyGolfScreenshot3Prefab", RULE,
            {&T::GolfAceAndKingAreSequenceText}},

        // Pyramid
        {PYRAMID_GAMES, "", GOAL,
            {&T::PyramidGoalText}},
        {{CLASSIC_PYRAMID}, "classicPyramidScreenshot5Prefab", RULE,
            {&T::PyramidOnePassThroughStockNoPercentageText}},
        {{MEDIUM_PYRAMID}, "mediumPyramidScreenshot5Prefab", RULE,
            {&T::PyramidTwoPassesThroughStockNoPercentageText}},
        {{EASY_PYRAMID}, "easyPyramidScreenshot5Prefab", RULE,
            {&T::PyramidUnlimitedPassesThroughStockText}},
        {PYRAMID_GAMES, "pyramidScreenshot2Prefab", RULE,
            {&T::PyramidMoveToFoundationRuleText, &T::OnlyUncoveredCardsText, &T::PyramidWasteCardText}},
        {PYRAMID_GAMES, "pyramidScreenshot3Prefab", RULE,
            {&T::TheSuitOrColorDoesntMatter, &T::PyramidPairingRulesText}},
        {PYRAMID_GAMES, "pyramidScreenshot4Prefab", RULE,
            {&T::PyramidJacksQueensAndKingsRuleText}},

        // TriPeaks
        {TRIPEAKS_GAMES, "", GOAL,
            {&T::TripeaksGoalText}},
        {{EASY_TRIPEAKS}, "classicTripeaksScreenshot1Prefab", RULE,
            {&T::TapStockToDealOneCardToFoundationText}},
        {{EASY_HIDDEN_TRIPEAKS}, "hiddenTripeaksScreenshot1Prefab", RULE,
            {&T::TapStockToDealOneCardToFoundationText}},
        {{EASY_TRIPEAKS}, "classicTripeaksScreenshot2Prefab", RULE,
            {&T::GolfMatchingRuleText, &T::TheSuitOrColorDoesntMatter, &T::GolfMatchingRuleExampleText,
             &T::OnlyUncoveredCardsText}},
        {{EASY_HIDDEN_TRIPEAKS}, "hiddenTripeaksScreenshot2Prefab", RULE,
            {&T::GolfMatchingRuleText, &T::TheSuitOrColorDoesntMatter, &T::GolfMatchingRuleExampleText,
             &T::OnlyUncoveredCardsText}},
        {{EASY_TRIPEAKS}, "classicTripeaksScreenshot3Prefab", RULE,
            {&T::AceAndKingMayBePlacedUponEachOtherText}},
        {{EASY_HIDDEN_TRIPEAKS}, "hiddenTripeaksScreenshot3Prefab", RULE,
            {&T::AceAndKingMayBePlacedUponEachOtherText}},

        // Forty Thieves
        {FORTY_THIEVES_GAMES, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {FORTY_THIEVES_GAMES, "fortyThievesScreenshot1Prefab", RULE,
            {&T::CardsOrderInFoundationText}},
        {FORTY_THIEVES_GAMES, "fortyThievesScreenshot2Prefab", RULE,
            {&T::FortyThievesStockRuleText, &T::TopCardOfWasteText}},
        {{FORTY_THIEVES}, "fortyThievesScreenshot3Prefab", RULE,
            {&T::FortyThievesMoveBetweenPilesText}},
        {{JOSEPHINE}, "josephineScreenshot3Prefab", RULE,
            {&T::JosephineMoveBetweenPilesText}},
        {FORTY_THIEVES_GAMES, "fortyThievesScreenshot4Prefab", RULE,
            {&T::AnyCardMayBeMovedToEmptyPileText}},
        {FORTY_THIEVES_GAMES, "", TIP,
            {&T::TipOfAutomoveOptionInFortyThievesText}},

        // Yukon
        {YUKON_GAMES, "", GOAL,
            {&T::TheGoalOfTheGameText}},
        {YUKON_GAMES, "yukonScreenshot1Prefab", RULE,
            {&T::CardsOrderInFoundationText}},
        {{CLASSIC_YUKON}, "yukonScreenshot2Prefab", RULE,
            {&T::YukonMoveBetweenPilesText}},
        {{ALASKA_SOLITAIRE}, "alaskaScreenshot2Prefab", RULE,
            {&T::AlaskaMoveBetweenPilesText}},
        {{RUSSIAN_SOLITAIRE}, "russianScreenshot2Prefab", RULE,
            {&T::RussianMoveBetweenPilesText}},
        {YUKON_GAMES, "yukonScreenshot3Prefab", RULE,
            {&T::UnorderedKingSequenceMayBeMovedToEmptyPileText}},

        // Memory
        {MEMORY_GAMES, "", GOAL,
            {&T::MemoryDescription}},
        {MEMORY_GAMES, "memoryScreenshot1Prefab", RULE,
            {&T::MemoryFlippingRules1, &T::MemoryFlippingRules2}},
    };
    // clang-format on
}

}  // namespace

// Pages come out in table order, so moving a row in Rows moves the page for the player. The
// strings are copies, and the result does not depend on TEXTS afterwards.
std::vector<TutorialPageSetup> HowToPlayPages(SolitaireType type, const BaseLocalization& texts) {
    // Built at the first call and kept for the rest of the program. Later calls may bring other
    // texts, because the rows hold none themselves.
    static const std::vector<Row> rows = Rows();
    std::vector<TutorialPageSetup> pages;
    for (const Row& row : rows) {
        if (!Contains(row.games, type)) continue;
        // Goes directly before the sentences with nothing added between, so any space has to come
        // with the label.
        const std::string label = row.kind == TIP ? texts.TipWithColon() : "";
        std::vector<std::string> sentences;
        // Here the language is settled: the pointer picks the member, and TEXTS supplies its
        // words.
        for (const auto sentence : row.sentences) sentences.push_back(texts.*sentence);
        // The first Vegas page, for example, hands over two sentences, the summary of the rules
        // and the goal, with a blank line as separator. The values follow the field order of
        // TutorialPageSetup.
        pages.push_back({row.picture, label + texts.InLines(std::move(sentences), "\n\n"), row.kind});
    }
    return pages;
}

// Answers a refused move with five pages: the refusal, a heading and three pages about the limit.
// Only the FreeCell and Eight Off games have a TABLE page; for the others the list is empty, and
// the caller must expect that.
std::vector<TutorialPageSetup> MoveLimitPages(SolitaireType type, const BaseLocalization& texts,
                                              const std::string& refusal) {
    const std::vector<TutorialPageSetup> rules = HowToPlayPages(type, texts);
    // Compares the kind of each page and stops at the first TABLE. For CLASSIC_FREECELL that is
    // index 6 of nine pages, for EIGHTOFF index 5 of eight.
    const auto table = std::ranges::find(rules, TABLE, &TutorialPageSetup::kind);
    // Has to come before the copy below, since std::prev and std::next need a real page to start
    // from. They also need a page on each side of the table; without one after it, the range would
    // run past the end.
    if (table == rules.end()) return {};
    std::vector<TutorialPageSetup> pages = {
        {"", refusal, REFUSAL}, {"", texts.FreecellExplanationHowIsTheCalculationDoneText, HEADING}};
    // The rules explain the limit with the table and the two pages round it.
    std::copy(std::prev(table), std::next(table, 2), std::back_inserter(pages));
    // For CLASSIC_FREECELL the copy took indexes 5, 6 and 7, as the end of the range, 8, is left
    // out. The order is now refusal, heading, amount, table and example.
    return pages;
}
