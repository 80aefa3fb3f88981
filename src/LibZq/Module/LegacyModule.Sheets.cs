namespace Velmora.Module;

using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Security.Cryptography;
using System.Text;
using Libzarn.Action;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store;
using Serilog;
using Tagvex.Types;
using Velmora.Action;
using Velmora.TableData;

public static partial class LegacyModule
{
    /// <summary>Room for the tables that a crowd of players reads again and again.</summary>
    public const int SheetsCacheSize = 100;

    /// <summary>Parsed sheets by address and content. All threads share them, and nobody changes them.</summary>
    private static readonly LruCache<(Address, string), ISheet> SheetsCache = new(SheetsCacheSize);

    /// <summary>Every action comes through here for each of its tables, whose texts are large and stay the same.</summary>
    private static readonly ConditionalWeakTable<string, string> Digests = [];

    public static string GetSheetCsv<T>(this IWorldState world)
        where T : ISheet => world.GetSheetCsv(Addresses.GetSheetAddress<T>());

    public static string GetSheetCsv(this IWorldState world, Address address)
    {
        var stored = world.GetLegacyState(address);
        if (stored is null or Null)
        {
            throw new FailedLoadStateException(address, typeof(ISheet));
        }

        try
        {
            return (Text)stored;
        }
        catch (InvalidCastException e)
        {
            Log.Error(e, "Unexpected error occurred during GetSheetCsv({Address})", address);
            throw;
        }
    }

    public static T GetSheet<T>(this IWorldState world)
        where T : ISheet, new() => world.GetSheet<T>(Addresses.GetSheetAddress<T>());

    /// <summary>Reads the table of <typeparamref name="T"/>'s own name; the address only tells copies in the cache apart.</summary>
    public static T GetSheet<T>(this IWorldState world, Address sheetAddr)
        where T : ISheet, new()
    {
        try
        {
            return (T)Parsed(sheetAddr, world.GetSheetCsv<T>(), typeof(T));
        }
        catch (Exception e)
        {
            Log.Error(e, "Unexpected error occurred during GetSheet<{TypeName}>()", typeof(T).FullName);
            throw;
        }
    }

    public static bool TryGetSheet<T>(this IWorldState world, [NotNullWhen(true)] out T? sheet)
        where T : ISheet, new() => world.TryGetSheet(Addresses.GetSheetAddress<T>(), out sheet);

    public static bool TryGetSheet<T>(this IWorldState world, Address sheetAddr, [NotNullWhen(true)] out T? sheet)
        where T : ISheet, new()
    {
        try
        {
            sheet = world.GetSheet<T>(sheetAddr);
            return true;
        }
        catch (Exception e) when (!MachineFailure.Is(e))
        {
            sheet = default; // GetSheet has logged the reason
            return false;
        }
    }

    /// <summary>For tables that exist only once the operator has stored them.</summary>
    public static bool TryGetPatchedSheet<T>(this IWorldState world, [NotNullWhen(true)] out T? sheet)
        where T : ISheet, new()
    {
        var stored = world.GetLegacyState(Addresses.GetSheetAddress<T>());
        sheet = stored is null or Null ? default : world.GetSheet<T>();
        return sheet is not null;
    }

    public static Sheets GetSheets(this IWorldState world, params Type[] sheetTypes) =>
        world.GetSheets([.. sheetTypes.Select(type => (type, type.Name))]);

    /// <summary>Reads each class from the table of the given name, so that a variant of a table can be read as its base.</summary>
    public static Sheets GetSheets(
        this IWorldState world, params (Type Type, string Name)[] sheetTuples)
    {
        var requested = sheetTuples.ToDictionary(tuple => tuple.Type, tuple => Addresses.GetSheetAddress(tuple.Name));
        var stored = world.GetLegacyStates([.. requested.Values]);
        return new(requested.Zip(stored, (sheet, csv) => csv is null or Null
            ? throw new FailedLoadStateException(sheet.Value, sheet.Key)
            : KeyValuePair.Create(sheet.Key, (sheet.Value, Parsed(sheet.Value, (Text)csv, sheet.Key)))));
    }

    private static ISheet Parsed(Address address, string csv, Type type)
    {
        var key = (address, Digests.GetValue(csv, DigestOf));
        if (SheetsCache.TryGet(key, out var cached) && cached.GetType() == type)
        {
            return cached;
        }

        var sheet = type.GetConstructor(Type.EmptyTypes)?.Invoke(BindingFlags.DoNotWrapExceptions, null, null, null) as ISheet
            ?? throw new FailedLoadSheetException(type);
        sheet.Set(csv);
        SheetsCache.Set(key, sheet);
        return sheet;
    }

    private static string DigestOf(string csv) => ByteUtil.Hex(SHA256.HashData(Encoding.UTF8.GetBytes(csv)));
}
