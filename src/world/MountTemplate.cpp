/*
 * Turns the server's tables about kinds of mounts into one list per tab and answers look-ups in
 * it. An unknown kind or a short table gives empty or zero values, so callers need no checks of
 * their own.
 */
#include "world/MountTemplate.h"

#include "platform/myReader.h"

namespace duskhold {

PerTab<std::vector<MountTemplate>> MountTemplate::all;

int MountTemplate::at(Table table, int index) const {
    const Row& values = row(table);
    return index >= 0 && index < static_cast<int>(values.size()) ? values[index] : 0;
}

// The result refers into the list that readAll replaces, so don't keep it across that call.
const MountTemplate& MountTemplate::of(int kind) {
    static const MountTemplate unknown;
    const auto& known = all();
    return kind >= 0 && kind < static_cast<int>(known.size()) ? known[kind] : unknown;
}

void MountTemplate::readAll(myReader& in) {
    std::vector<MountTemplate> mounts;
    // Each table brings its own count of kinds, so the list grows on demand: after tables of 3 and
    // 5 kinds it holds 5, and the first row of kinds 3 and 4 stays empty.
    auto mount = [&](int kind) -> MountTemplate& {
        if (kind >= static_cast<int>(mounts.size())) mounts.resize(kind + 1);
        return mounts[kind];
    };
    for (std::size_t table = 0; table < std::tuple_size_v<decltype(rows)>; ++table) {
        int kinds = in.checkedCount(in.readByte());
        for (int kind = 0; kind < kinds; ++kind) {
            ByteView row = in.readBytes(in.readByte());
            mount(kind).rows[table].assign(row.begin(), row.end());
        }
    }
    int kinds = in.checkedCount(in.readByte());
    for (int kind = 0; kind < kinds; ++kind) mount(kind).speed = static_cast<int8_t>(in.readByte());
    all() = std::move(mounts);
}

} // namespace duskhold
