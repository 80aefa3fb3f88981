namespace Velmora.UI;

using System.Numerics;
using Velmora.Game;
using Velmora.Lookup;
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

    /// <summary>Whether a lack blocks the button. Without tickets it works, and offers to buy some.</summary>
    public static bool Blocks(this CostType type) => type is not (CostType.None
        or CostType.ArenaTicket or CostType.WorldBossTicket or CostType.EventDungeonTicket or CostType.InfiniteTowerTicket);

    /// <summary>Whether the player gets new ones for nothing each day, so that a key may spend them.</summary>
    public static bool ComesBack(this CostType type) => type is CostType.ActionPoint || !type.Blocks();

    /// <summary>Whole units are compared, and what has no balance here is always enough.</summary>
    public static bool IsEnough(this CostType type, BigInteger cost) => !(type.Owned() < cost);

    /// <summary>What the player has; null for costs without a balance in the client.</summary>
    internal static BigInteger? Owned(this CostType type) => type switch
    {
        CostType.QMZ => States.Instance.GoldBalanceState?.Gold.MajorUnit ?? 0,
        CostType.ActionPoint => ReactiveAvatarState.ActionPoint,
        CostType.Crystal => States.Instance.CrystalBalance.MajorUnit,
        CostType.Hourglass => GetUsableItemCount(HourglassId),
        CostType.ArenaTicket => RxProps.ArenaTicketsProgress.Value.CurrentTickets,
        CostType.EventDungeonTicket => RxProps.EventDungeonTicketProgress.Value.CurrentTickets,
        CostType.InfiniteTowerTicket => RxProps.InfiniteTowerTicketProgress.Value.CurrentTickets,
        CostType.ApPotion or CostType.CatalystPotion => GetUsableItemCount((int)type),
        CostType.None or CostType.WorldBossTicket => null,
        _ => States.Instance.CurrentAvatarState?.Inventory.GetMaterialCount((int)type) ?? 0,
    };

    /// <summary>How many the hero can spend in this block.</summary>
    internal static int GetUsableItemCount(int itemId) =>
        States.Instance.CurrentAvatarState?.Inventory.GetUsableItemCount(itemId, Game.Instance.Agent.BlockIndex) ?? 0;
}
