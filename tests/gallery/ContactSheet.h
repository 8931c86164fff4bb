// Many small pictures on one sheet, each with its name.
#pragma once

#include "runtime/draw/Painter.h"

class ContactSheet {
  public:
    // Adds a picture, given as a PNG file.
    void Add(const std::string& name, const std::vector<uint8_t>& picture);
    std::vector<uint8_t> Picture() const;

  private:
    struct Entry {
        std::string name;
        runtime::Pixels pixels;
    };
    std::vector<Entry> _entries;
};
