#include "localization/windows/LanguageLine.h"

#include "core/EnumName.h"
#include "localization/BaseLocalization.h"
#include "localization/Language.h"
#include "localization/Languages.h"
#include "localization/letters/FontSetup.h"
#include "runtime/widgets/Button.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/kit/Shapes.h"

Button& AddLanguageLine(Object& parent, Language language, bool isMarked) {
    namespace look = kit::look;
    Object& line = kit::Wants(kit::Filling(parent, EnumName(language)), {0, look::ROW_HEIGHT}, {1, 0});
    Image& plate = kit::AddPlate(line, 30);
    Text& name = kit::AddLabel(line, "Name", 40, isMarked ? look::WHITE : look::TEXT, kit::ReadingStart());
    name.Rect().Fill({34, isMarked ? 84.0f : 20, 4, 4});
    kit::AlongReading(name.GetObject());
    name.SetFont(ListOfFontSetups::Built()
                     .FontSetups()[static_cast<size_t>(FindLanguage(language)->fonts.primary)]
                     .fontAsset);
    name.SetText(BaseLocalization::LanguageNativeText(language));
    if (isMarked) {
        kit::Shade(plate, Color::Hex(0x1F7A6B), look::GREEN);
        Object& mark = kit::AlongReading(kit::Pinned(line, "Mark", {1, 0.5f}, {-52, 0}, {}));
        kit::AddIcon(mark, "circle-check", look::GOLD, 48);
    }
    return line.Add<Button>();
}
