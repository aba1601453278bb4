#pragma once
#include "engine/core/Json.h"
#include "engine/core/Subscription.h"
#include "standins/StandInsModule.h"

namespace StandIns {

// The file of a Kept record: host/kept/NAME/USER.json in the data folder.
class KeptFile {
public:
    KeptFile(std::string name, int64_t userId) : _name(std::move(name)), _userId(userId) {}

    std::string Path() const;
    // Hands the text to `take`, if there is a file. One that cannot be read, or whose text `take` refuses with an
    // Error, is set aside as USER.json.damaged, and an error with its name is logged.
    void Read(const std::function<void(const std::string&)>& take);
    // Replaces the file in one step, unless it holds this already. A failure is logged.
    void Write(std::string text);

private:
    std::string _name;
    int64_t _userId;
    std::string _written;
};

// A user's record that outlasts the program. It is read when it is first used; a new user's is T{}.
//     Kept<Purse> purse{"Purse", userId};
//     purse.Change([](Purse& mine) { mine.coins += 5; });
//     return purse->coins;
template <class T> class Kept {
public:
    Kept(std::string name, int64_t userId) : _file(std::move(name), userId) {}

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
        if (_record) return *_record;
        _record = T{};
        _file.Read([this](const std::string& text) { _record = ReadJson<T>(text); });
        return *_record;
    }

    mutable KeptFile _file;
    mutable std::optional<T> _record;
};

} // namespace StandIns
