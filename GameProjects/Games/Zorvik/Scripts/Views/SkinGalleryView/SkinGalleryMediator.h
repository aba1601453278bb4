#pragma once
#include "GameProjects/Games/Zorvik/Scripts/GameContext/ViewElement/SkinGallery/IllustrationRecords.h"
#include "GameProjects/Games/Zorvik/Scripts/Views/PendingView.h"
#include "GameProjects/Games/Zorvik/Scripts/ZorvikDefines.h"

namespace Zorvik {

// PENDING
class SkinGalleryMediator : public MediatorOf<PendingView> {
public:
    Task<> ReLoadData(EnumSkinViewType, ZorvikDefines::EnumIllustrationType) { co_return; }
};

} // namespace Zorvik
