namespace Velmora.Blockchain;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Libzarn.Store;
using Libzarn.Types.Assets;
using Tagvex.Types;

/// <summary>What the client knows of the chain without asking: the states that it follows, and the player's own balances.</summary>
public sealed class StateCache
{
    private const int StateCapacity = 1000;
    private const int BalanceCapacity = 2;

    private readonly Lock _lock = new();
    private readonly LruCache<Address, IValue> _states = new(StateCapacity);
    private readonly Dictionary<Address, bool> _followed = [];
    private readonly Dictionary<Currency, LruCache<Address, FungibleAssetValue>> _balances = [];

    /// <summary>From now on these states are remembered; each is read once more first.</summary>
    public void Follow(IEnumerable<(Address Account, Address Address)> places)
    {
        lock (_lock)
        {
            foreach (var place in places)
            {
                var key = KeyOf(place.Account, place.Address);
                _followed[key] = false;
                if (!_states.TryGet(key, out _))
                {
                    _states.Set(key, Null.Value);
                }
            }
        }
    }

    public bool TryGetState(Address account, Address address, [NotNullWhen(true)] out IValue? value)
    {
        lock (_lock)
        {
            var key = KeyOf(account, address);
            value = null;
            return _followed.GetValueOrDefault(key) && _states.TryGet(key, out value) && value is not Null;
        }
    }

    /// <summary>Takes over what the node said, if anybody follows the place.</summary>
    public void Refresh(Address account, Address address, IValue value)
    {
        lock (_lock)
        {
            var key = KeyOf(account, address);
            if (_followed.ContainsKey(key))
            {
                _followed[key] = true;
            }

            Replace(key, value);
        }
    }

    /// <summary>Takes over what an evaluated action has changed.</summary>
    public void Replace(Address account, Address address, IValue value)
    {
        lock (_lock)
        {
            Replace(KeyOf(account, address), value);
        }
    }

    public bool TryGetBalance(Currency currency, Address address, out FungibleAssetValue amount)
    {
        lock (_lock)
        {
            amount = default;
            return _balances.TryGetValue(currency, out var amounts) && amounts.TryGet(address, out amount);
        }
    }

    public void SetBalance(Currency currency, Address address, FungibleAssetValue amount)
    {
        lock (_lock)
        {
            if (!_balances.TryGetValue(currency, out var amounts))
            {
                _balances.Add(currency, amounts = new(BalanceCapacity));
            }

            amounts.Set(address, amount);
        }
    }

    private static Address KeyOf(Address account, Address address) => account.Derive(address.ToByteArray());

    private void Replace(Address key, IValue value)
    {
        if (_states.TryGet(key, out _))
        {
            _states.Set(key, value);
        }
    }
}
