#include "core/common/CorvelCommon.h"

#include "board/ScreenLayoutType.h"
#include "core/AppData.h"
#include "core/ApplicationParameters.h"
#include "core/EditionSettings.h"
#include "core/EnumName.h"
#include "core/ErrorSource.h"
#include "core/Singletons.h"
#include "core/conductor/GameManager.h"
#include "localization/Languages.h"
#include "runtime/base/Encoding.h"
#include "runtime/device/Device.h"
#include "runtime/scene/Object.h"
#include "ui/hub/UiManager.h"

namespace {

constexpr float MIN_SCREEN_SIZE_IN_INCHES_TO_BE_CONSIDERED_AS_TABLET = 3.6f;
constexpr char WEB_STRING_ELEMENTS_SEPERATOR = '~';
constexpr const char* PLAYER_REGION_RU = "RU";

// The pieces between the separators, without blanks round them.
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    size_t start = 0;
    for (size_t end; (end = text.find(separator, start)) != std::string_view::npos; start = end + 1) {
        pieces.emplace_back(WithoutBlanks(text.substr(start, end - start)));
    }
    pieces.emplace_back(WithoutBlanks(text.substr(start)));
    return pieces;
}

std::string StorePage() {
    const char* store = AppData::ApplicationType == ApplicationType::ANDROID_ALT_MARISEL
                            ? "samsungapps://AppRating/"
                            : "market://details?id=";
    return store + AppData::ApplicationParameters->PlatformAppId;
}

}  // namespace

bool CorvelCommon::IsMarisel() {
    return IsAndroidMarisel() || AppData::ApplicationType == ApplicationType::IOS_MARISEL;
}

bool CorvelCommon::IsAndroidMarisel() {
    return AppData::ApplicationType == ApplicationType::ANDROID_MARISEL ||
           AppData::ApplicationType == ApplicationType::ANDROID_ALT_MARISEL;
}

bool CorvelCommon::IsRussianPlayer() {
    return Registry().GameManager->GameManagerData._cachedRegion == PLAYER_REGION_RU;
}

bool CorvelCommon::IsTablet() {
    try {
        const Vector2 screen = Device::Current().ScreenSize();
        const float dotsPerInch = Device::Current().DotsPerInch();
        return dotsPerInch != 0 && screen.x != 0 && screen.y != 0 &&
               std::min(screen.x, screen.y) / dotsPerInch >
                   MIN_SCREEN_SIZE_IN_INCHES_TO_BE_CONSIDERED_AS_TABLET;
    } catch (const std::exception&) {
        return false;
    }
}

std::string CorvelCommon::GetApplicationCode() {
    return IsEnumMember(AppData::ApplicationType) ? EditionSettings::Current().ApplicationCode : "u";
}

std::string CorvelCommon::GetIsoLanguageCode(Language language) {
    const LanguageRow* row = FindLanguage(language);
    return row ? row->code : "xx";
}

std::string CorvelCommon::GetBase64DeviceModelName() {
    const std::string model = Device::Current().Model();
    return model.empty() || model == "n/a" ? "unknown" : ToBase64(model);
}

bool CorvelCommon::HasStorePage() {
    return EditionSettings::Current().HasStore() && Device::Current().CanOpen(StorePage());
}

void CorvelCommon::OpenStorePage() { Device::Current().OpenAddress(StorePage()); }

std::string CorvelCommon::ServerMD5Sum(const std::string& strToEncrypt) {
    return Md5(strToEncrypt + EditionSettings::Current().HASH_KEY_TO_SERVER);
}

std::vector<int> CorvelCommon::ParseCommaSeparatedValues(const std::string& param,
                                                         const std::vector<int>& defaultValueOnError) {
    if (param.empty()) return defaultValueOnError;
    std::vector<int> values;
    for (const std::string& piece : Split(param, ',')) {
        const std::optional<int> value = ParseInteger(piece);
        if (!value) {
            LogException(ErrorSource::PARSE_COMMA_SEPERATED_PARAM, std::invalid_argument("no whole number"),
                         param);
            return defaultValueOnError;
        }
        values.push_back(std::max(0, *value));
    }
    return values;
}

std::vector<std::string> CorvelCommon::ParseTildaSeparatedValues(
    const std::string& param, const std::vector<std::string>& defaultValueOnError) {
    if (param.empty()) return defaultValueOnError;
    return Split(param, WEB_STRING_ELEMENTS_SEPERATOR);
}

std::string CorvelCommon::ReverseString(const std::string& text) { return ReverseText(text); }

void CorvelCommon::SetRTOffsetsAccordingToLayoutType(const Ref<Object>& rt, ScreenLayoutType layoutType) {
    const Singletons& registry = Registry();
    const auto* ui = registry.UIManager.get();
    if (layoutType != ScreenLayoutType::VERTICALLY_EDGE_TO_EDGE || !registry.LayoutManager || !rt || !ui ||
        ui->GetGameCanvasScale() == 0) {
        return;
    }
    // The edges move outward, so that the window reaches under the system's bar.
    Edges edges = rt->Rect().GetEdges();
    edges.top = -static_cast<float>(ui->GetTopInset()) / ui->GetGameCanvasScale();
    rt->Rect().SetEdges(edges);
}

Edges CorvelCommon::LevelNumberOffsetInsideBadge(int levelNumber) {
    const bool leansRight = levelNumber == 1 || (levelNumber >= 10 && levelNumber <= 19);
    return {.left = 0, .right = leansRight ? 5.0f : 0.0f, .top = 0, .bottom = 0};
}
