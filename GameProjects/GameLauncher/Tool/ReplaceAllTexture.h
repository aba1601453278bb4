#pragma once
#include "GameLauncher/Tool/ReplaceAllTextureItem.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/text/InputField.h"

namespace GameLauncher {

// An artist's tool, "Prefab/ReplaceAllTexture": pairs the PNG files of one folder with those of the same name in
// another, shows the pairs, backs the originals up and copies the replacements over them.
class ReplaceAllTexture : public Component {
public:
    Ref<InputField> originTextureDirInput, replaceTextureDirInput, backupTextureDirInput;
    Ref<Button> loadBtn, previewBtn, replaceAllBtn, backupBtn, closeBtn;
    Ref<Text> resultText;
    // The inactive template of the preview's cells.
    Ref<ReplaceAllTextureItem> item;
    int ShowCountInPage = 8;
    FIELDS(originTextureDirInput, replaceTextureDirInput, backupTextureDirInput, loadBtn, previewBtn, replaceAllBtn,
           backupBtn, closeBtn, resultText, item, ShowCountInPage)

private:
    struct Pair {
        std::string origin, replacement;
    };

    void Start() override;
    void OnClickLoadBtn();
    // Shows the next page, and after the last one the first.
    void OnClickPreviewBtn();
    // Backup and replacement stop at a file that cannot be copied, and show why.
    void OnClickBackupBtn();
    void OnClickReplaceAllBtn();

    bool Copy(const std::string& from, const std::string& to);
    bool CheckValid();
    void Complain(const std::string& text);
    Ref<ReplaceAllTextureItem> GetTextureItem(int pairIndex, bool isOrigin);

    std::string _originFolder;
    std::vector<Pair> _originToReplaceList;
    std::vector<Ref<ReplaceAllTextureItem>> _showTextureItemList;
    int _pageIndex = -1;
};

} // namespace GameLauncher
