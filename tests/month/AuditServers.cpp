/*
 * Compares what the servers received with the ledger, phone by phone for daily records and events,
 * and for the scores of all phones together. Read turns the text columns of a daily record back
 * into numbers, and DayInLedger gives the figures the ledger has for the same phone and day, which
 * FiguresOf adds up. The record holds figures of the day, of the phone so far and of statistics
 * that moved over from earlier phones, so each is compared with its own view. Related figures are
 * joined into one line of text, so a failure shows them side by side.
 */
#include <gtest/gtest.h>

#include "ads/AdType.h"
#include "core/ApplicationType.h"
#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "month/Audit.h"
#include "month/Ledger.h"
#include "month/Servers.h"
#include "runtime/Use.h"
#include "runtime/files/Json.h"
#include "telemetry/thrask/ThraskDailyJsonDataV4.h"

namespace {

using Game = PlayedGame;
using Games = std::vector<PlayedGame>;
using Ads = std::vector<AdChance>;
using Lines = std::vector<std::string>;

// Puts a space after each figure, the last one too, so that lines can be joined: Line(7, 2) gives
// "7 2 ", and AuditEvents appends more to such a line.
template <class... Figure>
std::string Line(const Figure&... figures) {
    std::ostringstream line;
    ((line << figures << ' '), ...);
    return line.str();
}

// --- Daily records

ThraskDailyJsonDataV4 Read(const Servers::DailyRecord& columns) {
    ThraskDailyJsonDataV4 record;
    size_t column = 0;
    // Columns carry no names here, so they are matched by position and must come in the order in
    // which Fields visits the members.
    record.Fields([&]<class T>(std::string_view name, T& value) {
        // This field has no column. It has to be skipped before the column is advanced, or every
        // later value would be read from the wrong place.
        if (name == "lastChangeId") return;
        const std::string& text = columns.at(column++);
        // A field that is not an integer uses up its column but keeps its initial value, so it
        // cannot be compared later.
        if constexpr (std::is_integral_v<T>) value = static_cast<T>(std::stoll(text));
    });
    return record;
}

// What a part of the month adds up to.
struct Figures {
    int deals = 0, plays = 0, wins = 0, seconds = 0;
    int interstitialsDue = 0, interstitials = 0, interstitialSeconds = 0;
    int rewardsAsked = 0, rewardedAds = 0, banners = 0;
    int64_t revenue = 0;
};

// Modes without a group of their own fall into the classic one.
ThraskModeGroup GroupOf(PlayMode mode) {
    return mode == PlayMode::JOURNEY           ? JOURNEY_GROUP
           : mode == PlayMode::MASTERS_WAY     ? MASTERS_WAY_GROUP
           : mode == PlayMode::DAILY_CHALLENGE ? DAILY_CHALLENGE_GROUP
                                               : CLASSIC_GROUP;
}

// The first game and the lessons that follow it count as one game, which the last lesson wins.
Figures FiguresOf(const Games& games, const Ads& ads,
                  const std::function<bool(int phone, int day)>& isMeant) {
    // The filter is asked separately for each figure, with the day on which that thing happened. A
    // game dealt on day 3 and won on day 4 is a deal of day 3 and a win of day 4.
    Figures sum;
    for (const Game& game : games) {
        sum.deals += game.IsDeal() && isMeant(game.phone, game.dayOfDeal);
        // The order of the conditions matters: the day of the first move is read only once the
        // game is known to have been played.
        sum.plays += !game.IsLesson() && game.IsPlayed() && isMeant(game.phone, *game.dayOfFirstMove);
        sum.wins +=
            (game.IsWon() || game.ending == Ending::LAST_LESSON) && isMeant(game.phone, game.dayOfEnd);
        // A game that runs past midnight has its time divided among the days.
        for (const auto& [day, seconds] : game.secondsByDay)
            sum.seconds += isMeant(game.phone, day) ? seconds : 0;
    }
    for (const AdChance& ad : ads) {
        if (!isMeant(ad.phone, ad.day)) continue;
        // Revenue is added for any kind of advertisement, before the kinds are told apart.
        sum.revenue += ad.micros;
        if (ad.kind == AdType::INTERSTITIAL) {
            ++sum.interstitialsDue;
            sum.interstitials += ad.isShown;
            sum.interstitialSeconds += ad.seconds;
        } else if (ad.kind == AdType::REWARDED) {
            ++sum.rewardsAsked;
            sum.rewardedAds += ad.isShown;
        } else {
            ++sum.banners;
        }
    }
    return sum;
}

// The ledger as the record of one day sees it.
class DayInLedger {
  public:
    using Filter = std::function<bool(SolitaireType, PlayMode)>;
    // Keeps a reference to the ledger, which must outlive this object.
    DayInLedger(const Ledger& ledger, int phone, int day) : _ledger(ledger), _phone(phone), _day(day) {}

    Figures Today(const Filter& filter = All) const {
        return Of(filter, [this](int day) { return day == _day; });
    }
    // Covers the days up to and including the one of the record, on this phone only.
    Figures OnThisPhone() const {
        return Of(All, [this](int day) { return day <= _day; });
    }
    // The totals that come from the statistics, which have moved over from the old phone.
    Figures InStatistics(const Filter& filter = All) const {
        // From earlier phones only booked games have come over. On the phone itself a game counts
        // even if it is not booked yet, unless it was overwritten. Later phones are left out.
        const Games games = _ledger.Games([&](const Game& game) {
            const bool isThere =
                game.phone < _phone ? game.IsBooked() : game.phone == _phone && !game.isOverwritten;
            return isThere && filter(game.type, game.mode);
        });
        const Ads ads = _ledger.Ads([&](const AdChance& ad) {
            return ad.phone <= _phone && !ad.isOverwritten && filter(ad.type, ad.mode);
        });
        // Day limits apply to this phone alone: for phone 1 on day 2, everything kept from phone 0
        // counts, but only days up to 2 of phone 1.
        return FiguresOf(games, ads, [this](int phone, int day) { return phone < _phone || day <= _day; });
    }

  private:
    static bool All(SolitaireType, PlayMode) { return true; }
    Figures Of(const Filter& filter, const std::function<bool(int day)>& isMeant) const {
        return FiguresOf(_ledger.Games([&](const Game& game) { return filter(game.type, game.mode); }),
                         _ledger.Ads([&](const AdChance& ad) { return filter(ad.type, ad.mode); }),
                         [&](int phone, int day) { return phone == _phone && isMeant(day); });
    }

    const Ledger& _ledger;
    int _phone, _day;
};

// The letters and numbers are the record's own field names; the message after each comparison
// tells what the line holds, in the same order.
void AuditHead(const ThraskDailyJsonDataV4& r, const DayInLedger& ledger) {
    const Figures today = ledger.Today(), phone = ledger.OnThisPhone(), all = ledger.InStatistics();
    EXPECT_EQ(Line(r.m9, r.m11, r.m13, r.t4, r.m17),
              Line(today.deals, today.plays, today.wins, today.seconds, today.revenue))
        << "deals, plays, wins, seconds and revenue of the day";
    // These totals have two sources: plays and seconds come from the statistics and include
    // earlier phones, while deals, wins and revenue are those of this phone alone.
    EXPECT_EQ(Line(r.m5, r.m10, r.m12, r.t3, r.m16),
              Line(phone.deals, all.plays, phone.wins, all.seconds, phone.revenue))
        << "deals, plays, wins, seconds and revenue in all";
    const auto adsOf = [](const Figures& f) {
        return Line(f.interstitialsDue, f.interstitials, f.interstitialSeconds, f.rewardsAsked, f.rewardedAds,
                    f.banners);
    };
    EXPECT_EQ(Line(r.i12, r.i7, r.i14, r.r6, r.r4, r.b4), adsOf(today)) << "advertisements of the day";
    EXPECT_EQ(Line(r.i11, r.i3, r.i13, r.r5, r.r3, r.b3), adsOf(phone)) << "advertisements in all";

    int ofToday = 0, inAll = 0;
    // The ledger's figures are not split by network or by length, so only the sums of both
    // divisions are checked. Each must give the same number of interstitials.
    for (const ThraskNetworkBlock& network : r.networks) {
        ofToday += network.today.watched;
        inAll += network.total.watched;
    }
    EXPECT_EQ(Line(ofToday, r.i8 + r.i9 + r.i10, inAll, r.i4 + r.i5 + r.i6),
              Line(today.interstitials, today.interstitials, phone.interstitials, phone.interstitials))
        << "interstitials by network and by length";
}

void AuditModes(const ThraskDailyJsonDataV4& record, const DayInLedger& ledger) {
    for (const ThraskModeGroup group :
         {CLASSIC_GROUP, JOURNEY_GROUP, MASTERS_WAY_GROUP, DAILY_CHALLENGE_GROUP}) {
        // Filters by mode and ignores the type; AuditTypes does the opposite with the same views.
        const auto isOfGroup = [=](SolitaireType, PlayMode mode) { return GroupOf(mode) == group; };
        const Figures today = ledger.Today(isOfGroup), all = ledger.InStatistics(isOfGroup);
        const auto text = [](const ThraskModeBlock::Figures& f) {
            return Line(f.plays, f.wins, f.time, f.revenue, f.interstitials);
        };
        EXPECT_EQ(text(record.modes[group].today),
                  Line(today.plays, today.wins, today.seconds, today.revenue, today.interstitials))
            << "the day in mode group " << group;
        EXPECT_EQ(text(record.modes[group].total),
                  Line(all.plays, all.wins, all.seconds, all.revenue, all.interstitials))
            << "all days in mode group " << group;
    }
}

void AuditTypes(ThraskDailyJsonDataV4& record, const DayInLedger& ledger) {
    // Goes through all types, also those never played, whose rows must then be zero. Each type
    // needs a row, as the result of Game is used without a test.
    for (const SolitaireType type : EnumMembers<SolitaireType>()) {
        const auto isOfType = [=](SolitaireType other, PlayMode) { return other == type; };
        const Figures today = ledger.Today(isOfType), all = ledger.InStatistics(isOfType);
        const ThraskGameBlock& row = *record.Game(type);
        EXPECT_EQ(Line(row.playsToday, row.revenueToday, row.totalPlays, row.totalRevenue),
                  Line(today.plays, today.revenue, all.plays, all.revenue))
            << EnumName(type);
    }
}

void AuditDailyRecords(const Ledger& ledger, int number,
                       const std::map<int, Servers::DailyRecord>& received) {
    const Phone& phone = ledger.phones[static_cast<size_t>(number)];
    // Grows with each record and so serves both as the count of days so far and, at the end, as
    // the list of days received.
    std::set<int> days;
    for (const auto& [day, columns] : received) {
        SCOPED_TRACE("the record of day " + std::to_string(day));
        days.insert(day);
        ThraskDailyJsonDataV4 record = Read(columns);
        const DayInLedger dayInLedger(ledger, number, day);
        // The map is sorted by day, so the count rises in step with the records: if they came for
        // days 1, 2 and 5, the last one must say 3.
        EXPECT_EQ(record.m4, std::ssize(days));
        AuditHead(record, dayInLedger);
        AuditModes(record, dayInLedger);
        AuditTypes(record, dayInLedger);
        // The usage holds only the latest open time, so it can be compared with the record of the
        // phone's last day but not with earlier ones.
        if (day == phone.day) {
            EXPECT_EQ(record.t1, phone.usage._totalOpenTime);
        }
        // Later records contain the same totals and would repeat the failure. HasFailure looks at
        // the whole test, so a failure from before this function also ends it after the first
        // record.
        if (testing::Test::HasFailure()) return;
    }
    // Finds days without a record as well as records of days on which the phone was not used.
    EXPECT_EQ(days, phone.days);
}

// --- Events

const char* ResultOf(const Game& game) {
    // Meant for games that have ended: one still running would come out as "LOST", so AuditEvents
    // asks for the ending first.
    return game.IsWon()                             ? "WON"
           : game.ending == Ending::RESTARTED       ? "RESTART"
           : game.ending == Ending::LEFT_FOR_LESSON ? "ONBOARDING"
                                                    : "LOST";
}

void AuditEvents(const Ledger& ledger, int number, const std::vector<WendleEvent>& events) {
    const Phone& phone = ledger.phones[static_cast<size_t>(number)];
    std::map<std::string, int> received;
    Lines starts, ends;
    for (const WendleEvent& event : events) {
        // The list holds the events of all phones, each with a player of its own.
        if (event.s_p.player_id != std::to_string(phone.playerId)) continue;
        ++received[event.event_name];
        const JsonValue data = JsonValue::Parse(event.data);
        // Each key must be present in the event's data, as the result of the search is used
        // without a test. The order of the keys must match the figures joined for the ledger
        // below.
        const auto line = [&](const auto&... keys) { return Line(data.Find(keys)->text...); };
        if (event.event_name == "game_start") starts.push_back(line("game_type", "mode"));
        if (event.event_name == "game_end")
            ends.push_back(line("game_type", "mode", "result", "score", "duration", "moves", "undos_used",
                                "hints_used", "wands_used"));
    }

    const Games played =
        ledger.Games([&](const Game& game) { return game.phone == number && game.IsPlayed(); });
    Lines started, ended;
    std::map<std::string, int> due{
        {"app_launch", phone.launches}, {"session_start", phone.sessions}, {"session_end", phone.farewells}};
    for (const Game& game : played) {
        // A game still running has sent its start but no end.
        const bool hasEnded = game.ending != Ending::NONE;
        started.push_back(Line(EnumName(game.type), EnumName(game.mode)));
        // Continues the line just added for the start, which already holds type and mode. The
        // score is the one without bonuses, unlike in AuditScores.
        if (hasEnded)
            ended.push_back(started.back() + Line(ResultOf(game), game.score, game.seconds, game.moves,
                                                  game.undos, game.hints, game.wands));
        for (const auto& [mode, name] : {std::pair{PlayMode::DAILY_CHALLENGE, "daily_challenge"},
                                         {PlayMode::MASTERS_WAY, "masters_way"},
                                         {PlayMode::JOURNEY, "journey_level"}}) {
            // Adding 0 still creates the entry, so once any game was played, modes that were not
            // played are expected to have sent no events.
            due[name + std::string("_start")] += game.mode == mode;
            due[name + std::string("_end")] += game.mode == mode && hasEnded;
        }
        // The server finds every score good enough for two of its tables.
        due["daily_challenge_entered_leaderboard"] += 2 * game.isSentToLeaderboard;
    }
    // Each advertisement has one outcome, whether it was shown or not.
    due["ad_outcome"] = Count(ledger.ads, [&](const AdChance& ad) { return ad.phone == number; });
    // Start and end are looked up separately, because a journey may begin on one phone and end on
    // another.
    due["journey_start"] =
        Count(ledger.journeys, [&](const Journey& journey) { return journey.phoneOfStart == number; });
    due["journey_end"] =
        Count(ledger.journeys, [&](const Journey& journey) { return journey.phoneOfEnd == number; });
    due["journey_reward_claimed"] = phone.usage._journeyBronzeCollected +
                                    phone.usage._journeySilverCollected +
                                    phone.usage._journeyJourneysCompleted;
    // Every third win on this phone unlocks a level, and the division drops the remainder: 7 wins
    // give 2.
    due["masters_way_level_unlocked"] =
        Count(played, [](const Game& game) { return game.mode == PlayMode::MASTERS_WAY && game.IsWon(); }) /
        3;
    EXPECT_EQ(starts, started);
    EXPECT_EQ(ends, ended);
    // Only the names listed in due are checked; an event of another name does not fail here. A
    // name never received counts as 0.
    for (const auto& [name, count] : due) EXPECT_EQ(received[name], count) << name;
}

// --- Leaderboards

void AuditScores(const Ledger& ledger, const std::vector<Servers::Fields>& scores) {
    Lines received, sent;
    for (Servers::Fields score : scores)
        received.push_back(
            Line(score["n"], score["g"], score["d"], score["l"], score["v0"], score["v1"], score["v2"]));
    // Scores of all phones are expected in the order of the ledger and under the one name it
    // holds. Here the score includes the bonuses.
    for (const Game& game : ledger.Games(&Game::isSentToLeaderboard))
        sent.push_back(Line(ledger.name, static_cast<int>(game.type), game.number, game.challenge,
                            game.scoreWithBonuses, game.moves, game.seconds));
    EXPECT_EQ(received, sent);
}

}  // namespace

void AuditServers(const Ledger& ledger, const Servers& servers, ApplicationType edition) {
    // Two editions send no events at all, which is checked after the loop.
    const bool sendsEvents =
        edition != ApplicationType::ANDROID_KELMAR && edition != ApplicationType::ANDROID_TRESSEN;
    for (int number = 0; number <= ledger.PhoneNumber(); ++number) {
        SCOPED_TRACE("phone " + std::to_string(number));
        const int64_t player = ledger.phones[static_cast<size_t>(number)].playerId;
        EXPECT_TRUE(servers.describedPlayers.contains(player));
        // This has to stop the function, because the next step reads the records with at(). The
        // remaining phones and the scores are then not checked.
        ASSERT_TRUE(servers.dailyRecords.contains(player));
        AuditDailyRecords(ledger, number, servers.dailyRecords.at(player));
        if (sendsEvents) AuditEvents(ledger, number, servers.events);
    }
    EXPECT_TRUE(sendsEvents || servers.events.empty());
    AuditScores(ledger, servers.scores);
}
