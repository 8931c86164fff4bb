// The story albums, in the order in which they are collected. The numbers are stored.
#pragma once

enum class SolStoriesAlbumTitle : int {
    NEW_FRIEND = 0,
    HOME_SWEET_HOME = 1,
    ZID_AND_THE_BEAR = 2,
    PERFECT_WEEKEND = 3,
    DETECTIVE_ZID = 4,
    DINNER_FOR_TWO = 5,
    ZID_IN_SPACE = 6,
    BACK_TO_CHILDHOOD = 7,
    THE_RACE = 8,
    IN_THE_GARDEN = 9,
    TREASURE_HUNT = 10,
    SANDCASTLE = 11,
    SNOW_DAY = 12,
    BIRTHDAY = 13,
    AROUND_THE_WORLD = 14,
    LOST = 15,
    WORK_DAY = 16,
    BALOON_RESCUE = 17,
    THE_ROYALS = 18,
    UNDER_THE_SEA = 19,
};
