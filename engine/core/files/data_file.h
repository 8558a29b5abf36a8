// Every byte of a chart, a directory or a pilot-book page comes through here: positioned reads into a page cache.
// Files are never mapped, so a card that is pulled out gives failed reads and does not end the process. When a
// read fails but the same file is there again (a card put back, a file restored), that one is read from then on.
#pragma once

#include <algorithm>
#include <array>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <vector>

namespace zarvo::engine {

class DataFile {
public:
    static constexpr std::uint32_t kPageSize = 8192;

    struct Page {
        std::uint32_t first = 0;
        std::uint32_t size = 0;  ///< 0 while it holds nothing.
        std::uint8_t bytes[kPageSize];
    };

    /// Opens a regular file by its native path; null when that fails.
    static std::unique_ptr<DataFile> Open(const std::string& path);
    ~DataFile();
    DataFile(const DataFile&) = delete;
    DataFile& operator=(const DataFile&) = delete;

    /// As it was when the file was opened.
    std::uint32_t Size() const { return size_; }
    /// Reads past the cache; returns the number of bytes that it got.
    std::size_t ReadAt(std::uint32_t position, void* buffer, std::size_t count) const;
    /// The page that holds the position, or null when it cannot be read. A page stays where it is while the file is
    /// open, but may be filled with another stretch by any later call.
    const Page* PageAt(std::uint32_t position) const;

    /// Whether the file is as long as that. One that its own records say is longer was cut short: a failed read.
    bool Reaches(std::uint32_t end) const {
        if (end > size_) ++failedReads_;
        return end <= size_;
    }
    /// Counts the reads that gave too little.
    unsigned FailedReads() const { return failedReads_; }
    /// Whether the disk still has the file up to its end.
    bool ReachesItsEnd() const;

private:
    DataFile(std::string path, int descriptor, std::uint32_t size);
    bool Reopen() const;

    std::string path_;
    mutable int descriptor_;
    std::uint32_t size_;
    std::array<std::uint8_t, 256> head_{};  ///< Tells the file from another of its size.
    mutable unsigned failedReads_ = 0;
    mutable std::vector<std::unique_ptr<Page>> pages_;
};

/// Reads little-endian values from a file that outlives it. A read past the end, or one that fails, gives 0 and marks
/// the cursor as ended until the next `Seek`.
class FileCursor {
public:
    explicit FileCursor(const DataFile& file, std::uint32_t position = 0) : file_(&file), position_(position) {}

    const DataFile& File() const { return *file_; }
    std::uint32_t Position() const { return position_; }
    bool Ended() const { return ended_; }
    std::uint32_t Left() const { return file_->Size() - std::min(position_, file_->Size()); }
    void Seek(std::uint32_t position) {
        position_ = position;
        ended_ = false;
    }
    /// Stops at the largest position instead of wrapping round.
    void Skip(std::uint32_t count) { position_ = count > ~position_ ? ~0u : position_ + count; }

    std::uint8_t ReadByte() {
        if (const std::uint8_t* bytes = Take(1)) return bytes[0];
        return ReadByteFromFile();
    }
    std::uint16_t ReadU16() {
        if (const std::uint8_t* bytes = Take(2)) return static_cast<std::uint16_t>(bytes[0] | bytes[1] << 8);
        const int low = ReadByte();
        return static_cast<std::uint16_t>(low | ReadByte() << 8);
    }
    std::uint32_t ReadU32() {
        const std::uint32_t low = ReadU16();
        return low | static_cast<std::uint32_t>(ReadU16()) << 16;
    }
    std::int32_t ReadI32() { return static_cast<std::int32_t>(ReadU32()); }
    /// Returns the number of bytes that the file gave; the rest of the buffer stays as it is.
    std::size_t ReadBlock(void* buffer, std::size_t count);
    /// The bytes from the position to the end of its page, for a decoder to read in place and then `Skip`. They are
    /// good until the next read from the file.
    std::span<const std::uint8_t> Ahead();
    /// Shorter than `count` when the file ends first.
    std::string ReadBytes(std::size_t count);

private:
    /// The next bytes, when the page last used still holds them.
    const std::uint8_t* Take(std::uint32_t count) {
        if (!page_) return nullptr;
        const std::uint32_t offset = position_ - page_->first;
        if (std::uint64_t{offset} + count > page_->size) return nullptr;
        position_ += count;
        return page_->bytes + offset;
    }
    std::uint8_t ReadByteFromFile();

    const DataFile* file_;
    const DataFile::Page* page_ = nullptr;
    std::uint32_t position_;
    bool ended_ = false;
};

}  // namespace zarvo::engine
