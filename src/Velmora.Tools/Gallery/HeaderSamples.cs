namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.UI;

internal static class HeaderSamples
{
    /// <summary>The header bar over a screen, as that screen asks for it. The way to the hero at the foot is only there in the lobby.</summary>
    public static HeaderMenuStatic Over(Component screen, AssetVisibleState state)
    {
        var header = TemplateStage.Open("UI/Prefabs/UI_HeaderMenuStatic", screen).Get<HeaderMenuStatic>()!;
        header.toggles.Single(info => info.Type is HeaderMenuStatic.ToggleType.AvatarInfo).Toggle.Transform.Parent!.SceneObject.SetActive(screen is LobbyMenu);
        var seen = CountersOf(header, state);
        foreach (var counter in header.SceneObject.GetAllInChildren<Counter>(inactive: true))
        {
            counter.SceneObject.SetActive(seen.Contains(counter));
        }

        return header;
    }

    [Sample]
    private static void Fill(HeaderMenuStatic header)
    {
        header.qmz.Amount = 12480;
        header.crystal.Amount = 3560;
        header.hourglass.Amount = 310;
        header.runeStone.Amount = 64;
        header.apPotion.Amount = 5;
        header.sapphireDust.Amount = 18;
        header.mileage.Amount = 1200;
        header.actionPoint.ShowOf(86, 120);
        header.arenaTickets.ShowOf(5, 8, "2h 14m");
        header.eventDungeonTickets.ShowOf(3, 5, "5h 02m");
        header.worldBossTickets.ShowOf(2, 3, "9h 40m");
        header.infiniteTowerTickets.ShowOf(4, 6, "1h 30m");
        foreach (var material in header.materialAssets)
        {
            material.Amount = 240;
        }

        header.menuToggleNotifications[0].Call();
        foreach (var info in header.toggles)
        {
            info.Notification.Count = info.Type is HeaderMenuStatic.ToggleType.Mail ? 2 : info.Type is HeaderMenuStatic.ToggleType.Notice ? 1 : 0;
            info.Lock?.SceneObject.SetActive(false);
        }

        foreach (var counter in header.SceneObject.GetAllInChildren<Counter>().Except(CountersOf(header, AssetVisibleState.Main)))
        {
            counter.SceneObject.SetActive(false);
        }
    }

    private static Counter[] CountersOf(HeaderMenuStatic header, AssetVisibleState state) => state switch
    {
        AssetVisibleState.Main or AssetVisibleState.Battle => [header.actionPoint, header.qmz, header.crystal],
        AssetVisibleState.Combination => [header.hourglass, header.qmz, header.crystal],
        AssetVisibleState.Shop => [header.qmz, header.materialAssets[0]],
        AssetVisibleState.Arena => [header.actionPoint, header.arenaTickets, header.qmz],
        AssetVisibleState.EventDungeon => [header.eventDungeonTickets, header.qmz, header.crystal],
        AssetVisibleState.WorldBoss => [header.worldBossTickets, header.qmz, header.crystal],
        AssetVisibleState.CurrencyOnly => [header.qmz, header.crystal],
        AssetVisibleState.RuneStone => [header.runeStone, header.qmz, header.crystal],
        AssetVisibleState.Mileage => [header.mileage, header.qmz, header.crystal],
        AssetVisibleState.Summon => [.. header.materialAssets],
        AssetVisibleState.AdventureBoss => [header.apPotion, header.qmz, header.materialAssets[0]],
        AssetVisibleState.Synthesis => [header.apPotion, header.actionPoint, header.qmz],
        AssetVisibleState.InfiniteTower => [header.infiniteTowerTickets, header.qmz, header.materialAssets[0]],
        _ => [],
    };
}
