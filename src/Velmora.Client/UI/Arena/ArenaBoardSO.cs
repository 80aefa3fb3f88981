namespace Velmora.UI;

/// <summary>Made-up figures of a season and its opponents, for those who lay out the arena's board.</summary>
public sealed record ArenaBoardSO
{
    public IReadOnlyList<PlayerData> ArenaBoardPlayerScrollData { get; init; } =
    [
        .. new[] { "Alpha", "Bravo", "Charlie", "Delta", "Echo", "Foxtrot", "Golf" }
            .Select((name, i) => new PlayerData(name, 99, 10200000, 999_999 - i, 999_999 - i, i + 1, 999 - i, CanChoose: true)),
    ];

    public string SeasonText { get; init; } = "offseason";

    public int Rank { get; init; } = 999_999;

    public int WinCount { get; init; } = 999;

    public int LoseCount { get; init; } = 999;

    public long CP { get; init; } = 999_999;

    public int Rating { get; init; } = 999_999;

    public sealed record PlayerData(
        string Name, int Level, int FullCostumeOrArmorId, long Cp, int Score, int Rank, int ExpectWinDeltaScore, bool CanChoose);
}
