namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>How the power of a piece is shared out among its stats, as one band of cloth.</summary>
public sealed class CustomCraftStatCell : Component
{
    /// <summary>The part of the band that a stat's name needs.</summary>
    private const float Narrowest = 0.28f;

    public required IReadOnlyList<Share> Mix { get; init; }

    public required Label SubStatTotalText { get; init; }

    public void Show(IReadOnlyList<(StatType Type, float Share)> stats)
    {
        // A small share takes as much of the band as its name needs, and the others share the rest.
        var least = Math.Min(Narrowest, 1f / stats.Count);
        var rest = 1 - (least * stats.Count);
        var above = stats.Sum(stat => Math.Max(0, stat.Share - least));
        var from = 0f;
        for (var i = 0; i < Mix.Count; i++)
        {
            var (cloth, name) = Mix[i];
            var isThere = i < stats.Count;
            cloth.SceneObject.SetActive(isThere);
            if (isThere)
            {
                var (type, share) = stats[i];
                cloth.Sprite = ColourOf(type).Of("block");
                cloth.Rect.AnchorMin = new(from, 0);
                from += least + (share > least ? (share - least) / above * rest : 0);
                cloth.Rect.AnchorMax = new(from, 1);
                cloth.Explain(type);
                name.Text = $"{type.GetAcronym()} {share * 100:0}%";
            }
        }
    }

    private static Dye ColourOf(StatType type) => type switch
    {
        StatType.HP => Dye.Rose,
        StatType.ATK => Dye.Ember,
        StatType.DEF => Dye.Water,
        StatType.HIT => Dye.Moss,
        StatType.SPD => Dye.Leaf,
        StatType.CRI => Dye.Wine,
        _ => Dye.Heather,
    };

    public sealed record Share(Image Cloth, Label Name);
}
