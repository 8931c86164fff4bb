#include "services/sharing/Sharing.h"

#include "runtime/device/Device.h"
#include "runtime/program/Tasks.h"

namespace {

class LocalSharing : public Sharing {
  public:
    void Open(const Message& message, Closed closed) override {
        runtime::Device& device = runtime::Device::Current();
        device.CopyText(message.text);
        // The text counts as shared even where no viewer shows the picture.
        device.OpenAddress(message.picture.string());
        runtime::MainThread::Enqueue(
            [closed = std::move(closed)] { closed(ShareResult::SHARED, CLIPBOARD); });
    }
};

}  // namespace

Sharing& Sharing::Local() {
    static LocalSharing local;
    return local;
}
