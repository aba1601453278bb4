#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "Zorvik/Scripts/GameContext/ViewElement/SkinGallery/IllustrationRecords.h"
#include "Zorvik/Scripts/ZorvikDefines.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class SkinGalleryLayout;
class SkinGalleryModel;
class SkinGalleryView;
struct DB_SkinItem;

// The cats and the cards' outfits, to look at and to put on: the whole gallery, or a sheet over the team's room.
// SkinGalleryViewCommand fetches them and opens it. Once it has closed, no skin is new.
class SkinGalleryMediator : public MediatorOf<SkinGalleryView>, public IMediatorAndroidBackPressedEvent {
public:
    using Tag = ZorvikDefines::EnumIllustrationType;

    // With the tag `all` it opens on the cats, unless only cards are new. Resumes when its entrance begins.
    Task<> ReLoadData(EnumSkinViewType skinViewType, Tag forceTagType);
    struct Appearance {
        bool isShow = false, interactable = isShow;
    };
    void SetDisable(Appearance appearance);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    void OnDestroy() override;
    void Bind(Ref<SkinGalleryLayout> layout);
    Ref<SkinGalleryLayout> Shown() const;
    Task<> Enter();

    void ShowLists();
    void ShowTag(Tag tag);
    void SetDefaultSelectItem();
    Held<DB_SkinItem> WornSkin(Tag tag) const;
    void Select(Held<DB_SkinItem> skin);
    Task<> Use(Held<DB_SkinItem> skin);
    Task<> CancelUse(Held<DB_SkinItem> skin);
    Task<> RefreshDataOnFocus();

    Held<SkinGalleryModel> _model;
    EnumSkinViewType _skinViewType{};
    Tag _curTagType = Tag::cat;
    bool _isInitView = false;
};

} // namespace Zorvik
