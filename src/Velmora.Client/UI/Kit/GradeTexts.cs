namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

public static class GradeTexts
{
    /// <summary>In the very colour of a grade, whatever colour the letters had.</summary>
    public static void Tell(this Label label, string text, int grade) =>
        (label.Text, label.Look) = (text, label.Look with { Fill = LocalizationExtensions.GetItemGradeColor(grade), FillBottom = null });
}
