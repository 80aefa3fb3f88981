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
    /// <param name="reward">The bonus.</param>
    /// <param name="beside">A bonus that is shown beside it: both have as many decimals as the longer one needs.</param>
    public static string ToText(int reward, int beside = 0)
    {
        var decimals = new[] { 1000, 100, 10 }.Count(unit => reward % unit != 0 || beside % unit != 0);
        var number = $"0.{new string('0', decimals)}";
        return (reward / 1000m).ToString($"+{number};-{number}", Numbers.Culture) + "%";
    }

    /// <param name="current">What is there now.</param>
    /// <param name="next">One rune at another level; none when it cannot grow.</param>
    public void Show(int current, (int RuneId, int Level)? next)
    {
        var after = next is { } edited
            ? RuneFrontHelper.CalculateRuneLevelBonusReward(States.Instance.AllRuneState ?? new(), edited)
            : current;
        Show(current, after);
        Arrow.SetActive(next is not null);
        NextText.SceneObject.SetActive(next is not null);
    }

    public void Show(int before, int after)
    {
        CurrentText.Text = ToText(before, after);
        NextText.Text = ToText(after, before);
    }
}
