namespace Velmora.UI;

using System.Numerics;
using R3;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Character;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.State;

/// <summary>Where a hero stands on a screen; the scale of the place gives his size.</summary>
public sealed class HeroStand : Component
{
    /// <summary>Seconds after which a hero is seen although something is still being drawn.</summary>
    private const float Patience = 1.5f;

    private const double BetweenCheers = 3;

    /// <summary>How far a broad hero may stand beside the middle.</summary>
    private const float Aside = 0.3f;

    private SceneObject? _shadow;
    private SceneObject? _hero;

    /// <summary>The hero in his former clothes, who stays until the new ones are drawn.</summary>
    private SceneObject? _former;

    /// <summary>Whose figure stands here: an address, or a face where no address is known.</summary>
    private object? _person;

    /// <summary>The fights for which the chosen hero is dressed while this place follows him.</summary>
    private BattleType? _outfit;
    private CanvasGroup? _veil;
    private float _veiled;

    /// <summary>The hero's own size, and how far he reaches to both sides in it.</summary>
    private Vector3 _size;
    private (float Left, float Right) _reach;

    /// <summary>The size of the ground for which the hero was fitted in: it follows the screen.</summary>
    private float _ground;

    internal HeroLook? Look { get; private set; }

    /// <summary>Heroes whose hats reach higher are shown smaller, where there is no room above. Without a hat they are 2.2 tall.</summary>
    public float Tallest { get; init; } = float.PositiveInfinity;

    /// <summary>How much of the screen stays free above the highest hat, in place of <see cref="Tallest"/>.</summary>
    public float? Sky { get; init; }

    /// <summary>How far tails and blades may reach to each side. Broader heroes stand a little aside, and are shown smaller.</summary>
    public float Room { get; init; } = float.PositiveInfinity;

    /// <summary>How high the hero's hat or ears reach at full size.</summary>
    public float Height { get; private set; }

    /// <summary>Shows the chosen hero in what he wears for such fights, also once he has put on something else in another window.</summary>
    public void Follow(BattleType outfit)
    {
        _outfit = outfit;
        Dress();
    }

    /// <summary>Shows the chosen hero in what he wears for adventures.</summary>
    public void Show(AvatarState hero) => Show(CharacterAppearance.LookOf(hero), hero.Address);

    public void Show(AvatarState hero, IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes) =>
        Show(CharacterAppearance.LookOf(hero, equipments, costumes), hero.Address);

    /// <summary>Shows the hero with a piece at its highest level instead of his own.</summary>
    public void TryOn(AvatarState hero, Equipment piece, IEnumerable<Equipment> worn, IEnumerable<Costume> costumes)
    {
        piece.Level = TableSheets.Instance.EnhancementCostSheetV3.Values.Where(
            row => row.ItemSubType == piece.ItemSubType && row.Grade == piece.Grade)
            .Max(row => (int?)row.Level)
            ?? 0;
        Show(hero, worn.Where(item => item.ItemSubType != piece.ItemSubType).Append(piece), costumes);
    }

    /// <summary>Shows the hero with a costume instead of his own one of its kind.</summary>
    public void TryOn(AvatarState hero, Costume costume)
    {
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
        Show(hero, equipments, costumes.Where(worn => worn.ItemSubType != costume.ItemSubType).Append(costume));
    }

    /// <summary>Shows a hero who is still being created.</summary>
    public void Show(int hair, int ear, int lens, int tail) =>
        Show(CharacterAppearance.LookOf([hair, ear, lens, tail], [], []), nameof(LoginDetail));

    /// <summary>Removes the hero.</summary>
    public void Clear()
    {
        _hero?.Destroy();
        _former?.Destroy();
        _shadow?.Destroy();
        _hero = null;
        _former = null;
        _shadow = null;
        _veil = null;
        Look = null;
    }

    /// <summary>Plays a clip once, then the idle one.</summary>
    public void Play(string clip)
    {
        foreach (var puppet in _hero?.GetAllInChildren<Puppet>() ?? [])
        {
            puppet.Tracks.Set(0, clip, loop: false);
            puppet.Tracks.Queue(0, "Idle", loop: true);
        }
    }

    /// <summary>Leaps up, and out of sight.</summary>
    public void Leave()
    {
        _shadow?.SetActive(false);
        _hero?.Play("Disappear");
        _hero?.Get<CanvasGroup>()!.Fade(0, 0.2f).Delay(0.3f);
    }

    /// <summary>Leaps to another place.</summary>
    public void LeapTo(Vector2 place, float seconds)
    {
        _shadow?.SetActive(false);
        Rect.JumpAnchored(place, 60, 1, seconds).OnComplete(() => _shadow?.SetActive(true));
    }

    /// <summary>Cheers, and again after a pause, until the routine is stopped.</summary>
    public Co Cheer()
    {
        while (true)
        {
            Play("Win");
            yield return Wait.Seconds(BetweenCheers);
        }
    }

    public void Loop(string clip) => _hero?.Play(clip, loop: true);

    internal void Show(HeroLook look) => Show(look, look.Face);

    private void Show(HeroLook look, object person)
    {
        if (!person.Equals(_person))
        {
            Clear(); // nobody else stands here until this one is drawn
        }

        _person = person;
        if (look == Look)
        {
            return;
        }

        var former = _veil is null ? _hero : _former;
        _hero = _veil is null ? null : _hero;
        _former = null;
        Clear();
        Look = look;
        _shadow = new Box(SceneObject).Image(At.Center(1.9f, 0.48f), "fx/shadow").SceneObject;
        _hero = Scene.Place(CharacterAppearance.Create(look), Transform);
        var parts = _hero.GetAllInChildren<Puppet>();
        Height = parts.Max(part => part.TopOf("head") ?? 0);
        _reach = (parts.Max(part => part.Reach().Left), parts.Max(part => part.Reach().Right));
        _size = _hero.Transform.LocalScale;
        Fit();
        _hero.Play("Idle", loop: true);
        Canvas.Prepare(_hero);
        _former = former;
        _veil = _hero.Add(new CanvasGroup { Alpha = 0 });
        _veiled = 0;
        Unveil();
    }

    protected override void OnActivated() =>
        OwnWhileActive(Widget.OnDeactivatedStaticObservable.Where(_ => Look is not null).Subscribe(_ => Dress()));

    protected override void OnFrame()
    {
        _veiled += Clock.Delta;
        Unveil();
        if (Sky is not null && _hero is not null && _ground != Transform.Parent!.WorldMatrix.M22)
        {
            Fit();
        }
    }

    private void Dress()
    {
        if (_outfit is { } outfit && States.Instance.CurrentAvatarState is { } hero)
        {
            var (equipments, costumes) = States.Instance.GetEquippedItems(outfit);
            Show(hero, equipments, costumes);
        }
    }

    /// <summary>Shows the hero as large as his place allows.</summary>
    private void Fit()
    {
        _ground = Transform.Parent!.WorldMatrix.M22;
        var (left, right) = _reach;
        var tallest = Sky is not { } sky ? Tallest // a page may still be gliding in, and its frame with it
            : ((SceneObject.GetInParents<CanvasGroup>()!.Rect.Corners[1].Y - Transform.Position.Y) / Transform.WorldMatrix.M22) - sky;
        var scale = Math.Min(Math.Min(1, tallest / Height), Math.Min(2 * Room / (left + right), (Room + Aside) / Math.Max(left, right)));
        var aside = Math.Max(0, (left * scale) - Room) - Math.Max(0, (right * scale) - Room);
        _hero!.Transform.LocalScale = _size * scale;
        _hero.Transform.LocalPosition = _shadow!.Transform.LocalPosition = new(aside, 0, 0);
    }

    /// <summary>Shows the new figure once all of its pictures are drawn, and removes the former one.</summary>
    private void Unveil()
    {
        if (_veil is not null && (DrawAhead.IsDone || _veiled > Patience))
        {
            _veil.Alpha = 1;
            _former?.Destroy();
            _veil = null;
            _former = null;
        }
    }
}
