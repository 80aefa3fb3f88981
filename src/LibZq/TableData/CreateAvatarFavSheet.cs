/*
 * Reads starting currencies, each with an amount and the kind of account that receives it. Rows
 * are keyed by the currency's ticker instead of a number.
 */
namespace Velmora.TableData;

using Libzarn.Types.Assets;
using static Velmora.TableData.TableExtensions;

/// <summary>The currencies that a new character, or its agent, starts with, in whole units.</summary>
public class CreateAvatarFavSheet() : Sheet<string, CreateAvatarFavSheet.Row>(nameof(CreateAvatarFavSheet))
{
    public enum Target
    {
        Agent = 0,
        Avatar = 1,
    }

    public class Row : SheetRow<string>
    {
        /// <summary>
        /// Derived from Currency, so Set has to run before the key is read; two lines with one
        /// ticker share a key, whatever their Target.
        /// </summary>
        public override string Key => Currency.Ticker;

        public Currency Currency { get; private set; }

        public int Quantity { get; private set; }

        public Target Target { get; private set; }

        public override void Set(IReadOnlyList<string> fields)
        {
            Currency = Currencies.GetMinterlessCurrency(fields[0]);
            Quantity = ParseInt(fields[1]);
            Target = Enum.Parse<Target>(fields[2]);
        }
    }
}
