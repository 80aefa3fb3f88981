namespace Velmora.Journeys;

using System.Text.Json;
using Libzarn.Crypto;
using Microsoft.AspNetCore.Http;
using Velmora.Action;
using Velmora.LocalNet.Services;
using Velmora.Module;
using Velmora.Network;
using Velmora.Tests;
using static Velmora.Journeys.TestNetwork;

/// <summary>Whom the arena shows, and what it keeps of its fights.</summary>
public class ArenaServiceTests
{
    [Fact]
    public void The_arena_forgets_old_seasons_and_keeps_its_order()
    {
        ArenaBooks books = new();
        Address[] heroes = [new PrivateKey().Address, new PrivateKey().Address];
        foreach (var (hero, cp) in new[] { (heroes[0], 1), (heroes[1], 1), (heroes[0], 2) })
        {
            books.Register(new(hero, "Wren", 1, cp, 1));
        }

        Assert.Equal(heroes, books.Users.Select(user => user.Hero));
        Assert.Equal(2, books.Users[0].Cp);

        foreach (var season in new[] { 1, 1, 2 })
        {
            books.Fights.Add(new(books.NextId(), heroes[0], season, 1, 1, new(heroes[1], 10, -5), string.Empty, 1));
        }

        books.Forget(beforeSeason: 2);
        Assert.Equal([3], books.Fights.Select(fight => fight.Id));
        Assert.Equal(4, books.NextId());
    }

    [Fact]
    public void A_win_counts_also_when_an_old_one_is_forgotten_for_it()
    {
        ArenaBooks books = new();
        var hero = new PrivateKey().Address;
        Win(season: 1);
        Assert.Empty(books.GetScores(2, 1).InRound);
        Win(season: 2);
        books.Forget(beforeSeason: 2);
        Assert.Equal(10, books.GetScores(2, 1).InRound[hero]);

        void Win(int season) =>
            books.Fights.Add(new(books.NextId(), hero, season, 1, 1, new(new PrivateKey().Address, 10, -5), string.Empty, 1)
            {
                Status = BattleStatus.SUCCESS, IsVictory = true,
            });
    }

    /// <summary>The season may end between the fight and the question for its outcome.</summary>
    [Fact]
    public async Task A_duel_is_told_with_the_score_of_its_own_season()
    {
        await using var net = await Start();
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        ArenaBooks books = new();
        books.Fights.AddRange([Lost(1), Lost(2)]);
        var told = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).ShowFight(2)).Value);
        Assert.Equal((988, -6), (told.GetProperty("myScore").GetInt32(), told.GetProperty("myScoreChange").GetInt32()));

        ArenaBooks.Fight Lost(int id) => new(id, hero.Address, 9, id, 1, new(new PrivateKey().Address, 10, -6), string.Empty, 1)
        {
            Status = BattleStatus.SUCCESS, IsVictory = false,
        };
    }

    /// <summary>With the eight heroes of the house a paid list would else show the same ones again.</summary>
    [Fact]
    public async Task Other_opponents_are_others_and_none_of_them_was_fought_in_this_round()
    {
        await using var net = await Start();
        PrivateKey key = new();
        net.Node.Send(key, new CreateAvatar { Name = "Otter" });
        await net.ProduceAsync(1);
        var otter = Addresses.GetAvatarAddress(key.Address, 0);
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        ArenaBooks books = new();
        foreach (var address in Enumerable.Range(0, 7).Select(_ => new PrivateKey().Address).Append(hero.Address).Append(otter))
        {
            books.Register(new(address, "Wren", 1, address == otter ? 10 : 1, 1));
        }

        books.Fights.Add(new(1, hero.Address, 1, -1, 1, new(otter, 10, -5), string.Empty, 1)
        {
            Status = BattleStatus.SUCCESS, IsVictory = true,
        });
        new ArenaVisit(net, books, hero).FindOpponents();
        var shown = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).FindOpponents()).Value);
        Assert.Equal(8, books.Draws.SelectMany(draw => draw.Offers).DistinctBy(offer => offer.Opponent).Count());
        Assert.False(Assert.Single(shown.EnumerateArray()).GetProperty("isAttacked").GetBoolean());
    }

    /// <summary>Neither the nearest in strength comes first nor the strongest, but who has won.</summary>
    [Fact]
    public async Task Opponents_come_by_their_rank()
    {
        await using var net = await Start();
        var opponents = new[] { 10, 15, 20 }.Select(cp => (Key: new PrivateKey(), Cp: cp)).ToArray();
        foreach (var (key, cp) in opponents)
        {
            net.Node.Send(key, new CreateAvatar { Name = $"Otter{cp}" });
        }

        await net.ProduceAsync(1);
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        var heroes = opponents.Select(opponent => (Addresses.GetAvatarAddress(opponent.Key.Address, 0), opponent.Cp)).ToArray();
        ArenaBooks books = new();
        var strangers = new[] { (new PrivateKey().Address, 9000), (new PrivateKey().Address, 9000) };
        foreach (var (address, cp) in heroes.Concat(strangers).Append((hero.Address, 10)))
        {
            books.Register(new(address, "Otter", 1, cp, 1));
        }

        books.Fights.Add(new(1, hero.Address, 1, -1, 1, new(heroes[1].Item1, 10, -8), string.Empty, 1)
        {
            Status = BattleStatus.SUCCESS, IsVictory = false,
        });
        var shown = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).FindOpponents()).Value);
        Assert.Equal(
            new[] { heroes[1], heroes[2], heroes[0] }.Select(opponent => $"{opponent.Item1}"),
            shown.EnumerateArray().Select(opponent => opponent.GetProperty("avatarAddress").GetString()));
    }

    /// <summary>The third list costs money; three of nineteen have stood in none before.</summary>
    [Fact]
    public async Task A_paid_list_of_opponents_begins_with_those_who_were_never_shown()
    {
        await using var net = await Start();
        var hero = GameWorld.New().WithAvatar(1).GetAvatarState(GameWorld.Avatar(1))!;
        ArenaBooks books = new();
        for (var i = 0; i < 19; i++)
        {
            books.Register(new(new PrivateKey().Address, "Wren", 1, 100 + i, 1));
        }

        books.Register(new(hero.Address, "Fox", 1, 100, 1));
        foreach (var hasMetAll in new[] { false, false, true })
        {
            new ArenaVisit(net, books, hero).FindOpponents();
            var info = JsonSerializer.SerializeToElement(((IValueHttpResult)new ArenaVisit(net, books, hero).ShowInfo()).Value);
            Assert.Equal(hasMetAll, info.GetProperty("hasMetAll").GetBoolean());
            var round = info.GetProperty("roundId").GetInt32();
            books.Purchases.Add(new(books.NextId(), hero.Address, ArenaVisit.RefreshTickets, 1, round, 1, 1, default, 1)
            {
                Status = PurchaseStatus.SUCCESS,
            });
        }
    }

    [Fact]
    public async Task Tickets_ordered_at_the_end_of_a_round_are_there_in_the_next_one()
    {
        await using var net = await Start();
        var key = new PrivateKey();
        net.Newcomers.Fund(key.Address, 9);
        net.Node.Send(key, new CreateAvatar { Name = "Wren" });
        await net.ProduceAsync(1);
        var world = net.Chain.GetNextWorldState()!;
        var payment = net.Node.Send(
            key, new TransferAssets(key.Address, [(net.Keys[Role.Arena].Address, world.GetGoldCurrency() * 9)]))[0];
        await net.ProduceAsync(1);
        var hero = world.GetAvatarState(Addresses.GetAvatarAddress(key.Address, 0))!;
        ArenaBooks books = new();
        books.Purchases.Add(new(books.NextId(), hero.Address, ArenaVisit.BattleTickets, 1, -1, 2, 9, payment, 1));
        var tickets = JsonSerializer.SerializeToElement(
            ((IValueHttpResult)new ArenaVisit(net, books, hero).ShowTickets(ArenaVisit.BattleTickets)).Value);
        Assert.Equal(7, tickets.GetProperty("remainingTicketsPerRound").GetInt32());
    }

    [Theory]
    [InlineData("\"chain\"", "\"chaim\"")]
    [InlineData("\"Chain", "xChain")]
    [InlineData("\"Offer\"", "\"Offex\"")]
    [InlineData("{\"Place\":0,\"Fight\"", "{\"Place\":-,\"Fight\"")]
    public void A_wrong_character_costs_one_line_of_the_books(string sound, string damaged)
    {
        using var folder = new TemporaryFolder();
        var file = folder["arena.jsonl"];
        ArenaBooks.User wren = new(new PrivateKey().Address, "Wren", 1, 1, 1);
        ArenaBooks.Fight fight = new(7, wren.Hero, 1, 1, 1, new(new PrivateKey().Address, 10, -5), "token", 1);
        Open().Use(books =>
        {
            books.Fights.AddRange([fight, fight with { Id = 8 }, fight with { Id = 9 }]);
            return books.Register(wren);
        });
        Open(); // keeps the last version
        var whole = File.ReadAllText(file);
        var place = whole.IndexOf(sound, StringComparison.Ordinal);
        File.WriteAllText(file, $"{whole[..place]}{damaged}{whole[(place + sound.Length)..]}");
        for (var start = 0; start < 2; start++)
        {
            var archive = Open();
            Assert.Equal([wren], archive.Read(books => books.Users));
            Assert.Equal([8, 9], archive.Read(books => books.Fights.Select(fight => fight.Id).Except([7])));
        }

        Assert.Contains(damaged, File.ReadAllText($"{file}.broken"), StringComparison.Ordinal);
        File.WriteAllText(file, string.Empty);
        Assert.Equal([wren], Open().Read(books => books.Users));

        ArenaArchive Open() => new(file, "chain", new(null, "chain"));
    }

    /// <summary>The program may end at any moment, also within a line.</summary>
    [Fact]
    public void What_the_arena_has_answered_for_is_there_again()
    {
        using var folder = new TemporaryFolder();
        var (file, older) = (folder["arena.jsonl"], folder["web.json"]);
        ArenaBooks.User wren = new(new PrivateKey().Address, "Wren", 1, 1, 1);
        new ServiceMemory(older, "chain").Use((ArenaBooks books) => books.Register(wren)); // as older networks did
        ArenaBooks.Fight fight = new(7, wren.Hero, 1, 1, 1, new(new PrivateKey().Address, 10, -5), "token", 1);
        var archive = Open();
        archive.Use(books => Keep(books.Fights, 0, fight));
        archive.Use(books => Keep(books.Fights, 0, fight with { Status = BattleStatus.SUCCESS, IsVictory = true }));
        File.AppendAllText(file, "{\"Place\":1,\"Fight\":{\"Id\":8,");

        archive = Open();
        Assert.Equal([wren], archive.Read(books => books.Users));
        Assert.Equal([fight with { Status = BattleStatus.SUCCESS, IsVictory = true }], archive.Read(books => books.Fights));
        Assert.DoesNotContain("Wren", File.ReadAllText(older), StringComparison.Ordinal);

        archive.Use(books => books.Fights.Remove(books.Fights[0]));
        Assert.Equal((0, 8), Open().Read(books => (books.Fights.Count, books.NextId())));
        File.Delete($"{file}.broken");
        Assert.Empty(new ArenaArchive(file, "another chain", new(older, "another chain")).Read(books => books.Users));
        Assert.Contains("Wren", File.ReadAllText($"{file}.broken"), StringComparison.Ordinal);

        ArenaArchive Open() => new(file, "chain", new(older, "chain"));

        static ArenaBooks.Fight Keep(List<ArenaBooks.Fight> fights, int place, ArenaBooks.Fight fight)
        {
            fights.RemoveRange(place, fights.Count - place);
            fights.Add(fight);
            return fight;
        }
    }
}
