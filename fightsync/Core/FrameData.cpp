/*
 * Compares frames in two ways, exactly by their records and loosely by code and registered
 * comparer, and describes them for errors and logs.
 */
#include "fightsync/Core/FrameData.h"
#include "engine/core/Format.h"
#include "engine/core/TypeInfo.h"
#include "fightsync/Core/FrameRawComparer.h"

namespace Orbel::Kit::TBSFight::Core {

bool RawData::operator==(const RawData& other) const {
    // Two empty records share the null pointer and are equal; an empty and a filled one are not.
    return _record == other._record || (_record && other._record && _same(*_record, *other._record));
}

void RawData::ThrowInvalidCast(const std::type_info& wanted) const {
    throw Error(Format("Invalid cast: the frame carries {}, not {}", _record ? TypeName(_record->type()) : "nothing",
                       TypeName(wanted)));
}

bool FrameData::CustomEquals(const FrameData& other) const {
    if (_code != other._code) return false;
    // Without a comparer the same code is enough to confirm a prediction, whatever the records
    // hold.
    auto compare = FrameRawComparer::GetCompare(_code);
    return !compare || compare(*this, other);
}

std::string FrameData::ToString() const {
    return Format("Num:{}, Code:{}, IsOverFrame:{}, IsLocalFrame:{}, IsIgnoreOutOfQueue:{}", _num, _code, _isOverFrame,
                  _isLocalFrame, _isIgnoreOutOfQueue);
}

} // namespace Orbel::Kit::TBSFight::Core
