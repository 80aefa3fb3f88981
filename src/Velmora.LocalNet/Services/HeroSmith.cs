namespace Velmora.LocalNet.Services;

using Libzarn.Action.State;
using Velmora.Action;
using Velmora.Action.Arena;
using Velmora.Arena;
using Velmora.Battle;
using Velmora.Model;
using Velmora.Model.BattleStatus.Arena;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

/// <summary>Finds what a hero must wear to be as strong as he should be.</summary>
internal sealed class HeroSmith(IWorldState state) : ITables
{
    private const int HighestEnhancement = 10;
    private const int Trials = 20;

    private readonly IWorld _world = new World(state);
    private readonly GameConfigState _config = state.GetGameConfigState()!;
    private readonly IReadOnlyList<EquipmentItemRecipeSheet.Row> _recipes =
        [.. state.GetSheet<EquipmentItemRecipeSheet>().OrderedList!
            .Where(recipe => recipe.SubRecipeIds.Count > 1)
            .OrderBy(recipe => recipe.UnlockStage)];

    public T Get<T>()
        where T : class, ISheet, new() => state.GetSheet<T>();

    /// <summary>Comes as near as what a hero of this level can wear allows.</summary>
    /// <param name="strength">Of all that he wears.</param>
    /// <param name="level">His own.</param>
    /// <param name="order">Makes a hero of this level with these things.</param>
    public CreateOrReplaceAvatar Build(long strength, int level, Func<(int Id, int Level)[], CreateOrReplaceAvatar> order)
    {
        // The better the set, the stronger; the last one that is not too strong is then enhanced, one piece after the other.
        var needs = Get<ItemRequirementSheet>();
        var wearable = _recipes
            .Where(recipe => needs[recipe.ResultEquipmentId].Level <= level && SlotLevelOf(recipe.ItemSubType) <= level)
            .ToArray();
        var stages = wearable.Select(recipe => recipe.UnlockStage).Distinct().ToArray();
        var pieces = FindLast(stages.Length, set => Order(PiecesOf(set), 0)) is var best and >= 0 ? PiecesOf(best) : [];
        return Order(pieces, Math.Max(0, FindLast((pieces.Length * HighestEnhancement) + 1, steps => Order(pieces, steps))));

        int[] PiecesOf(int set) =>
        [
            .. wearable.Where(recipe => recipe.UnlockStage <= stages[set])
                .GroupBy(recipe => recipe.ItemSubType)
                .Select(same => same.Last().ResultEquipmentId),
        ];

        CreateOrReplaceAvatar Order(int[] things, int steps) =>
            order([.. things.Select((id, i) => (id, (steps + i) / things.Length))]);

        // -1 when even the first one is too strong.
        int FindLast(int count, Func<int, CreateOrReplaceAvatar> make)
        {
            var weak = -1;
            var strong = count;
            while (strong - weak > 1)
            {
                var middle = (weak + strong) / 2;
                (weak, strong) = Rate(make(middle)) <= strength ? (middle, strong) : (weak, middle);
            }

            return weak;
        }
    }

    /// <summary>
    /// The strength of what a built hero must wear to win every second fight against this one, whose level he has. It is a little more
    /// than the player's own things show, since runes, collections and skills count too.
    /// </summary>
    public long FindEqual(AvatarState player, long cp)
    {
        var me = state.GetFighter(player, BattleType.Adventure);
        var collections = state.GetCollectionModifiers(player.Address);
        var weak = 0L;
        var strong = cp;
        while (strong - weak > Math.Max(1, cp / 200))
        {
            var middle = (weak + strong) / 2;
            var hero = Make(Build(middle, player.Level, equipments => new(0, "Trial", default, player.Level, equipments)));
            ArenaPlayerDigest other = new(
                hero, [.. hero.Inventory.Equipments.Select(item => item.ItemId)], [], new(), new(BattleType.Arena));
            var won = Enumerable.Range(0, Trials).Count(
                seed => new ArenaSimulator(new Libzarn.Action.Random(seed), Battle.HpIncreasingModifier, _config.ShatterStrikeMaxDamage)
                    .Simulate(
                        me, other, this.GetArenaSimulatorSheets(), collections, [], Get<BuffLimitSheet>(), Get<BuffLinkSheet>()).Result
                    is ArenaLog.ArenaResult.Win);
            (weak, strong) = won * 2 >= Trials ? (middle, strong) : (weak, middle);
        }

        return weak;
    }

    /// <summary>What he wears when he wears the best that he has.</summary>
    public static IEnumerable<Equipment> OutfitOf(Inventory inventory) =>
        inventory.Equipments.GroupBy(item => item.ItemSubType).Select(same => same.MaxBy(CPHelper.GetCP)!);

    /// <summary>For the market: more of what a hero wears, or the best of its kind that somebody of this level can wear.</summary>
    public IEnumerable<(int Id, int Level)> FindGoods(IEnumerable<(int Id, int Level)> worn, int level)
    {
        var needs = Get<ItemRequirementSheet>();
        var things = Get<EquipmentItemSheet>();
        return from piece in worn.Take(HouseTrade.OffersEach)
               let fitting = needs[piece.Id].Level <= level ? piece.Id : _recipes
                   .Where(recipe => recipe.ItemSubType == things[piece.Id].ItemSubType && needs[recipe.ResultEquipmentId].Level <= level)
                   .Select(recipe => recipe.ResultEquipmentId).LastOrDefault()
               where fitting > 0
               select (fitting, piece.Level);
    }

    private int SlotLevelOf(ItemSubType? type) => type switch
    {
        ItemSubType.Weapon => _config.RequireCharacterLevel_EquipmentSlotWeapon,
        ItemSubType.Armor => _config.RequireCharacterLevel_EquipmentSlotArmor,
        ItemSubType.Belt => _config.RequireCharacterLevel_EquipmentSlotBelt,
        ItemSubType.Necklace => _config.RequireCharacterLevel_EquipmentSlotNecklace,
        ItemSubType.Ring => _config.RequireCharacterLevel_EquipmentSlotRing1,
        _ => int.MaxValue,
    };

    private AvatarState Make(CreateOrReplaceAvatar hero) => hero.Execute(_world, new Libzarn.Action.Random(0), 0, default)
        .GetAvatarState(Addresses.GetAvatarAddress(default, hero.AvatarIndex))!;

    private long Rate(CreateOrReplaceAvatar hero) => OutfitOf(Make(hero).Inventory).Sum(item => CPHelper.GetCP(item));
}
