namespace Velmora.LocalNet.Services;

using System.Security.Cryptography;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.LocalNet.Node;
using Velmora.Model.EnumType;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;

/// <summary>
/// Heroes whom the house plays, so that nobody is alone. They grow after the players, when a round of the arena begins: whoever improves
/// overtakes some of them, and finds them near him again in a later round.
/// </summary>
internal sealed class Residents : IWebService
{
    /// <summary>Each has a key of his own, made with one byte.</summary>
    public const int Most = 256;

    /// <summary>How far each is ahead of the player when he is built. Most are behind: a player stands among them, not below.</summary>
    public static readonly int[] StagesFromPlayer = [0, -1, 1, -2, -4, -3, -5, -7];

    /// <summary>How much more a resident wears, and how many more levels he has, for each stage that he is ahead.</summary>
    private const int PercentPerStage = 3;

    /// <summary>Where a resident stands, and how strong his things are, when those of the player's equal have this strength.</summary>
    public static (int Stage, long Strength, int Level) PlaceOf(int index, int stage, long strength, int level)
    {
        var ahead = StagesFromPlayer[index % StagesFromPlayer.Length];
        var percent = 100 + (ahead * PercentPerStage);
        var leastStage = MayTrade(stage) ? GameConfig.RequireClearedStageLevel.ActionsInShop : 1;
        return (Math.Max(leastStage, stage + ahead), strength * percent / 100, Math.Max(1, level * percent / 100));
    }

    /// <summary>Always the same ones, and nobody else has them.</summary>
    public static PrivateKey[] KeysOf(LocalNetHost net) =>
        [.. Enumerable.Range(0, net.Options.Residents)
            .Select(i => new PrivateKey(SHA256.HashData([.. net.Keys[Role.Node].ByteArray, (byte)i])))];

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        if (net.Options.Residents > 0)
        {
            var house = new House(net);
            net.Follow(web, house.GoOn);
        }
    }

    private static bool MayTrade(int clearedStage) => clearedStage >= GameConfig.RequireClearedStageLevel.ActionsInShop;

    /// <summary>
    /// What the residents were last built for. It outlives a restart: else each start would build all of them anew, a little stronger.
    /// </summary>
    private sealed class ResidentPlans
    {
        public Equal? Player { get; set; }

        public Dictionary<int, Plan> Built { get; init; } = [];
    }

    /// <param name="Stage">The last one that he has cleared.</param>
    /// <param name="PlayerCp">The player's power when he was built.</param>
    private sealed record Plan(int Stage, long PlayerCp);

    /// <summary>A player as he was when a round began, and how strong the things of his equal are.</summary>
    private sealed record Equal(int Round, int Stage, int Level, long PlayerCp, long Strength);

    private sealed class House(LocalNetHost net)
    {
        private const int FirstStage = 10;
        private const int FirstStrength = 300;
        private const int Potion = 500000;

        /// <summary>The house's heroes buy twice in a day of play.</summary>
        private const int Thrift = 450;

        /// <summary>An offer that nobody takes is withdrawn after two days of play.</summary>
        private const int Patience = 1800;

        /// <summary>What is refused is not tried for ever.</summary>
        private const int MostSteps = 10;

        private static readonly string[] Names = ["Bramble", "Sorrel", "Otter", "Juniper", "Fennel", "Tansy", "Rook", "Hazel"];

        private readonly PrivateKey[] _keys = KeysOf(net);

        private readonly ResidentPlans _plans = net.Memory.Read((ResidentPlans plans) => plans);

        /// <summary>How often each has acted since he was built, or since the network started.</summary>
        private readonly int[] _steps = new int[net.Options.Residents];

        private IReadOnlyList<TxId> _sent = [];
        private (Address Hero, int Stage)? _strongest;
        private long _nextPurchase;

        /// <summary>One step of one resident, so that players do not feel it.</summary>
        public void GoOn(BlockReport block)
        {
            var world = net.Now();
            if (_strongest is null)
            {
                ForgetUnbuilt(world);
            }

            _strongest = FindStrongest(world, block);
            if (!_sent.Any(id => net.Chain.GetStatus(id) is TxStatus.STAGING))
            {
                Act(world);
            }
        }

        private bool Act(IWorldState world)
        {
            var guildOwner = net.Keys[Role.GuildOwner];
            if (HouseSavings.NextStep(world, guildOwner.Address) is var (savings, amount))
            {
                return Afford(world, guildOwner, savings, amount);
            }

            var player = Weigh(world);
            for (var i = 0; i < _keys.Length; i++)
            {
                if (!_plans.Built.TryGetValue(i, out var plan)
                    || player.PlayerCp > plan.PlayerCp * (100 + PatienceOf(i)) / 100
                    || (MayTrade(player.Stage) && !MayTrade(plan.Stage)))
                {
                    var place = PlaceOf(i, player.Stage, player.Strength, player.Level);
                    var isSent = Build(world, i, place, player.Level);
                    Plan built = new(place.Stage, player.PlayerCp);
                    net.Memory.Use((ResidentPlans plans) => plans.Built[i] = built); // whoever fails is tried again
                    _steps[i] = 0;
                    return isSent;
                }
            }

            for (var i = 0; i < _keys.Length; i++)
            {
                if (_steps[i] < MostSteps && Live(world, _keys[i], HeroOf(_keys[(i + 1) % _keys.Length])))
                {
                    _steps[i]++;
                    return true;
                }
            }

            return _keys.Length > 0 && (CallBoss(world, _keys[0]) || Buy(world, _keys[^1]));
        }

        /// <summary>By how many percent the player must have grown before a resident does. Whoever was behind him waits longer.</summary>
        private static int PatienceOf(int index) => StagesFromPlayer[index % StagesFromPlayer.Length] < 0 ? 12 : 6;

        private static Address HeroOf(PrivateKey key) => Addresses.GetAvatarAddress(key.Address, 0);

        /// <summary>The network may have ended before a resident was built, or he has blunt things.</summary>
        private void ForgetUnbuilt(IWorldState world) => net.Memory.Use((ResidentPlans plans) =>
        {
            foreach (var (i, plan) in plans.Built.ToArray())
            {
                if (i >= _keys.Length
                    || world.GetAvatarState(HeroOf(_keys[i])) is not { } hero
                    || !hero.WorldInformation.TryGetLastClearedStageId(out var stage)
                    || stage != plan.Stage
                    || HouseTrade.OwnOf(hero).Any(HouseTrade.IsBlunt))
                {
                    plans.Built.Remove(i);
                }
            }

            return plans;
        });

        /// <summary>The one who has come furthest. Later on, only who has just acted can have overtaken him.</summary>
        private (Address Hero, int Stage)? FindStrongest(IWorldState world, BlockReport block)
        {
            var heroes = _strongest is null
                ? world.GetHeroes()
                : block.Evaluations.Select(evaluation => evaluation.Context.Signer).Distinct().SelectMany(signer =>
                    world.GetAgentState(signer) is { } agent ? world.GetHeroes(agent.AvatarAddresses.Values) : []);
            return (from hero in heroes
                    where !Array.Exists(_keys, key => key.Address == hero.AgentAddress)
                    let stage = hero.WorldInformation.TryGetLastClearedStageId(out var cleared) ? cleared : 0
                    where stage > FirstStage && world.GetCp(hero.Address, BattleType.Adventure) > 0
                    select (hero.Address, stage)).Prepend(_strongest ?? (default, FirstStage)).MaxBy(player => player.Item2);
        }

        /// <summary>
        /// How strong a resident must be to be the player's equal. That stays until the next round of the arena, but for newcomers, whose
        /// market would else be empty. The player's greatest power counts: who undresses for an adventure still fights duels in full
        /// armour.
        /// </summary>
        private Equal Weigh(IWorldState world)
        {
            var (hero, stage) = _strongest!.Value;
            var round = new ArenaCalendar(world).GetSeason(net.Chain.Tip.Index).RoundAt(net.Chain.Tip.Index).Id;
            if (stage == FirstStage)
            {
                return new(round, FirstStage, FirstStage / 2, 0, FirstStrength);
            }

            var known = _plans.Player;
            if (known is null || known.Round != round || (known.Stage != stage && !MayTrade(known.Stage)))
            {
                var player = world.GetAvatarState(hero)!;
                var cp = world.GetCp(hero, BattleType.Adventure);
                known = cp > (known?.PlayerCp ?? 0)
                    ? new(round, stage, player.Level, cp, new HeroSmith(world).FindEqual(player, cp))
                    : known! with { Round = round, Stage = stage };
                net.Memory.Use((ResidentPlans plans) => plans.Player = known);
            }

            return known;
        }

        private bool Build(IWorldState world, int index, (int Stage, long Strength, int Level) place, int playerLevel)
        {
            HeroSmith smith = new(world);
            var hero = smith.Build(place.Strength, place.Level, things => Order(things.Concat(smith.FindGoods(things, playerLevel))));
            return Send(_keys[index], hero, new ClearStage { AvatarAddress = HeroOf(_keys[index]), TargetStage = place.Stage });

            CreateOrReplaceAvatar Order(IEnumerable<(int Id, int Level)> things) =>
                new(0, Names[index % Names.Length], (index % 6, index % 5, index % 4, index % 3), place.Level, things) { IsExact = true };
        }

        /// <summary>Once he stands there, a resident shows himself in the arena, and sells what he does not wear.</summary>
        private bool Live(IWorldState world, PrivateKey key, Address neighbour)
        {
            var address = HeroOf(key);
            var hero = world.GetAvatarState(address)!;
            var actionPoints = world.TryGetActionPoint(address, out var left) ? left : hero.ActionPoint;
            if (actionPoints < Math.Max(Battle.CostAp, SellerAction.CostAp) && !hero.Inventory.HasItem(Potion))
            {
                return Send(net.Keys[Role.Operator], new GrantItems([(address, [Currencies.GetItemCurrency(Potion, false) * 1])]));
            }

            var worn = world.GetLegacyState(ItemSlotState.DeriveAddress(address, BattleType.Arena)) is List stored
                ? new ItemSlotState(stored).Equipments
                : [];
            if (worn.Count > 0 && worn.TrueForAll(id => hero.Inventory.TryGetNonFungibleItem(id, out _)))
            {
                ArenaBooks.User user = new(
                    address, hero.NameWithHash, hero.GetPortraitId(), world.GetCp(address, BattleType.Arena), hero.Level);
                if (net.ArenaArchive.Read(books => books.Find(address)) != user)
                {
                    net.ArenaArchive.Use(books => books.Register(user));
                }

                return Sell(world, key, hero, worn);
            }

            List<Guid> outfit = [.. HeroSmith.OutfitOf(hero.Inventory).Select(item => item.ItemId)];
            if (neighbour == address)
            {
                return Sell(world, key, hero, outfit); // the only resident has nobody to fight
            }

            return Send(key, new Battle
            {
                MyAvatarAddress = address,
                EnemyAvatarAddress = neighbour,
                Equipments = outfit,
                ChargeAp = true,
            });
        }

        private bool CallBoss(IWorldState world, PrivateKey key) =>
            HouseBoss.NextStep(world, net.Chain.Tip.Index, key.Address, HeroOf(key)) is var (step, cost)
            && Afford(world, key, step, cost);

        /// <summary>Whoever sells at a fair price finds a buyer.</summary>
        private bool Buy(IWorldState world, PrivateKey key)
        {
            if (net.Chain.Tip.Index < _nextPurchase
                || HouseTrade.FindBargain(world, address => Array.Exists(_keys, own => own.Address == address)) is not { } offer)
            {
                return false;
            }

            if (world.GetBalance(key.Address, offer.Price.Currency) < offer.Price)
            {
                return Send(net.Keys[Role.Operator], new MintAssets([new(key.Address, offer.Price, null)], null));
            }

            _nextPurchase = net.Chain.Tip.Index + Thrift;
            return Send(key, HouseTrade.Buy(HeroOf(key), offer));
        }

        /// <summary>One thing after the other. What is blunt, or what nobody has wanted for days, makes room for it.</summary>
        private bool Sell(IWorldState world, PrivateKey key, AvatarState hero, List<Guid> worn)
        {
            if (!hero.WorldInformation.IsStageCleared(GameConfig.RequireClearedStageLevel.ActionsInShop))
            {
                return false;
            }

            var market = Market.OffersOf<ItemProduct>(world).ToArray();
            var spare = HouseTrade.OwnOf(hero).Where(
                item => !worn.Contains(item.ItemId) && item.RequiredBlockIndex <= net.Chain.Tip.Index && !HouseTrade.IsBlunt(item));
            SellerAction? step = HouseTrade.FindOffer(market, hero.Address, spare) is { } next
                ? HouseTrade.Offer(hero.Address, item => HouseTrade.PriceOf(world, item), next)
                : Array.Find(market, offer => offer.SellerAvatarAddress == hero.Address
                    && (offer.RegisteredBlockIndex + Patience < net.Chain.Tip.Index || HouseTrade.IsBlunt(offer.TradableItem))) is { } old
                    ? HouseTrade.TakeBack(old)
                    : null;
            if (step is null)
            {
                return false;
            }

            step.ChargeAp = true;
            return Send(key, step);
        }

        /// <summary>Takes the step, or first is given the money for it.</summary>
        private bool Afford(IWorldState world, PrivateKey key, IAction step, FungibleAssetValue cost) =>
            world.GetBalance(key.Address, cost.Currency) < cost
                ? Send(net.Keys[Role.Operator], new MintAssets([new(key.Address, cost, null)], null))
                : Send(key, step);

        private bool Send(PrivateKey key, params IAction[] actions)
        {
            _sent = net.Node.Send(key, actions);
            return true;
        }
    }
}
