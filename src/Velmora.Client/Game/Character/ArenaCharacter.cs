namespace Velmora.Game.Character;

using System.Numerics;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model;
using Velmora.Model.Skill;
using Velmora.UI;
using ArenaModel = Velmora.Model.ArenaCharacter;

/// <summary>One of the two fighters in the ring. He fights in its middle; his life is shown at the upper edge of the screen.</summary>
public sealed class ArenaCharacter(Arena arena) : Rival
{
    private const float Speed = 2.5f, Start = 4.4f, Gap = 0.45f;

    private readonly LifeOverhead _overhead = new();
    private bool _isEnemy;
    private bool _isReady;
    private System.Action? _landing;

    public override Rival? Opponent => _isEnemy ? arena.Me : arena.Enemy;

    /// <summary>Whether the fighter has something to act out, or a blow that has not landed yet.</summary>
    public bool IsActing => Actions.HasAction || _landing is not null;

    protected override bool IsOurs => !_isEnemy;

    protected override bool HasLoudWounds => _isEnemy;

    protected override float WoundHeight => HUDOffset.Y * 0.95f;

    protected override Vector3 ShatterOffset => new(0, 0.8f, 0);

    protected override bool HasShatterElement => false;

    protected override bool IsHeadFree => _overhead.IsBare;

    /// <summary>Puts the fighter at the edge of the ring.</summary>
    public void Init(ArenaPlayerDigest digest, Address avatar, bool isEnemy)
    {
        _isEnemy = isEnemy;
        IsFlipped = isEnemy;
        TimeScale = Speed;
        Transform.LocalPosition = new(isEnemy ? Start : -Start, Arena.Floor, 0);
        Dress(digest, avatar, hasPet: !isEnemy);
        _overhead.Bear(digest.Costumes);
    }

    /// <summary>Runs to the middle of the ring; no action begins before the fighter is there.</summary>
    public void Spawn(ArenaModel model)
    {
        Model = model;
        CurrentHp = model.HP;
        Widget.Find<ArenaBattle>().ShowStatus(_isEnemy);
        Run();
        Transform.MoveX((_isEnemy ? 1 : -1) * (Reach + Gap), 1).Ease(Ease.OutSine).OnComplete(() =>
        {
            StopRun();
            _isReady = true;
        });
    }

    public void Dead() => StartRoutine(Dying());

    protected override Co Act(ActionParams action)
    {
        yield return Wait.Run(LetFallingEnd(action));
        yield return Wait.Seconds(ActionDelay);
        yield return Wait.Run(arena.CoSkill(this, action));
    }

    protected override Co Strike(CharacterAnimation.Type move, System.Action land)
    {
        Begin(move, land);
        yield return Wait.Seconds(LengthOf(move));
    }

    protected override Co CastStrike(bool isCritical, System.Action land)
    {
        Begin(isCritical ? CharacterAnimation.Type.CriticalAttack : CharacterAnimation.Type.CastingAttack, land);
        yield return null;
    }

    protected override IEnumerable<Blow> LandingNow(IReadOnlyList<Blow> blows) =>
        blows.Where(blow => blow.Category != SkillCategory.NormalAttack || blow.Turn == arena.TurnNumber);

    protected override int LengthOfRound(IReadOnlyList<Blow> blows) => 2;

    protected override Combatant CuredBy(Blow blow) => TargetOf(blow)!;

    protected override void CountCombo(Blow blow)
    {
        if (blow is { Category: SkillCategory.NormalAttack, Target: ArenaModel { IsEnemy: true } })
        {
            Widget.Find<ArenaBattle>().ShowComboText(blow.Effect > 0);
        }
    }

    protected override void OnLifeChanged() => Widget.Find<ArenaBattle>().UpdateStatus(_isEnemy, CurrentHp, Model.HP, Model.Buffs);

    protected override void OnAnimatorEvent(string name)
    {
        base.OnAnimatorEvent(name);
        if (AttackEndCalled)
        {
            LandNow();
        }
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (IsIdle)
        {
            LandNow(); // the move had no hit point
        }

        if (_isReady)
        {
            Actions.Next();
        }
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        _overhead.Follow(Transform, HUDOffset, IsAlive);
    }

    protected override void OnActivated()
    {
        base.OnActivated();
        _isReady = false;
        _landing = null;
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        _overhead.Remove();
    }

    /// <summary>Begins a move whose blow lands at its hit point, whatever the routine does meanwhile.</summary>
    private void Begin(CharacterAnimation.Type move, System.Action land)
    {
        LandNow();
        AttackEndCalled = false;
        _landing = land;
        Play(move);
    }

    private void LandNow()
    {
        AttackEndCalled = false;
        var land = _landing;
        _landing = null;
        land?.Invoke();
    }

    private Co Dying()
    {
        ShowSpeech("PLAYER_LOSE");
        Flash(CharacterAnimation.Type.Die);
        UpdateBuffVfx();
        yield return Wait.Seconds(1);
        SceneObject.SetActive(false);
    }
}
