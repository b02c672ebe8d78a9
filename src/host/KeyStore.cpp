/*
 * Keeps named secrets in the desktop's secret service through libsecret, and gives up where that
 * would block for long. Each request is a lambda that withService runs once it has found a message
 * bus and connected. One TimeLimit covers both the connection and the request. When it has run
 * out, isSilent makes withService return an empty result at once for as long as the program runs.
 */
#include "host/KeyStore.h"

#include <libsecret/secret.h>

#include <atomic>
#include <chrono>
#include <condition_variable>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <mutex>
#include <thread>

namespace duskhold::host::KeyStore {

namespace {
constexpr std::chrono::seconds patience{2};

template <class T> struct Unref {
    void operator()(T* object) const { g_object_unref(object); }
};
template <class T> using Shared = std::unique_ptr<T, Unref<T>>;

// Cancels what a store that does not answer would hold up.
class TimeLimit {
public:
    // The thread sleeps until the destructor sets isOver or two seconds are up. Only in the second
    // case does it cancel, which makes a waiting libsecret call return with an error.
    TimeLimit()
        : cancellable(g_cancellable_new()), watch([this] {
              std::unique_lock lock(mutex);
              if (!ending.wait_for(lock, patience, [this] { return isOver; }))
                  g_cancellable_cancel(cancellable.get());
          }) {}
    ~TimeLimit() {
        {
            // Changed under the lock, so that the thread cannot miss it between its test and its
            // wait. The join below keeps the members alive until the thread has ended.
            std::lock_guard lock(mutex);
            isOver = true;
        }
        ending.notify_one();
        watch.join();
    }
    GCancellable* get() const { return cancellable.get(); }
    bool hasPassed() const { return g_cancellable_is_cancelled(cancellable.get()); }

private:
    Shared<GCancellable> cancellable;
    std::mutex mutex;
    std::condition_variable ending;
    bool isOver = false;
    // Last, because members are initialised in the order of their declaration and the thread uses
    // those above at once.
    std::thread watch;
};

const SecretSchema schema = {
    "org.duskhold.Secret", SECRET_SCHEMA_NONE, {{"name", SECRET_SCHEMA_ATTRIBUTE_STRING}}, 0, 0, 0, 0, 0, 0, 0, 0};

// A store that was silent once is not asked again.
std::atomic<bool> isSilent = false;

bool hasMessageBus() {
    if (std::getenv("DBUS_SESSION_BUS_ADDRESS")) return true;
    const char* folder = std::getenv("XDG_RUNTIME_DIR");
    std::error_code error;
    return folder && std::filesystem::exists(std::filesystem::path(folder) / "bus", error);
}

// Runs `ask(service, time limit)` when a store answers. Without one the result is empty.
template <class Ask> auto withService(Ask ask) -> decltype(ask(nullptr, nullptr)) {
    if (isSilent || !hasMessageBus()) return {};
    TimeLimit limit;
    Shared<SecretService> service(secret_service_get_sync(
        SecretServiceFlags(SECRET_SERVICE_OPEN_SESSION | SECRET_SERVICE_LOAD_COLLECTIONS), limit.get(), nullptr));
    // Without a service this stays false for store and forget, and nullopt for fetch.
    decltype(ask(nullptr, nullptr)) result{};
    if (service) result = ask(service.get(), limit.get());
    if (limit.hasPassed()) isSilent = true;
    return result;
}

struct Attributes {
    explicit Attributes(const std::string& name)
        : table(secret_attributes_build(&schema, "name", name.c_str(), nullptr)) {}
    ~Attributes() { g_hash_table_unref(table); }
    GHashTable* const table;
};
} // namespace

bool store(const std::string& name, const std::string& secret) {
    return withService([&](SecretService* service, GCancellable* limit) {
        Shared<SecretCollection> collection(secret_collection_for_alias_sync(
            service, SECRET_COLLECTION_DEFAULT, SECRET_COLLECTION_NONE, limit, nullptr));
        // Storing into a locked or missing collection could bring up a prompt of the desktop.
        if (!collection || secret_collection_get_locked(collection.get())) return false;
        Attributes attributes(name);
        SecretValue* value = secret_value_new(secret.data(), gssize(secret.size()), "text/plain");
        bool isStored = secret_service_store_sync(service, &schema, attributes.table, SECRET_COLLECTION_DEFAULT,
                                                  "Duskhold", value, limit, nullptr);
        secret_value_unref(value);
        return isStored;
    });
}

std::optional<std::string> fetch(const std::string& name) {
    return withService([&](SecretService* service, GCancellable* limit) -> std::optional<std::string> {
        Attributes attributes(name);
        // No flag asks for unlocking, so a locked item yields no secret and the result stays
        // empty.
        GList* items = secret_service_search_sync(service, &schema, attributes.table, SECRET_SEARCH_LOAD_SECRETS,
                                                  limit, nullptr);
        std::optional<std::string> secret;
        if (SecretValue* value = items ? secret_item_get_secret(SECRET_ITEM(items->data)) : nullptr) {
            gsize size = 0;
            const char* text = secret_value_get(value, &size);
            secret.emplace(text, size);
            secret_value_unref(value);
        }
        g_list_free_full(items, g_object_unref);
        return secret;
    });
}

bool forget(const std::string& name) {
    // Tested here too, because withService would give false, which here means that the secret may
    // remain.
    if (!hasMessageBus()) return true;
    return withService([&](SecretService* service, GCancellable* limit) {
        Attributes attributes(name);
        // Its result is of no use here: it is false also when nothing matched. The search below
        // decides.
        secret_service_clear_sync(service, &schema, attributes.table, limit, nullptr);
        GError* error = nullptr;
        GList* left =
            secret_service_search_sync(service, &schema, attributes.table, SECRET_SEARCH_NONE, limit, &error);
        // A failed or cancelled search gives an empty list too, so the error has to be tested as
        // well. Locked items, which clearing leaves alone, are still found.
        bool isGone = !left && !error;
        g_list_free_full(left, g_object_unref);
        g_clear_error(&error);
        return isGone;
    });
}

} // namespace duskhold::host::KeyStore
