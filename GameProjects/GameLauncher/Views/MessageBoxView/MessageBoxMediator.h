#pragma once
#include "GameLauncher/Common/BasePanel/BasePanelMediator.h"
#include "GameLauncher/Common/BasePanel/IMediatorAndroidBackPressedEvent.h"
#include "GameLauncher/Views/MessageBoxView/MessageBoxView.h"

namespace GameLauncher {

// The queue of message boxes under one parent. It shows one at a time, and removes itself with the last.
class MessageBoxMediator : public MediatorOf<MessageBoxView, BasePanelMediator>,
                           public IMediatorAndroidBackPressedEvent {
public:
    // The caller resumes in the frame after the click, or after the box was cancelled.
    Task<EMessageBoxClickType> Show(MessageBoxData data, CancellationToken ct);
    // Cancels the boxes of exactly this priority, shown or waiting.
    void RemoveTargetPriorityBox(EMessageBoxPriority priority);
    // Always true: the key never reaches what lies behind.
    bool OnAndroidBackPressed() override;

protected:
    void OnLoaded() override;
    void OnDestroy() override;

private:
    struct Box {
        MessageBoxData data;
        CancellationSource cts;
        std::optional<EMessageBoxClickType> clickResult;
    };

    void ShowNext();
    void ShowKey(const Held<Box>& box, std::optional<MessageBoxBtnData>& key, EMessageBoxClickType which);
    void Answer(EMessageBoxClickType click);
    void Remove(Held<Box> box);
    void CancelAll(const std::function<bool(EMessageBoxPriority)>& fits);

    // In the order of their arrival, with the one that is shown.
    std::vector<Held<Box>> _readyShowDataList;
    Held<Box> _showData;
    bool _hasShownABox = false;
};

} // namespace GameLauncher
