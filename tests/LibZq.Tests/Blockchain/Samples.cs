/*
 * Fills actions with made-up parameters by reflection, so that tests can cover action classes
 * without naming their fields. Action walks the fields of a class and asks Of for a value of each
 * type. Of looks in Own first, then handles enums, arrays and generic collections, and leaves the
 * rest to OfClass, which calls Of again for constructor parameters. One counter per instance runs
 * through all of this, so the values depend on the order of the calls.
 */
namespace Velmora.Tests.Blockchain;

using System.Collections.Immutable;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Tx;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Model;
using Velmora.Model.Collection;
using Velmora.Model.State;

/// <summary>
/// Makes up values of any type that actions have as parameters, each different from the last. What no constructor can be given made-up
/// values for gets an entry in <see cref="Own"/>.
/// </summary>
internal sealed class Samples(bool withOptional)
{
    /// <summary>
    /// Each maker gets the current count. Some ignore it, such as those for bool, Currency and
    /// IValue, and so repeat their value; those that cast to byte start over after 256 values.
    /// ArenaInfo is created without running a constructor, so its fields hold their defaults.
    /// </summary>
    private static readonly Dictionary<Type, Func<int, object>> Own = new()
    {
        [typeof(int)] = i => i,
        [typeof(long)] = i => (long)i,
        [typeof(byte)] = i => (byte)i,
        [typeof(bool)] = i => true,
        [typeof(decimal)] = i => i + 0.5m,
        [typeof(BigInteger)] = i => new BigInteger(i),
        [typeof(string)] = i => i.ToString(CultureInfo.InvariantCulture),
        [typeof(Guid)] = i => new Guid(i, 0, 0, new byte[8]),
        [typeof(Address)] = i => new Address(SHA1.HashData([(byte)i])),
        [typeof(HashDigest<SHA256>)] = i => new HashDigest<SHA256>(SHA256.HashData([(byte)i])),
        [typeof(TxId)] = i => new TxId(SHA256.HashData([(byte)i])),
        [typeof(PublicKey)] = i => new PrivateKey(SHA256.HashData([(byte)i])).PublicKey,
        [typeof(Currency)] = i => Currencies.Garage,
        [typeof(FungibleAssetValue)] = i => Currencies.Garage * i,
        [typeof(IValue)] = i => new Text("value"),
        [typeof(Dictionary)] = i => Dictionary.Empty.Add("key", i),
        [typeof(List)] = i => new List(new Integer(i)),
        [typeof(Buy7.BuyerMultipleResult)] = i => new Buy7.BuyerMultipleResult(),
        [typeof(Buy7.SellerMultipleResult)] = i => new Buy7.SellerMultipleResult(),
        [typeof(BuyMultiple.BuyerResult)] = i => new BuyMultiple.BuyerResult(),
        [typeof(BuyMultiple.SellerResult)] = i => new BuyMultiple.SellerResult(),
        [typeof(ArenaInfo)] = i => RuntimeHelpers.GetUninitializedObject(typeof(ArenaInfo)),
        [typeof(EnemyPlayerDigest)] = i => default(EnemyPlayerDigest),
        [typeof(ICollectionMaterial)] = i => new FungibleCollectionMaterial { ItemId = i, ItemCount = i },
        [typeof(IRegisterInfo)] = i => new RegisterInfo { Price = Currencies.Garage * i, ItemCount = i },
        [typeof(IProductInfo)] = i => new ItemProductInfo { Price = Currencies.Garage * i, Legacy = true },
    };

    private readonly NullabilityInfoContext _nullability = new();
    /// <summary>
    /// Starts at 1, so that the first number made differs from the default of its type.
    /// </summary>
    private int _next = 1;

    /// <summary>An action with all its parameters set, or with all but those that may be absent.</summary>
    public ActionBase Action(Type type)
    {
        var action = (ActionBase)Activator.CreateInstance(type)!;
        // Reflection does not return the private fields of base classes, so each level is visited
        // on its own. The walk stops before ActionBase, whose fields keep what its constructor
        // gave them.
        for (var level = type; level != typeof(ActionBase); level = level!.BaseType)
        {
            // Includes the hidden fields behind automatic properties, so properties without a
            // setter are filled too.
            foreach (var field in level!.GetFields(
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                // Nullable covers value types with a question mark as well as annotated
                // references. Such a field becomes null only if this instance was created without
                // optional values.
                var optional = _nullability.Create(field).ReadState is NullabilityState.Nullable;
                field.SetValue(action, optional && !withOptional ? null : Of(field.FieldType));
            }
        }

        return action;
    }

    private object Of(Type type)
    {
        // A boxed int can be assigned to an int? field, so the wrapper is dropped and one entry in
        // Own serves both.
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (Own.TryGetValue(type, out var make))
        {
            return make(_next++);
        }

        if (type.IsEnum)
        {
            // Enum values come sorted by their unsigned magnitude, so the last is the largest and
            // differs from zero wherever the enum has another value.
            return Enum.GetValues(type).Cast<object>().Last();
        }

        // Only the number of type arguments decides: one suggests a list, two a map. If no
        // collection fits the type, the helper returns null and the type is built like any other
        // class.
        var many = type.IsArray
            ? nameof(List)
            : type.GetGenericArguments().Length switch { 1 => nameof(List), 2 => nameof(Map), _ => null };
        var elements = type.IsArray ? [type.GetElementType()!] : type.GetGenericArguments();
        return (many is null
            ? null
            : GetType().GetMethod(many, BindingFlags.Instance | BindingFlags.NonPublic)!.MakeGenericMethod(elements).Invoke(this, [type]))
            ?? OfClass(type);
    }

    /// <summary>Two elements in the first kind of collection that fits.</summary>
    private object? List<T>(Type type)
    {
        // Both elements go through Of, so numbers differ; two equal elements, such as two bools,
        // leave the sets with just one.
        T[] elements = [(T)Of(typeof(T)), (T)Of(typeof(T))];
        // The order matters for interfaces: IEnumerable<T> and IReadOnlyList<T> are satisfied by
        // the array already, while a List<T> field passes it over and takes the second.
        object[] kinds =
        [
            elements, elements.ToList(), elements.ToHashSet(), elements.ToImmutableArray(), elements.ToImmutableList(),
            elements.ToImmutableHashSet(),
        ];
        return kinds.FirstOrDefault(type.IsInstanceOfType);
    }

    private object? Map<TKey, TValue>(Type type)
        where TKey : notnull
    {
        var entry = new Dictionary<TKey, TValue> { [(TKey)Of(typeof(TKey))] = (TValue)Of(typeof(TValue)) };
        // The plain dictionary comes first and so serves the interfaces it implements; the others
        // are chosen only for types that it does not fit.
        object[] kinds =
            [entry, new SortedDictionary<TKey, TValue>(entry), entry.ToImmutableDictionary(), entry.ToImmutableSortedDictionary()];
        return kinds.FirstOrDefault(type.IsInstanceOfType);
    }

    /// <summary>Of a class by its richest constructor, of an interface the first class that has it.</summary>
    private object OfClass(Type type)
    {
        if (type.IsAbstract)
        {
            // Goes back through Of rather than building directly, so that the class found may have
            // its own entry in Own. An abstract type that no class in its assembly implements
            // makes First throw.
            return Of(type.Assembly.GetTypes().First(candidate => !candidate.IsAbstract && candidate.IsAssignableTo(type)));
        }

        // A constructor that takes a single address wins even over a longer one. Structs without a
        // declared constructor yield null here and are created with their defaults. A type whose
        // parameters lead back to itself would recurse without end and therefore needs an entry in
        // Own.
        var constructor = type.GetConstructor([typeof(Address)])
            ?? type.GetConstructors().MaxBy(constructor => constructor.GetParameters().Length);
        return constructor?.Invoke([.. constructor.GetParameters().Select(parameter => Of(parameter.ParameterType))])
            ?? Activator.CreateInstance(type)!;
    }
}
