/*
 * Holds the preferences as one JSON object in memory, made at the first use and deleted at the
 * frame's reset. Reading the file waits until a value is needed; setters change only the memory
 * and mark it, and Save writes the whole object. Secrets are ordinary text values that are sealed
 * and put into Base64 first.
 */
#include "engine/io/Preferences.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/io/Aes.h"
#include "engine/io/Application.h"
#include "engine/io/Encoding.h"
#include "engine/io/Files.h"
#include "engine/io/OnNextReset.h"
#include "engine/io/Random.h"
#include "engine/tasks/Frame.h"

namespace Engine::Preferences {
namespace {

struct Store {
    std::string path = Application::DataFolder() + "/preferences.json";
    Json values = Json::Object();
    bool isRead = false, changed = false;
    Subscription saveAtEnd = frame.At(Stage::TearDown).Subscribe([] { Save(); });
};

Store* store = nullptr;

// A file that cannot be understood is set aside, so that the next save does not bury it. One that just now cannot be
// read is tried again at the next use, and what was set meanwhile then goes over its values.
void Load(Store& into) {
    auto text = Files::ReadIfAny(into.path);
    // Comes after the read, because a read that throws must leave this false for the next try.
    into.isRead = true;
    if (!text) return;
    auto values = Json::TryParse(*text);
    if (values && values->IsObject()) {
        for (auto& [key, value] : into.values.Members()) values->Set(key, value);
        into.values = std::move(*values);
        return;
    }
    EngineLog::Warning(Format("{} is damaged: the preferences start empty", into.path));
    Files::Move(into.path, into.path + ".damaged");
}

Json& Values() {
    if (!store) {
        store = new Store;
        OnNextReset([] { delete std::exchange(store, nullptr); });
    }
    if (!store->isRead) Guard([] { Load(*store); });
    return store->values;
}

Json& ValuesToChange() {
    auto& values = Values();
    // Only after Values(), which makes the store.
    store->changed = true;
    return values;
}

std::string SecretKey() {
    constexpr size_t size = 32;
    auto path = Application::DataFolder() + "/preferences.key";
    auto key = Files::ReadIfAny(path).value_or("");
    // A key of any other length is replaced, and what was sealed under it no longer opens. A read
    // that throws leaves before this line, so it does not cost the key.
    if (key.size() != size) Files::WritePrivate(path, key = SecureRandomBytes(size));
    return key;
}

} // namespace

int64_t GetInt(const std::string& key, int64_t fallback) {
    auto& value = Values()[key];
    return value.Type() == Json::Kind::Integer ? value.As<int64_t>() : fallback;
}

std::string GetText(const std::string& key, std::string fallback) {
    auto& value = Values()[key];
    return value.IsText() ? value.AsText() : fallback;
}

void SetInt(const std::string& key, int64_t value) { ValuesToChange().Set(key, value); }

void SetText(const std::string& key, std::string value) { ValuesToChange().Set(key, std::move(value)); }

bool Save() {
    if (!store || !store->changed) return true;
    // Tries a failed read once more, so that the file's values are merged in before they are
    // overwritten. If it fails again, nothing is written and the change stays marked for a later
    // Save.
    auto& values = Values();
    store->changed =
        !store->isRead || !Guard([&] { Files::WritePrivate(store->path, values.Write(JsonStyle::Indented)); });
    return !store->changed;
}

std::string GetSecret(const std::string& key) {
    auto sealed = FromBase64(GetText(key)).value_or("");
    std::string secret;
    if (!sealed.empty()) Guard([&] { secret = Aes::Open(sealed, SecretKey()); });
    return secret;
}

void SetSecret(const std::string& key, const std::string& value) {
    // The key is read and the value sealed before SetText runs, so a failure in either keeps the
    // earlier secret.
    Guard([&] { SetText(key, ToBase64(Aes::Seal(value, SecretKey()))); });
}

} // namespace Engine::Preferences
