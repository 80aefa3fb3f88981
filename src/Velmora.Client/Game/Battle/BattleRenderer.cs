namespace Velmora.Game.Battle;

using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Lookup;
using Velmora.UI;

/// <summary>Hands a battle that the chain has decided to the stage that shows it.</summary>
public sealed class BattleRenderer
{
    private static readonly RunLocal<BattleRenderer> Held = new(() => new());

    private readonly HashSet<string> _loaded = [];
    private object? _offered;

    /// <summary>A battle is there to be seen. A screen that will show it says so with <see cref="Take"/>.</summary>
    public event Action<StageFight>? OnPrepareStage;

    /// <inheritdoc cref="OnPrepareStage"/>
    public event Action<ArenaFight>? OnPrepareArena;

    /// <inheritdoc cref="OnPrepareStage"/>
    public event Action<RaidFight>? OnPrepareRaid;

    /// <summary>The figures and the ground of a battle are loaded.</summary>
    public event Action<StageFight>? OnStageStart;

    public static BattleRenderer Instance => Held.Value;

    /// <summary>
    /// From the press of the start button until the player is back in the lobby. Equipment and most roads are closed meanwhile.
    /// </summary>
    public ReactiveValue<bool> IsOnBattle { get; } = new(false);

    /// <summary>When no screen takes the battle, it is over at once: there is nothing to see.</summary>
    public void PrepareStage(StageFight fight) => Offer(fight, OnPrepareStage);

    /// <inheritdoc cref="PrepareStage"/>
    public void PrepareArena(ArenaFight fight) => Offer(fight, OnPrepareArena);

    /// <inheritdoc cref="PrepareStage"/>
    public void PrepareRaid(RaidFight fight) => Offer(fight, OnPrepareRaid);

    public void Take(object fight)
    {
        if (ReferenceEquals(_offered, fight))
        {
            _offered = null;
        }
    }

    /// <summary>
    /// Waits for all who fight and for their ground, then lets the stage begin. When the screen that waits goes
    /// before, there is nothing to see, and the battle is over.
    /// </summary>
    public Co LoadStageResources(StageFight fight)
    {
        var isReady = false;
        try
        {
            ReleaseMonsterResources();
            yield return ObjectPool.Instance.PrepareAsync([.. Assets.Label("Skills"), .. Assets.Label("Buffs")]);
            foreach (var id in fight.Log.GetMonsterIds())
            {
                var name = $"{id}";
                yield return Assets.LoadAsync<PuppetData>(name);
                _loaded.Add(name);
                Canvas.Prepare(StageMonster.FigureOf(id));
            }

            Stage.Instance.SetGround(fight);
            DrawHardBlows();
            yield return null;
            yield return Wait.Until(() => DrawAhead.IsDone, 5, "the ground to be drawn");
            isReady = true;
        }
        finally
        {
            if (!isReady)
            {
                ConcludeUnseen();
            }
        }

        OnStageStart?.Invoke(fight);
    }

    public void ReleaseMonsterResources()
    {
        foreach (var name in _loaded)
        {
            Assets.Release(name);
        }

        _loaded.Clear();
    }

    /// <summary>Has the signs of critical and area blows drawn, so that the first ones do not come without them.</summary>
    internal static void DrawHardBlows()
    {
        foreach (var sign in (HudWidget[])[Widget.Create<CriticalText>(), Widget.Create<AreaAttackCutscene>()])
        {
            Canvas.Prepare(sign.SceneObject);
            sign.Close();
        }
    }

    private static void ConcludeUnseen() => ActionRenderHandler.Instance.Battle.OverAsync().Forget("a battle that nobody shows");

    private void Offer<T>(T fight, Action<T>? screens)
        where T : class
    {
        _offered = fight;
        screens?.Invoke(fight);
        if (_offered is not null)
        {
            _offered = null;
            ConcludeUnseen();
        }
    }
}
