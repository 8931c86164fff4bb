// Text fields by the role that they play. The text itself and its font come from the language
// (CorvelCommon::SetTextField); a role gives size, weight, colour and how a long text is made to fit.
#pragma once

#include "runtime/Use.h"
#include "runtime/text/Text.h"

namespace kit {

enum class Role {
    TITLE,          // of a window, in its header
    HEADLINE,       // a large word on a panel
    BODY,           // what a window says
    QUIET,          // remarks
    ROW,            // a line of a list, from where reading begins
    BUTTON,         // on a white button
    GOLDEN_BUTTON,  //
    TABLE_BUTTON,   // on a button that lies on the table
    MENU_LABEL,     // below an icon of the menu bar
    STATS_LABEL,    // on the table
    STATS_VALUE,    //
    NOTICE,         // a short message over the table
    BADGE,          // a number in a badge
};

// The text is placed by its parent's layout group, or else fills its parent.
Text& AddText(Object& parent, const std::string& name, Role role);
// For the words on a large button, which look lost where a language makes them as small as a footnote.
void KeepLarge(Text& text);

}  // namespace kit
