namespace Velmora.L10n;

using System.Globalization;
using System.Numerics;
using Velmora.Engine;

/// <summary>
/// Numbers as players read them, and the letters that stand before some of them: one way for all windows, and a
/// text of its own in each language.
/// </summary>
public static class Numbers
{
    private static readonly CultureInfo WithComma = new(string.Empty)
    {
        NumberFormat = { NumberGroupSeparator = ".", NumberDecimalSeparator = "," },
    };

    /// <summary>
    /// How the chosen language writes numbers: 1,234.5, or 1.234,5 as in Brazil, Indonesia and Vietnam. Only for what players
    /// read: texts that a program reads again, in settings, logs and messages, stay invariant.
    /// </summary>
    public static CultureInfo Culture => TextLanguage.Current is "pt-BR" or "id" or "vi" ? WithComma : CultureInfo.InvariantCulture;

    /// <summary>To the last digit: 1,234,567. Prices are told in no other way.</summary>
    public static string Parted<T>(this T value)
        where T : INumber<T> => value.ToString("N0", Culture);

    /// <summary>A gain or a loss: +1,234.</summary>
    public static string Signed(this long value) => value.ToString("+#,0;-#,0;0", Culture);

    /// <summary>In English: 1st, 2nd, 3rd, 11th. Below 1 the plain number.</summary>
    public static string ToOrdinal(this int number) => number + (number < 1 ? string.Empty : (number % 100, number % 10) switch
    {
        (11 or 12 or 13, _) => "th",
        (_, 1) => "st",
        (_, 2) => "nd",
        (_, 3) => "rd",
        _ => "th",
    });

    /// <summary>A text that is no number counts as 0, and one that is too large as the limit.</summary>
    public static int ConvertToInt32(string value)
    {
        try
        {
            return int.Parse(value, CultureInfo.CurrentCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Console.WriteLine($"{e.GetType().Name}: {e.Message}");
            return e is FormatException ? 0 : value.TrimStart()[0] == '-' ? int.MinValue : int.MaxValue;
        }
    }

    /// <summary>A part and the whole: 3/8.</summary>
    public static string Of<T>(T part, T all)
        where T : INumber<T> => $"{part.Parted()}/{all.Parted()}";

    /// <summary>The range of a value: 3–8, or 3+ where it has no end.</summary>
    public static string Range(string least, string? most) => least == most ? least : most is null ? $"{least}+" : $"{least}–{most}";

    public static string Range(long least, long most) => Range(least.Parted(), most.Parted());

    /// <summary>
    /// In percent. Only what is smaller than one has more than one decimal. Bonuses of runes, chances of summons, effects of
    /// skills, shares in the world boss and in all savings are told to more digits where they stand.
    /// </summary>
    public static string Share(decimal share) =>
        share.ToString(Math.Abs(share) < 0.01m ? "0.###%" : "#,0.#%", Culture);

    /// <summary>A part of the whole, in percent with up to two decimals; nothing of nothing is 0%.</summary>
    public static string Share(long part, long whole) => (whole > 0 ? (decimal)part / whole : 0).ToString("0.##%", Culture);

    /// <summary>A number, and in brackets what belongs to it.</summary>
    public static string With(long number, string aside) => $"{number.Parted()} ({aside})";

    public static string Level(int level) => L10nManager.Localize("UI_LEVEL_FORMAT", level.Parted());

    public static string Level(int level, int highest) => L10nManager.Localize("UI_LEVEL_FORMAT", Of(level, highest));

    public static string Power(long power) => L10nManager.Localize("UI_CP_FORMAT", power.Parted());

    public static string Power(long least, long most) => L10nManager.Localize("UI_CP_FORMAT", Range(least, most));

    public static string Experience(long experience) => $"{L10nManager.Localize("UI_EXPERIENCE")} {experience.ToCurrencyNotation()}";
}
