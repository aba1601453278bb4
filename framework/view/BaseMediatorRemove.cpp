#include "framework/view/BaseMediator.h"
#include "framework/view/ViewHelper.h"

namespace Orbel::Kit::View {

// A failing hook must not leave half a screen behind: the removal goes on, and its first error is raised at the end.
class BaseMediator::FirstError {
public:
    template <class F> void Run(F step) {
        try {
            step();
        } catch (...) {
            if (_error) return LogCurrentError();
            _error = std::current_exception();
        }
    }

    void Raise() const {
        if (_error) std::rethrow_exception(_error);
    }

private:
    std::exception_ptr _error;
};

void BaseMediator::RemoveFromParent(bool bDestroy) {
    auto self = Self();
    FirstError errors;
    if (auto parent = Parent()) errors.Run([&] { parent->RemoveHiddenChildren(*this); });
    if (auto parent = std::exchange(_parent, {}).lock()) {
        std::erase(parent->_subViews, self);
        // A parent that opened it again as it came back must not stay hidden behind nothing.
        errors.Run([&] { parent->RemoveHiddenChildren(*this); });
    }
    InternalRemove(bDestroy, errors);
    errors.Raise();
}

void BaseMediator::RemoveAllSubView(bool bDestroy) {
    auto self = Self();
    FirstError errors;
    InternalRemoveSubViews(bDestroy, errors);
    if (_loaded) errors.Run([&] { InternalSetVisible(_visible); });
    errors.Raise();
}

void BaseMediator::InternalRemove(bool bDestroy, FirstError& errors) {
    ++_removals;
    _parent.reset();
    _onComplete.Clear();
    _purpose.Dispose();
    std::exchange(_loadTask, nullptr).Cancel();
    InternalRemoveSubViews(bDestroy, errors);
    InternalCallDestroy(errors);
    // Its hooks may have opened more below it.
    InternalRemoveSubViews(bDestroy, errors);
    ViewHelper::RemoveMediator(*this);
    bool outermost = --_removals == 0;
    if (bDestroy)
        InternalDestroy();
    else if (outermost && !_sceneBound && _assetHandler)
        errors.Run([&] { PutAside(); });
}

void BaseMediator::InternalRemoveSubViews(bool bDestroy, FirstError& errors) {
    _hiddenChildrens.clear();
    for (auto subs = _subViews; !subs.empty(); subs.pop_back())
        if (std::erase(_subViews, subs.back())) subs.back()->InternalRemove(bDestroy, errors);
}

void BaseMediator::InternalCallDestroy(FirstError& errors) {
    errors.Run([&] { InternalCallDisable(); });
    if (!std::exchange(_loaded, false)) return;
    errors.Run([&] { OnDestroy(); });
    _kept.Dispose();
    if (_cts) Cancellation().Cancel();
    _cts.reset();
    _viewDestruction.Dispose();
}

void BaseMediator::InternalDestroy() {
    _loadCompletion.Dispose();
    std::exchange(_assetHandler, {}).Release();
    ViewHelper::InternalRemoveCache(*this);
    if (!_sceneBound) Destroy(ViewObject());
}

void BaseMediator::PutAside() {
    if (!ViewHelper::ReturnMediator(Self())) return;
    _visible = false;
    if (!_view) return;
    // The disable step has run without touching the view, which must not show when it comes back hidden.
    OnVisibleChanged(false);
    ViewObject()->SetParent(nullptr);
}

} // namespace Orbel::Kit::View
