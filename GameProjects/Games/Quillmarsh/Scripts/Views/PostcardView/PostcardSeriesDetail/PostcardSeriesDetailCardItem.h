#pragma once
#include "GameLauncher/Common/View/LanternText.h"
#include "Quillmarsh/Scripts/Data/Postcard/PostcardRecords.h"
#include "Quillmarsh/Scripts/Views/Tools/LyricsPointerHandler.h"
#include "engine/ui/graphics/CanvasGroup.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/text/Text.h"

namespace Quillmarsh {

// A card's thumbnail, with the number of copies when there are several.
class PostcardSeriesDetailShowCardComp : public Component {
public:
    Ref<RawImage> LoadSuccess;
    FIELDS(LoadSuccess, _numBg, _num)

    void SetNum(int64_t copies);

private:
    Ref<SceneObject> _numBg;
    Ref<Text> _num;
};

// One card of a series: locked, or a pile of the player's copies.
class PostcardSeriesDetailCardItem : public Component {
public:
    void SetBaseData(const HttpSeriesDetailData& card);
    const HttpSeriesDetailData& Data() const { return _data; }
    // Replaces the earlier one.
    void SetClickEvent(std::function<void()> action) {
        _click = _btn->OnPointerClickEvent.Subscribe(std::move(action));
    }

    FIELDS(_btn, _locked, _unlockGroup, _lanternText, _sendSign, _showCardComp, _stack1, _stack2, _stack3)

private:
    void ShowPile(int64_t copies);

    Ref<LyricsPointerHandler> _btn;
    Ref<SceneObject> _locked, _unlockGroup, _sendSign, _stack1, _stack2, _stack3;
    Ref<LanternText> _lanternText;
    Ref<PostcardSeriesDetailShowCardComp> _showCardComp;

    HttpSeriesDetailData _data;
    Subscription _click;
    CancellationSource _thumbnail;
};

} // namespace Quillmarsh
