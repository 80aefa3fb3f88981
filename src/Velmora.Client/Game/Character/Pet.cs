namespace Velmora.Game.Character;

using System.Numerics;
using Velmora.Art;
using Velmora.Engine;

/// <summary>The companion beside a hero. Now and then it does something of its own.</summary>
public sealed class Pet : Component
{
    /// <summary>Where the pet stands when its hero has fallen: past his feet, since he falls to where it stood.</summary>
    private static readonly Vector3 Guard = new(0.9f, -0.05f, 0);

    private const float AnimatorTimeScale = 1.2f;

    private readonly Puppet _puppet;
    private Character? _hero;
    private SceneObject? _basket;
    private Routine? _later;

    private Pet(Puppet puppet) => _puppet = puppet;

    /// <summary>How far beside its hero a pet stands: as far as his tail asks for, but in the picture.</summary>
    private const float Near = 1.15f, Far = 1.55f;

    /// <summary>The chosen companion of a hero in a fight. It runs beside him, or rides on the back of a full costume.</summary>
    public static Pet? Of(Character hero)
    {
        var pet = Create(Game.Instance.SavedPetId, hero.Transform);
        if (pet is null)
        {
            return null;
        }

        pet._hero = hero;
        if (hero.Figure?.Get<Puppet>() is { } costume)
        {
            pet.Ride(costume);
        }
        else if (hero.Figure is { } figure)
        {
            var tail = figure.GetAllInChildren<Puppet>().Max(part => part.Reach().Left);
            pet.Transform.LocalPosition = pet.Transform.LocalPosition with { X = -Math.Clamp(tail + 0.35f, Near, Far) };
        }

        return pet;
    }

    /// <summary>Lets it ride in a basket on the back of a full costume.</summary>
    public void Ride(Puppet costume)
    {
        _puppet.SortingOrder = 0; // capes and wings would hide it
        Transform.LocalScale = new(0.55f, 0.55f, 1);
        SceneObject.Add(new BoneFollower { Puppet = costume, Bone = "chest", Offset = new(-0.5f, 0.2f) });
        _basket = Scene.Place(new("Basket", new Puppet { Data = Assets.Load<PuppetData>(FigureNames.Basket)! }), Transform);
    }

    /// <param name="petId">The pet; without an id there is none.</param>
    /// <param name="owner">The part with which the pet moves.</param>
    /// <param name="isBeside">Whether the place is that of a hero, and not its own.</param>
    public static Pet? Create(int? petId, Transform owner, bool isBeside = true)
    {
        if (petId is not { } id)
        {
            return null;
        }

        if (Assets.Load<PuppetData>(FigureNames.Pet(id)) is not { } data)
        {
            QmDebug.LogError($"There is no figure \"{FigureNames.Pet(id)}\".");
            return null;
        }

        Puppet puppet = new() { Data = data, TimeScale = AnimatorTimeScale, SortingOrder = isBeside ? -1 : 0 }; // never before its hero
        var pet = new Pet(puppet);
        var place = Scene.Place(new($"Pet {id}", puppet, pet), owner).Transform;
        if (isBeside)
        {
            place.LocalPosition = new(-Near, 0.1f, 0);
            place.LocalScale = new(0.85f, 0.85f, 1);
        }

        return pet;
    }

    /// <summary>Special, Interaction, BattleStart or BattleEnd; then it rests again.</summary>
    public void Play(string clip)
    {
        _puppet.Tracks.Set(0, clip, loop: false);
        _puppet.Tracks.Queue(0, "Idle", loop: true);
    }

    /// <summary>Plays a clip after a while, in place of one that still waits.</summary>
    public void DelayedPlay(string clip, double seconds)
    {
        _later?.Stop();
        _later = StartRoutine(Wait());

        Co Wait()
        {
            yield return Engine.Wait.Seconds(seconds);
            Play(clip);
        }
    }

    protected override void OnActivated()
    {
        _puppet.Tracks.Set(0, "Idle", loop: true);
        StartRoutine(Live());
    }

    protected override void OnFrame()
    {
        if (_hero?.Playing == CharacterAnimation.Type.Die)
        {
            _hero = null;
            StandGuard();
        }
    }

    private void StandGuard()
    {
        SceneObject.Get<BoneFollower>()?.Enabled = false;
        _basket?.SetActive(false);
        _puppet.SortingOrder = 0;
        Tween.To(() => Transform.LocalPosition, value => Transform.LocalPosition = value, Guard, 0.4f).On(this);
    }

    private Co Live()
    {
        while (true)
        {
            yield return Wait.Seconds(PresentationRandom.Range(5, 20));
            Play("Special");
        }
    }
}
