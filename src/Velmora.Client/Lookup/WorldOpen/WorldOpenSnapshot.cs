namespace Velmora.Lookup.WorldOpen;

using System.Security.Cryptography;
using Libzarn.Action.State;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.Store.Trie;
using Tagvex.Types;
using Velmora.Blockchain;
using Velmora.Module;
using Velmora.TableData;

/// <summary>
/// The few records that decide which stages are open, as they stood at one block. The rules read them like a whole world.
/// </summary>
internal sealed class WorldOpenSnapshot : IWorldState
{
    private static readonly Address
        Sheet = Addresses.GetSheetAddress<WorldOpenSheet>(), Conditions = Addresses.GetSheetAddress<WorldOpenConditionSheet>();

    private readonly Dictionary<Address, Account> _accounts = new()
    {
        [ReservedAddresses.LegacyAccount] = new(), [Addresses.WorldOpen] = new(), [Addresses.GlobalCounter] = new(),
    };

    public ITrie Trie => throw new NotSupportedException();

    public bool Legacy => false;

    public int Version => 9;

    public IAccountState GetAccountState(Address address) => _accounts.TryGetValue(address, out var account) ? account : new Account();

    /// <summary>Reads the records. When the players' counters cannot be read, only the progress towards closed stages is unknown.</summary>
    public static async Task<WorldOpenSnapshot> FetchAsync(IAgent agent, HashDigest<SHA256> stateRootHash)
    {
        WorldOpenSnapshot snapshot = new();
        await snapshot.FetchAsync(agent, stateRootHash, ReservedAddresses.LegacyAccount, [Sheet, Conditions]);
        if (snapshot.TryGetPatchedSheet(out WorldOpenSheet? sheet) && sheet.Count > 0)
        {
            await snapshot.FetchAsync(agent, stateRootHash, Addresses.WorldOpen, sheet.Keys.Select(WorldOpenModule.OpenKey));
        }

        try
        {
            if (snapshot.TryGetPatchedSheet(out WorldOpenConditionSheet? conditions) && conditions.Count > 0)
            {
                var counters = conditions.Values.Where(row => row.IsValid).Select(row => row.CounterId).Distinct();
                await snapshot.FetchAsync(agent, stateRootHash, Addresses.GlobalCounter, counters.Select(GlobalCounterModule.CounterKey));
            }
        }
        catch (Exception e)
        {
            QmDebug.LogWarning($"[WorldOpen] failed to read open counters; the bubble shows no progress. {e.Message}");
        }

        return snapshot;
    }

    private async Task FetchAsync(IAgent agent, HashDigest<SHA256> stateRootHash, Address account, IEnumerable<Address> addresses)
    {
        foreach (var (address, value) in await agent.GetStateBulkAsync(stateRootHash, account, addresses))
        {
            _accounts[account].Values[address] = value;
        }
    }

    private sealed class Account : IAccountState
    {
        public Dictionary<Address, IValue> Values { get; } = [];

        public ITrie Trie => throw new NotSupportedException();

        public IValue? GetState(Address address) => Values.GetValueOrDefault(address);

        public IReadOnlyList<IValue?> GetStates(IReadOnlyList<Address> addresses) => [.. addresses.Select(GetState)];
    }
}
