namespace Velmora.Client.Tests;

using System.Reflection;
using System.Runtime.CompilerServices;
using Velmora.Art;
using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Tests;

public class StaticsTests
{
    private static readonly HashSet<string> Holders =
        [
            typeof(ReactiveValue<>).Name, typeof(ReactiveList<>).Name, typeof(ReactiveMap<,>).Name, "Subject`1", "ReactiveProperty`1",
            "ConcurrentDictionary`2",
        ];

    /// <summary>What the whole program shares must start anew with each engine, or one test finds what another has left.</summary>
    [Fact]
    public void What_changes_while_the_program_runs_is_kept_in_a_RunLocal() => Assert.Empty(
        typeof(ClientProgram).Assembly.GetTypes().Concat(typeof(ArtCatalogue).Assembly.GetTypes())
            .Where(type => !type.IsDefined(typeof(CompilerGeneratedAttribute), inherit: false))
            .SelectMany(
                type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            .Where(field => !field.IsLiteral && (!field.IsInitOnly || Holders.Contains(field.FieldType.Name)))
            .Select(field => $"{field.DeclaringType}.{field.Name}"));

    /// <summary>A worker of the last game asks for it while the next one begins.</summary>
    [Fact]
    public async Task Late_work_makes_no_second_game()
    {
        using var host = TestHost.Start();
        var late = Workers.Run(() => Game.Instance);
        host.Settle();
        var game = Game.Open(_ => Scripted<IAgent>.Make().Object);
        var worker = Workers.Run(() => Game.Instance);
        host.Settle();
        Assert.Same(game, Game.Instance);
        Assert.Same(game, await worker);
        await Assert.ThrowsAsync<NoEngineException>(() => late);
    }
}
