#pragma once
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/RawImage.h"
#include "foundation/Lang/LanguageAsset.h"

namespace AOT::Lang {

// A picture whose rectangle can follow its size.
class LanguagePicture : public LanguageAsset {
public:
    // Gives the rectangle the picture's size times the rate; a change of either shows at once.
    bool Resize() const { return _resize; }
    void SetResize(bool resize);
    float ResizeRate() const { return _resizeRate; }
    void SetResizeRate(float rate);

    FIELDS_OF(LanguageAsset, _resize, _resizeRate)

protected:
    using LanguageAsset::LanguageAsset;
    virtual void ResizeTarget() = 0;

private:
    bool _resize = false;
    float _resizeRate = 1;
};

// Puts the language's sprite on an image.
class LanguageImage : public LanguagePicture {
public:
    LanguageImage() : LanguagePicture(typeid(Sprite)) {}
    Ref<Image> GetImage() const { return OrOwn(_target); }

    FIELDS_OF(LanguagePicture, _isSetNativeSize, _target)

private:
    bool HasTarget() override { return bool(GetImage()); }
    void Show(const Held<Asset>& asset) override;
    void ResizeTarget() override;

    bool _isSetNativeSize = false;
    Ref<Image> _target;
};

// Puts the language's texture on a raw image.
class LanguageRawImage : public LanguagePicture {
public:
    LanguageRawImage() : LanguagePicture(typeid(Texture)) {}
    Ref<RawImage> GetRawImage() const { return OrOwn(_target); }

    FIELDS_OF(LanguagePicture, _target)

private:
    bool HasTarget() override { return bool(GetRawImage()); }
    void Show(const Held<Asset>& asset) override;
    void ResizeTarget() override;

    Ref<RawImage> _target;
};

} // namespace AOT::Lang
