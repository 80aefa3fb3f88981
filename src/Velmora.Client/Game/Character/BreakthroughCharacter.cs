namespace Velmora.Game.Character;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;

/// <summary>A foe who is run down by a hero on his way past floors.</summary>
public sealed class BreakthroughCharacter : Character
{
    private const float Gap = 1.6f, FirstGap = 9.5f;

    private bool _isThrown;

    /// <summary>In the air it would turn with the figure.</summary>
    protected override bool HasGround => !_isThrown;

    /// <summary>The hero runs down all of these foes.</summary>
    public static Co CoSweep(Player hero, IEnumerable<int> characterIds, Transform stage)
    {
        var place = hero.Transform.Position + new Vector3(FirstGap, 0, 0);
        List<BreakthroughCharacter> standing = [];
        foreach (var id in characterIds)
        {
            var made = ObjectPool.Instance.Get<BreakthroughCharacter>(place)!;
            Scene.Place(made.SceneObject, stage);
            made.Show(StageMonster.FigureOf(id));
            standing.Add(made);
            place.X += Gap;
        }

        hero.StartRun();
        foreach (var next in standing)
        {
            yield return Wait.Until(
                () => hero.Transform.Position.X + hero.Reach >= next.Transform.Position.X - next.Reach,
                10, "the hero to run");
            next.Fly();
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        _isThrown = false;
    }

    private void Fly()
    {
        if (Stage.Instance.StageSkipCritical)
        {
            ActionCamera.Instance.Shake();
        }

        AudioController.Instance.PlaySfx(SfxCode.AdventureBossMonCollision);
        VFXController.CreateAndChaseCam("AdventureBossSweepAttackVFX", Transform.Position + new Vector3(-0.2f, 0.8f, 0));
        Play(CharacterAnimation.Type.Die);
        _isThrown = true;
        SetSeen(true);
        Transform.Move(Transform.Position + new Vector3(16, 6, 0), 4.8f).Ease(Ease.OutExpo);
        Transform.Rotate(360, 2.2f).Ease(Ease.OutExpo);
        LeaveAfter(1);
    }
}
