/*
 * Asks the C++ runtime library to demangle a name and, for types, keeps what follows the last
 * "::".
 */
#include "runtime/base/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>
#include <memory>

namespace runtime {

std::string Demangled(const char* name) {
    int status = 0;
    const std::unique_ptr<char, void (*)(void*)> readable(
        abi::__cxa_demangle(name, nullptr, nullptr, &status), std::free);
    // Null means that demangling failed. The result is copied before the buffer is freed.
    return readable ? readable.get() : name;
}

std::string ReadableName(const std::type_info& type) {
    const std::string full = Demangled(type.name());
    const size_t space = full.rfind("::");
    return space == std::string::npos ? full : full.substr(space + 2);
}

}  // namespace runtime
