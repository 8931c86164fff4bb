// A regular player with advertising and servers, who leaves everything that the game can store, and comes
// back to it.
#pragma once

#include "harness/TestGame.h"
#include "services/ads/ScriptedAdmob.h"

// What is stored under each key of the preferences and in each file, in clear.
using StoredData = std::map<std::string, std::string>;

class Regular {
  public:
    // Plays for that many days and fills the folder.
    static void LeaveData(const std::filesystem::path& folder, int days);

    // Works on a copy of the folder.
    explicit Regular(const std::filesystem::path& folder);

    StoredData Stored() const;
    // Before the start.
    void Overwrite(const std::string& name, const std::string& text);
    // Until then the servers are down, so that what waits for them stays stored.
    void LetReportsThrough();

    // Plays until the services have started and have dealt with what an earlier run left them.
    void Start();
    void WinGame();
    void WinWhatIsDealt();

    // Each of these opens the windows of its subject, and plays what there is to play.
    void VisitOptions();
    void VisitStatistics();
    void VisitThemes();
    void VisitAlbums();
    void VisitCalendar();
    void VisitMastersWay();
    void VisitJourney();
    void Load();
    void Restart();
    void WatchAds();
    void ReturnTomorrow();

  private:
    ScriptedAdmob _admob;

  public:
    TestGame game;

  private:
    void Pass(double seconds);
    void WaitForCards();
    void Request(GameStartupDataPtr data);
    void AwaitDeal();
    void Look(WindowType window, const std::function<void()>& open = {});
    void Win(GameStartupDataPtr deal);
    void WatchAd();
    void PayOnceMore(int64_t micros);
};
