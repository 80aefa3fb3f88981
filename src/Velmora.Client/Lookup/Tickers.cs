namespace Velmora.Lookup;

using Velmora.Game;

/// <summary>Currencies that are stones of runes or of companions.</summary>
public static class Tickers
{
    /// <summary>The grade of the companion or the rune; 1 for all other currencies.</summary>
    public static int GetTickerGrade(string ticker)
    {
        var tables = TableSheets.Instance;
        return tables.PetSheet.Values.FirstOrDefault(pet => pet.SoulStoneTicker == ticker)?.Grade
            ?? (RuneFrontHelper.TryGetRuneData(ticker, out var rune) && tables.RuneListSheet.TryGetValue(rune.Id, out var row)
                ? row.Grade
                : 1);
    }

    public static IEnumerable<string> GetTickers() =>
        TableSheets.Instance.RuneSheet.Values.Select(rune => rune.Ticker)
            .Concat(TableSheets.Instance.PetSheet.Values.Select(pet => pet.SoulStoneTicker));
}
