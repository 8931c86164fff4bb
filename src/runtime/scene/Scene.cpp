#include "runtime/scene/Scene.h"

#include <algorithm>
#include <limits>

#include "runtime/layout/Canvas.h"
#include "runtime/layout/LayoutPass.h"
#include "runtime/program/Tasks.h"
#include "runtime/scene/Guarded.h"
#include "runtime/scene/Hold.h"
#include "runtime/scene/Scheduler.h"
#include "runtime/time/Clock.h"

namespace runtime {
namespace {
Scene* current = nullptr;
}  // namespace

Scene::Scene() : scheduler_(std::make_unique<Scheduler>()), root_(new Object(*this, nullptr, "scene")) {
    // The root is the screen itself: its own space is the world.
    root_->Rect().SetAnchor({0, 0});
    root_->Rect().SetPivot({0, 0});
    root_->Rect().SetSize({1074, 1905});
    current = this;
}

Scene::~Scene() {
    ending_ = true;
    root_->selfActive_ = false;
    root_->SpreadActive(true);
    std::vector<Component*> components;
    root_->CollectComponents(components);
    End(components);
    root_.reset();
    scheduler_.reset();
    if (current == this) current = nullptr;
}

Scene* Scene::Current() { return current; }

void Scene::Load(const std::function<void(Object& root)>& build) {
    {
        const Hold hold(held_);
        build(*root_);
    }
    Refresh(*root_);
    Touch();
}

namespace {
Object* FindActive(const Object& above, std::string_view name) {
    for (Object* child : above.Children()) {
        if (!child->IsActive()) continue;
        if (child->Name() == name) return child;
        if (Object* found = FindActive(*child, name)) return found;
    }
    return nullptr;
}
}  // namespace

Object* Scene::Find(std::string_view name) const { return FindActive(*root_, name); }

// Switches.

void Scene::Refresh(const Object& subtree) {
    if (held_ > 0) return;
    std::vector<Component*> components;
    subtree.CollectComponents(components);
    Refresh(components);
}

// Any callback may switch, add or destroy others, so each component is looked at again when its turn comes.
void Scene::Refresh(const std::vector<Component*>& components) {
    if (held_ > 0 || ending_) return;
    for (Component* component : components) {
        if (component->woken_ || component->IsGone() || !component->object_->active_) continue;
        component->woken_ = true;
        Guarded(*component, "Woken", [&] { component->Woken(); });
    }
    for (Component* component : components) {
        if (!component->woken_) continue;
        if (component->IsActive()) {
            if (!component->active_ && !component->IsGone()) SwitchOn(*component);
        } else {
            SwitchOff(*component);
        }
    }
}

void Scene::SwitchOn(Component& component) {
    component.active_ = true;
    if (!component.started_) toStart_.push_back(&component);
    if (component.wantsFrames_ && !component.inFrames_) {
        component.inFrames_ = true;
        handlers_.push_back(&component);
    }
    Guarded(component, "SwitchedOn", [&] { component.SwitchedOn(); });
}

void Scene::SwitchOff(Component& component) {
    component.StopAll();
    if (!component.active_) return;
    component.active_ = false;
    Guarded(component, "SwitchedOff", [&] { component.SwitchedOff(); });
}

void Scene::StartNew() {
    while (!toStart_.empty()) {
        for (const Ref<Component>& component : std::exchange(toStart_, {})) {
            if (!component || !component->active_ || component->started_) continue;
            component->started_ = true;
            Guarded(*component, "Started", [&] { component->Started(); });
        }
    }
}

void Scene::RunHandlers() {
    // Handlers that join during this loop have their first frame next time.
    const size_t present = handlers_.size();
    for (size_t i = 0; i < present; ++i) {
        Component* component = handlers_[i];
        if (!component->active_ || component->IsGone()) continue;
        Guarded(*component, "EachFrame", [&] { component->EachFrame(); });
    }
    std::erase_if(handlers_, [](Component* component) {
        const bool stays = component->active_ && component->wantsFrames_;
        component->inFrames_ = stays;
        return !stays;
    });
}

// The end of objects.

void Scene::End(const std::vector<Component*>& components) {
    for (Component* component : components) {
        if (component->woken_) SwitchOff(*component);
    }
    for (Component* component : components) {
        if (!std::exchange(component->woken_, false)) continue;
        component->MarkGone();
        Guarded(*component, "Destroyed", [&] { component->Destroyed(); });
    }
    for (Component* component : components) component->StopAll();
    std::erase_if(handlers_, [](Component* component) {
        if (component->woken_) return false;
        component->inFrames_ = false;
        return true;
    });
}

void Scene::EndDestroyed() {
    while (!destroyed_.empty() || !removed_.empty()) {
        const auto objects = std::exchange(destroyed_, {});
        const auto removed = std::exchange(removed_, {});
        std::vector<Component*> components = removed;
        for (Object* object : objects) {
            object->selfActive_ = false;
            object->SpreadActive(true);
            object->CollectComponents(components);
        }
        for (Component* component : removed) component->on_ = false;
        End(components);

        // Nothing is freed before all of it has left the tree.
        std::vector<std::unique_ptr<Component>> oldComponents;
        for (Component* component : removed) {
            auto& all = component->object_->components_;
            const auto place =
                std::find_if(all.begin(), all.end(), [&](const auto& one) { return one.get() == component; });
            oldComponents.push_back(std::move(*place));
            all.erase(place);
        }
        std::vector<std::unique_ptr<Object>> oldObjects;
        for (Object* object : objects) {
            auto& all = object->parent_->children_;
            const auto place =
                std::find_if(all.begin(), all.end(), [&](const auto& one) { return one.get() == object; });
            oldObjects.push_back(std::move(*place));
            all.erase(place);
            --object->parent_->goneChildren_;
        }
    }
}

// Frames.

void Scene::Frame(const std::function<void()>& input, const std::function<void()>& draw) {
    Clock::BeginFrame();
    scheduler_->BeginFrame();
    MainThread::RunAll();
    StartNew();
    if (input) input();
    StartNew();
    RunHandlers();
    scheduler_->Advance();
    StartNew();
    EndDestroyed();
    LayOut();
    for (const auto& callback : std::exchange(afterLayout_, {})) Guarded("after layout", callback);
    if (layoutChanged_) LayOut();
    if (draw) draw();
    scheduler_->AdvanceEndOfFrame();
}

void Scene::AfterLayout(std::function<void()> callback) { afterLayout_.push_back(std::move(callback)); }

void Scene::LayOut() {
    if (!std::exchange(layoutChanged_, false)) return;
    FitCanvases();
    LayoutPass::Run(*root_);
    layoutChanged_ = false;
}

void Scene::LayOut(Object& subtree) { LayoutPass::Run(subtree); }

void Scene::FitCanvases() {
    std::erase_if(canvases_, [](const Ref<Canvas>& canvas) { return !canvas; });
    for (const Ref<Canvas>& canvas : canvases_) canvas->Fit(root_->Rect().Size());
}

double Scene::NextDue(bool atRest) const {
    const bool isWatched =
        std::any_of(handlers_.begin(), handlers_.end(),
                    [atRest](const Component* handler) { return handler->wakesProgram_ || !atRest; });
    if (isWatched || !toStart_.empty() || scheduler_->WantsFrames()) return Clock::Now();
    return scheduler_->NextTimed(atRest);
}

double Scene::NextTimed(bool atRest) const { return scheduler_->NextTimed(atRest); }

}  // namespace runtime
