#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "engine/assets/TextAsset.h"
#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace Quillmarsh {

// Stands in the scene "Start", and marks that no level is being played.
class StartManager : public Component {
    void Awake() override;
    void Start() override;
};

class NetworkHelper : public Component {
public:
    // Only waits, for so many real seconds.
    static Task<> GetPostCard(float seconds);
};

// A tool for cutting a font down to the characters that a text uses.
class RemoveDuplicate : public Component {
public:
    Held<TextAsset> textAsset1;
    std::string goalText;
    FIELDS(textAsset1, goalText)

    // Writes each character of the asset into goalText once.
    void GenerateNewWord();
};

} // namespace Quillmarsh
