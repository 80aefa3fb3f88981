namespace Velmora.UI;

using Velmora.ApiClient.Partner;

/// <summary>A server of a partner's game, as the partners' portal calls it, and the words by which its banner is known.</summary>
public sealed record PartnerServer(string Project, string Connection, string NameKey, params IReadOnlyList<string> Words)
{
    /// <summary>The first whose word is found decides.</summary>
    public static IReadOnlyList<PartnerServer> All { get; } =
    [
        new("lanternfall", "lanternfall", "UI_PARTNERS_GAME", "lanternfall"),
        new("rootbound", "token", "UI_QMK_SERVER_TOKEN", "token", "web3"),
        new("rootbound", "card", "UI_QMK_SERVER_CARD", "card", "deck", "collect", "web2", "rootbound"),
    ];

    /// <summary>Nothing when the text speaks of something else.</summary>
    public static PartnerServer? Find(string? text) =>
        All.FirstOrDefault(server => server.Words.Any(word => text?.Contains(word, StringComparison.OrdinalIgnoreCase) == true));

    /// <summary>How the player is known there; nothing when he is not.</summary>
    public QmkConnection? ConnectionIn(QmkLinkStatusResponse? status) => (status?.Projects ?? [])
        .Where(project => project?.ProjectId == Project)
        .SelectMany(project => project.Connections ?? [])
        .FirstOrDefault(connection => connection?.Key == Connection);
}
