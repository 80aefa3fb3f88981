namespace Velmora.Game.Character;

using System.Numerics;
using Velmora.Device;
using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Game.Effects;
using Velmora.Game.Scenery;
using Velmora.L10n;
using Velmora.Model;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.Skill;
using Velmora.UI;
using static CharacterAnimation.Type;
using ArenaModel = Velmora.Model.ArenaCharacter;

/// <summary>
/// Acts out what a log tells: never more, and never another number. Each kind of battle has its own way to strike and to wait; where they
/// differ, a member is abstract or virtual, and the routines are the same for all.
/// </summary>
public abstract class Combatant : Character
{
    /// <summary>The group of the buff that ice leaves on whoever touches it.</summary>
    public const int FrostBite = 709000;

    /// <summary>Seconds before each action, so that an eye can follow.</summary>
    public const double ActionDelay = 0.5;

    /// <summary>The greatest height of a number, for fighters who are greater than the screen.</summary>
    private const float HighestWound = 3.5f, OverBar = 0.6f;

    /// <summary>How numbers move: over the fighters' heads, and not into their speech bubbles.</summary>
    private static readonly Vector3 Drift = new(-0.1f, 0.15f, 0);

    private readonly Dictionary<int, VFX> _lasting = [];
    private SpeechBubble? _bubble;
    private IceGuard? _guard;

    public ActionQueue<ActionParams> Actions { get; private set; } = null!;

    /// <summary>The fighter's values at the newest step of the battle log that has begun; what is shown may be behind.</summary>
    public Fighter Model { get; set; } = null!;

    /// <summary>Never above the most that the fighter can have, also after that was lowered.</summary>
    public long CurrentHp
    {
        get => Math.Min(field, MostHp);
        protected set
        {
            field = Math.Clamp(value, 0, MostHp);
            OnLifeChanged();
        }
    }

    public bool IsAlive => CurrentHp > 0;

    private long MostHp => Math.Max(0, Model?.HP ?? 0);

    public SizeType SizeType => Model switch
    {
        CharacterBase fighter => fighter.SizeType,
        ArenaModel fighter => fighter.SizeType,
        _ => SizeType.M,
    };

    /// <summary>Whether the fighter is on the player's side.</summary>
    protected abstract bool IsOurs { get; }

    /// <summary>Whether wounds are told in the colour that stands out.</summary>
    protected virtual bool HasLoudWounds => IsOurs;

    /// <summary>Where a wound is told, as a share of the way from feet to head.</summary>
    protected virtual float WoundHeight => HUDOffset.Y + OverBar;

    public bool IsSpeaking => _bubble is { Exists: true, SceneObject.ActiveSelf: true };

    protected virtual bool MaySpeak => !IsSpeaking;

    /// <summary>How the keys of the fighter's lines begin.</summary>
    protected virtual string Voice => "PLAYER";

    /// <summary>Seconds between two lines of the fighter.</summary>
    protected virtual float SpeechBreakTime => 0;

    /// <summary>Whether there is neither a bar nor a title over the head.</summary>
    protected virtual bool IsHeadFree => false;

    /// <summary>The place of speech bubbles: right over the head, or above the bar of life and the buffs.</summary>
    private Vector3 Mouth => HUDOffset + new Vector3(0, IsHeadFree ? 0.2f : 0.8f, 0);

    // ---- What a log tells, one routine for each kind ----

    public Co CoNormalAttack(IReadOnlyList<Blow> blows) => Strike(IsCritical(blows) ? CriticalAttack : Attack, () =>
    {
        foreach (var blow in LandingNow(blows))
        {
            Land(blow, false);
            CountCombo(blow);
        }
    });

    public Co CoBlowAttack(IReadOnlyList<Blow> blows)
    {
        var first = blows[0];
        var isMany = blows[0].Aim != SkillTargetType.Enemy;
        yield return Wait.Run(Cast(isMany ? first with { Element = ElementalType.Normal } : first));
        var place = Feet;
        yield return Wait.Run(CastStrike(IsCritical(blows), () =>
        {
            if (isMany && ShowsCasting(first))
            {
                SkillController.GetBlowCasting(place, first.Category, first.Element)?.Play();
            }

            foreach (var blow in LandingNow(blows))
            {
                if (TargetOf(blow) is { } target && (PlayEffect(target, blow) || !NeedsEffect(blow)))
                {
                    Land(blow, true);
                }
            }
        }));
    }

    public Co CoShatterStrike(IReadOnlyList<Blow> blows)
    {
        VFXController.Create("ShatterStrike_casting", Feet);
        yield return Wait.Run(Gather());
        yield return Wait.Run(CastStrike(IsCritical(blows), () =>
        {
            foreach (var blow in LandingNow(blows))
            {
                if (TargetOf(blow) is { } target
                    && VFXController.Create("ShatterStrike_magical", target.Transform.Position + ShatterOffset) is not null)
                {
                    Land(blow, HasShatterElement);
                }
            }
        }));
    }

    /// <summary>Two cuts, each with a swing of its own.</summary>
    public Co CoDoubleAttack(IReadOnlyList<Blow> blows)
    {
        for (var i = 0; i < blows.Count; i++)
        {
            var blow = blows[i];
            var part = i == 0 ? "first" : "second";
            var effect = TargetOf(blow) is { } target ? SkillController.Get(target, blow) : null;
            if (effect is null && DropsDoubleWithoutEffect)
            {
                continue;
            }

            yield return Wait.Run(Strike(blow.IsCritical ? CriticalAttack : Attack, () =>
            {
                effect?.Show("first", part == "first");
                effect?.Show("second", part == "second");
                effect?.Play();
                Land(blow, true);
            }));
        }
    }

    public Co CoDoubleAttackWithCombo(IReadOnlyList<Blow> blows)
    {
        for (var i = 0; i < blows.Count; i++)
        {
            var blow = blows[i];
            var name = $"TwinAttack_{i + 1:00}";
            yield return Wait.Run(Strike(blow.IsCritical ? CriticalAttack : Attack, () =>
            {
                if (TargetOf(blow) is { } target)
                {
                    VFXController.Create(name, target.Transform.Position + new Vector3(0.3f, 0.7f, 0));
                }

                Land(blow, true);
                CountCombo(blow);
            }));
        }
    }

    /// <summary>The ground breaks open under all foes; the last round of blows comes with the great one.</summary>
    public Co CoAreaAttack(IReadOnlyList<Blow> blows)
    {
        ShowCutscene();
        yield return Wait.Run(Cast(blows[0]));
        if (TargetOf(blows[0]) is not { } first || SkillController.Get(first, blows[0]) is not { } effect)
        {
            yield break;
        }

        var great = Math.Max(0, blows.Count - LengthOfRound(blows));
        effect.Show("finisher", false);
        effect.Play();
        try
        {
            yield return Wait.Seconds(0.5);
            for (var i = 0; i < blows.Count; i++)
            {
                var blow = blows[i];
                yield return Wait.Seconds(0.14);
                if (i != great)
                {
                    Land(blow, i > great);
                    continue;
                }

                var hasLanded = false;
                yield return Wait.Seconds(blow.IsCritical ? 0 : 0.2);
                yield return Wait.Run(CastStrike(blow.IsCritical, () =>
                {
                    effect.StopLoop();
                    effect.Show("finisher", true);
                    Shake();
                    Land(blow, true);
                    hasLanded = true;
                }));
                yield return Wait.Until(() => hasLanded, 2, "the great blow");
                yield return Wait.Until(() => effect.IsStopped, 3, "the ground to close");
            }

            yield return Wait.Seconds(0.5);
        }
        finally
        {
            effect.StopLoop();
            effect.LazyStop();
        }
    }

    public Co CoHeal(IReadOnlyList<Blow> blows)
    {
        yield return Wait.Run(Cast(blows[0]));
        Cure(blows);
        Play(Idle);
    }

    /// <summary>Heals fighters with the life that they have stolen, without the motion of a spell.</summary>
    public Co CoHealWithoutAnimation(IReadOnlyList<Blow> blows)
    {
        Cure(blows);
        yield break;
    }

    public Co CoBuff(IReadOnlyList<Blow> blows)
    {
        if (IsAlive && blows.Any(blow => blow.Buff?.BuffInfo.GroupId == FrostBite))
        {
            foreach (var guard in Transform.Parent?.SceneObject
                .GetAllInChildren<IceGuard>()
                .Where(guard => guard.Transform.Parent != Transform)
                ?? [])
            {
                guard.Thrust(); // before the frost comes
            }
        }

        foreach (var blow in CastingsOf(blows.Where(blow => blow.Buff is not null)))
        {
            BuffController.GetCasting(Feet, blow.Buff!)?.Play();
            AudioController.Instance.PlaySfx(AudioController.GetElementalCastingSFX(blow.Element));
            yield return Wait.Run(Gather());
        }

        HashSet<Combatant> freed = [];
        foreach (var blow in blows)
        {
            if (TargetOf(blow) is { } target)
            {
                target.TakeBuff(blow);
                if (!blow.Affected || blow.Dispelled?.Any() == true)
                {
                    freed.Add(target);
                }
            }
        }

        if (freed.Count > 0)
        {
            yield return Wait.Seconds(0.4);
            foreach (var target in freed)
            {
                VFXController.Create("buff_dispel_success", target.Transform.Position + new Vector3(0, 0.8f, 0));
            }
        }

        Play(Idle);
    }

    public Co CoStun(IReadOnlyList<Blow> blows)
    {
        Hit();
        Paint(Tint.Hit, 0.3);
        yield return Wait.Seconds(0.3);
    }

    /// <summary>
    /// Sets life and buffs to those of the log, while nobody acts. Fighters that act at the same time may have
    /// changed the order of blow and cure.
    /// </summary>
    internal void Settle(LastSeen log)
    {
        Model = log.Of(Model);
        CurrentHp = Model.CurrentHP;
        UpdateBuffVfx();
    }

    /// <summary>What works on a fighter is not seen without him, nor what he says.</summary>
    public override void SetSeen(bool isSeen)
    {
        base.SetSeen(isSeen);
        if (!isSeen)
        {
            EndEffects();
            FallSilent();
        }
        else if (IsAlive)
        {
            foreach (var buff in Model.Buffs.Values)
            {
                ShowBuff(buff);
            }
        }
    }

    /// <summary>Effects of buffs that the fighter does not have any more fade.</summary>
    public void UpdateBuffVfx()
    {
        foreach (var (group, effect) in _lasting.Where(lasting => !IsAlive || !Model.Buffs.ContainsKey(lasting.Key)).ToArray())
        {
            effect.LazyStop();
            _lasting.Remove(group);
            if (group == FrostBite)
            {
                Unpaint(Tint.FrostBite);
            }
        }

        if (_guard is not null && (!IsAlive || !Model.Buffs.Values.Any(buff => buff is IceShield)))
        {
            _guard.Leave();
            _guard = null;
        }
    }

    /// <summary>Says one of the lines whose keys begin so; false when there is none, or when the fighter may not speak.</summary>
    public bool ShowSpeech(string key, params IEnumerable<int> numbers)
    {
        if (!MaySpeak)
        {
            return false;
        }

        _bubble ??= MakeBubble();
        if (!_bubble.SetKey(string.Concat(numbers.Prepend(-1).Select(number => number < 0 ? key + "_" : $"{number}_"))))
        {
            return false;
        }

        _bubble.ShowText();
        return true;
    }

    /// <summary>A wound from bleeding, or from thorns that strike back.</summary>
    public void Suffer(Blow blow) => Take(blow, true);

    public abstract Combatant? TargetOf(Blow blow);

    /// <summary>Gives the fighter the values that a blow has left him with.</summary>
    public virtual void See(Blow blow) => Model = blow.Target ?? Model;

    // ---- Where kinds of battle differ ----

    /// <summary>Plays an action, with the waits that the stage puts around it.</summary>
    protected abstract Co Act(ActionParams action);

    /// <summary>Plays a move. Its blows land at the hit point.</summary>
    protected abstract Co Strike(CharacterAnimation.Type move, System.Action land);

    protected virtual Co CastStrike(bool isCritical, System.Action land) => Strike(isCritical ? CriticalAttack : CastingAttack, land);

    protected virtual IEnumerable<Blow> LandingNow(IReadOnlyList<Blow> blows) => blows;

    /// <summary>Whether a blow is shown only when there is an effect for it.</summary>
    protected virtual bool NeedsEffect(Blow blow) => blow.Element != ElementalType.Normal;

    protected virtual bool DropsDoubleWithoutEffect => true;

    protected virtual bool ShowsCasting(Blow blow) => blow.Element != ElementalType.Normal;

    protected virtual Vector3 ShatterOffset => default;

    protected virtual bool HasShatterElement => true;

    /// <summary>How many blows of an area attack are its last round, which begins with the great one.</summary>
    protected virtual int LengthOfRound(IReadOnlyList<Blow> blows) => blows.Select(blow => blow.Target?.Id).Distinct().Count();

    /// <summary>Buffs that look alike are cast together.</summary>
    protected virtual IEnumerable<Blow> CastingsOf(IEnumerable<Blow> blows) =>
        blows.GroupBy(blow => BuffController.NameOf(blow.Buff!)).Select(alike => alike.Last()).ToArray();

    /// <summary>The fighter over whom the number of a cure is seen.</summary>
    protected virtual Combatant CuredBy(Blow blow) => this;

    protected virtual void ShowCutscene()
    {
    }

    /// <summary>Shakes the picture, for a hard blow.</summary>
    protected virtual void Shake() => ActionCamera.Instance.Shake();

    /// <summary>Tells the screen of a blow, to count blows in a row.</summary>
    protected virtual void CountCombo(Blow blow)
    {
    }

    protected virtual void OnLifeChanged()
    {
    }

    /// <summary>Shows the harm: number, flash, life.</summary>
    protected virtual void Take(Blow blow, bool hasElement)
    {
        See(blow);
        var place = Transform.Position + new Vector3(0, Math.Min(WoundHeight, HighestWound), 0);
        var group = HasLoudWounds ? DamageText.TextGroupState.Damage : DamageText.TextGroupState.Basic;
        if (blow.Effect < 1)
        {
            MissText.Show(place, Drift, group);
            return;
        }

        // A cure that keeps the fighter alive may be shown later; an earlier blow that is shown after the last one raises nobody.
        var least = IsAlive && blow.Target is { IsDead: false } ? 1 : 0;
        CurrentHp = Math.Max(CurrentHp - blow.Effect, least);
        Hit();
        Paint(Tint.Hit, 0.3);
        var text = blow.Effect.Parted();
        if (blow.IsCritical)
        {
            Shake();
            ActionCamera.Instance.Hold();
            AudioController.PlayDamagedCritical();
            CriticalText.Show(place, Drift, text, group, (float)blow.Effect / Math.Max(1, Model.HP), IsOurs);
        }
        else
        {
            AudioController.PlayDamaged(hasElement ? blow.Element : ElementalType.Normal);
            DamageText.Show(place, Drift, text, group);
        }

        if (blow.Category == SkillCategory.NormalAttack)
        {
            VFXController.Create(
                blow.IsCritical ? "BattleAttackCritical01VFX" : "BattleAttack01VFX",
                Transform.Position + new Vector3(IsOurs ? 0.2f : -0.2f, 0.7f, 0));
        }
    }

    /// <summary>Fighters who are about to fall finish first what they have begun.</summary>
    protected Co LetFallingEnd(ActionParams action)
    {
        foreach (var falling in action.Blows.Where(blow => blow.Target is { IsDead: true })
            .Select(TargetOf)
            .OfType<Combatant>()
            .Where(target => target != this)
            .Distinct())
        {
            yield return Wait.While(() => falling.Actions.HasAction, 10, $"{falling.SceneObject.Name}, who is about to fall");
        }
    }

    /// <summary>Nothing is left of the fighter's speech, so that it covers nobody else.</summary>
    protected void FallSilent()
    {
        _bubble?.SceneObject.Destroy();
        _bubble = null;
    }

    protected void Land(Blow blow, bool hasElement)
    {
        Announce(blow); // not every skill is cast before it lands
        TargetOf(blow)?.Take(blow, hasElement);
        ShowSpeech($"{Voice}_ATTACK");
    }

    /// <summary>What a blow does, without any move.</summary>
    protected void Release(Blow blow)
    {
        if (blow.Category == SkillCategory.Heal)
        {
            Cure([blow]);
        }
        else if (blow.Buff is null)
        {
            Land(blow, true);
        }
        else
        {
            TargetOf(blow)?.TakeBuff(blow);
        }
    }

    protected static bool IsCritical(IEnumerable<Blow> blows) => blows.Any(blow => blow.IsCritical);

    protected override void OnLateFrame() => _bubble?.UpdatePosition(Transform, Mouth);

    protected override void OnActivated()
    {
        base.OnActivated();
        Actions = new(this, Act);
        Model = null!;
    }

    protected override void OnDeactivated() => EndEffects();

    private Co Cast(Blow blow)
    {
        Announce(blow);
        return CoCast(blow.Element);
    }

    private void Announce(Blow blow) => ShowSpeech($"{Voice}_SKILL", (int)blow.Element, (int)blow.Category);

    private void EndEffects()
    {
        foreach (var effect in _lasting.Values)
        {
            effect.Stop();
        }

        _lasting.Clear();
        Unpaint(Tint.FrostBite);
        _guard?.SceneObject.Destroy();
        _guard = null;
    }

    private static bool PlayEffect(Combatant target, Blow blow)
    {
        var effect = SkillController.Get(target, blow);
        effect?.PlayOnce();
        return effect is not null;
    }

    private SpeechBubble MakeBubble()
    {
        var made = Widget.Create<SpeechBubble>();
        made.SpeechBreakTime = SpeechBreakTime;

        // The new text lies over all bars, and below the numbers that fly already.
        made.Transform.SiblingIndex = made.Transform.Parent!.Children.Count(other => other.SceneObject.Get<HudContainer>() is not null);
        made.Init();
        return made;
    }

    private void Cure(IEnumerable<Blow> blows)
    {
        foreach (var blow in blows)
        {
            if (TargetOf(blow) is not { IsAlive: true } target)
            {
                continue;
            }

            target.See(blow);
            target.CurrentHp += blow.Effect;
            if (blow.Effect < 1)
            {
                continue; // who drinks life gets none from a blow that misses
            }

            var over = CuredBy(blow);
            DamageText.Show(
                over.Transform.Position + over.HUDOffset + new Vector3(0, OverBar, 0), Drift, blow.Effect.Parted(),
                DamageText.TextGroupState.Heal);
            VFXController.CreateAndChase("BattleHeal01VFX", over.Transform);
            AudioController.Instance.PlaySfx(SfxCode.Heal);
        }
    }

    private void TakeBuff(Blow blow)
    {
        See(blow);
        if (blow.Buff is { } buff && IsAlive && ShowBuff(buff))
        {
            OnLifeChanged();
        }
    }

    /// <summary>Shows a buff for as long as it lasts; false when there is nothing to see of it.</summary>
    private bool ShowBuff(Buff buff)
    {
        if (BuffController.Get(Transform.Position, buff) is not { } effect)
        {
            return false;
        }

        effect.Play();
        effect.Flip(IsFlipped && buff is IceShield);
        effect.Chase(() => Exists ? Transform.Position : null);
        if (_lasting.Remove(buff.BuffInfo.GroupId, out var before))
        {
            before.Stop();
        }

        _lasting[buff.BuffInfo.GroupId] = effect;
        if (buff.BuffInfo.GroupId == FrostBite)
        {
            Paint(Tint.FrostBite);
        }
        else if (buff is IceShield)
        {
            _guard ??= IceGuard.Create(Transform);
        }

        return true;
    }
}

/// <summary>One thing to act out: what it does to whom, and the routine that shows it.</summary>
public sealed record ActionParams(int SkillId, IReadOnlyList<Blow> Blows, IReadOnlyList<Blow> Buffs, Func<IReadOnlyList<Blow>, Co> Func)
{
    public Co Play()
    {
        yield return Wait.Run(Func(Blows));
        foreach (var buffs in Blows.Where(blow => blow.Category == SkillCategory.FullBuffRemovalAttack).Select(blow => blow.Target!.Buffs))
        {
            // The buffs are removed from the map itself: a fighter copied from the log would compute its hit points without the arena's
            // factor.
            foreach (var buff in buffs.StatBuffs.Where(buff => buff.RowData.Value > 0).ToList())
            {
                buffs.Remove(buff.BuffInfo.GroupId);
            }
        }
    }
}
