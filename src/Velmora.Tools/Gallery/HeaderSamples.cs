namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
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
        header.Mileage.Amount = 1200;
        header.ArenaTickets.ShowOf(5, 8, SampleTexts.Time(0, 2, 14));
        header.EventDungeonTickets.ShowOf(3, 5, SampleTexts.Time(0, 5, 2));
        header.WorldBossTickets.ShowOf(2, 3, SampleTexts.Time(0, 9, 40));
        header.InfiniteTowerTickets.ShowOf(4, 6, SampleTexts.Time(0, 1, 30));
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
