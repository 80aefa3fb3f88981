namespace Velmora.Art;

/// <summary>
/// The land in which a season is held: lanterns below the ground, winter in the ice, games at the sea, harvest in the gardens.
/// </summary>
public static class EventLand
{
    private static readonly int[] Lands = [3, 6, 7, 9];

    /// <param name="season">The number of the season, from 1 on; after the fourth the first one comes again.</param>
    public static int Of(int season) => Lands[(season - 1) % Lands.Length];
}
