/*
 * Covers the screen with a table colour and a turning ring. Woken starts the rotation, and from
 * then on there are two ways out: FadeoutAndClose fades the layer away, while FadeInOutOnboarding
 * hides the ring and uses the layer as a curtain that closes and opens again. Both drive the
 * opacity of the same group, so they must not run at the same time, and both end by switching the
 * object off.
 */
#include "ui/LoadingUiManager.h"

#include "core/GameManager.h"
#include "core/Singletons.h"
#include "runtime/draw/Image.h"
#include "runtime/scene/Object.h"

LoadingUiManager& LoadingUiManager::Build(Object& parent) {
    Object& layer = parent.CreateChild("LoadingScreen");
    layer.Rect().Fill();
    Group& group = layer.Add<Group>();
    Object& table = layer.CreateChild("Table");
    table.Rect().Fill();
    table.Add<Image>(Color::Hex(0x14594F));
    Object& picture = layer.CreateChild("Picture");
    picture.Rect().SetSize({180, 180});
    // A ring that is open on one side.
    picture
        .Add<Image>(Sprite::FromSvg("<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 24 24'>"
                                    "<path d='M21 12a9 9 0 1 1-6.2-8.6' fill='none' stroke='#fff' "
                                    "stroke-width='2' stroke-linecap='round'/></svg>"),
                    Color::Hex(0xFFD35C))
        .SetTakesTaps(false);
    auto& script = layer.Add<LoadingUiManager>();
    script.rectTransform = picture;
    script.canvasGroup = group;
    return script;
}

void LoadingUiManager::Woken() { _rotateCoroutine = Start(Rotate()); }

Routine LoadingUiManager::Rotate() {
    // The loop has no end of its own and runs until stopped. A full turn takes 360 / 4 = 90
    // frames, so its speed follows the frame rate.
    for (float angle = 0;; angle -= 4) {
        rectTransform->Rect().SetAngle(angle);
        co_await NextFrame();
    }
}

void LoadingUiManager::FadeoutAndClose() { Start(FadeoutLoadingCanvasCoroutine()); }

Routine LoadingUiManager::FadeoutLoadingCanvasCoroutine() {
    // Taps are let through from the start of the fade, before the layer has vanished.
    canvasGroup->SetTakesTaps(false);
    const auto* gameManager = Singletons::Instance()->GameManager.get();
    // The first opening of the app holds the screen 0.3 seconds longer. A missing game manager
    // counts as a later opening.
    if (gameManager && gameManager->IsFirstAppOpen) co_await Seconds(0.3);
    for (int i = 0; i < 3; ++i) co_await EndOfFrame();
    // Fifty steps, one a frame, from 1 down to 0.02; the line after the loop sets the final 0.
    // Counting in whole percents keeps rounding errors from adding up.
    for (int opacity = 100; opacity > 0; opacity -= 2) {
        canvasGroup->SetAlpha(static_cast<float>(opacity) / 100);
        co_await EndOfFrame();
    }
    canvasGroup->SetAlpha(0);
    // The rotation is endless, so it is stopped before the object is switched off.
    _rotateCoroutine.Stop();
    GetObject().SetActive(false);
}

void LoadingUiManager::FadeInOutOnboarding() {
    rectTransform->SetActive(false);
    Start(Curtain());
}

Routine LoadingUiManager::Curtain() {
    // Rises from 0 to 0.98 in fifty frames. Full opacity is set after the loop and held for 0.8
    // seconds, which is when a change behind the curtain stays unseen.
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
