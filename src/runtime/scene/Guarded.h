// Runs a callback; a failure that leaves it is logged and goes no further.
#pragma once

#include <exception>
#include <string>
#include <typeinfo>

#include "runtime/base/Log.h"
#include "runtime/base/TypeName.h"

namespace runtime {

template <class Call>
void Guarded(const char* where, Call&& call) {
    try {
        call();
    } catch (const std::exception& failure) {
        Log::Failure(where, failure);
    } catch (...) {
        Log::Error(std::string(where) + ": unknown failure");
    }
}

// The same for a callback of OWNER.
template <class Owner, class Call>
void Guarded(const Owner& owner, const char* callback, Call&& call) {
    try {
        call();
    } catch (const std::exception& failure) {
        Log::Failure(ReadableName(typeid(owner)) + "::" + callback, failure);
    } catch (...) {
        Log::Error(ReadableName(typeid(owner)) + "::" + callback + ": unknown failure");
    }
}

}  // namespace runtime
