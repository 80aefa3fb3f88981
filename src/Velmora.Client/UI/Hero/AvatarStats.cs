namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model.Stat;

/// <summary>The six numbers that a hero is known by.</summary>
public sealed class AvatarStats : Component
{
    private static readonly StatType[] VisibleStats = [StatType.HP, StatType.ATK, StatType.DEF, StatType.CRI, StatType.HIT, StatType.SPD];

    public required IReadOnlyList<StatLine> StatViews { get; init; }

    public void SetData(CharacterStats stats)
    {
        foreach (var (line, type) in StatViews.Zip(VisibleStats))
        {
            line.Show(type, stats.GetStatAsLong(type));
        }
    }
}
