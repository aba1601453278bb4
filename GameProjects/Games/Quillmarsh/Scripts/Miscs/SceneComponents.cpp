/*
 * Gives small scene components their behaviour: resetting the playing flag and asking for the
 * guide check at the start, a plain delay, and a character filter.
 */
#include "Quillmarsh/Scripts/Miscs/SceneComponents.h"
#include "Quillmarsh/Scripts/Data/GameDataHander.h"
#include "Quillmarsh/Scripts/FightLogic/Defines/LyricsEventDefines.h"
#include "engine/core/Strings.h"
#include "engine/io/Application.h"
#include "engine/tasks/Wait.h"

namespace Quillmarsh {

void StartManager::Awake() {
    if (auto data = GameDataHander::Ins()) data->isGameScence = false;
}

void StartManager::Start() {
    DataEventListener::Hander()->Sender(CheckNeedGuideEvent());
    Application::ReleaseFreeMemory();
}

Task<> NetworkHelper::GetPostCard(float seconds) { return Wait::RealSeconds(seconds); }

void RemoveDuplicate::GenerateNewWord() {
    std::u32string seen;
    // Compares whole code points, not UTF-8 bytes, and keeps the order of first appearance: "abca"
    // becomes "abc".
    for (char32_t character : ToCodePoints(textAsset1->Text()))
        if (!seen.contains(character)) seen += character;
    goalText = ToUtf8(seen);
}

} // namespace Quillmarsh
