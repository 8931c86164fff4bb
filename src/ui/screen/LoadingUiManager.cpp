/*
 * Builds the loading layer and runs its three animations as coroutines: the turning ring, the
 * fade-out after the start, and the curtain between chapters. The fades work on the one group that
 * covers table, emblem and ring, so a single alpha value changes them together. Build fills in the
 * references that the other methods use without checking them.
 */
#include "ui/screen/LoadingUiManager.h"

#include "core/Constants.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"
#include "storage/options/OptionsManager.h"
#include "ui/windowing/WindowManager.h"

LoadingUiManager& LoadingUiManager::Build(Object& parent) {
    Object& layer = parent.CreateChild("LoadingScreen");
    layer.Rect().Fill();
    Group& group = layer.Add<Group>();
    Object& table = layer.CreateChild("Table");
    table.Rect().Fill();
    Image& tablePicture = table.Add<Image>();
    Object& emblem = layer.CreateChild("Emblem");
    emblem.Rect().SetPosition({0, 90});
    emblem.Rect().SetSize({320, 320});
    Image& emblemPicture = emblem.Add<Image>(Sprite::Load("emblem.svg"));
    emblemPicture.SetKeepsAspect(true);
    emblemPicture.SetTakesTaps(false);
    Object& picture = layer.CreateChild("Picture");
    picture.Rect().SetPosition({0, -200});
    picture.Rect().SetSize({96, 96});
    // A ring that is open on one side.
    picture
        .Add<Image>(Sprite::FromSvg("<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24'>"
                                    "<path d='M21 12a9 9 0 1 1-6.2-8.6' fill='none' stroke='#fff' "
                                    "stroke-width='2' stroke-linecap='round'/></svg>"),
                    Color::Hex(0xFFD35C))
        .SetTakesTaps(false);
    // Woken loads a sprite into the table, so it must not run before these references are set.
    auto& script = layer.Add<LoadingUiManager>();
    script.rectTransform = picture;
    script.canvasGroup = group;
    script.table = tablePicture;
    return script;
}

void LoadingUiManager::Woken() {
    // The table that the player will see, as far as it is known this early.
    const auto* options = Registry().OptionsManager.get();
    // Without an options manager the day background is used.
    const int background = options && options->DarkMode ? Constants::DEFAULT_BACKGROUND_ID_DARK_MODE
                                                        : Constants::DEFAULT_BACKGROUND_ID;
    table->SetSprite(Sprite::Load("backgrounds/" + std::to_string(background) + ".svg"));
    _rotateCoroutine = Start(Rotate());
}

// Turns by 4 degrees a frame, so a full turn takes 90 frames. The loop has no end of its own and
// runs until _rotateCoroutine is stopped.
Routine LoadingUiManager::Rotate() {
    for (float angle = 0;; angle -= 4) {
        rectTransform->Rect().SetAngle(angle);
        co_await NextFrame();
    }
}

void LoadingUiManager::FadeoutAndClose() { Start(FadeoutLoadingCanvasCoroutine()); }

Routine LoadingUiManager::FadeoutLoadingCanvasCoroutine() {
    const Singletons& registry = Registry();
    // The game can be played at once. A window that has opened unasked must be readable first.
    const auto uncover = [&] {
        // Asked again at each step of the fade, so taps get through as soon as the last window has
        // closed. Nothing here turns them back on.
        if (!registry.WindowManager->AreAnyWindowsOpen()) canvasGroup->SetTakesTaps(false);
    };
    co_await EndOfFrame();
    uncover();
    // Taps may already pass during this extra wait, because uncover has run before it.
    if (registry.GameManager && registry.GameManager->IsFirstAppOpen) co_await Seconds(0.3);
    for (int i = 0; i < 2; ++i) co_await EndOfFrame();
    // Fifty frames, from 1.00 down to 0.02. The loop never reaches 0, so alpha is set to 0 after
    // it.
    for (int opacity = 100; opacity > 0; opacity -= 2) {
        uncover();
        canvasGroup->SetAlpha(static_cast<float>(opacity) / 100);
        co_await EndOfFrame();
    }
    canvasGroup->SetAlpha(0);
    // Done without asking about windows, so the layer gives up taps even if one stayed open
    // throughout the fade.
    canvasGroup->SetTakesTaps(false);
    _rotateCoroutine.Stop();
    GetObject().SetActive(false);
}

void LoadingUiManager::FadeInOutOnboarding() {
    // Hides the ring alone; table and emblem remain as the curtain.
    rectTransform->SetActive(false);
    Start(Curtain());
}

Routine LoadingUiManager::Curtain() {
    // Rises from 0 to 0.98 in fifty frames; full cover is set after the loop and held for 0.8
    // seconds.
    for (int opacity = 0; opacity < 100; opacity += 2) {
        canvasGroup->SetAlpha(static_cast<float>(opacity) / 100);
        co_await EndOfFrame();
    }
    canvasGroup->SetAlpha(1);
    co_await Seconds(0.8);
    for (int opacity = 100; opacity >= 1; opacity -= 2) {
        canvasGroup->SetAlpha(static_cast<float>(opacity) / 100);
        co_await EndOfFrame();
    }
    canvasGroup->SetAlpha(0);
    GetObject().SetActive(false);
}
