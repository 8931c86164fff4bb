// The events that are waiting for their upload, the oldest first, and their copy in the preferences. Each is
// turned into text once, so that storing a long queue costs no more than copying it.
#pragma once

#include "runtime/Standard.h"
#include "runtime/Use.h"

struct WendleEvent;

class WendleEventQueue : public Referable {
  public:
    // The text of a WendleEventListWrapper, compressed with gzip unless that failed. Empty if not even the
    // text could be made.
    struct Packet {
        std::string bytes;
        bool isCompressed = false;
    };
    using Packed = std::function<void(const Packet&)>;

    // Loads what is stored.
    WendleEventQueue();

    size_t Size() const { return _events.size(); }
    const std::string& NewestUuid() const { return _events.back()->uuid; }
    // Packs the current events. DONE runs at once for a few, and while the program is suspended, since no
    // frame follows then. Otherwise a worker packs them and DONE runs in a later frame.
    void Pack(Packed done) { Pack(_events, std::move(done)); }

    // Each of these stores the queue. One that has grown too long moves its oldest events into the overflow
    // file, in place of those that were there.
    void Append(const std::vector<WendleEvent>& events);
    // Removes the events up to and including that one; nothing when it is not in the queue.
    void RemoveUpTo(const std::string& uuid);
    void Clear();

  private:
    struct Entry {
        std::string uuid, json;
    };
    using Entries = std::vector<std::shared_ptr<const Entry>>;

    static std::string ListOf(const Entries& entries);
    static Packet PacketOf(const Entries& entries);
    void Pack(const Entries& entries, Packed done);
    void Add(const std::vector<WendleEvent>& events);
    void Save() const;
    void CutBack();

    Entries _events;
    // Events being packed for the overflow file. Until they are there, they stay in the stored queue.
    std::shared_ptr<const Entries> _leaving;
};
