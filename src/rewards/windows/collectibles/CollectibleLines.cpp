#include "rewards/windows/collectibles/CollectibleLines.h"

#include "modes/journeys/JourneyProgress.h"
#include "modes/journeys/JourneySetup.h"
#include "modes/windows/journeys/JourneyPieces.h"
#include "rewards/albums/CollectiblesAlbumsUiData.h"
#include "rewards/windows/albums/SolStoriesCardUiConnector.h"
#include "rewards/windows/albums/StoryLook.h"
#include "rewards/windows/collectibles/CollectibleZoom.h"
#include "runtime/draw/LateImage.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

namespace look = kit::look;
using Card = SolStoriesCardUiConnector;

constexpr float RADIUS = 34, TITLE = 96, MARGIN = 28;
constexpr float POSTCARD = 264, POSTCARD_ZOOM_SCALE = 3, POSTCARD_SCALE_IN_LANDSCAPE = 1.2f;
constexpr float CARD_SCALE_PORTRAIT = 0.62f, CARD_SCALE_LANDSCAPE = 0.52f;
// In portrait a zoomed card's scale counts from its full size, not from the small one in the list.
constexpr float ZOOMED_CARD_PORTRAIT = 1.5f, ZOOMED_CARD_LANDSCAPE = 2 * CARD_SCALE_LANDSCAPE;
constexpr Color FUTURE_TOP = Color::Hex(0x5B736F), FUTURE_BOTTOM = Color::Hex(0x3F5652);

// A coloured plate under its title.
Object& AddLine(Object& list, const std::string& name, const std::string& title, float height, Color top,
                Color bottom, bool isPortrait) {
    Object& line = kit::Wants(kit::Filling(list, name), {0, TITLE + height + MARGIN});
    kit::Shade(kit::AddRounded(line, RADIUS, look::WHITE), top, bottom);
    Text& text = kit::AddLabel(line, "Title", 42, look::WHITE);
    text.Rect().Fill({MARGIN + 8, MARGIN + 8, 8, height + MARGIN + 4});
    WindowTexts::SetText(text, title);
    text.SetAlign(isPortrait ? kit::ReadingStart() : HorizontalAlign::CENTER, VerticalAlign::CAP_LINE);
    return line;
}

// Three postcards don't fill a wide line, so its title stands before them instead of above.
void PutTitleBeside(Object& line, Object& postcards, Vector2 size) {
    kit::Wants(line, {0, size.y + 2 * MARGIN + 10});
    Text& title = *line.GetBelow<Text>();
    title.Rect().Fill({2 * MARGIN, size.x + 2 * MARGIN, MARGIN, MARGIN});
    kit::AlongReading(title.GetObject());
    title.SetFontSize(50);
    title.SetWrapping(true);
    title.SetAlign(kit::ReadingStart());
    postcards.Rect().SetAnchor({1, 0.5f});
    postcards.Rect().SetPosition({-size.x / 2 - MARGIN, 4});
    kit::AlongReading(postcards);
}

Object& AddPostcard(Object& parent, const JourneyDesign& design, JourneyBadgeType badge, float width) {
    Object& postcard = journey::AddPostcard(parent, design, badge, width);
    Object& picture = *postcard.Find("Picture");
    picture.Remove(*picture.Get<Image>());
    picture.Add<LateImage>(design.Postcard(badge));
    return postcard;
}

}  // namespace

void CollectibleLines::AddJourney(Object& list, const JourneyProgress& progress) const {
    const JourneyDesign& design = *JourneyDesign::Find(progress.journeyId);
    const float width = POSTCARD * (isPortrait ? 1 : POSTCARD_SCALE_IN_LANDSCAPE);
    const Vector2 frame = JourneyDesign::PostcardFrame(JourneyBadgeType{})->Size(),
                  size = frame * (width / frame.x);
    Object& line =
        AddLine(list, "Journey",
                CurrentLocalization()->JourneyTitle(static_cast<JourneyTitleEnum>(progress.journeyId)),
                size.y + 10, design.OverlayColor(), design.DarkColor(), isPortrait);
    Object& row = kit::Filling(line, "Postcards", {0, 0, TITLE, MARGIN + 10});
    if (!isPortrait) PutTitleBeside(line, row, {JourneyKeys::STAGES * width * 1.1f, size.y});
    for (int i = 0; i < JourneyKeys::STAGES; ++i) {
        const auto badge = static_cast<JourneyBadgeType>(i);
        const Vector2 position{static_cast<float>(i - 1) * width * 1.1f, 0};
        Object& place = kit::AlongReading(kit::Pinned(row, "Postcard", {0.5f, 0.5f}, position, size));
        if (i >= progress.numOfBadgesReceieved) {
            kit::AddRounded(place, 16, look::WHITE.WithAlpha(0.08f));
            kit::AddIcon(place, "lock", design.PaleColor().WithAlpha(0.6f), 52);
            continue;
        }
        const auto make = [&design, badge, width](Object& parent) -> Object& {
            return AddPostcard(parent, design, badge, width);
        };
        make(place);
        place.Add<Button>([zoom = zoom, &place, make] { zoom->Open(place, make, POSTCARD_ZOOM_SCALE); })
            .SetPressScale(1);
    }
}

Object& CollectibleLines::AddAlbum(Object& list, int albumIndex, const CollectiblesAlbumsUiData& data) const {
    const SolStoriesAlbumSetup& album = SolStoriesAlbumSetup::All()[static_cast<size_t>(albumIndex)];
    const int columns = isPortrait ? 3 : 6, rows = SolStoriesAlbumSetup::CARDS / columns;
    const float scale = isPortrait ? CARD_SCALE_PORTRAIT : CARD_SCALE_LANDSCAPE, gap = isPortrait ? 20 : 30;
    const Vector2 size = Card::SIZE * scale, step = size + Vector2{gap, gap};
    const bool isBegun = albumIndex <= data.CurrentAlbumIndex;
    Object& line =
        AddLine(list, "Album" + std::to_string(albumIndex),
                CurrentLocalization()->SolStoriesAlbumTitleText(album.AlbumTitle),
                step.y * static_cast<float>(rows) - gap, isBegun ? story_look::LEATHER_TOP : FUTURE_TOP,
                isBegun ? story_look::LEATHER_MIDDLE : FUTURE_BOTTOM, isPortrait);

    const std::pair current{data.CurrentAlbumIndex, data.CurrentCardIndex};
    const bool isCurrentComplete = data.CurrentCardRevealedPiecesIds.size() == SolStoriesAlbumSetup::PIECES;
    for (int i = 0; i < SolStoriesAlbumSetup::CARDS; ++i) {
        Card& card = Card::Build(line, "Card" + std::to_string(albumIndex) + "_" + std::to_string(i));
        const float column = static_cast<float>(i % columns) - static_cast<float>(columns - 1) / 2;
        card.Rect().SetAnchor({0.5f, 1});
        card.Rect().SetPosition({kit::AlongReading(column * step.x),
                                 -TITLE - size.y / 2 - static_cast<float>(i / columns) * step.y});
        card.Rect().SetScale(scale);
        const std::pair place{albumIndex, i};
        if (place > current) {
            card.ShowCovered();
        } else if (place == current && !isCurrentComplete) {
            card.ShowPartly(album.Picture(i), data.CurrentCardRevealedPiecesIds);
        } else {
            card.ShowOpen(album.Picture(i));
            const auto make = [&album, i](Object& parent) -> Object& {
                Card& copy = Card::Build(parent, "ZoomedCard");
                copy.ShowOpen(album.Picture(i));
                return copy.GetObject();
            };
            const float zoomed = isPortrait ? ZOOMED_CARD_PORTRAIT : ZOOMED_CARD_LANDSCAPE;
            card.GetObject()
                .Add<Button>(
                    [zoom = zoom, &card, make, zoomed] { zoom->Open(card.GetObject(), make, zoomed); })
                .SetPressScale(1);
        }
    }
    return line;
}
