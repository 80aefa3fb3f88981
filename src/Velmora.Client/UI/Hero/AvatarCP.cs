namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;

/// <summary>How much power there is, and by how much it grew or fell.</summary>
public sealed class AvatarCP : Component
{
    private const float CountingTime = 0.7f;

    private Tween? _counting;

    public required Label cpTextValueTweener { get; init; }

    public required SceneObject increaseCpArea { get; init; }

    public required SceneObject decreaseCpArea { get; init; }

    public required Label additionalCpText { get; init; }

    public required Label decreaseCpText { get; init; }

    public void PlayAnimation(long prevCp, long currentCp)
    {
        var shown = prevCp;
        _counting?.Kill();
        Show(prevCp);
        _counting = Tween.To(() => shown, Show, currentCp, CountingTime).On(this);
        increaseCpArea.SetActive(currentCp > prevCp);
        decreaseCpArea.SetActive(currentCp < prevCp);
        additionalCpText.Text = decreaseCpText.Text = Write(Math.Abs(currentCp - prevCp));

        void Show(long cp) => cpTextValueTweener.Text = Write(shown = cp);
    }

    private static string Write(long cp) => cp.ToString("N0", CultureInfo.InvariantCulture);
}
