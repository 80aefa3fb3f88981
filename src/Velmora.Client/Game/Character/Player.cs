/*
 * Ties a hero's model in a stage fight to the figure, the pet, the experience shown and the
 * widgets. Set must come first, since it supplies the model that the other members read. It
 * dresses the hero only when needed, while GetExp and changes of life pass news on to the
 * interface. EnemyPlayer reuses all this facing the other way; IsOnlyHero keeps it from having a
 * pet, raising the player's events and counting combos.
 */
namespace Velmora.Game.Character;

using Velmora.Device;
using Velmora.Game.Battle;
using Velmora.Model;
using Velmora.State;
using Velmora.UI;
using HeroModel = Velmora.Model.Player;

/// <summary>The player's own hero in a fight.</summary>
public class Player(Stage stage) : Actor(stage)
{
    public new HeroModel Model => (HeroModel)base.Model;

    /// <summary>The hero's experience, as far as it has been shown.</summary>
    public long EXP { get; private set; }

    public Pet? Pet { get; private set; }

    public override int Direction => 1;

    protected override bool IsOurs => true;

    protected override float RunSpeedDefault => Model.RunSpeed * Stage.AnimationTimeScaleWeight;

    protected override float SpeechBreakTime => 2;

    protected override bool RunsOn => IsOnlyHero && IsAlive;

    public override void Set(CharacterBase model, bool updateCurrentHp)
    {
        if (model is not HeroModel hero)
        {
            throw new ArgumentException($"{model.GetType().Name} is no hero.", nameof(model));
        }

        // Read before Dress gives the hero a figure. A later call without updateCurrentHp keeps
        // the clothes, the pet and EXP, and only hands the new model on.
        var isNew = updateCurrentHp || Figure is null;
        base.Model = model;
        if (isNew)
        {
            EXP = hero.Exp.Current;
            Dress(hero);
        }

        base.Set(model, updateCurrentHp);
    }

    /// <summary>What a fight has taught; it may be enough for a new level.</summary>
    public void GetExp(long exp)
    {
        if (exp <= 0)
        {
            return;
        }

        // Kept because Model.GetExp may raise the level, even by several at once. From level 3 to
        // 5, the popup gets 3 and 5, and the loop below reports 4 and then 5.
        var before = Model.Level;
        Model.GetExp(exp);
        EXP += exp;
        if (Model.Level > before)
        {
            Analyzer.Track(
                "Vantor/User Level Up", ("code", before), ("AvatarAddress", $"{States.Instance.CurrentAvatarState?.Address}"),
                ("AgentAddress", $"{States.Instance.AgentState?.Address}"));
            AudioController.Instance.PlaySfx(SfxCode.LevelUp);
            Widget.Find<LevelUpCelebratePopup>().Show(before, Model.Level);
            for (var level = before + 1; level <= Model.Level; level++)
            {
                Widget.Find<HeaderMenuStatic>().UpdatePortalRewardByLevel(level);
            }
        }

        // Life has not changed here; the call makes listeners of OnUpdatePlayerStatus read the new
        // experience and level.
        OnLifeChanged();
    }

    /// <summary>Dresses the hero of the story, who has no bag yet.</summary>
    public void EquipForPrologue(int armorId, int weaponId) =>
        Show(CharacterAppearance.Create(CharacterAppearance.InPrologue(armorId, weaponId)));

    protected override void OnLifeChanged()
    {
        base.OnLifeChanged();
        if (IsOnlyHero)
        {
            Event.OnUpdatePlayerStatus.OnNext(this);
        }
    }

    protected override void CountCombo(Blow blow)
    {
        if (IsOnlyHero && Widget.TryFind<Battle>(out var battle) && battle.IsActive())
        {
            battle.ShowComboText(blow.Effect > 0);
        }
    }

    protected override void ShowCutscene() => AreaAttackCutscene.Show(CharacterAppearance.LookOf(Model));

    protected override Co Dying()
    {
        FallSilent(); // a line that is still there would take the place of the last words
        ShowSpeech("PLAYER_LOSE");
        return base.Dying();
    }

    /// <summary>The fallen hero stays until the result is shown.</summary>
    protected override void OnDeadEnd()
    {
        if (IsOnlyHero)
        {
            Event.OnPlayerDead.OnNext(default);
        }
    }

    /// <summary>
    /// False for EnemyPlayer, which inherits this class but must not speak for the player's own
    /// hero.
    /// </summary>
    private bool IsOnlyHero => this is not EnemyPlayer;

    private void Dress(HeroModel hero)
    {
        // The figure comes before the pet, because Pet.Of reads Figure to choose between riding
        // and standing beside the hero.
        Show(CharacterAppearance.Create(CharacterAppearance.LookOf(hero)));
        Pet?.SceneObject.Destroy();
        Pet = IsOnlyHero ? Pet.Of(this) : null;
        if (IsOnlyHero)
        {
            Event.OnUpdatePlayerEquip.OnNext(this);
        }
    }
}

/// <summary>Another player's hero, as an enemy on a stage.</summary>
public sealed class EnemyPlayer(Stage stage) : Player(stage)
{
    public override int Direction => -1;

    protected override bool IsOurs => false;

    /// <summary>
    /// The minus sign turns the run to the left, to match Direction: a RunSpeed of 2 with a weight
    /// of 1.5 gives -3.
    /// </summary>
    protected override float RunSpeedDefault => -Model.RunSpeed * Stage.AnimationTimeScaleWeight;

    protected override void OnLifeChanged()
    {
        base.OnLifeChanged();
        if (Widget.TryFind<Battle>(out var battle) && battle.IsActive())
        {
            battle.EnemyPlayerStatus.SetHp(CurrentHp, Model.HP);
            battle.EnemyPlayerStatus.SetBuff(Model.Buffs);
        }
    }
}
