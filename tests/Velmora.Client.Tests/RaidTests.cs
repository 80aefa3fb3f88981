namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Tests.Battle;
using Velmora.UI;

public sealed class RaidTests : IDisposable
{
    private readonly TestGame _game = new();

    public RaidTests()
    {
        _game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        _game.ChooseHero();
    }

    public void Dispose() => _game.Dispose();

    /// <summary>The score that has been counted blow by blow is the one that the log has, and nobody was waited for in vain.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(9)]
    public void What_is_shown_is_worth_what_the_log_says(int seed)
    {
        var fight = Fight(seed);
        var began = Clock.Game;
        RaidStage.instance.Play(fight);
        var hud = Widget.Find<WorldBossBattle>();
        var result = Widget.Find<WorldBossResultPopup>();
        _game.Host.Until(() => result.IsActive(), limit: 2000);
        Console.WriteLine($"SEED {seed}: {(Clock.Game - began).TotalSeconds} s, {fight.Log.Count} steps");
        Assert.Equal($"{fight.DamageDealt:N0}", hud.progressBar.scoreText.Text);
        Assert.Equal($"{fight.DamageDealt:N0}", result.scoreText.Text);
        Assert.DoesNotContain(_game.Host.Notes, note => note.Contains("Timeout") || note.Contains("in vain"));
    }

    private static RaidFight Fight(int seed)
    {
        var raid = ShippedFights.Raid(seed);
        return new(raid.BossId, raid.Log, ShippedFights.Duellist(seed), raid.DamageDealt);
    }
}
