namespace Velmora.Game.Battle;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Game.Effects;
using Velmora.Model;
using Player = Velmora.Game.Character.Player;

/// <summary>The fighters of a stage, and whose turn it is.</summary>
public sealed partial class Stage
{
    /// <summary>Monsters come from beyond the edge of the screen.</summary>
    private const float SpawnOffset = 8;

    private const double SkillDelay = 0.1;

    /// <summary>
    /// The way between two monsters of a wave is a share of their widths, but no less than a bar of life is long, and no more than lets
    /// three of them stand on the screen.
    /// </summary>
    private const float Spacing = 0.44f, LeastSpacing = 1.2f, MostSpacing = 1.75f;

    /// <summary>
    /// How far behind the hero the first and the last monster of a wave stand. All look to the left: whoever is nearer covers the back of
    /// the one before, and never a face.
    /// </summary>
    private const float FirstDepth = 0.34f, LastDepth = -0.12f;

    /// <summary>
    /// A monster as broad as this would hide the one before it: it stands behind them all, and further aside. A boss stands no higher than
    /// he must, for his bar of life has to stay below the boards.
    /// </summary>
    private const float Broad = 3.1f, BroadDepth = 0.66f, BossDepth = 0.36f, Aside = 0.35f;

    private readonly List<Actor> _actors = [];

    /// <summary>The player's hero in this fight.</summary>
    public Player? SelectedPlayer { get; private set; }

    public IEnumerable<Actor> Actors => _actors.Where(actor => actor.IsActive);

    public bool IsAnybodyActing => Actors.Any(actor => actor.IsAlive && actor.Actions.HasAction);

    private IEnumerable<StageMonster> Monsters => Actors.OfType<StageMonster>();

    public IEnumerable<Actor> FoesOf(Actor actor) => Actors.Where(other => other.IsAlive && other.Direction != actor.Direction);

    /// <summary>The figure of a fighter in the log.</summary>
    public Actor? GetActor(CharacterBase model) => Actors.FirstOrDefault(actor => actor.Model.Id == model.Id);

    /// <summary>Waits for the fighter's turn, lets him go near and act, and then shows the buffs of his targets.</summary>
    internal Co CoSkill(Actor actor, ActionParams action)
    {
        if (action.Blows is [{ Turn: > 0 and var turn }, ..])
        {
            yield return Wait.Until(() => WaveTurn >= turn, 5, $"turn {turn}");
            if (WaveTurn < turn)
            {
                QmDebug.LogWarning($"Time out. waveTurn: {WaveTurn}, infosFirstWaveTurn: {turn}");
            }
        }

        if (FarFoe(actor) is { } enemy)
        {
            actor.StartRun();
            yield return Wait.Until(
                () => !enemy.IsAlive || actor.TargetInAttackRange(enemy), 2,
                $"{actor.SceneObject.Name} to reach {enemy.SceneObject.Name}. Time out. character: {actor.Model.Id}, enemy: {enemy.Model.Id}");
        }

        actor.StopRun();
        yield return Wait.Run(action.Play());
        foreach (var blow in action.Buffs.Concat(action.Blows))
        {
            actor.TargetOf(blow)?.See(blow);
        }

        foreach (var target in action.Buffs.Concat(action.Blows).Select(actor.TargetOf).OfType<Actor>().Distinct())
        {
            target.UpdateBuffVfx();
        }

        yield return Wait.Seconds(SkillDelay);
        if (FarFoe(actor) is not null)
        {
            actor.StartRun();
        }
    }

    /// <summary>Gives a fighter the values that he has at this step of the log.</summary>
    private Actor? Update(CharacterBase model)
    {
        var actor = GetActor(model);
        actor?.Set(model, updateCurrentHp: false);
        return actor;
    }

    /// <summary>The foe to whom a fighter has to run; null when one is in reach, and for whoever has fallen.</summary>
    private Actor? FarFoe(Actor actor) =>
        actor.IsAlive && FoesOf(actor).MinBy(foe => foe.Transform.Position.X * actor.Direction) is { } foe
            && !actor.TargetInAttackRange(foe)
            ? foe
            : null;

    private T AddActor<T>(CharacterBase model, Vector3 place)
        where T : Actor
    {
        var actor = ObjectPool.Instance.Get<T>(place)!;
        ((Actor)actor).Model = model;
        actor.SceneObject.Name = model is Enemy { RowData.Id: var id } ? $"{id}" : typeof(T).Name;
        actor.Transform.LocalScale = new(SizeOf(actor), SizeOf(actor), 1);
        _actors.Add(actor);
        actor.TimeScale = PaceOf(actor);
        actor.StandOn(Transform);
        actor.Set(model, updateCurrentHp: true);
        return actor;
    }

    /// <summary>Monsters are quicker in all that they do, but run no faster.</summary>
    private float PaceOf(Actor actor) => AnimationTimeScaleWeight * (actor is StageMonster ? 1.2f : 1);

    private static float SizeOf(Actor actor) => actor is StageMonster ? 1 : 1.08f;

    private void RemoveActors()
    {
        foreach (var actor in Actors.ToArray())
        {
            actor.SceneObject.SetActive(false);
        }

        foreach (var foe in SceneObject.GetAllInChildren<BreakthroughCharacter>())
        {
            foe.SceneObject.SetActive(false);
        }

        _actors.Clear();
        SelectedPlayer = null;
    }

    private Co Spawn(IReadOnlyList<Enemy> enemies)
    {
        var room = Math.Min(1, 2f / (enemies.Count - 1));
        StageMonster? before = null;
        for (var i = 0; i < enemies.Count; i++)
        {
            enemies[i].SpawnIndex = i;
            var depth = float.Lerp(FirstDepth, LastDepth, enemies.Count > 1 ? i / (enemies.Count - 1f) : 0.5f);
            Vector3 place = new(SelectedPlayer!.Transform.Position.X + SpawnOffset, Floor + depth, 0);
            var monster = AddActor<StageMonster>(enemies[i], place);
            if (before is not null)
            {
                var way = Math.Clamp((before.Breadth + monster.Breadth) * Spacing, LeastSpacing, MostSpacing) * room;
                var isBoss = enemies[i].Id == Boss?.Id;
                var isBroad = monster.Breadth > Broad;
                monster.Transform.Position = place with
                {
                    X = before.Transform.Position.X + way + (isBroad && !isBoss ? Aside : 0),
                    Y = !isBroad ? place.Y : Floor + (isBoss ? BossDepth : BroadDepth),
                };
                monster.StandOn(Transform);
            }

            before = monster;
            yield return Wait.Seconds(PresentationRandom.Range(0, 0.2f));
        }
    }
}
