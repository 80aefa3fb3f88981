namespace Velmora.Helper;

using Velmora.TableData;

/// <summary>That the schedule may lower what tries at this rune cost.</summary>
public record RuneEnhancementCostBoost(BoostScheduleSheet BoostScheduleSheet, int RuneId);
