/*
 * Reads and writes the file of one user's record, and sets aside a file whose text is refused.
 */
#include "standins/Kept.h"
#include "engine/core/EngineLog.h"
#include "engine/core/Format.h"
#include "engine/io/Application.h"
#include "engine/io/Files.h"

namespace StandIns {

std::string KeptFile::Path() const {
    return Format("{}/host/kept/{}/{}.json", Application::DataFolder(), _name, UserId());
}

void KeptFile::Read(const std::function<void(const std::string&)>& take) {
    auto path = Path();
    // The user may have changed. With the old text remembered, an equal record would not be
    // written to the new user's file.
    _written.clear();
    auto text = Files::ReadIfAny(path);
    if (!text) return;
    try {
        take(*text);
    } catch (const Error& error) {
        EngineLog::Error(Format("{} is damaged, and is set aside: {}", path, error.what()));
        Guard([&] { Files::Move(path, path + ".damaged"); });
    }
}

void KeptFile::Write(std::string text) {
    // Remembered only after a successful write, so that a failed one is tried again next time.
    if (text != _written && Guard([&] { Files::Write(Path(), text); })) _written = std::move(text);
}

} // namespace StandIns
