/*
 * Plays an emote's animation from a folder and then, if it has one, its result picture. Show
 * checks the files and decodes the picture before the movie starts, so a damaged picture ends the
 * show before anything plays. One token from BeginShow runs through both waits, so a cancellation
 * ends whichever phase is under way.
 */
#include "GameLauncher/Views/EmojiView/EmojiMediator.h"
#include "GameLauncher/Common/OrDefault.h"
#include "engine/io/Files.h"
#include "engine/media/Pictures.h"
#include "engine/tasks/Wait.h"
#include "foundation/Log.h"
#include "kits/svga/SvgaLoadHelper.h"

namespace GameLauncher {
namespace {

constexpr auto Tag = "EmojiMediator";
// The time comes with another player's message, and the picture covers a seat.
constexpr double MostSecondsOfResult = 10;

Held<Texture> ReadResult(const std::string& path) {
    // An unreadable file becomes an empty buffer, which cannot be decoded either, so both failures
    // end in the one catch and differ just in the message.
    auto bytes = Files::TryRead(path).value_or("");
    try {
        return Texture::Create(DecodePicture(bytes));
    } catch (const Error&) {
        Log::Error(Tag, bytes.empty() ? "读取结果文件失败：" : "读取结果图片失败：", path);
        return nullptr;
    }
}

} // namespace

bool EmojiMediator::CheckValid(const IM_EMOTE& emote, const std::string& svgaDirectory, const std::string& resultPath) {
    if (!Files::FolderExists(svgaDirectory)) {
        Log::Error(Tag, "Show svgaDirectorie is null ot not exists", emote.emoteId, svgaDirectory);
        return false;
    }
    if (IsHaveResult(emote) && !Files::Exists(resultPath)) {
        Log::Error(Tag, "有结果返回（", emote.resultFileName, "），但无结果文件：", resultPath);
        return false;
    }
    return true;
}

Task<> EmojiMediator::Show(IM_EMOTE emote, std::string svgaDirectory, std::string resultPath, double showSecond,
                           CancellationToken token) {
    auto show = BeginShow(token);
    Clear();
    SetVisible(true);
    if (!CheckValid(emote, svgaDirectory, resultPath)) co_return;
    auto result = IsHaveResult(emote) ? ReadResult(resultPath) : nullptr;
    if (IsHaveResult(emote) && !result) co_return;

    auto hiding = HideAfter(show);
    if (!OrDefault(false, [&] { return LoadMovie(svgaDirectory); })) co_return;
    co_await PlayMovie(show);
    Clear();
    if (!result) co_return;
    View()->RawImage->SetTexture(result);
    View()->RawImage->Owner()->SetActive(true);
    // A showSecond of 2 stays 2, one of 30 becomes 10.
    co_await Wait::Seconds(std::min(showSecond, MostSecondsOfResult), show);
}

void EmojiMediator::OnDestroy() {
    if (!View()) return;
    Clear();
    // Letting go of the texture here lets it be freed once the show no longer holds it.
    View()->RawImage->SetTexture(nullptr);
}

void EmojiMediator::Clear() {
    View()->SvgaAtlasPlayer->Stop();
    View()->SvgaAtlasPlayer->Owner()->SetActive(false);
    View()->RawImage->Owner()->SetActive(false);
}

bool EmojiMediator::LoadMovie(const std::string& svgaDirectory) {
    auto files = AOT::SvgaAtlasPlayer::SvgaLoadHelper::LoadDirectory(svgaDirectory);
    // The player keeps what it needs.
    Subscription release([&] { files->Dispose(); });
    // The release above runs after this expression has been evaluated, so the files are still
    // there while the player loads them.
    return files->isSuccess && View()->SvgaAtlasPlayer->Load(files->svgaData.svga, files->svgaData.textures);
}

Task<> EmojiMediator::PlayMovie(CancellationToken token) {
    auto player = View()->SvgaAtlasPlayer;
    player->Owner()->SetActive(true);
    player->Play(1);
    // This is no coroutine, so its locals are gone while the wait goes on; the lambda keeps its
    // own copy of player.
    return Wait::Until([player] { return !player->IsPlaying(); }, token);
}

} // namespace GameLauncher
