// Raises a counter for as long as this object lives, and lowers it again even when an exception ends it.
#pragma once

namespace runtime {

class Hold {
  public:
    explicit Hold(int& held) : held_(held) { ++held_; }
    ~Hold() { --held_; }
    Hold(const Hold&) = delete;

  private:
    int& held_;
};

}  // namespace runtime
