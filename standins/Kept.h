#pragma once
#include "engine/core/Json.h"
#include "engine/core/Subscription.h"
#include "standins/WorldSettings.h"

namespace StandIns {

// The file of a Kept record: host/kept/NAME/USER.json in the data folder.
class KeptFile {
public:
    // The user must outlive it, and may become another.
    KeptFile(std::string name, const UserRecord& user) : _name(std::move(name)), _user(user) {}

    int64_t UserId() const { return _user.userId; }
    std::string Path() const;
    // Hands the text to `take`, if there is a file. When that refuses it with an Error, the file is set aside as
    // USER.json.damaged, and an error with its name is logged. Raises FileError for one that just now cannot be read.
    void Read(const std::function<void(const std::string&)>& take);
    // Replaces the file in one step, unless it holds this already. A failure is logged.
    void Write(std::string text);

private:
    std::string _name;
    const UserRecord& _user;
    std::string _written;
};

// A user's record that outlasts the program. It is read when that user first needs it; a new user's is T{}.
//     Kept<Purse> purse{"Purse", world.settings.user};
//     purse.Change([](Purse& mine) { mine.coins += 5; });
//     return purse->coins;
template <class T> class Kept {
public:
    Kept(std::string name, const UserRecord& user) : _file(std::move(name), user) {}

    const T& operator*() const { return Loaded(); }
    const T* operator->() const { return &Loaded(); }

    // Gives what `change` gives, and then writes the record whole. If `change` raises, nothing has changed.
    template <class F> auto Change(F change) {
        T before = Loaded();
        Subscription writing([this] { _file.Write(WriteJson(*_record, JsonStyle::Indented)); });
        try {
            return change(*_record);
        } catch (...) {
            *_record = std::move(before);
            throw;
        }
    }
    void Replace(T record = {}) {
        Change([&](T& kept) { kept = std::move(record); });
    }

    std::string Path() const { return _file.Path(); }

private:
    T& Loaded() const {
        if (_record && _ownerId == _file.UserId()) return *_record;
        _record.reset();
        T record{};
        _file.Read([&](const std::string& text) { record = ReadJson<T>(text); });
        _ownerId = _file.UserId();
        return _record.emplace(std::move(record));
    }

    mutable KeptFile _file;
    mutable std::optional<T> _record;
    mutable int64_t _ownerId = 0;
};

} // namespace StandIns
