namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>Spells out short names of stats as long as somebody points at them.</summary>
public sealed class StatHint : Component, IPointerEnter, IPointerExit
{
    public IReadOnlyList<StatType> Stats { get; set; } = [];

    public void OnPointerEnter(PointerEvent e)
    {
        if (Stats.Count > 0)
        {
            Widget.Find<VanilaTooltip>().Tell(
                string.Join(" / ", Stats.Select(stat => stat.GetAcronym())),
                string.Join('\n', Stats.Select(stat => L10nManager.Localize($"STAT_DESCRIPTION_{stat}"))),
                Rect);
        }
    }

    public void OnPointerExit(PointerEvent e) => Widget.Find<VanilaTooltip>().Close(ignoreCloseAnimation: true);
}

public static class StatHints
{
    /// <summary>The part, with all that stands in it, tells what these stats are.</summary>
    public static void Explain(this Component part, params IReadOnlyList<StatType> stats)
    {
        var hint = part.SceneObject.Get<StatHint>() ?? part.SceneObject.Add(new StatHint());
        hint.Stats = stats;
        foreach (var graphic in part.SceneObject.GetAllInChildren<Graphic>(inactive: true))
        {
            graphic.TakesHits = true;
        }
    }
}
