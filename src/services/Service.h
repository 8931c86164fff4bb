// How a service of the phone reaches the game. Its interface derives from Service and names its local back
// end:
//
//     class Sharing : public Service<Sharing> {
//       public:
//         static Sharing& Local();
//         virtual void Open(...) = 0;
//     };
//
// The game asks at every use, `Sharing::Current().Open(...)`, and keeps no reference. A test puts a scripted
// back end in its place just by making one, best before the game:
//
//     ScriptedSharing sharing;  // derives from Scripted<Sharing>
//     TestGame game;
#pragma once

#include <atomic>

template <class Interface>
class Service {
  public:
    virtual ~Service() = default;

    static Interface& Current() {
        Interface* replacement = _replacement;
        return replacement ? *replacement : Interface::Local();
    }
    // The caller keeps the back end alive. Null brings the local one back.
    static void SetCurrent(Interface* backEnd) { _replacement = backEnd; }

  private:
    static inline std::atomic<Interface*> _replacement = nullptr;
};

// Base of a back end for tests, which is the current one for as long as it lives.
template <class Interface>
class Scripted : public Interface {
  public:
    Scripted() { Interface::SetCurrent(this); }
    ~Scripted() override { Interface::SetCurrent(nullptr); }
    Scripted(const Scripted&) = delete;
};
