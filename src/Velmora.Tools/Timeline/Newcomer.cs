/*
 * Plays the game as a simulated player on a Realm of his own, whose clock runs on with his moves
 * and pauses. PlayUntil goes through _ways from the top until one reports a move, then starts
 * over. A move made through Do is executed on the realm and either noted as refused or handed to
 * Tell, which adds its time, fills the Diary and calls Look. Look refreshes _state, from which
 * Bag, Stage and Outfit are read, so it has to follow whatever changes the avatar.
 */
namespace Velmora.Tools.Timeline;

using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Battle;
using Velmora.GameData;
using Velmora.Helper;
using Velmora.LocalNet.Services;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Rune;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;
using Velmora.TableData;
using Velmora.Tools.Worlds;

/// <summary>
/// A curious player who looks into everything that opens, makes the best that his bag allows, and after a defeat gathers until he is
/// stronger. He knows only what the windows show, and does only what they offer.
/// </summary>
internal sealed partial class Newcomer
{
    /// <summary>
    /// Seconds: a fight before and after the speed button, a craft from the village and back, one more on the same way, a press, a look
    /// around in a new window.
    /// </summary>
    private const double SlowFight = 40, Fight = 20, FirstCraft = 75, NextCraft = 30, Press = 10, Window = 30, Pause = 15;

    /// <summary>How long he stays away from what has refused him.</summary>
    private const double Sulk = 1800;

    /// <summary>What he plays beside the road.</summary>
    private static readonly HashSet<string> Contests = ["duel", "tower", "event dungeon", "adventure boss", "world boss"];

    /// <summary>What leaves him standing before the smith.</summary>
    private static readonly HashSet<string> SmithWork =
        ["craft", "super craft", "craft to order", "cook", "cook for the event", "open a recipe", "finish a craft"];

    private static readonly GameTables Tables = new(GameDataFolder.Find());
    private static readonly GameConfigState Config = ReadConfig();
    /// <summary>
    /// Keyed by the first column, with the name in the second. A key that stood twice would make
    /// ToDictionary throw, and the class could not be used at all.
    /// </summary>
    private static readonly Dictionary<string, string> Names =
        QuotedCsv.Read(File.ReadAllText(Path.Combine(GameDataFolder.Find().Path, "text", "names.csv")))
            .ToDictionary(row => row[0], row => row[1]);

    private readonly Realm _realm;
    private readonly Address _player;
    private readonly Address _hero;
    private readonly Neighbours _neighbours;
    private readonly Func<bool>[] _ways;
    /// <summary>
    /// The second of the latest refusal, by the name of the move. An entry holds Do back for Sulk
    /// seconds and then no longer counts.
    /// </summary>
    private readonly Dictionary<string, double> _refused = [];

    private Dictionary<string, long> _had = [];
    private string _last = "";

    /// <summary>As the last move has left him.</summary>
    private AvatarState _state = null!;

    public Newcomer(int seed)
    {
        _realm = new(seed);
        // Realm numbers the keys of its roles from 1 + role, so the offset of 1000 keeps the
        // player's key apart from theirs.
        _player = Realm.KeyOf(1000 + seed).Address;
        _hero = Addresses.GetAvatarAddress(_player, 0);
        _neighbours = new(_realm, _hero);
        // The order is the order of preference: a later way gets its turn only when those before
        // it have made no move.
        _ways =
        [
            TakeGift, TakePatrol, TakeSavings, TakeNewCoins, TakeShares, TakeGrade, TakeBossShare, TakePass, OpenLand, FinishCraft,
            DrawStageBuff, Return, MakeEquipment, Grind, Enhance, Cook, MakeForEvent, MakeToOrder, OpenSlots, Call, GrowRune, OpenRuneSlot,
            GrowPet, Collect, Melt, Save, Shop, Sell, RefillPoints,
            PlayNextStage, PutUpBounty, HuntBoss, Duel, Raid, ClimbTower, VisitDungeon, GatherStrength,
        ];
        _neighbours.Save();
        // These go straight to the realm and not through Do of this class: they take no time,
        // leave no entry in the diary, and a failure ends the constructor instead of counting as a
        // refusal. The patron's request must stand before the player approves it.
        _realm.Do(Role.Patron, new RequestPledge { AgentAddress = _player, RefillZida = 10 });
        _realm.Do(Role.Operator, new MintAssets([new(_player, Gold * Realm.Purse, null)], null));
        _realm.Do(_player, new ApprovePledge { PatronAddress = Realm.AddressOf(Role.Patron) });
        _realm.Do(_player, new CreateAvatar { Name = $"Newcomer{seed}" });
        // Look needs the avatar that was just created, and Belongings needs the _state that Look
        // sets. Filling _had last keeps what he starts with from being booked as the gain of his
        // first move.
        Look();
        _had = Belongings;
    }

    public Diary Diary { get; } = new();

    /// <summary>How he and his world stand now.</summary>
    public Life Life => new(World, _player, _realm.Height);

    public int Stage => _state.WorldInformation.TryGetLastClearedStageId(out var stage) ? stage : 0;

    /// <summary>Things with one name count together.</summary>
    private Dictionary<string, long> Belongings
    {
        get
        {
            (string Name, long Count)[] things =
            [
                ("coins", Coins), ("crystals", Crystals),
                .. Tables.Get<RuneSheet>().Values.Select(rune =>
                    ($"stones of {Names[$"RUNE_NAME_{rune.Id}"]}", (long)World.GetBalance(_hero, RuneHelper.ToCurrency(rune)).MajorUnit)),
                .. Bag.Items.Where(entry => entry.ItemBase is Material).Select(entry => (NameOf(entry.ItemBase.Id), (long)entry.Count)),
            ];
            // Grouping first lets different entries share a name, on which ToDictionary would
            // otherwise throw: 3 and 4 of the same name become 7.
            return things.GroupBy(thing => thing.Name).ToDictionary(same => same.Key, same => same.Sum(thing => thing.Count));
        }
    }

    private IWorld World => _realm.World;

    /// <summary>
    /// As Look last saw it, while the balances below are read from the world at each call.
    /// </summary>
    private Inventory Bag => _state.Inventory;

    private Libzarn.Types.Assets.Currency Gold => World.GetGoldCurrency();

    /// <summary>
    /// Whole coins only, as MajorUnit leaves out the fraction. Coins and crystals lie with the
    /// player's address, rune stones with the hero's.
    /// </summary>
    private long Coins => (long)World.GetBalance(_player, Gold).MajorUnit;

    private long Crystals => (long)World.GetBalance(_player, Currencies.Crystal).MajorUnit;

    /// <summary>What he may spend: near the end of a land he saves for the next one.</summary>
    private long SpareCrystals => Stage % StagesOfLand < StagesOfLand - 10 && IsOpen(WorldOf(Stage + 1))
        ? Crystals
        : Math.Max(0, Crystals - PriceOfLand(WorldOf(Stage + 11)));

    /// <summary>
    /// Depends on the move before: 30 seconds if that was smith work, else 75 for the way from the
    /// village and back. It has to be read before Tell overwrites _last.
    /// </summary>
    private double Craft => SmithWork.Contains(_last) ? NextCraft : FirstCraft;

    private long Points => World.GetActionPoint(_hero);

    private long Day => _realm.Height / Config.DailyArenaInterval;

    /// <summary>What is ready and may be worn, the strongest for each place.</summary>
    private List<Equipment> Outfit
    {
        get
        {
            // How many of each kind his level lets him wear. A kind that is missing here counts as
            // 0 below, so nothing of it is taken.
            var places = UnlockHelper.GetAvailableEquipmentSlots(_state.Level, Config).ToDictionary(slot => slot.Type, slot => slot.Count);
            return
            [
                .. Bag.Equipments.Where(item => item.RequiredBlockIndex <= _realm.Height && IsAllowed(item.Id))
                    .GroupBy(item => item.ItemSubType)
                    .SelectMany(same => same.OrderByDescending(item => CPHelper.GetCP(item)).Take(places.GetValueOrDefault(same.Key))),
            ];
        }
    }

    private List<Guid> OutfitIds => [.. Outfit.Select(item => item.ItemId)];

    /// <summary>What lies about.</summary>
    private List<Equipment> Spares
    {
        get
        {
            var outfit = Outfit;
            // Equipment that is ready but still above his level lands here too, since Outfit
            // leaves it out. What is still being made is in neither list.
            return [.. Bag.Equipments.Where(item => item.RequiredBlockIndex <= _realm.Height && !outfit.Contains(item))];
        }
    }

    /// <summary>
    /// One costume and one title at most, the strongest of each. The level check holds for both
    /// kinds, because "or" belongs to the pattern and binds before the "&amp;&amp;".
    /// </summary>
    private List<Guid> Costumes =>
    [
        .. Bag.Costumes.Where(item => item.ItemSubType is ItemSubType.FullCostume or ItemSubType.Title && IsAllowed(item.Id))
            .GroupBy(item => item.ItemSubType)
            .Select(same => same.MaxBy(item => CPHelper.GetCP(item, Tables.Get<CostumeStatSheet>()))!.ItemId),
    ];

    /// <summary>
    /// Falls back to fresh slots for this kind of battle while none are stored; nothing is written
    /// to the world.
    /// </summary>
    private List<RuneSlot> SlotsFor(BattleType battle) =>
        (World.GetLegacyState(RuneSlotState.DeriveAddress(_hero, battle)) is Tagvex.Types.List stored
            ? new RuneSlotState(stored)
            : new(battle))
            .GetRuneSlot();

    private List<RuneSlotInfo> RunesFor(BattleType battle)
    {
        List<RuneSlotInfo> worn = [];
        // Highest level first, so that the search below meets the best rune of a type before the
        // others.
        var known = World.GetRuneState(_hero, out _).Runes.Values.Where(rune => rune.Level > 0).OrderByDescending(rune => rune.Level)
            .Select(rune => Tables.Get<RuneListSheet>()[rune.RuneId])
            .Where(rune => battle.IsEquippableRune((RuneUsePlace)rune.UsePlace))
            .ToList();
        foreach (var slot in SlotsFor(battle).Where(slot => !slot.IsLock))
        {
            // Each open slot takes the best rune of its type that no earlier slot has taken. With
            // levels 9 and 5 and two slots of that type, the first gets 9 and the second 5; a slot
            // without a match stays empty.
            if (known.Find(rune => (RuneType)rune.RuneType == slot.RuneType && !worn.Exists(info => info.RuneId == rune.Id)) is { } rune)
            {
                worn.Add(new(slot.Index, rune.Id));
            }
        }

        return worn;
    }

    /// <summary>
    /// Counted from the start of the realm's clock, not from now. The last move may run over: a
    /// craft of 75 seconds begun at 3590 ends at 3665.
    /// </summary>
    public void Play(double seconds) => PlayUntil(() => _realm.Seconds >= seconds);

    public void PlayUntil(Func<bool> isEnough)
    {
        while (!isEnough())
        {
            // Exists stops at the first way that returns true, so after each move the search
            // begins again at the top.
            if (!Array.Exists(_ways, way => way()))
            {
                // Stamped with the start of the pause, whereas Tell stamps a move with its end.
                Diary.Idle.Add((_realm.Seconds, Pause));
                _realm.Seconds += Pause;
            }
        }
    }

    private static GameConfigState ReadConfig() => new(File.ReadAllText(GameDataFolder.Find().TableFile(nameof(GameConfigSheet))));

    private static string NameOf(int itemId) => Names[$"ITEM_NAME_{itemId}"];

    private bool IsAllowed(int itemId) => Tables.Get<ItemRequirementSheet>()[itemId].Level <= _state.Level;

    private int Count(int itemId) => Bag.Items.Where(entry => entry.ItemBase.Id == itemId && !entry.Locked).Sum(entry => entry.Count);

    /// <summary>A move, with the time that it takes him. The first of its kind leads into a new window.</summary>
    private bool Do(string what, double seconds, IAction action)
    {
        if (_refused.TryGetValue(what, out var since) && _realm.Seconds < since + Sulk)
        {
            return false;
        }

        try
        {
            _realm.Do(_player, action);
        }
        catch (Exception refusal) when (refusal is not (OutOfMemoryException or NullReferenceException or InvalidCastException))
        {
            // The realm takes over a new world only when the action has returned, so a refusal
            // leaves the world as it was. It also costs no time; without this entry the same move
            // could be tried again at once.
            _refused[what] = _realm.Seconds;
            Diary.Count(Diary.Refusals, $"{what}: {(refusal.GetType() == typeof(Exception) ? refusal.Message : refusal.GetType().Name)}");
            return false;
        }

        SeasonPass.Count(_passes, World, _player, action, PassSeason);
        // Compared with the constant itself: a move of 20 seconds counts, a SlowFight of 40 does
        // not.
        _defeat.Since += seconds == Fight ? 1 : 0;
        Tell(what, seconds);
        return true;
    }

    private void Tell(string what, double seconds)
    {
        // The first craft of all takes 75 + 30 = 105 seconds.
        seconds += Diary.IsNew(what) ? Window : 0;
        _last = what;
        _realm.Seconds += seconds;
        if (Contests.Contains(what))
        {
            Diary.Elsewhere.Add((_realm.Seconds, seconds));
        }

        Diary.Note(_realm.Seconds, what);
        Diary.Count(Diary.Moves, what);
        // After the clock has moved on, so that equipment which became ready during this move is
        // already seen.
        Look();
        var now = Belongings;
        // The keys of both sides are needed: a thing that is used up may be missing from the new
        // list and counts as 0 there, so 5 before and none now is booked as -5. Whatever changed
        // since the last call is put down to this move.
        foreach (var thing in now.Keys.Union(_had.Keys).Where(thing => now.GetValueOrDefault(thing) != _had.GetValueOrDefault(thing)))
        {
            Diary.Book(thing, now.GetValueOrDefault(thing) - _had.GetValueOrDefault(thing), what);
        }

        _had = now;
    }

    /// <summary>Sees what he has, and notes what he has never had.</summary>
    private void Look()
    {
        _state = World.GetAvatarState(_hero)!;
        foreach (var item in Bag.Equipments.Where(item => item.RequiredBlockIndex <= _realm.Height).Concat<ItemBase>(Bag.Costumes))
        {
            Diary.Note(_realm.Seconds, NameOf(item.Id));
        }
    }
}
