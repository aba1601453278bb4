/*
 * Pairs pictures of two folders by file name, previews the pairs page by page and copies files for
 * backup and replacement. Loading fills _originToReplaceList, which the other three actions read,
 * so each of them first asks CheckValid. Results and errors both end up in resultText, and errors
 * in the log too.
 */
#include "GameLauncher/Tool/ReplaceAllTexture.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "foundation/Log.h"
#include <algorithm>

namespace GameLauncher {
namespace {
// Looks into subfolders as well, so names may occur more than once in the result.
std::vector<std::string> PicturesIn(const std::string& folder) {
    return Files::List(folder, "*.png", Files::Depth::Below);
}
} // namespace

void ReplaceAllTexture::Start() {
    Keep(loadBtn->Clicked.Subscribe([this] { OnClickLoadBtn(); }));
    Keep(previewBtn->Clicked.Subscribe([this] { OnClickPreviewBtn(); }));
    Keep(backupBtn->Clicked.Subscribe([this] { OnClickBackupBtn(); }));
    Keep(replaceAllBtn->Clicked.Subscribe([this] { OnClickReplaceAllBtn(); }));
    Keep(closeBtn->Clicked.Subscribe([this] { Owner()->SetActive(false); }));
}

void ReplaceAllTexture::OnClickLoadBtn() {
    auto originFolder = originTextureDirInput->GetText(), replaceFolder = replaceTextureDirInput->GetText();
    if (originFolder.empty() || replaceFolder.empty()) return Complain("原始图片文件夹或替换图片文件夹为空！");
    auto replacements = PicturesIn(replaceFolder), origins = PicturesIn(originFolder);
    if (replacements.empty()) return Complain("替换图片文件夹里(" + replaceFolder + ")没有可替换的图片！");
    if (origins.empty()) return Complain("原始图片文件夹里(" + originFolder + ")没有可替换的图片！");

    // Changed only after the checks, so a failed load keeps the former pairs. The folder is
    // remembered because the paths in the list begin with it, whatever is typed into the field
    // later.
    _originFolder = originFolder;
    _pageIndex = -1;
    _originToReplaceList.clear();
    for (auto& origin : origins) {
        // The whole name must match, including upper and lower case, and the first match wins. One
        // replacement can serve several originals; an original without one is left out.
        auto match = std::ranges::find(replacements, Paths::Name(origin), Paths::Name);
        if (match != replacements.end()) _originToReplaceList.push_back({origin, *match});
    }
    resultText->SetText(Format("总共{}", _originToReplaceList.size()));
}

void ReplaceAllTexture::OnClickPreviewBtn() {
    if (!CheckValid()) return;
    int total = _originToReplaceList.size();
    // The index starts at -1, so the first press shows page 0. With 10 pairs and 8 to a page, page
    // 1 starts at 8 and page 2 would start at 16, which leads back to 0.
    if (++_pageIndex * ShowCountInPage >= total) _pageIndex = 0;
    int start = _pageIndex * ShowCountInPage, end = std::min(start + ShowCountInPage, total);

    // A shorter page uses fewer cells than the one before, and the rest must not stay visible.
    for (auto& cell : _showTextureItemList) cell->Owner()->SetActive(false);
    for (int i = start; i < end; i++) {
        auto& [origin, replacement] = _originToReplaceList[i];
        // The original is shown first, since its size is what the replacement is measured against.
        Vec2 originSize = GetTextureItem(i - start, true)->ShowImageInfo(origin, {});
        GetTextureItem(i - start, false)->ShowImageInfo(replacement, originSize);
    }
    resultText->SetText(Format("显示{0}-{1}，总共{2}", start + 1, end, total));
}

// The subfolders are kept, for files in two of them may have one name.
void ReplaceAllTexture::OnClickBackupBtn() {
    if (!CheckValid()) return;
    auto backupFolder = backupTextureDirInput->GetText();
    if (backupFolder.empty()) return Complain("备份图片文件夹为空！");
    // For "old/x/a.png" loaded from "old", the part "/x/a.png" is put below the backup folder.
    for (auto& pair : _originToReplaceList)
        if (!Copy(pair.origin, Paths::Join(backupFolder, pair.origin.substr(_originFolder.size())))) return;
    resultText->SetText("全部备份完成");
}

void ReplaceAllTexture::OnClickReplaceAllBtn() {
    if (!CheckValid()) return;
    // Files copied before a failure stay replaced.
    for (auto& pair : _originToReplaceList)
        if (!Copy(pair.replacement, pair.origin)) return;
    resultText->SetText("全部替换完成");
}

// A failure must show, or the originals are replaced in the belief that there is a backup.
bool ReplaceAllTexture::Copy(const std::string& from, const std::string& to) try {
    Files::Copy(from, to);
    return true;
} catch (const FileError& error) {
    Complain(error.what());
    return false;
}

bool ReplaceAllTexture::CheckValid() {
    if (_originToReplaceList.empty()) Complain("无可替换文件，请先读取文件！");
    return !_originToReplaceList.empty();
}

void ReplaceAllTexture::Complain(const std::string& text) {
    Log::Error(text);
    resultText->SetText(text);
}

Ref<ReplaceAllTextureItem> ReplaceAllTexture::GetTextureItem(int pairIndex, bool isOrigin) {
    // Originals take the even places and replacements the odd ones, so pair 3 uses cells 6 and 7.
    // Cells are made when first needed and used again for later pages.
    size_t index = 2 * pairIndex + (isOrigin ? 0 : 1);
    while (_showTextureItemList.size() <= index)
        _showTextureItemList.push_back(Instantiate(item, item->Owner()->Parent()));
    _showTextureItemList[index]->Owner()->SetActive(true);
    return _showTextureItemList[index];
}

} // namespace GameLauncher
