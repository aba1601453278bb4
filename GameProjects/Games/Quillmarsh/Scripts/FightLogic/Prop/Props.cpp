/*
 * Keeps the table that ties each prop's item type to its icon, text, target and action. All gives
 * the whole table and Find one row; the action is built later, by whoever calls the row's
 * newAction.
 */
#include "Quillmarsh/Scripts/FightLogic/Prop/Props.h"
#include "Quillmarsh/Scripts/Data/items/ItemDataHelper.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/BroomAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/ChangeMusicAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/FrozenAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/GramophoneAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/MagnifierAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/MarkPenAction.h"
#include "Quillmarsh/Scripts/FightLogic/Prop/TimeOverActions.h"
#include "Quillmarsh/Scripts/LanguageKey.h"
#include <algorithm>

namespace Quillmarsh {

namespace {
// Each instance is a plain function, so its address fits the row's pointer and the table can be
// constexpr.
template <class Action> Held<PropActionBase> New() { return std::make_shared<Action>(); }
} // namespace

std::span<const Prop> Prop::All() {
    using enum ItemTypeEnum;
    using enum PropTarget;
    using Items = ItemDataHelper;
    // Static storage keeps the returned span, and the pointers from Find, valid for good. The two
    // TimeOver rows have no key, and their name is 0.
    static constexpr Prop Rows[] = {
        {MarkPen, Items::MarkPenIconUrl, LanguageKey::Marker, Line, New<MarkPenAction>},
        {Magnifier, Items::MagnifierIconUrl, LanguageKey::Magnifier, Line, New<MagnifierAction>},
        {Broom, Items::BroomIconUrl, LanguageKey::Broom, Line, New<BroomAction>},
        {Gramophone, Items::GramophoneIconUrl, LanguageKey::Gramophone, Line, New<GramophoneAction>},
        {Frozen, Items::FrozenIconUrl, LanguageKey::Frost, Clock, New<FrozenAction>},
        {ChangeMusic, Items::ChangeMusicIconUrl, LanguageKey::NewSong, Song, New<ChangeMusicAction>},
        {AddTime, "tarnwick_props_add_time", 0, TimeOver, New<AddGameTimer>},
        {SkipLevel, "tarnwick_props_skip_level", 0, TimeOver, New<JumpLevelAction>},
    };
    return Rows;
}

const Prop* Prop::Find(ItemTypeEnum type) {
    // All() returns a temporary span, but its iterators point into the static table and so outlive
    // it.
    auto found = std::ranges::find(All(), type, &Prop::type);
    return found == All().end() ? nullptr : &*found;
}

} // namespace Quillmarsh
