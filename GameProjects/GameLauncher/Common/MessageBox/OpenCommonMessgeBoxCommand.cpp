/*
 * Joins opening the dialog and waiting for its answer into one task that carries the command's own
 * token.
 */
#include "GameLauncher/Common/MessageBox/OpenCommonMessgeBoxCommand.h"
#include "GameLauncher/Common/View/OpenBuiltinView.h"
#include "foundation/Log.h"

namespace GameLauncher {

Task<CommonMessgeBoxMediator::EClickType> OpenCommonMessgeBoxCommand::ExecuteCore(Held<BaseMediator> parent,
                                                                                  CommonMessgeBoxMediator::Data data) {
    try {
        auto dialog = OpenBuiltinView<CommonMessgeBoxMediator>("Prefab/CommonMessgeBoxView", parent);
        // Awaiting here, inside the try, means that an error raised while the dialog is open also
        // ends in the catch.
        co_return co_await dialog->Show(data, Token());
    } catch (const std::exception& error) {
        Log::Exception(error);
        co_return CommonMessgeBoxMediator::EClickType::None;
    }
}

} // namespace GameLauncher
