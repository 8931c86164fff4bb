// The events that wait for their upload, the oldest first, and their copy in the preferences. Each is turned
// into text once, so that storing a long queue costs no more than copying it.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"

struct WendleEvent;

class WendleEventQueue : public Referable {
  public:
    // Loads what is stored.
    WendleEventQueue();

    size_t Size() const { return _events.size(); }
    const std::string& NewestUuid() const { return _events.back().uuid; }
    // The text of a WendleEventListWrapper.
    std::string Json() const { return ListOf({}, _events); }

    // Each of these stores the queue. One that has grown too long moves its oldest events into the overflow
    // file, in place of those that were there.
    void Append(const std::vector<WendleEvent>& events);
    // Including that one. Nothing goes when it is not there.
    void RemoveUpTo(const std::string& uuid);
    void Clear();

  private:
    struct Entry {
        std::string uuid, json;
    };
    using Entries = std::vector<Entry>;

    static std::string ListOf(std::span<const Entry> older, std::span<const Entry> newer);
    void Save() const;
    void CutBack();
    void CutBackEnded(const std::shared_ptr<const Entries>& leaving, bool isWritten);

    Entries _events;
    // On their way into the overflow file. They stay in the stored queue until they have arrived there.
    std::shared_ptr<const Entries> _leaving;
};
