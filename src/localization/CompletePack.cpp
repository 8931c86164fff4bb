/*
 * Fills the gaps of a language pack with English entries and can list what was missing. Completion
 * does the work in its constructor on a copy, so the pack passed in stays unchanged. CompletePack
 * keeps the finished copies for reuse, while LackingIn runs the same steps just for the names.
 */
#include "localization/CompletePack.h"

#include "core/EnumName.h"
#include "core/SolitaireType.h"
#include "core/SolitaireUiGroupType.h"
#include "localization/LanguagePack.h"
#include "localization/PatternKey.h"
#include "localization/packs/Packs.h"

namespace {

// The position of a name is cast to a TextKey, so the order must match the enum.
const char* const TEXTS[] = {
#define TEXT(key) #key,
#include "localization/Texts.inc"
#undef TEXT
};

// Null marks a pattern without a common form, which the pack or else English has to supply.
constexpr const char* REQUIRED = nullptr;
constexpr std::pair<const char*, const char*> PATTERNS[] = {
#define PATTERN(name, common) {#name, common},
#include "localization/Patterns.inc"
#undef PATTERN
};

class Completion {
  public:
    explicit Completion(LanguagePack own) : pack(std::move(own)) {
        const LanguagePack& english = EnglishPack();
        for (size_t i = 0; i < std::size(TEXTS); ++i)
            Want(static_cast<TextKey>(i), TEXTS[i], &TextRow::key, pack.texts, english.texts);
        // Borrowed English rows are appended at the end, so sorting restores the key order that
        // the header promises.
        std::ranges::sort(pack.texts, {}, &TextRow::key);
        for (size_t i = 0; i < std::size(PATTERNS); ++i) {
            const auto& [name, common] = PATTERNS[i];
            // A pattern with a common form is not counted as lacking; Build falls back to that
            // form.
            if (common == REQUIRED)
                Want(static_cast<PatternKey>(i), name, &PatternRow::key, pack.patterns, english.patterns);
        }
        for (const SolitaireType type : EnumMembers<SolitaireType>())
            Want(type, EnumName(type), &GameName::type, pack.games, english.games);
        for (const SolitaireUiGroupType group : EnumMembers<SolitaireUiGroupType>())
            Want(group, EnumName(group), &GroupName::group, pack.groups, english.groups);
        // A month is judged by its full name alone: without one the whole entry is replaced, and
        // with one it stays even if other parts are missing.
        WantAll("month", pack.months, english.months, [](const MonthName& month) { return month.full; });
        WantAll("journey", pack.journeys, english.journeys, std::identity());
        WantAll("album", pack.albums, english.albums, std::identity());
        WantAll("objective", pack.objectives, english.objectives,
                [](const ObjectiveText& text) { return text.brief; });
    }

    LanguagePack pack;
    std::vector<std::string> lacking;

  private:
    template <class Key, class Row>
    void Want(Key key, const std::string& name, Key Row::*member, std::vector<Row>& own,
              const std::vector<Row>& english) {
        // The presence of a row decides, not its content, so a row with an empty text is kept.
        if (std::ranges::find(own, key, member) != own.end()) return;
        // Recorded before the English search, so a gap that English shares is reported too.
        lacking.push_back(name);
        if (const auto row = std::ranges::find(english, key, member); row != english.end())
            own.push_back(*row);
    }

    // A pack's lists of fixed length may end early.
    template <class Entry, size_t COUNT, class Text>
    void WantAll(const char* kind, std::array<Entry, COUNT>& own, const std::array<Entry, COUNT>& english,
                 Text text) {
        for (size_t i = 0; i < COUNT; ++i) {
            if (text(own[i])) continue;
            // Counted from one: a missing first month is listed as "month1".
            lacking.push_back(kind + std::to_string(i + 1));
            own[i] = english[i];
        }
    }
};

}  // namespace

const LanguagePack& CompletePack(const LanguagePack& own) {
    // Keyed by address, so a pack must stay where it is. Map entries do not move when others are
    // added, so references handed out earlier remain valid.
    static std::map<const LanguagePack*, LanguagePack> complete;
    const auto found = complete.find(&own);
    return found != complete.end() ? found->second
                                   : complete.emplace(&own, Completion(own).pack).first->second;
}

// Builds a new Completion each time, because the stored copies do not keep the list of gaps.
std::vector<std::string> LackingIn(const LanguagePack& own) { return Completion(own).lacking; }
