/*
 * Holds game settings as pairs of text, keyed by the first cell; values stay unparsed, so whoever
 * reads one converts it.
 */
namespace Velmora.TableData;

public class GameConfigSheet() : Sheet<string, GameConfigSheet.Row>(nameof(GameConfigSheet))
{
    public class Row : SheetRow<string>
    {
        private string _key = string.Empty;

        public override string Key => _key;

        public string Value { get; private set; } = string.Empty;

        public override void Set(IReadOnlyList<string> fields)
        {
            _key = fields[0];
            Value = fields[1];
        }
    }
}
