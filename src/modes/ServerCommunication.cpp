#include "modes/ServerCommunication.h"

#include "core/Singletons.h"

void ServerCommunication::Woken() { Singletons::Instance()->ServerCommunication = this; }

void ServerCommunication::CheckIfHighscore(const std::string&, SolitaireType, int, int, const std::string&,
                                           int, int, int, std::shared_ptr<DailyChallenge>) {}
