#include "GameProjects/Games/TestGame/TestGameTypes.h"
#include "GameProjects/Games/TestGame/SampleView.h"

namespace TestGame {

const TypeList& TestGameTypes() {
    static const TypeList types{Declare<SampleView>()};
    return types;
}

} // namespace TestGame
