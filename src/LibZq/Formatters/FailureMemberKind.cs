/*
 * Maps each value a failure may carry to a wire name, a writer and a reader. ExceptionFormatter
 * calls Of with a value when writing and Find with a name when reading, so both ends need the same
 * table. The values themselves go through the formatters of the options' resolver.
 */
namespace Velmora.Formatters;

using System.Collections.Frozen;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using MessagePack;
using Tagvex.Types;
using Velmora.Model.EnumType;
using Velmora.Model.State;

/// <summary>The few kinds of values that failures carry, by the names that the wire knows them by.</summary>
internal sealed class FailureMemberKind
{
    /// <summary>Values that are not there, or that stay at home.</summary>
    public static readonly FailureMemberKind Nothing = new(
        typeof(object),
        (ref writer, _, _) => writer.WriteNil(),
        (ref reader, _) =>
        {
            // Steps over whatever value is there, keeping the reader in line for the next member.
            reader.Skip();
            return null;
        });

    /// <summary>
    /// Of takes the first match, so Nothing, whose type is object, must stay last: it catches all
    /// other values and writes them as nil. Static fields are set in textual order, so Nothing must
    /// be declared above this table and ByName below it.
    /// </summary>
    private static readonly FailureMemberKind[] All =
    [
        Of<string, string>(text => text, text => text),
        Of<int, int>(number => number, number => number),
        Of<long, long>(number => number, number => number),
        Of<byte[], byte[]>(bytes => bytes, bytes => bytes),
        Of<Address, Address>(address => address, address => address),
        Of<Currency, Currency>(currency => currency, currency => currency),
        Of<FungibleAssetValue, FungibleAssetValue>(amount => amount, amount => amount),
        Of<AdminState, IValue>(state => state.Serialize(), form => new((Dictionary)form)),
        Of<IReadOnlyList<RuneType>, int[]>(
            types => [.. types.Select(type => (int)type)], numbers => [.. numbers.Select(number => (RuneType)number)]),
        Of<Exception, Exception>(failure => failure, failure => failure),
        Nothing,
    ];

    private static readonly FrozenDictionary<string, FailureMemberKind> ByName = All.ToFrozenDictionary(kind => kind.Name);

    private readonly Type _type;

    private FailureMemberKind(Type type, Writer write, Reader read) => (_type, Write, Read) = (type, write, read);

    public delegate void Writer(ref MessagePackWriter writer, object? value, MessagePackSerializerOptions options);

    public delegate object? Reader(ref MessagePackReader reader, MessagePackSerializerOptions options);

    /// <summary>
    /// The type's full name without its assembly, such as System.Int32; renaming or moving a listed
    /// type changes the wire format.
    /// </summary>
    public string Name => _type.ToString();

    public Writer Write { get; }

    public Reader Read { get; }

    /// <summary>
    /// A derived failure matches the Exception kind, so its exact class is not in this name.
    /// </summary>
    public static FailureMemberKind Of(object? value) => value is null ? Nothing : All.First(kind => kind._type.IsInstanceOfType(value));

    public static FailureMemberKind? Find(string name) => ByName.GetValueOrDefault(name);

    /// <summary>
    /// The writer may cast without a null check because Of sends null to Nothing. The reader takes
    /// nil itself, so a value type can come back as null too.
    /// </summary>
    private static FailureMemberKind Of<T, TWire>(Func<T, TWire> toWire, Func<TWire, T> fromWire) => new(
        typeof(T),
        (ref writer, value, options) => options.Resolver.GetFormatterWithVerify<TWire>().Serialize(ref writer, toWire((T)value!), options),
        (ref reader, options) => reader.TryReadNil()
            ? null
            : fromWire(options.Resolver.GetFormatterWithVerify<TWire>().Deserialize(ref reader, options)));
}
