#pragma once
#include "engine/media/AudioClip.h"
#include "engine/tasks/Task.h"
#include "standins/servers/Cdn.h"
#include "standins/songbook/Recipe.h"
#include "standins/songbook/Songbook.h"
#include "standins/songbook/Timing.h"
#include <map>

namespace StandIns {

// The songbook's sound. A recording is made when it is first fetched, never on the main thread, and is then kept; so
// handing out an address costs next to nothing. All raise an Error for a song, line or singer that does not exist.
class Recordings {
public:
    Recordings(const Songbook& songbook, Cdn& cdn) : _songbook(songbook), _cdn(cdn) {}

    // Where the CDN has it as MP3. Each recipe has an address of its own.
    std::string Address(const Recipe& recipe);
    // Serves it under a path of the caller's choice, such as "/quillmarsh/1041.mp3". Answers the whole address.
    std::string Serve(const std::string& path, const Recipe& recipe);
    // For playing it without a download. The awaiting code resumes on the main thread, in a later frame.
    Task<Held<AudioClip>> Clip(const Recipe& recipe);

    // Worked out from the notes, without making the sound.
    Timing TimingOf(const Recipe& recipe) const;

private:
    class Master;
    std::shared_ptr<Master> MasterOf(const Recipe& recipe);

    const Songbook& _songbook;
    Cdn& _cdn;
    // By path.
    std::map<std::string, std::shared_ptr<Master>> _served;
};

} // namespace StandIns
