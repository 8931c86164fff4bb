// The art of one journey: its colours, postcards, keys and scenery (made by tools/art/journeys).
#pragma once

#include "runtime/draw/Sprite.h"

enum class JourneyBadgeType : int;

class JourneyDesign {
  public:
    // Null for an id without art.
    static const JourneyDesign* Find(int journeyId);

    // A picture of this journey, like "key", and one that all journeys share, like "level_current".
    runtime::SpritePtr Own(const std::string& picture) const;
    static runtime::SpritePtr Shared(const std::string& picture);

    runtime::SpritePtr Postcard(JourneyBadgeType badge) const;
    // The sign on a badge: pale until the badge is earned.
    runtime::SpritePtr BadgeIcon(JourneyBadgeType badge, bool isEarned) const;
    static runtime::SpritePtr Medal(JourneyBadgeType badge);
    static runtime::SpritePtr PostcardFrame(JourneyBadgeType badge);

    // The colour of bars and locked levels, a darker one beside it, and the colour of texts on them.
    runtime::Color OverlayColor() const { return runtime::Color::Hex(_overlay); }
    runtime::Color DarkColor() const { return runtime::Color::Hex(_dark); }
    runtime::Color PaleColor() const { return runtime::Color::Hex(_pale); }
    // How many different pictures of each kind the scenery has.
    int Ledges() const { return _ledges; }
    int Drifters() const { return _drifters; }

    template <class V>
    void Fields(V&& visit) {
        visit("name", _name);
        visit("overlay", _overlay);
        visit("dark", _dark);
        visit("pale", _pale);
        visit("ledges", _ledges);
        visit("drifters", _drifters);
    }

  private:
    std::string _name;
    uint32_t _overlay = 0, _dark = 0, _pale = 0;
    int _ledges = 1, _drifters = 1;
};
