namespace Velmora.Module;

using System.Globalization;
using Libzarn.Action.State;
using Tagvex.Types;
using Velmora.TableData;

/// <summary>An id of these tables keeps its meaning for ever: counts and confirmations are stored under it.</summary>
public static class WorldOpenIdentity
{
    public static IWorld CheckAndRecord(IWorld states, string tableName, string csv)
    {
        var account = states.GetAccount(Addresses.WorldOpen);
        var recorded = false;

        // The ids of a table that came with the first block were never recorded. They are recorded first, so that the new table cannot
        // change their meaning.
        var present = states.GetLegacyState(Addresses.GetSheetAddress(tableName)) is Text { Value: var stored }
            ? Identities(tableName, stored)
            : [];
        var unrecorded = present.Where(identity => account.GetState(Addresses.WorldOpen.Derive(identity.Key)) is null).ToList();
        foreach (var (key, text) in unrecorded.Concat(Identities(tableName, csv)))
        {
            var address = Addresses.WorldOpen.Derive(key);
            if (account.GetState(address) is Text { Value: var old })
            {
                if (old != text)
                {
                    throw new SheetRowValidateException(
                        $"{tableName}: {key} was recorded as ({old}) and cannot become ({text}); drop it and add a new id instead.");
                }
            }
            else
            {
                account = account.SetState(address, (Text)text);
                recorded = true;
            }
        }

        return recorded ? states.SetAccount(Addresses.WorldOpen, account) : states;
    }

    /// <summary>Which counters an opening waits for; how much of each may change.</summary>
    public static string Groups(WorldOpenConditionSheet conditions, int openId) => string.Join('|', conditions.GroupsOf(openId)
        .Select(group => string.Join(',', group.Select(row => row.CounterId).Distinct().Order().Select(id => Number(id))))
        .Order(StringComparer.Ordinal));

    public static string Key(string kind, long id) => $"identity_{kind}_{Number(id)}";

    public static string Number(long value) => value.ToString(CultureInfo.InvariantCulture);

    private static IEnumerable<(string Key, string Text)> Identities(string tableName, string csv)
    {
        switch (tableName)
        {
            case nameof(GlobalCounterSheet):
                return (Parse<GlobalCounterSheet>(csv).OrderedList ?? []).Select(row => (
                    Key("counter", row.Id),
                    $"{row.Type},{Number(row.TargetBegin)},{Number(row.TargetEnd)},{Number(row.MinAvatarLevel)}"));
            case nameof(WorldOpenSheet):
                return (Parse<WorldOpenSheet>(csv).OrderedList ?? [])
                    .Select(row => (Key("open", row.Id), $"{Number(row.WorldId)},{Number(row.StageEnd)}"));
            case nameof(WorldOpenConditionSheet):
                var conditions = Parse<WorldOpenConditionSheet>(csv);
                return (conditions.OrderedList ?? [])
                    .Where(row => row.IsValid)
                    .Select(row => row.OpenId)
                    .Distinct()
                    .Select(openId => (Key("conditions", openId), Groups(conditions, openId)));
            default:
                return [];
        }
    }

    private static T Parse<T>(string csv)
        where T : ISheet, new()
    {
        var sheet = new T();
        sheet.Set(csv);
        return sheet;
    }
}
