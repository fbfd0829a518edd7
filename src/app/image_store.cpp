/*
 * Holds rasterised images in one list, the latest seen at the front, while each shelf keeps
 * iterators into it by size. `make` runs a job at once or orders it, and `begin` takes in finished
 * orders, then drops old images while more pixels are held than the easel has room for. `at_hand`
 * looks images up and marks them as seen.
 */
#include "app/image_store.h"

#include <utility>

void ImageStore::begin() {
    constexpr long a_moment = 10;  // pictures
    begun++;
    std::erase_if(awaited, [&](Shelf* it) {
        if (is_ready(it->ordered)) {
            Image image = it->ordered.get();
            if (it->sizes.empty()) image.came = begun;
            accept(*it, std::move(image));
        }
        // Taking the image empties the future, and so does `forget`, so both kinds of shelf leave
        // the list here.
        return !it->ordered.valid();
    });
    while (kept > easel.room() && images.back().seen < begun - a_moment) drop(std::prev(images.end()));
}

void ImageStore::forget() {
    while (!images.empty()) drop(images.begin());
    for (Shelf* it : awaited) it->ordered = {};
}

void ImageStore::forget(Shelf& it) {
    while (!it.sizes.empty()) drop(it.sizes.begin()->second);
    it.ordered = {};
}

void ImageStore::drop(std::list<Image>::iterator it) {
    kept -= long{it->width} * it->height;
    it->shelf->sizes.erase(it->size);
    images.erase(it);
}

void ImageStore::accept(Shelf& shelf, Image image) {
    // A size can come twice, made at once while its order was under way; the later one is let go.
    if (shelf.sizes.contains(image.size)) return;
    image.width = image.pixels->w, image.height = image.pixels->h;
    image.seen = begun;
    image.shelf = &shelf;
    kept += area(image.pixels);
    images.push_front(std::move(image));
    shelf.sizes[images.front().size] = images.begin();
}

void ImageStore::make(Shelf& shelf, std::chrono::milliseconds time, std::function<Image()> job) {
    if (workshop.has_time(time)) return accept(shelf, workshop.make_now(std::move(job)));
    if (shelf.ordered.valid()) return;
    shelf.ordered = workshop.order(std::move(job));
    awaited.push_back(&shelf);
}

Image* ImageStore::at_hand(Shelf& shelf, int size) {
    if (shelf.sizes.empty()) return nullptr;
    const auto fitting = shelf.sizes.find(size);
    const auto it = (fitting != shelf.sizes.end() ? fitting : std::prev(shelf.sizes.end()))->second;
    // Splicing moves the image to the front without invalidating the iterators that shelves hold.
    if (std::exchange(it->seen, begun) != begun) images.splice(images.begin(), images, it);
    return &*it;
}
