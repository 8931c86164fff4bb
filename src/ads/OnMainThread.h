// Makes a callback that a service may call on any thread.
#pragma once

#include "runtime/Use.h"
#include "runtime/program/Tasks.h"

// HANDLER gets copies of the arguments in the next frame, unless its owner is gone by then.
template <class Handler>
auto OnMainThread(Ref<Referable> owner, Handler handler) {
    return [owner, handler](auto... arguments) {
        MainThread::Enqueue([=] {
            if (owner) handler(arguments...);
        });
    };
}
