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

    /// <summary>The number under which the texts and pictures of things have a great currency; null for all others.</summary>
    public static int? GetItemId(string ticker) => ticker.ToUpperInvariant() switch
    {
        "HOURGLASS" => 9999997,
        "CRYSTAL" or "FAV_CRYSTAL" or "FAV__CRYSTAL" => 9999998,
        "QMZ" => 9999999,
        _ => null,
    };

    public static IEnumerable<string> GetTickers() =>
        TableSheets.Instance.RuneSheet.Values.Select(rune => rune.Ticker)
            .Concat(TableSheets.Instance.PetSheet.Values.Select(pet => pet.SoulStoneTicker));
}
