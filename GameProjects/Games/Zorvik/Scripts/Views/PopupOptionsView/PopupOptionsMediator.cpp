/*
 * Shows a question and gives back a task that ends with the player's choice. SetDataAndGetMediator
 * writes the question into the view and then calls Ask. The keys and ExecuteButtonClick go
 * straight to Answer, while the mask and the back key pass through Dismiss, which first checks
 * that this question may be dismissed. The caption setters can be called while the pop-up is open
 * or after it has gone.
 */
#include "Zorvik/Scripts/Views/PopupOptionsView/PopupOptionsMediator.h"
#include "Zorvik/Scripts/GameContext/Game.h"
#include "Zorvik/Scripts/GameContext/Sounds.h"
#include "Zorvik/Scripts/LanguageKey.h"
#include "kits/viewhelpers/MethodExtension.h"

namespace Zorvik {

namespace {

void SetOptionCaption(Ref<ZorvUIButton> key, std::string_view caption) {
    // UpdateView writes all three captions though some of the keys are switched off, so the search
    // has to include inactive objects.
    key->Owner()->GetInChildren<Text>(Search::IncludeInactive)->SetText(caption);
}

void ShowUnlessEmpty(Ref<Text> label, std::string_view text) {
    label->Owner()->SetActive(!text.empty());
    label->SetText(text);
}

} // namespace

void PopupOptionsMediator::OnLoaded() {
    auto view = View();
    Keep(view->MaskButton->Clicked.Subscribe([this] { Dismiss(); }));
    view->LeftButton->OnClick([this] { Answer(EnumPopupOptionType::Left); });
    view->RightButton->OnClick([this] { Answer(EnumPopupOptionType::Right); });
    view->CenterBigButton->OnClick([this] { Answer(EnumPopupOptionType::Center); });
    view->PopupAnim->Init();
}

PopupOptionsMediator::Showing PopupOptionsMediator::SetDataAndGetMediator(bool isShow, const PopupOptionsData& data) {
    constexpr auto cancelled = EnumPopupOptionType::ExceptionCancellation;
    auto self = Self();
    if (!isShow) {
        Withdraw();
        return {CompletedTask(cancelled), self};
    }
    // Taken from each new question, so that the permission of the last one does not carry over.
    _allowClickMaskClose = data.AllowClickMaskClose;
    UpdateView(data);
    PlaySound(ELocalAudioName::PageOpen);
    // The view is filled before Ask starts the entrance. The second argument is the result for a
    // question that ends without a choice.
    return {Ask(View()->PopupAnim, cancelled), self};
}

void PopupOptionsMediator::UpdateView(const PopupOptionsData& data) {
    auto view = View();
    ShowUnlessEmpty(view->TitleText, data.TitleText);
    ShowUnlessEmpty(view->MessageText, data.MessageText);
    view->CenterIconImage->Owner()->SetActive(!data.IconPath.empty());
    MethodExtension::UpdateImageSprite(view->CenterIconImage, data.IconPath);

    // Either the centre key or the pair is on, never both.
    view->CenterBigButton->Owner()->SetActive(data.IsSingleButtonStyle);
    view->LeftButton->Owner()->SetActive(!data.IsSingleButtonStyle);
    view->RightButton->Owner()->SetActive(!data.IsSingleButtonStyle);
    SetCenterBigButtonText(data.CenterButtonText);
    // A question with only a message, such as "Leave?", gets Cancel on the left and Confirm on the
    // right.
    SetLeftButtonText(data.LeftButtonText.empty() ? Game::Text(LanguageKey::Cancel) : data.LeftButtonText);
    SetRightButtonText(data.RightButtonText.empty() ? Game::Text(LanguageKey::Confirm) : data.RightButtonText);
}

// A countdown may go on writing to a pop-up that has gone.
void PopupOptionsMediator::SetCenterBigButtonText(std::string_view caption) {
    if (View()) SetOptionCaption(View()->CenterBigButton, caption);
}

void PopupOptionsMediator::SetLeftButtonText(std::string_view caption) {
    if (View()) SetOptionCaption(View()->LeftButton, caption);
}

void PopupOptionsMediator::SetRightButtonText(std::string_view caption) {
    if (View()) SetOptionCaption(View()->RightButton, caption);
}

void PopupOptionsMediator::ExecuteButtonClick(EnumPopupOptionType option) {
    // WaitingForChoice stands for no answer yet, so it must not end the question.
    if (option != EnumPopupOptionType::WaitingForChoice) Answer(option);
}

bool PopupOptionsMediator::OnAndroidBackPressed() {
    // Back does nothing until the entrance is over. The result is true even then, and also when
    // the question may not be dismissed.
    if (HasEntered()) Dismiss();
    return true;
}

// The keys take no touches while it leaves, so the second tap of a double tap lands on the mask.
void PopupOptionsMediator::Dismiss() {
    // The first answer stands: after a tap on the right key, a tap on the mask must not turn Right
    // into a cancellation.
    if (_allowClickMaskClose && !IsAnswered()) Answer(EnumPopupOptionType::ExceptionCancellation);
}

} // namespace Zorvik
