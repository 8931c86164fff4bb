#include "core/EnumName.h"

#include <gtest/gtest.h>

#include "core/ErrorSource.h"
#include "core/PlayMode.h"
#include "core/SolitaireType.h"

TEST(EnumName, FindsMembersAcrossGapsAndNumbersElsewhere) {
    EXPECT_EQ(EnumName(SolitaireType::KLONDIKE_1_CARD), "KLONDIKE_1_CARD");
    EXPECT_EQ(EnumName(SolitaireType::EASY_HIDDEN_TRIPEAKS), "EASY_HIDDEN_TRIPEAKS");
    EXPECT_EQ(EnumName(static_cast<SolitaireType>(4)), "4");
    EXPECT_EQ(EnumName(static_cast<SolitaireType>(-7)), "-7");
    EXPECT_EQ(EnumName(ErrorSource::MAGIC_WAND), "MAGIC_WAND");
    EXPECT_EQ(EnumValue<StartGameOrigin>("ACHIEVEMENTS"), StartGameOrigin::ACHIEVEMENTS);
    EXPECT_EQ(EnumValue<StartGameOrigin>("25"), std::nullopt);
    EXPECT_EQ(EnumMembers<SolitaireType>().size(), 33u);
}
