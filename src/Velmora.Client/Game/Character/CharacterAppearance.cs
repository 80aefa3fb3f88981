namespace Velmora.Game.Character;

using Libzarn.Crypto;
using Velmora.Art;
using Velmora.Engine;
using Velmora.Model;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.StartUp;
using Velmora.State;

/// <summary>How a hero looks in what he wears.</summary>
internal static class CharacterAppearance
{
    /// <summary>A shirt and a stick, for heroes without armour or weapon.</summary>
    private static readonly HeroLook Bare = new(Armour: 10200000, Weapon: FigureNames.WalkingStick);

    private static readonly (ItemSubType Kind, int First)[] Parts =
    [
        (ItemSubType.HairCostume, 40200001), (ItemSubType.EarCostume, 40300001), (ItemSubType.EyeCostume, 40400001),
        (ItemSubType.TailCostume, 40500001),
    ];

    /// <summary>The hero of the first fight, who is nobody's yet.</summary>
    public static HeroLook InPrologue(int armour, int weapon) => new(Armour: armour, Weapon: weapon);

    /// <summary>The look of a hero in a fight on a stage.</summary>
    public static HeroLook LookOf(Model.Player hero) =>
        (hero is Model.EnemyPlayer ? null : OwnQel(hero.Equipments, hero.Costumes))
        ?? LookOf([hero.HairIndex, hero.EarIndex, hero.LensIndex, hero.TailIndex], hero.Equipments, hero.Costumes);

    /// <summary>The look of a hero in a duel or a raid, whose record does not hold his address.</summary>
    public static HeroLook LookOf(ArenaPlayerDigest hero, Address avatar) =>
        QelOf(avatar, hero.Equipments, hero.Costumes)
            ?? LookOf([hero.HairIndex, hero.EarIndex, hero.LensIndex, hero.TailIndex], hero.Equipments, hero.Costumes);

    /// <summary>The look of the chosen hero on his adventures. His record tells only what he wore in his last fight of any kind.</summary>
    public static HeroLook LookOf(AvatarState hero)
    {
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Adventure);
        return LookOf(hero, equipments, costumes);
    }

    public static HeroLook LookOf(AvatarState hero, IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes) =>
        QelOf(hero.Address, equipments, costumes) ?? LookOf([hero.Hair, hero.Ear, hero.Lens, hero.Tail], equipments, costumes);

    /// <summary>The look from the partner's collection covers all but armour and weapon. Null when the hero has none.</summary>
    /// <param name="hero">The hero's address.</param>
    /// <param name="equipments">What the hero wears with the look.</param>
    /// <param name="costumes">They are not seen, but add to the light around the feet.</param>
    /// <param name="isWorn">Whether only a look counts that is worn.</param>
    public static HeroLook? QelOf(Address hero, IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes, bool isWorn = true)
    {
        if (Qel.PartsOf(hero) is not { } parts || (isWorn && Qel.IsVisible(hero, out _, out var isVisible) && !isVisible))
        {
            return null;
        }

        // The partner's files may name more choices than the game can draw.
        int Choice(QelPartsType part) => (int)((uint)parts.GetValueOrDefault(part) % HeroDyes.Choices);
        return LookOf(
            [Choice(QelPartsType.hair), Choice(QelPartsType.ear_tail), Choice(QelPartsType.face), Choice(QelPartsType.ear_tail)],
            equipments, []) with
        {
            IsQel = true, Glory = GloryOf(equipments, costumes),
            Skin = Math.Max(0, parts.GetValueOrDefault(QelPartsType.skin) - 1) % HeroHead.Skins.Length,
            OnFace = Ornament(QelPartsType.ac_face), BeforeEyes = Ornament(QelPartsType.ac_eye), OnHead = Ornament(QelPartsType.ac_head),
        };

        int Ornament(QelPartsType part) =>
            parts.GetValueOrDefault(part) is > 0 and var choice ? ((choice - 1) % HeroOrnaments.Kinds) + 1 : 0;
    }

    /// <param name="born">Hair, ears, eyes and tail; a costume covers them.</param>
    /// <param name="equipments">An armour and a weapon are seen.</param>
    /// <param name="costumes">A full one covers all but the weapon.</param>
    public static HeroLook LookOf(IReadOnlyList<int> born, IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes)
    {
        int Choice(int i) => costumes.FirstOrDefault(costume => costume.ItemSubType == Parts[i].Kind)?.Id - Parts[i].First ?? born[i];
        Equipment? Worn(ItemSubType kind) => equipments.FirstOrDefault(item => item.ItemSubType == kind);
        var weapon = Worn(ItemSubType.Weapon);
        var aura = Worn(ItemSubType.Aura);
        return new(
            costumes.FirstOrDefault(costume => costume.ItemSubType == ItemSubType.FullCostume)?.Id
                ?? Worn(ItemSubType.Armor)?.IconId
                ?? Bare.Armour,
            weapon?.IconId ?? Bare.Weapon, Choice(0), Choice(1), Choice(2), Choice(3))
        {
            WeaponLight = StepOf(weapon, 4, 7, 10), Aura = aura?.Id ?? 0, AuraPower = StepOf(aura, 2, 5),
            Glory = GloryOf(equipments, costumes),
        };
    }

    /// <summary>The highest grade of all that the hero wears.</summary>
    private static int GloryOf(IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes) =>
        equipments.Select(item => item.Grade).Concat(costumes.Select(item => item.Grade)).DefaultIfEmpty().Max();

    /// <summary>How many of these levels the item has reached.</summary>
    private static int StepOf(Equipment? item, params IEnumerable<int> levels) => levels.Count(level => item?.Level >= level);

    private static HeroLook? OwnQel(IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes) =>
        States.Instance.CurrentAvatarState is { Address: var own } ? QelOf(own, equipments, costumes) : null;

    /// <summary>A full costume is a figure of its own.</summary>
    public static SceneObject Create(HeroLook look) =>
        look.Armour / 100000 == 401 && Assets.Load<PuppetData>($"{look.Armour}_SkeletonData") is { } whole
            ? new("Hero", [.. HeroAura.Of(look), new PuppetGroup(), new Puppet { Data = whole }])
            : HeroFigure.Create(look);
}
