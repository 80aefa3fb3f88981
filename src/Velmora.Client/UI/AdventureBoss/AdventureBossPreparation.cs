namespace Velmora.UI;

using R3;
using Velmora.Dispatch;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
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

    /// <summary>Tells which floors of a climb the hero should win; of a single one, how strong those on it are.</summary>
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
        Enemies.SceneObject.SetActive(Foes is not null);
        Enemies.Show(string.Empty);
        Enemies.Caption.Text = FloorNames.Of(NextFloor);
        Information.UpdateInventory(BattleType.Adventure);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        OwnWhileActive(ReactiveAvatarState.Inventory.Skip(1).Subscribe(_ => OnOutfitChanged()));
    }

    protected override void OnOutfitChanged()
    {
        if (States.Instance.CurrentAvatarState is null || Game.Instance.AdventureBossData.Boss is not { } boss)
        {
            return;
        }

        var isClimb = _type is AdventureBossPreparationType.Challenge;
        var floors = isClimb ? InReach(_floors, boss.ExploreAp) : _floors;
        Button.SetCost(CostType.ApPotion, floors * (isClimb ? boss.ExploreAp : boss.SweepAp));
        ShowStart(IsFit);
        if (isClimb)
        {
            Forecast(boss.BossId, floors);
        }
    }

    protected override void OnClickBattle() => UnlessTooStrong(SetOut, "UI_OUTLOOK_BAD_CONFIRM_FLOORS");

    private static string LevelOf(int floor) => Game.Instance.AdventureBossData.FindFloor(floor) is { } row
        ? Numbers.Level(EnemyPlate.HighestLevel(TableSheets.Instance.AdventureBossFloorWaveSheet[row.Id].Waves))
        : string.Empty;

    private void Forecast(int boss, int floors)
    {
        var first = NextFloor;
        Enemies.Ask(TrialFights.Climb(boss, first, floors, Information.GetEquippedConsumables()), won =>
        {
            Enemies.Caption.Text = FloorNames.Of(first, Math.Max(first, first + won - 1));
            Enemies.Strength.Text = floors > 1 ? Numbers.Of(won, floors) : LevelOf(first);
        });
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

        IReadOnlyList<Consumable> Depart() => Depart<AdventureBoss>(LoadingScreen.LoadingType.AdventureBoss);
    }
}
