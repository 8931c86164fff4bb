// What the album screen is made of.
#pragma once

#include "rewards/windows/albums/SolStoriesCardUiConnector.h"
#include "ui/kit/Buttons.h"

struct AlbumView {
    static constexpr float SCREEN_BG_ALPHA = 0.68f;
    static constexpr float FOCUSED_CARD_SCALE = 1.35f;

    // One of the six cards of the strip.
    struct Card {
        Ref<Object> object;
        Ref<SolStoriesCardUiConnector> picture;
        Ref<Button> button;
        Ref<Object> locked;
        Ref<Text> lockedText;
        Ref<Image> shade;
    };
    struct Introduction {
        Ref<Group> group;
        kit::TextButton letsStart;
    };

    // TURN gets the direction in which a drag on the strip starts: below 0 toward the next card.
    static AlbumView Build(Object& window, bool isPortrait, std::function<void(float)> turn);

    Introduction AddIntroduction() const;
    Group& AddFarewell() const;
    // Adds the button below the card, so that it moves with it.
    kit::TextButton AddCardButton(int cardIndex, bool addsToAlbum) const;

    const Card& CardAt(int index) const { return cards[static_cast<size_t>(index)]; }
    // Where the strip lies when that card is in the middle.
    float StripPosition(int cardIndex) const;
    // FOCUS runs from 0, the look of a card at the side, to 1, that of the card in the middle.
    void SetFocus(int cardIndex, float focus) const;

    bool isPortrait = true;
    float cardScale = 1, cardDistance = 0;
    Ref<Group> screen;
    Ref<Image> screenBG;
    Ref<Object> panel;
    kit::IconButton close;
    Ref<Object> menuPlace;  // an added card flies there
    Ref<Group> albumDataArea, header, strip;
    Ref<Text> albumName;
    std::array<Card, SolStoriesAlbumSetup::CARDS> cards;
    Ref<Group> bubble;
    Ref<Text> bubbleText;
    Ref<Button> zoomLayer;
    Ref<Image> zoomShade;
};
