namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Action;
using Velmora.ApiClient;
using Velmora.Dispatch;
using Velmora.Dispatch.Adventure;
using Velmora.Dispatch.AdventureBoss;
using Velmora.Dispatch.Tower;
using Velmora.Dispatch.WorldBoss;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.Arena;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Stake;
using Velmora.Module;
using Velmora.State;
using Velmora.Tests;
using Velmora.UI;
using Battle = Velmora.Action.Arena.Battle;

/// <summary>Whatever the hero fights for beside the stages, it is seen as the chain has decided it.</summary>
public class ContestTests
{
    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 5)]
    [InlineData(4, 200)]
    public void A_duel_in_the_arena(int seed, int level)
    {
        using var game = Play(level);
        game.Chain.World = game.Chain.World.WithAvatar(2);
        ArenaFight? seen = null;
        BattleRenderer.Instance.OnPrepareArena += fight => BattleRenderer.Instance.Take(seen = fight);
        Battle action = new()
        {
            MyAvatarAddress = GameWorld.Avatar(1), EnemyAvatarAddress = GameWorld.Avatar(2), Memo = "token", Equipments = Weapon(),
        };
        ActionManager.Instance.Send(action, new() { IsBattle = true });
        Assert.Null(game.Run(seed: seed));
        var result = new ArenaResult((List)game.Chain.World.GetAccountState(Addresses.Battle.Derive($"{action.ArenaProvider}"))
            .GetState(ArenaResult.DeriveAddress(action.MyAvatarAddress, ActionRun.Transaction))!);
        Assert.Equal(result.IsVictory, seen!.Log.Result is ArenaLog.ArenaResult.Win);
        Assert.Equal(action.Equipments, seen.Player.Equipments.Select(item => item.ItemId));
        Assert.True(ArenaBattlePreparation.IsIntervalValid(game.Chain.BlockIndex)); // the next duel may follow in the same block
        GoOn(game);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 10)]
    [InlineData(3, 300)]
    public void A_stage_of_an_event(int seed, int level)
    {
        using var game = Play(level);
        var seen = Watch();
        ActionManager.Instance.EventDungeonBattle(
            1001, 10010001, 10010001, Weapon(), [], [], [], buyTicketIfNeeded: false, trackGuideQuest: false);
        Assert.Null(game.Run(seed: seed));
        GoOn(game);
        Assert.Equal(seen.Single().Log.IsClear, RxProps.EventDungeonInfo.Value!.IsCleared(10010001));
    }

    [Fact]
    public void What_another_program_does_with_the_hero_is_seen_here()
    {
        using var game = Play(level: 300);
        game.Chain.World = game.Chain.World.WithAvatar(2);
        var points = ReactiveAvatarState.ActionPoint;
        Battle duel = new()
        {
            MyAvatarAddress = GameWorld.Avatar(1), EnemyAvatarAddress = GameWorld.Avatar(2), Memo = "token", Equipments = Weapon(),
        };
        Assert.Null(game.Run(duel));
        Assert.Equal(points - ArenaBoard.NecessaryActionPoint, ReactiveAvatarState.ActionPoint);

        EventDungeonBattle fight = new()
        {
            AvatarAddress = GameWorld.Avatar(1), EventScheduleId = 1001, EventDungeonId = 10010001, EventDungeonStageId = 10010001,
            Equipments = Weapon(),
        };
        Assert.Null(game.Run(fight));
        Assert.Equal(4, RxProps.EventDungeonTicketProgress.Value.CurrentTickets);
    }

    /// <summary>The market goes on while he fights.</summary>
    [Fact]
    public void What_changes_during_a_fight_is_not_forgotten_at_its_end()
    {
        using var game = Play(level: 10);
        Watch();
        ActionManager.Instance.EventDungeonBattle(
            1001, 10010001, 10010001, Weapon(), [], [], [], buyTicketIfNeeded: false, trackGuideQuest: false);
        Assert.Null(game.Run());
        Assert.Null(game.Run(new Stake(60, GameWorld.Avatar(1))));
        GoOn(game);
        Assert.Equal(game.Chain.World.GetBalance(game.Player, GameWorld.Gold), States.Instance.GoldBalanceState!.Gold);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 10)]
    [InlineData(3, 300)]
    public void A_floor_of_the_tower(int seed, int level)
    {
        using var game = Play(level);
        var seen = Watch();
        ActionManager.Instance.InfiniteTowerBattle(Weapon(), [], [], [], 1, 1, buyTicketIfNeeded: false, useQmzForTicket: false);
        Assert.Null(game.Run(seed: seed));
        GoOn(game);
        Assert.Equal(seen.Single().Log.IsClear, RxProps.InfiniteTowerInfo.Value!.IsCleared(1));
    }

    [Theory]
    [InlineData(1, 300)]
    [InlineData(2, 200)]
    public void A_raid_on_the_world_boss(int seed, int level)
    {
        using var game = Play(level);
        game.Chain.BlockIndex = 1000;
        RaidFight? seen = null;
        BattleRenderer.Instance.OnPrepareRaid += fight => BattleRenderer.Instance.Take(seen = fight);
        ActionManager.Instance.Raid([], Weapon(), [], [], payQmz: false);
        Assert.Null(game.Run(seed: seed));
        var raider = WorldBossStates.RaiderState.Value!;
        Assert.Equal((raider.HighScore, true), (seen!.DamageDealt, seen.IsNewRecord));
        Assert.NotEqual(0, raider.HighScore);
        GoOn(game);
        Assert.Equal(game.Chain.World.GetBalance(game.Player, Currencies.Crystal), States.Instance.CrystalBalance);
        var runes = CountRunes(seen.BattleRewards.Where(prize => prize.ItemBase is null).Select(prize => prize.FavFungibleAssetValue));
        Assert.Equal(runes, CountRunes(States.Instance.CurrentAvatarBalances.Values));

        Assert.True(WorldBossStates.HasGradeRewards.Value);
        ActionManager.Instance.ClaimRaidReward();
        Assert.Null(game.Run());
        Assert.False(WorldBossStates.HasGradeRewards.Value);
        Assert.True(Widget.Find<WorldBossRewardScreen>().IsActive());
        Assert.True(CountRunes(States.Instance.CurrentAvatarBalances.Values) > runes);

        static long CountRunes(IEnumerable<FungibleAssetValue> money) =>
            money.Where(amount => Currencies.IsRuneTicker(amount.Currency.Ticker)).Sum(amount => (long)amount.MajorUnit);
    }

    [Fact]
    public void A_season_of_the_adventure_boss()
    {
        using var game = Play(level: 600);
        game.Chain.World = game.Chain.World.Mint(StakeState.DeriveAddress(game.Player), Currencies.GuildGold * 50)
            .SetCollectionState(GameWorld.Avatar(1), new() { Ids = { 1 } });
        var seen = Watch();
        var data = Game.Instance.AdventureBossData;

        ActionManager.Instance.Wanted(1, GameWorld.Gold * 60);
        Assert.Null(game.Run());
        Assert.Equal(AdventureBossData.Phase.Progress, data.CurrentState.Value);
        Assert.True(Widget.Find<AdventureBossOpenInfoPopup>().IsActive());
        Assert.False(data.GetCurrentBountyRewards().IsEmpty());

        ActionManager.Instance.ExploreAdventureBoss([], Weapon(), [], [], 1);
        Assert.Null(game.Run(seed: 2));
        var explorer = game.Chain.World.GetExplorer(1, GameWorld.Avatar(1));
        Assert.Equal((explorer.Score, explorer.Floor), (seen[^1].Log.Score, seen[^1].Climb!.LastClearedFloor));
        GoOn(game);
        Assert.Equal(explorer.Score, data.Season.Value!.Explorer!.Score);

        ActionManager.Instance.SweepAdventureBoss([], Weapon(), [], 1);
        Assert.Null(game.Run(seed: 3));
        Assert.Equal(game.Chain.World.GetExplorer(1, GameWorld.Avatar(1)).Score, explorer.Score + seen[^1].Log.Score);
        Assert.Equal(seen[0].Log.First().Character!.HP, seen[^1].Log.First().Character!.HP); // his collections count on both ways
        GoOn(game);

        var gold = game.Chain.World.GetBalance(game.Player, GameWorld.Gold);
        game.Chain.BlockIndex = data.SeasonInfo.Value.EndBlockIndex + 1;
        game.Blocks.OnNext(data.SeasonInfo.Value.EndBlockIndex);
        game.Host.Until(() => data.CurrentState.Value is AdventureBossData.Phase.End, realTime: true);
        var promised = data.GetClaimableRewards();
        ActionManager.Instance.ClaimAdventureBossReward();
        Assert.Null(game.Run(seed: 4));
        var paid = game.Chain.World.GetBalance(game.Player, GameWorld.Gold) - gold;
        Assert.Equal(paid, promised.QmzReward + data.EndedSeasons[0].Explorations.RaffleReward);
        Assert.True(data.GetClaimableRewards().IsEmpty());
        Widget.Find<MailRewardScreen>().Close(ignoreCloseAnimation: true);
        Assert.True(Widget.Find<AdventureBossQmzRandomRewardPopup>().IsActive());
    }

    private static List<Guid> Weapon() => [States.Instance.CurrentAvatarState!.Inventory.Equipments.First().ItemId];

    private static List<StageFight> Watch()
    {
        List<StageFight> seen = [];
        BattleRenderer.Instance.OnPrepareStage += fight =>
        {
            BattleRenderer.Instance.Take(fight);
            seen.Add(fight);
        };
        return seen;
    }

    internal static TestGame Play(int level)
    {
        TestGame game = new();
        SendTests.Equip(game, clearedStage: 50);
        var avatar = game.Chain.World.GetAvatarState(GameWorld.Avatar(1))!;
        avatar.Level = level;
        game.Chain.World = game.Chain.World.SetAvatarState(avatar.Address, avatar);
        SendTests.Equip(game);
        game.Blocks.OnNext(game.Chain.BlockIndex);
        return game;
    }

    /// <summary>The player has seen it; now the hero is what the chain knows.</summary>
    private static void GoOn(TestGame game)
    {
        var over = ActionRenderHandler.Instance.Battle.OverAsync();
        game.Host.Until(() => over.IsCompleted, realTime: true);
        var known = game.Chain.World.GetAvatarState(GameWorld.Avatar(1))!;
        var shown = States.Instance.CurrentAvatarState!;
        Assert.Equal(known.Inventory.Items.Sum(entry => entry.Count), shown.Inventory.Items.Sum(entry => entry.Count));
        Assert.Equal(game.Chain.World.GetActionPoint(known.Address), ReactiveAvatarState.ActionPoint);
    }

    [Fact]
    public void Who_has_no_place_in_the_ranking_sees_a_dash()
    {
        using var game = new TestGame();
        var hero = game.ChooseHero(clearedStage: 17);
        ApiClients.Instance.Initialize(new() { RavloServiceHost = "http://ranks" });
        game.Host.Recorded.Web.Answer("http://ranks", $$"""
            {"data": {
                "adventureCpRanking": {"items": [
                    {"avatar": {"object": {"address": "{{hero.Address}}", "name": "Wren", "level": 1} }, "cp": 40 }]},
                "myAdventureCpRanking": null} }
            """);
        var ranks = Widget.Find<RankPopup>();
        ranks.Show();
        game.Host.Until(() => ranks.RankObject.ActiveSelf, realTime: true);
        Assert.Equal(("-", string.Empty), (ranks.MyInfoCell.FirstElementText.Text, ranks.MyInfoCell.EquipmentNameText.Text));
    }

    [Fact]
    public void The_last_known_place_stays_while_nobody_tells_a_new_one()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 17);
        ApiClients.Instance.Initialize(new() { RavloServiceHost = "http://ranks" });
        var ranks = Widget.Find<RankPopup>();
        foreach (var own in new[] { """{"rank": 7, "userDocument": {"id": "", "cp": 5} }""", "null" })
        {
            game.Host.Recorded.Web.Answer("http://ranks", $$"""
                {"data": { "adventureCpRanking": {"items": [{"cp": 9}]}, "myAdventureCpRanking": {{own}} } }
                """);
            ranks.Show();
            game.Host.Until(() => ranks.RankObject.ActiveSelf, realTime: true);
            Assert.Equal(7, ranks.MyInfoCell.RankImage.Place);
        }
    }

    [Fact]
    public void The_ranking_tells_heroes_apart_as_all_other_screens_do()
    {
        using var game = new TestGame();
        var cell = Widget.Find<RankPopup>().MyInfoCell;
        cell.SetData(new(1, "0xD1220A0cf47c7B9Be7A2E6BA89F429762e7b9aDb", "Wren", 1, 10200000, 5));
        Assert.Equal("Wren #d122", cell.NicknameText.Text);
    }
}
