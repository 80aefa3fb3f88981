namespace Velmora.Journeys;

using System.Reflection;
using System.Text;
using System.Text.Json;
using Libzarn.Common;
using Libzarn.Crypto;
using Libzarn.KeyStore;
using Velmora.ApiClient.Arena;
using Velmora.ApiClient.Portal;
using Velmora.Blockchain;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.LocalNet;
using Velmora.State;
using Velmora.UI;

public class SecretTests
{
    private const string Password = "nine owls sleep late";

    /// <summary>
    /// A player signs in, tries a code, speaks with the arena and comes back the next day. Nothing that this took can be read anywhere.
    /// </summary>
    [Fact]
    public Task Nothing_that_opens_a_door_is_written_down() => TestPlayer.PlayFromTitle(Play, (_, player) =>
        new Web3KeyStore(player.KeyStore).Add(ProtectedPrivateKey.Protect(new PrivateKey(), Password)));

    private static void Play(LocalNetHost net, TestPlayer player)
    {
        const string code = "a3b456c4f12f4ac978b932e1fe72be052e6c4c21c0b89570a198635b76ad9781";
        Events told = new();
        Analyzer.Sinks.Add(told);
        player.Host.ExpectError(string.Empty);
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Type<LoginSystem>(door => door.LoginField, Password);
        player.Press<LoginSystem>(door => door.SubmitButton);
        player.Press<Synopsis>(story => story.SkipButton);
        player.Press<Login>(heroes => heroes.Slots[0].Button);
        player.Type<LoginDetail>(detail => detail.NickName, "Wren");
        player.Press<LoginDetail>(detail => detail.SubmitButton);
        player.Until<LobbyMenu>();
        Assert.Null(player.Outcome(ActionManager.Instance.RedeemCode(code)).Exception);
        var key = player.Game.Agent.PrivateKey;
        var hero = States.Instance.CurrentAvatarState!.Address.ToHex();
        player.Wait(new ArenaServiceManager($"{net.HttpBase}arena").GetArenaInfoAsync(hero));
        var tokens = new[] { "_accessToken", "_refreshToken" }
            .Select(field => (string)typeof(PortalConnect)
                .GetField(field, BindingFlags.Instance | BindingFlags.NonPublic)!
                .GetValue(player.Game.PortalConnect)!)
            .ToArray();
        Assert.Equal(Password, KeyManager.Instance.GetCachedPassphrase(key.Address));
        string[] secrets =
            [ByteUtil.Hex(key.ByteArray), .. tokens, Password, code, ArenaServiceManager.CreateJwt(key, hero).Split(' ')[1][..60]];
        Assert.All(secrets, secret => Assert.True(secret.Length > 7, secret));
        List<string> written = [.. player.Host.Notes, .. player.Host.Errors, JsonSerializer.Serialize(net.Requests.All)];

        player.StartAgain();
        player.Press<IntroScreen>(intro => intro.TouchScreenButton);
        player.Press<IntroScreen>(intro => intro.StartButton);
        player.Until<LobbyMenu>();
        written.AddRange([.. player.Host.Notes, .. player.Host.Errors, .. told.All]);
        written.AddRange(Directory.EnumerateFiles(player.Folder, "*", SearchOption.AllDirectories)
            .Select(file => $"{file}\n{Encoding.Latin1.GetString(File.ReadAllBytes(file))}"));
        Assert.Contains(written, text => text.Contains($"{key.Address.ToHex()}", StringComparison.OrdinalIgnoreCase));
        Assert.Equal([], secrets.SelectMany(secret => written.Where(text => text.Contains(secret, StringComparison.OrdinalIgnoreCase)))
            .Select(text => text[..Math.Min(300, text.Length)]));
    }

    private sealed class Events : IUsageSink
    {
        public List<string> All { get; } = [];

        public void Track(string name, IReadOnlyDictionary<string, object?> properties) =>
            All.Add($"{name} {string.Join(' ', properties.Select(property => $"{property.Key}={property.Value}"))}");
    }
}
