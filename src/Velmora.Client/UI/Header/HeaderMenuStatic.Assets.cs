namespace Velmora.UI;

using System.Numerics;
using System.Runtime.CompilerServices;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Lookup;
using Velmora.State;
using Velmora.State.Subjects;

public sealed partial class HeaderMenuStatic
{
    private CostType[] _materials = [];

    public required Counter Qmz { get; init; }

    public required Counter Crystal { get; init; }

    public required ActionPoint ActionPoint { get; init; }

    public Counter ActionPointCounter => ActionPoint.Counter;

    public required Counter Hourglass { get; init; }

    public required Counter RuneStone { get; init; }

    public required Counter ApPotion { get; init; }

    public required Counter Mileage { get; init; }

    public required IReadOnlyList<Counter> MaterialAssets { get; init; }

    public required Counter ArenaTickets { get; init; }

    public required Counter EventDungeonTickets { get; init; }

    public required Counter WorldBossTickets { get; init; }

    public required Counter InfiniteTowerTickets { get; init; }

    /// <summary>How many the hero can use: none that are on the market or still locked.</summary>
    internal static int CountUsable(CostType type) =>
        States.Instance.CurrentAvatarState?.Inventory.GetUsableItemCount(type, Game.Instance.Agent.BlockIndex) ?? 0;

    /// <summary>Where prices fly from.</summary>
    public Counter CounterOf(CostType type) => type switch
    {
        CostType.QMZ => Qmz,
        CostType.Crystal => Crystal,
        CostType.ActionPoint => ActionPointCounter,
        CostType.Hourglass => Hourglass,
        CostType.ApPotion => ApPotion,
        CostType.ArenaTicket => ArenaTickets,
        CostType.WorldBossTicket => WorldBossTickets,
        CostType.EventDungeonTicket => EventDungeonTickets,
        CostType.InfiniteTowerTicket => InfiniteTowerTickets,
        _ => MaterialAssets[Math.Max(0, Array.IndexOf(_materials, type))],
    };

    /// <summary>Shows the counters that belong to the screen below.</summary>
    public void UpdateAssets(AssetVisibleState state, [CallerMemberName] string caller = "")
    {
        QmDebug.Log($"[{nameof(HeaderMenuStatic)}] UpdateAssets: {state} from {caller}");
        if (!Enum.IsDefined(state))
        {
            return;
        }

        _materials = MaterialsOf(state);
        for (var i = 0; i < Math.Min(_materials.Length, MaterialAssets.Count); i++)
        {
            MaterialAssets[i].Icon.Sprite = Assets.Load<Sprite>(_materials[i].Icon());
            MaterialAssets[i].SceneObject.SetActive(false); // a counter reads its amount when it is activated
        }

        Counter[] seen = [.. CountersOf(state), .. MaterialAssets.Take(_materials.Length)];
        foreach (var counter in SceneObject.GetAllInChildren<Counter>(inactive: true))
        {
            counter.SceneObject.SetActive(seen.Contains(counter));
        }
    }

    /// <summary>Counts the stones of the rune that the screen below shows.</summary>
    public void SetRuneStone(Sprite icon, string quantity, string ticker)
    {
        RuneStone.Icon.Sprite = icon;
        RuneStone.Label.Text = quantity;
        RuneStone.SetAction(() => Find<MaterialNavigationPopup>().ShowStones(ticker));
    }

    private static CostType[] MaterialsOf(AssetVisibleState state) => state switch
    {
        AssetVisibleState.Shop or AssetVisibleState.AdventureBoss => [CostType.GoldDust],
        AssetVisibleState.InfiniteTower when InfiniteTowerFloorHelper.FindTicketMaterial(
            RxProps.InfiniteTowerScheduleRow.Value, RxProps.InfiniteTowerInfo.Value) is { } material => [material],
        AssetVisibleState.Summon => [CostType.EmeraldDust, CostType.RubyDust, CostType.GoldDust, CostType.SilverDust],
        _ => [],
    };

    private static void OpenCurrency(CostType type) => Find<MaterialNavigationPopup>().ShowCurrency(type);

    private Counter[] CountersOf(AssetVisibleState state) => state switch
    {
        AssetVisibleState.Main or AssetVisibleState.Battle => [ActionPointCounter, Qmz, Crystal],
        AssetVisibleState.Combination => [Hourglass, Qmz, Crystal],
        AssetVisibleState.Shop => [Qmz],
        AssetVisibleState.Arena => [ActionPointCounter, ArenaTickets, Qmz],
        AssetVisibleState.EventDungeon => [EventDungeonTickets, Qmz, Crystal],
        AssetVisibleState.WorldBoss => [WorldBossTickets, Qmz, Crystal],
        AssetVisibleState.CurrencyOnly => [Qmz, Crystal],
        AssetVisibleState.RuneStone => [RuneStone, Qmz, Crystal],
        AssetVisibleState.Mileage => [Mileage, Qmz, Crystal],
        AssetVisibleState.AdventureBoss => [ApPotion, Qmz],
        AssetVisibleState.Synthesis => [ApPotion, ActionPointCounter, Qmz],
        AssetVisibleState.InfiniteTower => [InfiniteTowerTickets, Qmz],
        _ => [],
    };

    /// <summary>Each counter keeps itself up to date, and a press tells what it is good for.</summary>
    private void FollowAssets()
    {
        var states = States.Instance;
        var bag = ReactiveAvatarState.Inventory.AsUnitObservable();
        Follow(Qmz, AgentStateSubject.Gold.AsUnitObservable(), () => states.GoldBalanceState?.Gold.MajorUnit ?? 0, CostType.QMZ);
        Follow(Crystal, AgentStateSubject.Crystal.AsUnitObservable(), () => states.CrystalBalance.MajorUnit, CostType.Crystal);
        Follow(Hourglass, bag, () => CountUsable(CostType.Hourglass), CostType.Hourglass);
        Follow(ApPotion, bag, () => CountUsable(CostType.ApPotion), CostType.ApPotion);
        for (var i = 0; i < MaterialAssets.Count; i++)
        {
            var place = i;
            CostType? Material() => place < _materials.Length ? _materials[place] : null;
            Follow(
                MaterialAssets[i], bag,
                () => states.CurrentAvatarState?.Inventory.Items
                    .Where(entry => entry.ItemBase.Id == (int?)Material()).Sum(entry => entry.Count)
                    ?? 0);
            MaterialAssets[i].SetAction(() => OpenCurrency(Material()!.Value));
        }

        Mileage.SceneObject.Add(new MileageCounter(Mileage));
        foreach (var type in (CostType[])[CostType.EventDungeonTicket, CostType.InfiniteTowerTicket, CostType.WorldBossTicket])
        {
            var counter = CounterOf(type);
            counter.SetAction(() => Find<MaterialNavigationPopup>().ShowTickets(type, counter.Label.Text));
        }

        Follow(EventDungeonTickets, RxProps.EventDungeonTicketProgress);
        Follow(InfiniteTowerTickets, RxProps.InfiniteTowerTicketProgress);
        Follow(ArenaTickets, RxProps.ArenaTicketsProgress.Select(progress => (RxProps.TicketProgress)progress));
        Follow(WorldBossTickets, Game.Instance.Agent.BlockIndexSubject.OnMain()
            .AsUnitObservable()
            .Merge(WorldBossStates.RaiderState.AsUnitObservable())
            .Select(_ =>
                WorldBossFrontHelper.GetTicketProgress(
                    WorldBossStates.RaiderState.Value, Game.Instance.Agent.BlockIndex,
                    states.GameConfigState?.DailyWorldBossInterval ?? 0)));
        ArenaTickets.SetAction(() => Find<ArenaTicketPopup>().Show());
        ArenaTickets.WaitsWhile(ArenaTicketPopup.IsBuyingTicket);
        Crystal.WaitsWhile(LoadingHelper.CrystalPayments.Select(count => count > 0));
        ApPotion.WaitsWhile(LoadingHelper.ApPotions.Select(count => count > 0));
    }

    private static void Follow(Counter counter, Observable<RxProps.TicketProgress> tickets) =>
        tickets.Subscribe(progress => counter.ShowOf(progress.CurrentTickets, progress.MaxTickets, progress.RemainTimespanToReset))
            .AddTo(counter);

    private static void Follow(Counter counter, Observable<Unit> changes, Func<BigInteger> amount, CostType? type = null)
    {
        counter.SceneObject.Add(new AssetCounter(counter, changes, amount));
        if (type is { } known)
        {
            counter.SetAction(() => OpenCurrency(known));
        }
    }
}
