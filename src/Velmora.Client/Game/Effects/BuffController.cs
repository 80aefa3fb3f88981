namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Game.Character;
using Velmora.Model.Buff;
using Velmora.Model.Stat;

/// <summary>How a buff looks: while it is cast, and for as long as it lasts.</summary>
public static class BuffController
{
    private static readonly StatType[] Drawn = [StatType.HP, StatType.ATK, StatType.DEF, StatType.CRI, StatType.HIT, StatType.SPD];

    public static VFX? GetCasting(Vector3 place, Buff buff) => VFXController.Get(NameOf(buff) + "_casting", place);

    /// <summary>The effect of a cast buff. That of frost grows with each bite.</summary>
    public static VFX? Get(Vector3 place, Buff buff) => VFXController.Get(
        NameOf(buff) + (buff is StatBuff { BuffInfo.GroupId: Combatant.FrostBite, Stack: var bites }
            ? $"_{(bites > 3 ? 3 : bites > 1 ? 2 : 1)}"
            : string.Empty),
        place);

    /// <summary>The name of a buff's effect; buffs that look alike share one.</summary>
    public static string NameOf(Buff buff) => buff switch
    {
        ActionBuff action => $"buff_{action.RowData.ActionBuffType}",
        StatBuff { BuffInfo.GroupId: Combatant.FrostBite } => "buff_FrostBite",
        StatBuff { RowData.StatType: var stat } => NameOf(stat, buff.IsDebuff()),
        _ => throw new ArgumentOutOfRangeException(nameof(buff), buff, null),
    };

    public static string NameOf(StatType stat, bool isDebuff = false) =>
        $"buff_{(isDebuff ? "minus" : "plus")}_{(Drawn.Contains(stat) ? stat : "other")}";
}
