/*
 * Holds what two fighters share when each has just the other to aim at. Subclasses name the
 * Opponent, and TargetOf settles from the blow's target id which of the two is struck. Dress
 * builds the hero's figure and keeps the look that ShowCutscene needs later.
 */
namespace Velmora.Game.Character;

using Libzarn.Crypto;
using Velmora.Art;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.UI;

/// <summary>One of two who fight only with each other.</summary>
public abstract class Rival : Combatant
{
    private HeroLook? _look;

    public abstract Rival? Opponent { get; }

    public Pet? Pet { get; private set; }

    protected override bool DropsDoubleWithoutEffect => false;

    /// <summary>
    /// No target, or no opponent yet, gives null, even for a blow on oneself. Otherwise the own id
    /// gives this fighter, and any other id gives the opponent.
    /// </summary>
    public override Combatant? TargetOf(Blow blow) => blow.Target is null || Opponent is null ? null
        : blow.Target.Id == Model.Id ? this
        : Opponent;

    public void UpdateStatus()
    {
        OnLifeChanged();
        UpdateBuffVfx();
    }

    protected override bool NeedsEffect(Blow blow) => true;

    protected override bool ShowsCasting(Blow blow) => true;

    protected override IEnumerable<Blow> CastingsOf(IEnumerable<Blow> blows) => blows;

    /// <summary>A hero in what he wears.</summary>
    protected void Dress(ArenaPlayerDigest digest, Address avatar, bool hasPet)
    {
        var look = CharacterAppearance.LookOf(digest, avatar);
        Show(CharacterAppearance.Create(look));
        // Null marks a full costume, and ShowCutscene then shows nothing.
        _look = digest.Costumes.Any(costume => costume.ItemSubType == ItemSubType.FullCostume) ? null : look;
        Pet = hasPet ? Pet.Of(this) : null;
    }

    /// <summary>A full costume is shown in place of the armour.</summary>
    protected override void ShowCutscene()
    {
        if (_look is { } look)
        {
            AreaAttackCutscene.Show(look);
        }
    }

    protected override void OnDeactivated()
    {
        base.OnDeactivated();
        FallSilent();
    }
}
