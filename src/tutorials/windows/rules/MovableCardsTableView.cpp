/*
 * Draws the table of movable cards as a column: a row of titles, then rows of three numbers
 * grouped into darker blocks. The numbers come from MovableCardsTable for the given count of
 * cells; this code only decides where a block begins and how a cell looks.
 */
#include "tutorials/windows/rules/MovableCardsTableView.h"

#include "tutorials/rules/MovableCardsTable.h"
#include "ui/kit/Look.h"
#include "ui/kit/Paint.h"
#include "ui/kit/Places.h"
#include "ui/windowing/WindowTexts.h"

namespace {

constexpr float TITLES_HEIGHT = 112, ROW_HEIGHT = 48;
constexpr float TITLE_SCALE = 0.55f;  // the languages give their size for a larger table

Text& AddCell(Object& row, float size, Color color) {
    Text& text = kit::AddLabel(row, "Cell", size, color);
    // Titles and numbers ask for the same share of the width, which keeps the columns of separate
    // rows in line.
    kit::Wants(text.GetObject(), {0, 0}, {1, 0});
    return text;
}

Object& AddRow(Object& table, float height) {
    Object& row = kit::Wants(kit::ReadingRow(table, "Row", 8), {0, height});
    row.Get<LayoutGroup>()->expandsHeight = true;
    return row;
}

void AddTitles(Object& table) {
    const BaseLocalization& texts = *CurrentLocalization();
    Object& row = AddRow(table, TITLES_HEIGHT);
    // The order of the titles must match the three AddNumber calls below: empty piles, empty
    // cells, movable cards.
    for (const std::string& title :
         {texts.FreecellSuperMoveTableEmptyPilesText, texts.FreecellSuperMoveTableEmptyCellsText,
          texts.FreecellSuperMoveTableMovableCardsText}) {
        Text& text =
            AddCell(row, texts.FreecellMovableCardsTableTitleFontSize * TITLE_SCALE, kit::look::LABEL);
        text.SetWrapping(true);
        WindowTexts::SetText(text, title);
        text.SetLineSpacing(texts.FreecellMovableCardsTableTitleLineSpacing);
    }
}

void AddNumber(Object& row, int number, Color color) {
    AddCell(row, 34, color).SetText(std::to_string(number));
}

}  // namespace

void AddMovableCardsTable(Object& page, const std::string& name, int cells) {
    Object& table = kit::Column(page, name, 12, {18, 18, 10, 18});
    kit::Shade(kit::AddRounded(table, 26, kit::look::WHITE), Color::Hex(0x1B7062), kit::look::GREEN);
    AddTitles(table);
    Object* block = nullptr;  // the rows with the same number of empty piles
    for (const MovableCardsRow& numbers : MovableCardsTable(cells)) {
        // No empty cells marks the start of the next block. Rows (0 piles, 0 cells), (0, 1), (1,
        // 0) make two blocks, the second opened by the third row. The first row must therefore
        // have no empty cells, or there would be no block to put it in.
        if (numbers.emptyCells == 0) {
            block = &kit::Column(table, "Rows", 0, {0, 0, 8, 8});
            kit::AddRounded(*block, 18, kit::look::DIMMER.WithAlpha(0.3f));
        }
        Object& row = AddRow(*block, ROW_HEIGHT);
        AddNumber(row, numbers.emptyPiles, kit::look::WHITE);
        AddNumber(row, numbers.emptyCells, kit::look::WHITE);
        AddNumber(row, numbers.movableCards, kit::look::GOLD);
    }
}
