/*
 * Sends nearly all moves that ActionManager offers while the player cannot hear or cannot read
 * what becomes of them, and checks that he is later told they are done. Equip gives him what the
 * moves ask for, and Moves yields them in groups whose order matters, since later ones use what
 * earlier ones left behind. For each group the test breaks the line, sends, waits for the chain,
 * and lets ComeBack restore the connection and collect the texts. Faults are gathered over the
 * whole run and reported together. At the end, reflection shows whether a move was forgotten.
 */
namespace Velmora.Journeys;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using R3;
using Tagvex.Types;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.ApiClient.Arena;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Dispatch.Adventure;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Dispatch.Arena;
using Velmora.Dispatch.Forge;
using Velmora.Dispatch.Growth;
using Velmora.Dispatch.Market;
using Velmora.Dispatch.Staking;
using Velmora.Dispatch.Summon;
using Velmora.Dispatch.Tower;
using Velmora.Dispatch.Transfers;
using Velmora.Dispatch.Workshop;
using Velmora.Dispatch.WorldBoss;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.LocalNet;
using Velmora.Model.Collection;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Market;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;
using Velmora.Rpc;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;

/// <summary>The chain does what the player has sent, and the line goes. It is done, and nobody is told to try again.</summary>
public class UnheardTests
{
    /// <summary>
    /// Equip hands these out and Moves uses them up. Blades serve for enhancing, grinding and
    /// selling, auras for the synthesis, and the other two name a rune and a pet.
    /// </summary>
    private const int Blade = 10110000, Aura = 10620001, Stone = 40001, Snail = 1001;

    /// <summary>More often than anybody asks.</summary>
    private const int Always = 100_000;

    /// <summary>The last block of the world boss.</summary>
    private const int BossLeaves = 1600;

    /// <summary>All that shows what was done.</summary>
    private static readonly string[] Reads =
    [
        .. typeof(IBlockChainService).GetMethods().Select(method => method.Name).Where(name =>
            name.StartsWith("Get", StringComparison.Ordinal) && name is not ("GetNextTxNonce" or "GetTip" or "GetBlockHash")),
    ];

    /// <summary>
    /// Looked up at each use, so there has to be a current avatar, which is why Equip comes before
    /// Moves.
    /// </summary>
    private static Address Hero => States.Instance.CurrentAvatarState!.Address;

    private static TableSheets Tables => TableSheets.Instance;

    /// <summary>
    /// The line goes before the client hears of it, or right after, before anything is read for the picture. Then it comes back.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public Task What_the_chain_has_done_is_done_for_the_player(bool isBeforeAnswer) => TestPlayer.PlayFromTitle((net, player) =>
    {
        Equip(net, player);
        player.Host.ExpectError(string.Empty);
        var agent = (RPCAgent)player.Game.Agent;
        // Faults are written down and not thrown, so that one long run shows them together. The
        // names in done are for the count at the end.
        List<string> faults = [], done = [];
        // Moves is an iterator: its code between two groups runs only when this body is through,
        // with the line restored and the client caught up. Turning it into a list beforehand would
        // send offers and ask the arena at the wrong time.
        foreach (var moves in Moves(net, player))
        {
            done.AddRange(moves.Select(move => move.Name));
            var names = string.Join(' ', moves.Select(move => move.Name));
            // The errors so far are counted, so that Skip leaves those of this group alone.
            var errors = player.Host.Errors.Count;
            var nonce = Nonce();
            // In the first case the pushes are lost and the client hears nothing. In the second it
            // hears, but the methods listed in Reads fail. Nonce, tip and block hash are left out
            // there and still answer.
            net.Switches.Add(isBeforeAnswer
                ? [new("push", "silent", Times: Always)]
                : [.. Reads.Select(read => new LocalNet.Switch($"node.{read}", "status", Times: Always, Value: 14))]);
            foreach (var (name, send) in moves)
            {
                TxId? id = null;
                var isHeard = false;
                // Both subscriptions stand before the move is sent, so that a transaction made at
                // once is not missed. They end with this pass of the loop, so a later move can't
                // change the id of an earlier one.
                using var making = agent.OnMakeTransaction.Subscribe(made => id = made.Tx.Id);
                using var hearing = agent.ActionRenderer.ActionRenderSubject.Subscribe(told => isHeard |= told.TxId == id);
                send(ActionManager.Instance);
                // Asks the chain and not the client, which may know nothing yet. What is awaited
                // is the execution, whether it went well or not.
                player.Until(() => id is { } sent && net.Chain.GetTxExecution(sent) is not null);
                // A refused move says nothing about the line, but it means that Equip or an
                // earlier group has not prepared enough, so it is noted with the names of its
                // exceptions.
                if (net.Chain.GetTxExecution(id!.Value) is { Fail: true } refused)
                {
                    faults.Add($"{name} was refused: {string.Join(' ', refused.ExceptionNames ?? [])}");
                }
                else if (!isBeforeAnswer)
                {
                    // A new hero is read as often as it takes.
                    player.Until(() => isHeard && (!ActionRenderHandler.Instance.IsShowing || name == nameof(CreateAvatar)));
                }
            }

            var read = ComeBack(net, player);
            // Without its first letter the phrase is found as "Try again" and as "try again".
            // Error codes logged since the group began count as faults too.
            faults.AddRange(read.Where(text => text.Contains("ry again", StringComparison.Ordinal))
                .Concat(player.Host.Errors.Skip(errors).Where(error => error.Contains("Error Code", StringComparison.Ordinal)))
                .Select(text => $"After {names} he reads: {text}"));
            // The first group has eleven moves, so the nonce has to rise by eleven. Less means
            // that one did not leave, more that one was sent twice.
            if (Nonce() != nonce + moves.Length)
            {
                faults.Add($"{Nonce() - nonce} moves left for {names}.");
            }

            // The iterator goes on right after this and reads the states of the client, which must
            // be up to date by then.
            player.CatchUp();
        }

        Assert.True(faults is [], string.Join('\n', faults));
        // The start accepts the patron, only the operator changes tables, and the others are for older networks and for holders of tokens.
        string[] others = ["ApprovePledge", "Buy", "ClaimItems", "PatchTableSheet", "RankingBattle"];
        // Finds the static methods that take an ActionManager first and removes those that were
        // sent. A new one therefore fails the test until it gets a place in Moves or in others,
        // which must stay in sorted order.
        Assert.Equal(others, typeof(ActionManager).Assembly.GetTypes().SelectMany(type => type.GetMethods())
            .Where(method => method.IsStatic && method.GetParameters() is [var first, ..] && first.ParameterType == typeof(ActionManager))
            .Select(method => method.Name).Distinct().Except(done).Order());

        long Nonce() => net.Chain.GetNextTxNonce(agent.Address);
    },
    before: (net, player) =>
    {
        player.LineTime = new HastyTime { Longest = TimeSpan.FromSeconds(5) }; // who waits for an answer has his time
        // The tables are changed before the title. The new recipe number is the one that
        // EventMaterialItemCrafts asks for, and the shorter reward interval and the earlier end of
        // the boss keep the number of blocks small.
        ContestTests.Change(net, "EventMaterialItemRecipeSheet", "10040011,", "10010012,");
        ContestTests.Change(net, "StakePolicySheet", "RewardInterval,6300", "RewardInterval,400");
        ContestTests.Change(net, "WorldBossListSheet", "1,210001,900,11699,", $"1,210001,900,{BossLeaves},");
    },
    residents: 3);

    /// <summary>The line stands again, and the player hears that his moves are done.</summary>
    /// <returns>All that he has read.</returns>
    private static HashSet<string> ComeBack(LocalNetHost net, TestPlayer player)
    {
        // Texts are read in many frames, and the set keeps each once.
        HashSet<string> read = [];
        var isBack = false;
        // The subscription has to stand before the hub is closed, or the end of the retry could
        // pass unnoticed.
        using var back = ((RPCAgent)player.Game.Agent).OnRetryEnded.Take(1).Subscribe(_ => isBack = true);
        // The faults go first, so that the new connection meets a node that answers. This also
        // removes the switches that Lose has added for the arena.
        net.Switches.Clear();
        net.Switches.Add(new LocalNet.Switch("hub", "close"));
        player.Until(() => isBack);
        // Blocks are made until no move is awaited any more. The texts are collected on the way,
        // since a message may be gone again before the loop ends.
        player.Until(() =>
        {
            player.Wait(net.ProduceAsync(1));
            read.UnionWith(player.Host.Texts());
            return !ActionManager.Instance.IsAwaited;
        });
        // The message may already have been read in the loop above, and then this ends at its
        // first pass.
        player.Until(() =>
        {
            read.UnionWith(player.Host.Texts());
            return read.Any(text => text.Contains("It is done all the same", StringComparison.Ordinal));
        });
        // Twenty steps of 0.5 make ten in all. A wrong advice that follows the right message would
        // be missed without them, and the small steps also catch texts that stay only briefly.
        for (var i = 0; i < 20; i++)
        {
            player.Host.Advance(0.5);
            read.UnionWith(player.Host.Texts());
        }

        return read;
    }

    /// <summary>He has all that the moves ask for.</summary>
    private static void Equip(LocalNetHost net, TestPlayer player)
    {
        // The stake begins at 600. Moves raises it to 700 and later lowers it to 650, and the last
        // group claims what was unbonded.
        ContestTests.BecomeKnown(net, player, clearedStage: 301, isGrown: true, new Stake(600));
        // Stage 302 is the one after the last cleared stage, 301.
        CrystalRandomSkillState stars = new(Addresses.GetSkillStateAddressFromAvatarAddress(Hero), 302);
        stars.Update(100, Tables.CrystalStageBuffGachaSheet);
        // Writes straight into the state what would take long to earn. Worlds 1 to 6 are open,
        // which leaves 7 for UnlockWorld. The daily reward is dated one whole interval before
        // block 0, so it is due at any height: at block 0 the distance is already 0 - (-interval)
        // = interval.
        net.Node.Send(player.Game.Agent.PrivateKey, new ManipulateState
        {
            StateList =
            [
                (ReservedAddresses.LegacyAccount, stars.Address, stars.Serialize()),
                (ReservedAddresses.LegacyAccount, Hero.Derive("world_ids"), new List(Enumerable.Range(1, 6).Select(id => id.Serialize()))),
                (Addresses.DailyReward, Hero, (Integer)(-DailyReward.DailyRewardInterval)),
            ],
        });
        FungibleAssetValue[] assets =
        [
            RuneHelper.ToCurrency(Tables.RuneSheet[Stone]) * 1000, Currencies.Crystal * 1_000_000,
            PetHelper.GetSoulstoneCurrency(Tables.PetSheet[Snail].SoulStoneTicker) * 1000,
        ];
        // The operator signs, not the player. The assets are handed over in their wrapped
        // currencies with the raw value unchanged, so the amounts stay the same.
        net.Node.Send(Role.Operator, new GrantItems(
            [(Hero,
            [
                .. Tables.MaterialItemSheet.Values.Where(row => row.ItemSubType != ItemSubType.Chest)
                    .Select(row => Currencies.GetItemCurrency(row.Id, false) * 2000),
                Currencies.GetItemCurrency(Blade, false) * 12, Currencies.GetItemCurrency(Aura, false) * 10,
                .. assets.Select(asset => FungibleAssetValue.FromRawValue(Currencies.GetWrappedCurrency(asset.Currency), asset.RawValue)),
            ])]));
        // The blocks take in what was sent above, and a thousand of them go well beyond the
        // shortened reward interval of 400.
        player.Wait(net.ProduceAsync(1000));
        // Moves looks for blades and auras in the client's inventory, so the client must know of
        // the gifts first.
        player.CatchUp();
    }

    /// <summary>The line goes once for each group. Of several fights only the newest would be shown, so each is one.</summary>
    private static IEnumerable<(string Name, Action<ActionManager> Send)[]> Moves(LocalNetHost net, TestPlayer player)
    {
        var account = player.Game.Agent.Address;
        var bag = States.Instance.CurrentAvatarState!.Inventory;
        // Fixed once as an array, so that an index means the same blade in each group: 0 and 1 go
        // into the enhancement, 2 is ground, 3 and 4 are offered for sale. Equipped ones are left
        // out.
        Equipment[] blades = [.. bag.Equipments.Where(item => item.Id == Blade && !item.Equipped)];
        ItemBase[] auras = [.. bag.Equipments.Where(item => item.Id == Aura)];
        var gold = States.Instance.GoldBalanceState!.Gold.Currency;
        // RapidCombination speeds up slot 1, so it has to follow CombinationConsumable, which
        // fills that slot. It reads the slot from the chain inside its lambda, when it is sent;
        // read earlier, the slot would not hold the work yet.
        yield return
        [
            Of("CombinationEquipment", manager => manager.CombinationEquipment(
                Recipe(1, 11, (303101, 7), (306011, 1), (306012, 1), (306013, 1)), 0, false, false, null)),
            Of("CombinationConsumable", manager => manager.CombinationConsumable(
                Recipe(1, null, (302001, 3), (302002, 1), (306011, 1)), 1)),
            Of("EventConsumableItemCrafts", manager => manager.EventConsumableItemCrafts(1001, Recipe(10010001, null, (305101, 10)), 2)),
            Of("EventMaterialItemCrafts", manager => manager.EventMaterialItemCrafts(1001, 10010012, new() { [305101] = 60 })),
            Of("CustomEquipmentCraft", manager => manager.CustomEquipmentCraft(3, 1, 13101001)),
            Of("RapidCombination", manager => manager.RapidCombination(
                net.Chain.GetNextWorldState()!.GetAllCombinationSlotState(Hero).GetSlot(1), 1)),
            Of("ItemEnhancement", manager => manager.ItemEnhancement(blades[0], [blades[1]], 1, [])),
            Of("UnlockCombinationSlot", manager => manager.UnlockCombinationSlot(4)),
            Of("UnlockEquipmentRecipe", manager => manager.UnlockEquipmentRecipe(
                [Tables.EquipmentItemRecipeSheet.Values.First(row => row.CRYSTAL > 0).Id], 0)),
            Of("Grinding", manager => manager.Grinding([blades[2]], false, 5)),
            Of("Synthesize", manager => manager.Synthesize([.. auras.Take(5)], false, (Grade)auras[0].Grade, ItemSubType.Aura)),
        ];
        // These use the runes, soulstones, crystals and materials from Equip. The materials of the
        // collection are taken from its table, so the move follows if that table changes.
        yield return
        [
            Of("RuneEnhancement", manager => manager.RuneEnhancement(Stone, 1)),
            Of("UnlockRuneSlot", manager => manager.UnlockRuneSlot(1)),
            Of("PetEnhancement", manager => manager.PetEnhancement(Snail, 1)),
            Of("ActivateCollection", manager => manager.ActivateCollection(1,
                [.. Tables.CollectionSheet[1].Materials.Select(material =>
                    new FungibleCollectionMaterial { ItemId = material.ItemId, ItemCount = material.Count })])),
            Of("AuraSummon", manager => manager.AuraSummon(Tables.EquipmentSummonSheet.First!.GroupId, 1)),
            Of("RuneSummon", manager => manager.RuneSummon(Tables.RuneSummonSheet.First!.GroupId, 1)),
            Of("CostumeSummon", manager => manager.CostumeSummon(Tables.CostumeSummonSheet.First!.GroupId, 1)),
            Of("HackAndSlashRandomBuff", manager => manager.HackAndSlashRandomBuff(false, 5)),
            Of("UnlockWorld", manager => manager.UnlockWorld([7], 5)),
            Of("Wanted", manager => manager.Wanted(1, gold * 100)),
        ];
        // The two offers, at 50 and 60, are what the next group cancels and registers anew.
        yield return
        [
            Of("RegisterProduct", manager => manager.RegisterProduct(
                Hero, [Offer(blades[3], 50), Offer(blades[4], 60)], false)),
            Of("TransferAsset", manager => manager.TransferAsset(account, net.Keys[Role.Patron].Address, gold * 1)),
            Of("TransferAssets", manager => manager.TransferAssets(account, [(net.Keys[Role.Patron].Address, gold * 2)])),
            Of("Stake", manager => manager.Stake(700, Hero)),
            Of("ClaimReward", manager => manager.ClaimReward()),
            Of("ClaimGifts", manager => manager.ClaimGifts(Hero, 1)),
            Of("RedeemCode", manager => manager.RedeemCode("a3b456c4f12f4ac978b932e1fe72be052e6c4c21c0b89570a198635b76ad9781")),
            Of("ClaimPatrolReward", manager => manager.ClaimPatrolReward()),
            Of("DailyReward", manager => manager.DailyReward()),
        ];

        // Another resident offers blades, because BuyProduct below needs goods that are not the
        // player's own. This runs between two groups, while the line stands.
        var seller = Addresses.GetAvatarAddress(ContestTests.OfferBlades(net, player, 30).Address, 0);
        // Read from the chain after the registration and kept as an array, so that both moves
        // below speak of offers from the same moment.
        ItemProductInfo[] offers = [.. Offers(net, Hero)];
        // The first offer is cancelled and the second gets the price 70. Its blade is found by the
        // id in the offer, so the order in which the chain lists the two does not matter. The
        // seller's goods are read only when BuyProduct is sent.
        yield return
        [
            Of("CancelProductRegistration", manager => manager.CancelProductRegistration(Hero, [offers[0]], false)),
            Of("ReRegisterProduct", manager => manager.ReRegisterProduct(
                Hero, [(offers[1], Offer(blades.Single(blade => blade.ItemId == offers[1].TradableId), 70))], false)),
            Of("BuyProduct", manager => manager.BuyProduct(Hero, [.. Offers(net, seller)])),
            Of("CreateAvatar", manager => manager.CreateAvatar(1, "Otter", 0, 0, 0, 0)),
        ];
        // One piece of each kind for the fights. Blades and auras stay out, because the groups
        // before have sold or used up some of them.
        List<Guid> outfit = [.. bag.Equipments.Where(item => item.Id is not (Blade or Aura))
            .GroupBy(item => item.ItemSubType).Select(kind => kind.First().ItemId)];
        var dungeon = RxProps.EventDungeonRow!;
        yield return [Of("HackAndSlash", manager => manager.HackAndSlash([], outfit, [], [], 1, 1))];
        // A sweep comes after the fight for the same place: here after HackAndSlash with 1, 1, and
        // below for the first stage of the event dungeon.
        yield return [Of("HackAndSlashSweep", manager => manager.HackAndSlashSweep([], outfit, [], 0, 10, 1, 1))];
        yield return [Of("EventDungeonBattle", manager => manager.EventDungeonBattle(
            1001, dungeon.Id, dungeon.StageBegin, outfit, [], [], [], false))];
        yield return [Of("EventDungeonBattleSweep", manager => manager.EventDungeonBattleSweep(
            1001, dungeon.Id, dungeon.StageBegin, outfit, [], [], [], 1))];
        yield return [Of("InfiniteTowerBattle", manager => manager.InfiniteTowerBattle(outfit, [], [], [], 1, 1, false, false))];
        yield return [Of("Raid", manager => manager.Raid([], outfit, [], [], false))];
        yield return [Of("ExploreAdventureBoss", manager => manager.ExploreAdventureBoss([], outfit, [], [], 1))];
        // None of these is a fight, so they can share one cut. The reward needs the raid before
        // it, and the floor is unlocked between exploring and sweeping.
        yield return
        [
            Of("ClaimRaidReward", manager => manager.ClaimRaidReward()),
            Of("ChargeActionPoint", manager => manager.ChargeActionPoint()),
            Of("UnlockFloor", manager => manager.UnlockFloor(false, 1)),
        ];
        yield return [Of("SweepAdventureBoss", manager => manager.SweepAdventureBoss([], outfit, [], 1))];
        var arena = ApiClients.Instance.Arenaservicemanager;
        // The arena is asked directly while the line stands. The list must hold at least one
        // opponent, and the first is taken.
        var opponent = player.Wait(arena.Client.PostAvailableopponentsRefreshAsync(ArenaServiceManager.TokenOf(Hero.ToHex()))).Value![0];
        // The token names the battle and is handed to BattleArena, so it is fetched before the
        // group is yielded.
        var leave = player.Wait(arena.GetBattleTokenAsync(opponent.AvatarAddress, Hero.ToHex()))!;
        // The path contains the id of the battle and can be built only after the token is there.
        Lose($"battle/{leave.BattleId}/request");
        yield return [Of("BattleArena", manager => manager.BattleArena(new(opponent.AvatarAddress), [], outfit, [], 1, leave))];
        Address cashier = new(RxProps.OperationAccountAddress!);
        // Both purchases lose their answers as well. The switches are placed before the yield,
        // because the moves are sent as soon as the group is out.
        Lose("tickets/battle/purchase");
        Lose("tickets/refresh/purchase");
        // The first two are passed to Forget and so do not fit Of, which expects an observable.
        // Their prices are read when they are sent. "Stake, less" is a label for the messages; it
        // matches no method, and Except ignores it.
        yield return
        [
            ("TransferAssetsForBattleTicketPurchase", manager => manager.TransferAssetsForBattleTicketPurchase(
                account, cashier, 1, gold * (int)RxProps.ArenaInfo.Value!.BattleTicketStatus!.NextQMZCosts[0]).Forget("Tickets")),
            ("TransferAssetsForArenaBoardRefresh", manager => manager.TransferAssetsForArenaBoardRefresh(
                account, cashier, gold * (int)RxProps.ArenaInfo.Value!.RefreshTicketStatus!.NextQMZCosts[0]).Forget("Opponents")),
            Of("Stake, less", manager => manager.Stake(650, Hero)),
        ];
        // The arena has heard the battle and both purchases more than once, yet it must have
        // counted one fight, one ticket purchase and one refresh.
        var info = player.Wait(arena.GetArenaInfoAsync(Hero.ToHex()))!;
        Assert.Equal(
            (1, 1, 1),
            (info.TotalWin + info.TotalLose, info.BattleTicketStatus!.TicketsPurchasedPerRound,
                info.RefreshTicketStatus!.TicketsPurchasedPerRound));
        // The claims below are due only when the adventure boss season, the world boss and the
        // waiting time of the stake are over, so the latest of the three decides.
        long[] ends =
        [
            Game.Instance.AdventureBossData.SeasonInfo.Value.EndBlockIndex, BossLeaves,
            States.Instance.StakeStateV2!.Value.ClaimableBlockIndex,
        ];
        // Goes one block past the latest end. If that is 1600 and the tip is at 1400, 201 blocks
        // are made and the tip stands at 1601.
        player.Wait(net.ProduceAsync((int)(ends.Max() + 1 - net.Chain.Tip.Index)));
        yield return
        [
            Of("ClaimAdventureBossReward", manager => manager.ClaimAdventureBossReward()),
            Of("ClaimWorldBossReward", manager => manager.ClaimWorldBossReward()),
            Of("ClaimStakeReward", manager => manager.ClaimStakeReward(Hero)),
            Of("ClaimUnbonded", manager => manager.ClaimUnbonded()),
        ];

        // The arena has heard it twice before it can say so.
        void Lose(string announcement) => net.Switches.Add(new LocalNet.Switch($"POST /arena/{announcement}", "drop-answer", Times: 2));

        // Offers a single piece, named by its own id and not by its kind, so two equal blades
        // remain two goods. A price of 50 becomes 50 units of the gold currency.
        IRegisterInfo Offer(Equipment item, int price) => new RegisterInfo
        {
            AvatarAddress = Hero, TradableId = item.ItemId, ItemCount = 1, Type = ProductType.NonFungible, Price = gold * price,
        };

        static IEnumerable<ItemProductInfo> Offers(LocalNetHost net, Address hero)
        {
            // One state serves the whole list, so the ids and the products belong together even if
            // a block is made meanwhile.
            var world = net.Chain.GetNextWorldState()!;
            // The avatar's state holds just the ids, and each product is fetched from an address
            // derived from its id. An avatar without such a state makes this throw. The kind is
            // set to Weapon, as the tests here put blades up for sale.
            return new ProductsState((List)world.GetLegacyState(ProductsState.DeriveAddress(hero))!).ProductIds
                .Select(id => (ItemProduct)ProductFactory.DeserializeProduct((List)world.GetLegacyState(Product.DeriveAddress(id))!))
                .Select(offer => new ItemProductInfo
                {
                    ProductId = offer.ProductId, Price = offer.Price, AgentAddress = offer.SellerAgentAddress, AvatarAddress = hero,
                    Type = offer.Type, ItemSubType = ItemSubType.Weapon, TradableId = offer.TradableItem.TradableId,
                });
        }

        // (305101, 10) becomes the entry 305101 = 10. The same material named twice would throw,
        // since ToDictionary does not take a key again.
        static RecipeInfo Recipe(int id, int? way, params (int Id, int Count)[] materials) =>
            new(id, way, 0, materials.ToDictionary(material => material.Id, material => material.Count), new Dictionary<int, int>());

        // Nothing is sent until Send is called. Results and errors of the observable are both
        // swallowed, because with a broken line they prove nothing; the test judges by the chain,
        // the nonce and the texts.
        static (string Name, Action<ActionManager> Send) Of<T>(string name, Func<ActionManager, Observable<T>> send) =>
            (name, manager => send(manager).Subscribe(_ => { }, _ => { }));
    }
}
