#pragma once
#include <memory>
#include <string>
#include <vector>

struct _FcCharSet;

namespace Engine {

// The installed TrueType and OpenType fonts and the characters that each has, as Fontconfig knows them.
class FontCatalogue {
public:
    struct Entry {
        std::string path, family;
        bool bold;
        std::shared_ptr<_FcCharSet> characters;
    };

    FontCatalogue();

    // Of those that have all the code points, the one that goes best with Noto Sans; null when there is none.
    const Entry* Find(std::u32string_view codes, bool bold) const;

private:
    // The best first.
    std::vector<Entry> _fonts;
};

} // namespace Engine
