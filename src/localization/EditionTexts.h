// Names and addresses that differ between the editions and appear in texts.
#pragma once

#include <string>

struct EditionTexts {
    std::string storeName;
    std::string shareLink;
    std::string supportAddress;
    std::string privacyAddress;
};

const EditionTexts& CurrentEditionTexts();
