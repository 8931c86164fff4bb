#include "rewards/windows/albums/SolIconEndGameUiConnector.h"

#include "core/Singletons.h"
#include "endgame/EndGameUiData.h"
#include "rewards/albums/SolStoriesEndGameUiData.h"
#include "rewards/albums/SolStoriesManager.h"
#include "runtime/widgets/Button.h"
#include "ui/hub/UiManager.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"

SolIconEndGameUiConnector& SolIconEndGameUiConnector::Build(Object& button, Object& picture, Text& caption,
                                                            bool) {
    auto& made = button.Add<SolIconEndGameUiConnector>();
    made._solIconText = caption;
    constexpr Edges RING{-6, -6, -6, -6};
    kit::AddShape(kit::Filling(picture, "EmptyRing", RING), "ring", kit::look::WHITE.WithAlpha(0.22f));
    made._fillImage = kit::AddShape(kit::Filling(picture, "Fill", RING), "ring", kit::look::GOLD);
    kit::AddDisc(kit::Filling(picture, "Disc", {11, 11, 11, 11}), kit::look::PANEL);
    kit::AddEmblem(picture, "framed-picture", 54);
    button.Get<Button>()->AddHandler([&made] { made.IconClicked(); });
    return made;
}

void SolIconEndGameUiConnector::Initialize() {
    _fillImage->SetFill(Image::Fill::RADIAL, 0);
    EnableSolButton();
}

void SolIconEndGameUiConnector::ShowSolIcon() {
    const auto& data = *Singletons::Instance()->UIManager->EndGameUiData->SolStoriesEndGameUiData;
    _fillImage->SetFill(Image::Fill::RADIAL, static_cast<float>(data.RevealedPiecesIds.size() + 1) / 6);
}

Routine SolIconEndGameUiConnector::ShowFirstPieceProgressCoroutine() {
    ShowSolIcon();
    co_return;
}

void SolIconEndGameUiConnector::EnableSolButton() { _solIconText->SetColor(kit::look::WHITE); }

void SolIconEndGameUiConnector::DisableSolButton() { _solIconText->SetColor(kit::look::QUIET_TEXT); }

void SolIconEndGameUiConnector::IconClicked() {
    Singletons::Instance()->SolStoriesCardsManager->SolStoriesButtonClicked();
}
