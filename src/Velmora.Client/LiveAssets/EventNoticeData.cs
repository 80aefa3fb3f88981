namespace Velmora.LiveAssets;

using System.Text.Json.Serialization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.UI;

public enum EventButtonType
{
    URL,
    IN_GAME,
}

/// <summary>A banner that is ready to be shown; its pictures follow.</summary>
public sealed record EventNoticeData(
    EventBannerData Banner, EventButtonType Button, InGameNavigationData? InGameNavigationData) : EventBannerData(Banner)
{
    public new EventButtonType ButtonType => Button;

    /// <summary>The text of the game that the file names, in the player's language, or else the file's own text.</summary>
    public string Title => L10nManager.ContainsKey(Description) ? L10nManager.Localize(Description) : Description;

    public Sprite? BannerImage { get; internal set; }

    public Sprite? PopupImage { get; internal set; }
}

/// <summary>The place in the game that a banner leads to.</summary>
public sealed record InGameNavigationData(ShortcutHelper.PlaceType PlaceType, Summon.SummonType? SummonType, int? WorldId, int? StageId);

/// <summary>What is new, in words.</summary>
public sealed record Notices(IReadOnlyList<NoticeData>? NoticeData);

public sealed record NoticeData(string Header, string Date, string Contents)
{
    /// <summary>The header as the file has it: what was read in one language was read in all.</summary>
    [JsonIgnore]
    public string Key { get; init; } = Header;

    /// <summary>Whether the notice is true only on a network that stops with the game.</summary>
    public bool OnlyOnOwnNetwork { get; init; }
}
