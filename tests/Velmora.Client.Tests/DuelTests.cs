/*
 * Plays arena duels inside a simulated game and checks what the screen shows against the fight
 * log, the expected numbers and the requests sent. The constructor prepares the game and points
 * the arena client at a host name whose battle answers Judge supplies. One test plays whole fights
 * to their result popup. The tests of blows and cures use FaceEachOther, which sets up two idle
 * fighters, and then start single routines on them. Time moves only as the tests drive the host,
 * so each wait has a limit.
 */
namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Skill;
using Velmora.Tests;
using Velmora.Tests.Battle;
using Velmora.UI;

/// <summary>
/// xUnit makes a new instance for each case, so each one gets its own TestGame and disposes of it
/// afterwards.
/// </summary>
public sealed class DuelTests : IDisposable
{
    private readonly TestGame _game = new();

    public DuelTests()
    {
        _game.Agent.Answer("get_PrivateKey", _ => new PrivateKey());
        _game.ChooseHero();
        ApiClients.Instance.Initialize(new() { ArenaServiceHost = "http://arena" });
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Both stand as the log has them at its end, and nobody was waited for in vain.</summary>
    [Theory]
    [InlineData(1, 6)]
    [InlineData(101, 100, Explicit = true)]
    public void What_is_shown_ends_as_the_log_does(int first, int count)
    {
        // The extra text begins with a comma because Judge pastes it directly behind the status
        // value.
        Judge("SUCCESS", ",\"myScore\":1020,\"myScoreChange\":20");
        var arena = Arena.Instance;
        var result = Widget.Find<RankingBattleResultPopup>();
        foreach (var seed in Enumerable.Range(first, count))
        {
            ArenaFight fight = new(
                ShippedFights.Arena(seed), ShippedFights.Duellist(seed), ShippedFights.Duellist(seed + 1),
                GameWorld.Avatar(1), GameWorld.Avatar(2));
            fight.Player.Costumes.Add((Costume)ItemFactory.CreateItem(
                ShippedTables.All.CostumeItemSheet.Values.First(row => row.ItemSubType == ItemSubType.Title), new Libzarn.Action.Random(1)));
            // Lives gets a function instead of the two fighters, because it is set up before Enter
            // has put this fight on the stage.
            Lives lives = new(() => [arena.Me, arena.Enemy]);
            lives.Follow(fight.Log);
            arena.Enter(fight);
            _game.Host.Until(
                () =>
                {
                    lives.See();
                    return result.IsActive();
                },
                limit: 600);
            // The seed stands on both sides so that a failure names the fight it happened in.
            Assert.Equal((seed, string.Empty), (seed, lives.Tell()));
            Assert.Equal((seed, fight.Log.Result is ArenaLog.ArenaResult.Win), (seed, result.VictoryImageContainer.SceneObject.ActiveSelf));
            // The popup tells the score before the fight and the change: 1020 - 20 = 1,000, then
            // +20.
            Assert.Equal("1,000 (+20)", result.ScoreText.PlainText);
            Assert.Empty(MainCanvas.Instance.SceneObject.GetAllInChildren<HudContainer>()); // no title without its hero
            // The wait above ends when this popup is active, so one left open would end the next
            // fight's wait at once.
            result.Close(ignoreCloseAnimation: true);
            arena.Leave();
        }

        Assert.DoesNotContain(_game.Host.Notes, note => note.Contains("Timeout") || note.Contains("in vain"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_great_blow_of_an_area_attack_is_the_last_but_one(bool isCritical)
    {
        var arena = FaceEachOther();
        var enemy = arena.Enemy!;
        var life = enemy.CurrentHp;
        // Each harm is a different power of two, so any sum of lost life tells exactly which blows
        // have landed; all five make 31.
        arena.StartRoutine(arena.Me!.CoAreaAttack([.. new[] { 1, 2, 4, 8, 16 }.Select(harm => new Blow(
            enemy.Model, harm, isCritical, SkillCategory.AreaAttack, 1, ElementalType.Fire, SkillTargetType.Enemies, null, true, null))]));
        long? lost = null;
        _game.Host.Until(
            () =>
            {
                // Only the first sighting of the playing finisher is kept; until then the value
                // stays null and is tried again at each poll.
                lost ??= ObjectPool.Instance.SceneObject.GetAllInChildren<VFX>()
                    .Any(effect => effect.IsPlaying && effect.SceneObject.Find("finisher") is { ActiveSelf: true })
                    ? life - enemy.CurrentHp
                    : null;
                return life - enemy.CurrentHp == 31;
            },
            limit: 10);
        // 15 is 1 + 2 + 4 + 8: four blows had landed and the one of 16 was still to come.
        Assert.Equal(15, lost);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(12, "12")]
    public void Only_a_cure_that_gives_something_is_told(int life, params string[] told)
    {
        var arena = FaceEachOther();
        arena.StartRoutine(arena.Me!.CoHealWithoutAnimation(
            [new(arena.Me.Model, life, false, SkillCategory.Heal, 1, ElementalType.Normal, SkillTargetType.Self, null, true, null)]));
        _game.Host.Advance(0.1);
        Assert.Equal(
            told,
            MainCanvas.Instance.SceneObject.GetAllInChildren<DamageText>()
                .Select(number => number.Labels[(int)DamageText.TextGroupState.Heal].Text));
    }

    [Theory]
    [InlineData("TRACKING", 14, 17)]
    [InlineData("SUCCESS", 1, 0)]
    [InlineData("NO_REMAINING_TICKET", 1, 0)]
    public async Task The_arena_is_asked_until_it_knows_but_not_for_ever(string status, int questions, double seconds)
    {
        Judge(status);
        _game.Host.ExpectError("[Arena]");
        var began = Clock.Game;
        var asked = Arena.PollBattleResponse(GameWorld.Avatar(1));
        // The host must be driven for the polling to get on; the await further down merely unwraps
        // a finished task.
        _game.Host.Until(() => asked.IsCompleted, limit: 30);
        Assert.Equal(
            questions,
            _game.Host.Recorded.Web.Requests.Count(request => request.Url.StartsWith("http://arena/battle", StringComparison.Ordinal)));
        Assert.InRange((Clock.Game - began).TotalSeconds, seconds, seconds + 1);
        Assert.Equal(status == "SUCCESS", await asked is not null);
    }

    /// <summary>Two who wait for what the test lets them do.</summary>
    private Arena FaceEachOther()
    {
        // The log holds nothing but the two spawns, so playing ends soon and leaves both fighters
        // standing for the test's own routines.
        ArenaLog log = new();
        log.Events.AddRange(ShippedFights.Arena(1).OfType<ArenaSpawnCharacter>());
        var arena = Arena.Instance;
        arena.Enter(new(log, ShippedFights.Duellist(1), ShippedFights.Duellist(2), default, default) { IsTrial = true });
        _game.Host.Until(() => !arena.IsPlaying, limit: 30);
        return arena;
    }

    /// <summary>
    /// With two dollar signs only double braces insert values, and single ones are plain JSON.
    /// </summary>
    private void Judge(string status, string more = "") =>
        _game.Host.Recorded.Web.Answer("http://arena/battle", $$"""{"id":0,"battleStatus":"{{status}}"{{more}}}""");
}
