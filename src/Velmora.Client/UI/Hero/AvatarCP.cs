namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;

/// <summary>How much power there is, and by how much it grew or fell.</summary>
public sealed class AvatarCP : Component
{
    private const float CountingTime = 0.7f;

    private Tween? _counting;

    public required Label CpTextValueTweener { get; init; }

    public required SceneObject IncreaseCpArea { get; init; }

    public required SceneObject DecreaseCpArea { get; init; }

    public required Label AdditionalCpText { get; init; }

    public required Label DecreaseCpText { get; init; }

    public void PlayAnimation(long prevCp, long currentCp)
    {
        var shown = prevCp;
        _counting?.Kill();
        Show(prevCp);
        _counting = Tween.To(() => shown, Show, currentCp, CountingTime).On(this);
        IncreaseCpArea.SetActive(currentCp > prevCp);
        DecreaseCpArea.SetActive(currentCp < prevCp);
        AdditionalCpText.Text = DecreaseCpText.Text = Write(Math.Abs(currentCp - prevCp));

        void Show(long cp) => CpTextValueTweener.Text = Write(shown = cp);
    }

    private static string Write(long cp) => cp.Parted();
}
