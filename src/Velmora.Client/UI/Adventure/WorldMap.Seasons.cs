namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;
using Velmora.ViewData;

/// <summary>What the signs of the adventure boss and the tower show, and where they lead, depends on the season.</summary>
public sealed partial class WorldMap
{
    private static AdventureBossData Boss => Game.Instance.AdventureBossData;

    private static long Now => Game.Instance.Agent.BlockIndex;

    private void ShowAdventureBoss()
    {
        var phase = GameConfig.IsKoreanBuild ? AdventureBossData.Phase.None : Boss.CurrentState.Value;
        var season = Boss.SeasonInfo.Value;
        var isHere = phase == AdventureBossData.Phase.Progress;
        WorldMapAdventureBossButton.Show(isHere || phase == AdventureBossData.Phase.Ready, phase switch
        {
            AdventureBossData.Phase.Progress => season.EndBlockIndex - Now,
            AdventureBossData.Phase.End => season.NextStartBlockIndex - Now,
            _ => null,
        });
        WorldMapAdventureBossButton.WorldButton.Icon.Sprite =
            isHere
                ? SpriteHelper.GetCharacterIcon(season.BossId)
                : Assets.Load<Sprite>(phase == AdventureBossData.Phase.Ready ? "contest/wanted" : "icon/boss");
        WorldMapAdventureBossButton.PrevSeasonPopupBtn.SceneObject.SetActive(!isHere && !GameConfig.IsKoreanBuild);
    }

    private void ShowTower(long now)
    {
        var open = RxProps.InfiniteTowerScheduleRow.Value;
        WorldMapInfiniteTowerButton.Show(open is not null, (open?.EndBlockIndex ?? NextTower(now)) - now);
    }

    /// <summary>The block at which the tower opens again; unknown before its first season.</summary>
    private static long? NextTower(long now) =>
        HasTowerStood(now)
            ? Tables.InfiniteTowerScheduleSheet.Values.Where(row => row.StartBlockIndex > now).Min(row => (long?)row.StartBlockIndex)
            : null;

    private static bool HasTowerStood(long now) => Tables.InfiniteTowerScheduleSheet.Values.Any(row => row.StartBlockIndex <= now);

    internal static void EnterTower()
    {
        if (RxProps.InfiniteTowerScheduleRow.Value is not null)
        {
            Find<InfiniteTower>().Show();
        }
        else if (NextTower(Now) is { } next)
        {
            TellStart("UI_INFINITETOWER_SEASON_ENDED", next);
        }
        else
        {
            Refuse(HasTowerStood(Now) ? "UI_INFINITETOWER_SEASON_NOT_AVAILABLE" : "UI_INFINITETOWER_NOT_AVAILABLE");
        }
    }

    /// <summary>Tells the player that the place is closed until a block.</summary>
    internal static void TellStart(string key, long block) => Refuse(
        key, block - Now, (block - Now).BlockRangeToCountdown(), block.BlockIndexToDateTimeStringHour(Now));

    internal static void EnterAdventureBoss()
    {
        if (GameConfig.IsKoreanBuild)
        {
            Refuse("UI_ADVENTUREBOSS_ENTER_KOREAN_BUILD");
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
                TellStart("UI_ADVENTUREBOSS_SEASON_ENDED", Boss.SeasonInfo.Value.NextStartBlockIndex);
                break;
        }
    }

    /// <summary>Opens the map and the adventure boss over it; what follows comes only while his season lasts.</summary>
    internal static async Task ReturnToAdventureBossAsync(System.Action then)
    {
        Find<WorldMap>().Show(States.CurrentAvatarState!.WorldInformation, blockWorldUnlockPopup: true);
        await OpenAdventureBossAsync();
        if (Find<AdventureBoss>().IsActive())
        {
            then();
        }
    }

    internal static async Task OpenAdventureBossAsync()
    {
        var screen = Find<LoadingScreen>();
        screen.Show(LoadingScreen.LoadingType.AdventureBoss, L10nManager.Localize("UI_LOADING_WAY"));
        try
        {
            await Boss.RefreshAllByCurrentState();
            await Find<AdventureBoss>().DrawAheadAsync();
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            Refuse("ERROR_NETWORK");
            return;
        }
        finally
        {
            screen.Close();
        }

        Find<AdventureBoss>().Show();
    }
}
