namespace Velmora.UI;

using Velmora.ApiClient;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Multizarnary;
using Velmora.State;

/// <summary>The way to the page in the browser where players keep filters of their own for the market.</summary>
internal static class MarketFilters
{
    private static readonly RunLocal<ReactiveValue<bool>> Open = new(() => new(false));

    /// <summary>One hand-over at a time.</summary>
    public static ReactiveValue<bool> IsOpening => Open.Value;

    public static bool AreAvailable =>
        Address is not null && ApiClients.Instance.MarketServiceClient.SupportsSignedMarketFiltersForChain(SelectedChain);

    /// <summary>Null where somebody could listen on the way.</summary>
    private static string? Address => Game.Instance.CommandLineOptions.MarketFiltersUrl is { } url
        && Uri.TryCreate(url, UriKind.Absolute, out var page) && (page.Scheme == Uri.UriSchemeHttps || page.IsLoopback)
            ? url
            : null;

    private static string? SelectedChain => Game.Instance.CurrentZarnId switch
    {
        { } zarn when zarn == ZarnId.Sarvik => "sarvik",
        { } zarn when zarn == ZarnId.Tolmar => "tolmar",
        _ => null,
    };

    private static MarketFilterLoginClient.Identity? Player => (
        SelectedChain, States.Instance,
        Game.Instance.Agent) is ({ } chain, { CurrentAvatarState: { } hero, AgentState: { } account }, var agent)
        && agent.Address == account.Address
            ? new(chain, $"{account.Address}", $"{hero.Address}", $"{agent.PrivateKey.PublicKey}")
            : null;

    /// <param name="isAwaited">Whether the player still looks at the market when the page is ready; else it stays closed.</param>
    public static async Task OpenAsync(Func<bool> isAwaited)
    {
        IsOpening.Value = true;
        try
        {
            var player = (AreAvailable ? Player : null) ?? throw new InvalidOperationException("Nobody can sign in there now.");
            using MarketFilterLoginClient client = new(Address!);
            var page = await client.LoginAsync(
                player, () => Player ?? throw new InvalidOperationException("The player has left."), Game.Instance.Agent.PrivateKey.Sign);
            if (!AreAvailable || !isAwaited())
            {
                throw new InvalidOperationException("The player has left the market.");
            }

            EngineHost.Current.Services.System.OpenUrl(page);
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            OneLineSystem.Refuse("UI_MARKET_FILTER_LOGIN_UNAVAILABLE");
        }
        finally
        {
            IsOpening.Value = false;
        }
    }
}
