#pragma once

#include <string>
#include <unordered_map>

namespace duskhold {

// A table from texts to values. Reading an absent key gives an empty value.
template <class V> class mHashTable {
public:
    // Replaces what the key held.
    void put(const std::string& key, V value) { h.insert_or_assign(key, std::move(value)); }
    V get(const std::string& key) const {
        auto found = h.find(key);
        return found == h.end() ? V() : found->second;
    }
    bool containsKey(const std::string& key) const { return h.contains(key); }
    void remove(const std::string& key) { h.erase(key); }
    // Removes the entries for which test(key, value) holds.
    template <class Test> void removeIf(Test test) {
        std::erase_if(h, [&](const auto& entry) { return test(entry.first, entry.second); });
    }
    void clear() { h.clear(); }
    int size() const { return static_cast<int>(h.size()); }

    // In no particular order. The table must not change during the walk.
    auto begin() const { return h.begin(); }
    auto end() const { return h.end(); }

private:
    std::unordered_map<std::string, V> h;
};

} // namespace duskhold
