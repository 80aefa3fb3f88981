/*
 * Turns what he finds and saves into growth: rewards, refills, summons, runes, pets, collections
 * and melting. The bool methods share one shape: they read the chain through World and the prices
 * through Tables, compare them with what he holds, and reach Do last, behind all conditions. True
 * means that Do took one action, so a call makes one step at most. No field is kept here between
 * calls; each call judges the present state. Collect and Melt both draw on SpareThings, so that
 * worn things stay out of their reach.
 */
namespace Velmora.Tools.Timeline;

using Libzarn.Action;
using Libzarn.Action.State;
using Velmora.Action;
using Velmora.Helper;
using Velmora.Model.Collection;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;
using StageGate = Velmora.LiveAssets.GameConfig.RequiredStage;

/// <summary>What comes to him, and what he makes of it.</summary>
internal sealed partial class Newcomer
{
    /// <summary>
    /// One gift for each call, the first in the sheet that is valid now and unclaimed; with none,
    /// the pattern meets null and Do is not reached.
    /// </summary>
    private bool TakeGift() => Stage >= StageGate.TutorialEnd
        && Tables.Get<ClaimableGiftsSheet>().Values
            .FirstOrDefault(gift => gift.Validate(_realm.Height) && !World.GetClaimedGifts(_hero).Contains(gift.Id)) is { } gift
        && Do($"gift {gift.Id}", Press, new ClaimGifts(_hero, gift.Id));

    /// <summary>
    /// Without a claim on record he may go at once. Otherwise a claim at block 1000 with an
    /// interval of 50 opens it again at block 1050, that block included.
    /// </summary>
    private bool TakePatrol() => Stage >= StageGate.TutorialEnd
        && (!World.TryGetPatrolRewardClaimedBlockIndex(_hero, out var last)
            || _realm.Height >= last + Tables.Get<PatrolRewardSheet>().FindByLevel(_state.Level, _realm.Height).Interval)
        && Do("patrol", Press, new ClaimPatrolReward(_hero));

    /// <summary>The daily refill counts when the bar is empty, and potions stand behind it.</summary>
    private bool RefillPoints() => Points < CostOfPlay
        && ((World.TryGetDailyRewardReceivedBlockIndex(_hero, out var last)
            ? _realm.Height >= last + DailyReward.DailyRewardInterval
            : _realm.Height >= DailyReward.DailyRewardInterval)
            ? Do("refill", Press, new DailyReward { AvatarAddress = _hero })
            : Count(Potion) > 0 && Do("potion", Press, new ChargeActionPoint { AvatarAddress = _hero }));

    /// <summary>Equipment and costumes that he does not wear.</summary>
    private List<ItemBase> SpareThings
    {
        get
        {
            // Read once, so that the filter does not evaluate the property again for each costume.
            // The list itself is built anew at each access.
            var costumes = Costumes;
            return [.. Spares, .. Bag.Costumes.Where(costume => !costumes.Contains(costume.ItemId))];
        }
    }

    /// <summary>
    /// Row 1 is the measure, whatever stage he has reached: RefillPoints acts below it, Melt needs
    /// at least as much.
    /// </summary>
    private int CostOfPlay => Tables.Get<StageSheet>()[1].CostAP;

    /// <summary>For each kind of dust he saves until he can call what he has called least.</summary>
    private bool Call()
    {
        var groups = Tables.Get<EquipmentSummonSheet>().Values
            .Select(row => (Name: row.CostMaterial is 600202 or 600203 ? "call a grimoire" : "call an aura", Row: row))
            .Concat(Tables.Get<CostumeSummonSheet>().Values.Select(row => (Name: "call a costume", Row: row)))
            .Concat(Stage >= StageGate.Rune ? Tables.Get<RuneSummonSheet>().Values.Select(row => (Name: "call runes", Row: row)) : []);
        // For each cost material the smallest product of moves and price wins: 3 moves at 10 make
        // 30, 1 move at 20 makes 20, so the second is chosen. A name without moves makes 0. If he
        // cannot pay the winner, he spends nothing on a cheaper row of that material and looks at
        // the next one. With none left the tuple is the default, its row null.
        var (name, chosen) = groups.GroupBy(group => group.Row.CostMaterial)
            .Select(dust => dust.MinBy(group => Diary.Moves.GetValueOrDefault(group.Name) * group.Row.CostMaterialCount))
            .FirstOrDefault(group => Count(group.Row.CostMaterial) >= group.Row.CostMaterialCount);
        // The group's number picks the action, not the label: 10002 / 10000 gives 1, 20001 / 10000
        // gives 2. The cast gives the switch its common type.
        return chosen is not null && Do(name, Fight, (chosen.GroupId / 10000) switch
        {
            1 => (IAction) new AuraSummon { AvatarAddress = _hero, GroupId = chosen.GroupId, SummonCount = 1 },
            2 => new RuneSummon { AvatarAddress = _hero, GroupId = chosen.GroupId, SummonCount = 1 },
            _ => new CostumeSummon { AvatarAddress = _hero, GroupId = chosen.GroupId, SummonCount = 1 },
        });
    }

    /// <summary>Not more than a fifth of his crystals at a time.</summary>
    private bool GrowRune()
    {
        if (Stage < StageGate.Rune)
        {
            return false;
        }

        var known = World.GetRuneState(_hero, out _);
        foreach (var rune in Tables.Get<RuneSheet>().Values)
        {
            var level = known.TryGetRuneState(rune.Id, out var state) ? state.Level : 0;
            // A rune with no price for its next level is skipped. A price of 100 coins needs 2000
            // in hand, and stones count in whole units. The first rune in the sheet that passes
            // gets the turn.
            if (Tables.Get<RuneCostSheet>()[rune.Id].TryGetCost(level + 1, out var cost)
                && cost.CrystalQuantity * 5 <= SpareCrystals
                && cost.QmzQuantity * 20 <= Coins
                && World.GetBalance(_hero, RuneHelper.ToCurrency(rune)).MajorUnit >= cost.RuneStoneQuantity
                && Do(
                    level == 0 ? $"rune {Names[$"RUNE_NAME_{rune.Id}"]}" : "rune level", Press,
                    new RuneEnhancement { AvatarAddress = _hero, RuneId = rune.Id }))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>One more place to wear a rune that has none.</summary>
    private bool OpenRuneSlot()
    {
        if (Stage < StageGate.Rune)
        {
            return false;
        }

        // A lookup answers a missing type with an empty group, so a type without runes counts 0
        // and gets no slot below.
        var known = World.GetRuneState(_hero, out _).Runes.Values
            .Where(rune => rune.Level > 0)
            .ToLookup(rune => (RuneType)Tables.Get<RuneListSheet>()[rune.RuneId].RuneType);
        var slots = SlotsFor(BattleType.Adventure);
        // The type must have fewer open slots than runes: 1 slot and 2 runes pass, 2 and 2 do not.
        // For coins he must hold three times the price, for crystals just the price; other kinds
        // of slot are never chosen.
        var next = slots.FirstOrDefault(slot => slot.IsLock
            && slots.Count(other => !other.IsLock && other.RuneType == slot.RuneType) < known[slot.RuneType].Count()
            && slot switch
            {
                { RuneSlotType: RuneSlotType.Qmz } =>
                    Coins >= 3 * (slot.RuneType is RuneType.Stat ? Config.RuneStatSlotUnlockCost : Config.RuneSkillSlotUnlockCost),
                { RuneSlotType: RuneSlotType.Crystal } => SpareCrystals
                    >= (slot.RuneType is RuneType.Stat ? Config.RuneStatSlotCrystalUnlockCost : Config.RuneSkillSlotCrystalUnlockCost),
                _ => false,
            });
        return next is not null && Do("open a rune slot", Press, new UnlockRuneSlot { AvatarAddress = _hero, SlotIndex = next.Index });
    }

    private bool GrowPet()
    {
        foreach (var pet in Tables.Get<PetSheet>().Values)
        {
            var level = World.TryGetLegacyState(PetState.DeriveAddress(_hero, pet.Id), out Tagvex.Types.List? stored)
                ? new PetState(stored).Level
                : 0;
            // Coins are held back as with runes: a cost of 50 needs 1000 in hand. Level 0 stands
            // for a pet without a state.
            if (Tables.Get<PetCostSheet>()[pet.Id].TryGetCost(level + 1, out var cost) && cost.QmzQuantity * 20 <= Coins
                && World.GetBalance(_hero, PetHelper.GetSoulstoneCurrency(pet.SoulStoneTicker)).MajorUnit >= cost.SoulStoneQuantity
                && Do(
                    level == 0 ? $"pet {Names[$"PET_NAME_{pet.Id}"]}" : "pet level", Press,
                    new PetEnhancement { AvatarAddress = _hero, PetId = pet.Id, TargetLevel = level + 1 }))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Gives a whole row of the album away as soon as nothing of it is worn.</summary>
    private bool Collect()
    {
        if (Stage < StageGate.TutorialEnd)
        {
            return false;
        }

        var done = World.TryGetCollectionState(_hero, out var known) ? known.Ids : [];
        foreach (var row in Tables.Get<CollectionSheet>().Values.Where(row => !done.Contains(row.Id)))
        {
            // Find gives null for what he lacks and OfType drops it, so a list shorter than the
            // row's materials means that the row is incomplete.
            List<ICollectionMaterial> given = [.. row.Materials.Select(Find).OfType<ICollectionMaterial>()];
            if (given.Count == row.Materials.Count
                && Do($"collection {row.Id}", Press, new ActivateCollection { AvatarAddress = _hero, CollectionData = [(row.Id, given)] }))
            {
                return true;
            }
        }

        return false;

        ICollectionMaterial? Find(CollectionSheet.RequiredMaterial wanted)
        {
            if (Tables.Get<MaterialItemSheet>().ContainsKey(wanted.ItemId))
            {
                return Count(wanted.ItemId) >= wanted.Count
                    ? new FungibleCollectionMaterial { ItemId = wanted.ItemId, ItemCount = wanted.Count }
                    : null;
            }

            // The id is compared first, so the cast meets only things of the wanted kind. What is
            // no equipment is given with level 0.
            return SpareThings.Find(thing => thing.Id == wanted.ItemId && wanted.Validate((INonFungibleItem)thing)) is { } found
                ? new NonFungibleCollectionMaterial
                {
                    ItemId = wanted.ItemId,
                    NonFungibleId = ((INonFungibleItem)found).NonFungibleId,
                    Level = (found as Equipment)?.Level ?? 0,
                    SkillContains = found is ItemUsable { Skills.Count: > 0 },
                }
                : null;
        }
    }

    /// <summary>Many of a grade for a chance of a better one.</summary>
    private bool Melt()
    {
        var restrictions = Tables.Get<RestrictionSheet>();
        var costs = Tables.Get<SynthesizeSheet>();
        var kind = SpareThings
            .Where(thing => Synthesize.EnableSubTypes.Contains(thing.ItemSubType)
                && !Synthesize.InvalidMaterialItemId.Contains(thing.Id)
                && restrictions.IsItemSynthesizeMaterial(thing.Id))
            .GroupBy(thing => (thing.Grade, thing.ItemSubType))
            .FirstOrDefault(same => same.Count() >= CountFor(same.Key.Grade, same.Key.ItemSubType));
        // Exactly the required number goes in: with 25 required and 30 spare, 5 stay with him.
        return kind is not null && Points >= CostOfPlay && Do("melt", Press, new Synthesize
        {
            AvatarAddress = _hero,
            MaterialGradeId = kind.Key.Grade,
            MaterialItemSubTypeId = (int)kind.Key.ItemSubType,
            MaterialIds =
            [
                .. kind.Take(CountFor(kind.Key.Grade, kind.Key.ItemSubType)).Select(thing => ((INonFungibleItem)thing).NonFungibleId),
            ],
        });

        // The number can change with a boost active at this height. The search and the Take both
        // ask here, so the group found is large enough for what is taken.
        int CountFor(int grade, ItemSubType kind) => SynthesizeSimulator.GetRequiredCount(
            costs[grade].RequiredCountDict[kind].RequiredCount,
            Tables.Get<BoostScheduleSheet>().FindActive(BoostScheduleSheet.Targets.SynthesizeRequiredCount, grade, _realm.Height));
    }
}
