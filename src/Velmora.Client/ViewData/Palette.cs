namespace Velmora.ViewData;

using Velmora.Engine;

/// <summary>What a colour of the texts says.</summary>
public enum ColorType
{
    ButtonEnabled = 0,
    ButtonColorDisabled = 1,
    ButtonAlphaDisabled = 2,
    ButtonDisabled = 3,
    TextDenial = 4,
    TextPositive = 5,
    TextGrade00 = 6,
    TextGrade01 = 7,
    TextGrade02 = 8,
    TextGrade03 = 9,
    TextGrade04 = 10,
    TextElement00 = 11,
    TextElement01 = 12,
    TextElement02 = 13,
    TextElement04 = 14,
    TextElement05 = 15,
    TextElement06 = 16,
    TextGrade05 = 17,
    TextGrade06 = 18,
    TextGrade07 = 19,
}

/// <summary>The colours of the grades are paler here than on frames: they are read on plum wood.</summary>
public static class Palette
{
    public static Colour GetColor(ColorType colorType) => colorType switch
    {
        ColorType.ButtonEnabled => Colour.White,
        ColorType.ButtonColorDisabled => 0x8c8299,
        ColorType.ButtonAlphaDisabled => Colour.White with { A = 0.5f },
        ColorType.ButtonDisabled or ColorType.TextDenial => 0xff8f85,
        ColorType.TextPositive => 0x9be08f,
        ColorType.TextGrade00 => 0xc9c0b4,
        ColorType.TextGrade01 => 0x8fd48f,
        ColorType.TextGrade02 => 0x7dbbff,
        ColorType.TextGrade03 => 0xd3a4ff,
        ColorType.TextGrade04 => 0xffb061,
        ColorType.TextGrade05 => 0xff8f95,
        ColorType.TextGrade06 => 0xffd54a,
        ColorType.TextGrade07 => 0x4fe3d0,
        ColorType.TextElement00 => 0xd9cbb2,
        ColorType.TextElement01 => 0xff7043,
        ColorType.TextElement02 => 0xc08a4a,
        ColorType.TextElement04 => 0x4fb6ff,
        ColorType.TextElement05 => 0x7fe0b5,
        ColorType.TextElement06 => 0xb36bf2,
        _ => throw new ArgumentOutOfRangeException(nameof(colorType), colorType, null),
    };
}
