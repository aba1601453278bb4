#pragma once
#include <cstddef>
#include <initializer_list>
#include <utility>
#include <vector>

namespace Engine {

// A map that keeps the order of insertion; a replaced value keeps its place. It searches from the front, which
// suits the small maps whose order shows. To walk it while it may change, use Keys or Values.
template <class K, class V> class OrderedMap {
public:
    using key_type = K;
    using mapped_type = V;
    using Entry = std::pair<K, V>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (auto& [key, value] : entries) (*this)[key] = value;
    }

    // Null when absent. The pointer lasts until the map changes.
    template <class Key> auto* Find(this auto& self, const Key& key) {
        for (auto& entry : self._entries)
            if (entry.first == key) return &entry.second;
        return decltype(&self._entries[0].second)(nullptr);
    }
    template <class Key> bool Contains(const Key& key) const { return Find(key); }
    template <class Key> V ValueOr(const Key& key, V fallback = {}) const {
        auto* value = Find(key);
        return value ? *value : fallback;
    }

    V& operator[](const K& key) {
        if (auto* value = Find(key)) return *value;
        return _entries.emplace_back(key, V{}).second;
    }

    // For a key that the map is known not to hold: it is not searched.
    V& Append(K key, V value = {}) { return _entries.emplace_back(std::move(key), std::move(value)).second; }

    // False, changing nothing, when the key is taken.
    bool Add(K key, V value) {
        if (Contains(key)) return false;
        _entries.emplace_back(std::move(key), std::move(value));
        return true;
    }

    // The value's destructor runs when the map is whole again.
    template <class Key> bool Remove(const Key& key) {
        for (auto at = _entries.begin(); at != _entries.end(); ++at) {
            if (!(at->first == key)) continue;
            [[maybe_unused]] Entry removed = std::move(*at);
            _entries.erase(at);
            return true;
        }
        return false;
    }

    std::vector<K> Keys() const {
        std::vector<K> keys;
        for (auto& entry : _entries) keys.push_back(entry.first);
        return keys;
    }
    std::vector<V> Values() const {
        std::vector<V> values;
        for (auto& entry : _entries) values.push_back(entry.second);
        return values;
    }
    auto& At(this auto& self, size_t index) { return self._entries.at(index); }

    void clear() { std::exchange(_entries, {}); }
    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    auto begin(this auto& self) { return self._entries.begin(); }
    auto end(this auto& self) { return self._entries.end(); }
    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    std::vector<Entry> _entries;
};

} // namespace Engine
