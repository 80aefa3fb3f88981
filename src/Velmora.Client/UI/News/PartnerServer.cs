namespace Velmora.UI;

using Velmora.ApiClient.Partner;

/// <summary>A server of a partner's game, as the partners' portal calls it, and the words by which its banner is known.</summary>
public sealed record PartnerServer(string Project, string Connection, string NameKey, params IReadOnlyList<string> Words)
{
    /// <summary>Searched in this order: the first whose word is found counts.</summary>
    public static IReadOnlyList<PartnerServer> All { get; } =
    [
        new("lanternfall", "lanternfall", "UI_PARTNERS_GAME", "lanternfall"),
        new("rootbound", "token", "UI_QMK_SERVER_TOKEN", "token", "web3"),
        new("rootbound", "card", "UI_QMK_SERVER_CARD", "card", "deck", "collect", "web2", "rootbound"),
    ];

    /// <summary>Null when the text names no server.</summary>
    public static PartnerServer? Find(string? text) =>
        All.FirstOrDefault(server => server.Words.Any(word => text?.Contains(word, StringComparison.OrdinalIgnoreCase) == true));

    /// <param name="connection">The player's account there, if he has one.</param>
    /// <param name="isQuerying">Whether the portal is being asked.</param>
    /// <param name="isFailed">Whether the portal has not answered.</param>
    public static QmkConnectionState DeriveState(QmkConnection? connection, bool isQuerying = false, bool isFailed = false) =>
        isQuerying ? QmkConnectionState.Querying
        : isFailed || connection is { Error: true } ? QmkConnectionState.Failed
        : connection is { Linked: true } ? QmkConnectionState.Linked
        : QmkConnectionState.Unlinked;

    /// <summary>The player's account on this server; null when he has none.</summary>
    public QmkConnection? ConnectionIn(QmkLinkStatusResponse? status) => (status?.Projects ?? [])
        .Where(project => project?.ProjectId == Project)
        .SelectMany(project => project.Connections ?? [])
        .FirstOrDefault(connection => connection?.Key == Connection);
}
