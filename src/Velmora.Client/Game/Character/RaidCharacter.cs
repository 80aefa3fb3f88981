namespace Velmora.Game.Character;

using System.Numerics;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model;
using Velmora.Model.Skill;
using Velmora.UI;

/// <summary>One of the two in a raid: the hero or the great beast. Both stay where they are.</summary>
public abstract class RaidCharacter(RaidStage stage) : Rival
{
    protected const float Speed = 1.2f;

    private readonly LifeOverhead _life = new();

    protected static WorldBossBattle Hud => Widget.Find<WorldBossBattle>();

    public bool IsActing => Actions.HasAction;

    protected RaidStage Stage => stage;

    /// <summary>How far to the right the bar of life stands.</summary>
    protected virtual float BarX => 0;

    public virtual void Spawn(CharacterBase model)
    {
        Model = model;
        CurrentHp = model.HP;
    }

    protected override Co Act(ActionParams action) => action.Play();

    /// <summary>The picture of a raid moves only with its scenes.</summary>
    protected override void Shake()
    {
    }

    protected override Co Strike(CharacterAnimation.Type move, System.Action land)
    {
        yield return Wait.Run(StrikeHome(move));
        land();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        Actions.Next();
    }

    protected override void OnLifeChanged() => _life.Show(Model, CurrentHp);

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        _life.Follow(Transform, HUDOffset with { X = BarX }, IsAlive && !stage.IsCutscenePlaying && stage.Boss is { IsThere: true });
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        _life.Remove();
    }
}

/// <summary>The hero before the great beast.</summary>
public sealed class RaidPlayer(RaidStage stage) : RaidCharacter(stage)
{
    public override Rival? Opponent => Stage.Boss;

    protected override bool IsOurs => true;

    public void Init(ArenaPlayerDigest digest)
    {
        TimeScale = Speed;
        Dress(digest, ActionManager.Hero, hasPet: true);
    }

    protected override void CountCombo(Blow blow)
    {
        if (blow.Category == SkillCategory.NormalAttack && blow.Target is Enemy)
        {
            Hud.ShowComboText(blow.Effect > 0);
        }
    }
}

/// <summary>The great beast. It is hurt at its breast, and what its skills do comes blow by blow while they are seen.</summary>
public sealed class RaidBoss(RaidStage stage) : RaidCharacter(stage)
{
    private readonly Queue<Blow> _skill = [];
    private Puppet? _beast;
    private bool _isGift;

    public override Rival? Opponent => Stage.Player;

    protected override bool IsOurs => false;

    protected override float WoundHeight => HUDOffset.Y * 0.25f;

    protected override float BarX => 0.6f; // between the boards, and clear of every face

    protected override bool HasGround => false;

    protected override Vector3 Feet => Figure!.Transform.Position;

    public bool IsThere => Playing is not (CharacterAnimation.Type.Appear or CharacterAnimation.Type.Disappear);

    /// <param name="bossId">Names the beast's figure.</param>
    /// <param name="feet">The place of the feet, from the breast.</param>
    /// <param name="size">The size of the figure.</param>
    public void Init(int bossId, Vector3 feet, float size)
    {
        TimeScale = Speed;
        TintStrength = 0.25f; // sea and sky belong to its figure
        _beast = new() { Data = Assets.Load<PuppetData>($"{bossId}") ?? throw new FailedToLoadResourceException<PuppetData>($"{bossId}") };
        SceneObject figure = new($"{bossId}", _beast);
        figure.Transform.LocalPosition = feet;
        figure.Transform.LocalScale = new(size, size, 1);
        Play(CharacterAnimation.Type.Appear); // out of sight from the first frame on
        Show(figure);
    }

    /// <summary>Changes the beast's skin, which shows how often it has fallen.</summary>
    public void Wear(int wave) => _beast!.SetSkin(Art.Boss.Skin(wave));

    /// <summary>Prepares the blows of one skill, which land while its scene is shown.</summary>
    /// <param name="action">The blows of the skill, and the buffs that they leave.</param>
    /// <param name="isGift">All of it comes at the first moment.</param>
    public void Prepare(ActionParams action, bool isGift)
    {
        _isGift = isGift;
        foreach (var blow in action.Blows.Concat(action.Buffs))
        {
            _skill.Enqueue(blow);
        }
    }

    public void ReleaseAll()
    {
        while (_skill.TryDequeue(out var blow))
        {
            Release(blow);
        }
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        _skill.Clear();
    }

    protected override void Take(Blow blow, bool hasElement)
    {
        if (blow.Effect > 0)
        {
            Stage.AddScore(Math.Min(blow.Effect, CurrentHp));
        }

        base.Take(blow, hasElement);
    }

    protected override void OnLifeChanged()
    {
        base.OnLifeChanged();
        Hud.UpdateStatus(CurrentHp, Model.HP, Model.Buffs);
    }

    protected override void OnAnimatorEvent(string name)
    {
        base.OnAnimatorEvent(name);
        if (name != "AttackPoint")
        {
            return;
        }

        if (_isGift)
        {
            ReleaseAll();
        }
        else if (_skill.TryDequeue(out var blow))
        {
            Release(blow);
        }
    }
}
