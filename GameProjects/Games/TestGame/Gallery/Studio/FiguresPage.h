/*
 * Declares a page of animation players beside the assets that feed them; the layout fills both,
 * and Start brings them together.
 */
#pragma once
#include "TestGame/TestGameModule.h"
#include "engine/assets/TextAsset.h"
#include "engine/motion/skeleton/SkeletonGraphic.h"
#include "foundation/UI/ImageFrameAnimate.h"
#include "kits/gif/GifRawImagePlayer.h"
#include "kits/svga/SvgaAtlasPlayer.h"

namespace TestGame {

// Every kind of moving picture. A tap makes a cat jump.
class FiguresPage : public Component {
public:
    std::vector<Ref<SkeletonGraphic>> Cats;
    Ref<AOT::SvgaAtlasPlayer::SvgaAtlasPlayer> Movie;
    Ref<Orbel::Kit::GifExtension::GifRawImagePlayer> Gif, WebP;
    Ref<ImageFrameAnimate> FlipBook;
    // The players get the text of these, so each must be set before Start runs.
    Held<TextAsset> MovieFile, GifFile, WebPFile;
    // The movie's picture, and the sheet cut into the flip book's frames.
    Held<Texture> MoviePicture, Sheet;
    FIELDS(Cats, Movie, Gif, WebP, FlipBook, MovieFile, GifFile, WebPFile, MoviePicture, Sheet)

private:
    void Start() override;
};

} // namespace TestGame
