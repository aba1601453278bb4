/*
 * Tints the portrait's ring by owner and leaves the picture and the click to the common mediator,
 * which gets the picture's format from the path of its address.
 */
#include "Tovrin/Scripts/Views/Common/UserPortraitView/UserPortraitMediator.h"
#include "engine/io/Url.h"
#include "foundation/Log.h"

namespace Tovrin {

void UserPortraitMediator::Show(bool isOwn, const std::string& portraitUrl, std::function<void()> clickEvent) {
    // With a click handler, an empty address goes on to the common Show, so that the handler is
    // not lost.
    if (portraitUrl.empty() && !clickEvent) return ShowDefault(isOwn);
    // Locate takes the parsed address without a check, so one that does not parse must stop here,
    // before the ring changes.
    if (!portraitUrl.empty() && !Url::Parse(portraitUrl)) return Log::Error(this, "Not an address:", portraitUrl);
    TintRing(isOwn);
    CommonUserPortraitMediator::Show(portraitUrl, std::move(clickEvent));
}

void UserPortraitMediator::ShowDefault(bool isOwn) {
    TintRing(isOwn);
    CommonUserPortraitMediator::ShowDefault();
}

UserPortraitMediator::EPortraitType UserPortraitMediator::Locate(std::string& url, bool) const {
    return FormatOf(Url::Parse(url).value().path);
}

void UserPortraitMediator::TintRing(bool isOwn) {
    View()->Frame->SetColor(isOwn ? Color::Rgb(0xFDD171) : Color::Rgb(0x74E6EF));
}

} // namespace Tovrin
