/*
 * Loads one picture file, fits it into the cell's box and labels it with its size, folder and
 * name, in red if it is not small enough.
 */
#include "GameLauncher/Tool/ReplaceAllTextureItem.h"
#include "engine/core/Format.h"
#include "engine/io/Files.h"
#include "engine/io/Paths.h"
#include "engine/media/Pictures.h"
#include "foundation/Log.h"

namespace GameLauncher {

Vec2 ReplaceAllTextureItem::ShowImageInfo(const std::string& path, Vec2 originSize) {
    // Cleared first, so a file that fails to load leaves an empty cell and not the former picture.
    DestroyTexture();
    desc->SetText("");
    if (!Files::Exists(path)) {
        Log::Error(this, "ShowImageInfo path:" + path + " not exist!");
        return {};
    }
    if (!Guard([&] { image->SetTexture(Texture::Create(DecodePicture(Files::Read(path)))); })) return {};

    Vec2 size = image->GetTexture()->Size();
    // The longer side fills the box: 2x4 in a box 134 high becomes 67x134.
    image->GetTransform()->SetSize(size.y < size.x ? Vec2{_box.x, _box.x * size.y / size.x}
                                                   : Vec2{_box.y * size.x / size.y, _box.y});
    bool isFine = originSize == Vec2() || (size.x < originSize.x && size.y < originSize.y);
    desc->SetText(Format("{0}{1}x{2}\n{3}/{4}</color>", isFine ? "<color=black>" : "<color=red>", int(size.x),
                         int(size.y), Paths::Name(Paths::Folder(path)), Paths::Name(path)));
    return size;
}

} // namespace GameLauncher
