#include "runtime/records.h"

#include <memory>
#if __has_include(<sys/mman.h>)
#include <sys/mman.h>
#endif

namespace {

// A shelf is one large page where the system has them: a full field lies on more small ones than the
// processor keeps track of.
constexpr std::size_t shelf_bytes = 2 << 20;
constexpr std::align_val_t on_a_page{shelf_bytes};

Instance* new_shelf() {
    void* shelf = operator new(shelf_bytes, on_a_page);
#ifdef MADV_HUGEPAGE
    madvise(shelf, shelf_bytes, MADV_HUGEPAGE);
#endif
    return static_cast<Instance*>(shelf);
}

}  // namespace

Records::~Records() {
    for (std::size_t slot = 0; slot < made; slot++) std::destroy_at(&at(slot));
    for (Instance* shelf : shelves) operator delete(shelf, on_a_page);
}

Instance& Records::make_one() {
    static_assert(on_a_shelf * sizeof(Instance) <= shelf_bytes);
    if (made % on_a_shelf == 0) shelves.push_back(new_shelf());
    Instance& it = *new (shelves.back() + made % on_a_shelf) Instance;
    it.id = made++;
    return it;
}

Instance& Records::blank() {
    constexpr std::size_t ahead = 2;
    if (unused.empty()) give_back(make_one());
    Instance& it = *unused.back();
    unused.pop_back();
    if (unused.size() >= ahead) send_for(*unused[unused.size() - ahead], sizeof it);
    const Id id = ++births << slot_bits | slot(it.id);
    auto hits = std::move(it.hits);  // its memory serves the next life
    hits.clear();
    std::destroy_at(&it);
    new (&it) Instance;
    it.hits = std::move(hits);
    it.id = id;
    return it;
}
