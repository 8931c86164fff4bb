// A popup that prepares an e-mail, and names the address instead when no mail program opens.
#pragma once

#include "ui/kit/Controls.h"
#include "ui/kit/Panels.h"

struct MailView {
    static MailView Build(Object& parent, const std::string& name, const char* emblem, bool isPortrait);
    // Opens the mail program.
    void Send(const std::string& subject, bool withDiagnosticData) const;
    void ShowAddress() const;
    bool ShowsAddress() const;

    kit::Panel popup;
    Ref<Object> sendArea;  // a column
    Ref<Text> sendFeedbackText, contactDetailsGeneralText;
    kit::TextButton send, close;
};
