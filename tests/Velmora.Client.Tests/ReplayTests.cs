namespace Velmora.Client.Tests;

using System.Globalization;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action.AdventureBoss;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model;
using Velmora.Model.AdventureBoss;
using Velmora.Model.BattleStatus;
using Velmora.Model.EnumType;
using Velmora.Model.Event;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Stake;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.Tests.Battle;
using Velmora.UI;

/// <summary>The chain fights, and the player sees the same fight. Hero, things, skills, runes and luck come from a seed.</summary>
public sealed class ReplayTests : IDisposable
{
    private readonly TestGame _game = new();
    private readonly List<string> _faults = [];
    private readonly Lives _lives = new(() => Stage.Instance.Actors);
    private BattleLog? _log;

    private static TableSheets Tables => TableSheets.Instance;

    private static AvatarState Hero => States.Instance.CurrentAvatarState!;

    private static Address DungeonPlace => EventDungeonInfo.DeriveAddress(Hero.Address, RxProps.EventDungeonRow!.Id);

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData(StageType.HackAndSlash, 25)]
    [InlineData(StageType.EventDungeon, 25)]
    [InlineData(StageType.InfiniteTower, 25)]
    [InlineData(StageType.HackAndSlash, 300, Explicit = true)]
    [InlineData(StageType.EventDungeon, 300, Explicit = true)]
    [InlineData(StageType.InfiniteTower, 300, Explicit = true)]
    public void What_a_player_sees_is_what_the_chain_has_decided(StageType kind, int fights)
    {
        TestGame.TellItems();
        _game.ChooseHero(clearedStage: 100);
        _game.Blocks.OnNext(_game.Chain.BlockIndex);
        _game.Host.Settle();
        EngineHost.Current.Services.Log.Written += line => _faults.AddRange(line.Level >= LogLevel.Warning ? [line.Message] : []);
        BattleRenderer.Instance.OnPrepareStage += fight => _log = fight.Log;
        BattleRenderer.Instance.OnPrepareStage += fight => _lives.Follow(fight.Log);
        _game.Chain.World = _game.Chain.World.SetLegacyState(
            Hero.Address.Derive("world_ids"), new[] { 1, 2, 3 }.Select(id => id.Serialize()).Serialize());
        var born = _game.Chain.World;
        var won = 0;
        for (var seed = 1; seed <= fights; seed++)
        {
            _game.Chain.World = born;
            var stage = Prepare(kind, seed);
            var before = Hero;
            var poor = _game.Chain.World;
            var wasWon = HasWon(kind, stage);
            Begin(kind, stage);
            if (_game.Run(seed: seed) is { } refusal)
            {
                Assert.Fail($"{kind} {stage}, seed {seed}: {refusal}");
            }

            Check("life", string.Empty, Watch());
            var after = _game.Chain.World.GetAvatarState(Hero.Address)!;
            Check("victory", HasWon(kind, stage), wasWon || _log!.IsClear);
            won += _log!.IsClear ? 1 : 0;
            Check("things", Gained(before, after) + Earned(kind, stage, poor), Shown(kind));
            if (kind != StageType.InfiniteTower)
            {
                var result = Widget.Find<BattleResultPopup>();
                Check("experience", $"+{after.Exp - before.Exp:N0}", result.ExpText.Text);
                Check("stars", _log.ClearedWaveNumber, result.StarRow.Value);
                Check("won stage", HasWon(kind, stage), result.SharedModel.IsStageWon);
            }

            Check("hero", (after.Level, after.Exp), (Hero.Level, Hero.Exp));
            Widget.Find<BattleResultPopup>().Close(ignoreCloseAnimation: true);
            Widget.Find<InfiniteTowerResultPopup>().Close(ignoreCloseAnimation: true);
            Stage.Instance.Leave();
            _game.Host.Advance(1);

            void Check<T>(string what, T expected, T shown)
            {
                if (!Equals(expected, shown))
                {
                    _faults.Add($"{kind} {stage}, seed {seed}: {what} {expected} shown as {shown}");
                }
            }
        }

        Assert.Equal(string.Empty, string.Join('\n', _faults));
        Assert.InRange(won, fights / 5, fights * 19 / 20);
    }

    /// <summary>The player is in the village before the monsters are there, or even before the chain has answered.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_fight_that_nobody_waits_for_has_its_outcome_all_the_same(bool isUnanswered)
    {
        _game.ChooseHero(clearedStage: 100);
        Begin(StageType.HackAndSlash, Prepare(StageType.HackAndSlash, 2));
        BattleRenderer.Instance.OnPrepareStage += _ => Lobby.Enter();
        if (isUnanswered)
        {
            Lobby.Enter();
            _game.Host.Advance(1);
        }

        Assert.Null(_game.Run(seed: 2));
        _game.Host.Advance(1);
        Assert.Equal((_game.Chain.World.GetAvatarState(Hero.Address)!.Exp, false), (Hero.Exp, BattleRenderer.Instance.IsOnBattle.Value));
        Assert.False(Stage.Instance.IsPlaying);
    }

    /// <summary>Several floors in one go, to the first that is lost, and what they were worth.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(100, Explicit = true)]
    public void A_climb_to_the_adventure_boss_is_seen_as_the_chain_has_decided_it(int climbs)
    {
        TestGame.TellItems();
        _game.ChooseHero(clearedStage: 100);
        var address = Hero.Address;
        var result = Widget.Find<AdventureBossResultPopup>();
        EngineHost.Current.Services.Log.Written += line => _faults.AddRange(line.Level >= LogLevel.Warning ? [line.Message] : []);
        BattleRenderer.Instance.OnPrepareStage += fight => _lives.Follow(fight.Log);
        Wanted bounty = new() { Season = 1, AvatarAddress = address, Bounty = GameWorld.Gold * 100 };
        var born = _game.Chain.World.Mint(StakeState.DeriveAddress(_game.Player), Currencies.GuildGold * 50)
            .Run(bounty, _game.Player, _game.Chain.BlockIndex);
        var whole = 0;
        for (var seed = 1; seed <= climbs; seed++)
        {
            var won = seed * 7 % 6 * 5;
            var potions = seed % 10 == 0 ? 3 : 10;
            Explorer before = new(address, "Wren") { Floor = won, MaxFloor = won + 5, Score = won * 100 };
            _game.Chain.World = Equip(born.SetExplorer(1, before), address, 30 + (15 * (won + 5 + (seed % 9))), seed, BattleType.Adventure)
                .WithItem(1, ItemFactory.CreateMaterial(Tables.MaterialItemSheet[500000]), potions);
            Reread();
            Wait(Game.Instance.AdventureBossData.RefreshAllByCurrentState());
            var preparation = Widget.Find<AdventureBossPreparation>();
            var sent = _game.Agent.Calls("EnqueueAction").Count;
            preparation.Show("Climb", 5, AdventureBossPreparation.AdventureBossPreparationType.Challenge);
            _game.Promise(preparation.Enemies);
            _game.Host.Advance(1);
            _game.Host.Press(preparation.StartButton.Button.SceneObject);
            _game.Host.Until(() => _game.Agent.Calls("EnqueueAction").Count > sent);
            Assert.Null(_game.Run(seed: seed));
            var lives = Watch();
            var after = _game.Chain.World.GetExplorer(1, address);
            var real = (after.Score - before.Score, after.Floor);
            var shown = (int.Parse(
                result.ScoreText.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture), result.Climb!.LastClearedFloor);
            whole += after.Floor == before.MaxFloor ? 1 : 0;
            Assert.Equal($"Floor {won + 1}", Widget.Find<StageTitle>().TextStage.Text);
            Assert.Equal($"AP potions used: {after.UsedApPotion}/{Math.Min(potions, 5)}", result.ApPotionUsed.Text);
            if (lives.Length > 0 || real != shown)
            {
                _faults.Add($"from floor {won}, seed {seed}: {real} shown as {shown}. {lives}");
            }

            result.Close(ignoreCloseAnimation: true);
            Stage.Instance.Leave();
            _game.Host.Advance(1);
        }

        Assert.Equal(string.Empty, string.Join('\n', _faults));
        Assert.InRange(whole, climbs / 5, climbs * 9 / 10);
    }

    /// <summary>Gives the hero things, skills and runes for about this stage.</summary>
    internal static IWorld Equip(IWorld world, Address address, int stage, int seed, BattleType battle)
    {
        var hero = world.GetAvatarState(address)!;
        var model = ShippedFights.Avatar(stage, seed);
        var items = model.Inventory.Equipments.ToList();
        hero.Inventory = model.Inventory;
        hero.Level = Math.Max(
            model.Level, items.Max(item => Tables.ItemRequirementSheet.TryGetValue(item.Id, out var row) ? row.Level : 1));
        hero.Exp = Tables.CharacterLevelSheet[hero.Level].Exp;
        ItemSlotState worn = new(battle);
        worn.UpdateEquipment(items.ConvertAll(item => item.ItemId));
        return world.SetAvatarState(address, hero).SetRuneState(address, ShippedFights.Runes)
            .SetLegacyState(ItemSlotState.DeriveAddress(address, battle), worn.Serialize())
            .SetLegacyState(RuneSlotState.DeriveAddress(address, battle), ShippedFights.Slots(battle, seed).Serialize());
    }

    /// <summary>Somebody for about this stage; he may be too weak for it.</summary>
    private int Prepare(StageType kind, int seed)
    {
        var strength = 14 + (seed * 7 % 90);
        var address = Hero.Address;
        _game.Chain.World = Equip(
            _game.Chain.World, address, strength, seed, kind == StageType.InfiniteTower ? BattleType.InfiniteTower : BattleType.Adventure);
        var stage = kind switch
        {
            StageType.EventDungeon => RxProps.EventDungeonRow!.StageBegin + (strength / 20),
            StageType.InfiniteTower => 1 + (strength / 15),
            _ => Math.Min(100, strength - 12 + (seed % 20)),
        };
        if (kind == StageType.EventDungeon)
        {
            _game.Chain.World = _game.Chain.World.SetLegacyState(DungeonPlace, new EventDungeonInfo(1, 5, 0, stage - 1).Serialize());
        }
        else if (kind == StageType.HackAndSlash && seed % 2 == 0)
        {
            _game.Chain.World = _game.Chain.World.SetWorldInformation(address, new WorldInformation(0, Tables.WorldSheet, stage - 1));
        }
        else if (kind == StageType.InfiniteTower)
        {
            InfiniteTowerInfo way = new(address, 1, 3);
            way.ClearFloor(stage - 1);
            _game.Chain.World = _game.Chain.World.SetInfiniteTowerInfo(address, way);
        }

        Reread();
        return stage;
    }

    private void Reread()
    {
        var root = _game.Agent.Object.BlockTipStateRootHash;
        Wait(States.Instance.AddOrReplaceAvatarStateAsync(Hero.Address, 0));
        Wait(States.Instance.SelectAvatarAsync(0, root, forceNewSelection: true));
        Wait(RxProps.EventDungeonInfo.UpdateAsync(root));
        Wait(RxProps.InfiniteTowerInfo.UpdateAsync(root));
        _game.Blocks.OnNext(_game.Chain.BlockIndex);
    }

    private void Begin(StageType kind, int stage)
    {
        var sent = _game.Agent.Calls("EnqueueAction").Count;
        CostButton start;
        if (kind == StageType.InfiniteTower)
        {
            Widget.Find<InfiniteTower>().ShowPreparationForFloor(stage);
            _game.Promise(Widget.Find<InfiniteTowerPreparation>().Enemies);
            start = Widget.Find<InfiniteTowerPreparation>().StartButton;
        }
        else
        {
            var world = kind == StageType.EventDungeon
                ? RxProps.EventDungeonRow!.Id
                : Tables.WorldSheet.Values.First(row => row.StageEnd >= stage).Id;
            Widget.Find<BattlePreparation>().Show(kind, world, stage, "There");
            _game.Promise(Widget.Find<BattlePreparation>().Enemies);
            start = Widget.Find<BattlePreparation>().StartButton;
        }

        _game.Host.Advance(1);
        _game.Host.Press(start.Button.SceneObject);
        _game.Host.Until(() => _game.Agent.Calls("EnqueueAction").Count > sent);
    }

    /// <summary>To the end.</summary>
    private string Watch()
    {
        _game.Host.Until(
            () =>
            {
                _lives.See();
                return Widget.Find<BattleResultPopup>().IsActive()
                    || Widget.Find<InfiniteTowerResultPopup>().IsActive()
                    || Widget.Find<AdventureBossResultPopup>().IsActive();
            },
            limit: 1000);
        return _lives.Tell();
    }

    private bool HasWon(StageType kind, int stage) => kind switch
    {
        StageType.EventDungeon => new EventDungeonInfo(_game.Chain.World.GetLegacyState(DungeonPlace)!).IsCleared(stage),
        StageType.InfiniteTower => _game.Chain.World.GetInfiniteTowerInfo(Hero.Address, 1).IsCleared(stage),
        _ => _game.Chain.World.GetAvatarState(Hero.Address)!.WorldInformation.IsStageCleared(stage),
    };

    /// <summary>What the fight itself has brought, without the prizes of tasks.</summary>
    private static int Gained(AvatarState before, AvatarState after)
    {
        var done = before.QuestList.Where(quest => quest.Complete).Select(quest => quest.Id).ToHashSet();
        return Count(after) - Count(before) - after.QuestList.Where(quest => quest.Complete && !done.Contains(quest.Id))
            .Sum(quest => quest.Reward.ItemMap.Sum(prize => prize.Item2));

        static int Count(AvatarState hero) => hero.Inventory.Items.Sum(entry => entry.Count);
    }

    /// <summary>All money of which the place knows.</summary>
    private int Earned(StageType kind, int stage, IWorldState before) => (kind switch
    {
        StageType.EventDungeon => [],
        StageType.InfiniteTower => Tables.InfiniteTowerFloorSheet[stage].GetFungibleAssetRewards().Select(prize => prize.Ticker),
        _ => Tables.StageSheet[stage].FavRewards.Select(prize => prize.Ticker),
    }).Distinct().Select(Currencies.GetCurrencyByTicker).Sum(currency =>
    {
        var purse = Currencies.PickAddress(currency, _game.Player, Hero.Address);
        return (int)(_game.Chain.World.GetBalance(purse, currency) - before.GetBalance(purse, currency)).MajorUnit;
    });

    private static int Shown(StageType kind)
    {
        var row = kind == StageType.InfiniteTower
            ? Widget.Find<InfiniteTowerResultPopup>().RewardItems
            : Widget.Find<BattleResultPopup>().RewardItems;
        return row.SceneObject.ActiveInTree
            ? row.Cells.Where(cell => cell.SceneObject.ActiveSelf).Sum(cell => int.Parse(cell.Count.Text.TrimStart('x')))
            : 0;
    }

    private void Wait(Task task)
    {
        _game.Host.Until(() => task.IsCompleted, realTime: true);
        task.GetAwaiter().GetResult();
    }
}
