namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.SeasonPass;
using Velmora.Device;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.ViewData;
using ArenaType = Velmora.ApiClient.Arena.ArenaType;

/// <summary>How a duel ended, and what it changed.</summary>
public sealed partial class RankingBattleResultPopup : PopupWidget
{
    private System.Action? _onClose;

    /// <summary>Exactly one of the two is seen.</summary>
    public required Triumph VictoryImageContainer { get; init; }

    public required Triumph DefeatImageContainer { get; init; }

    public required PushButton SubmitButton { get; init; }

    public required Label ScoreText { get; init; }

    public required Label WinLoseCountText { get; init; }

    public required RewardRow Rewards { get; init; }

    /// <summary>What the duel has brought for the season pass.</summary>
    public required SceneObject SeasonPassObjs { get; init; }

    public required Label SeasonPassCourageAmount { get; init; }

    public required SceneObject MedalItemView { get; init; }

    /// <param name="log">The log of the duel.</param>
    /// <param name="rewardItems">The rewards of the duel.</param>
    /// <param name="onClose">Called when the player leaves the window.</param>
    /// <param name="winDefeatCount">The victories and defeats, when several duels were fought in one action.</param>
    /// <param name="battleResponse">The new score and rank from the arena's service.</param>
    public void Show(
        ArenaLog log, IReadOnlyList<ItemBase> rewardItems, System.Action onClose, (int Won, int Lost)? winDefeatCount = null,
        BattleResponse? battleResponse = null)
    {
        var hasWon = log.Result == ArenaLog.ArenaResult.Win;
        var avatar = States.Instance.CurrentAvatarState!;
        _onClose = onClose;
        Show();
        AudioController.Instance.PlayMusic(hasWon ? MusicCode.PVPWin : MusicCode.PVPLose);
        VictoryImageContainer.SceneObject.SetActive(hasWon);
        DefeatImageContainer.SceneObject.SetActive(!hasWon);
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Arena);
        var stand = (hasWon ? VictoryImageContainer : DefeatImageContainer).Hero;
        stand.Show(avatar, equipments, costumes);
        stand.Loop(hasWon ? "Win" : "TurnOver_01");
        ScoreText.Text = ScoreOf(hasWon, battleResponse);
        WinLoseCountText.Text = winDefeatCount is { } count
            ? L10nManager.Localize("UI_ARENA_WINS_FORMAT", count.Won, count.Lost)
            : string.Empty;
        MedalItemView.SetActive(hasWon && Find<ArenaBattlePreparation>().Season?.ArenaType == ArenaType.SEASON);
        Rewards.Show([.. rewardItems.GroupBy(item => item.Id)
            .Select(items => new Reward($"UI/Icons/Item/{items.Key}", items.First().Grade, items.Count()))]);
        RefreshSeasonPassCourageAmount(winDefeatCount is { } all ? all.Won + all.Lost : 1);
    }

    public void RefreshSeasonPassCourageAmount(int count)
    {
        var manager = ApiClients.Instance.SeasonPassServiceManager;
        SeasonPassObjs.SetActive(manager.CurrentSeasonPassData.ContainsKey(PassType.CouragePass));
        SeasonPassCourageAmount.Text = $"+{count * manager.ExpPointAmount(PassType.CouragePass, ActionType.battle_arena)}";
    }

    public void BackToRanking()
    {
        Close();
        _onClose?.Invoke();
    }

    /// <summary>Leaves the window by its only button.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        SubmitWidget = BackToRanking;
        SubmitButton.SetAction(BackToRanking);
    }

    /// <summary>
    /// The score before the duel, and its change. Without an answer of the service, the change is the one that the
    /// opponent's row has announced.
    /// </summary>
    private static string ScoreOf(bool hasWon, BattleResponse? battle)
    {
        if (battle is { MyScore: { } now, MyScoreChange: { } by })
        {
            return Changed(now - by, by);
        }

        var score = RxProps.ArenaInfo.Value is { } info ? info.Score + info.CurrentRoundScoreChange : 1000;
        return Find<ArenaBattlePreparation>().GetCurrentOpponentInfo() is { } opponent
            ? Changed(score, hasWon ? opponent.ScoreGainOnWin : -Math.Abs(opponent.ScoreLossOnLose))
            : score.Parted();
    }

    private static string Changed(int score, int by)
    {
        var colour = Palette.GetColor(by > 0 ? ColorType.TextPositive : ColorType.TextDenial);
        return $"{score.Parted()} " + $"({by:+#;-#;+0})".In(colour);
    }
}
