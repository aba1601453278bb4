#pragma once
#include "engine/core/Error.h"
#include "fightsync/FightSyncModule.h"
#include <any>
#include <memory>

namespace Orbel::Kit::TBSFight::Core {

// A copy of a record of any type, which it converts from.
class RawData {
public:
    RawData() = default;
    template <class T> RawData(T record) : _record(std::make_shared<std::any>(std::move(record))), _same(Same<T>) {}

    // Raises an Error unless it holds exactly a T.
    template <class T> T Get() const {
        auto* record = std::any_cast<T>(_record.get());
        if (!record) ThrowInvalidCast(typeid(T));
        return *record;
    }

    // Records that cannot be compared are equal only to their own copies.
    bool operator==(const RawData& other) const;

private:
    template <class T> static bool Same(const std::any& a, const std::any& b) {
        if constexpr (std::equality_comparable<T>)
            return a.type() == b.type() && *std::any_cast<T>(&a) == *std::any_cast<T>(&b);
        else
            return false;
    }
    [[noreturn]] void ThrowInvalidCast(const std::type_info& wanted) const;

    std::shared_ptr<const std::any> _record;
    bool (*_same)(const std::any&, const std::any&) = nullptr;
};

// One numbered step of a fight: a message of the server, or the game's own prediction of one.
class FrameData {
public:
    FrameData() = default;
    FrameData(int num, int code, bool isLocalFrame, bool isOverFrame, bool isIgnoreOutOfQueue)
        : _num(num),
          _code(code),
          _isOverFrame(isOverFrame),
          _isLocalFrame(isLocalFrame),
          _isIgnoreOutOfQueue(isIgnoreOutOfQueue) {}

    int Num() const { return _num; }
    // Selects the frame command and the comparer.
    int Code() const { return _code; }
    bool IsOverFrame() const { return _isOverFrame; }
    bool IsLocalFrame() const { return _isLocalFrame; }
    // It does not count when the queue's length is checked.
    bool IsIgnoreOutOfQueue() const { return _isIgnoreOutOfQueue; }

    void SetRawData(RawData rawData) { _rawData = std::move(rawData); }
    // Raises an Error when the frame carries another type, or nothing.
    template <class T> T GetRawData() const { return _rawData.Get<T>(); }

    // Whether this frame of the server confirms a prediction: it has the same code, and that code's comparer, if it has
    // one, agrees.
    bool CustomEquals(const FrameData& other) const;
    bool operator==(const FrameData&) const = default;
    std::string ToString() const;

private:
    RawData _rawData;
    int _num = 0, _code = 0;
    bool _isOverFrame = false, _isLocalFrame = false, _isIgnoreOutOfQueue = false;
};

} // namespace Orbel::Kit::TBSFight::Core
