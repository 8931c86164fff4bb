// Base of a component of which the scene has exactly one.
#pragma once

#include <mutex>
#include <typeinfo>

#include "runtime/Use.h"
#include "runtime/base/Log.h"
#include "runtime/scene/Scene.h"

std::string TypeName(const std::type_info& type);

template <class T>
class Singleton : public Component {
  public:
    // The one of its kind: found in the scene, or made. Null once it was destroyed, since the program is
    // ending then. Without a scene (solvers, benchmarks) it stands alone.
    static T* Instance() {
        if (instance_) return instance_;
        return FindOrMake();
    }

    // A new run within the same process begins (tests): the last one's end no longer counts.
    static void BeginNewRun() {
        applicationIsQuitting_ = false;
        instance_ = nullptr;
        alone_.reset();
    }

    void Destroyed() override {
        if (instance_ == this) instance_ = nullptr;
        applicationIsQuitting_ = true;
    }

  private:
    static T* FindOrMake() {
        if (applicationIsQuitting_) {
            Log::Warning("[Singleton] Instance '" + TypeName(typeid(T)) +
                         "' already destroyed on application quit. Won't create again - returning null.");
            return nullptr;
        }
        const std::lock_guard guard(lock_);
        if (instance_) return instance_;
        Scene* scene = Scene::Current();
        if (!scene) {
            alone_ = std::make_unique<T>();
            return instance_ = alone_.get();
        }
        const auto all = scene->Root().GetAllBelow<T>(false);
        if (all.size() > 1) {
            Log::Error(
                "[Singleton] Something went really wrong  - there should never be more than 1 singleton! "
                "Reopenning the "
                "scene might fix it.");
        }
        if (!all.empty()) return instance_ = all.front();
        return instance_ = &scene->Root().CreateChild("(singleton) " + TypeName(typeid(T))).template Add<T>();
    }

    static inline T* instance_ = nullptr;
    static inline std::unique_ptr<T> alone_;
    static inline std::mutex lock_;
    static inline bool applicationIsQuitting_ = false;
};
