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

    public required Counter qmz { get; init; }

    public required Counter crystal { get; init; }

    public required ActionPoint ActionPoint { get; init; }

    public Counter actionPoint => ActionPoint.Counter;

    public required Counter hourglass { get; init; }

    public required Counter runeStone { get; init; }

    public required Counter apPotion { get; init; }

    public required Counter sapphireDust { get; init; }

    public required Counter mileage { get; init; }

    public required IReadOnlyList<Counter> materialAssets { get; init; }

    public required Counter arenaTickets { get; init; }

    public required Counter eventDungeonTickets { get; init; }

    public required Counter worldBossTickets { get; init; }

    public required Counter infiniteTowerTickets { get; init; }

    /// <summary>How many the hero can use: none that are on the market or still locked.</summary>
    internal static int CountUsable(CostType type) =>
        States.Instance.CurrentAvatarState?.inventory.GetUsableItemCount(type, Game.instance.Agent.BlockIndex) ?? 0;

    /// <summary>Where prices fly from.</summary>
    public Counter CounterOf(CostType type) => type switch
    {
        CostType.QMZ => qmz,
        CostType.Crystal => crystal,
        CostType.ActionPoint => actionPoint,
        CostType.Hourglass => hourglass,
        CostType.ApPotion => apPotion,
        CostType.ArenaTicket => arenaTickets,
        CostType.WorldBossTicket => worldBossTickets,
        CostType.EventDungeonTicket => eventDungeonTickets,
        CostType.InfiniteTowerTicket => infiniteTowerTickets,
        _ => materialAssets[Math.Max(0, Array.IndexOf(_materials, type))],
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
        for (var i = 0; i < Math.Min(_materials.Length, materialAssets.Count); i++)
        {
            materialAssets[i].Icon.Sprite = Assets.Load<Sprite>(_materials[i].Icon());
            materialAssets[i].SceneObject.SetActive(false); // a counter reads its amount when it is activated
        }

        Counter[] seen = [.. CountersOf(state), .. materialAssets.Take(_materials.Length)];
        foreach (var counter in SceneObject.GetAllInChildren<Counter>(inactive: true))
        {
            counter.SceneObject.SetActive(seen.Contains(counter));
        }
    }

    /// <summary>Counts the stones of the rune that the screen below shows.</summary>
    public void SetRuneStone(Sprite icon, string quantity, string ticker)
    {
        (runeStone.Icon.Sprite, runeStone.Label.Text) = (icon, quantity);
        runeStone.SetAction(() =>
        {
            if (RuneFrontHelper.TryGetRuneData(ticker, out var rune))
            {
                Find<MaterialNavigationPopup>().ShowRuneStone(rune.Id);
            }
        });
    }

    private static CostType[] MaterialsOf(AssetVisibleState state) => state switch
    {
        AssetVisibleState.Shop or AssetVisibleState.AdventureBoss => [CostType.GoldDust],
        AssetVisibleState.InfiniteTower => [CostType.SapphireDust],
        AssetVisibleState.Summon => [CostType.EmeraldDust, CostType.RubyDust, CostType.GoldDust, CostType.SilverDust],
        _ => [],
    };

    private static void OpenCurrency(CostType type) => Find<MaterialNavigationPopup>().ShowCurrency(type);

    private Counter[] CountersOf(AssetVisibleState state) => state switch
    {
        AssetVisibleState.Main or AssetVisibleState.Battle => [actionPoint, qmz, crystal],
        AssetVisibleState.Combination => [hourglass, qmz, crystal],
        AssetVisibleState.Shop => [qmz],
        AssetVisibleState.Arena => [actionPoint, arenaTickets, qmz],
        AssetVisibleState.EventDungeon => [eventDungeonTickets, qmz, crystal],
        AssetVisibleState.WorldBoss => [worldBossTickets, qmz, crystal],
        AssetVisibleState.CurrencyOnly => [qmz, crystal],
        AssetVisibleState.RuneStone => [runeStone, qmz, crystal],
        AssetVisibleState.Mileage => [mileage, qmz, crystal],
        AssetVisibleState.AdventureBoss => [apPotion, qmz],
        AssetVisibleState.Synthesis => [apPotion, actionPoint, qmz],
        AssetVisibleState.InfiniteTower => [infiniteTowerTickets, qmz],
        _ => [],
    };

    /// <summary>Each counter keeps itself up to date, and a press tells what it is good for.</summary>
    private void FollowAssets()
    {
        var states = States.Instance;
        var bag = ReactiveAvatarState.Inventory.AsUnitObservable();
        Follow(qmz, AgentStateSubject.Gold.AsUnitObservable(), () => states.GoldBalanceState?.Gold.MajorUnit ?? 0, CostType.QMZ);
        Follow(crystal, AgentStateSubject.Crystal.AsUnitObservable(), () => states.CrystalBalance.MajorUnit, CostType.Crystal);
        Follow(hourglass, bag, () => CountUsable(CostType.Hourglass), CostType.Hourglass);
        Follow(apPotion, bag, () => CountUsable(CostType.ApPotion), CostType.ApPotion);
        for (var i = 0; i < materialAssets.Count; i++)
        {
            var place = i;
            CostType? Material() => place < _materials.Length ? _materials[place] : null;
            Follow(
                materialAssets[i], bag,
                () => states.CurrentAvatarState?.inventory.Items.Where(entry => entry.item.Id == (int?)Material()).Sum(entry => entry.count)
                    ?? 0);
            materialAssets[i].SetAction(() => OpenCurrency(Material()!.Value));
        }

        mileage.SceneObject.Add(new MileageCounter(mileage));
        Follow(eventDungeonTickets, RxProps.EventDungeonTicketProgress);
        Follow(infiniteTowerTickets, RxProps.InfiniteTowerTicketProgress);
        Follow(arenaTickets, RxProps.ArenaTicketsProgress.Select(progress => (RxProps.TicketProgress)progress));
        Follow(worldBossTickets, Game.instance.Agent.BlockIndexSubject.OnMain()
            .AsUnitObservable()
            .Merge(WorldBossStates.RaiderState.AsUnitObservable())
            .Select(_ =>
                WorldBossFrontHelper.GetTicketProgress(
                    WorldBossStates.RaiderState.Value, Game.instance.Agent.BlockIndex,
                    states.GameConfigState?.DailyWorldBossInterval ?? 0)));
        arenaTickets.SetAction(() => Find<ArenaTicketPopup>().Show());
        arenaTickets.WaitsWhile(ArenaTicketPopup.IsBuyingTicket);
        crystal.WaitsWhile(LoadingHelper.CrystalPayments.Select(count => count > 0));
    }

    private static void Follow(Counter counter, Observable<RxProps.TicketProgress> tickets) =>
        tickets.Subscribe(progress => counter.ShowOf(progress.currentTickets, progress.maxTickets, progress.remainTimespanToReset))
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
