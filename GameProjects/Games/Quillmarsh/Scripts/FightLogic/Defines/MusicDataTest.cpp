/*
 * Lays one good word, one with coordinates left out, and then a row of maps that must be refused.
 */
#include "Quillmarsh/Scripts/FightLogic/Defines/MusicData.h"
#include "engine/core/Error.h"
#include <gtest/gtest.h>

namespace Quillmarsh {

TEST(MusicData, AMapThatCannotBeLaidIsRefused) {
    auto withWords = [](std::string words) { return R"({"Sentences":[{"ALyric":[)" + words + "]}]}"; };
    std::string word = R"({"Context":"a","Position":{"x":2,"y":5,"z":1}})";
    // Row 2 and column 5 of the map become x 5 and y 2 on the board; the layer stays.
    EXPECT_EQ(MusicData::Parse(withWords(word)).Sentences[0].ALyric[0].GetPosition(), (TilePosition{5, 2, 1}));
    EXPECT_EQ(MusicData::Parse(withWords(R"({"Context":"a","Position":{"y":5}})")).Sentences[0].ALyric[0].GetPosition(),
              (TilePosition{5, 0, 0}));
    // Broken JSON, no lines, no words, a place taken twice, a row of 8, and a word without text.
    for (auto& json :
         {std::string("{"), std::string("{}"), withWords(""), withWords(word + "," + word),
          withWords(R"({"Context":"a","Position":{"x":8,"y":0}})"), withWords(R"({"Position":{"x":0,"y":0}})")})
        EXPECT_THROW(MusicData::Parse(json), Error) << json;
}

} // namespace Quillmarsh
