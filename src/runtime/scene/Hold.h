// Counts up for as long as it lives, also when a failure ends it.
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
