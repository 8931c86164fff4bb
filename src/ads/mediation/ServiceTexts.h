// What the texts of the mediations mean. Whatever isn't known gives UNKNOWN.
#pragma once

#include "runtime/Standard.h"

enum class AdNetwork : int;
enum class NoAdReason : int;

namespace ServiceTexts {

// A known source decides before the adapter's name does.
AdNetwork AdmobNetwork(std::string_view adSourceId, std::string_view adapterClassName);
// The name is compared case-sensitively.
AdNetwork LevelPlayNetwork(std::string_view networkName);
// Only the first line of the text is read.
NoAdReason ReasonOfFailure(std::string_view failure);

}  // namespace ServiceTexts
