namespace Velmora.Tests.Playthroughs;

using System.Globalization;
using System.Numerics;
using Libzarn.Crypto;
using Tagvex.Types;

/// <summary>What somebody could write in place of what a client sends.</summary>
internal static class MadeUp
{
    private static readonly BigInteger[] Numbers = [-1, 0, int.MaxValue, int.MinValue, long.MaxValue, BigInteger.Pow(10, 30)];

    /// <summary>The same form, each time with one thing in it that is missing, twice, somebody else's or no sensible number.</summary>
    public static IEnumerable<IValue> In(IValue form) => form switch
    {
        Dictionary fields => fields.SelectMany(field =>
            In(field.Value)
                .Select(value => fields.SetItem(field.Key, value))
                .Prepend(new(fields.Where(other => !other.Key.Equals(field.Key))))),
        List { Count: > 0 } list =>
        [
            List.Empty, new List(list.Concat(list)),
            .. list.SelectMany((entry, i) => In(entry).Select(value => new List(list.Take(i).Append(value).Concat(list.Skip(i + 1))))),
        ],
        Integer => Numbers.Select(number => (IValue)new Integer(number)),
        Text => Numbers.Select(number => (IValue)new Text(number.ToString(CultureInfo.InvariantCulture))).Append(new Text(string.Empty)),
        Binary { ByteArray.Length: Address.Size } =>
            new[] { Estate.Owner, Estate.Avatar, Estate.Merchant, Estate.MerchantAvatar, default }.Select(address => address.Encoded),
        Binary bytes => [new Binary(new byte[bytes.ByteArray.Length])],
        Boolean flag => [new Boolean(!flag.Value)],
        _ => [],
    };
}
