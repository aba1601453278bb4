#pragma once
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Common/View/CanvasGroups.h"
#include "Zorvik/Scripts/ZorvikModule.h"
#include "framework/view/BaseMediator.h"

namespace Zorvik {

class DB_ShopItem;
class ShopView;

// The lobby's shop. ShopViewCommand fetches the products, fills it and shows it.
class ShopMediator : public MediatorOf<ShopView>, public IMediatorAndroidBackPressedEvent {
public:
    // Shows the products of ShopModel.
    void ReLoadData();
    // Resumes when it takes touches, a little before its entrance ends.
    Task<> AsyncShowView();
    void SetDisable(Showing state);
    bool OnAndroidBackPressed() override;

private:
    void OnLoaded() override;
    Task<> AsyncBuyShopItemLogic(Held<DB_ShopItem> product);
    Task<> ReRequestShopProductsCommand();

    bool _isInitView = false;
};

} // namespace Zorvik
