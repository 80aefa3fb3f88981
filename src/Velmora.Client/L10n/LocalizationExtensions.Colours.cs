namespace Velmora.L10n;

using Velmora.Engine;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.ViewData;
using BuffRank = Velmora.TableData.CrystalRandomBuffSheet.Row.BuffRank;

/// <summary>Colours that say how good something is.</summary>
public static partial class LocalizationExtensions
{
    private static readonly ColorType[] Grades =
    [
        ColorType.TextGrade00, ColorType.TextGrade01, ColorType.TextGrade02, ColorType.TextGrade03,
        ColorType.TextGrade04, ColorType.TextGrade05,
        ColorType.TextGrade06, ColorType.TextGrade07,
    ];

    /// <summary>Above the eighth grade the colours begin anew.</summary>
    public static Colour GetItemGradeColor(int grade) => Palette.GetColor(Grades[grade < 1 ? 0 : (grade - 1) % Grades.Length]);

    public static Colour GetItemGradeColor(this ItemBase item) => GetItemGradeColor(item.Grade);

    public static Colour GetElementalTypeColor(this ElementalType type) => type switch
    {
        ElementalType.Normal => Palette.GetColor(ColorType.TextElement00),
        ElementalType.Fire => Palette.GetColor(ColorType.TextElement01),
        ElementalType.Water => Palette.GetColor(ColorType.TextElement04),
        ElementalType.Land => Palette.GetColor(ColorType.TextElement02),
        ElementalType.Wind => Palette.GetColor(ColorType.TextElement05),
        _ => Colour.White,
    };

    public static Colour GetBuffGradeColor(this BuffRank rank) => Palette.GetColor(rank switch
    {
        BuffRank.SS => ColorType.TextGrade04,
        BuffRank.S => ColorType.TextGrade03,
        BuffRank.A => ColorType.TextGrade02,
        _ => ColorType.TextGrade00,
    });

    public static string GetColorHexByGrade(int grade) => GetItemGradeColor(grade).ToHex();

    public static string GetColorHexByGrade(this ItemBase item) => GetColorHexByGrade(item.Grade);

    /// <summary>The colour as the tags of texts write it.</summary>
    public static string ToHex(this Colour colour)
    {
        static int Byte(float channel) => (int)MathF.Round(channel * 255);
        return $"{Byte(colour.R):x2}{Byte(colour.G):x2}{Byte(colour.B):x2}";
    }

    /// <summary>The text in this colour, on any label.</summary>
    public static string In(this string text, Colour colour) => $"<color=#{colour.ToHex()}>{text}</color>";

    private static string Coloured(int grade, string text) => text.In(GetItemGradeColor(grade));
}
