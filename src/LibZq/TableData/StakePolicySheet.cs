/*
 * Holds the staking policy as name and value rows, with typed properties that look their row up by
 * name on each read. Loading goes through Set, where each row checks its own prefix as it is read
 * and the sheet then checks that the four names the properties need are there.
 */
namespace Velmora.TableData;

using System.Globalization;

/// <summary>Names the reward tables in force for new stakes and gives their intervals in blocks.</summary>
public class StakePolicySheet() : Sheet<string, StakePolicySheet.Row>(nameof(StakePolicySheet))
{
    /// <summary>
    /// Each pair ties an attribute name to the text its value must begin with; Row.Validate walks
    /// this list, and names outside it take any value.
    /// </summary>
    public static readonly IReadOnlyList<(string AttrName, string Prefix)> SheetPrefixRules =
    [
        ("StakeRegularFixedRewardSheet", "StakeRegularFixedRewardSheet_"),
        ("StakeRegularRewardSheet", "StakeRegularRewardSheet_"),
    ];

    public static readonly IReadOnlyList<string> RequiredAttrNames =
        ["StakeRegularFixedRewardSheet", "StakeRegularRewardSheet", "RewardInterval", "LockupInterval"];

    public string StakeRegularFixedRewardSheetValue => this["StakeRegularFixedRewardSheet"].Value;

    public string StakeRegularRewardSheetValue => this["StakeRegularRewardSheet"].Value;

    /// <summary>
    /// Parsed at each read and not at load, so text that is no whole number throws here.
    /// </summary>
    public long RewardIntervalValue => long.Parse(this["RewardInterval"].Value, CultureInfo.InvariantCulture);

    public long LockupIntervalValue => long.Parse(this["LockupInterval"].Value, CultureInfo.InvariantCulture);

    public override void Set(string csv)
    {
        // The rows must be in before the check below, which looks for their keys.
        base.Set(csv);
        // FirstOrDefault gives null when no name is missing, and the pattern then does not match.
        if (RequiredAttrNames.FirstOrDefault(name => !ContainsKey(name)) is { } missing)
        {
            throw new SheetRowNotFoundException(Name, nameof(Row.AttrName), missing);
        }
    }

    public class Row : SheetRow<string>
    {
        public override string Key => AttrName;

        public string AttrName { get; private set; } = string.Empty;

        public string Value { get; private set; } = string.Empty;

        public override void Set(IReadOnlyList<string> fields)
        {
            AttrName = fields[0];
            Value = fields[1];
            // AttrName and Value must both be set by now, since the check compares them.
            Validate();
        }

        public override void Validate()
        {
            foreach (var (name, prefix) in SheetPrefixRules)
            {
                // The comparison is exact in case: for StakeRegularRewardSheet,
                // "StakeRegularRewardSheet_V1" passes and "StakeRegularFixedRewardSheet_V1"
                // throws.
                if (AttrName == name && !Value.StartsWith(prefix, StringComparison.Ordinal))
                {
                    throw new SheetRowValidateException(
                        $"Value({Value}) must start with \"{prefix}\" when AttrName({AttrName}) is \"{name}\"");
                }
            }
        }
    }
}
