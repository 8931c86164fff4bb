#include "runtime/device/Device.h"

#include "runtime/program/Program.h"

namespace runtime {

// Until a real device is set, as when rules or solvers run alone, a test device stands in.
static std::shared_ptr<Device>& Present() {
    static std::shared_ptr<Device> device = std::make_shared<TestDevice>();
    return device;
}

Device& Device::Current() { return *Present(); }

void Device::SetCurrent(std::shared_ptr<Device> device) {
    Present() = device ? std::move(device) : std::make_shared<TestDevice>();
}

Orientation Device::GetOrientation() {
    const Vector2 size = ScreenSize();
    return size.x > size.y ? Orientation::LANDSCAPE : Orientation::PORTRAIT;
}

Vector2 TestDevice::ScreenSize() {
    const Program* program = Program::Current();
    return program ? program->ScreenSize() : Vector2{1074, 1905};
}

Area TestDevice::SafeArea() {
    const Vector2 size = ScreenSize();
    return {insets.left, insets.bottom, size.x - insets.left - insets.right,
            size.y - insets.top - insets.bottom};
}

}  // namespace runtime
