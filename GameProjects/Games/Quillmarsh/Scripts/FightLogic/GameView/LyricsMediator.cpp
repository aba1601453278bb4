/*
 * Passes the level's records to the panels and the player's taps to the fight controller. OnEnable
 * resets the view and then subscribes; from there GameViewDataEvent fills the panels for a song,
 * GameSentenceEvent moves them to the next line, and StartGameData brings the screen in, starts
 * play and opens a guide if one is asked for. OnDisable ends the subscriptions and the fades. The
 * board's tiles do not come over the bus but through a direct call of LoadLevelLayer.
 */
#include "Quillmarsh/Scripts/FightLogic/GameView/LyricsMediator.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightController.h"
#include "Quillmarsh/Scripts/FightLogic/LyricsFightManager.h"
#include "engine/motion/Tweens.h"
#include "engine/tasks/Wait.h"
#include "framework/view/ViewHelper.h"

namespace Quillmarsh {

namespace {

void OnItemButtonCallBack(LyricsViewDefines::EnumPropTriggerEventType trigger, Ref<PropItem> key) {
    // A tap on the add part ends here; a use goes on with the key's place and config.
    if (trigger != LyricsViewDefines::EnumPropTriggerEventType::Use) return;
    LyricsFightController::Instance()->ExecuteUsePropsCommand(key->GetTransform()->Position().XY(),
                                                              key->ItemDataConfig);
}

} // namespace

// These clicks are not held in _listening, so disposing of that in OnDisable does not touch them.
void LyricsMediator::OnLoaded() {
    OnClick(View()->SkipButton, [] { LyricsFightController::Instance()->ExecuteSkipPassMusicCommand(); });
    OnClick(View()->TopPanel->PauseButton, [] { LyricsFightController::Instance()->OpenGamePausePopupView(true); });
}

// Each subscription joins _listening, so one Dispose ends them together; a handler registered past
// this method would outlive the showing.
template <class Record> void LyricsMediator::Listen(std::function<void(const Record&)> handler) {
    _listening += DataEventListener::Hander()->Register<Record>(std::move(handler));
}

// The view is reset before the first subscription, so a record finds panels that are already
// initialised.
void LyricsMediator::OnEnable() {
    InitView();
    auto view = View();
    Listen<GameViewDataEvent>([this](auto& level) { OnMusicDataCallBack(level); });
    Listen<LyricProblemCheckedData>([view](auto& pick) { view->LyricsProblemPanel->UpdateQuestionLyricView(pick); });
    Listen<GameSentenceEvent>([this](auto& next) { OnUpdateSentenceCallBack(next); });
    Listen<ItemOwnerCountData>([view](auto&) { view->BottomPropsPanel->UpdateView(); });
    // The token is fetched when the record arrives, not when the screen is enabled, so the
    // entrance is tied to the level being started.
    Listen<StartGameData>(
        [this](auto& start) { Forget(OnStartGameCallBack(start, LyricsFightController::Instance()->LevelToken())); });
    Listen<MarkPenEvent>([view](auto& pen) { view->PlayMarkLineDrawAnimation(pen); });
    Listen<CanSelectedWordData>([view](auto& data) { view->WordGridStagePanel->SetCanSelectedWord(data); });
    Listen<CountdownTimeEvent>([view](auto& time) { view->TopPanel->CountDownUI->UpdateShowTimeView(time); });
    // The skip key is there just between the level's end and the pass pop-up: InitView and
    // OnPassLevelCallBack hide it.
    Listen<LevelEndData>([view](auto&) { view->SkipButton->Owner()->SetActive(true); });
    Listen<PassLevelPopupData>([this](auto& pass) { OnPassLevelCallBack(pass); });
}

void LyricsMediator::OnDisable() {
    _listening.Dispose();
    // Catches the entrance fades, which carry this object as their id.
    Tweens::Kill(this);
    if (auto view = View()) view->WordGridStagePanel->Dispose();
}

void LyricsMediator::InitView() {
    auto view = View();
    view->TopPanel->Init();
    view->LyricsProblemPanel->Init();
    view->WordGridStagePanel->Init();
    view->BottomPropsPanel->Init(OnItemButtonCallBack);
    view->PropsDrawPanel->ResetView();
    view->GuideMaskPanel->ResetView();
    view->StopMarkLineDrawAnimation();
    view->SkipButton->Owner()->SetActive(false);
    // Both groups stay transparent until OnStartGameCallBack brings them in.
    view->SafeAreaCanvasGroup->SetAlpha(0);
    view->BackGround->SetAlpha(0);
    view->Owner()->SetAsLastSibling();
}

void LyricsMediator::SetDisable(Showing state) {
    ShowContent(View()->Content, state.isShow);
    if (!state.isShow) ViewHelper::RemoveAllSubView(Self());
    SetVisible(state.isShow);
}

void LyricsMediator::LoadLevelLayer(const std::vector<Lyric>& tiles, WordGridStagePanel::Rules rules) {
    View()->WordGridStagePanel->SetMusicData(tiles, std::move(rules));
}

void LyricsMediator::OnMusicDataCallBack(const GameViewDataEvent& level) {
    auto view = View();
    view->TopPanel->SetData(level);
    view->LyricsProblemPanel->SetData(level.curLevel, level.curSentence);
    view->BottomPropsPanel->SetData(level.ForbidItems);
    view->Snail->ResetView();
}

void LyricsMediator::OnUpdateSentenceCallBack(const GameSentenceEvent& next) {
    View()->TopPanel->UpdateTotalLevelCountView(next.CurSentenceNum);
    View()->LyricsProblemPanel->SetData(next.LevelId, next.sentence);
}

void LyricsMediator::OnPassLevelCallBack(const PassLevelPopupData& pass) {
    View()->SkipButton->Owner()->SetActive(false);
    LyricsFightController::Instance()->OpenPassLevelPopupView(pass);
}

// The record is taken by value because the coroutine still needs it after the wait, when the
// sender's may be gone.
Task<> LyricsMediator::OnStartGameCallBack(StartGameData start, CancellationToken token) {
    constexpr int LevelWithoutEntrance = 3;
    auto view = View();
    view->TopPanel->PauseButton->Owner()->SetActive(start.IsShowPause);
    if (LyricsFightManager::Instance()->GameViewData.curLevel == LevelWithoutEntrance) {
        view->BackGround->SetAlpha(1);
        view->SafeAreaCanvasGroup->SetAlpha(1);
    } else {
        Tweens::Fade(view->BackGround, 1, 0.2).SetEase(Ease::Linear).SetId(this);
        Tweens::Fade(view->SafeAreaCanvasGroup, 1, 0.6).SetEase(Ease::Linear).SetDelay(0.2).SetId(this);
        // The background fades during the first 0.2 seconds and the panels from 0.2 to 0.8, so
        // play starts within the last tenth of a second of the fade.
        co_await Wait::Seconds(0.7, token);
    }
    LyricsFightController::Instance()->ExecuteStartPlayingGame();
    StartGameGuide(start, token);
}

// A level guide wins if both flags are set. With IsItemGuide, ItemGuideConfig must be filled,
// since it is dereferenced unchecked.
void LyricsMediator::StartGameGuide(const StartGameData& start, CancellationToken token) {
    View()->GuideMaskPanel->ResetView();
    if (start.IsLevelGuide)
        Forget(View()->PlayGuideLevelAnimation(token));
    else if (start.IsItemGuide)
        View()->PlayGuideItemAnimation(*start.ItemGuideConfig, token);
}

Ref<WordItem> LyricsMediator::GetWordItem(const Lyric& word) const { return View()->WordGridStagePanel->GetWord(word); }

// The result matches the words in order and number, so a cleared word leaves an empty entry that
// the caller has to expect.
std::vector<Ref<WordItem>> LyricsMediator::GetWordItemByLyrics(const std::vector<Lyric>& words) const {
    std::vector<Ref<WordItem>> tiles;
    for (auto& word : words) tiles.push_back(GetWordItem(word));
    return tiles;
}

std::vector<Ref<ProblemLyricItem>> LyricsMediator::GetProblemLyricItemList() const {
    return View()->LyricsProblemPanel->ProblemLyricItemList();
}

} // namespace Quillmarsh
