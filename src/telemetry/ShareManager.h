// Lets the player recommend the game: a picture of the screen and a text with the edition's link.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"
#include "runtime/scene/Component.h"

enum class ShareResult;

class ShareManager : public Component {
  public:
    void Woken() override;

    // The picture shows the screen as it is at the end of this frame.
    void ShareApp();

    bool DuringShare = false;  // the system's list of ways to share is open

  private:
    Routine ShareAtEndOfFrame();
    void TakeScreenshotAndShare();
    void ShareResultCallback(ShareResult result, const std::optional<std::string>& shareTarget);
};
