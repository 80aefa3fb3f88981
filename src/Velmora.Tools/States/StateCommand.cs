namespace Velmora.Tools.States;

using System.CommandLine;
using System.Reflection;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Tagvex.Types;
using Velmora.LocalNet;
using Velmora.Model.State;
using Velmora.Tools.Samples;

/// <summary>
/// Shows a record as the chain keeps it, also while the network runs; or one that is made up, to see how such a thing is kept.
/// </summary>
internal static class StateCommand
{
    public static Command Create()
    {
        Argument<string> account =
            new("account") { Description = "The account that holds it: Avatar, Inventory … or an address. \"sample\" makes one up." };
        Argument<string> place = new("place") { Description = "Its address in the account; for a sample its kind, such as Armor." };
        Option<string> data =
            new("--data") { Description = "The network's folder.", DefaultValueFactory = _ => new LocalNetOptions().Data };
        Option<long> block =
            new("--block") { Description = "Show it as it was before this block; -1 is the newest.", DefaultValueFactory = _ => -1 };
        Command command = new("state", "Show a record of a chain as a tree.") { account, place, data, block };
        command.SetAction(async result =>
        {
            var accountText = result.GetValue(account)!;
            var placeText = result.GetValue(place)!;
            var value = accountText == "sample"
                ? MakeUp(placeText)
                : await Read(Path.Combine(result.GetValue(data)!, "chain"), result.GetValue(block), accountText, placeText);
            if (value is null or Null)
            {
                Console.Error.WriteLine($"Nothing stands at {accountText} {placeText}.");
                return 1;
            }

            Write(new(value), Console.Out);
            return 0;
        });
        return command;
    }

    internal static void Write(StateTreeViewItemModel node, TextWriter output, int depth = 0)
    {
        output.WriteLine(
            $"{new string(' ', 2 * depth)}{node.IndexOrKeyContent} {node.AliasContent[(node.AliasContent.IndexOf(')') + 1)..]}".TrimEnd()
                + $" {node.ValueContent}");
        foreach (var child in node.Children)
        {
            Write(child, output, depth + 1);
        }
    }

    private static async Task<IValue?> Read(string path, long block, string account, string place)
    {
        if (!Directory.Exists(path))
        {
            return null; // to open a store would make one
        }

        using var store = new RocksDBStore(path, type: RocksDBInstanceType.ReadOnly);
        using var states = new TrieStateStore(new RocksDBKeyValueStore(Path.Combine(path, "states"), RocksDBInstanceType.ReadOnly));
        StateProxy proxy = new(StoredChain.Open(store, states));
        foreach (var field in typeof(Addresses)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.FieldType == typeof(Address)))
        {
            proxy.RegisterAlias(field.Name, (Address)field.GetValue(null)!);
        }

        return (await proxy.GetStateAsync(block, account, place)).Value;
    }

    private static IValue? MakeUp(string kind) =>
        (ModelFactory.Create(Array.Find(typeof(AvatarState).Assembly.GetTypes(), type => type.Name == kind)) as IState)?.Serialize();
}
