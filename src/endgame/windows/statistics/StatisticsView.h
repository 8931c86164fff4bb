// The look of the statistics window and of the lines that come and go in it.
#pragma once

#include "endgame/statistics/StatisticsLines.h"
#include "ui/kit/Sheet.h"

class GamesDropdownListUIConnector;

struct StatisticsView {
    static StatisticsView Build(Object& parent, bool isPortrait);

    // Shows the figures in three sizes, in the order of the lines: tiles, records, rows.
    void AddFigures(const std::vector<StatisticLine>& lines) const;
    // Returns the highlight of the line, which only the game just played has.
    Ref<Image> AddGame(const PerformanceLine& line, const StatisticsUiData& shown) const;
    // Sets the widths of the columns; call it once they have their headings.
    void FitColumns() const;
    // Marks the column by which the games are sorted, if any.
    void MarkColumn(PlayerPerformanceType type) const;

    bool isPortrait = true;
    kit::Sheet sheet;
    kit::IconButton options;
    Ref<GamesDropdownListUIConnector> chooser;
    Ref<Text> gameName;  // takes the chooser's place after a game
    kit::Tabs tabs, periodTabs, bestTabs;

    kit::List figuresList;
    Ref<Text> heading;
    Ref<Group> figures;

    Ref<Object> gamesBoard;
    Ref<Text> placeColumn, dateColumn, timeColumn, movesColumn, scoreColumn;
    kit::List gamesList;
    Ref<Group> games;

    // The game just played, below the best games.
    Ref<Object> playerLine;
    Ref<Image> playerIcon;
    Ref<Text> playerHeader, playerValue;
};
