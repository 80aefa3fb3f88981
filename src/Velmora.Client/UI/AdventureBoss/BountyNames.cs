namespace Velmora.UI;

using Velmora.Model.AdventureBoss;
using Velmora.Model.State;
using Velmora.State;

/// <summary>What those who offer a bounty are called.</summary>
internal static class BountyNames
{
    /// <summary>The hero's bounty, or an empty one.</summary>
    public static Investor OwnBounty(this AdventureBossSeason? season) =>
        season?.Investor ?? new(season?.Hero ?? default, States.Instance.CurrentAvatarState?.Name ?? string.Empty, default) { Count = 0 };

    /// <summary>Names everybody in a list; the address tells namesakes apart.</summary>
    public static Func<Investor, string> Among(IEnumerable<Investor> all)
    {
        var namesakes = all.DistinctBy(investor => investor.AvatarAddress)
            .CountBy(investor => investor.Name)
            .Where(name => name.Value > 1)
            .Select(name => name.Key)
            .ToHashSet();
        return investor => namesakes.Contains(investor.Name)
            ? $"{investor.Name} {AvatarState.TagOf(investor.AvatarAddress)}"
            : investor.Name;
    }
}
