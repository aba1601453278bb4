#pragma once
#include "Zorvik/Scripts/ZorvikModule.h"
#include "engine/core/Enum.h"

namespace Zorvik {

// The names are those of the table AudioConfig.
ENUM(ELocalAudioName, GameBGM, LunarEclipse, BloodMoon, FirstDeal, Deal2, DrawCard, CardMove, CardHide, CardExchange,
     CardActivate, ChallengeOpen, ChallengeClose, Single, Double, Triple, ChallengeSuccess, ChallengeFail, PropCard,
     PropHammer, PropEraser, Revive, TutorialClick, SwitchCampPage, PageOpen, ShopCatWake, ResultWin, ResultFail,
     Congrats, GuessSongRight, GuessSongWrong, GuessSongNotChosen, ChooseSinger, LowPass, SingSuccess, FullScore,
     SingFail, MatchSuccess, Click, GetRank, BannerSwipe, Countdown, BossStageSwitch, BossHurt, CatAttack, CatHit,
     CatHurt, VoiceHandSel, VoiceCardSwap, VoiceSongSel, VoiceAcapella, VoiceSingStart, VoiceAttackBoss,
     VoiceBossEnrage, VoiceBossStun, VoiceChallengeFail, VoiceChallengeSuccess, VoiceSwapCard, VoiceTripleAchieve,
     VoiceWaitMate)

ENUM(EBossAudioType, None, bgm, entrance, attack, hitted, dead)

// Sounds play once and are not waited for. Like all below, they do nothing once the game has closed.
void PlaySound(ELocalAudioName sound);
// The boss is named by the BossMusic of its row.
void PlayBossSound(const std::string& bossMusic, EBossAudioType type);
void StopSound(ELocalAudioName sound);

// Music takes the place of what plays, and loops.
void PlayLobbyMusic();
void PlayBossMusic(const std::string& bossMusic);

// "baron_attack"; empty for a boss without music.
std::string BossAudioName(const std::string& bossMusic, EBossAudioType type);

} // namespace Zorvik
