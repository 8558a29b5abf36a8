#include "engine/core/files/data_file.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <QFile>
#include <algorithm>
#include <cerrno>
#include <limits>

#include "platform/core/paths.h"

namespace zarvo::engine {
namespace {

/// A page has one place in the cache, by its number; so a file keeps at most 8 MB in memory.
constexpr std::size_t kCachePlaces = 1024;

std::size_t ReadFrom(int descriptor, std::uint32_t position, void* buffer, std::size_t count) {
    std::size_t done = 0;
    while (done < count) {
        const ssize_t got =
            ::pread(descriptor, static_cast<char*>(buffer) + done, count - done, static_cast<off_t>(position + done));
        if (got < 0 && errno == EINTR) continue;
        if (got <= 0) break;
        done += static_cast<std::size_t>(got);
    }
    return done;
}

}  // namespace

std::unique_ptr<DataFile> DataFile::Open(const std::string& path) {
    const QByteArray place = QFile::encodeName(paths::FollowCard(QFile::decodeName(path.c_str())));
    // Without O_NONBLOCK a pipe that bears a chart's name would block the open.
    const int descriptor = ::open(place.constData(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
    if (descriptor < 0) return nullptr;
    struct stat facts{};
    if (::fstat(descriptor, &facts) != 0 || !S_ISREG(facts.st_mode)) {
        ::close(descriptor);
        return nullptr;
    }
    const auto size = std::min<std::int64_t>(facts.st_size, std::numeric_limits<std::uint32_t>::max() - kPageSize);
    return std::unique_ptr<DataFile>(new DataFile(path, descriptor, static_cast<std::uint32_t>(size)));
}

DataFile::DataFile(std::string path, int descriptor, std::uint32_t size)
    : path_(std::move(path)),
      descriptor_(descriptor),
      size_(size),
      pages_(std::min<std::size_t>(size / kPageSize + 1, kCachePlaces)) {
    ReadFrom(descriptor_, 0, head_.data(), head_.size());
}

DataFile::~DataFile() { ::close(descriptor_); }

std::size_t DataFile::ReadAt(std::uint32_t position, void* buffer, std::size_t count) const {
    const auto tooFew = [&](std::size_t got) { return got < count && position + got < size_; };
    std::size_t done = ReadFrom(descriptor_, position, buffer, count);
    if (tooFew(done) && Reopen()) done = ReadFrom(descriptor_, position, buffer, count);
    if (tooFew(done)) ++failedReads_;
    return done;
}

bool DataFile::ReachesItsEnd() const {
    std::uint8_t last = 0;
    return size_ == 0 || ReadAt(size_ - 1, &last, 1) == 1;
}

bool DataFile::Reopen() const {
    const std::unique_ptr<DataFile> again = Open(path_);
    if (!again || again->size_ != size_ || again->head_ != head_) return false;
    std::swap(descriptor_, again->descriptor_);
    return true;
}

const DataFile::Page* DataFile::PageAt(std::uint32_t position) const {
    if (position >= size_) {
        ++failedReads_;
        return nullptr;
    }
    std::unique_ptr<Page>& page = pages_[position / kPageSize % kCachePlaces];
    if (!page) page.reset(new Page);
    if (position - page->first >= page->size) {
        page->first = position - position % kPageSize;
        page->size =
            static_cast<std::uint32_t>(ReadAt(page->first, page->bytes, std::min(kPageSize, size_ - page->first)));
    }
    return position - page->first < page->size ? page.get() : nullptr;
}

std::uint8_t FileCursor::ReadByteFromFile() {
    page_ = file_->PageAt(position_);
    if (page_) return page_->bytes[position_++ - page_->first];
    ended_ = true;
    Skip(1);
    return 0;
}

std::span<const std::uint8_t> FileCursor::Ahead() {
    if (!page_ || position_ - page_->first >= page_->size) page_ = file_->PageAt(position_);
    if (!page_) return {};
    return std::span(page_->bytes, page_->size).subspan(position_ - page_->first);
}

std::size_t FileCursor::ReadBlock(void* buffer, std::size_t count) {
    auto* out = static_cast<std::uint8_t*>(buffer);
    std::size_t done = 0;
    while (done < count) {
        const std::span<const std::uint8_t> bytes = Ahead();
        if (bytes.empty()) {
            ended_ = true;
            break;
        }
        const std::size_t piece = std::min(count - done, bytes.size());
        std::copy_n(bytes.data(), piece, out + done);
        done += piece;
        position_ += static_cast<std::uint32_t>(piece);
    }
    return done;
}

std::string FileCursor::ReadBytes(std::size_t count) {
    std::string bytes(std::min<std::size_t>(count, Left()), '\0');
    bytes.resize(ReadBlock(bytes.data(), bytes.size()));
    if (bytes.size() < count) ended_ = true;
    return bytes;
}

}  // namespace zarvo::engine
