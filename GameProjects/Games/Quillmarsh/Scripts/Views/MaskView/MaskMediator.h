#pragma once
#include "Quillmarsh/Scripts/QuillmarshModule.h"
#include "framework/view/BaseMediator.h"
#include "framework/view/BaseView.h"

namespace Quillmarsh {

class MaskView : public BaseView {};

// Swallows all touches while a level is being started.
class MaskMediator : public MediatorOf<MaskView> {};

} // namespace Quillmarsh
