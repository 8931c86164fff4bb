#include <iostream>

#include "driver/Driver.h"

int main() {
    std::ios::sync_with_stdio(false);
    Driver(std::cin, std::cout).Run();
}
