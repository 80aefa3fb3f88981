namespace Velmora.Client.Tests;

using Libzarn.Action.State;
using Velmora.Action;
using Velmora.Engine;
using Velmora.Module;
using Velmora.Tests;
using Velmora.UI;

/// <summary>Whoever holds a key down, or presses it again and again, has all that he had. What he spends, he spends with a press.</summary>
public sealed class PurseTests
{
    private const int Times = 30;

    /// <summary>At each place with a price the player has come so far that only his last yes is missing.</summary>
    [Theory]
    [MemberData(nameof(PromiseTests.Priced), MemberType = typeof(PromiseTests))]
    public void No_key_agrees_to_a_price(string place)
    {
        int last;
        using (PromiseTests rehearsal = new())
        {
            int[] sent = [.. rehearsal.Visit(place).Select(_ => SentBy(rehearsal))];
            rehearsal.Client.Host.Advance(3); // whoever fights sees first how his ticket flies
            last = Array.FindLastIndex(sent, count => count < SentBy(rehearsal));
        }

        using PromiseTests visit = new();
        visit.Client.Host.ExpectError(string.Empty); // nobody answers what Return has taken for nothing
        _ = visit.Visit(place).ElementAt(last);
        var spent = SpentBy(visit.Client, Key.Return, Key.Space).Concat(SpentBy(visit.Client, Key.Escape, Key.Return));
        Assert.Equal(string.Empty, string.Join('\n', spent));

        static int SentBy(PromiseTests visit) => visit.Client.Agent.Calls("EnqueueAction").Count;
    }

    /// <summary>Also those that nobody has thought of yet.</summary>
    [Fact]
    public void No_key_spends_anything_in_any_window()
    {
        using PromiseTests visit = new();
        visit.Client.Host.ExpectError(string.Empty); // some of them want a season, or a service
        visit.Equip();
        List<string> spent = [];
        foreach (var window in Everything.EachWindow())
        {
            window.Show(ignoreShowAnimation: true);
            spent.AddRange(SpentBy(visit.Client, Key.Return, Key.Space, times: 2).Select(loss => $"{window.GetType().Name}: {loss}"));
            foreach (var open in Widget.FindWidgets().Where(open => open.IsActive()).ToArray())
            {
                open.Close(ignoreCloseAnimation: true);
            }
        }

        Assert.Equal(string.Empty, string.Join('\n', spent));
    }

    /// <summary>The chain runs what the keys have sent.</summary>
    private static IEnumerable<string> SpentBy(TestGame game, Key one, Key other, int times = Times)
    {
        var sent = game.Agent.Calls("EnqueueAction").Count;
        for (var i = 0; i < times; i++)
        {
            game.Host.Key(one);
            game.Host.Advance(0.7);
            game.Host.Key(other);
            game.Host.Advance(0.7);
        }

        var before = game.Chain.World;
        var after = before;
        foreach (var call in game.Agent.Calls("EnqueueAction").Skip(sent))
        {
            after = after.Run((ActionBase)call[0]!, game.Player, game.Chain.BlockIndex + 1, seed: 1);
        }

        var left = PurseOf(after);
        return PurseOf(before)
            .Where(held => left.GetValueOrDefault(held.Key) < held.Value)
            .Select(held => $"{held.Key}: {held.Value} became {left.GetValueOrDefault(held.Key)}");
    }

    private static Dictionary<string, decimal> PurseOf(IWorld world)
    {
        var purse = world.GetInventoryV2(GameWorld.Avatar(1)).Items.GroupBy(entry => $"item {entry.ItemBase.Id}")
            .ToDictionary(same => same.Key, same => (decimal)same.Sum(entry => entry.Count));
        foreach (var money in new[] { GameWorld.Gold, Currencies.Crystal })
        {
            purse[money.Ticker] = (decimal)world.GetBalance(GameWorld.Player(1), money).RawValue;
        }

        return purse;
    }
}
