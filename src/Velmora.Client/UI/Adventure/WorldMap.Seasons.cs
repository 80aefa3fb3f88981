namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.Lookup;
using Velmora.Model.Mail;
using Velmora.State;

/// <summary>Where the adventure boss's sign leads depends on his season.</summary>
public sealed partial class WorldMap
{
    private static AdventureBossData Boss => Game.instance.AdventureBossData;

    private static void EnterAdventureBoss()
    {
        if (GameConfig.IsKoreanBuild)
        {
            Alert(L10nManager.Localize("UI_ADVENTUREBOSS_ENTER_KOREAN_BUILD"));
            return;
        }

        switch (Boss.CurrentState.Value)
        {
            case AdventureBossData.Phase.Progress:
                OpenAdventureBossAsync().Forget("The way to the adventure boss");
                break;
            case AdventureBossData.Phase.Ready:
                Find<AdventureBossEnterBountyPopup>().Show();
                break;
            case AdventureBossData.Phase.End:
                var (next, now) = (Boss.SeasonInfo.Value.NextStartBlockIndex, Game.instance.Agent.BlockIndex);
                Alert(L10nManager.Localize("UI_ADVENTUREBOSS_SEASON_ENDED", next - now, (next - now).BlockRangeToTimeSpanString(), next.BlockIndexToDateTimeString(now, BlockIndexExtensions.BlockInterval, DateTime.Now, "yyyy/MM/dd HH:mm")));
                break;
        }
    }

    private static async Task OpenAdventureBossAsync()
    {
        var screen = Find<LoadingScreen>();
        screen.Show(LoadingScreen.LoadingType.AdventureBoss);
        try
        {
            await Boss.RefreshAllByCurrentState();
        }
        finally
        {
            screen.Close();
        }

        Find<AdventureBoss>().Show();
    }

    private static void Alert(string text) => OneLineSystem.Push(MailType.System, text, NotificationCell.NotificationType.Alert);
}
