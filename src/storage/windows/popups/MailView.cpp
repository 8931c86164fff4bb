#include "storage/windows/popups/MailView.h"

#include "core/Singletons.h"
#include "modes/leaderboards/ServerCommunication.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"

MailView MailView::Build(Object& parent, const std::string& name, const char* emblem, bool isPortrait) {
    MailView view;
    view.popup = kit::AddPopup(parent, name, true, isPortrait ? 900 : 1300);
    Object& body = *view.popup.body;
    kit::AddEmblem(body, emblem, isPortrait ? 150 : 110);
    view.sendArea = kit::Column(body, "SendArea", 40);
    view.sendFeedbackText = kit::AddText(*view.sendArea, "Text", kit::Role::BODY);
    view.contactDetailsGeneralText = kit::AddText(body, "Contact", kit::Role::BODY);
    view.contactDetailsGeneralText->GetObject().SetActive(false);
    Object& buttons = kit::AddButtonRow(body);
    view.close = kit::AddButton(buttons, "Close", kit::ButtonKind::WHITE);
    view.send = kit::AddButton(buttons, "Send", kit::ButtonKind::GOLDEN);
    return view;
}

void MailView::ShowAddress() const {
    sendArea->SetActive(false);
    send.object->SetActive(false);
    contactDetailsGeneralText->GetObject().SetActive(true);
}

bool MailView::ShowsAddress() const { return contactDetailsGeneralText->GetObject().IsSelfActive(); }

void MailView::Send(const std::string& subject, bool withDiagnosticData) const {
    const auto showAddress = [view = *this] {
        if (view.sendArea) view.ShowAddress();
    };
    Registry().ServerCommunication->OpenEmailForFeedback(subject, showAddress, withDiagnosticData);
}
