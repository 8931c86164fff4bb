// The tree of objects and everything that happens to it in a frame.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "runtime/scene/Object.h"

namespace runtime {

class Canvas;
class Scheduler;

class Scene {
  public:
    Scene();
    ~Scene();
    Scene(const Scene&) = delete;

    // The scene that is running; null if there is none.
    static Scene* Current();

    Object& Root() { return *root_; }
    // Builds the first objects: nothing wakes before BUILD returns, everything wakes before anything starts.
    void Load(const std::function<void(Object& root)>& build);

    // Searches among what is active: the first object in order of drawing.
    template <class T>
    T* Find() const {
        return root_->GetBelow<T>(false);
    }
    Object* Find(std::string_view name) const;

    // One frame of the clock: main-thread queue, INPUT, per-frame handlers, routines, destruction, layout,
    // after-layout callbacks, DRAW, end-of-frame waits.
    void Frame(const std::function<void()>& input, const std::function<void()>& draw);

    // Lays out at once whatever has changed: everywhere, or in one subtree.
    void LayOut();
    void LayOut(Object& subtree);
    // Fits all canvases to the screen, which is the root's rectangle.
    void FitCanvases();
    // Called once after the next layout, in the same frame.
    void AfterLayout(std::function<void()> callback);

    // Something visible or touchable changed: the screen is redrawn in the next frame.
    void Touch() { touched_ = true; }
    bool TakeTouched() { return std::exchange(touched_, false); }
    bool IsTouched() const { return touched_; }
    // When the next timed wait is due or a handler needs a frame, in frame-clock seconds; this tells an idle
    // loop how long it may sleep. NextTimed ignores whatever needs every frame. ATREST means that nothing has
    // changed for a while: then routines and handlers that only watch don't count.
    double NextDue(bool atRest = false) const;
    double NextTimed(bool atRest = false) const;

    Scheduler& Routines() { return *scheduler_; }

  private:
    friend class Object;
    friend class Component;
    friend class Canvas;
    // Wakes and switches on what has become active, switches off what no longer is.
    void Refresh(const std::vector<Component*>& components);
    void Refresh(const Object& subtree);
    void SwitchOn(Component& component);
    void SwitchOff(Component& component);
    void StartNew();
    void RunHandlers();
    void EndDestroyed();
    void End(const std::vector<Component*>& components);

    std::unique_ptr<Scheduler> scheduler_;
    std::unique_ptr<Object> root_;
    int held_ = 0;  // above 0: nothing wakes yet
    bool ending_ = false;
    bool touched_ = true;
    bool layoutChanged_ = true;
    std::vector<Ref<Component>> toStart_;
    std::vector<Component*> handlers_;
    std::vector<Object*> destroyed_;
    std::vector<Component*> removed_;
    std::vector<std::function<void()>> afterLayout_;
    std::vector<Ref<Canvas>> canvases_;
};

}  // namespace runtime
