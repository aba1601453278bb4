/*
 * Keeps one Master for each recipe and hands it to whoever needs the sound. Address and Serve put
 * it behind a path of the CDN, and Clip decodes it in the background; they all get it from
 * MasterOf. The Arrangement is built at once, so a bad recipe fails at the call, while synthesis,
 * mastering and encoding wait for the first Mp3().
 */
#include "standins/songbook/Recordings.h"
#include "engine/assets/packing/Synthesiser.h"
#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "engine/io/Encoding.h"
#include "engine/io/Hash.h"
#include "engine/tasks/Background.h"
#include "standins/songbook/Arrangement.h"
#include "standins/songbook/Mastering.h"
#include <mutex>

namespace StandIns {

// One recording, for any thread.
class Recordings::Master {
public:
    explicit Master(Arrangement arrangement) : _arrangement(std::move(arrangement)) {}

    // Whoever asks while it is being made waits for it.
    const std::string& Mp3() {
        std::scoped_lock lock(_mutex);
        if (_mp3.empty())
            _mp3 = Mastered(*Synthesise(_arrangement.Write()), _arrangement.Times().lengthMs)->Encode(AudioFormat::Mp3);
        return _mp3;
    }

private:
    const Arrangement _arrangement;
    std::mutex _mutex;
    std::string _mp3;
};

std::shared_ptr<Recordings::Master> Recordings::MasterOf(const Recipe& recipe) {
    // Tests make one world after the other, and a recipe sounds the same in all of them.
    static auto& masters = *new std::map<std::string, std::shared_ptr<Master>>;
    // The recipe's JSON is the key, so equal recipes share a Master. If the Arrangement throws,
    // the entry stays null and the next call tries again.
    auto& master = masters[WriteJson(recipe)];
    if (!master) master = std::make_shared<Master>(Arrangement(recipe, _songbook));
    return master;
}

std::string Recordings::Address(const Recipe& recipe) {
    return Serve(Format("/recordings/{}.mp3", ToHex(Hash::Md5(WriteJson(recipe)))), recipe);
}

std::string Recordings::Serve(const std::string& path, const Recipe& recipe) {
    auto master = MasterOf(recipe);
    // The path is registered again just when its recipe changes; the handler holds on to its
    // Master.
    if (std::exchange(_served[path], master) != master)
        _cdn.http.On("GET", path, [master](auto&) { return ServerReply{master->Mp3(), 200, "audio/mpeg"}; });
    return _cdn.http.Address(path);
}

Task<Held<AudioClip>> Recordings::Clip(const Recipe& recipe) {
    // Looked up before the jump to the background, since the map has no lock; the Master has one.
    return RunInBackground([master = MasterOf(recipe)] { return AudioClip::Decode(master->Mp3()); });
}

Timing Recordings::TimingOf(const Recipe& recipe) const { return Arrangement(recipe, _songbook).Times(); }

} // namespace StandIns
