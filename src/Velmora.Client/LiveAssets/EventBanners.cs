namespace Velmora.LiveAssets;

/// <summary>Pictures of what is on, as their file has them.</summary>
public sealed record EventBanners(IReadOnlyList<EventBannerData>? Banners);

public record EventBannerData
{
    /// <summary>The lowest stands first.</summary>
    public int Priority { get; init; }

    public string BannerImageName { get; init; } = string.Empty;

    public string PopupImageName { get; init; } = string.Empty;

    /// <summary>Shown only between the two dates.</summary>
    public bool UseDateTime { get; init; }

    public string BeginDateTime { get; init; } = string.Empty;

    public string EndDateTime { get; init; } = string.Empty;

    public string? Url { get; init; }

    /// <summary>Whether the address gets the player's account.</summary>
    public bool UseAgentAddress { get; init; }

    public string Description { get; init; } = string.Empty;

    /// <summary>The signs in screens that show this banner.</summary>
    public IReadOnlyList<string>? EnableKeys { get; init; }

    /// <summary>Whether the address gets the player's account with a signature.</summary>
    public bool WithSign { get; init; }

    /// <summary>Whether the banner is shown on the main networks, too.</summary>
    public bool IsMainnet { get; init; }

    public string? ButtonType { get; init; }

    public NavigationData? NavigationData { get; init; }
}

public sealed record NavigationData(string? PlaceType, string? SummonType, int? WorldId, int? StageId);
