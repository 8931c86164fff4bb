"""All sounds. Each clip has the name of the place that plays it."""
from .synth import Clip, pitch

MAJOR = (0, 2, 4, 7, 9)  # five steps per octave: any two of them sound good together
QUIET, PLAIN, FULL = 0.07, 0.11, 0.16


def ladder(index):
    return 12 * (index // 5) + MAJOR[index % 5]


def rising(clip, index, at, level, decay):
    """A note of the ladder; those of its lowest octave get overtones, fewer with each step."""
    if index < 5:
        clip.overtones(pitch(ladder(index)), at, level * (0.8 - 0.08 * index), decay * 0.7)
    return clip.bar(ladder(index), at, level, decay)


def chord(*steps):
    return tuple(steps)


# name: loudness, what happens
CLIPS = {
    # cards
    "dealFromDeckClip": (PLAIN, lambda c: c.slide(0, 0.09, 0.35).land(0.07, 0.5)),
    "dealFromDeckSpiderClip": (PLAIN, lambda c: c.slide(0, 0.08, 0.3).riffle(4, 0.05, 0.045, 0.45)),
    "spiderDealClip": (PLAIN, lambda c: c.slide(0, 0.1, 0.25).riffle(10, 0.04, 0.05, 0.42)),
    "wasteBackToStockClip": (PLAIN, lambda c: c.riffle(9, 0, 0.026, 0.3, 0.95).slide(0.16, 0.14, 0.4, 2100, 1100).land(0.29, 0.6, 120)),
    "unmovableCardClickedClip": (QUIET, lambda c: c.knock(170, 0, 0.35, 0.022).overtones(170, 0, 0.36, 0.018).knock(150, 0.075, 0.25, 0.02).overtones(150, 0.075, 0.26, 0.016)),
    "undoClip": (PLAIN, lambda c: c.slide(0, 0.13, 0.4, 2300, 1200).land(0.1, 0.35)),
    "emptyStockClip": (QUIET, lambda c: c.knock(130, 0, 0.4, 0.04).overtones(130, 0, 0.42, 0.03).noise(500, 300, 0, 0.08, 0.3, 0.1)),
    "dragRevertedClip": (PLAIN, lambda c: c.slide(0, 0.16, 0.35, 1900, 1100).land(0.14, 0.4, 130)),
    "spiderFoundationClip": (FULL, lambda c: c.riffle(12, 0, 0.028, 0.28, 0.97).tune((0, 4, 7, 12), 0.06, 0.075, 0.3, 0.2).echo()),
    "cardsDanceClip": (
        FULL,
        lambda c: c.riffle(26, 0, 0.07, 0.2, 0.975)
        .tune((0, 4, 7, 12, 9, 7, chord(4, 12), 7, 9, 12, 16, 14, chord(12, 16), 7, chord(0, 7, 12, 16)), 0, 0.135, 0.34, 0.24)
        .echo(0.2, 0.4),
    ),
    "autocompleteEnd": (FULL, lambda c: c.land(0, 0.4).tune((7, 12, chord(4, 16)), 0.02, 0.1, 0.34, 0.24).echo()),
    "showAutocompleteButton": (PLAIN, lambda c: c.tune((0, 7, 12), 0, 0.07, 0.3, 0.14).echo(0.12)),
    # help
    "hintClip": (PLAIN, lambda c: c.tune((9, 14), 0, 0.09, 0.3, 0.16).echo(0.14)),
    "mwFlyToCenter": (PLAIN, lambda c: c.breath(500, 1700, 0, 0.5, 0.4, 0.6).tune((0, 4, 7, 11, 14), 0.1, 0.075, 0.13, 0.16).echo()),
    "mwUseOnCard": (FULL, lambda c: c.breath(1500, 700, 0, 0.22, 0.3, 0.25).tune((12, 16, 19, 24), 0.02, 0.05, 0.25, 0.2).echo(0.22)),
    "mwNoMoreMoves": (PLAIN, lambda c: c.tune((4, 0, -5), 0, 0.13, 0.35, 0.16).echo(0.12)),
    "mwRewardEarned": (FULL, lambda c: c.tune((0, 7, 12, chord(16, 19)), 0, 0.09, 0.32, 0.26).echo()),
    "mwCounterIncrease": (QUIET, lambda c: c.knock(420, 0, 0.3).bar(12, 0, 0.3, 0.08)),
    # windows and buttons
    "openMenuClip": (QUIET, lambda c: c.knock(330, 0, 0.4, 0.02).noise(900, 1500, 0, 0.09, 0.22, 0.3)),
    "closeMenuClip": (QUIET, lambda c: c.knock(250, 0, 0.4, 0.02).noise(1500, 800, 0, 0.09, 0.22, 0.3)),
    "toggle": (QUIET, lambda c: c.knock(390, 0, 0.4, 0.014).knock(520, 0.035, 0.25, 0.012)),
    "settingsSwitch": (QUIET, lambda c: c.knock(300, 0, 0.4, 0.014).knock(400, 0.045, 0.3, 0.014)),
    "tabChange": (QUIET, lambda c: c.slide(0, 0.07, 0.3, 1200, 1800).knock(350, 0.045, 0.3, 0.014)),
    "focusOnElement": (QUIET, lambda c: c.knock(440, 0, 0.35, 0.018)),
    "slideInOrOut": (QUIET, lambda c: c.slide(0, 0.22, 0.4, 900, 1700)),
    "slideboxMove": (QUIET, lambda c: c.slide(0, 0.18, 0.4, 1000, 1500).knock(220, 0.16, 0.2, 0.016)),
    "whooshIn": (QUIET, lambda c: c.breath(450, 1500, 0, 0.3)),
    "whooshOut": (QUIET, lambda c: c.breath(1500, 450, 0, 0.3, 0.35, 0.3)),
    "zoomIn": (QUIET, lambda c: c.breath(500, 1100, 0, 0.14, 0.2).bar(7, 0.02, 0.3, 0.06)),
    "zoomOut": (QUIET, lambda c: c.breath(1100, 500, 0, 0.14, 0.2).bar(2, 0.02, 0.3, 0.06)),
    "moreGamesGameBoxOpened": (PLAIN, lambda c: c.knock(200, 0, 0.4, 0.03).slide(0.03, 0.16, 0.3, 900, 1900).tune((4, 9), 0.1, 0.07, 0.25, 0.12).echo(0.12)),
    "rewardPopupOpened": (PLAIN, lambda c: c.breath(500, 1300, 0, 0.22, 0.25).tune((0, 4, 7, 12), 0.08, 0.07, 0.3, 0.2).echo()),
    # the end of a game
    "gameWonPointsCountClip": (QUIET, lambda c: [c.knock(300 + 9 * i, i * 0.055, 0.3, 0.014) for i in range(18)]),
    "endGameClassicGame": (FULL, lambda c: c.tune((0, 4, 7, chord(4, 12), 9, chord(7, 16)), 0, 0.12, 0.33, 0.26).echo(0.2, 0.35)),
    "confetti": (PLAIN, lambda c: [c.noise(1100 + 500 * c.chance.random(), 900, 0.004 + 0.6 * c.chance.random() ** 1.7, 0.03, 0.3, 0.1, 1, 0.4) for _ in range(34)] and c.knock(140, 0, 0.7, 0.04)),
    "dailyChallengeTrophyWon": (FULL, lambda c: c.tune((7, 7, 12, chord(4, 16), chord(7, 19)), 0, 0.12, 0.32, 0.28).echo(0.2, 0.35)),
    "dailyChallengeTrophyRevealed": (FULL, lambda c: c.breath(400, 1400, 0, 0.4, 0.3, 0.7).tune((chord(0, 7), chord(4, 12), chord(7, 16)), 0.3, 0.11, 0.3, 0.28).echo(0.2, 0.3)),
    # the journey
    "journeyBannerWhoosh": (PLAIN, lambda c: c.breath(380, 1300, 0, 0.45, 0.4, 0.45).slide(0.1, 0.25, 0.15)),
    "journeyLevelProgress": (PLAIN, lambda c: c.tune((0, 2, 4, 7), 0, 0.08, 0.3, 0.12).echo(0.12)),
    "gettingRegularToken": (PLAIN, lambda c: c.knock(480, 0, 0.25, 0.02).tune((12, 16), 0.01, 0.06, 0.3, 0.14).echo(0.14)),
    "gettingThirdToken": (FULL, lambda c: c.knock(480, 0, 0.25, 0.02).tune((12, 16, 19, chord(12, 24)), 0.01, 0.07, 0.3, 0.22).echo()),
    "journeyCompleted": (FULL, lambda c: c.tune((0, 4, 7, 12, 7, 9, 12, 16, chord(0, 7, 12, 19)), 0, 0.12, 0.32, 0.3).echo(0.22, 0.4)),
    "journeyLevelLost": (PLAIN, lambda c: c.tune((7, 4, 2, chord(-5, -3)), 0, 0.17, 0.33, 0.22).echo(0.16)),
    "journeyWellDone": (FULL, lambda c: c.tune((4, 7, chord(0, 12)), 0, 0.11, 0.34, 0.25).echo()),
    # the stories
    "solStoriesRevealPiece": (PLAIN, lambda c: c.slide(0, 0.1, 0.35).land(0.08, 0.35).tune((9, 12), 0.1, 0.07, 0.25, 0.14).echo(0.14)),
    "solStoriesRewardedCardGrow": (PLAIN, lambda c: c.breath(350, 1200, 0, 0.45, 0.3, 0.7).tune((0, 4, 7), 0.12, 0.09, 0.2, 0.16).echo()),
    "solStoriesRewardedCardFlyToFunButton": (PLAIN, lambda c: c.breath(700, 1700, 0, 0.35, 0.35, 0.4).land(0.32, 0.4)),
    "solStoriesAlbumCompleted": (FULL, lambda c: c.tune((0, 7, 4, 12, 9, 16, chord(7, 12, 19)), 0, 0.13, 0.32, 0.3).echo(0.22, 0.4)),
    "solStoriesMoveToFirstCard": (QUIET, lambda c: c.riffle(6, 0, 0.035, 0.35, 0.9).slide(0.05, 0.15, 0.2, 1900, 1100)),
    "solStoriesIconGlow": (QUIET, lambda c: c.tune((chord(7, 14),), 0, 0.1, 0.25, 0.22).echo(0.2)),
    "solStoriesScrollBetweenCards": (QUIET, lambda c: c.slide(0, 0.13, 0.4, 1100, 1900)),
    "solStoriesCardGlow": (QUIET, lambda c: c.tune((12, 19), 0, 0.1, 0.22, 0.24).echo(0.2)),
}

# name: how many, loudness, what happens in the one with this index
LISTS = {
    "moveToPileClip": (5, PLAIN, lambda c, i: c.slide(0, 0.04, 0.15).land(0.02, 0.5, (150, 138, 160, 144, 155)[i])),
    "moveToWasteClip": (4, PLAIN, lambda c, i: c.slide(0, 0.07 + 0.01 * i, 0.32, 1300 + 80 * i, 2100).land(0.05 + 0.01 * i, 0.38, 160)),
    "pickupCardClips": (4, QUIET, lambda c, i: c.slide(0, 0.05 + 0.006 * i, 0.4, 1500 + 90 * i, 2500).knock(260 + 12 * i, 0, 0.08, 0.01)),
    "moveToFoundationClip": (10, PLAIN, lambda c, i: rising(c.land(0, 0.3), i, 0.012, 0.36, 0.17).echo(0.1, 0.15)),
    "moveToFoundationInAutoCompleteClip": (13, PLAIN, lambda c, i: rising(c.land(0, 0.3), i, 0.006, 0.32, 0.11).echo(0.08, 0.1)),
    "fourRibbonCardsSounds": (4, PLAIN, lambda c, i: c.slide(0, 0.08, 0.25).land(0.06, 0.4).bar((0, 4, 7, 12)[i], 0.07, 0.25, 0.14).echo(0.1, 0.15)),
}


def make():
    lines = [
        "# Clips by the place that plays them, with their length in seconds; made by the sound generator.",
        "# A list has its number of clips behind its name; they are called NAME_0, NAME_1 and so on.",
    ]
    files = {}

    def save(name, loudness, happens, *index):
        clip = Clip(name)
        happens(clip, *index)
        files[f"sounds/{name}.wav"], seconds = clip.finished(loudness)
        return seconds

    for name, (loudness, happens) in CLIPS.items():
        lines.append(f"{name} {save(name, loudness, happens):.2f}")
    for name, (count, loudness, happens) in LISTS.items():
        longest = max(save(f"{name}_{i}", loudness, happens, i) for i in range(count))
        lines.append(f"{name}[{count}] {longest:.2f}")
    return files | {"sounds/clips.txt": "\n".join(lines) + "\n"}
