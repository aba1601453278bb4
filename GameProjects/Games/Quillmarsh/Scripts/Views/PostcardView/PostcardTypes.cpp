#include "GameProjects/Games/Quillmarsh/Scripts/QuillmarshTypes.h"
#include "GameProjects/Games/Quillmarsh/Scripts/Views/PostcardView/PostcardDetail/PostcardDetailItem.h"

namespace Quillmarsh {

TypeList PostcardTypes() {
    return {
        Declare<PostcardStyle>(),
        Declare<PostcardDetailItem>(),
    };
}

} // namespace Quillmarsh
