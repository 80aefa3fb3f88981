namespace Libzarn.Action;

using System.Globalization;

public class GasLimitExceededException(long limit, long used) : Exception(string.Create(
    CultureInfo.InvariantCulture,
    $"Gas usage cannot be exceed limit. Gas limit is {limit} but used gas is {used}. Please ensure that the gas limit is not exceeded."))
{
    public long Limit => limit;

    public long Used => used;
}

public class GasLimitNegativeException()
    : Exception("Gas Limit cannot be negative. Please set the Gas Limit to a non-negative value.");

public class GasUseNegativeException()
    : Exception("Cannot use negative value gas. Please use gas with a non-negative value.");
