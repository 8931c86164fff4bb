#include "rewards/windows/collectibles/CollectibleZoom.h"

#include "board/SoundableActions.h"
#include "core/Singletons.h"
#include "core/common/CorvelCommon.h"
#include "runtime/scene/Tween.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Panels.h"

namespace {
constexpr float DURATION = 0.3f, BLACK_PANEL_ALPHA = 0.7f;
}

CollectibleZoom& CollectibleZoom::Build(Object& parent) {
    const kit::Panel layer = kit::AddDimmer(parent, "Zoom");
    auto& made = layer.window->Add<CollectibleZoom>();
    made._blackPanel = layer.dimmer->GetObject().Get<Image>();
    layer.window
        ->Add<Button>([&made] {
            if (!made._closing) made._closing = made.Start(made.Close());
        })
        .SetPressScale(1);
    layer.window->SetActive(false);
    return made;
}

void CollectibleZoom::Open(const Object& clicked, const CopyMaker& makeCopy, float scale) {
    if (_copy) return;
    GetObject().SetActive(true);
    Singletons::Instance()->UIManager->PlaySFX(SoundableActions::COLLECTIBLES_ZOOM_IN);
    _copy = makeCopy(GetObject());
    _originScale = clicked.Rect().Scale().x;
    _copy->Rect().SetWorldPosition(clicked.Rect().WorldPosition());
    _copy->Rect().SetScale(_originScale);
    _origin = _copy->Rect().Position();
    _fade = Start(CorvelCommon::FadeImage(_blackPanel, DURATION, 0, BLACK_PANEL_ALPHA, 0));
    _opening = Start(MoveCopy({}, scale));
}

Routine CollectibleZoom::Close() {
    _opening.Stop();
    _fade.Stop();
    Singletons::Instance()->UIManager->PlaySFX(SoundableActions::COLLECTIBLES_ZOOM_OUT);
    _fade = Start(CorvelCommon::FadeImage(_blackPanel, DURATION, BLACK_PANEL_ALPHA, 0, 0));
    co_await MoveCopy(_origin, _originScale);
    _copy->Destroy();
    GetObject().SetActive(false);
}

Routine CollectibleZoom::MoveCopy(Vector2 to, float scale) const {
    const Vector2 from = _copy->Rect().Position(), fromScale = _copy->Rect().Scale().Flat();
    return Tween(DURATION, [=, copy = _copy](float t) {
        copy->Rect().SetPosition(CorvelCommon::SmootherStep(from, to, t));
        copy->Rect().SetScale(CorvelCommon::SmootherStep(fromScale, {scale, scale}, t).x);
    });
}
