#pragma once

#include <csignal>
#include <sys/resource.h>

namespace duskhold::test {

// While it lives, no file can grow beyond so many bytes.
class FullDisk {
public:
    explicit FullDisk(rlim_t room = 0) : handler(std::signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &before);
        const rlimit small{room, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &small);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &before);
        std::signal(SIGXFSZ, handler);
    }
    FullDisk(const FullDisk&) = delete;
    FullDisk& operator=(const FullDisk&) = delete;

private:
    rlimit before{};
    void (*handler)(int);
};

} // namespace duskhold::test
