#pragma once

#include <algorithm>
#include <stdexcept>
#include <utility>
#include <vector>

namespace duskhold {

// A list that forgives an index outside of it: such a read gives an empty element, such a change does nothing.
//
// It may grow and shrink while a loop walks it: the walk goes by index and hands out copies.
template <class T> class mVector {
public:
    mVector() = default;
    mVector(std::initializer_list<T> elements) : a(elements) {}
    explicit mVector(std::vector<T> elements) : a(std::move(elements)) {}

    int size() const { return static_cast<int>(a.size()); }
    bool isEmpty() const { return a.empty(); }

    T elementAt(int index) const { return has(index) ? a[index] : T(); }
    void setElementAt(T element, int index) {
        if (has(index)) a[index] = std::move(element);
    }

    void addElement(T element) { a.push_back(std::move(element)); }
    // Throws unless 0 <= index <= size().
    void insertElementAt(T element, int index) {
        if (index < 0 || index > size()) throw std::out_of_range("insertElementAt");
        a.insert(a.begin() + index, std::move(element));
    }

    void removeElementAt(int index) {
        if (has(index)) a.erase(a.begin() + index);
    }
    // Removes the first element that equals this one.
    template <class U> void removeElement(const U& element) { removeElementAt(indexOf(element)); }
    template <class Test> void removeIf(Test test) { std::erase_if(a, test); }
    void removeAllElements() { a.clear(); }

    // Index of the first element that equals this one, or -1.
    template <class U> int indexOf(const U& element) const {
        auto found = std::find_if(a.begin(), a.end(), [&](const T& one) { return one == element; });
        return found == a.end() ? -1 : static_cast<int>(found - a.begin());
    }
    template <class U> bool contains(const U& element) const { return indexOf(element) >= 0; }

    // Throw on an empty list.
    const T& firstElement() const { return a.at(0); }
    const T& lastElement() const { return a.at(a.size() - 1); }

    // Puts the elements in the order of their keys; equal ones keep their places.
    template <class Key> void sortBy(Key key) {
        std::stable_sort(a.begin(), a.end(), [&](const T& one, const T& other) { return key(one) < key(other); });
    }

    struct End {};
    class Walk {
    public:
        explicit Walk(const mVector& list) : list(list) {}
        T operator*() const { return list.a[index]; }
        void operator++() { ++index; }
        bool operator!=(End) const { return index < list.size(); }

    private:
        const mVector& list;
        int index = 0;
    };
    Walk begin() const { return Walk(*this); }
    End end() const { return {}; }

private:
    bool has(int index) const { return index >= 0 && index < size(); }

    std::vector<T> a;
};

} // namespace duskhold
