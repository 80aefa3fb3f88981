namespace Velmora.UI;

using Libzarn.Action;
using Velmora.Action;
using Velmora.ApiClient.SeasonPass;
using Velmora.Battle;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.TableData;

/// <summary>The result of a sweep: the hero runs past a land while the rewards appear.</summary>
public sealed partial class SweepResultPopup : PopupWidget
{
    private const int MostRounds = 11;

    private StageSheet.Row? _stage;
    private EventDungeonStageSheet.Row? _eventStage;
    private IReadOnlyList<(ItemBase Item, int Count)>? _found;
    private IReadOnlyList<(string Ticker, int Amount)> _assets = [];
    private int _level;
    private int _plays;
    private int _rounds;
    private int _playsPerRound;

    public required PassingLands Background { get; init; }

    public required HeroStand Character { get; init; }

    public required Label StageText { get; init; }

    public required Label ExpText { get; init; }

    public required Bar AttackCountBar { get; init; }

    public required Label AttackCountText { get; init; }

    public required RewardRow Items { get; init; }

    /// <summary>The new level; seen only when the hero has reached one.</summary>
    public required LabelledPart LevelText { get; init; }

    /// <summary>Stand in place of the rewards until the chain has answered.</summary>
    public required IReadOnlyList<SceneObject> QuestionMarks { get; init; }

    public required PushButton OkButton { get; init; }

    public required PushButton MainButton { get; init; }

    public required IReadOnlyList<SceneObject> SeasonPassObjs { get; init; }

    public required Label SeasonPassCourageAmount { get; init; }

    public void Show(
        StageSheet.Row stageRow, int worldId, int apPlayCount, int apStonePlayCount, long exp, bool ignoreShowAnimation = false)
    {
        var perPotion = stageRow.CostAP > 0 ? States.Instance.GameConfigState!.ActionPointMax / stageRow.CostAP : 0;
        _stage = stageRow;
        _eventStage = null;
        _plays = apPlayCount + apStonePlayCount;
        _playsPerRound = perPotion;
        _rounds = (perPotion > 0 ? apStonePlayCount / perPotion : 0) + (apPlayCount > 0 ? 1 : 0);
        StageText.Text = $"{L10nManager.LocalizeWorldName(worldId)} {stageRow.Id}";
        Courage.Show(SeasonPassObjs, SeasonPassCourageAmount, ActionType.hack_and_slash_sweep, _plays);
        Begin(stageRow, stageRow.Background, exp, ignoreShowAnimation);
    }

    public void ShowEventDungeon(
        EventDungeonStageSheet.Row eventDungeonStageRow, int eventDungeonId, int playCount, long exp, bool ignoreShowAnimation = false)
    {
        _stage = null;
        _eventStage = eventDungeonStageRow;
        _plays = playCount;
        _playsPerRound = 1;
        _rounds = playCount;
        var dungeon = TableSheets.Instance.EventDungeonSheet[eventDungeonId];
        StageText.Text = $"{dungeon.GetLocalizedName()} {eventDungeonStageRow.GetStageNumber()}";
        SeasonPassObjs.ShowFirst(0);
        Begin(eventDungeonStageRow, eventDungeonStageRow.Background, exp, ignoreShowAnimation);
    }

    /// <summary>Computes the rewards from the random seed of the evaluated action, as the chain has done.</summary>
    public void OnActionRender(IRandom random, long blockIndex, BoostScheduleSheet? boosts)
    {
        var tables = TableSheets.Instance;
        var materials = tables.MaterialItemSheet;
        // The chain has used the tables of now, not those of the press.
        _stage = _stage is null ? null : tables.StageSheet[_stage.Id];
        _eventStage = _eventStage is null ? null : tables.EventDungeonStageSheet[_eventStage.Id];
        Dictionary<int, int> extra = [];
        var found = _stage is { } stage ? HackAndSlashSweep.GetRewardItems(
            random, _plays, stage, materials, boosts?.FindActive(BoostScheduleSheet.Targets.StageItemReward, stage.Id, blockIndex), extra)
            : _eventStage is { } dungeon ? EventDungeonBattleSweep.GetRewardItems(random, _plays, dungeon, materials)
            : [];
        foreach (var (id, count) in extra.Where(more => materials.ContainsKey(more.Key)))
        {
            found.AddRange(Enumerable.Repeat(ItemFactory.CreateRewardMaterial(materials[id]), count));
        }

        var boost = _stage is null ? null : boosts?.FindActive(BoostScheduleSheet.Targets.StageFavReward, _stage.Id, blockIndex);
        _assets = [.. Enumerable.Range(0, _stage is null ? 0 : _plays)
            .SelectMany(_ => StageSimulator.GetFavWaveRewards(random, _stage!, boost))
            .GroupBy(asset => asset.Ticker).Select(same => (same.Key, same.Sum(asset => asset.Amount)))];
        _found = [.. found.GroupBy(item => item.Id).Select(same => (same.First(), same.Count()))];
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        if (IsActive())
        {
            AudioController.Instance.PlayMusic(MusicCode.Main, 2);
        }

        base.Close(ignoreCloseAnimation);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CloseWidget = null;
        SubmitWidget = OkButton.Press;
        OkButton.SetAction(() => Close());
        MainButton.SetAction(() =>
        {
            Close(ignoreCloseAnimation: true);
            Lobby.Enter(true);
        });
    }

    private void Begin(StageSheet.Row stage, string ground, long exp, bool ignoreShowAnimation)
    {
        _found = null;
        ExpText.Text = $"+{exp.Parted()}";
        Background.Ground = ground;
        Background.Speed = PassingLands.Walk;
        Items.Take(0);
        QuestionMarks.ShowFirst(stage.Rewards.Count);
        Show(ignoreShowAnimation);
        Character.Show(States.Instance.CurrentAvatarState!);
        _level = States.Instance.CurrentAvatarState!.Level;
        ShowLevel(_level);
        StartRoutine(Sweep());
    }

    /// <summary>Counts the plays up, round by round; the more there are, the faster.</summary>
    private Co Sweep()
    {
        const float first = 1.6f, fastest = 0.3f, step = 0.15f;
        OkButton.Interactable = MainButton.Interactable = false;
        Character.Loop("Run");
        Count(0, 1);
        yield return Wait.Until(() => _found is not null, 120, "what the sweep has brought");
        var rounds = Math.Clamp(_rounds, 1, MostRounds);
        for (var round = 0; round < rounds && _found is not null; round++)
        {
            var seconds = Math.Max(fastest, first - (round * step));
            Background.Speed = PassingLands.Walk * first / seconds;
            yield return Wait.Seconds(seconds);
            Count(round + 1, rounds);
        }

        Background.Speed = 0;
        AudioController.Instance.StopMusicAll(); // it begins anew when the popup closes
        QuestionMarks.ShowFirst(0);
        var found = _found ?? [];
        var assets = _found is null ? [] : _assets;
        var cells = Items.Take(assets.Count + found.Count);
        for (var i = 0; i < assets.Count; i++)
        {
            cells[i].ShowCurrency(assets[i].Ticker, assets[i].Amount);
        }

        for (var i = 0; i < found.Count; i++)
        {
            cells[assets.Count + i].ShowItem(found[i].Item.Id, found[i].Count);
        }

        if (assets.Count + found.Count > 0)
        {
            AudioController.Instance.PlaySfx(SfxCode.Rewards);
        }

        ShowLevel(States.Instance.CurrentAvatarState!.Level);
        OkButton.Interactable = MainButton.Interactable = true;
        yield return Wait.Run(Character.Cheer());
    }

    private void ShowLevel(int level)
    {
        LevelText.Text = $"{Numbers.Level(level)}  +{level - _level}";
        LevelText.Whole.SetActive(level > _level);
    }

    private void Count(int finished, int rounds)
    {
        AttackCountBar.Value = (float)finished / rounds;
        AttackCountText.Text = $"{(finished == rounds ? _plays : Math.Min(_playsPerRound * finished, _plays))}/{_plays}";
    }
}
