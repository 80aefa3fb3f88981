/*
 * Picks the conditions of a tower floor: a fixed one, if set, plus a random number of others.
 * DrawConditions is the full path; it looks up the fixed condition, chooses one of the two drawing
 * methods and checks the result. Each drawing method draws the count first and then the conditions
 * from the same random, so reordering or adding draws changes what a given random sequence yields.
 */
namespace Velmora.TableData;

using Libzarn.Action;
using Velmora.Battle;
using Velmora.Model.InfiniteTower;

public partial class InfiniteTowerFloorSheet
{
    public partial class Row
    {
        /// <summary>The guaranteed condition, if the floor has one, and those that are drawn.</summary>
        public List<InfiniteTowerCondition> DrawConditions(
            InfiniteTowerConditionSheet conditionSheet, IRandom random, string addressesHex = "")
        {
            // The lookup comes first so that guaranteed is set in either case. A missing row is an
            // error only for an id above 0; otherwise the floor simply has no guaranteed
            // condition.
            if (!conditionSheet.TryGetValue(GuaranteedConditionId, out var guaranteed) && GuaranteedConditionId > 0)
            {
                throw new SheetRowNotFoundException(addressesHex, conditionSheet.Name, GuaranteedConditionId);
            }

            // The overload without arguments gives the floor's own weighted list. If that has
            // entries, only they can be drawn; if it is empty, the whole condition sheet is the
            // pool.
            var drawn = GetRandomConditionsWithWeights().Count > 0
                ? GetRandomConditionsWithWeights(conditionSheet, random, guaranteed?.Id)
                : GetRandomConditions(conditionSheet, random, guaranteed?.Id);
            // Both methods cap their count at the pool size, and the weighted one may return
            // nothing, so the number is checked again. The guaranteed condition is not counted.
            if (drawn.Count < MinRandomConditions || drawn.Count > MaxRandomConditions)
            {
                throw new InvalidOperationException(
                    $"Random conditions count mismatch: Expected {MinRandomConditions}-{MaxRandomConditions}, got {drawn.Count}");
            }

            var conditions = guaranteed is null ? drawn : [new(guaranteed), .. drawn];
            // Collects the ids that occur more than once: 7, 9, 7 gives [7] and throws.
            int[] twice = [.. conditions.CountBy(condition => condition.Id).Where(pair => pair.Value > 1).Select(pair => pair.Key)];
            return twice is []
                ? conditions
                : throw new InvalidOperationException($"Duplicate conditions detected in floor conditions: {string.Join(", ", twice)}");
        }

        /// <summary>Draws among the conditions that the floor lists, by weight; never the guaranteed one.</summary>
        public List<InfiniteTowerCondition> GetRandomConditionsWithWeights(
            InfiniteTowerConditionSheet conditionSheet, IRandom random, int? guaranteedConditionId = null)
        {
            var pool = GetRandomConditionsWithWeights()
                .Where(pair => conditionSheet.ContainsKey(pair.ConditionId) && pair.ConditionId != guaranteedConditionId).ToList();
            // An empty pool returns before the minimum is tested; DrawConditions then rejects it
            // if the floor demands at least one.
            if (pool.Count == 0)
            {
                return [];
            }

            if (pool.Count < MinRandomConditions)
            {
                throw new InvalidOperationException(
                    $"Insufficient available weighted conditions. Required minimum: {MinRandomConditions}, Available: {pool.Count}");
            }

            // The upper bound of Next is exclusive, hence the + 1: limits 1 and 3 give 1, 2 or 3,
            // and a pool of two lowers 3 to 2.
            var count = Math.Min(random.Next(MinRandomConditions, MaxRandomConditions + 1), pool.Count);
            if (count == 0)
            {
                return [];
            }

            WeightedSelector<int> selector = new(random);
            foreach (var (id, weight) in pool)
            {
                selector.Add(id, weight);
            }

            return [.. selector.Select(count).Select(id => new InfiniteTowerCondition(conditionSheet[id]))];
        }

        /// <summary>Draws evenly among all conditions; never the guaranteed one.</summary>
        public List<InfiniteTowerCondition> GetRandomConditions(
            InfiniteTowerConditionSheet conditionSheet, IRandom random, int? guaranteedConditionId = null)
        {
            // ToList makes a separate list, so the swaps below leave the sheet's order alone.
            var pool = conditionSheet.Values.Where(row => row.Id != guaranteedConditionId).ToList();
            if (pool.Count < MinRandomConditions)
            {
                throw new InvalidOperationException(
                    $"Insufficient available conditions. Required minimum: {MinRandomConditions}, Available: {pool.Count}");
            }

            var count = Math.Min(random.Next(MinRandomConditions, MaxRandomConditions + 1), pool.Count);
            List<InfiniteTowerCondition> conditions = [];
            for (var i = 0; i < count; i++)
            {
                // Swaps a random remaining row into place i, so places before i are settled and no
                // row comes twice. With A, B, C and draws 2 then 1, the pool becomes C, B, A and
                // the result is C, B.
                var drawn = random.Next(i, pool.Count);
                (pool[i], pool[drawn]) = (pool[drawn], pool[i]);
                conditions.Add(new(pool[i]));
            }

            return conditions;
        }
    }
}
