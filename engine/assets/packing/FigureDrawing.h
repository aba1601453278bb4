#pragma once
#include "engine/assets/packing/SvgSprites.h"
#include "engine/motion/skeleton/Rig.h"

namespace Engine {

// The skins of one of the package's figures, each with the symbol that draws it. Raises an Error when there is no such
// figure.
std::vector<std::pair<std::string, std::string>> SkinsOf(const std::string& figure, const PackageWriter& package);

// The drawings of a rig's skins, taken apart by class into its attachments.
class FigureDrawing {
public:
    // Holds all that lies in no group whose class the rig names.
    static constexpr std::string_view Remainder = "rest";

    struct Atlas {
        Bitmap pixels;
        std::vector<Rig::Skin> skins;
    };

    // From the "drawing" of a rig's source. Raises an Error for an attachment that no skin has.
    FigureDrawing(const Json& source, const std::vector<std::string>& attachments, const SvgSprites& symbols);

    Rect ViewBox() const { return _viewBox; }
    // All that the atlas depends on.
    std::string Recipe() const;
    // On any thread.
    Atlas Draw() const;
    // For drawing without an atlas: skins in which every part takes the whole view box, and a part's picture.
    std::vector<Rig::Skin> UncutSkins() const;
    SvgSprite CutOut(size_t skin, std::string_view part) const;

private:
    struct Part {
        size_t skin;
        std::string name;
    };

    Rect _viewBox;
    std::vector<Rig::Skin> _skins;
    // One for each skin. They are only cut up when something has to be drawn, for that takes time.
    std::vector<SvgSprite> _wholes;
    std::vector<std::string> _attachments;
    std::vector<Part> _parts;
};

} // namespace Engine
