namespace Velmora.LocalNet.Services;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Battle;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Quest;
using Velmora.Model.State;

/// <summary>Who is ahead in the whole game. Whoever has nothing to show yet stands in no list.</summary>
internal static class Rankings
{
    /// <summary>Whoever has fought in the arena alone is rated by that.</summary>
    public static (AvatarState Hero, long Value)[] ByCp(IWorldState world) => Ranked(
        from hero in world.GetHeroes()
        let cp = world.GetCp(hero.Address, BattleType.Adventure)
        select (hero, cp > 0 ? cp : world.GetCp(hero.Address, BattleType.Arena)));

    public static (AvatarState Hero, long Value)[] ByStage(IWorldState world) =>
        Ranked(world.GetHeroes().Select(hero => (hero, hero.WorldInformation.TryGetLastClearedStageId(out var stage) ? (long)stage : 0)));

    /// <summary>By all that a hero has ever made, food included. The rules count summoned auras and grimoires, too.</summary>
    public static IEnumerable<object> ByCrafts(IWorldState world, Question field) => Entries(
        field,
        Ranked(world.GetHeroes().Select(hero => (hero, Made(hero, QuestEventType.Equipment) + Made(hero, QuestEventType.Consumable)))),
        (place, hero, count) => new Maker(place, hero, count));

    /// <summary>By each hero's strongest piece of the kind that is asked for.</summary>
    public static IEnumerable<object> ByEquipment(IWorldState world, Question field)
    {
        var name = field.Get<string>("itemSubType");
        var kind = Enum.TryParse<ItemSubType>(name, out var known) ? known : throw new FormatException($"Nobody ranks {name}.");
        return Entries(
            field,
            Ranked(world.GetHeroes().Select(hero => (hero, BestOf(hero) is { } best ? CPHelper.GetCP(best) : 0))),
            (place, hero, _) => new Bearer(place, hero, BestOf(hero)!));

        Equipment? BestOf(AvatarState hero) => hero.Inventory.Equipments.Where(piece => piece.ItemSubType == kind).MaxBy(CPHelper.GetCP);
    }

    private static long Made(AvatarState hero, QuestEventType what) => hero.EventMap.TryGetValue((int)what, out var count) ? count : 0;

    private static (AvatarState Hero, long Value)[] Ranked(IEnumerable<(AvatarState Hero, long Value)> heroes) =>
        [.. heroes.Where(hero => hero.Value > 0).OrderByDescending(hero => hero.Value).ThenBy(hero => hero.Hero.Address)];

    /// <summary>The top of a ranking; or the one hero who is asked for, in his own place.</summary>
    private static IEnumerable<object> Entries(
        Question field, (AvatarState Hero, long Value)[] ranking, Func<int, AvatarState, long, object> entry)
    {
        Address? only = field.Get("avatarAddress", string.Empty) is { Length: > 0 } address ? new(address) : null;
        return ranking.Index()
            .Where(place => only is null || place.Item.Hero.Address == only)
            .Take(field.Get("limit", 100))
            .Select(place => entry(place.Index + 1, place.Item.Hero, place.Item.Value));
    }

    private class Entry(int ranking, AvatarState hero)
    {
        public int Ranking => ranking;

        public string AvatarAddress => hero.Address.ToString();

        public string Name => hero.Name;

        public int AvatarLevel => hero.Level;

        public int ArmorId => hero.GetArmorId();

        public int? TitleId =>
            hero.Inventory.Costumes.FirstOrDefault(costume => costume is { Equipped: true, ItemSubType: ItemSubType.Title })?.Id;
    }

    private sealed class Maker(int ranking, AvatarState hero, long count) : Entry(ranking, hero)
    {
        public long CraftCount => count;
    }

    private sealed class Bearer(int ranking, AvatarState hero, Equipment piece) : Entry(ranking, hero)
    {
        public int EquipmentId => piece.Id;

        public int Level => piece.Level;

        public long Cp => CPHelper.GetCP(piece);
    }
}
