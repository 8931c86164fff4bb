#include "modes/journeys/JourneyDesign.h"

#include "modes/journeys/JourneyBadgeType.h"
#include "runtime/Use.h"
#include "runtime/files/Folders.h"
#include "runtime/files/Json.h"

namespace {

std::string MetalOf(JourneyBadgeType badge) {
    return badge == JourneyBadgeType::BRONZE   ? "bronze"
           : badge == JourneyBadgeType::SILVER ? "silver"
                                               : "gold";
}

}  // namespace

const JourneyDesign* JourneyDesign::Find(int journeyId) {
    static std::map<int, JourneyDesign> designs;
    if (!designs.contains(journeyId)) {
        const auto text =
            Folders::ReadText("JourneysDesigns/journey" + std::to_string(journeyId) + "DesignPrefab.json");
        if (!text) return nullptr;
        designs[journeyId] = FromJson<JourneyDesign>(*text);
    }
    return &designs[journeyId];
}

SpritePtr JourneyDesign::Own(const std::string& picture) const { return Shared(_name + "/" + picture); }

SpritePtr JourneyDesign::Shared(const std::string& picture) {
    return Sprite::Load("journeys/" + picture + ".svg");
}

SpritePtr JourneyDesign::Postcard(JourneyBadgeType badge) const {
    return Sprite::Load("postcards/" + _name + "_" + std::to_string(static_cast<int>(badge)) + ".svg");
}

SpritePtr JourneyDesign::BadgeIcon(JourneyBadgeType badge, bool isEarned) const {
    return Own("badge_" + MetalOf(badge) + (isEarned ? "_out" : "_in"));
}

SpritePtr JourneyDesign::Medal(JourneyBadgeType badge) { return Shared("medal_" + MetalOf(badge)); }

SpritePtr JourneyDesign::PostcardFrame(JourneyBadgeType badge) { return Shared("frame_" + MetalOf(badge)); }
