namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.State;

/// <summary>What the levels of all runes give together, and what they would give with some more.</summary>
public sealed class RuneLevelBonusDiff : Component
{
    public required SceneObject Arrow { get; init; }

    public required Label CurrentText { get; init; }

    public required Label NextText { get; init; }

    /// <summary>The bonus as text: 1234 is "+1.234%".</summary>
    public static string ToText(int reward) => string.Create(Numbers.Culture, $"{reward / 1000m:+0.###;-0.###;+0}%");

    /// <param name="current">What is there now.</param>
    /// <param name="next">One rune at another level; none when it cannot grow.</param>
    public void Show(int current, (int RuneId, int Level)? next)
    {
        CurrentText.Text = ToText(current);
        Arrow.SetActive(next is not null);
        NextText.SceneObject.SetActive(next is not null);
        NextText.Text = next is { } edited
            ? ToText(RuneFrontHelper.CalculateRuneLevelBonusReward(States.Instance.AllRuneState ?? new(), edited))
            : string.Empty;
    }
}
