// An event that others can listen to.
#pragma once

#include <functional>
#include <memory>
#include <vector>

namespace runtime {

// Ends a subscription when it is destroyed or reset. Harmless if the event is already gone.
class Subscription {
  public:
    Subscription() = default;
    explicit Subscription(std::shared_ptr<bool> listening) : listening_(std::move(listening)) {}
    Subscription(Subscription&&) = default;
    Subscription& operator=(Subscription&& other) {
        Reset();
        listening_ = std::move(other.listening_);
        return *this;
    }
    ~Subscription() { Reset(); }
    void Reset() {
        if (listening_) *listening_ = false;
        listening_.reset();
    }

  private:
    std::shared_ptr<bool> listening_;
};

// Raising calls the listeners of that moment, in order of subscription, skipping any that an earlier one
// removes.
template <class... Args>
class Event {
  public:
    // Listens until the returned subscription ends.
    [[nodiscard]] Subscription Subscribe(std::function<void(Args...)> handler) {
        ForgetEnded();
        auto listening = std::make_shared<bool>(true);
        listeners_.push_back({listening, std::move(handler)});
        return Subscription(std::move(listening));
    }

    void Raise(Args... args) {
        ForgetEnded();
        const auto present = listeners_;
        for (const Listener& listener : present) {
            if (*listener.listening) listener.handler(args...);
        }
    }

  private:
    struct Listener {
        std::shared_ptr<bool> listening;
        std::function<void(Args...)> handler;
    };
    void ForgetEnded() {
        std::erase_if(listeners_, [](const Listener& listener) { return !*listener.listening; });
    }

    std::vector<Listener> listeners_;
};

}  // namespace runtime
