#pragma once
#include "standins/games/zorvik/host/ZorvikPages.h"
#include "standins/games/zorvik/team/Teams.h"
#include "standins/host/GameObject.h"

namespace StandIns::CatBand {

// What the host does for the cats' card fight alone: its pages, the props' descriptions, and invitations both ways.
class ZorvikPlugin {
public:
    static constexpr auto ClassName = "com.zv.libostrel.plugin.ZorvikPluginEntry";

    ZorvikPlugin(Backstage& backstage, Teams& teams, FightServer& fights);

    // Juniper asks the user, in a dialog. A yes starts the game if it does not run.
    void InviteUser();
    // As JSON: the fight to come back to, and the invitation that was accepted.
    std::string StartParameters();

private:
    using Listener = GameObject<"IAppToOstrelZorvik">;
    using Callback = GameObject<"IOstrelToAppZorvikCallback">;

    void Initialize(Listener listener);
    void Release();
    void KeepFollows();
    void InviteFriend(std::string matchId);
    void SendInvitation(std::string matchId, std::string userJson);
    void OpenEmotionPanel(Callback callback);
    AppPages::OnQuickLine AnswerWithLine(std::string call, Callback callback);
    void GetPropInfo(std::optional<int> propId, Callback callback);
    void UploadAudioFile(std::string path, std::optional<int> snippetId, Callback callback);

    void Tell(std::string method, HostValues arguments = {});
    bool UserIsFree() const;
    void OfferToPlayWith(const UserRecord& person, HostPage& page);
    void InviteWhenIdle();
    void AcceptInvitation(const std::string& matchId);

    Backstage& _backstage;
    Teams& _teams;
    FightServer& _fights;
    HostApp& _host = _backstage.world.host;
    ZorvikPages _pages{_backstage, _fights};
    std::shared_ptr<HostProxy> _listener;
    std::string _acceptedMatchId;
    int _uploads = 0;
    Subscription _userPanel, _following, _idling;
};

} // namespace StandIns::CatBand
