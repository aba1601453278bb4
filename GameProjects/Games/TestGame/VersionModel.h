#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/core/Property.h"
#include "framework/mvs/ContextItem.h"

namespace TestGame {

class VersionModel : public BaseModel {
public:
    // What the server has said, for people.
    Property<std::string> Answer;
};

} // namespace TestGame
