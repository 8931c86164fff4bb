// The compiler's names for types and functions, made readable.
#pragma once

#include <string>
#include <typeinfo>

namespace runtime {

// A text that isn't a mangled name comes back as it is.
std::string Demangled(const char* name);
// "Image" for typeid(runtime::Image).
std::string ReadableName(const std::type_info& type);

}  // namespace runtime
