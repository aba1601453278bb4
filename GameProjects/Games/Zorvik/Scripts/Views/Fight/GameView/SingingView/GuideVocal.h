#pragma once
#include "Zorvik/Scripts/FightContext/Model/Data/IMMessages.h"
#include "framework/view/BaseMediator.h"
#include <map>

namespace Orbel::Kit::DownloadCollection {
class CollectionData;
}

namespace Zorvik {

class SingingGuideVocalBtn;

// What the guide vocal's key does: it fetches a snippet's recording, pays for it, and plays it to the singer alone.
class GuideVocal : public Shared {
public:
    explicit GuideVocal(Ref<SingingGuideVocalBtn> key) : _key(key) {}

    bool IsPlaying() const { return _isPlaying; }
    // Starts or stops it. Resumes when it has played for a moment, has stopped or has been refused. A singer who has no
    // prop left is offered one in a pop-up under the card, until it stops. The token ends all that comes before the
    // playing.
    Task<> Toggle(IM_StartSingInfo turn, Held<BaseMediator> card, CancellationToken token);
    // Also one that is still on its way.
    void Stop();
    // Stops, and deletes the recordings.
    void Clear();

private:
    static constexpr auto LogTag = "SingingMediator";

    // The file; empty after a failure.
    Task<std::string> Fetch(std::string url, CancellationToken token);
    Task<bool> Pay(int64_t userId, int snippetId, Held<BaseMediator> card, CancellationToken token);
    Task<> Play(std::string file, int milliseconds);

    Ref<SingingGuideVocalBtn> _key;
    std::map<std::string, Held<Orbel::Kit::DownloadCollection::CollectionData>> _recordings;
    CancellationSource _run;
    // Outlives a snapshot, as the take does: the player may have been to the host's page for more gold.
    CancellationSource _offer;
    bool _isPlaying = false;
};

} // namespace Zorvik
