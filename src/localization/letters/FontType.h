// How a text takes its font and material from the current language.
#pragma once

// The plain kinds are for fields that outlive a change of language, the instantiated ones for fields just
// created. Both give the same result, because new factors replace a field's earlier ones (Text::SetScales).
enum class FontType : int {
    PRIMARY = 0,
    TUTORIAL = 3,
    PRIMARY_INSTANTIATED = 4,
    SECONDARY_INSTANTIATED = 5,
    THIRD = 6,
    THIRD_INSTANSIATED = 7,
    FOURTH = 8,
    FOURTH_INSTANTIATED = 9,
};

enum class FontMaterialType : int {
    DEFAULT = 0,
    STRONG_OUTLINE = 1,
    STRONG_OUTLINE_STATS_BAR = 3,
    BEVELED = 4,
};
