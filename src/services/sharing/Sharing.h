// The system's list of ways to share something.
#pragma once

#include <filesystem>

#include "runtime/Standard.h"
#include "services/Service.h"

enum class ShareResult { UNKNOWN, SHARED, NOT_SHARED };

class Sharing : public Service<Sharing> {
  public:
    struct Message {
        std::string title, subject, text;
        std::filesystem::path picture;
    };
    // TARGET names the application that the player chose, where the system tells.
    using Closed = std::function<void(ShareResult result, const std::optional<std::string>& target)>;

    // The local back end copies the text to the clipboard, which it names as the target, and opens the
    // picture.
    static Sharing& Local();
    static constexpr const char* CLIPBOARD = "clipboard";

    // Throws when the list can't be opened. CLOSED runs later, on the main thread.
    virtual void Open(const Message& message, Closed closed) = 0;
};
