/*
 * Keeps copies in lists by the name of their template, and counts a copy as free when it exists
 * but is hidden. A request goes to Take first; if nothing is free and making is allowed, Create
 * adds copies through Add and takes again. Templates are read from List when the component is
 * created, while copies are made only on demand or by PrepareAsync.
 */
namespace Velmora.Game.Effects;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Character;

/// <summary>The one pool of all fights: their effects, and all who fight.</summary>
public sealed class ObjectPool : ComponentSingleton<ObjectPool>, IObjectPool
{
    /// <summary>
    /// May hold names that List lacks, because Add accepts any template; Create then makes more
    /// from the template kept with the copies.
    /// </summary>
    private readonly Dictionary<string, Copies> _objects = [];
    private Dictionary<string, PoolData> _templates = [];

    /// <summary>What the pool makes by itself when it is asked for.</summary>
    public List<PoolData> List { get; } =
    [
        PoolData.Of(() => new Player(Stage.Instance)),
        PoolData.Of(() => new EnemyPlayer(Stage.Instance)),
        PoolData.Of(() => new StageMonster(Stage.Instance)),
        PoolData.Of(() => new BreakthroughCharacter()),
        PoolData.Of(() => new PrologueCharacter()),
        PoolData.Of(() => new ArenaCharacter(Battle.Arena.Instance)),
        PoolData.Of(() => new RaidPlayer(RaidStage.Instance)),
        PoolData.Of(() => new RaidBoss(RaidStage.Instance)),
        .. new[] { "Skills", "Buffs", "Effects" }.SelectMany(Assets.Label).Select(name => new PoolData(name, () => VFX.Make(name))),
    ];

    /// <summary>Begins without any copies.</summary>
    public void Initialize()
    {
        // Names must differ across the whole list, effects and fighters alike, since a repeated
        // key throws here.
        _templates = List.ToDictionary(template => template.Name);
        _objects.Clear();
    }

    public SceneObject? Add(PoolData template, int count)
    {
        if (!_objects.TryGetValue(template.Name, out var copies))
        {
            // The first template given for a name stays with its list, even if a later call brings
            // another.
            _objects[template.Name] = copies = new(template);
        }

        SceneObject? first = null;
        for (var i = 0; i < count; i++)
        {
            var copy = template.Template();
            // Hidden before it joins the list, because Take regards a shown copy as in use.
            copy.SetActive(false);
            copies.Add(Scene.Place(copy, Transform));
            first ??= copy;
        }

        return first;
    }

    /// <summary>
    /// Asks for a new copy only if the type has a template, so an unknown type yields null without
    /// the error that Create logs.
    /// </summary>
    public T? Get<T>(Vector3 position)
        where T : Component => Get(typeof(T).Name, create: _templates.ContainsKey(typeof(T).Name), position)?.Get<T>();

    public SceneObject? Get(string name, bool create, Vector3 position) =>
        Take(name, position) ?? (create ? Create(name, position) : null);

    public bool Remove<T>(SceneObject copy)
        where T : Component
    {
        if (!_objects.TryGetValue(typeof(T).Name, out var copies))
        {
            return false;
        }

        copy.Destroy();
        return copies.Remove(copy);
    }

    public void ReleaseAll() => ReleaseExcept([]);

    /// <summary>Hides all copies but these, and takes them back: the place where they stand may be destroyed.</summary>
    public void ReleaseExcept(IReadOnlyCollection<SceneObject> keep)
    {
        // Copies destroyed elsewhere can still be in the lists, so they are passed over.
        foreach (var copy in _objects.Values.SelectMany(copies => copies).Where(copy => copy.Exists).Except(keep))
        {
            copy.SetActive(false);
            Scene.Place(copy, Transform);
        }
    }

    /// <summary>Keeps one of each kind.</summary>
    public void RemoveAllExceptFirst()
    {
        foreach (var copies in _objects.Values.Where(copies => copies.Count > 1))
        {
            // Copies in use are destroyed too: of four, those at 1 to 3 go and the one at 0 stays.
            copies.Skip(1).ToList().ForEach(copy => copy.Destroy());
            copies.RemoveRange(1, copies.Count - 1);
        }
    }

    /// <summary>Makes the first effects of these names, so that the first blow does not wait for them.</summary>
    public async Task PrepareAsync(IEnumerable<string> names)
    {
        string[] missing = [.. names.Where(name => !_objects.ContainsKey(name))];
        // Loading comes before Add, because making an effect loads its data synchronously. A name
        // without a template throws in the lookup that follows.
        await Task.WhenAll(missing.Select(Assets.LoadAsync<Effect>));
        foreach (var template in missing.Select(name => _templates[name]))
        {
            Add(template, template.InitCount);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Initialize();
    }

    private SceneObject? Take(string name, Vector3 position)
    {
        // Null means either that the name has no list yet or that all its copies are shown or
        // destroyed.
        if (_objects.GetValueOrDefault(name)?.Find(copy => copy is { Exists: true, ActiveSelf: false }) is not { } free)
        {
            return null;
        }

        Scene.Place(free, Transform); // it may still stand where it was used last
        // Moved while still hidden, so that whatever starts on showing starts at the new place.
        free.Transform.Position = position;
        free.SetActive(true);
        return free;
    }

    private SceneObject? Create(string name, Vector3 position)
    {
        if (_templates.TryGetValue(name, out var template))
        {
            Add(template, template.AddCount);
        }
        else if (_objects.TryGetValue(name, out var copies))
        {
            Add(copies.Template, 1);
        }

        // Taken anew rather than using what Add returns, since Take also sets the position and
        // shows the copy.
        var made = Take(name, position);
        if (made is null)
        {
            QmDebug.LogError($"Set `{name}` first in ObjectPool.");
        }

        return made;
    }

    private sealed class Copies(PoolData template) : List<SceneObject>
    {
        public PoolData Template => template;
    }
}
