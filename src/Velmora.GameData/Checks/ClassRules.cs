namespace Velmora.GameData.Checks;

using System;
using Velmora.TableData;

/// <summary>The sheet classes are the last to say whether a table is right.</summary>
public static class ClassRules
{
    private static readonly Dictionary<string, Type> Classes = typeof(ISheet).Assembly.GetTypes()
        .Where(type => type is { IsAbstract: false, IsGenericType: false } && type.IsAssignableTo(typeof(ISheet)))
        .ToDictionary(type => type.Name);

    /// <summary>Tables that operators patch on a running chain have a strict reader of their own.</summary>
    private static readonly Dictionary<string, Action<string>> Validators = new()
    {
        [nameof(BoostScheduleSheet)] = BoostScheduleSheet.ValidateCsv,
        [nameof(RestrictionSheet)] = RestrictionSheet.ValidateCsv,
        [nameof(GlobalCounterSheet)] = GlobalCounterSheet.ValidateCsv,
        [nameof(WorldOpenSheet)] = WorldOpenSheet.ValidateCsv,
        [nameof(WorldOpenConditionSheet)] = WorldOpenConditionSheet.ValidateCsv,
    };

    /// <summary>The class that reads a table; named editions of a table are read by the table's own class.</summary>
    public static Type? ClassOf(string table) => Classes.GetValueOrDefault(table.Split("_V")[0]);

    public static IEnumerable<Finding> Parse(TableSet tables)
    {
        foreach (var table in tables.All)
        {
            if (ClassOf(table.Name) is not { } type)
            {
                yield return table.Whole("has no class");
                continue;
            }

            if (Refusal(() => ((ISheet)Activator.CreateInstance(type)!).Set(table.ToText())) is { } refusal)
            {
                yield return table.Whole($"its class refuses it: {refusal}");
            }
            else if (Validators.TryGetValue(table.Name, out var validate) && Refusal(() => validate(table.ToText())) is { } fault)
            {
                yield return table.Whole(fault);
            }
        }
    }

    private static string? Refusal(Action parse)
    {
        try
        {
            parse();
            return null;
        }
        catch (Exception e)
        {
            return $"{e.GetType().Name} {e.Message}";
        }
    }
}
