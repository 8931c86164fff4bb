// The surroundings of the random player's game: the edition, the device, advertising and servers.
#pragma once

#include "harness/TestGame.h"
#include "play/Luck.h"

class World {
  public:
    // Any 24 seeds in a row have every edition with and without ads and servers. Seed 0 is the full edition
    // with neither. The game is not started.
    explicit World(unsigned seed);

    // Without a network no request is answered, and no ad comes.
    void SetOnline(bool isOnline);
    std::string Description() const;

    const ApplicationType edition;
    const bool hasAds, hasServers;
    TestGame game;

  private:
    void ChooseDevice();
    runtime::HttpReply Answer(const runtime::HttpRequest& request);
    std::string Configuration();
    std::string Imported() const;

    Luck _luck;
};
