// What the generators make: all of it can be drawn and heard.
#include <gtest/gtest.h>
#include <librsvg/rsvg.h>

#include <cstring>
#include <filesystem>
#include <fstream>
#include <map>
#include <numbers>

#include "runtime/draw/canvas/Rasterizer.h"
#include "runtime/files/Folders.h"
#include "ui/art/DeckSprites.h"

namespace {

namespace fs = std::filesystem;
const fs::path assets = runtime::Folders::Assets();

// A picture drawn over nothing, as rows of four bytes a pixel.
std::vector<uint8_t> Drawn(const fs::path& file, int width, int height) {
    std::vector<uint8_t> pixels(static_cast<size_t>(width) * height * 4);
    auto* surface =
        cairo_image_surface_create_for_data(pixels.data(), CAIRO_FORMAT_ARGB32, width, height, width * 4);
    auto* context = cairo_create(surface);
    GError* error = nullptr;
    RsvgHandle* handle = rsvg_handle_new_from_file(file.c_str(), &error);
    const RsvgRectangle area{0, 0, static_cast<double>(width), static_cast<double>(height)};
    const bool drawn = handle && rsvg_handle_render_document(handle, context, &area, &error);
    EXPECT_TRUE(drawn) << file << ": " << (error ? error->message : "");
    if (error) g_error_free(error);
    if (handle) g_object_unref(handle);
    cairo_destroy(context);
    cairo_surface_destroy(surface);
    return pixels;
}

TEST(Art, EveryPictureShowsSomething) {
    int count = 0;
    for (const auto& entry : fs::recursive_directory_iterator(assets / "art")) {
        if (entry.path().extension() != ".svg") continue;
        // The thousands of icons and emblems are all converted in one way, so a sample of them shows a fault.
        const std::string folder = entry.path().parent_path().filename();
        if ((folder == "icons" || folder == "emblems") && !entry.path().stem().string().starts_with("tr"))
            continue;
        const auto pixels = Drawn(entry.path(), 24, 32);
        EXPECT_TRUE(std::any_of(pixels.begin(), pixels.end(), [](uint8_t v) { return v > 0; }))
            << entry.path();
        ++count;
    }
    EXPECT_GT(count, 0);
}

// What a card in a pile shows of itself: the row of rank and suit.
using Strip = std::string;
constexpr int WIDTH = 240, HEIGHT = 336;

// Whether neither the next card nor the card's own edge cuts a letter or a sign.
bool IsIndexWhole(const Strip& strip, int rows) {
    const auto at = [&](int x, int y) {
        return strip.begin() + (std::ptrdiff_t{y} * (WIDTH + 2) + x + 1) * 4;
    };
    const auto isPaper = [&](int x, int y) {
        return std::equal(at(x, y), at(x, y) + 4, at(WIDTH / 2, rows - 1));
    };
    for (int x = 8; x < WIDTH - 8; ++x)
        if (!isPaper(x, rows - 1)) return false;
    for (int y = 20; y < rows; ++y)
        if (!isPaper(8, y) || !isPaper(WIDTH - 9, y)) return false;
    return true;
}

void CheckCoveredCards(const AllCardsSprites& faces, float step, bool isCrowded) {
    const int rows = static_cast<int>(step * HEIGHT);
    std::map<Strip, std::string> strips;
    for (const ListOfSprites& suit : faces) {
        for (const runtime::SpritePtr& card : suit.sprites) {
            const auto pixels = runtime::Rasterize(*card, WIDTH, HEIGHT, 0, rows);
            const auto [same, isNew] = strips.emplace(Strip(pixels.begin(), pixels.end()), card->Name());
            EXPECT_TRUE(isNew) << card->Name() << " looks like " << same->second;
            EXPECT_TRUE(!isCrowded || IsIndexWhole(same->first, rows)) << card->Name();
        }
    }
}

TEST(Art, CoveredCardsCanBeRead) {
    for (const auto& folder : fs::directory_iterator(assets / "art/cards/fronts")) {
        const auto deck = DeckSprites::Load(std::stoi(folder.path().filename()));
        CheckCoveredCards(deck->allCardsSprites, deck->marginBetweenRevealedCard, false);
        for (const AlternativeDeckSprites& crowded : deck->alternativeDeckSprites)
            CheckCoveredCards(crowded.allCardsSprites, crowded.minMarginBetweenVisibleUndraggableCards, true);
    }
}

std::vector<int16_t> SamplesOf(const std::string& clip) {
    const std::string data = runtime::Folders::ReadText("sounds/" + clip + ".wav").value_or("");
    std::vector<int16_t> samples(data.size() > 44 ? (data.size() - 44) / 2 : 0);
    if (!samples.empty()) std::memcpy(samples.data(), data.data() + 44, samples.size() * 2);
    return samples;
}

TEST(Sounds, LowOnesAreHeardThroughAPhonesSpeaker) {
    for (const char* clip : {"unmovableCardClickedClip", "emptyStockClip", "moveToFoundationClip_0",
                             "moveToFoundationClip_2", "moveToFoundationClip_4", "moveToFoundationClip_5"}) {
        // Two high-pass filters at 500 Hz, one after the other.
        const double step = 2 * std::sin(std::numbers::pi * 500 / 22050);
        double low[2] = {}, band[2] = {}, made = 0, heard = 0;
        for (double value : SamplesOf(clip)) {
            made += value * value;
            for (int i = 0; i < 2; ++i) {
                low[i] += step * band[i];
                value -= low[i] + std::numbers::sqrt2 * band[i];
                band[i] += step * value;
            }
            heard += value * value;
        }
        EXPECT_LT(10 * std::log10(made / heard), 7) << "decibels are lost of " << clip;
    }
}

TEST(Sounds, EveryClipIsThereAndWithoutClicks) {
    std::ifstream list(assets / "sounds/clips.txt");
    std::string line;
    int places = 0;
    while (std::getline(list, line)) {
        if (line.starts_with('#')) continue;
        ++places;
        std::string name = line.substr(0, line.find(' '));
        std::vector<std::string> clips{name};
        if (const auto bracket = name.find('['); bracket != std::string::npos) {
            clips.clear();
            for (int i = 0; i < std::stoi(name.substr(bracket + 1)); ++i)
                clips.push_back(name.substr(0, bracket) + "_" + std::to_string(i));
        }
        for (const auto& clip : clips) {
            const std::vector<int16_t> samples = SamplesOf(clip);
            ASSERT_GT(samples.size(), 500U) << clip;
            EXPECT_LT(std::abs(samples.front()), 300) << clip;
            EXPECT_LT(std::abs(samples.back()), 300) << clip;
            EXPECT_GT(*std::max_element(samples.begin(), samples.end()), 2000)
                << clip << " can hardly be heard";
        }
    }
    EXPECT_EQ(places, 58);
}

}  // namespace
