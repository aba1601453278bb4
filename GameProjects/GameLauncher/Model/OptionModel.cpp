/*
 * Holds the player's switches as observable properties and keeps them in a save file shared
 * between users. OnStart fills the properties from the file, after which reads are served from
 * memory and SetIsOnByType writes through to the file. Access by type goes through Switch, whose
 * null result stands for a type that does not exist.
 */
#include "GameLauncher/Model/OptionModel.h"
#include "GameLauncher/Common/OrDefault.h"
#include "framework/mvs/BaseContext.h"
#include "kits/savedata/SaveDataService.h"

namespace GameLauncher {
namespace {
// Its keys are the names of the types.
constexpr auto _OPTION_TABLE_FILE_NAME = "OptionTable";
} // namespace

void OptionModel::OnStart() {
    auto saves = SaveDataService();
    saves->AddShareFiles({_OPTION_TABLE_FILE_NAME});
    // The Music key alone decides whether the table is new. On a first run each switch is saved as
    // on just before it is read back, so the loop needs no separate path.
    bool isFirstRun = !saves->Contains(EnumName(OptionType::Music), _OPTION_TABLE_FILE_NAME);
    for (auto type : EnumValues<OptionType>()) {
        if (isFirstRun) saves->SetData(EnumName(type), true, _OPTION_TABLE_FILE_NAME);
        Switch(type)->Set(
            OrDefault(false, [&] { return saves->GetData<bool>(EnumName(type), _OPTION_TABLE_FILE_NAME); }));
    }
}

void OptionModel::OnDestroy() {
    for (auto type : EnumValues<OptionType>()) Switch(type)->Dispose();
}

bool OptionModel::GetIsOnByType(OptionType type) {
    auto* option = Switch(type);
    // Null counts as on, so an unknown type silences nothing.
    return !option || option->Value();
}

void OptionModel::SetIsOnByType(OptionType type, bool value) {
    auto* option = Switch(type);
    if (!option) return;
    option->Set(value);
    // A subscriber may have set it again.
    SaveDataService()->SetData(EnumName(type), option->Value(), _OPTION_TABLE_FILE_NAME);
}

Subscription OptionModel::SubscribeIsOn(OptionType type, std::function<void(bool)> listener) {
    auto* option = Switch(type);
    // An unknown type or an empty listener yields an empty subscription, and no call is made.
    return option && listener ? option->Subscribe(std::move(listener)) : Subscription();
}

Held<Kesto::Kit::SaveData::SaveDataService> OptionModel::SaveDataService() const {
    return Context()->GetService<Kesto::Kit::SaveData::SaveDataService>();
}

Property<bool>* OptionModel::Switch(OptionType type) {
    switch (type) {
    case OptionType::Music: return &_isMusicOn;
    case OptionType::Sound: return &_isSoundOn;
    case OptionType::Vibrate: return &_isVibrateOn;
    }
    // Reached by a value cast from outside the enum, such as OptionType(7); callers must check for
    // null.
    return nullptr;
}

} // namespace GameLauncher
