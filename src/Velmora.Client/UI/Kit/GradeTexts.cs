namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public static class GradeTexts
{
    /// <summary>Shows a text in the colour of a grade.</summary>
    public static void Tell(this Label label, string text, int grade)
    {
        label.Text = text;
        label.Look = label.Look with { Fill = LocalizationExtensions.GetItemGradeColor(grade), FillBottom = null };
    }
}
