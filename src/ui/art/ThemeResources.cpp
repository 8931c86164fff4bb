// The records of themes, read from the resources that name their art.
#include "runtime/base/Log.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Json.h"
#include "ui/art/BackgroundSetup.h"
#include "ui/art/CardBacksSetup.h"
#include "ui/art/DeckSprites.h"

namespace {

// The ids whose records stand in for a missing deck or background. Their resources have to exist
// for the fallback to work.
constexpr int STANDARD_DECK = 19, STANDARD_BACKGROUND = 629;

template <class Record>
std::optional<Record> ReadResource(const std::string& path) {
    // A missing file gives an empty optional and not an error, which leaves the choice of a
    // fallback to the caller.
    const auto text = runtime::Folders::ReadText(path + ".json");
    return text ? std::optional(runtime::FromJson<Record>(*text)) : std::nullopt;
}

// An item whose record is missing looks like the standard one.
template <class Record>
Record ReadThemeResource(const std::string& path, int id, int standardId) {
    // The id is appended straight to the path: deck 19 is read from
    // "DecksPrefabs/DeckSetup19.json".
    if (auto record = ReadResource<Record>(path + std::to_string(id))) return *record;
    runtime::Log::Warning("no " + path + std::to_string(id));
    // Only a missing record leads here. If the standard id itself was asked for, the same file is
    // tried again before the throw.
    if (auto record = ReadResource<Record>(path + std::to_string(standardId))) return *record;
    throw std::runtime_error("no " + path + std::to_string(standardId));
}

// The result is indexed by suit, then by rank, both from 0. The ten of hearts is
// faces[2].sprites[9], loaded from "TH.svg" in the folder; a layer is appended after the
// extension.
AllCardsSprites LoadFaces(const std::string& folder, const std::string& layer = "") {
    AllCardsSprites faces;
    // The order of the letters here and in the rank string fixes the indices, so changing it would
    // show wrong cards.
    for (const char suit : std::string("CDHS")) {
        // The reference stays valid because the outer vector doesn't grow until the next suit.
        ListOfSprites& list = faces.emplace_back();
        for (const char rank : std::string("A23456789TJQK")) {
            list.sprites.push_back(runtime::Sprite::Load(folder + "/" + rank + suit + ".svg" + layer));
        }
    }
    return faces;
}

// As stored; colours as #RRGGBB.
struct StoredBackground {
    bool differentSpritesPerOrientation = false;
    std::string portraitArt, landscapeArt;
    std::string backgroundColor, playModeBadgeBackgroundColor, playModeBadgeForegroundColor, statsTextColor;

    template <class V>
    void Fields(V&& visit) {
        visit("differentSpritesPerOrientation", differentSpritesPerOrientation);
        visit("portraitArt", portraitArt);
        visit("landscapeArt", landscapeArt);
        visit("backgroundColor", backgroundColor);
        visit("playModeBadgeBackgroundColor", playModeBadgeBackgroundColor);
        visit("playModeBadgeForegroundColor", playModeBadgeForegroundColor);
        visit("statsTextColor", statsTextColor);
    }
};

// Turns "#0A141E" into 0x0A141E. The length is tested first, so an empty text throws here and
// front() is never called on it.
runtime::Color ReadColor(const std::string& text) {
    if (text.size() != 7 || text.front() != '#') throw std::runtime_error("no colour: " + text);
    return runtime::Color::Hex(static_cast<uint32_t>(std::stoul(text.substr(1), nullptr, 16)));
}

}  // namespace

// The id inside the record is left as stored, so after a fallback it need not be the id that was
// asked for.
DeckSprites DeckSprites::LoadRecord(int cardFrontId) {
    return ReadThemeResource<DeckSprites>("DecksPrefabs/DeckSetup", cardFrontId, STANDARD_DECK);
}

runtime::SpritePtr DeckSprites::LoadFace(const std::string& card) const {
    return runtime::Sprite::Load(art + "/" + card + ".svg");
}

std::shared_ptr<DeckSprites> DeckSprites::Load(int cardFrontId) {
    auto deck = std::make_shared<DeckSprites>(LoadRecord(cardFrontId));
    // Keeps the requested id even when the record is the standard one: asking for a missing deck 7
    // gives the looks of deck 19 with the id 7.
    deck->id = cardFrontId;
    deck->allCardsSprites = LoadFaces(deck->art);
    for (AlternativeDeckSprites& variant : deck->alternativeDeckSprites) {
        // Variants share the deck's folder and differ in the layer after the "#", so each holds a
        // full set of 52 faces.
        variant.allCardsSprites = LoadFaces(deck->art, "#" + variant.layer);
    }
    return deck;
}

CardBacksSetup CardBacksSetup::Load() {
    // Unlike decks and backgrounds, a missing resource is no error: the list is then empty, and
    // Find returns null for every id.
    CardBacksSetup all =
        ReadResource<CardBacksSetup>("CardBacksPrefabs/CardBacksSetup").value_or(CardBacksSetup{});
    for (CardBackSetup& back : all.cardBackSetups) back.sprite = runtime::Sprite::Load(back.art);
    return all;
}

const CardBackSetup* CardBacksSetup::Find(int cardBackId) const {
    // With duplicate ids the first entry wins.
    const auto found = std::find_if(cardBackSetups.begin(), cardBackSetups.end(),
                                    [&](const CardBackSetup& back) { return back.cardBackId == cardBackId; });
    return found == cardBackSetups.end() ? nullptr : &*found;
}

std::shared_ptr<BackgroundSetup> BackgroundSetup::Load(int backgroundId) {
    const auto stored = ReadThemeResource<StoredBackground>("BackgroundsPrefabs/BackgroundSetup",
                                                            backgroundId, STANDARD_BACKGROUND);
    auto background = std::make_shared<BackgroundSetup>();
    background->differentSpritesPerOrientation = stored.differentSpritesPerOrientation;
    background->portraitSprite = runtime::Sprite::Load(stored.portraitArt);
    background->landscapeSprite = runtime::Sprite::Load(stored.landscapeArt);
    // A malformed colour throws out of Load. The standard background replaces a missing record,
    // not a broken one.
    background->backgroundColor = ReadColor(stored.backgroundColor);
    background->playModeBadgeBackgroundColor = ReadColor(stored.playModeBadgeBackgroundColor);
    background->playModeBadgeForegroundColor = ReadColor(stored.playModeBadgeForegroundColor);
    background->statsTextColor = ReadColor(stored.statsTextColor);
    return background;
}
