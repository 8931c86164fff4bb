#include "telemetry/configuration/PullResponse.h"

#include "ads/BannerAdMode.h"
#include "ads/MediationProduct.h"
#include "assist/MagicWandMode.h"
#include "core/EnumName.h"
#include "core/common/CorvelCommon.h"
#include "core/conductor/GameManagerData.h"
#include "runtime/base/Encoding.h"
#include "telemetry/Reporting.h"

using namespace reporting;

namespace {

constexpr int LONGEST_SUB_REGION = 6;
constexpr int MOST_WANDS = 10;
constexpr int LONGEST_WAND_COOLDOWN = 86'400;
constexpr int DEFAULT_INTERSTITIAL_INTERVAL = 120;
constexpr int64_t LOWEST_ADMOB_UNIT = 1'000'000;
constexpr int LONGEST_LEVELPLAY_UNIT = 64;

bool IsWithin(int value, int lowest, int highest) { return value >= lowest && value <= highest; }

// Tells the owner, who has no other way to find the slip.
void Require(bool isFulfilled, const char* demand) {
    if (!isFulfilled) throw std::invalid_argument(demand);
}

// The stored form of a rule. Throws std::invalid_argument for an invalid one.
MonetizationConfig RowOf(const PullAdConfigRule& rule) {
    const auto shortBanner = EnumValue<BannerAdMode>(rule.banshort.value_or(""));
    const auto longBanner = EnumValue<BannerAdMode>(rule.banlong.value_or(""));
    Require(shortBanner.has_value(), R"(banshort must be "TOP", "BOTTOM" or "NONE")");
    Require(longBanner.has_value(), R"(banlong must be "TOP", "BOTTOM" or "NONE")");
    Require(rule.interunit.has_value(), "interunit is missing");
    const std::string mediation(WithoutBlanks(rule.mediation.value_or("")));
    Require(!rule.mediation || mediation == "0" || mediation == "1", R"(mediation must be "0" or "1")");
    Require(IsWithin(rule.dlow, 0, rule.dhigh), "dlow must be from 0 to dhigh");
    Require(IsWithin(rule.clow, 0, rule.chigh), "clow must be from 0 to chigh");
    if (rule.dlow == rule.dhigh)
        CorvelCommon::LogInfo("A rule of advertising covers no day, since its dhigh equals its dlow");
    if (!rule.mediation) throw std::runtime_error("mediation is missing in a rule of advertising");

    MonetizationConfig row;
    row.dLow = rule.dlow;
    row.dHigh = rule.dhigh;
    row.cLow = rule.clow;
    row.cHigh = rule.chigh;
    row.mediationProduct = mediation == "1" ? MediationProduct::IS : MediationProduct::ADMOB;
    row.bannerModeShort = *shortBanner;
    row.bannerModeLong = *longBanner;
    row.interIntervals = CorvelCommon::ParseCommaSeparatedValues(rule.interinterval, {});
    if (row.interIntervals.empty()) {
        row.interIntervals = {DEFAULT_INTERSTITIAL_INTERVAL};
        CorvelCommon::LogInfo("A rule of advertising has no interinterval in whole seconds, so it is 120");
    }
    row.interUnit = *rule.interunit;
    if (row.mediationProduct == MediationProduct::IS) {
        Require(TextLength(row.interUnit) <= LONGEST_LEVELPLAY_UNIT, "interunit is too long");
    } else {
        Require(ParseInteger64(row.interUnit).value_or(0) >= LOWEST_ADMOB_UNIT,
                "interunit must be a number of at least seven digits");
    }
    return row;
}

void ApplyWand(const PullResponse& reply, GameManagerData& player) {
    const auto mode = static_cast<MagicWandMode>(reply.mwMode);
    if (IsEnumMember(mode)) player._mwMode = mode == MagicWandMode::DEFAULT ? MagicWandMode::OFF : mode;
    if (IsWithin(reply.mwRefillAmount, 1, MOST_WANDS)) {
        if (player._mwMode == MagicWandMode::MENU_BAR) player._mwMenuBarRefillAmount = reply.mwRefillAmount;
        if (player._mwMode == MagicWandMode::STANDALONE)
            player._mwStandaloneRefillAmount = reply.mwRefillAmount;
    }
    if (IsWithin(reply.mwRefillTimes, 1, MOST_WANDS)) player._mwAllowedRefillTimes = reply.mwRefillTimes;
    if (IsWithin(reply.mwCooldown, 1, LONGEST_WAND_COOLDOWN)) player._mwCooldownInSeconds = reply.mwCooldown;
}

}  // namespace

void PullResponse::ApplyTo(GameManagerData& player) const {
    ++player._numberOfThraskPulls;
    player._reviewOfferDays =
        CorvelCommon::ParseCommaSeparatedValues(reviewDay, {60, 90, 120, 240, 360, 540, 720});
    const std::string country(WithoutBlanks(cc)), subRegion(WithoutBlanks(reg));
    if (TextLength(country) == 2) player._cachedRegion = UpperCase(country);
    if (!reg.empty() && TextLength(subRegion) <= LONGEST_SUB_REGION)
        player._cachedSubRegion = UpperCase(subRegion);
    if (IsWithin(bi, 0, 1)) player._cachedIsThraskActive = bi == 1;
    if (IsWithin(st, 0, 1)) player._cachedIsWendleActive = st == 1;
    if (stb >= 1) player._wendleEventBufferSize = stb;
    if (stm >= 0) player._wendleMaxSendsPerDay = stm;
    player._cachedAbTestId = std::to_string(abTestId);
    if (mci >= 0) player._monetizationConfigId = mci;
    if (epoch >= 1) player._secondsDiffFromServer = epoch / 1000 - CorvelCommon::CurrentEpochForUtc();
    player._shouldRecord = slRecord == 1;
    ApplyWand(*this, player);

    if (auto rows = ParseAdConfigs(adConfigs); !rows.empty()) player._monetizationConfigs = std::move(rows);
    // Unlike the first list, this one is emptied by a reply that leaves it out.
    if (auto rows = ParseAdConfigs(nonPerAdConfigs); !rows.empty() || nonPerAdConfigs.empty())
        player._monetizationConfigsNonPer = std::move(rows);
}

std::vector<MonetizationConfig> PullResponse::ParseAdConfigs(const std::vector<PullAdConfigRule>& rules) {
    std::vector<MonetizationConfig> rows;
    try {
        for (const PullAdConfigRule& rule : rules) rows.push_back(RowOf(rule));
    } catch (const std::invalid_argument& fault) {
        CorvelCommon::LogInfo("The rules of advertising don't change, since in rule " +
                              std::to_string(rows.size() + 1) + " " + fault.what());
        return {};
    }
    return rows;
}
