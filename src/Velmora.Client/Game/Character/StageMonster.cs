/*
 * Brings an Enemy model to the stage as a monster that faces and runs left. The first Set builds
 * the figure, starts the run and lets it speak; later ones only pass the model to the base.
 * Monsters depend on each other through Stage.Actors: one living monster near the target puts all
 * in range, and one that is speaking makes MaySpeak false for all.
 */
namespace Velmora.Game.Character;

using Velmora.Engine;
using Velmora.Game.Battle;
using Velmora.Model;
using Velmora.UI;

/// <summary>A monster of a stage.</summary>
public sealed class StageMonster(Stage stage) : Actor(stage)
{
    public const int DefaultCharacter = 201000;

    public new Enemy Model => (Enemy)base.Model;

    public int CharacterId => Model.RowData?.Id ?? Model.CharacterId;

    public override int Direction => -1;

    protected override bool IsOurs => false;

    protected override string Voice => "ENEMY";

    /// <summary>Monsters stand so close that the bubbles of two would cover each other.</summary>
    protected override bool MaySpeak => !Stage.Actors.OfType<StageMonster>().Any(monster => monster.IsSpeaking);

    protected override float RunSpeedDefault => -1;

    /// <summary>
    /// Without a boss on the stage every monster counts as one, so the boss bar shows whichever
    /// changed last.
    /// </summary>
    private bool IsBoss => Stage.Boss is null || Stage.Boss.Id == Model.Id;

    /// <summary>A monster without a figure of its own gets a common one.</summary>
    public static SceneObject FigureOf(int characterId)
    {
        var figure = Assets.Load<PuppetData>($"{characterId}");
        if (figure is null)
        {
            QmDebug.LogError($"There is no figure \"{characterId}\".");
        }

        // The object keeps the id that was asked for, even when the common figure stands in.
        return new($"{characterId}", new Puppet { Data = figure ?? Assets.Load<PuppetData>($"{DefaultCharacter}")! });
    }

    /// <summary>The first monster that is near enough stops its wave, and the others strike over it: none runs into another.</summary>
    public override bool TargetInAttackRange(Actor other) =>
        Stage.Actors.OfType<StageMonster>().Any(monster => monster.IsAlive && monster.IsNear(other));

    public override void Set(CharacterBase model, bool updateCurrentHp)
    {
        if (model is not Enemy)
        {
            throw new ArgumentException($"{model.GetType().Name} is no monster.", nameof(model));
        }

        var isNew = Figure is null;
        // Comes before the figure, since CharacterId is read from the model.
        base.Set(model, updateCurrentHp);
        if (isNew)
        {
            Show(FigureOf(CharacterId));
            StartRun();
            // The line for this character goes first; the one for its spawn index is tried only if
            // that was not shown.
            _ = ShowSpeech("ENEMY", CharacterId) || ShowSpeech("ENEMY_INIT", Model.SpawnIndex);
        }
    }

    protected override void OnLifeChanged()
    {
        base.OnLifeChanged();
        if (IsBoss && Widget.TryFind<Battle>(out var battle) && battle.IsActive())
        {
            battle.BossStatus.SetHp(CurrentHp, Model.HP);
            battle.BossStatus.SetBuff(Model.Buffs);
        }
    }

    protected override void Take(Blow blow, bool hasElement)
    {
        base.Take(blow, hasElement);
        // Checked after the base has taken the blow, so that a monster it killed does not complain
        // of the wound; Dying has its own line.
        if (IsAlive && blow.Effect > 0)
        {
            ShowSpeech("ENEMY_DAMAGE");
        }
    }

    protected override Co Dying()
    {
        ShowSpeech("ENEMY_DEAD");
        return base.Dying();
    }

    protected override void OnDeadStart() => Event.OnEnemyDeadStart.OnNext(this);

    protected override void OnDeadEnd() => SceneObject.SetActive(false);
}
