namespace Velmora.Game.Character;

using Velmora.Art;
using Velmora.Engine;
using Velmora.Model;
using Velmora.Model.Item;

/// <summary>How a hero looks in what he wears.</summary>
internal static class CharacterAppearance
{
    private static readonly (ItemSubType Kind, int First)[] Parts =
    [
        (ItemSubType.HairCostume, 40200001), (ItemSubType.EarCostume, 40300001), (ItemSubType.EyeCostume, 40400001), (ItemSubType.TailCostume, 40500001),
    ];

    public static HeroLook LookOf(Model.Player hero) => LookOf([hero.hairIndex, hero.earIndex, hero.lensIndex, hero.tailIndex], hero.Equipments, hero.Costumes);

    public static HeroLook LookOf(ArenaPlayerDigest hero) => LookOf([hero.HairIndex, hero.EarIndex, hero.LensIndex, hero.TailIndex], hero.Equipments, hero.Costumes);

    /// <param name="born">Hair, ears, eyes and tail; a costume covers them.</param>
    /// <param name="equipments">An armour and a weapon are seen.</param>
    /// <param name="costumes">A full one covers all but the weapon.</param>
    public static HeroLook LookOf(IReadOnlyList<int> born, IEnumerable<Equipment> equipments, IEnumerable<Costume> costumes)
    {
        var look = new HeroLook();
        int Choice(int i) => costumes.FirstOrDefault(costume => costume.ItemSubType == Parts[i].Kind)?.Id - Parts[i].First ?? born[i];
        int? IconOf(ItemSubType kind) => equipments.FirstOrDefault(item => item.ItemSubType == kind)?.IconId;
        return new(
            costumes.FirstOrDefault(costume => costume.ItemSubType == ItemSubType.FullCostume)?.Id ?? IconOf(ItemSubType.Armor) ?? look.Armour,
            IconOf(ItemSubType.Weapon) ?? look.Weapon, Choice(0), Choice(1), Choice(2), Choice(3));
    }

    /// <summary>A full costume is a figure of its own.</summary>
    public static SceneObject Create(HeroLook look) => look.Armour / 100000 == 401 && Assets.Load<PuppetData>($"{look.Armour}_SkeletonData") is { } whole
        ? new("Hero", new PuppetGroup(), new Puppet { Data = whole })
        : HeroFigure.Create(look);
}
