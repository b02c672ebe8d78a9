#include "platform/Object.h"

namespace duskhold {

namespace {
// Objects without a Ref, chained through nextListed: listing one never allocates.
constinit Object* firstListed = nullptr;
} // namespace

void detail::failOnEmptyRef() { throw std::logic_error("an empty reference was used"); }

void detail::WeakAnchor::release(WeakAnchor* anchor) {
    if (--anchor->holders == 0) delete anchor;
}

Object::~Object() {
    if (anchor) {
        anchor->object = nullptr;
        detail::WeakAnchor::release(anchor);
    }
    if (isListed) { // an object on the stack that somebody referred to for a while
        Object** link = &firstListed;
        while (*link != this) link = &(*link)->nextListed;
        *link = nextListed;
    }
}

void Object::listForDeletion() {
    isListed = true;
    nextListed = std::exchange(firstListed, this);
}

void Object::deleteUnreferenced() {
    while (Object* object = firstListed) {
        firstListed = object->nextListed;
        object->isListed = false;
        if (object->references == 0) delete object;
    }
}

// The object itself counts as one holder of its anchor.
detail::WeakAnchor* Object::weakAnchor() {
    if (!anchor) anchor = new detail::WeakAnchor{this, 1};
    return anchor;
}

} // namespace duskhold
