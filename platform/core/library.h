// A shared library found by name at run time, and its functions by name.
#pragma once

#include <QString>

namespace zarvo {

class Library {
public:
    /// Loads "krelo2" as libkrelo2.so from `Folder()`. A ".dll" or ".so" ending is ignored.
    explicit Library(const QString& name);
    ~Library();
    Library(const Library&) = delete;
    Library& operator=(const Library&) = delete;

    /// Where the platform's own library lies, and the others with it.
    static QString Folder();

    /// Whether its file is there. Unlike a load that fails, asking is not logged.
    static bool IsInstalled(const QString& name);

    bool Loaded() const { return handle_ != nullptr; }
    /// Why loading failed.
    const QString& Error() const { return error_; }

    /// Null when the library or the function is missing. `Function` is a function type:
    /// `Find<decltype(klSetViewSize)>`.
    template <class Function>
    Function* Find(const char* name) const {
        return reinterpret_cast<Function*>(Address(name));
    }

private:
    void* Address(const char* name) const;

    void* handle_ = nullptr;
    QString error_;
};

}  // namespace zarvo
