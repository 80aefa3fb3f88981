namespace Velmora.LocalNet.Services;

using System.Net;
using Libzarn.Crypto;
using Velmora.Files;
using Velmora.Module;

/// <summary>Tells in a browser what each account here has got, and what it still has to come.</summary>
internal static class EarningsPage
{
    private const string Style = """
        body { margin: 0 auto; padding: 2em; max-width: 36em; background: #f3e9d2; color: #3b2a1a; font: 18px/1.6 Georgia, serif }
        h1, h2 { color: #7a4a14 } h3 { margin-bottom: 0 } ul { margin-top: 0 }
        """;

    private const string Nothing = "<p>Nothing has come yet. Every fight on a stage fills the season."
        + " Its gifts are yours as soon as \"Season\" is open in the village: take them there.";

    public static string Write(LocalNetHost net, PortalAccounts portal)
    {
        var world = net.Now();
        var gifts = net.Memory.Use((Gifts.GiftBook book) => book.All.ToLookup(gift => gift.Agent));
        var agents = portal.Contracts.Keys.Select(key => Stored.Read(key, text => (Address?)new Address(text))).OfType<Address>()
            .Union(gifts.Select(gift => gift.Key));
        return $"<!doctype html><meta charset=utf-8><title>Velmora</title><style>{Style}</style><h1>Gifts of the tree</h1>{string.Concat(agents.Select(Account))}"
            + "<p>What has come lies with your letters or on your account.";

        string Account(Address agent)
        {
            var heroes = world.GetAgentState(agent) is { } state ? world.GetHeroes(state.AvatarAddresses.Values).ToList() : [];
            var name = heroes.Count > 0 ? string.Join(", ", heroes.Select(hero => hero.Name)) : $"{agent}";
            var waiting = net.Memory.Use((PassBooks books) =>
            {
                heroes.ForEach(hero => SeasonPass.NoteLands(books, hero));
                return (
                    from hero in heroes
                    from type in Enum.GetValues<PassType>()
                    let progress = books.Of(hero.Address, type, SeasonPass.Now(type))
                    where progress.Level > progress.LastNormalClaim
                    select $"{hero.Name} can take the season's gifts up to {SeasonPass.NameOf(type, progress.Level)}.").ToList();
            });
            if (portal.All.Exists(account => account is { Inviter: not null, IsGrownUp: false } && account.Address == agent))
            {
                waiting.Add($"{Portal.LevelReward} crystals, once a hero has reached level {Portal.RequiredLevel}");
            }

            var lists = List("Has come", gifts[agent].Where(gift => gift.Action is null).Select(gift => gift.What))
                + List("Is on its way", gifts[agent].Where(gift => gift.Action is not null).Select(gift => gift.What))
                + List("Waits for you", waiting);
            return $"<h2>{Text(name)}</h2>{(lists.Length > 0 ? lists : Nothing)}";
        }
    }

    /// <summary>The page that leads back into the game with the secret of the device that has opened it.</summary>
    public static string WriteSignIn(string clientSecret) =>
        $"<!doctype html><meta charset=utf-8><title>Velmora</title><style>{Style}</style><h1>The tree knows you</h1>"
            + $"<p><a href=\"velmora://signin?clientSecret={Uri.EscapeDataString(clientSecret)}&amp;code=\">Back to the game</a>";

    private static string List(string title, IEnumerable<string> lines) =>
        lines.Any() ? $"<h3>{title}</h3><ul>{string.Concat(lines.Select(line => $"<li>{Text(line)}"))}</ul>" : string.Empty;

    private static string Text(string text) => WebUtility.HtmlEncode(text);
}
