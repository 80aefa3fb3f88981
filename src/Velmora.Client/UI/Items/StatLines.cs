namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;
using Velmora.ViewData;

/// <summary>Numbers of a hero in the lines of the kit.</summary>
public static class StatLines
{
    /// <summary>The sign of a stat; a star for those that have none.</summary>
    public static string IconOf(StatType type) => "icon/" + type switch
    {
        StatType.HP => "heart",
        StatType.ATK => "strike",
        StatType.DEF => "guard",
        StatType.CRI => "fury",
        StatType.HIT => "aim",
        StatType.SPD => "speed",
        StatType.DRR => "shelter",
        _ => "star",
    };

    /// <param name="line">The smallest ones have no room for more than the value.</param>
    /// <param name="type">What is counted.</param>
    /// <param name="value">Without the gain.</param>
    /// <param name="gain">What comes to it; a loss is red.</param>
    public static void Show(this StatLine line, StatType type, long value, long gain = 0)
    {
        line.Value.Text = type.ValueToLongString(value);
        Write(line.Name, type.GetAcronym());
        Write(line.Gain, gain switch
        {
            0 => string.Empty,
            < 0 => type.ValueToString(gain).In(Palette.GetColor(ColorType.TextDenial)),
            _ => type.ValueToString(gain, isSigned: true),
        });
        line.Explain(type);
        line.SceneObject.SetActive(true);
    }

    private static void Write(Label label, string text) => label.Text = label.Rect.Size.X > 0 ? text : string.Empty;
}
