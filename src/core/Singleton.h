// Base of a component of which the scene has exactly one.
#pragma once

#include <mutex>
#include <typeinfo>

#include "runtime/Use.h"
#include "runtime/base/Log.h"
#include "runtime/base/TypeName.h"
#include "runtime/scene/Scene.h"

template <class T>
class Singleton : public Component {
  public:
    // The only instance: found in the scene, or made. Null once it has been destroyed, since the program is
    // ending then. Without a scene (solvers, benchmarks) it belongs to no object.
    static T* Instance() {
        if (_instance) return _instance;
        return FindOrMake();
    }

    // For tests that begin a new run within the same process: forgets that the last instance was destroyed.
    static void BeginNewRun() {
        _applicationIsQuitting = false;
        _instance = nullptr;
        _alone.reset();
    }

    void Destroyed() override {
        if (_instance == this) _instance = nullptr;
        _applicationIsQuitting = true;
    }

  private:
    static T* FindOrMake() {
        if (_applicationIsQuitting) {
            Log::Warning("[Singleton] Instance '" + ReadableName(typeid(T)) +
                         "' already destroyed on application quit. Won't create again - returning null.");
            return nullptr;
        }
        const std::lock_guard guard(_lock);
        if (_instance) return _instance;
        Scene* scene = Scene::Current();
        if (!scene) {
            _alone = std::make_unique<T>();
            return _instance = _alone.get();
        }
        const auto all = scene->Root().GetAllBelow<T>(false);
        if (all.size() > 1) {
            Log::Error(
                "[Singleton] Something went really wrong  - there should never be more than 1 singleton! "
                "Reopenning the "
                "scene might fix it.");
        }
        if (!all.empty()) return _instance = all.front();
        return _instance =
                   &scene->Root().CreateChild("(singleton) " + ReadableName(typeid(T))).template Add<T>();
    }

    static inline T* _instance = nullptr;
    static inline std::unique_ptr<T> _alone;
    static inline std::mutex _lock;
    static inline bool _applicationIsQuitting = false;
};
