// The list of all languages.
#pragma once

#include "ui/kit/Sheet.h"
#include "ui/windowing/AbstractUiWindow.h"

class LanguageUIManager : public AbstractUiWindow {
  public:
    static AbstractUiWindow& Build(Object& parent, bool isPortrait);

    LanguageUIManager(kit::Sheet sheet, Object& lines, size_t columns)
        : _sheet(std::move(sheet)), _lines(lines), _columns(columns) {}
    void Initialize(WindowType windowType) override;

  private:
    kit::Sheet _sheet;
    Ref<Object> _lines;
    size_t _columns;
};
