#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"
#include "engine/core/Slot.h"
#include "engine/interop/HostObject.h"
#include "engine/tasks/TaskSource.h"
#include "framework/mvs/ContextItem.h"
#include "kit/bridge/app/AnswerLimit.h"
#include "kit/bridge/app/HostQuestion.h"

namespace Zorvik {

ENUM(EEmotionType, None, Emotion, Shortcut)

// What the user has picked on the host's panel: an emote as JSON, or a phrase and the name of its group.
struct EmotionChoice {
    EEmotionType type = EEmotionType::None;
    std::string data, groupName;
};

struct AudioUpload {
    bool success = false;
    int snippetId = 0;
    std::string url;
};

// The host app's plug-in for this game, from the start-up to the close. The host's errors are raised;
// BridgeCommands.h has the calls with their errors logged. Handlers run on the main thread.
class GameBridgeService : public BaseService {
public:
    static constexpr auto AndroidClassName = "com.zv.libostrel.plugin.ZorvikPluginEntry";

    void RegisterListener(std::function<void(std::string targetInfo)> onInviteUserToGame,
                          std::function<void(std::string matchId)> onAcceptInvite,
                          std::function<void()> onOpenSelectLevel);

    // Without the plug-in these do nothing.
    void OpenGameRecord() const { Call("openGameRecord"); }
    void OpenGameRank() const { Call("openGameRank"); }
    void OpenAchievement() const { Call("openAchievement"); }
    void InviteFriend(const std::string& matchId) const { Call("inviteFriend", matchId); }
    void SendInviteMessageToUser(const std::string& matchId, const std::string& userInfo) const {
        Call("sendInviteMessageToUser", matchId, userInfo);
    }
    void OpenShortcutPanel(std::function<void(EmotionChoice)> handler);

    // Panels give the host's first answer, and fail without the plug-in. They are cancelled with the token, with the
    // game, and when the host lets go of the call unanswered or has kept it for too long. A panel may stay
    // unanswered for ever; the next one takes its place.
    Task<EmotionChoice> OpenEmotionPanel(CancellationToken token);
    // A PropResInfo as JSON, or nothing.
    Task<std::string> GetPropInfo(int propId, CancellationToken token) const;
    Task<AudioUpload> UploadAudioFile(const std::string& filePath, int snippetId, CancellationToken token) const;

private:
    void OnStart() override;
    void OnDestroy() override;

    template <class... A> void Call(std::string_view method, const A&... arguments) const {
        if (_plugin) _plugin.Call(method, arguments...);
    }
    template <class T, class... A>
    Task<T> Ask(Task<T> answer, CancellationToken token, std::string_view method, const A&... arguments) const;

    HostObject _plugin;
    std::shared_ptr<HostProxy> _listener;
    HostQuestion _panel;
    Slot<std::string> _onInviteUserToGame, _onAcceptInvite;
    Slot<> _onOpenSelectLevel;
};

} // namespace Zorvik
