namespace Velmora.Tools.States;

using System.CommandLine;
using System.Reflection;
using Libzarn.Action.State;
using Libzarn.Crypto;
using Libzarn.RocksDBStore;
using Libzarn.Store;
using Libzarn.Store.Trie;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Action;
using Velmora.LocalNet;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.Network;
using Velmora.Tools.Samples;

/// <summary>
/// Shows a record as the chain keeps it, also while the network runs; or one that is made up, to see how such a thing is kept. While the
/// network does not run, a record can be changed.
/// </summary>
internal static class StateCommand
{
    private const string Sample = "sample", Balance = "balance", Newest = "-1";

    /// <summary>A network that runs may put away a file of its store just when it is opened here.</summary>
    private const int Tries = 5;

    public static Command Create()
    {
        Argument<string> account = new("account")
        {
            Description =
                $"The account that holds it: Avatar, Inventory … or an address. \"{Sample}\" makes one up, \"{Balance}\" tells money.",
        };
        Argument<string> place = new("place") { Description = "Its address in the account; for a sample its kind, such as Weapon." };
        var data = DataOption();
        Option<string> block = new("--block")
        {
            Description = "Show it as it was before this block, by number or hash; -1 is the newest.", DefaultValueFactory = _ => Newest,
        };
        Option<string?> currency = new("--currency")
        {
            Description = "Of which money a balance is told, such as CRYSTAL; else the main one.",
        };
        Option<string[]> changes = new("--set")
        {
            Description = "Change a value of the record: its keys and numbers from the top, then the value, as in 2/count=5.",
        };
        Command command = new("state", "Show or change a record of a chain as a tree.") { account, place, data, block, currency, changes };
        command.SetReader(data, async result =>
        {
            var accountText = result.GetValue(account)!;
            var placeText = result.GetValue(place)!;
            var folder = result.GetValue(data)!;
            if (accountText == Balance)
            {
                if (result.GetValue(changes) is { Length: > 0 })
                {
                    throw new FormatException("Money can only be told, not changed: leave out --set.");
                }

                return Tell(folder, await Read(
                    folder, result.GetValue(block)!, (_, proxy, at) => ReadBalance(proxy, at, placeText, result.GetValue(currency))));
            }

            var (accountAddress, address, value) = accountText == Sample
                ? (null, null, MakeUp(placeText))
                : await Read<(Address?, Address?, IValue?)>(folder, result.GetValue(block)!, async (_, proxy, at) =>
                    await proxy.GetStateAsync(at, proxy.RequireAddress(accountText), proxy.RequireAddress(placeText)));
            if (value is null or Null)
            {
                return RefuseToRead(accountText == Sample ? null : folder, $"Nothing stands at {accountText} {placeText}.");
            }

            StateTreeViewItemModel tree = new(value);
            if (result.GetValue(changes) is { Length: > 0 } wanted)
            {
                if (Array.Find(wanted, change => !tree.TryChange(change)) is { } wrong)
                {
                    return Refuse($"{wrong} names no value of this record, or one of another kind.");
                }

                var known = result.GetValue(block) == Newest ? value : null;
                if (accountAddress is { } of && address is { } at && await Store(folder, of, at, known, tree.Serialize()) is { } refusal)
                {
                    return Refuse(refusal);
                }
            }

            Write(tree, Console.Out);
            return 0;
        });
        return command;
    }

    internal static Option<string> DataOption() =>
        new("--data") { Description = "The network's folder.", DefaultValueFactory = _ => new LocalNetOptions().Data };

    /// <summary>Lets a command read the chain in this folder. Of one that cannot be read it tells in a sentence.</summary>
    internal static void SetReader(this Command command, Option<string> data, Func<ParseResult, Task<int>> read) =>
        command.SetAction(async result =>
        {
            try
            {
                return await read(result);
            }
            catch (Exception e) when (
                e is RocksDbException or InvalidTrieNodeException or MissingTrieNodeException or IncompleteBlockException)
            {
                var folder = Path.GetFullPath(result.GetValue(data)!);
                return Refuse($"The chain in {folder} cannot be read. If it is damaged, docs/repairs.md tells how to mend it.");
            }
        });

    /// <param name="node">The value and what is below it.</param>
    /// <param name="output">Where it is written.</param>
    /// <param name="depth">How far the first line is moved in.</param>
    /// <param name="isRecord">Whether its keys are those of stored records; in an action the same letters mean other things.</param>
    internal static void Write(StateTreeViewItemModel node, TextWriter output, int depth = 0, bool isRecord = true)
    {
        var name = isRecord ? node.AliasContent[(node.AliasContent.IndexOf(')') + 1)..] : string.Empty;
        output.WriteLine($"{new string(' ', 2 * depth)}{node.IndexOrKeyContent} {name}".TrimEnd() + $" {node.ValueContent}");
        foreach (var child in node.Children)
        {
            Write(child, output, depth + 1, isRecord);
        }
    }

    internal static int Refuse(string reason)
    {
        Console.Error.WriteLine(reason);
        return 1;
    }

    /// <summary>Whoever names a wrong folder would else believe that his hero is lost.</summary>
    internal static int RefuseToRead(string? folder, string reason) =>
        Refuse(folder is null || Directory.Exists(ChainIn(folder)) ? reason : $"There is no chain in {Path.GetFullPath(folder)}.");

    /// <summary>Nothing when there is no chain, no such block, or nothing left of what is asked for.</summary>
    internal static async Task<T?> Read<T>(string folder, string block, Func<IStore, StateProxy, BlockHash, Task<T>> read)
    {
        var path = ChainIn(folder);
        if (!Directory.Exists(path))
        {
            return default; // to open a store would make one
        }

        for (var left = Tries - 1; ; left--)
        {
            try
            {
                return await ReadOnce(path, block, read);
            }
            catch (RocksDbException) when (left > 0)
            {
                // its files have changed, and are looked for anew
            }
            catch (ArgumentException e)
            {
                Console.Error.WriteLine(e.Message); // no money is called so, or the states of an old block are gone
                return default;
            }
        }
    }

    private static string ChainIn(string folder) => Path.Combine(folder, "chain");

    /// <summary>A block of the network itself writes it, so that its chain can still be computed anew. Tells why it has not.</summary>
    /// <param name="folder">The network's folder.</param>
    /// <param name="account">The account that holds the record.</param>
    /// <param name="place">Its address there.</param>
    /// <param name="known">What must still stand there; null when an older record comes back.</param>
    /// <param name="value">What will stand there.</param>
    private static async Task<string?> Store(string folder, Address account, Address place, IValue? known, IValue value)
    {
        try
        {
            await using var network = await LocalNetHost.StartAsync(new() { Data = folder, BlockInterval = null, Warmup = 0 });
            World now = new(network.Chain.GetNextWorldState()!);
            if (known?.Equals(now.GetAccountState(account).GetState(place)) == false)
            {
                await network.ProduceAsync(1);
                return "This record has changed since then. Look at it as it is now, then change it.";
            }

            if (IsReadable(now, place) && !IsReadable(now.SetAccount(account, now.GetAccount(account).SetState(place, value)), place))
            {
                return "No hero can have such a number: he could not be played any more.";
            }

            network.Node.Send(Role.Operator, new ManipulateState { StateList = [(account, place, value)] });
            await network.ProduceAsync(2); // what an action did is read in the state of the next block
            return value.Equals(network.Chain.GetWorldState().GetAccountState(account).GetState(place))
                ? null
                : "The network has refused it.";
        }
        catch (FolderInUseException e)
        {
            return $"{e.Message} End it first, then change the record.";
        }
    }

    /// <summary>Whether the hero who has his records there can be read; where there is none, nothing is in the way.</summary>
    private static bool IsReadable(IWorld world, Address hero)
    {
        try
        {
            world.GetAvatarState(hero)?.WorldInformation.IsStageCleared(1); // the lands are read when somebody asks for them
            return true;
        }
        catch (OverflowException)
        {
            return false;
        }
    }

    private static int Tell(string folder, FungibleAssetValue? balance)
    {
        if (balance is null)
        {
            return RefuseToRead(folder, "There is no such block or money.");
        }

        Console.WriteLine(balance);
        return 0;
    }

    private static async Task<T?> ReadOnce<T>(string path, string block, Func<IStore, StateProxy, BlockHash, Task<T>> read)
    {
        using var store = new RocksDBStore(path, type: RocksDBInstanceType.ReadOnly);
        using var states = new TrieStateStore(new RocksDBKeyValueStore(Path.Combine(path, "states"), RocksDBInstanceType.ReadOnly));
        StateProxy proxy = new(StoredChain.Open(store, states));
        foreach (var field in typeof(Addresses)
            .GetFields(BindingFlags.Public | BindingFlags.Static)
            .Where(field => field.FieldType == typeof(Address)))
        {
            proxy.RegisterAlias(field.Name, (Address)field.GetValue(null)!);
        }

        return StoredChain.Find(store, block) is { } at ? await read(store, proxy, at) : default;
    }

    private static async Task<FungibleAssetValue?> ReadBalance(StateProxy proxy, BlockHash block, string place, string? ticker)
    {
        var address = proxy.RequireAddress(place);
        var stored = (await proxy.GetStateAsync(ReservedAddresses.LegacyAccount, Addresses.GoldCurrency)).Value;
        var gold = new GoldCurrencyState((Dictionary)stored!).Currency;
        var currency = ticker is null || ticker == gold.Ticker ? gold : Currencies.GetCurrencyByTicker(ticker);
        return (await proxy.GetBalanceAsync(block, address, currency)).Balance;
    }

    private static IValue? MakeUp(string kind) =>
        (ModelFactory.Create(Array.Find(typeof(AvatarState).Assembly.GetTypes(), type => type.Name == kind)) as IState)?.Serialize();
}
