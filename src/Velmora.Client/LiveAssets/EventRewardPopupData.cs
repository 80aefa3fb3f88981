namespace Velmora.LiveAssets;

using System.Text.Json.Serialization;
using Velmora.Engine;
using Velmora.UI;

/// <summary>What the window of the running events shows.</summary>
public sealed record EventRewardPopupData
{
    public enum ContentPresetType
    {
        None,
        ClaimGift,
        PatrolReward,
        BraskChain,
    }

    public bool EnableEventRewardPopup { get; init; }

    public string TitleL10NKey { get; init; } = string.Empty;

    /// <summary>The events, with a tab for each.</summary>
    public IReadOnlyList<EventReward>? EventRewards { get; init; }

    /// <summary>The event that is shown while the third network is open.</summary>
    public Content? EnabledBraskChainContent { get; init; }

    public Content? DisabledBraskChainContent { get; init; }

    [JsonIgnore]
    public bool HasEvent => EnableEventRewardPopup && EventRewards is { Count: > 0 };

    public sealed record EventReward
    {
        public string BeginDateTime { get; init; } = string.Empty;

        public string EndDateTime { get; init; } = string.Empty;

        public string ToggleL10NKey { get; init; } = string.Empty;

        public string DescriptionL10NKey { get; init; } = string.Empty;

        public ContentPresetType ContentPresetType { get; init; }

        public Content? Content { get; init; }
    }

    public sealed record Content
    {
        public string ImageName { get; init; } = string.Empty;

        public IReadOnlyList<ShortcutHelper.PlaceType> ShortcutTypes { get; init; } = [];

        /// <summary>Null until the picture has been fetched.</summary>
        [JsonIgnore]
        public Sprite? Image { get; internal set; }
    }
}
