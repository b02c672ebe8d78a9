#pragma once

#include <concepts>
#include <cstddef>
#include <functional>
#include <stdexcept>
#include <utility>

namespace duskhold {

class Object;

namespace detail {
// What a Weak holds instead of the object: it outlives the object and then says so.
struct WeakAnchor {
    Object* object;
    int holders;

    // One holder less; the last one deletes it.
    static void release(WeakAnchor* anchor);
};

[[noreturn]] void failOnEmptyRef();
} // namespace detail

// Root of everything that is shared. Lives as long as a Ref refers to it and is deleted when the outermost call
// into its tab ends, never at once: `this` stays good until the call chain has returned. Main thread only.
class Object {
public:
    Object() = default;
    Object(const Object&) {}
    Object& operator=(const Object&) { return *this; }
    virtual ~Object();

    // Deletes the objects whose last Ref is gone. TabScope calls it.
    static void deleteUnreferenced();

private:
    template <class T> friend class Ref;
    template <class T> friend class Weak;

    void acquire() { ++references; }
    void release() {
        if (--references == 0 && !isListed) listForDeletion();
    }
    void listForDeletion();
    detail::WeakAnchor* weakAnchor();

    int references = 0;
    bool isListed = false;
    Object* nextListed = nullptr;
    detail::WeakAnchor* anchor = nullptr;
};

// Keeps an object alive; may be empty. Using an empty one throws. A class that is only declared can be copied and
// dropped through it, so headers need no more than the declaration.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object(object) { acquire(); }
    Ref(const Ref& other) : object(other.object) { acquire(); }
    Ref(Ref&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(static_cast<T*>(other.get())) {}
    ~Ref() {
        if (object) object->release();
    }

    Ref& operator=(Ref other) noexcept {
        std::swap(object, other.object);
        return *this;
    }

    T* get() const { return static_cast<T*>(object); }
    T* operator->() const { return &**this; }
    T& operator*() const {
        if (!object) [[unlikely]]
            detail::failOnEmptyRef();
        return *get();
    }
    explicit operator bool() const { return object != nullptr; }

    // The same object seen as a U; empty when it is none.
    template <class U> Ref<U> as() const { return Ref<U>(dynamic_cast<U*>(object)); }

    template <class U> friend bool operator==(const Ref& one, const Ref<U>& other) { return one.isSameAs(other); }
    friend bool operator==(const Ref& one, const T* other) { return one.get() == other; }
    friend bool operator==(const Ref& one, std::nullptr_t) { return !one.object; }

private:
    template <class U> friend class Ref;
    template <class U> bool isSameAs(const Ref<U>& other) const { return object == other.object; }

    void acquire() {
        if (object) object->acquire();
    }

    Object* object = nullptr;
};

// Makes a shared object.
template <class T, class... Args> Ref<T> make(Args&&... args) {
    return Ref<T>(new T(std::forward<Args>(args)...));
}

// Refers to an object without keeping it alive.
template <class T> class Weak {
public:
    Weak() = default;
    Weak(std::nullptr_t) {}
    Weak(T* object) : anchor(object ? static_cast<Object*>(object)->weakAnchor() : nullptr) { acquire(); }
    template <class U>
    requires std::convertible_to<U*, T*> Weak(const Ref<U>& object) : Weak(static_cast<T*>(object.get())) {}
    Weak(const Weak& other) : anchor(other.anchor) { acquire(); }
    Weak(Weak&& other) noexcept : anchor(std::exchange(other.anchor, nullptr)) {}
    ~Weak() {
        if (anchor) detail::WeakAnchor::release(anchor);
    }

    Weak& operator=(Weak other) noexcept {
        std::swap(anchor, other.anchor);
        return *this;
    }

    // The object, or an empty Ref once nothing else refers to it.
    Ref<T> lock() const {
        Object* object = anchor ? anchor->object : nullptr;
        bool isGone = !object || (object->references == 0 && object->isListed);
        return isGone ? Ref<T>() : Ref<T>(static_cast<T*>(object));
    }
    bool operator==(const T* other) const { return lock() == other; }

private:
    void acquire() {
        if (anchor) ++anchor->holders;
    }

    detail::WeakAnchor* anchor = nullptr;
};

} // namespace duskhold

template <class T> struct std::hash<duskhold::Ref<T>> {
    std::size_t operator()(const duskhold::Ref<T>& ref) const { return std::hash<T*>()(ref.get()); }
};
