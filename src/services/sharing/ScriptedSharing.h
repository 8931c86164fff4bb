// For tests: stays open until the test calls `closed`.
#pragma once

#include "services/sharing/Sharing.h"

class ScriptedSharing : public Scripted<Sharing> {
  public:
    void Open(const Message& message, Closed given) override {
        if (!canOpen) throw std::runtime_error("no way to share");
        messages.push_back(message);
        closed = std::move(given);
    }

    bool canOpen = true;
    std::vector<Message> messages;
    Closed closed;
};
