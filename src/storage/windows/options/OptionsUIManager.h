// The options. Which lines there are depends on the edition and on the game; a switch shows only what comes
// back through its option's event.
#pragma once

#include "runtime/base/Event.h"
#include "storage/windows/options/OptionsList.h"
#include "ui/kit/Sheet.h"
#include "ui/windowing/AbstractUiWindow.h"

enum class OptionType : int;
enum class SolitaireType : int;

class OptionsUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    OptionsUIManager(kit::Sheet sheet, kit::List list)
        : _sheet(std::move(sheet)), _list(std::move(list)), _lines(*_list.content) {}
    void Initialize(WindowType windowType) override;
    void SwitchedOff() override { _listeners.clear(); }
    void ResetVegasCumulativeScoreConfirmed();

  private:
    using Label = OptionsList::Label;
    enum class Shows { THE_VALUE, THE_OPPOSITE };

    void AddLinesOfTheGame();
    void AddGeneralLines();
    void AddAppearanceLines();
    void AddAdvancedAndInformationLines();
    void AddSwitch(const Label& label, OptionType option, Shows shows = Shows::THE_VALUE);
    void AddSwitchOfTheGame(const Label& label, bool value, Event<SolitaireType, bool>& changed,
                            std::function<void()> action);
    void AddOpener(const Label& label, WindowType window);
    void ChangeOption(OptionType option);
    static std::string VersionLine();

    kit::Sheet _sheet;
    kit::List _list;
    OptionsList _lines;
    SolitaireType _solitaireType{};
    std::vector<Subscription> _listeners;
};
