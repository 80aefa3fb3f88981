namespace Velmora.UI;

using System.Runtime.CompilerServices;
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

    /// <summary>Comes with the counters that the screen below asks for.</summary>
    public void Show(AssetVisibleState state, bool ignoreShowAnimation = false)
    {
        UpdateAssets(state, nameof(Show));
        Show(ignoreShowAnimation);
    }

    public void UpdateAssets(AssetVisibleState state, [CallerMemberName] string caller = "")
    {
        QmDebug.Log($"[{nameof(HeaderMenuStatic)}] UpdateAssets: {state} from {caller}");
        var seen = CountersOf(state);
        foreach (var counter in SceneObject.GetAllInChildren<Counter>(inactive: true))
        {
            counter.SceneObject.SetActive(seen.Contains(counter));
        }
    }

    public void UpdatePortalRewardOnce(string key)
    {
    }

    /// <summary>Where prices fly from.</summary>
    public Counter CounterOf(CostType type) => type switch
    {
        CostType.QMZ => qmz,
        CostType.Crystal => crystal,
        CostType.ActionPoint => actionPoint,
        CostType.Hourglass => hourglass,
        CostType.ApPotion => apPotion,
        CostType.ArenaTicket => arenaTickets,
        CostType.WorldBossTicket => worldBossTickets,
        CostType.EventDungeonTicket => eventDungeonTickets,
        CostType.InfiniteTowerTicket => infiniteTowerTickets,
        _ => materialAssets[0],
    };

    /// <summary>Something has arrived.</summary>
    public void PlayVFX(ItemMoveAnimation.EndPoint endPoint)
    {
    }

    /// <summary>Where things fly to.</summary>
    public Transform? GetToggle(ToggleType type) => Find(type)?.Toggle.Transform;

    public void UpdateInventoryNotification(bool hasNotification) => Notify(ToggleType.AvatarInfo, hasNotification);

    public void UpdateMailNotification(bool hasNotification) => Notify(ToggleType.Mail, hasNotification);

    public void UpdatePortalReward(bool hasNotification) => Notify(ToggleType.PortalReward, hasNotification);

    public void UpdatePortalRewardByLevel(int level)
    {
    }

    public void UpdatePortalRewardDaily()
    {
    }

    public void SetActiveAvatarInfo(bool isActive) => Find(ToggleType.AvatarInfo)?.Toggle.SceneObject.SetActive(isActive);

    public void TutorialActionClickBottomMenuWorkShopButton() => Find(ToggleType.CombinationSlots)?.Toggle.IsOn = true;

    public void TutorialActionClickBottomMenuMailButton() => Find(ToggleType.Mail)?.Toggle.IsOn = true;

    public void TutorialActionClickBottomMenuCharacterButton() => Find(ToggleType.AvatarInfo)?.Toggle.IsOn = true;

    public void TutorialActionClickMenuButton() => menuToggleDropdown.IsOn = true;

    private ToggleInfo? Find(ToggleType type) => toggles.FirstOrDefault(toggle => toggle.Type == type);

    private void Notify(ToggleType type, bool hasNotification)
    {
        if (Find(type)?.Notification is { } badge)
        {
            badge.Count = 0;
            if (hasNotification)
            {
                badge.Call();
            }
        }
    }

    private IReadOnlyList<Counter> CountersOf(AssetVisibleState state) => state switch
    {
        AssetVisibleState.Main or AssetVisibleState.Battle => [actionPoint, qmz, crystal],
        AssetVisibleState.Combination => [hourglass, qmz, crystal],
        AssetVisibleState.Shop => [qmz, materialAssets[0]],
        AssetVisibleState.Arena => [actionPoint, arenaTickets, qmz],
        AssetVisibleState.EventDungeon => [eventDungeonTickets, qmz, crystal],
        AssetVisibleState.WorldBoss => [worldBossTickets, qmz, crystal],
        AssetVisibleState.CurrencyOnly => [qmz, crystal],
        AssetVisibleState.RuneStone => [runeStone, qmz, crystal],
        AssetVisibleState.Mileage => [mileage, qmz, crystal],
        AssetVisibleState.Summon => materialAssets,
        AssetVisibleState.AdventureBoss => [apPotion, qmz, materialAssets[0]],
        AssetVisibleState.Synthesis => [apPotion, actionPoint, qmz],
        AssetVisibleState.InfiniteTower => [infiniteTowerTickets, qmz, materialAssets[0]],
        _ => [],
    };
}
