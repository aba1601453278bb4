#pragma once
#include "GameLauncher/LauncherModule.h"
#include "engine/core/Fields.h"
#include "framework/mvs/ContextItem.h"

namespace GameLauncher {

// Where songs are recognised. The keys are never for a log.
struct AcrConfig {
    std::string host, accessKey, secretKey;
    FIELDS(host, accessKey, secretKey)
};

// How pitch is scored; only the host understands it.
struct ScoreConfig {
    float maxCostThr = 0, fusionRatio = 0, searchStep = 0, searchDuration = 0, decayThr = 0;
    int midiMinScore = 0, midiMaxScore = 0, acrAskDuration = 0;
    FIELDS(maxCostThr, fusionRatio, searchStep, searchDuration, decayThr, midiMinScore, midiMaxScore, acrAskDuration)
};

// What the game's server says about song recognition and pitch scoring. The two texts are the configurations as JSON,
// for entering a room; each is empty until its configuration is set.
class TRTCModel : public BaseModel {
public:
    std::optional<GameLauncher::AcrConfig> AcrConfig;
    std::string AcrConfigStr;
    // Whether recognition results are reported, and how often the game submits them.
    bool AcrResultSwitch = false;
    int AcrResultSubmitInterval = 0;

    std::optional<GameLauncher::ScoreConfig> ScoreConfig;
    std::string ScoreConfigStr;
    // Whether scoring uses song recognition too.
    bool ScoreAcrSwitch = false;

    // The switches are the server's numbers: only 1 is on.
    void SetAcrConfig(const GameLauncher::AcrConfig& config, int acrResultSwitch, int acrResultSubmitInterval);
    void SetMidiConfig(const GameLauncher::ScoreConfig& config, int scoreAcrSwitch);

protected:
    void OnDestroy() override;
};

} // namespace GameLauncher
