/*
 * Keeps each configuration together with its JSON text, both set in one call so that they agree.
 */
#include "GameLauncher/Model/TRTCModel.h"
#include "GameLauncher/Common/OrDefault.h"
#include "kits/json/JsonExtension.h"

namespace GameLauncher {
namespace {

// Falls back to an empty text, which reads the same as a configuration that is not set.
template <class Config> std::string TextFor(const Config& config) {
    return OrDefault(std::string(), [&] { return Orbel::Kit::JsonExtension::ToJsonString(config); });
}

} // namespace

void TRTCModel::SetAcrConfig(const GameLauncher::AcrConfig& config, int acrResultSwitch, int acrResultSubmitInterval) {
    AcrConfig = config;
    AcrConfigStr = TextFor(config);
    AcrResultSwitch = acrResultSwitch == 1;
    AcrResultSubmitInterval = acrResultSubmitInterval;
}

void TRTCModel::SetMidiConfig(const GameLauncher::ScoreConfig& config, int scoreAcrSwitch) {
    ScoreConfig = config;
    ScoreConfigStr = TextFor(config);
    ScoreAcrSwitch = scoreAcrSwitch == 1;
}

// Only the configurations and their texts are emptied; the switches and the interval keep their
// last values.
void TRTCModel::OnDestroy() {
    AcrConfig.reset();
    AcrConfigStr.clear();
    ScoreConfig.reset();
    ScoreConfigStr.clear();
}

} // namespace GameLauncher
