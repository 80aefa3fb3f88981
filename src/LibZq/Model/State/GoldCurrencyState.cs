/*
 * Keeps a currency and its initial supply at one fixed address. The supply is written only when it
 * differs from the default, and the reader fills in the default when the key is absent.
 */
namespace Velmora.Model.State;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Tagvex.Types;
using Velmora.Extensions;

/// <summary>The main currency of the world and how much of it there was at the beginning, in whole units.</summary>
public class GoldCurrencyState : State
{
    /// <summary>
    /// Forms without the key take their supply from this constant, so changing it would change what
    /// they mean.
    /// </summary>
    public const long DEFAULT_INITIAL_SUPPLY = 1000000000;

    public static readonly Address ChainAddress = Addresses.GoldCurrency;

    public GoldCurrencyState(Currency currency, long initialSupply = DEFAULT_INITIAL_SUPPLY) : base(ChainAddress) =>
        (Currency, InitialSupply) = (currency, initialSupply);

    public GoldCurrencyState(Dictionary serialized) : base(serialized)
    {
        Currency = ((Dictionary)serialized["currency"]).Deserialize();
        InitialSupply = serialized.TryGetValue("initialSupply", out var supply) ? (Integer)supply : DEFAULT_INITIAL_SUPPLY;
    }

    public Currency Currency { get; set; }

    public long InitialSupply { get; set; }

    public override IValue Serialize()
    {
        var serialized = SerializeBase().Add("currency", CurrencyExtensions.Serialize(Currency));
        // A supply of 0 differs from the default and is therefore written.
        return InitialSupply == DEFAULT_INITIAL_SUPPLY ? serialized : serialized.Add("initialSupply", InitialSupply);
    }
}
