// The map of the current journey: its path, the keys and postcard of the stage, and the time that is left.
#pragma once

#include "modes/journeys/JourneyMapData.h"
#include "modes/windows/journeys/JourneyPieces.h"
#include "modes/windows/journeys/map/JourneyMapView.h"
#include "ui/windowing/AbstractUiWindow.h"

class JourneyPath;
class JourneysManager;
enum class SoundableActions : int;

class JourneyMapUiManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);
    explicit JourneyMapUiManager(bool isPortrait) : _isPortrait(isPortrait) {}

    void Initialize(WindowType windowType) override;
    void TakeOverFrom(const AbstractUiWindow& predecessor) override;
    // Does the same as the home button.
    void BackClicked() override;
    // Says for a few seconds that the levels before must be completed first.
    void NotReachedLevelClicked();
    // Shows a short message for a few seconds.
    void ShowNotice(const std::string& text);

  private:
    static JourneysManager& Journeys();
    static void Play(SoundableActions sound);
    void ShowHead();
    void ShowPostcard(int stage);
    void BindControls();
    void StartLevel(int level);
    // If this map has outlived its journey, opens what the journey button would, and returns true.
    bool GiveWayIfOutdated();
    Routine CountDown();
    Routine FadeNoticeInAndOut();
    Routine Leave();

    // --- Popups over the map (JourneyMapPopups.cpp)
    journey::Panel OpenPopup(const std::string& name, const std::string& title, float darkness, float fade);
    Routine ClosePopup(journey::Panel popup);
    // Waits until the one button of the popup has been pressed.
    Routine WaitForAnswer();
    Routine RunTutorial(bool beginsWithFirstPart);
    static constexpr const char* KEY_EXPLANATION = "KeyExplanation";
    void ShowKeyExplanation();
    void ShowJourneyCompletedPopUp();

    // --- What a won level has earned (JourneyMapProgress.cpp)
    Routine ShowProgress();
    void GoOnTo(JourneyMapProgress progress);
    Routine ReceiveKey(int keys, int stage);
    Routine CelebrateKeys();
    Routine HandOverPostcard(int stage);
    Routine PutPostcardAway(Ref<Object> postcard);

    bool _isPortrait;
    JourneyMapData _map;  // as it was when the window opened
    const JourneyDesign* _design = nullptr;
    JourneyMapView _view;
    Ref<JourneyPath> _path;
    Ref<Group> _postcard;
    Ref<Object> _popup;
    bool _wasPopupAnswered = false, _isLeaving = false;
    Running _notice, _darkening, _tutorial;
};
