// The lines of the options: one white plate and one colour for each category. A line is as high as its texts
// need.
#pragma once

#include "ui/kit/Tiles.h"

enum class OrientationMode : int;

class OptionsList {
  public:
    struct Label {
        std::string name;  // of the line's object
        std::string icon, title, description{};
    };

    explicit OptionsList(Object& content) : _content(content) {}

    // The lines that are added next belong to this category.
    void AddCategory(const std::string& title, kit::Hue hue, bool shouldLowerTheText = false);
    void AddButton(const Label& label, std::function<void()> action);
    // Both return a function that sets what the control shows; nothing else changes it.
    std::function<void(bool)> AddSwitch(const Label& label, std::function<void()> action);
    std::function<void(OrientationMode)> AddOrientation(const Label& label, const std::string& automatic,
                                                        std::function<void(OrientationMode)> action);
    Text& AddVersionLine();

  private:
    Object& AddLine(const Label& label, std::function<void()> action);

    Object& _content;
    Object* _plate = nullptr;  // made with its first line
    kit::Hue _hue;
};
