namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.Tables;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.BattleStatus;
using Skill = Velmora.Model.Skill.Skill;
using SkillFactory = Velmora.Model.Skill.SkillFactory;

/// <summary>Shows what the node says, compares the tables with the chain's, and lets fights end as somebody wants.</summary>
public sealed partial class Cheat : DeveloperWindow
{
    private const float DoubleSpeed = 2;

    /// <summary>More lines could not be read, and would take long to lay out.</summary>
    private const int ShownLines = 60;

    private const int RememberedLines = 10;

    private static readonly Key[] Speeds = [Key.Digit1, Key.Digit2, Key.Digit3, Key.Digit4];

    private string _logString = string.Empty;
    private string _told = string.Empty;
    private BattleLog.Result _result = BattleLog.Result.Win;
    private Skill? _selectedSkill;
    private int _viewIndex;

    public required Label Logs { get; init; }

    public required Label Peers { get; init; }

    public required Label StagedTxs { get; init; }

    public required Label Blocks { get; init; }

    public required Label OnChainTableSheet { get; init; }

    public required Label LocalTableSheet { get; init; }

    public required DropDown TableSheetsDropdown { get; init; }

    public required Button PatchButton { get; init; }

    /// <summary>The views, of which one is seen at a time.</summary>
    public required IReadOnlyList<SceneObject> Views { get; init; }

    public required Button SwitchButton { get; init; }

    /// <summary>A button for each stage goes here.</summary>
    public required Box List { get; init; }

    public required SceneObject StagePanel { get; init; }

    /// <summary>A button for each skill goes here.</summary>
    public required Box SkillList { get; init; }

    public required SceneObject SkillPanel { get; init; }

    public required IReadOnlyList<Button> Cheats { get; init; }

    /// <summary>The texts of the tables here that differ from the chain's, by name.</summary>
    public IReadOnlyDictionary<string, string> TableAssets { get; private set; } = new Dictionary<string, string>();

    private string SelectedTable => TableSheetsDropdown.Options.ElementAtOrDefault(TableSheetsDropdown.Index) ?? string.Empty;

    /// <summary>Shows a text in the panel, if there is one.</summary>
    public static void Display(string target, string text)
    {
        if (!TryFind<Cheat>(out var panel))
        {
            return;
        }

        switch (target)
        {
            case nameof(Logs):
                panel._told = text;
                panel.ShowLogs();
                break;
            case nameof(Peers):
                panel.Peers.Text = text;
                break;
            case nameof(StagedTxs):
                panel.StagedTxs.Text = text;
                break;
            case nameof(Blocks):
                panel.Blocks.Text = text;
                break;
            case nameof(OnChainTableSheet):
                panel.OnChainTableSheet.Text = text;
                break;
            case nameof(LocalTableSheet):
                panel.LocalTableSheet.Text = text;
                break;
        }
    }

    public static void Log(string text)
    {
        if (TryFind<Cheat>(out var panel))
        {
            panel._logString = $"> {text}\n{panel._logString}";
            panel.ShowLogs();
        }
    }

    public override void OnClickActive()
    {
        if (Content.ActiveSelf)
        {
            Close();
        }
        else
        {
            Show();
        }
    }

    public override void Show(bool ignoreShowAnimation = false)
    {
        base.Show(ignoreShowAnimation);
        Content.SetActive(true);
        MakeButtons();
        CompareAsync().Forget("The comparison of the tables");
    }

    internal void MakeButtons()
    {
        Clear();
        var tables = TableSheets.Instance;
        for (var stage = 1; stage <= tables.StageWaveSheet.Count; stage++)
        {
            var id = stage;
            List.Button(At.Size(78, 44), Dye.Heather, id.ToString(CultureInfo.InvariantCulture), size: 16).SetAction(() => DummyBattle(id));
        }

        foreach (var row in tables.SkillSheet)
        {
            var skill = SkillFactory.GetV1(row, 50, 100);
            SkillList.Button(At.Size(244, 44), Dye.Heather, $"{row.GetLocalizedName()}_{row.ElementalType}", size: 15)
                .SetAction(() => SelectSkill(skill));
        }
    }

    public override void Close(bool ignoreCloseAnimation = false)
    {
        base.Close(ignoreCloseAnimation);
        Open(Views[_viewIndex]);
        Clear();
    }

    public void RefreshTableSheets()
    {
        var name = SelectedTable;
        var differs = TableAssets.TryGetValue(name, out var local);
        OnChainTableSheet.Text = differs ? "..." : "No content.";
        LocalTableSheet.Text = differs ? string.Join('\n', local!.Split('\n').Take(ShownLines)) : "No content.";
        PatchButton.SceneObject.SetActive(differs);
    }

    /// <summary>Puts the table as it is here on the chain. Only its operator may.</summary>
    public void Patch()
    {
        if (TableAssets.TryGetValue(SelectedTable, out var csv))
        {
            ActionManager.Instance.PatchTableSheet(SelectedTable, csv);
        }
    }

    public void SwitchView()
    {
        _viewIndex = (_viewIndex + 1) % Views.Count;
        Open(Views[_viewIndex]);
    }

    public void DummyBattleWin() => ChooseStage(BattleLog.Result.Win);

    public void DummyBattleLose() => ChooseStage(BattleLog.Result.Lose);

    public void DummySkill() => Open(SkillPanel);

    public void SelectSkill(Skill skill)
    {
        _selectedSkill = skill;
        DummyBattle(1);
    }

    /// <summary>Shows a fight that ends as the panel says, whatever the fighters do.</summary>
    public void DummyBattle(int stageId)
    {
        if (!TableSheets.Instance.WorldSheet.TryGetByStageId(stageId, out var world))
        {
            throw new KeyNotFoundException($"WorldSheet.TryGetByStageId() stageId({stageId})");
        }

        var hero = Trial.Hero();
        if (_selectedSkill is { } skill)
        {
            _selectedSkill = null;
            if (hero.Inventory.Equipments.FirstOrDefault(item => item.Equipped) is not { } carrier)
            {
                Log("Need Equipment."); // skills come with what is worn
                return;
            }

            carrier.Skills.Add(skill);
        }

        var log = Trial.Fight(hero, world.Id, stageId, new DebugRandom());
        log.Outcome = _result;
        Close();
        Trial.Show(new(log));
    }

    /// <summary>Lets the hero of the fight that is shown learn a level; one of his foes falls for it.</summary>
    public void LevelUp()
    {
        var stage = Stage.Instance;
        if (stage.Actors.FirstOrDefault(actor => actor.IsAlive && actor.Direction != stage.SelectedPlayer?.Direction) is not { } enemy)
        {
            Log("Need Enemy.");
            return;
        }

        if (stage.SelectedPlayer is { } player)
        {
            player.Model.Level++;
            Log($"Level Up to {player.Model.Level}");
        }

        enemy.Dead();
    }

    public void SpeedUp()
    {
        Clock.Scale = DoubleSpeed;
        Log($"Speed Up to {Clock.Scale.ToString(CultureInfo.InvariantCulture)}");
    }

    /// <summary>The keys 1 to 4 set how fast time goes, unless somebody writes.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (TextField.Focused is null && Array.FindIndex(Speeds, Input.WentDown) is >= 0 and var speed)
        {
            Clock.Scale = speed + 1;
        }
    }

    public void DeletePlayerPrefs() => EngineHost.Current.Services.Preferences.DeleteAll();

    protected override void OnCreated()
    {
        base.OnCreated();
        foreach (var (button, cheat) in Cheats.Zip(
            (System.Action[])[DummyBattleWin, DummyBattleLose, DummySkill, LevelUp, SpeedUp, DeletePlayerPrefs]))
        {
            button.SetAction(cheat);
        }

        SwitchButton.SetAction(SwitchView);
        PatchButton.SetAction(Patch);
        TableSheetsDropdown.Changed.Subscribe(_ => RefreshTableSheets()).AddTo(this);
        Open(Views[0]);

        // The node tells its clients of blocks, and of what they send themselves.
        var agent = Game.Instance.Agent;
        agent.BlockIndexSubject.OnMain().Subscribe(index => Note(Blocks, $"#{index}")).AddTo(this);
        agent.OnMakeTransaction.OnMain()
            .Subscribe(made => Note(StagedTxs, $"{made.Tx.Id}: {string.Join(", ", made.Actions.Select(action => action.GetType().Name))}"))
            .AddTo(this);
    }

    /// <summary>Adds a line at the top, and drops the oldest ones.</summary>
    private static void Note(Label view, string line) =>
        view.Text = string.Join('\n', view.Text.Split('\n').Prepend(line).Take(RememberedLines));

    private void ChooseStage(BattleLog.Result result)
    {
        _result = result;
        Open(StagePanel);
    }

    private void Open(SceneObject page)
    {
        foreach (var other in (SceneObject[])[.. Views, StagePanel, SkillPanel])
        {
            other.SetActive(other == page);
        }
    }

    private void ShowLogs() => Logs.Text = _told.Length == 0 ? _logString : $"{_told}\n{_logString}";

    private void Clear()
    {
        foreach (var button in List.Rect.Children.Concat(SkillList.Rect.Children).ToArray())
        {
            button.SceneObject.Destroy();
        }
    }

    /// <summary>A table that the chain does not have counts as empty there.</summary>
    private async Task CompareAsync()
    {
        var locals = await Workers.Run(TableSheetSync.GetTableCsvAssets);
        var places = locals.Keys.ToDictionary(name => name, Addresses.GetSheetAddress);
        var agent = Game.Instance.Agent;
        var stored = await agent.GetSheetsAsync(agent.BlockTipStateRootHash, places.Values);
        TableAssets = locals.Where(
            local => (stored.GetValueOrDefault(places[local.Key]) is Tagvex.Types.Text text ? text.Value : string.Empty) != local.Value)
            .ToDictionary();
        TableSheetsDropdown.Options = [.. TableAssets.Keys];
        if (TableAssets.Count == 0)
        {
            QmDebug.Log("It seems there is no table having difference.");
        }

        RefreshTableSheets();
    }
}
