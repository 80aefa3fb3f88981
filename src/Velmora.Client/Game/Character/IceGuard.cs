/*
 * Puts a guard figure on an owner, lets it thrust on call and takes it away again. Create builds
 * the scene object, and its activation starts Rise. Until Rise has waited out its 0.6 seconds,
 * Thrust does nothing, and the call is not made up for later. Leave plays the farewell and has the
 * object destroyed after that clip's length.
 */
namespace Velmora.Game.Character;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Game.Effects;

/// <summary>A figure that comes with a shield of ice, and thrusts at fighters with frostbite.</summary>
public sealed class IceGuard : Component
{
    private const double Rising = 0.6;

    private readonly Puppet _puppet;
    private bool _isUp;

    private IceGuard(Puppet puppet) => _puppet = puppet;

    public static IceGuard Create(Transform owner)
    {
        Puppet puppet = new() { Data = Assets.Load<PuppetData>(FigureNames.Visitor("narwhal"))! };
        var guard = new IceGuard(puppet);
        Scene.Place(new("IceGuard", puppet, guard), owner).Transform.LocalPosition = new(-0.75f, 1.9f, 0);
        return guard;
    }

    /// <summary>Thrusts at a fighter, unless the guard is still rising.</summary>
    public void Thrust()
    {
        if (_isUp)
        {
            Play("Casting");
            VFXController.Create("casting_water", Transform.Position);
        }
    }

    public void Leave()
    {
        // Without this, a Thrust during the farewell would put Casting in place of Disappear on
        // track 0.
        _isUp = false;
        _puppet.Tracks.Set(0, "Disappear", loop: false);
        SceneObject.Destroy(_puppet.LengthOf("Disappear"));
    }

    protected override void OnActivated() => StartRoutine(Rise());

    private Co Rise()
    {
        Play("Appear");
        yield return Wait.Seconds(Rising);
        _isUp = true;
    }

    private void Play(string clip)
    {
        _puppet.Tracks.Set(0, clip, loop: false);
        _puppet.Tracks.Queue(0, "Idle", loop: true);
    }
}
