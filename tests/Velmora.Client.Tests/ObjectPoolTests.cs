/*
 * Checks that reused game objects can't be told from new ones, first in the object pool and then
 * in whole fights. The fight test writes down new fighters as text, starts another game, spoils
 * its fighters in an unfinished fight, leaves, and compares the text of the next fighters with the
 * first. Begin starts the fight and waits for its fighters, while Describe and FieldsOf turn them
 * into comparable lines by reflection. Pool and stages are reached through static instances, so
 * each test makes its TestGame before touching them.
 */
namespace Velmora.Client.Tests;

using System.Collections;
using System.Numerics;
using System.Reflection;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Tests.Battle;

public sealed class ObjectPoolTests
{
    [Fact]
    public void Copies_are_made_when_none_is_free_and_come_back_when_they_are_hidden()
    {
        using var game = new TestGame();
        var pool = ObjectPool.Instance;
        pool.List.Add(PoolData.Of(() => new Marker()) with { AddCount = 3 });
        pool.Initialize();
        // Nothing exists before this call: it makes three copies at once, as AddCount says, and
        // activates one, hence 3 copies with 1 active.
        var first = pool.Get<Marker>(new(1, 2, 0))!;
        Assert.Equal((new Vector3(1, 2, 0), 3, 1), (first.Transform.Position, Copies().Count, Copies().Count(copy => copy.IsActive)));
        var second = pool.Get(nameof(Marker), create: false, default)!;
        // Hiding a copy is all it takes to give it back. The third copy is free too, but the
        // earlier one is handed out again.
        first.SceneObject.SetActive(false);
        Assert.Same(first, pool.Get<Marker>(default));

        // Both first and second are active here, so the list of exceptions decides which stays
        // visible.
        pool.ReleaseExcept([second]);
        Assert.Equal([second], Copies().Where(copy => copy.IsActive).Select(copy => copy.SceneObject));
        Assert.Equal((true, false), (pool.Remove<Marker>(second), pool.Remove<Marker>(second)));
        Assert.False(second.Exists);
        // Two copies are left, first and the unused third, and the earlier one survives.
        pool.RemoveAllExceptFirst();
        Assert.Same(first, Assert.Single(Copies()));

        // For a type that was not registered, the generic call and the one with create: false
        // return null quietly. Only create: true logs an error, which is announced to the host
        // beforehand.
        Assert.Null(pool.Get<Stranger>(default));
        Assert.Null(pool.Get(nameof(Stranger), create: false, default));
        game.Host.ExpectError("Set `Stranger` first in ObjectPool.");
        Assert.Null(pool.Get(nameof(Stranger), create: true, default));
        Assert.NotNull(pool.Add(PoolData.Of(() => new Stranger()), 1));
        // One copy was added, and the first Get makes it active, so the second Get has to make
        // another.
        Assert.NotSame(pool.Get(nameof(Stranger), create: true, default), pool.Get(nameof(Stranger), create: true, default));

        IReadOnlyList<Marker> Copies() => pool.SceneObject.GetAllInChildren<Marker>(inactive: true);
    }

    /// <summary>The first fight is broken off in the middle, with all that it has put on the fighters.</summary>
    [Theory]
    [InlineData("stage")]
    [InlineData("duel")]
    [InlineData("raid")]
    public void Who_fights_again_is_as_new(string kind)
    {
        string[] asNew;
        // The block disposes the first game before the next one starts; only the text outlives it.
        using (var game = Start())
        {
            asNew = [.. Begin(game, kind, 2).Select(Describe)];
        }

        using var again = Start();
        // Seed 3 gives a different fight from the seed 2 used for the comparison, so leftovers are
        // not hidden by equal data.
        var before = Begin(again, kind, 3);
        again.Host.Advance(9);
        foreach (var fighter in before)
        {
            fighter.Paint(Tint.FrostBite);
            fighter.ShowSpeech("PLAYER_INIT");
            fighter.Actions.Add(new(0, [], [], fighter.CoStun));
            fighter.Actions.Add(new(0, [], [], fighter.CoStun));
            fighter.SetSeen(false);
        }

        // All three are left whichever was played, so leaving one that was never entered has to be
        // harmless.
        Stage.Instance.Leave();
        Arena.Instance.Leave();
        RaidStage.Instance.Leave();
        var after = Begin(again, kind, 2);
        Assert.Equal(asNew, after.Select(Describe));
        // Without a fighter from the broken-off fight among the new ones, the comparison above
        // would prove nothing about reuse.
        Assert.Contains(after, before.Contains);
    }

    private static TestGame Start()
    {
        TestGame game = new();
        game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        game.ChooseHero();
        return game;
    }

    /// <summary>Begins a fight, and returns its first fighters.</summary>
    private static Combatant[] Begin(TestGame game, string kind, int seed)
    {
        switch (kind)
        {
            case "stage":
                Stage.Instance.OnStartStage(new(ShippedFights.Stage(seed, logEvent: true).Log));
                game.Host.Until(() => Stage.Instance.Actors.Count() > 1, limit: 20);
                return [.. Stage.Instance.Actors];
            case "duel":
                Arena.Instance.Enter(new(
                    ShippedFights.Arena(seed), ShippedFights.Duellist(seed), ShippedFights.Duellist(seed + 1), default, default)
                {
                    IsTrial = true,
                });
                // The array is built before the wait begins, so both fighters must exist as soon
                // as Enter returns; only their models may come later.
                return Await([Arena.Instance.Me!, Arena.Instance.Enemy!]);
            default:
                var raid = ShippedFights.Raid(seed);
                RaidStage.Instance.Play(new(raid.BossId, raid.Log, ShippedFights.Duellist(seed), raid.DamageDealt));
                return Await([RaidStage.Instance.Player!, RaidStage.Instance.Boss!]);
        }

        Combatant[] Await(Combatant[] fighters)
        {
            game.Host.Until(() => fighters.All(fighter => fighter.Model is not null), limit: 20);
            return fighters;
        }
    }

    /// <summary>All that a fighter keeps, and what hangs on him.</summary>
    private static string Describe(Combatant fighter) => string.Join(
        '\n',
        [
            $"{fighter.Transform.LocalScale} {fighter.Transform.LocalEulerAngles}",
            .. fighter.SceneObject.GetAllInChildren<Component>(inactive: true)
                .Select(part => $"{part.SceneObject.Name} {part.GetType().Name} {part.SceneObject.ActiveSelf}"),
            .. FieldsOf(fighter),
        ]);

    /// <summary>
    /// Yields one line for each non-public instance field, which includes the backing fields of
    /// auto-properties. Public fields are not looked at.
    /// </summary>
    private static IEnumerable<string> FieldsOf(object whole)
    {
        // Reflection does not return a base class's private fields from a derived type, so each
        // level is read by itself. DeclaredOnly keeps inherited fields from appearing twice.
        for (var type = whole.GetType(); type != typeof(Component) && type != typeof(object); type = type.BaseType!)
        {
            foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                // The switch applies to the field's value alone, not to the joined string. Order
                // matters: float is itself a ValueType and must come first to be rounded, so 1.01
                // and 1.04 both read 1.0. Collections are compared by count and other references
                // by type name, since instances differ between games; action queues and tints are
                // opened up field by field.
                yield return $"{type.Name}.{field.Name}: " + field.GetValue(whole) switch
                {
                    null => "nothing",
                    ICollection all => $"{all.Count}",
                    float number => $"{number:F1}",
                    ValueType value => $"{value}",
                    var part when part.GetType().Name.StartsWith("ActionQueue", StringComparison.Ordinal) || part.GetType().Name == "Tints" =>
                        string.Join(", ", FieldsOf(part)),
                    var part => part.GetType().Name,
                };
            }
        }
    }

    private sealed class Marker : Component;

    private sealed class Stranger : Component;
}
