/*
 * Keeps the copies of one template in groups by the text they show, each group with a list in use
 * and a free list. Take drops destroyed objects, obtains an entry and files it as used under the
 * wanted text; Release moves it to the free list of the group that lent it. Free objects are
 * inactive children of the holder, while used ones may hang anywhere in the scene.
 */
#include "kits/textpool/TextObjectPoolObject.h"
#include "engine/tasks/Frame.h"
#include "foundation/Log.h"
#include <algorithm>

namespace Orbel::Kit::OstrelSupport {

using Entry = TextObjectPoolWordOne;

std::string TextObjectPoolWordOne::ToString() const {
    return Format("{0} usedCount:{1} lastUsedTime:{2}", text ? text->GetText() : "null", usedCount, lastUsedTime);
}

std::string TextObjectPoolWords::ToString() const {
    return Format("{0} usedList:{1} freeList:{2}", words, usedList.size(), freeList.size());
}

TextObjectPoolObject::TextObjectPoolObject(Ref<Text> original, int maxSize)
    : _template(original), _name(original->Owner()->Name()), _maxSize(maxSize) {
    _template->SetText("");
    Holder();
}

// Used objects may have been moved under other parents, so they are destroyed one by one; the free
// ones go with the holder.
TextObjectPoolObject::~TextObjectPoolObject() {
    for (auto& [words, group] : _groups)
        for (auto& entry : group.usedList)
            if (entry.text) Destroy(entry.text->Owner());
    Destroy(_holder);
}

// Made again when a change of scene has taken it.
Ref<SceneObject> TextObjectPoolObject::Holder() {
    if (!_holder) _holder = SceneObject::Create(Format("{0}_{1}", _name, _template ? _template->InstanceId() : 0));
    return _holder;
}

// Objects in use go with the screens that hold them.
void TextObjectPoolObject::ForgetDestroyed() {
    for (auto& [words, group] : _groups)
        for (auto* list : {&group.usedList, &group.freeList})
            std::erase_if(*list, [](auto& entry) { return !entry.text; });
}

Ref<Text> TextObjectPoolObject::Take(const std::string& text) {
    // Must come first: Obtain counts the entries and may copy the front one of a used list, which
    // has to exist still.
    ForgetDestroyed();
    // Runs before the group is made below, so the first request for a text finds no group and gets
    // a new object even from a full pool.
    Entry entry = Obtain(text);
    entry.lastUsedTime = frame.RealTime();
    ++entry.usedCount;
    _groups[text].words = text;
    _groups[text].usedList.push_back(entry);
    // Costs nothing when it has that text already.
    entry.text->SetText(text);
    entry.text->Owner()->SetActive(true);
    return entry.text;
}

Entry TextObjectPoolObject::Obtain(const std::string& text) {
    TextObjectPoolWords* group = _groups.Find(text);
    if (group && !group->freeList.empty()) {
        Entry own = group->freeList.back();
        group->freeList.pop_back();
        return own;
    }
    // Reached when this text has no free object. With a maximum of 2, one used and one free are
    // enough to take the free one from another text; with nothing free, the pool grows.
    if (group && UsedCount() + FreeCount() >= _maxSize) {
        // Only the object is kept, so its count and time start at zero for the new text.
        if (auto other = TakeLeastUsed()) return {other->text};
    }
    // A copy of an object that shows this text already needs no change of text in Take.
    return {Instantiate(group && !group->usedList.empty() ? group->usedList.front().text : _template, Holder())};
}

// Of those that were used equally often, the one that has lain idle longest.
std::optional<Entry> TextObjectPoolObject::TakeLeastUsed() {
    // Pairs compare the count first: (1, 5.0) goes before (1, 8.0), and both before (2, 1.0).
    auto wear = [](const Entry& entry) { return std::pair(entry.usedCount, entry.lastUsedTime); };
    std::vector<Entry>* list = nullptr;
    std::vector<Entry>::iterator least;
    for (auto& [words, group] : _groups) {
        auto candidate = std::ranges::min_element(group.freeList, {}, wear);
        if (candidate == group.freeList.end() || (list && wear(*candidate) >= wear(*least))) continue;
        list = &group.freeList;
        least = candidate;
    }
    if (!list) return std::nullopt;
    Entry taken = *least;
    list->erase(least);
    return taken;
}

bool TextObjectPoolObject::Release(Ref<Text> object) {
    for (auto& [words, group] : _groups) {
        if (std::ranges::count(group.freeList, object, &Entry::text)) return true;
        auto used = std::ranges::find(group.usedList, object, &Entry::text);
        if (used == group.usedList.end()) continue;
        // Only logged: the object returns to the group it was lent from, and Take sets the right
        // text again.
        if (object->GetText() != words) Log::Error("TextObjectPool ReleaseToPool() text is changed");
        group.freeList.push_back(*used);
        group.usedList.erase(used);
        object->Owner()->SetActive(false);
        object->Owner()->SetParent(Holder());
        return true;
    }
    return false;
}

// Objects destroyed elsewhere stay in both counts until the next Take.
int TextObjectPoolObject::FreeCount() const {
    size_t count = 0;
    for (auto& [words, group] : _groups) count += group.freeList.size();
    return int(count);
}

int TextObjectPoolObject::UsedCount() const {
    size_t count = 0;
    for (auto& [words, group] : _groups) count += group.usedList.size();
    return int(count);
}

std::string TextObjectPoolObject::ToString() const {
    return Format("{} maxSize:{} FreeCount:{} UsedCount:{} Child:{}", _name, _maxSize, FreeCount(), UsedCount(),
                  _holder ? _holder->ChildCount() : 0);
}

} // namespace Orbel::Kit::OstrelSupport
