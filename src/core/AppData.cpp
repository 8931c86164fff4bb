#include "core/AppData.h"

#include "core/EnumName.h"
#include "core/tables/Dictionaries.h"

void AppData::SelectEdition(::ApplicationType applicationType) {
    const auto* row = Dictionaries::ApplicationDictionary().Find(applicationType);
    if (!row) throw std::runtime_error("Unknown application type: " + EnumName(applicationType));
    ApplicationType = applicationType;
    ApplicationParameters = row;
}
