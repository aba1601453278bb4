/*
 * Shows one sprite's details in a popup until it is dismissed. Show awaits the inherited Present,
 * which calls Fill with the configured sprite and skill, and then plays the leaving motion and
 * removes the mediator. The mask, the close key and a click in the app area all lead to Finish.
 */
#include "Tovrin/Scripts/Views/SpriteDetailsView/SpriteDetailsMediator.h"
#include "Tovrin/Scripts/GameContext/Game.h"
#include "Tovrin/Scripts/GameContext/Model/AppMsgListenerModel.h"
#include "foundation/Common/TransformExtension.h"

namespace Tovrin {

void SpriteDetailsMediator::OnLoaded() {
    OnClick(View()->Mask, [this] { Finish(); });
    OnClick(View()->Btn_Close, [this] { Finish(); });
    Keep(Game::Model<AppMsgListenerModel>()->OnClickAppArea().SubscribeChanges([this](uint64_t) { Finish(); }));
}

Task<> SpriteDetailsMediator::Show(int spriteId, CancellationToken) {
    co_await Present(spriteId);
    // Also reached at once when Present finds no usable configuration, so a popup that was not
    // filled is removed too.
    View()->Popup->Leave();
    ViewHelper::Remove(Self());
}

void SpriteDetailsMediator::Fill(const ElfSpriteTable& sprite, const SkillEventRuleTable& skill) {
    constexpr float LeastHeight = 810, RoomForTexts = 154;
    auto view = View();
    view->Text_SpriteName->SetText(sprite.Name());
    view->Text_SpriteDesc->SetText(sprite.Info());
    view->Elf_Control->Init(sprite.Code, EElfAnimationType::_idle);
    view->Elf_Control->SetDefaultAnimation(EElfAnimationType::_idle);
    view->Text_SkillName->SetText(skill.Name());
    view->Text_SkillDesc->SetText(Languages::Instance()->Evalute(
        skill.DescLanguageKey, Format("<color=#FFBE6AFF>{}%</color>", skill.Probability)));

    // Measured after both texts are set. Together 200 high, they give 810 + 46 = 856; up to 154
    // the height stays at 810.
    float texts = view->Text_SkillDesc->PreferredHeight() + view->Text_SpriteDesc->PreferredHeight();
    SetHeight(view->PopContent, LeastHeight + std::max(texts - RoomForTexts, 0.f));
}

} // namespace Tovrin
