/*
 * Holds swap rates keyed by an ordered pair of currencies, so each direction is a row of its own.
 * Row.Set parses both currencies and the fraction through TableExtensions, and CurrencyPair
 * supplies the equality and the order that a key needs.
 */
namespace Velmora.TableData;

using Libzarn.Types.Assets;
using static Velmora.TableData.TableExtensions;

/// <summary>How much of the second currency one of the first gives.</summary>
public partial class SwapRateSheet() : Sheet<SwapRateSheet.CurrencyPair, SwapRateSheet.Row>(nameof(SwapRateSheet))
{
    /// <summary>Ordered by the hashes of the first, then of the second currency.</summary>
    public record CurrencyPair(Currency From, Currency To) : IComparable<CurrencyPair>
    {
        public static bool operator <(CurrencyPair left, CurrencyPair right) => left.CompareTo(right) < 0;

        public static bool operator <=(CurrencyPair left, CurrencyPair right) => left.CompareTo(right) <= 0;

        public static bool operator >(CurrencyPair left, CurrencyPair right) => left.CompareTo(right) > 0;

        public static bool operator >=(CurrencyPair left, CurrencyPair right) => left.CompareTo(right) >= 0;

        /// <summary>
        /// The second currency decides only when the first ones compare as 0; any pair sorts after
        /// null.
        /// </summary>
        public int CompareTo(CurrencyPair? other) => other is null ? 1
            : Compare(From, other.From) is var first and not 0 ? first
            : Compare(To, other.To);

        /// <summary>
        /// Compares byte by byte from the front, so the order is the same on each machine but says
        /// nothing about tickers.
        /// </summary>
        private static int Compare(Currency left, Currency right) =>
            left.Hash.ByteArray.AsSpan().SequenceCompareTo(right.Hash.ByteArray.AsSpan());
    }

    public class Row : SheetRow<CurrencyPair>
    {
        private CurrencyPair? _pair;

        public override CurrencyPair Key => Pair;

        /// <summary>
        /// Reading the key before Set throws, so no row is filed under an empty pair.
        /// </summary>
        public CurrencyPair Pair => _pair ?? throw new InvalidOperationException("Pair is not set.");

        public Fraction Rate { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            _pair = new(ParseCurrency(fields[0]), ParseCurrency(fields[1]));
            Rate = ParseFraction(fields[2]);
        }
    }
}
