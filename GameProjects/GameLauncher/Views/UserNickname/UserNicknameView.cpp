/*
 * Draws a nickname either in the plain text or in the colourful one, which carries a gradient and,
 * for brisant, an effect. The three Show methods only choose the colours and meet in SetText,
 * which switches the objects, fills the chosen text and sizes the view.
 */
#include "GameLauncher/Views/UserNickname/UserNicknameView.h"
#include "foundation/Common/TransformExtension.h"

namespace GameLauncher {
namespace {

constexpr CornerColors Vertical(uint32_t top, uint32_t bottom) {
    // The corners are given top pair first, then bottom pair, so the colour changes only from top
    // to bottom.
    return {Color::Rgb(top), Color::Rgb(top), Color::Rgb(bottom), Color::Rgb(bottom)};
}

constexpr CornerColors BrisantColor = Vertical(0xFFE075, 0xFFC561);
constexpr CornerColors VipColor5_6 = Vertical(0xFB6D6C, 0xFB6D6C);
constexpr CornerColors VipColor7 = Vertical(0xFF8BF5, 0xB270EF);

} // namespace

// Not in Awake: a name may be set while the view is still hidden.
float UserNicknameView::MaxWidth() {
    // Measured once and kept, because SetText narrows the view to each name. Measured again, a
    // short name would become the limit for the next one.
    if (_maxWidth <= 0) _maxWidth = GetTransform()->Size().x;
    return _maxWidth;
}

void UserNicknameView::ShowNormalNickname(const std::string& nickname) { SetText(nickname, std::nullopt, false); }

void UserNicknameView::ShowBrisantNickname(const std::string& nickname) { SetText(nickname, BrisantColor, true); }

void UserNicknameView::ShowVipNickname(const std::string& nickname, int vipLevel) {
    if (vipLevel < 5) return ShowNormalNickname(nickname);
    // Levels 5 and 6 share one colour, and 7 and above share the other.
    SetText(nickname, vipLevel < 7 ? VipColor5_6 : VipColor7, false);
}

void UserNicknameView::SetText(const std::string& nickname, std::optional<CornerColors> gradient, bool hasEffect) {
    NicknameText->Owner()->SetActive(!gradient);
    ColorfulNicknameText->Owner()->SetActive(gradient.has_value());
    ColorfulEffect->SetActive(hasEffect);
    auto text = gradient ? ColorfulNicknameText : NicknameText;
    if (gradient) {
        text->SetColor({});
        text->SetColorGradient(gradient);
    }
    text->SetText(nickname);
    // MaxWidth is evaluated before SetWidth changes the size it may have to measure. With a limit
    // of 280, a name of 350 gets 280 and one of 120 gets 120.
    SetWidth(GetTransform(), std::min(MaxWidth(), text->PreferredWidth()));
}

} // namespace GameLauncher
