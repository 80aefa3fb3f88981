namespace Velmora.UI;

using Velmora.Engine;

/// <summary>What the player has, and the ways to what concerns him alone. It stays over most screens.</summary>
public sealed partial class HeaderMenuStatic : StaticWidget
{
    public enum ToggleType
    {
        Quest,
        AvatarInfo,
        CombinationSlots,
        Mail,
        Rank,
        Chat,
        Settings,
        Quit,
        PortalReward,
        Notice,
        InviteFriend,
    }

    public required Counter qmz { get; init; }

    public required Counter crystal { get; init; }

    public required Counter actionPoint { get; init; }

    public required Counter hourglass { get; init; }

    public required Counter runeStone { get; init; }

    public required Counter apPotion { get; init; }

    public required Counter sapphireDust { get; init; }

    public required Counter mileage { get; init; }

    public required IReadOnlyList<Counter> materialAssets { get; init; }

    public required Counter arenaTickets { get; init; }

    public required Counter eventDungeonTickets { get; init; }

    public required Counter worldBossTickets { get; init; }

    public required Counter infiniteTowerTickets { get; init; }

    public required IReadOnlyList<ToggleInfo> toggles { get; init; }

    public required ToggleControl menuToggleDropdown { get; init; }

    public required IReadOnlyList<Badge> menuToggleNotifications { get; init; }

    /// <summary>Light up when something arrives in the bag or in the workshop.</summary>
    public required Image inventoryVFX { get; init; }

    public required Image workshopVFX { get; init; }

    /// <summary>One thing in the menu; what opens it is told by its lock.</summary>
    public sealed record ToggleInfo(ToggleType Type, ToggleControl Toggle, Badge Notification, LockCover? Lock);

    public void UpdatePortalRewardOnce(string key)
    {
    }
}
