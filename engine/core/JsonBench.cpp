/*
 * Measures how fast a reply of about a megabyte is read into records, beside the time rapidjson
 * takes merely to parse the same text into its tree. Both benchmarks set the heap up first and
 * build the text outside the timed loop.
 */
#include "engine/core/Json.h"
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <rapidjson/document.h>

namespace Engine {
namespace {

struct RankRow {
    int64_t userId = 0;
    std::string nickname, avatar;
    int rank = 0;
    double score = 0;
    bool followed = false;
    std::vector<int> badges;
    FIELDS(userId, nickname, avatar, rank, score, followed, badges)
};

// By chance of its layout the heap may hand its pages back after each round, and then page faults are what is measured.
void KeepFreedMemory() {
    // Keeps up to 128 MiB of free memory at the top of the heap, and takes blocks below 16 MiB
    // from the heap instead of mapping and unmapping each one.
    mallopt(M_TRIM_THRESHOLD, 128 << 20);
    mallopt(M_MMAP_THRESHOLD, 16 << 20);
}

std::string MegabyteReply() {
    std::vector<RankRow> rows;
    for (int rank = 1; rank <= 6500; ++rank) {
        auto number = std::to_string(rank);
        // The ids exceed 32 bits and many scores have fractions, so several number paths are used.
        // A row takes some 158 bytes, and 6500 of them about 1.03 million.
        rows.push_back({7000000000 + rank,
                        "Singer " + number,
                        "https://cdn.example/avatars/" + number + ".png",
                        rank,
                        rank * 1.25,
                        rank % 2 == 0,
                        {1, rank, 3}});
    }
    return WriteJson(rows);
}

void Yardstick_LibraryParsesIntoItsTree(benchmark::State& state) {
    KeepFreedMemory();
    auto text = MegabyteReply();
    for (auto _ : state) {
        // Made anew in each round, so allocating and freeing the tree is timed, as it is for the
        // records below.
        rapidjson::Document tree;
        benchmark::DoNotOptimize(tree.Parse(text.c_str()).Size());
    }
    // Makes the report show throughput as well as time.
    state.SetBytesProcessed(state.iterations() * text.size());
}
BENCHMARK(Yardstick_LibraryParsesIntoItsTree)->Unit(benchmark::kMillisecond);

// Aim: at most 1.5 times the yardstick.
void ReadReplyIntoRecords(benchmark::State& state) {
    KeepFreedMemory();
    auto text = MegabyteReply();
    for (auto _ : state) benchmark::DoNotOptimize(ReadJson<std::vector<RankRow>>(text).size());
    state.SetBytesProcessed(state.iterations() * text.size());
}
BENCHMARK(ReadReplyIntoRecords)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Engine
