#include "ui/windowing/WindowHandover.h"

#include "runtime/scene/Scene.h"
#include "ui/widgets/GamesDropdownListUIConnector.h"
#include "ui/windowing/AbstractUiWindow.h"

namespace {

using Chooser = GamesDropdownListUIConnector;

// Without those of the windows that lie inside this one.
template <class Part>
std::vector<Part*> PartsOf(const AbstractUiWindow& window) {
    std::vector<Part*> parts = window.GetObject().GetAllBelow<Part>();
    std::erase_if(parts, [&](const Part* part) {
        return part->GetObject().template GetAbove<AbstractUiWindow>() != &window;
    });
    return parts;
}

template <class Part, class State, class Asking>
void Collect(const AbstractUiWindow& window, std::vector<std::pair<std::string, State>>& states, Asking ask) {
    for (const Part* part : PartsOf<Part>(window)) states.emplace_back(part->GetObject().Name(), ask(*part));
}

// Hands each state to the part of the same name; the first one to the first, where several have it.
template <class Part, class State, class Handing>
void HandOver(const AbstractUiWindow& window, const std::vector<std::pair<std::string, State>>& states,
              Handing hand) {
    std::vector<Part*> parts = PartsOf<Part>(window);
    for (const auto& [name, state] : states) {
        const auto found = std::ranges::find_if(
            parts, [&](const Part* part) { return part && part->GetObject().Name() == name; });
        if (found != parts.end()) hand(*std::exchange(*found, nullptr), state);
    }
}

}  // namespace

WindowHandover::WindowHandover(const AbstractUiWindow& from) {
    Collect<TextInput>(from, _fields, [](const TextInput& field) { return field.GetState(); });
    Collect<ScrollView>(from, _lists, [](const ScrollView& list) { return list.GetPlace(); });
    Collect<Chooser>(from, _choosers, [](const Chooser& chooser) { return chooser.IsListOpen(); });
}

void WindowHandover::To(AbstractUiWindow& successor) const {
    HandOver<TextInput>(successor, _fields,
                        [](TextInput& field, const TextInput::State& state) { field.GoOn(state); });
    if (_lists.empty()) return;
    const auto scroll = [](const AbstractUiWindow& window, const States<ScrollView::Place>& lists) {
        HandOver<ScrollView>(window, lists,
                             [](ScrollView& list, const ScrollView::Place& place) { list.Show(place); });
    };
    // The window may be rebuilt once more before it is laid out, so its lists know their places already.
    scroll(successor, _lists);
    // A list has its height, and a chooser its place, only once they have been laid out.
    successor.GetScene().AfterLayout([handover = *this, window = Ref(successor), scroll] {
        if (!window) return;
        HandOver<Chooser>(*window, handover._choosers, [](Chooser& chooser, bool isOpen) {
            if (isOpen && !chooser.IsListOpen()) chooser.HeaderClicked();
        });
        window->GetScene().LayOut(window->GetObject());
        scroll(*window, handover._lists);
    });
}
