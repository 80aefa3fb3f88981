namespace Velmora.Art;

/// <summary>Sights that belong to single movements: a sound that can be seen, a cloud, an arrow on its way.</summary>
internal static class Passing
{
    /// <summary>
    /// Every movement that does not speak of a slot shows it at rest, so that nothing stays in the air when a blow is cut short.
    /// </summary>
    public static IEnumerable<Motion> Clearing(this IEnumerable<Motion> motions, string slot) =>
        motions.Select(motion => motion.Slots.Any(track => track.Slot == slot) ? motion : motion.Show(slot, (0, string.Empty)));
}
