namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.State;

/// <summary>Before the tower: what the hero wears, and how many potions the way up takes.</summary>
public sealed partial class AdventureBossPreparation : StagePreparation
{
    private AdventureBossPreparationType _type;
    private int _floors;

    public enum AdventureBossPreparationType
    {
        /// <summary>Fights for new floors.</summary>
        Challenge,

        /// <summary>Passes the floors that are won once more, without a fight.</summary>
        BreakThrough,
    }

    public required Label CloseButtonText { get; init; }

    /// <summary>The floor on which the hero stands.</summary>
    public required SceneObject HasBg { get; init; }

    /// <summary>Those on the first floor of a climb.</summary>
    public required EnemyPlate Enemies { get; init; }

    protected override BattleType BattleType => BattleType.Adventure;

    protected override EnemyPlate? Foes => _type is AdventureBossPreparationType.Challenge ? Enemies : null;

    private static int NextFloor => AdventureBoss.Explorer.Floor + 1;

    /// <summary>How many of the open floors the hero's potions last for. Whoever has none is told the price of one floor.</summary>
    internal static int InReach(int open, int potionsOfFloor, int? potions = null) => potionsOfFloor > 0
        ? Math.Min(open, Math.Max(1, (potions ?? CostTypeExtensions.GetUsableItemCount((int)CostType.ApPotion)) / potionsOfFloor))
        : open;

    /// <summary>Opens the window for one of the two ways.</summary>
    /// <param name="closeButtonName">The heading.</param>
    /// <param name="floors">All floors of the way. A climb ends earlier where the potions do.</param>
    /// <param name="type">The way.</param>
    /// <param name="ignoreShowAnimation">Whether the window is there at once.</param>
    public void Show(string closeButtonName, int floors, AdventureBossPreparationType type, bool ignoreShowAnimation = false)
    {
        _type = type;
        _floors = floors;
        Analyzer.Track(
            "Vantor/Click AdventureBoss Prepareation", ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
            ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
        Show(ignoreShowAnimation);
        CloseButtonText.Text = closeButtonName;
        CoverToBlockClick.SetActive(false);
        ShowEnemies();
        Information.UpdateInventory(BattleType.Adventure);
    }

    internal override void Reopen() =>
        WorldMap.ReturnToAdventureBossAsync(() => Show(CloseButtonText.Text, _floors, _type)).Forget("The way back to the preparation");

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.Inventory.Subscribe(_ => UpdateStartButton()));
    }

    protected override void OnOutfitChanged()
    {
        UpdateStartButton();
        if (Foes is not null)
        {
            var boss = Game.Instance.AdventureBossData.SeasonInfo.Value.BossId;
            var floor = NextFloor;
            Enemies.Ask(TrialFights.CountWins(
                BattleType, Information.GetEquippedConsumables(), (fights, hero) => fights.BossFloor(hero, boss, floor).Log.IsClear));
        }
    }

    protected override void OnClickBattle() => UnlessTooStrong(SetOut, "UI_OUTLOOK_BAD_CONFIRM_FLOORS");

    private void ShowEnemies()
    {
        Enemies.SceneObject.SetActive(Foes is not null);
        if (Foes is not null && Game.Instance.AdventureBossData.FindFloor(NextFloor) is { } floor)
        {
            Enemies.ShowLevel(TableSheets.Instance.AdventureBossFloorWaveSheet[floor.Id].Waves);
            Enemies.Caption.Text = FloorNames.Of(floor.Floor);
        }
    }

    private void SetOut()
    {
        var price = Header.Fly(CostType.ApPotion, StartButton);
        var season = (int)Game.Instance.AdventureBossData.SeasonInfo.Value.Season;
        if (_type == AdventureBossPreparationType.Challenge)
        {
            Begin(price, () =>
            {
                var gear = Loadout.Of(BattleType);
                var food = Depart();
                return ActionManager.Instance.ExploreAdventureBoss(
                    gear.Costumes, gear.Equipments, [.. food.Select(item => item.ItemId)], gear.Runes, season);
            });
        }
        else
        {
            Begin(price, () =>
            {
                var gear = Loadout.Of(BattleType);
                _ = Depart();
                return ActionManager.Instance.SweepAdventureBoss(gear.Costumes, gear.Equipments, gear.Runes, season);
            });
        }

        IReadOnlyList<Consumable> Depart() => Depart<AdventureBoss>(StageType.AdventureBoss, LoadingScreen.LoadingType.AdventureBoss);
    }

    private void UpdateStartButton()
    {
        if (States.Instance.CurrentAvatarState is not null && Game.Instance.AdventureBossData.Boss is { } boss)
        {
            Button.SetCost(CostType.ApPotion, _type is AdventureBossPreparationType.Challenge
                ? boss.ExploreAp * InReach(_floors, boss.ExploreAp)
                : boss.SweepAp * _floors);
            ShowStart(IsFit);
        }
    }
}
