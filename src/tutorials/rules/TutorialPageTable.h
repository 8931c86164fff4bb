// The pages that explain each game.
#pragma once

#include <vector>

#include "tutorials/rules/TutorialPageSetup.h"

class BaseLocalization;
enum class SolitaireType : int;

std::vector<TutorialPageSetup> HowToPlayPages(SolitaireType type, const BaseLocalization& texts);
// Why a group of cards was too large to move, beginning with REFUSAL. None for games without such a limit.
std::vector<TutorialPageSetup> MoveLimitPages(SolitaireType type, const BaseLocalization& texts,
                                              const std::string& refusal);
