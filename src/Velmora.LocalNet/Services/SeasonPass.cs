namespace Velmora.LocalNet.Services;

using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Action.AdventureBoss;
using Velmora.Action.Arena;
using Velmora.LocalNet.Node;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Module.Guild;
using Velmora.Network;
using Velmora.TableData;

/// <summary>What players have earned in each season. Nobody sells passes here, so both tracks are open to everybody.</summary>
internal sealed class SeasonPass : IWebService
{
    /// <summary>What a season has left over can be taken for so long.</summary>
    private static readonly TimeSpan Grace = TimeSpan.FromDays(7);

    /// <summary>The deadline is told as a time of day there.</summary>
    private static readonly TimeSpan DeadlineOffset = TimeSpan.FromHours(9);

    private static readonly QMActionLoader Loader = new();

    public void Map(IEndpointRouteBuilder web, LocalNetHost net)
    {
        web.MapGet("/pass/ping", () => "pong");
        var pass = web.MapGroup("/pass/api");
        pass.MapGet("/block-status", () => Results.Text($"{net.Chain.Tip.Index}"));
        pass.MapGet("/invalid-claim", () => Results.Text("[]"));
        pass.MapGet("/balance/{zarn}", (string zarn) => ForNetwork(
            zarn,
            _ => new { balance = net.Now().GetBalance(net.Keys[Role.Operator].Address, net.Now().GetGoldCurrency()).GetQuantityString() }));

        pass.MapGet(
            "/season-pass/current",
            (string zarn_id, PassType pass_type) => ForNetwork(zarn_id, books => ShowSeason(books, pass_type, Now(pass_type))));
        pass.MapGet(
            "/season-pass/level",
            (PassType pass_type) => PassCalendar.Levels[pass_type].Select(level => new { level = level.Level, exp = level.Exp }));
        pass.MapGet("/season-pass/exp", (PassType pass_type, int season_index) => PassCalendar.ExpOf(pass_type)
            .Select(action => new { action_type = action.Key, exp = action.Value }));

        pass.MapGet("/user/status", (string zarn_id, string agent_addr, string avatar_addr, PassType pass_type, int season_index) =>
            ForHero(new(zarn_id, agent_addr, avatar_addr, pass_type, season_index), ShowHero));
        pass.MapGet("/user/status/all", (string zarn_id, string agent_addr, string avatar_addr) => ForHero(
            new(zarn_id, agent_addr, avatar_addr, default, 0), (books, hero, _) => (
                from type in Enum.GetValues<PassType>()
                from index in type is PassType.WorldClearPass ? new[] { Now(type) } : [Now(type) - 1, Now(type)]
                select ShowHero(books, hero, new(zarn_id, agent_addr, avatar_addr, type, index))).ToArray()));
        pass.MapPost("/user/claim", (Request body) => ForHero(
            body, (books, hero, asked) => Claim(net, books, hero, asked with { season_index = Now(asked.pass_type) })));
        pass.MapPost("/user/claim-prev", (Request body) => ForHero(
            body, (books, hero, asked) => Claim(net, books, hero, asked with { season_index = Now(asked.pass_type) - 1 })));

        // For those who want to see a season end, or a level come, before its time.
        pass.MapPost("/tmp/register", (Request body) => ForHero(body, ShowHero));
        pass.MapPost("/tmp/add-exp", (Request body) => ForHero(body, (books, hero, asked) =>
        {
            books.Note(hero.Address, asked.pass_type, asked.season_index).Exp += asked.exp;
            return ShowHero(books, hero, asked);
        }));
        pass.MapPost("/tmp/reset", (Request body) => ForHero(body, (books, hero, asked) =>
        {
            books.Heroes.Remove(books.Of(hero.Address, asked.pass_type, asked.season_index));
            return ShowHero(books, hero, asked);
        }));
        pass.MapPost("/tmp/change-pass-time", (TimeRequest body) => ForNetwork(LocalNetHost.ZarnId, books =>
        {
            books.Moved.RemoveAll(known => known.Type == body.pass_type && known.Season == body.season_index);
            books.Moved.Add(new(body.pass_type, body.season_index, body.start_timestamp, body.end_timestamp));
            return ShowSeason(books, body.pass_type, body.season_index);
        }));

        // Those whom the house plays take no gifts.
        var house = Residents.KeysOf(net).Select(key => key.Address).ToHashSet();
        net.Follow(web, block => net.Memory.Use((PassBooks books) => Count(net, books, block, house)));

        IResult ForNetwork(string? zarn, Func<PassBooks, object> answer) => zarn == LocalNetHost.ZarnId
            ? Results.Ok(net.Memory.Use(answer))
            : Refuse("zarn_id");

        IResult ForHero(Request asked, Func<PassBooks, AvatarState, Request, object> answer) => Find(asked) is { } hero
            ? ForNetwork(asked.zarn_id, books =>
            {
                NoteLands(books, hero);
                return answer(books, hero, asked);
            })
            : Refuse("avatar_addr");

        AvatarState? Find(Request asked)
        {
            try
            {
                return net.Now().GetAvatarState(new(asked.avatar_addr)) is { } hero
                    && (asked.agent_addr is null || hero.AgentAddress == new Address(asked.agent_addr)) ? hero : null;
            }
            catch (ArgumentException)
            {
                return null; // no address at all
            }
        }
    }

    /// <summary>The season that runs.</summary>
    public static int Now(PassType type) => PassCalendar.IndexAt(type, DateTimeOffset.UtcNow);

    public static string NameOf(PassType type, int level) =>
        $"level {level} of {type switch { PassType.CouragePass => "Courage", PassType.AdventureBossPass => "Adventure boss", _ => "Lands" }}";

    private static IResult Refuse(string what) =>
        Results.UnprocessableEntity(
            new { detail = new[] { new { loc = new[] { what }, msg = "Nobody knows it here.", type = "value_error" } } });

    internal static object ShowSeason(PassBooks books, PassType type, int index)
    {
        var (start, end) = books.PeriodOf(type, index);
        var isEndless = type is PassType.WorldClearPass;
        return new
        {
            id = (index * 10) + (int)type,
            pass_type = type,
            season_index = index,
            start_date = Day(start),
            end_date = isEndless ? null : Day(end),
            start_timestamp = $"{start:O}",
            end_timestamp = isEndless ? null : $"{end:O}",
            reward_list = PassCalendar.Levels[type].Select(level => new
            {
                level = level.Level,
                normal = new { item = Items(level.Item), currency = Array.Empty<object>() },
                premium = new
                {
                    item = Items(level.PremiumItem),
                    currency = level.PremiumMoney is var (ticker, amount) ? new object[] { new { ticker, amount } } : [],
                },
            }),
            repeat_last_reward = false,
        };

        static string Day(DateTimeOffset time) => time.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

        static object[] Items((int Id, int Amount) item) => [new { id = item.Id, amount = item.Amount }];
    }

    private static object ShowHero(PassBooks books, AvatarState hero, Request asked)
    {
        var progress = books.Of(hero.Address, asked.pass_type, asked.season_index);
        return new
        {
            zarn_id = LocalNetHost.ZarnId,
            agent_addr = hero.AgentAddress.ToString(),
            avatar_addr = hero.Address.ToString(),
            season_pass = new { id = (asked.season_index * 10) + (int)asked.pass_type, asked.pass_type, asked.season_index },
            level = progress.Level,
            exp = progress.Exp,
            is_premium = true,
            is_premium_plus = true,
            last_normal_claim = progress.LastNormalClaim,
            last_premium_claim = progress.LastPremiumClaim,
            claim_limit_timestamp = (books.PeriodOf(asked.pass_type, asked.season_index).End + Grace)
                .ToOffset(DeadlineOffset)
                .ToString("yyyy-MM-ddTHH:mm:ss", CultureInfo.InvariantCulture),
        };
    }

    /// <summary>Sends what has not been taken yet; a letter on the chain brings it.</summary>
    private static object Claim(LocalNetHost net, PassBooks books, AvatarState hero, Request asked)
    {
        var progress = books.Of(hero.Address, asked.pass_type, asked.season_index);
        var isOver = asked.pass_type is not PassType.WorldClearPass
            && books.PeriodOf(asked.pass_type, asked.season_index).End + Grace < DateTimeOffset.UtcNow;
        var rewards = isOver ? [] : progress.Waiting();
        if (rewards.Count > 0)
        {
            var memo = JsonSerializer.Serialize(
                new { season_pass = new { n = new[] { progress.Level }, p = new[] { progress.Level }, t = "claim" } });
            Gifts.Give(
                net, hero.AgentAddress, $"{hero.Name}: the season's gifts up to {NameOf(asked.pass_type, progress.Level)}",
                new GrantItems([(hero.Address, rewards)], memo));
            progress.Take();
        }

        return new
        {
            user = ShowHero(books, hero, asked),
            reward_list = rewards.Select(reward => new
            {
                ticker = reward.Currency.Ticker, amount = (int)reward.MajorUnit,
                decimal_places = reward.Currency.DecimalPlaces, id = (string?)null,
            }),
        };
    }

    private static bool Count(LocalNetHost net, PassBooks books, BlockReport block, HashSet<Address> house)
    {
        foreach (var evaluation in block.Evaluations.Where(
            evaluation => evaluation.Exception is null && !evaluation.Context.IsPolicyAction && !house.Contains(evaluation.Context.Signer)))
        {
            if (Evaluations.IsKnown(evaluation.Action))
            {
                Count(books, net.Now(), evaluation.Context.Signer, Loader.LoadAction(block.NewTip.Index, evaluation.Action), Now);
            }
        }

        return true;
    }

    internal static void Count(PassBooks books, IWorldState world, Address signer, Libzarn.Action.IAction action, Func<PassType, int> now)
    {
        if (Read(world, signer, action) is not var (hero, kind, plays))
        {
            return;
        }

        foreach (var type in Enum.GetValues<PassType>().Where(type => PassCalendar.ExpOf(type).ContainsKey(kind)))
        {
            books.Note(hero, type, now(type)).Exp += PassCalendar.ExpOf(type)[kind] * plays;
        }

        if (kind is ActionType.hack_and_slash)
        {
            NoteLands(books, world.GetAvatarState(hero)!);
        }
    }

    /// <summary>Takes the last won stage from the hero's record: stages may have been won while nobody kept these books.</summary>
    internal static void NoteLands(PassBooks books, AvatarState hero)
    {
        var season = Now(PassType.WorldClearPass);
        if (hero.WorldInformation.TryGetLastClearedStageId(out var stage)
            && stage > books.Of(hero.Address, PassType.WorldClearPass, season).Exp)
        {
            books.Note(hero.Address, PassType.WorldClearPass, season).Exp = stage;
        }
    }

    private static (Address Hero, ActionType Kind, int Plays)? Read(IWorldState world, Address signer, Libzarn.Action.IAction action) =>
        action switch
        {
            HackAndSlash stage => (stage.AvatarAddress, ActionType.hack_and_slash, stage.TotalPlayCount),
            HackAndSlashSweep sweep => (sweep.AvatarAddress, ActionType.hack_and_slash_sweep, PlaysOf(world, signer, sweep)),
            Battle arena => (arena.MyAvatarAddress, ActionType.battle_arena, 1),
            Raid raid => (raid.AvatarAddress, ActionType.raid, 1),
            EventDungeonBattle dungeon => (dungeon.AvatarAddress, ActionType.event_dungeon, 1),
            EventDungeonBattleSweep sweep => (sweep.AvatarAddress, ActionType.event_dungeon, sweep.PlayCount),
            Wanted wanted => (wanted.AvatarAddress, ActionType.wanted, 1),
            ExploreAdventureBoss explore => (explore.AvatarAddress, ActionType.explore_adventure_boss, 1),
            SweepAdventureBoss rush => (rush.AvatarAddress, ActionType.sweep_adventure_boss, 1),
            _ => null,
        };

    /// <summary>Whoever has savings pays less for each.</summary>
    private static int PlaysOf(IWorldState world, Address signer, HackAndSlashSweep sweep)
    {
        var sheet = world.GetSheet<StakeActionPointCoefficientSheet>();
        var staked = world.GetStaked(signer);
        var cost = world.GetSheet<StageSheet>()[sweep.StageId].CostAP;
        if (staked.Sign > 0 && staked >= staked.Currency * sheet.OrderedRows.Min(row => row.RequiredGold))
        {
            cost = sheet.GetActionPointByStaking(cost, 1, sheet.FindLevelByStakedAmount(signer, staked));
        }

        return (sweep.ApStoneCount * (world.GetGameConfigState()!.ActionPointMax / cost)) + (sweep.ActionPoint / cost);
    }

    private sealed record Request(
        string? zarn_id, string? agent_addr, [property: JsonRequired] string avatar_addr, PassType pass_type, int season_index,
        int exp = 0);

    private sealed record TimeRequest(PassType pass_type, int season_index, DateTimeOffset start_timestamp, DateTimeOffset end_timestamp);
}
