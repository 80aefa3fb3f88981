/*
 * Runs his workshop: crafting, enhancing, grinding, cooking, event goods, and the slots and
 * recipes these need. The methods that occupy a slot ask FreeSlot first and do nothing when it is
 * null; FinishCraft and OpenSlots are there to free or add one. MakeEquipment ranks the kinds of
 * equipment and, for each, lets Unlock open recipes before Make orders a piece. The two share
 * _openRecipes, which Unlock fills and Make obeys. As elsewhere, Do comes last and true means one
 * action taken.
 */
namespace Velmora.Tools.Timeline;

using Velmora.Action;
using Velmora.Battle;
using Velmora.Helper;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using Velmora.TableData.CustomEquipmentCraft;
using StageGate = Velmora.LiveAssets.GameConfig.RequiredStage;

/// <summary>What he makes.</summary>
internal sealed partial class Newcomer
{
    private const int Hourglass = 400000;

    /// <summary>By how much a level of enhancement makes a piece stronger, as a rule.</summary>
    private const double GrowthOfLevel = 1.1;

    /// <summary>
    /// His own record of open recipes, not read back from the chain. It begins with those that cost
    /// no crystals, and the sheet must be loaded before he is constructed.
    /// </summary>
    private readonly HashSet<int> _openRecipes =
        [.. Tables.Get<EquipmentItemRecipeSheet>().Values.Where(recipe => recipe.CRYSTAL == 0).Select(recipe => recipe.Id)];

    /// <summary>
    /// The cast to a nullable matters: without it, no free slot would come out as 0, which could be
    /// taken for a real index.
    /// </summary>
    private int? FreeSlot => World.GetAllCombinationSlotState(_hero)
        .Where(slot => slot.ValidateV2(_realm.Height))
        .Select(slot => (int?)slot.Index)
        .FirstOrDefault();

    /// <summary>With hourglasses to spare he does not wait, least of all behind a defeat.</summary>
    private bool FinishCraft()
    {
        // Of 40 hourglasses 10 may go on one craft; when he is stuck, all 40 may.
        var most = IsStuck ? Count(Hourglass) : Count(Hourglass) / 4;
        var slot = World.GetAllCombinationSlotState(_hero).FirstOrDefault(slot =>
            slot.WorkCompleteBlockIndex > _realm.Height
                && RapidCombination0.CalculateHourglassCount(Config, slot.WorkCompleteBlockIndex - _realm.Height) <= most);
        return slot is not null
            && Do("finish a craft", Press, new RapidCombination { AvatarAddress = _hero, SlotIndexList = [slot.Index] });
    }

    /// <summary>
    /// The newest piece of each kind that he can wear and pay, if it betters what he has, beginning with what makes him strongest; later on
    /// one more of it, to feed the first.
    /// </summary>
    private bool MakeEquipment()
    {
        if (FreeSlot is not { } slot)
        {
            return false;
        }

        var rows = Tables.Get<EquipmentItemSheet>();
        var owned = Bag.Equipments.ToLookup(item => item.ItemSubType);
        // Within a kind the newest recipe comes first, so kind[0] below is always the newest.
        // Kinds are ordered by the combat power of the gain: a base value of 120 against an owned
        // 80 is weighed as 40. Kinds without a place to wear them at his level drop out.
        var kinds = Tables.Get<EquipmentItemRecipeSheet>().Values
            .Where(recipe => recipe.UnlockStage <= Stage && IsAllowed(recipe.ResultEquipmentId))
            .GroupBy(recipe => recipe.ItemSubType)
            .Where(kind => Lookup.UnlockHelper.GetAvailableEquipmentSlots(_state.Level, Config).Any(place => place.Type == kind.Key))
            .Select(kind => kind.OrderByDescending(recipe => recipe.UnlockStage).ToList())
            .OrderByDescending(kind => CPHelper.GetStatCP(
                rows[kind[0].ResultEquipmentId].Stat.StatType, ValueOf(kind[0]) - Best(kind[0]), characterLevel: 1));
        foreach (var kind in kinds)
        {
            // With 50, 40 and 30 from newest to oldest and 35 as his best, 50 and 40 remain. If
            // nothing is better, the second branch makes a spare of the newest. A successful
            // Unlock uses up the turn, so the piece itself waits for a later call.
            var better = kind.TakeWhile(recipe => Best(recipe) < ValueOf(recipe)).ToList();
            if (better.Count > 0
                ? Unlock(kind[0]) || better.Exists(recipe => Make(recipe, slot, isNew: true))
                : Stage >= StageGate.Enhancement && (Unlock(kind[0]) || Make(kind[0], slot, isNew: false)))
            {
                return true;
            }
        }

        return false;

        decimal ValueOf(EquipmentItemRecipeSheet.Row recipe) => rows[recipe.ResultEquipmentId].Stat.BaseValue;

        // Compares base values from the sheet, so enhancement levels do not count. With nothing
        // owned the result is 0.
        decimal Best(EquipmentItemRecipeSheet.Row recipe) =>
            owned[recipe.ItemSubType!.Value].Select(item => rows[item.Id].Stat.BaseValue).DefaultIfEmpty().Max();
    }

    /// <summary>Recipes open one behind the other.</summary>
    private bool Unlock(EquipmentItemRecipeSheet.Row wanted)
    {
        // Gathers the closed recipes of this kind up to the wanted stage and pays them in one
        // action: 100, 200 and 300 crystals need 600 to spare. With none closed Unlock returns
        // false, and the caller goes on to Make.
        var closed = Tables.Get<EquipmentItemRecipeSheet>().Values
            .Where(recipe => recipe.ItemSubType == wanted.ItemSubType
                && recipe.UnlockStage <= wanted.UnlockStage
                && !_openRecipes.Contains(recipe.Id))
            .ToList();
        if (closed.Count == 0 || closed.Sum(recipe => recipe.CRYSTAL) > SpareCrystals
            || !Do(
                "open a recipe", Press,
                new UnlockEquipmentRecipe { AvatarAddress = _hero, RecipeIds = [.. closed.Select(recipe => recipe.Id)] }))
        {
            return false;
        }

        // Recorded only after Do has succeeded; otherwise Make would order from a closed recipe.
        _openRecipes.UnionWith(closed.Select(recipe => recipe.Id));
        return true;
    }

    /// <summary>
    /// The best way that he has everything for. With the first one, half his crystals may stand for a fifth of it, and behind a defeat for
    /// more.
    /// </summary>
    private bool Make(EquipmentItemRecipeSheet.Row recipe, int slot, bool isNew)
    {
        if (!_openRecipes.Contains(recipe.Id))
        {
            return false;
        }

        var hammer = Tables.Get<CrystalHammerPointSheet>()[recipe.Id];
        // Full hammer points come before the ordinary ways, if the price is at most half his spare
        // crystals. The answer of Do is final here: the ways below are not tried after it.
        if (World.TryGetLegacyState(Addresses.GetHammerPointStateAddress(_hero, recipe.Id), out Tagvex.Types.List? stored)
            && new HammerPointState(default, stored).HammerPoint >= hammer.MaxPoint && hammer.CRYSTAL <= SpareCrystals / 2)
        {
            return Do("super craft", Craft, Order(recipe.SubRecipeIds[0], super: true));
        }

        // Tries the last sub-recipe first. AsEnumerable picks the Reverse that yields a new
        // sequence; the one of a list would turn the shared table row around in place.
        foreach (var way in recipe.SubRecipeIds.AsEnumerable().Reverse())
        {
            List<(int Id, int Count)> needed =
                [
                    (recipe.MaterialId, recipe.MaterialCount),
                    .. Tables.Get<EquipmentItemSubRecipeSheetV2>()[way].Materials.Select(material => (material.Id, material.Count)),
                ];
            // Held at 0 for each material, so that plenty of one does not hide the lack of
            // another.
            var missing = needed.ConvertAll(material => (material.Id, Count: Math.Max(0, material.Count - Count(material.Id))));
            var price = missing.Sum(material => material.Count * Tables.Get<CrystalMaterialCostSheet>()[material.Id].CRYSTAL);
            // With 1000 spare crystals the price must stay below 500. Of 50 parts needed at most
            // 10 may be missing, by whole division; being stuck lifts this second limit, not the
            // first.
            var isCheap = isNew && way == recipe.SubRecipeIds[0] && price * 2 < SpareCrystals
                && (IsStuck || missing.Sum(material => material.Count) <= needed.Sum(material => material.Count) / 5);
            if (missing.TrueForAll(material => material.Count == 0) || isCheap)
            {
                return Do("craft", Craft, Order(way, super: false));
            }
        }

        return false;

        CombinationEquipment Order(int way, bool super) =>
            new()
            {
                AvatarAddress = _hero, RecipeId = recipe.Id, SubRecipeId = way, SlotIndex = slot,
                PayByCrystal = !super, UseHammerPoint = super,
            };
    }

    /// <summary>
    /// What he does not wear makes stronger what he wears; or a newer piece takes in both, if the window shows that it comes out stronger.
    /// </summary>
    private bool Enhance()
    {
        if (Stage < StageGate.Enhancement || FreeSlot is not { } slot)
        {
            return false;
        }

        var items = Tables.Get<EquipmentItemSheet>();
        var costs = Tables.Get<EnhancementCostSheetV3>();
        foreach (var worn in Outfit)
        {
            var spares = Spares.Where(item => item.ItemSubType == worn.ItemSubType).Take(ItemEnhancement.MaterialCountLimit).ToList();
            var hammers = ItemEnhancement.HammerBannedTypes.Contains(worn.ItemSubType)
                ? []
                : ItemEnhancement.HammerIds.Where(id => Count(id) > 0).ToDictionary(id => id, Count);
            // The sum is the same whichever piece is kept, since the others are fed to it. That
            // lets Grown compare the candidates on equal terms.
            var exp = spares.Append(worn).Sum(item => item.GetRealExp(items, costs))
                + hammers.Sum(hammer => hammer.Value * costs.GetHammerExp(hammer.Key));
            // The worn piece stands first and MaxBy keeps the first of equals, so a tie changes
            // nothing.
            var (chosen, level, _) = spares.Where(item => IsAllowed(item.Id)).Prepend(worn).Select(Grown).MaxBy(grown => grown.Power);
            // Keeping the worn piece needs room below its highest level and at least two spares or
            // hammers; changing to another needs neither. Either way he must hold twice the cost
            // in coins.
            if ((chosen != worn
                    || (worn.Level < ItemEnhancement.GetEquipmentMaxLevel(worn, costs) && spares.Count + hammers.Values.Sum() >= 2))
                && (level?.Cost ?? 0) * 2 <= Coins
                && Do("enhance", Press, new ItemEnhancement
                {
                    AvatarAddress = _hero, ItemId = chosen.ItemId,
                    MaterialIds = [.. spares.Append(worn).Where(item => item != chosen).Select(item => item.ItemId)],
                    Hammers = hammers, SlotIndex = slot,
                }))
            {
                return true;
            }

            (Equipment Item, EnhancementCostSheetV3.Row? Level, double Power) Grown(Equipment item)
            {
                var reached = costs.Values
                    .Where(row => row.ItemSubType == item.ItemSubType && row.Grade == item.Grade && row.Exp <= exp)
                    .MaxBy(row => row.Level);
                // From level 2 to 4 a power of 1000 counts as 1000 * 1.1 * 1.1 = 1210. The lower
                // bound of 0 keeps a piece from being rated below its present power.
                return (item, reached, CPHelper.GetCP(item) * Math.Pow(GrowthOfLevel, Math.Max(0, (reached?.Level ?? 0) - item.Level)));
            }
        }

        return false;
    }

    /// <summary>What nothing else needs becomes crystals.</summary>
    private bool Grind()
    {
        if (Stage < StageGate.Grind || Points < Grinding.CostAp)
        {
            return false;
        }

        // Once out of curiosity, later what is too old to feed.
        var isCurious = Diary.IsNew("grind");
        var newest = Outfit.ToLookup(item => item.ItemSubType, item => item.Grade);
        // The first time any spare in the sheet will do, and one is enough. Later he must wear a
        // higher grade of the same kind, and three must come together.
        var old = Spares.Where(item => Tables.Get<CrystalEquipmentGrindingSheet>().ContainsKey(item.Id)
            && (isCurious || newest[item.ItemSubType].Any(grade => grade > item.Grade)))
            .Take(Grinding.Limit).ToList();
        return old.Count >= (isCurious ? 1 : 3)
            && Do("grind", Press, new Grinding { AvatarAddress = _hero, EquipmentIds = [.. old.Select(item => item.ItemId)] });
    }

    /// <summary>Something to eat before he tries again where he was beaten twice.</summary>
    private bool Cook() => IsHungry && !Bag.Consumables.Any() && FreeSlot is { } slot
        && Tables.Get<ConsumableItemRecipeSheet>().Values
            .Where(CanCook)
            .OrderByDescending(recipe => Tables.Get<ConsumableItemSheet>()[recipe.ResultConsumableItemId].Grade)
            .ThenBy(recipe => (recipe.Id + _realm.Height) % 6).FirstOrDefault() is { } dish
        && Do("cook", Craft, new CombinationConsumable { AvatarAddress = _hero, RecipeId = dish.Id, SlotIndex = slot });

    private bool CanCook(ConsumableItemRecipeSheet.Row recipe) =>
        IsAllowed(recipe.ResultConsumableItemId) && recipe.Materials.TrueForAll(material => Count(material.Id) >= material.Count);

    /// <summary>Something to eat, and from the fourth event on embers.</summary>
    private bool MakeForEvent()
    {
        // First throws on an empty result, so the schedule must hold an event whose recipes have
        // not ended.
        var open = Tables.Get<EventScheduleSheet>().Values.First(row => row.RecipeEndBlockIndex >= _realm.Height);
        // The event is read from the recipe's number: 10010001 / 10000 is 1001. The ember needs no
        // slot, so it is also tried when all are busy.
        return (FreeSlot is { } slot && Bag.Consumables.Count() < 2
            && Tables.Get<EventConsumableItemRecipeSheet>().Values.FirstOrDefault(
                recipe => recipe.Id / 10000 == open.Id && CanCook(recipe)) is { } dish
            && Do("cook for the event", Craft, new EventConsumableItemCrafts
            {
                AvatarAddress = _hero, EventScheduleId = open.Id, EventConsumableItemRecipeId = dish.Id, SlotIndex = slot,
            }))
            || MakeEmber(open.Id);
    }

    /// <summary>Parts of older lands, of which there are more than anybody needs.</summary>
    private bool MakeEmber(int schedule)
    {
        if (Tables.Get<EventMaterialItemRecipeSheet>().Values.FirstOrDefault(row => row.Id / 10000 == schedule) is not { } recipe)
        {
            return false;
        }

        Dictionary<int, int> parts = [];
        foreach (var id in recipe.RequiredMaterialsId)
        {
            // Leaves 60 of each part and takes no more than is still wanted. For 50 parts with 100
            // and 75 in the bag, the first gives 40 and the second 10, not 15.
            var taken = Math.Min(Math.Max(0, Count(id) - 60), recipe.RequiredMaterialsCount - parts.Values.Sum());
            if (taken > 0)
            {
                parts[id] = taken;
            }
        }

        return parts.Values.Sum() == recipe.RequiredMaterialsCount
            && Do("make an ember", Press, new EventMaterialItemCrafts
            {
                AvatarAddress = _hero, EventScheduleId = schedule, EventMaterialItemRecipeId = recipe.Id, MaterialsToUse = parts,
            });
    }

    private bool MakeToOrder()
    {
        if (Stage < StageGate.CustomCraft || FreeSlot is not { } slot)
        {
            return false;
        }

        var steps = Tables.Get<CustomEquipmentCraftRelationshipSheet>();
        var friendship = World.GetRelationship(_hero);
        // Relies on steps in rising order, and on one that begins at or below his friendship,
        // since Last throws without it.
        var step = steps.Values.Last(step => step.Relationship <= friendship);
        var further = CustomCraftHelper.CalculateAdditionalCost(friendship, steps)?.Materials ?? new Dictionary<int, int>();
        // The first recipe whose costs he can cover, the extra ones included. The price is worked
        // out for the same icon that is ordered below.
        var chosen = Tables.Get<CustomEquipmentCraftRecipeSheet>().Values.FirstOrDefault(recipe => CustomCraftHelper
            .CalculateCraftCost(CustomEquipmentCraft.RandomIconId, friendship, Tables.Get<MaterialItemSheet>(), recipe, step, 0).Materials
            .Concat(further)
            .All(cost => Count(cost.Key) >= cost.Value));
        return chosen is not null && Do(
            "craft to order", Craft,
            new CustomEquipmentCraft { AvatarAddress = _hero, CraftList = [new(chosen.Id, slot, CustomEquipmentCraft.RandomIconId)] });
    }

    /// <summary>Once all are busy.</summary>
    private bool OpenSlots()
    {
        if (FreeSlot is not null)
        {
            return false;
        }

        var open = World.GetAllCombinationSlotState(_hero).Where(slot => slot.IsUnlocked).Select(slot => slot.Index).ToList();
        // Crystals and coins must be there twice over, dust just once: a price of 300 crystals
        // needs 600. A place he cannot pay is passed over for a later one.
        var next = Tables.Get<UnlockCombinationSlotCostSheet>().Values.FirstOrDefault(cost => !open.Contains(cost.SlotId)
            && cost.CrystalPrice * 2 <= SpareCrystals && cost.QmzPrice * 2 <= Coins
            && cost.GoldenDustPrice <= Count(UnlockCombinationSlot.GoldenDustId)
            && cost.RubyDustPrice <= Count(UnlockCombinationSlot.RubyDustId));
        // The label counts from 1, the action from 0: SlotId 3 is told as place 4.
        return next is not null
            && Do(
                $"open work place {next.SlotId + 1}", Press, new UnlockCombinationSlot { AvatarAddress = _hero, SlotIndex = next.SlotId });
    }
}
