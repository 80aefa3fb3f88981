namespace Tagvex.Tests;

using System.Collections.Immutable;
using System.Numerics;
using CsCheck;
using Tagvex.Misc;
using Tagvex.Types;
using Boolean = Tagvex.Types.Boolean;

public class RandomValueTests
{
    private static readonly Codec Codec = new();

    private static readonly Gen<IKey> Keys = Gen.OneOf<IKey>(
        Gen.Byte.Array[0, 3].Select(bytes => (IKey)new Binary(bytes)),
        Gen.String[0, 3].Where(IsWellFormed).Select(text => (IKey)new Text(text)));

    private static readonly Gen<IValue> Values = Gen.Recursive<IValue>((depth, inner) => Gen.Frequency(
        (3, Keys.Select(key => (IValue)key)),
        (2, Gen.Long.Select(number => (IValue)new Integer(number))),
        (1, Gen.Select(Gen.Long, Gen.Int[1, 5], (number, power) => (IValue)new Integer(BigInteger.Pow(number, power)))),
        (1, Gen.Bool.Select(flag => (IValue)new Boolean(flag))),
        (1, Gen.Const((IValue)Null.Value)),
        (depth < 3 ? 2 : 0, inner.Array[0, 6].Select(elements => (IValue)new List(elements))),
        (depth < 3 ? 2 : 0, Gen.Select(Keys, inner).Array[0, 6].Select(Unique))));

    [Fact]
    public void Every_value_survives_its_encoding() => Values.Sample(value =>
    {
        var bytes = Codec.Encode(value);
        var read = Codec.Decode(bytes);

        return bytes.Length == value.EncodingLength
            && read.Equals(value)
            && read.GetHashCode() == value.GetHashCode()
            && Codec.Encode(read).AsSpan().SequenceEqual(bytes);
    });

    /// <summary>Small and large dictionaries work differently; nothing of that may show.</summary>
    [Fact]
    public void A_dictionary_does_what_a_sorted_map_does() => Gen.Select(Gen.Int[0, 60], Gen.Int[0, 2]).Array[0, 200].Sample(steps =>
    {
        var dictionary = Dictionary.Empty;
        var map = ImmutableSortedDictionary.Create<IKey, IValue>(KeyComparer.Instance);
        foreach (var (number, step) in steps)
        {
            var key = (Text)$"{number}";
            var value = (Integer)(number / 2);
            (dictionary, map) = step switch
            {
                0 => (dictionary.Add(key, value), map.Add(key, value)),
                1 => (dictionary.SetItem(key, value), map.SetItem(key, value)),
                _ => (dictionary.Remove((IKey)key), map.Remove(key)),
            };
        }

        return dictionary.SequenceEqual(map)
            && dictionary.Count == map.Count
            && map.All(entry => dictionary[entry.Key].Equals(entry.Value))
            && dictionary.Equals(new Dictionary(map.Reverse()))
            && new Dictionary(map).Equals(dictionary);
    });

    private static IValue Unique((IKey Key, IValue Value)[] entries) =>
        new Dictionary(entries.DistinctBy(entry => entry.Key).Select(entry => KeyValuePair.Create(entry.Key, entry.Value)));

    /// <summary>Half a surrogate pair is written as a replacement character.</summary>
    private static bool IsWellFormed(string text) => !text.Any(char.IsSurrogate);
}
