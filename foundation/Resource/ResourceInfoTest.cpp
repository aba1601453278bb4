/*
 * Pins how a URL becomes a cache record, and which URLs give no file or an Error. The folder
 * numbers are written out, so a change to the hash, which would move every cached file, fails
 * here.
 */
#include "engine/core/Error.h"
#include "foundation/Resource/ResourceManager.h"
#include <gtest/gtest.h>

namespace AOT {
namespace {

TEST(ResourceInfo, ReadsNameHashAndSizeFromTheUrl) {
    auto url = "https://cdn.example/a/b/song.mp3?size=1024&v=2";
    EXPECT_EQ(ResourceManager::GetRawFileInfo(url),
              (ResourceInfo{"song.mp3", "datas/h50999605/song.mp3", url, "song", 1024, LoadModel::Cache}));
    // The "size=5" in the path does not count, but "filesize=77" in the query does.
    for (auto [query, size] : {std::pair{"", 0}, {"?size=abc", 0}, {"?v=1&filesize=77", 77}})
        EXPECT_EQ(ResourceManager::GetRawFileInfo(std::string("http://h/size=5/a.png") + query).Size, size) << query;
}

TEST(ResourceInfo, NoUrlLeadsOutOfItsCacheFolder) {
    // The first three come down to the path "/abc" and share a folder, since scheme, host and
    // fragment do not count.
    for (auto [url, path] : {std::pair{"HTTP://other/abc#x", "datas/h-1160181493/abc"},
                             {"http://h/../../x/.././abc", "datas/h-1160181493/abc"},
                             {"http://h/x\\..\\abc", "datas/h-1160181493/abc"},
                             {"http://h/a/..", ""},
                             {"http://h/a/.", ""},
                             {"http://h/a/", ""},
                             {"ftp://h/abc", ""},
                             {"", ""}})
        EXPECT_EQ(ResourceManager::GetRawFileInfo(url).FilePath, path) << url;
    // The escaped slash stays escaped, so the name remains a single piece of a path.
    EXPECT_EQ(ResourceManager::GetRawFileInfo("http://h/..%2F歌 1").Name, "..%2F%E6%AD%8C%201");
    EXPECT_THROW(ResourceManager::GetRawFileInfo("songs/a.mp3"), Error);
}

} // namespace
} // namespace AOT
