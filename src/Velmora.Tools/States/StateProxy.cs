/*
 * Reads states and balances through an agent, for callers that give places as text or as
 * addresses. The overloads that take text go through Find, which resolves both texts by GetAddress
 * and then calls the matching overload for addresses; those only ask the agent and hand the place
 * back with the answer. Aliases have to be registered before a text that uses them is resolved, as
 * StateCommand does before it reads.
 */
namespace Velmora.Tools.States;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Libzarn.Types.Blocks;
using Tagvex.Types;
using Velmora.Blockchain;

/// <summary>Reads what stands on the chain, for somebody who types. Places that he asks for often can have short names.</summary>
public sealed class StateProxy(IAgent agent)
{
    public IAgent Agent { get; } = agent;

    /// <summary>
    /// Ordinal comparison makes the names case-sensitive: with Avatar registered, avatar is not
    /// found.
    /// </summary>
    public Dictionary<string, Address> Aliases { get; } = new(StringComparer.Ordinal);

    /// <summary>
    /// A name registered twice leads to the later address; nothing is thrown.
    /// </summary>
    public void RegisterAlias(string alias, Address address) => Aliases[alias] = address;

    /// <summary>What reads as an address is one, even if something is called so.</summary>
    public Address? GetAddress(string searchString)
    {
        try
        {
            return new Address(searchString);
        }
        catch (ArgumentException)
        {
            // A failed lookup leaves a default address in known, so null is returned instead,
            // which RequireAddress turns into its message.
            return Aliases.TryGetValue(searchString, out var known) ? known : null;
        }
    }

    /// <summary>Whoever has mistyped it reads what there is.</summary>
    public Address RequireAddress(string searchString) => GetAddress(searchString) ?? throw new FormatException(
        $"{searchString} is no address (0x and 40 digits), and none of these names: {string.Join(", ", Aliases.Keys.Order())}.");

    /// <summary>Nothing at all when one of the two texts names no place.</summary>
    public Task<(Address? AccountAddress, Address? Address, IValue? Value)> GetStateAsync(
        string accountAddressString, string addressString) =>
        Find(accountAddressString, addressString, GetStateAsync);

    /// <inheritdoc cref="GetStateAsync(string, string)"/>
    public Task<(Address? AccountAddress, Address? Address, IValue? Value)> GetStateAsync(
        long blockIndex, string accountAddressString, string addressString) =>
        Find(accountAddressString, addressString, (account, address) => GetStateAsync(blockIndex, account, address));

    /// <inheritdoc cref="GetStateAsync(string, string)"/>
    public Task<(Address? AccountAddress, Address? Address, IValue? Value)> GetStateAsync(
        BlockHash blockHash, string accountAddressString, string addressString) =>
        Find(accountAddressString, addressString, (account, address) => GetStateAsync(blockHash, account, address));

    /// <summary>
    /// Without a block in the call, the agent decides which state it reads; the overloads below pin
    /// the read to a block index or hash.
    /// </summary>
    public async Task<(Address AccountAddress, Address Address, IValue? Value)> GetStateAsync(Address accountAddr, Address addr) =>
        (accountAddr, addr, await Agent.GetStateAsync(accountAddr, addr));

    public async Task<(Address AccountAddress, Address Address, IValue? Value)> GetStateAsync(
        long blockIndex, Address accountAddr, Address addr) =>
        (accountAddr, addr, await Agent.GetStateAsync(blockIndex, accountAddr, addr));

    public async Task<(Address AccountAddress, Address Address, IValue? Value)> GetStateAsync(
        BlockHash blockHash, Address accountAddr, Address addr) =>
        (accountAddr, addr, await Agent.GetStateAsync(blockHash, accountAddr, addr));

    /// <summary>Waits for the answer.</summary>
    public (Address Address, FungibleAssetValue Balance) GetBalance(Address addr, Currency currency) =>
        (addr, Agent.GetBalance(addr, currency));

    public async Task<(Address Address, FungibleAssetValue Balance)> GetBalanceAsync(Address addr, Currency currency) =>
        (addr, await Agent.GetBalanceAsync(addr, currency));

    public async Task<(Address Address, FungibleAssetValue Balance)> GetBalanceAsync(long blockIndex, Address addr, Currency currency) =>
        (addr, await Agent.GetBalanceAsync(blockIndex, addr, currency));

    /// <summary>
    /// The one balance overload whose answer may be null; StateCommand passes that null on to Tell,
    /// which refuses instead of printing.
    /// </summary>
    public async Task<(Address Address, FungibleAssetValue? Balance)> GetBalanceAsync(
        BlockHash blockHash, Address addr, Currency currency) =>
        (addr, await Agent.GetBalanceAsync(blockHash, addr, currency));

    /// <summary>
    /// Both texts must resolve before anything is read. Three nulls therefore mean an unknown
    /// place, while two addresses with a null value mean that the agent found nothing there. The
    /// await is needed because a task of plain addresses does not convert to a task of nullable
    /// ones, though the tuple itself does.
    /// </summary>
    private async Task<(Address? AccountAddress, Address? Address, IValue? Value)> Find(
        string accountText, string text, Func<Address, Address, Task<(Address AccountAddress, Address Address, IValue? Value)>> read) =>
        GetAddress(accountText) is { } account && GetAddress(text) is { } address ? await read(account, address) : (null, null, null);
}
