#include "host/Secrets.h"

#include "host/Files.h"
#include "host/KeyStore.h"
#include "host/Sha256.h"

#include <openssl/evp.h>
#include <openssl/rand.h>

#include <stdexcept>

namespace duskhold::host {

namespace {
constexpr int keySize = 32, nonceSize = 12, tagSize = 16;

std::filesystem::path fileOf(const std::string& name) { return secretFolder() / sha256Hex(name); }

Bytes randomBytes(int count) {
    Bytes bytes(count);
    if (RAND_bytes(bytes.data(), count) != 1) throw std::runtime_error("no random numbers");
    return bytes;
}

// The key of this installation; made when there is none. Of two copies that start for the first time, one makes
// it.
Bytes installationKey() {
    FolderLock lock(secretFolder());
    auto file = secretFolder() / "key";
    auto key = readFile(file);
    if (!key || key->size() != keySize) {
        key = randomBytes(keySize);
        writeFile(file, *key);
    }
    return *key;
}

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

// Encrypts or decrypts with AES-256-GCM; the name is authenticated along with the text. Throws when the tag is
// wrong.
Bytes crypt(bool isEncrypting, const Bytes& key, ByteView nonce, const std::string& name, ByteView text,
            uint8_t* tag) {
    Cipher cipher(EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free);
    Bytes result(text.size());
    int size = 0;
    auto bytesOf = [](const std::string& text) { return reinterpret_cast<const uint8_t*>(text.data()); };
    bool isDone =
        cipher &&
        EVP_CipherInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, key.data(), nonce.data(), isEncrypting) &&
        EVP_CipherUpdate(cipher.get(), nullptr, &size, bytesOf(name), int(name.size())) &&
        EVP_CipherUpdate(cipher.get(), result.data(), &size, text.data(), int(text.size())) &&
        (isEncrypting || EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, tagSize, tag)) &&
        EVP_CipherFinal_ex(cipher.get(), result.data() + size, &size) &&
        (!isEncrypting || EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, tagSize, tag));
    if (!isDone) throw std::runtime_error("a secret cannot be encrypted or decrypted");
    return result;
}
} // namespace

std::filesystem::path secretFolder() { return dataFolder() / "secrets"; }

void storeSecret(const std::string& name, std::string_view secret) {
    if (KeyStore::store(name, std::string(secret))) {
        removeFile(fileOf(name));
        return;
    }
    Bytes nonce = randomBytes(nonceSize), tag(tagSize);
    Bytes text = crypt(true, installationKey(), nonce, name,
                       {reinterpret_cast<const uint8_t*>(secret.data()), secret.size()}, tag.data());
    Bytes file = nonce;
    file.insert(file.end(), tag.begin(), tag.end());
    file.insert(file.end(), text.begin(), text.end());
    writeFile(fileOf(name), file);
}

// A file is newer than what the key store may have: it is only there when the key store refused.
std::optional<std::string> fetchSecret(const std::string& name) {
    try {
        auto file = readFile(fileOf(name));
        if (!file) return KeyStore::fetch(name);
        if (file->size() < nonceSize + tagSize) return {};
        ByteView bytes = *file;
        Bytes text = crypt(false, installationKey(), bytes.first(nonceSize), name,
                           bytes.subspan(nonceSize + tagSize), file->data() + nonceSize);
        return std::string(text.begin(), text.end());
    } catch (const std::exception&) {
        return {};
    }
}

void forgetSecret(const std::string& name) {
    // An empty file hides what the key store does not give up.
    if (!KeyStore::forget(name))
        writeFile(fileOf(name), {});
    else if (!removeFile(fileOf(name)))
        throw std::runtime_error("a secret cannot be removed");
}

} // namespace duskhold::host
