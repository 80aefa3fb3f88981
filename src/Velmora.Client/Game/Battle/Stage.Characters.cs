namespace Velmora.Game.Battle;

using System.Numerics;
using Velmora.Engine;
using Velmora.Game.Character;
using Velmora.Model;
using Player = Velmora.Game.Character.Player;

/// <summary>The fighters of a stage, and whose turn it is.</summary>
public sealed partial class Stage
{
    /// <summary>Monsters come from beyond the edge of the screen.</summary>
    private const float SpawnOffset = 8;

    private const double SkillDelay = 0.1;

    /// <summary>The place of each monster of a wave, from where the wave appears.</summary>
    private static readonly Vector2[] SpawnPoints =
        [new(0, 0), new(1.3f, 0.34f), new(2.6f, -0.12f), new(3.8f, 0.26f), new(5f, 0.02f), new(6.1f, 0.34f)];

    private readonly List<Actor> _actors = [];

    /// <summary>The player's hero in this fight.</summary>
    public Player? SelectedPlayer { get; private set; }

    public IEnumerable<Actor> Actors => _actors.Where(actor => actor.Exists);

    public bool IsAnybodyActing => Actors.Any(actor => actor.IsAlive && actor.Actions.HasAction);

    private IEnumerable<StageMonster> Monsters => Actors.OfType<StageMonster>();

    public IEnumerable<Actor> FoesOf(Actor actor) => Actors.Where(other => other.IsAlive && other.Direction != actor.Direction);

    /// <summary>The figure of a fighter in the log, who now has the values of this step.</summary>
    public Actor? GetActor(CharacterBase model)
    {
        var found = Actors.FirstOrDefault(actor => actor.Model.Id == model.Id);
        found?.Set(model, updateCurrentHp: false);
        return found;
    }

    /// <summary>Waits for the fighter's turn, lets him go near and act, and then shows the buffs of his targets.</summary>
    internal Co CoSkill(Actor actor, ActionParams action)
    {
        if (action.Blows is [{ Turn: > 0 and var turn }, ..])
        {
            yield return Wait.Until(() => WaveTurn >= turn, 5, $"turn {turn}");
        }

        if (NearestFoe(actor) is { } enemy && !actor.TargetInAttackRange(enemy))
        {
            actor.StartRun();
            yield return Wait.Until(
                () => !enemy.IsAlive || actor.TargetInAttackRange(enemy), 2, $"{actor.SceneObject.Name} to reach {enemy.SceneObject.Name}");
        }

        actor.StopRun();
        yield return Wait.Run(action.Play());
        foreach (var target in action.Buffs.Concat(action.Blows).Select(actor.TargetOf).OfType<Actor>().Distinct())
        {
            target.UpdateBuffVfx();
        }

        yield return Wait.Seconds(SkillDelay);
        if (NearestFoe(actor) is { } next && !actor.TargetInAttackRange(next))
        {
            actor.StartRun();
        }
    }

    private Actor? NearestFoe(Actor actor) => FoesOf(actor).MinBy(foe => foe.Transform.Position.X * actor.Direction);

    private T AddActor<T>(T actor, CharacterBase model, Vector3 place)
        where T : Actor
    {
        ((Actor)actor).Model = model;
        SceneObject made = new(model is Enemy { RowData.Id: var id } ? $"{id}" : typeof(T).Name, actor);
        made.Transform.Position = place;
        made.Transform.LocalScale = new(SizeOf(actor), SizeOf(actor), 1);
        _actors.Add(actor);
        actor.TimeScale = AnimationTimeScaleWeight;
        Scene.Place(made, Transform);
        actor.Set(model, updateCurrentHp: true);
        return actor;
    }

    private static float SizeOf(Actor actor) => actor is StageMonster ? 1 : 1.08f;

    private void RemoveActors()
    {
        foreach (var actor in Actors.ToArray())
        {
            actor.SceneObject.Destroy();
        }

        _actors.Clear();
        SelectedPlayer = null;
    }

    private Co Spawn(IReadOnlyList<Enemy> enemies)
    {
        for (var i = 0; i < enemies.Count; i++)
        {
            enemies[i].SpawnIndex = i;
            var point = SpawnPoints[i % SpawnPoints.Length];
            AddActor(
                new StageMonster(this), enemies[i], new(SelectedPlayer!.Transform.Position.X + SpawnOffset + point.X, Floor + point.Y, 0));
            yield return Wait.Seconds(PresentationRandom.Range(0, 0.2f));
        }
    }
}
