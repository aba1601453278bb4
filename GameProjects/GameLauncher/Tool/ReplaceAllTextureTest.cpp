/*
 * Runs the texture tool on real PNG files in a temporary folder, pressing its buttons and reading
 * the result text, the cell labels and the files on disk. Each test draws its pictures first and
 * then loads, since the pairs are formed only at loading.
 */
#include "GameLauncher/Tool/ReplaceAllTexture.h"
#include "GameLauncher/TopView/TopView.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/testing/Folders.h"
#include "setup/testing/LauncherFixture.h"

using namespace GameLauncher;
using testing::ElementsAre;

namespace {

struct TextureTool : LauncherFixture {
    void SetUp() override {
        BootLauncher();
        tool = TopView::Instance()->ShowView<ReplaceAllTexture>("ReplaceAllTexture");
        tool->originTextureDirInput->SetText(folder / "old");
        tool->replaceTextureDirInput->SetText(folder / "new/");
        // Gives Start a frame to subscribe to the buttons before a test clicks one.
        Testing::StepFrames(1);
    }
    void Draw(const std::string& path, int width, int height) {
        // The tests tell pictures apart by size alone, so blank ones will do.
        Files::Write(folder / path, EncodePng(Bitmap(width, height)));
    }
    int WidthOf(const std::string& path) { return DecodePicture(Files::Read(folder / path)).Width(); }
    std::string Press(Ref<Button> button) {
        button->Click();
        return tool->resultText->GetText();
    }
    std::vector<std::string> Labels() {
        std::vector<std::string> labels;
        for (auto& cell : tool->Owner()->GetAllInChildren<ReplaceAllTextureItem>())
            labels.push_back(cell->desc->GetText());
        return labels;
    }

    Testing::TempFolder folder;
    Ref<ReplaceAllTexture> tool;
};

} // namespace

TEST_F(TextureTool, PairsByNameAndWarnsOfReplacementsThatAreNoSmaller) {
    EXPECT_EQ(Press(tool->previewBtn), "无可替换文件，请先读取文件！");
    // "c.png" and "C.png" differ in case and make no pair, so three pairs are left of four
    // originals.
    for (auto name : {"old/a.png", "old/b.png", "old/c.png", "old/d.png", "new/b.png", "new/C.png"}) Draw(name, 8, 4);
    Draw("new/sub/a.png", 2, 3);
    // Paired by its name, but it cannot be decoded, so its label stays empty.
    Files::Write(folder / "new/d.png", "no picture");
    Press(tool->loadBtn);
    EXPECT_EQ(Press(tool->previewBtn), "显示1-3，总共3");
    // A replacement of equal size is red too, as b.png shows; a.png is smaller both ways and stays
    // black.
    EXPECT_THAT(Labels(), ElementsAre("<color=black>8x4\nold/a.png</color>", "<color=black>2x3\nsub/a.png</color>",
                                      "<color=black>8x4\nold/b.png</color>", "<color=red>8x4\nnew/b.png</color>",
                                      "<color=black>8x4\nold/d.png</color>", ""));
}

TEST_F(TextureTool, PagesGoRoundAndPicturesKeepTheirBox) {
    // The first eight pictures are wide and the last two tall, so page two puts tall ones into
    // cells that held wide ones.
    for (int i = 0; i < 10; i++)
        for (auto side : {"old", "new"}) Draw(Format("{}/{}.png", side, i), i < 8 ? 8 : 2, 4);
    Press(tool->loadBtn);
    EXPECT_EQ(Press(tool->previewBtn), "显示1-8，总共10");
    EXPECT_EQ(Press(tool->previewBtn), "显示9-10，总共10");
    // Two pairs fill four cells; the other twelve are inactive and not counted.
    EXPECT_EQ(Labels().size(), 4u);
    // The height of 134 is the box's own and not what the wide picture left behind; 134 * 2 / 4
    // gives the width of 67.
    EXPECT_EQ(tool->Owner()->GetInChildren<ReplaceAllTextureItem>()->image->GetTransform()->Size(), (Vec2{67, 134}));
    EXPECT_EQ(Press(tool->previewBtn), "显示1-8，总共10");
}

TEST_F(TextureTool, TheBackupKeepsFilesOfOneNameApartAndAFailedCopyIsNotCalledDone) {
    Draw("old/x/a.png", 5, 5);
    Draw("old/y/a.png", 6, 6);
    // The one replacement is paired with both originals.
    Draw("new/a.png", 1, 1);
    Press(tool->loadBtn);
    EXPECT_EQ(Press(tool->backupBtn), "备份图片文件夹为空！");
    tool->backupTextureDirInput->SetText(folder / "backup");
    EXPECT_EQ(Press(tool->backupBtn), "全部备份完成");
    EXPECT_EQ(Press(tool->replaceAllBtn), "全部替换完成");
    // The widths 5 and 6 show that neither backup overwrote the other.
    EXPECT_THAT((std::vector{WidthOf("backup/x/a.png"), WidthOf("backup/y/a.png"), WidthOf("old/y/a.png")}),
                ElementsAre(5, 6, 1));

    // With the replacements gone the copy fails, and the original keeps the content of the former
    // run.
    Files::Delete(folder / "new");
    EXPECT_THAT(Press(tool->replaceAllBtn), testing::HasSubstr("No such file"));
    EXPECT_EQ(WidthOf("old/x/a.png"), 1);
}
