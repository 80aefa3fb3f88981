namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.State;
using Velmora.UI;

internal static class HeaderSamples
{
    /// <summary>
    /// The header bar over a screen, as that screen asks for it. The way to the hero at the foot is only there in the lobby.
    /// </summary>
    public static HeaderMenuStatic Over(Component screen, AssetVisibleState state)
    {
        var header = TemplateStage.Open("UI/Prefabs/UI_HeaderMenuStatic", screen).Get<HeaderMenuStatic>()!;
        header.SetActiveAvatarInfo(screen is LobbyMenu);
        header.UpdateAssets(state);
        return header;
    }

    [Sample]
    private static void Fill(HeaderMenuStatic header)
    {
        if (States.Instance.CurrentAvatarState is null)
        {
            SamplePlayer.Tell();
        }

        header.RuneStone.Amount = 64;
        header.SapphireDust.Amount = 18;
        header.Mileage.Amount = 1200;
        header.ArenaTickets.ShowOf(5, 8, "2h 14m");
        header.EventDungeonTickets.ShowOf(3, 5, "5h 02m");
        header.WorldBossTickets.ShowOf(2, 3, "9h 40m");
        header.InfiniteTowerTickets.ShowOf(4, 6, "1h 30m");
        header.MenuToggleNotifications[0].Show();
        foreach (var info in header.Toggles)
        {
            info.Notification.Count = info.Type is HeaderMenuStatic.ToggleType.Mail ? 2
                : info.Type is HeaderMenuStatic.ToggleType.Notice ? 1
                : 0;
            info.Lock?.SceneObject.SetActive(false);
        }

        header.UpdateAssets(AssetVisibleState.Main);
    }
}
