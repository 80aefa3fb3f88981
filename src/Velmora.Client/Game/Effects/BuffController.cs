namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Model.Buff;
using Velmora.Model.Stat;

/// <summary>How a buff looks: while it is cast, and for as long as it lasts.</summary>
public static class BuffController
{
    private static readonly StatType[] Drawn = [StatType.HP, StatType.ATK, StatType.DEF, StatType.CRI, StatType.HIT, StatType.SPD];

    public static VFX? GetCasting(Vector3 place, Buff buff) => ObjectPool.instance.Get(NameOf(buff) + "_casting", place);

    public static VFX? Get(Vector3 place, Buff buff) => ObjectPool.instance.Get(NameOf(buff), place);

    /// <summary>Buffs that look alike have the same.</summary>
    public static string NameOf(Buff buff) => buff switch
    {
        ActionBuff action => $"buff_{action.RowData.ActionBuffType}",
        StatBuff { RowData.StatType: var stat } => $"buff_{(buff.IsDebuff() ? "minus" : "plus")}_{(Drawn.Contains(stat) ? stat : "other")}",
        _ => throw new ArgumentOutOfRangeException(nameof(buff), buff, null),
    };
}
