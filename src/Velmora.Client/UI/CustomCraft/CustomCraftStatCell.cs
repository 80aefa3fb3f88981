namespace Velmora.UI;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Stat;

/// <summary>How the power of a piece is shared out among its stats, as one band of cloth.</summary>
public sealed class CustomCraftStatCell : Component
{
    /// <summary>The least share whose cloth has room for the stat's name.</summary>
    private const float Narrowest = 0.25f;

    public required IReadOnlyList<Share> Mix { get; init; }

    public required Label SubStatTotalText { get; init; }

    public void Show(IReadOnlyList<(StatType Type, float Share)> stats)
    {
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
                cloth.Rect.AnchorMax = new(from += share, 1);
                cloth.Explain(type);
                name.Text = share < Narrowest ? string.Empty : $"{type.GetAcronym()} {share * 100:0}%";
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
