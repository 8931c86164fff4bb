#include <gtest/gtest.h>
#include <unistd.h>

#include <sstream>

#include "driver/Driver.h"

namespace {

std::string Answer(const std::string& commands) {
    std::istringstream in(commands);
    std::ostringstream out;
    Driver(in, out).Run();
    return out.str();
}

const std::string BOARD =
    "stock: (2D) (7D)\n"
    "waste: 9C\n"
    "foundation 0: AH 2H\n"
    "foundation 1: -\n"
    "foundation 2: -\n"
    "foundation 3: -\n"
    "pile 0: (KD) QC JD\n"
    "pile 1: -\n"
    "pile 2: -\n"
    "pile 3: -\n"
    "pile 4: -\n"
    "pile 5: -\n"
    "pile 6: TD\n";

TEST(Driver, GoesOnWithTheSameDataAfterAStop) {
    const std::filesystem::path folder =
        std::filesystem::temp_directory_path() / ("driver-test" + std::to_string(::getpid()));
    std::filesystem::remove_all(folder);
    const std::string start = "start ANDROID_MARISEL " + folder.string() + "\n";
    EXPECT_EQ(Answer(start + "load KLONDIKE_1_CARD\n" + BOARD + "\nboard\nstop\nboard\n" + start + "board\n"),
              "ok\nok\n" + BOARD + "ok\nok\nerror: the game is not running\nok\n" + BOARD + "ok\n");
    std::filesystem::remove_all(folder);
}

TEST(Driver, AnEmptyStockCanBeTapped) {
    const auto board = [](const std::string& stock, const std::string& waste) {
        return "stock: " + stock + "\nwaste: " + waste + BOARD.substr(BOARD.find("\nfoundation 0")) + "\n";
    };
    std::string turned = board("(9C) (7D)", "-");
    turned.pop_back();
    EXPECT_EQ(Answer("start\nload KLONDIKE_1_CARD\n" + board("-", "7D 9C") + "tap stock\nadvance 2\nboard\n"),
              "ok\nok\nok\nok\n" + turned + "ok\n");
}

TEST(Driver, TheCalendarIsSetBeforeTheStart) {
    std::istringstream in("calendar 2024-03-15 10:00\ncalendar +86400\nstart\nwordings\n");
    std::ostringstream out;
    Driver driver(in, out);
    driver.Run();
    EXPECT_EQ(runtime::Clock::LocalNow().Format("%Y-%m-%d %H:%M"), "2024-03-16 10:00");
    EXPECT_NE(out.str().find("\nNoMoreMoves: "), std::string::npos);
    EXPECT_EQ(out.str().find("error: "), std::string::npos);
}

// A refused command changes nothing, and the lines of a refused board aren't commands.
TEST(Driver, SaysWhatIsWrong) {
    struct {
        const char *command, *reason;
    } const cases[] = {
        {"fly", "unknown command fly"},
        {"advance", "advance needs more words"},
        {"advance soon", "soon is no number"},
        {"deal POKER 1", "no game type is called POKER"},
        {"load\npile 0: QC\n", "load needs a game type and nothing else"},
        {"load KLONDIKE_1_CARD\npile 7: QC\n", "this game has no pile 7"},
        {"load KLONDIKE_1_CARD\npile 0: QC\npile 1: QC\n", "the deck has no further QC"},
        {"load KLONDIKE_1_CARD\npile 0: 1C\n", "no card is called 1C"},
        {"load KLONDIKE_1_CARD\npile 0: QC\npile 0: KC\n", "pile 0 is there twice"},
        {"tap 3C", "no 3C on the board"},
        {"tap cell 0", "this game has no cell 0"},
        {"press the wrong button", "no button is called the wrong button"},
        {"calendar 2024-02-30 10:00", "2024-02-30 10:00 is no moment like 2024-03-15 10:00"},
        {"setting SHARE_URL x", "settings come before the start"},
        {"open DOOR", "no window is called DOOR"},
        {"type Ann", "no input field is on the screen"},
        {"language LATIN", "no language is called LATIN"},
        {"pref NOTHING", "nothing is stored under NOTHING"},
        {"file nothing", "there is no file nothing"},
    };
    std::string commands = "start\nload KLONDIKE_1_CARD\n" + BOARD + "\n", expected = "ok\nok\n";
    for (const auto& [command, reason] : cases) {
        commands += std::string(command) + "\n";
        expected += std::string("error: ") + reason + "\n";
    }
    EXPECT_EQ(Answer(commands + "board\n"), expected + BOARD + "ok\n");
}

}  // namespace
