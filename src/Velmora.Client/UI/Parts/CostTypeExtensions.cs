namespace Velmora.UI;

using System.Numerics;
using Velmora.Game;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>Where each kind of cost is found.</summary>
public static class CostTypeExtensions
{
    internal const int HourglassId = 400000;

    public static string Icon(this CostType type) => type switch
    {
        CostType.QMZ => "icon/coin",
        CostType.ActionPoint => "icon/sap",
        CostType.Hourglass => "icon/hourglass",
        CostType.Crystal => "icon/crystal",
        CostType.ArenaTicket => "icon/arena",
        CostType.WorldBossTicket => "icon/boss",
        CostType.EventDungeonTicket => "icon/pass",
        CostType.InfiniteTowerTicket => "icon/lantern",
        _ => $"UI/Icons/Item/{(int)type}",
    };

    /// <summary>Tickets are only counted: whoever has none is asked to buy some.</summary>
    public static bool Blocks(this CostType type) => type is not (CostType.None
        or CostType.ArenaTicket or CostType.WorldBossTicket or CostType.EventDungeonTicket or CostType.InfiniteTowerTicket);

    /// <summary>Whole units are compared, and what has no balance here is always enough.</summary>
    public static bool IsEnough(this CostType type, BigInteger cost) => type switch
    {
        CostType.QMZ => States.Instance.GoldBalanceState is { } gold && gold.Gold.MajorUnit >= cost,
        CostType.ActionPoint => ReactiveAvatarState.ActionPoint >= cost,
        CostType.Hourglass => GetUsableItemCount(HourglassId) >= cost,
        CostType.Crystal => States.Instance.CrystalBalance.MajorUnit >= cost,
        CostType.ApPotion or CostType.CatalystPotion => GetUsableItemCount((int)type) >= cost,
        >= CostType.GoldDust => States.Instance.CurrentAvatarState is { } avatar
            && avatar.inventory.Items.Where(entry => entry.item.Id == (int)type).Sum(entry => entry.count) >= cost,
        _ => true,
    };

    /// <summary>Not those that are on the market or whose time has not come.</summary>
    internal static int GetUsableItemCount(int itemId) => States.Instance.CurrentAvatarState?.inventory.Items
        .Where(entry => entry.item.Id == itemId && !entry.Locked && (entry.item is not ITradableItem tradable || tradable.RequiredBlockIndex <= Game.instance.Agent.BlockIndex))
        .Sum(entry => entry.count) ?? 0;
}
