namespace Velmora.StartUp;

using System.Text.Json;
using Libzarn.Crypto;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.State;

/// <summary>The numbers are those of the parts in the partner's files.</summary>
public enum QelPartsType
{
    background, skin, face, ear_tail, ac_face, hair, ac_eye, ac_head,
}

/// <summary>Looks from a partner's collection that a hero may own, and wear over his costume.</summary>
public static class Qel
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);
    private static readonly RunLocal<Collection> Current = new(() => new());

    /// <summary>Who owns which, by the addresses of the heroes.</summary>
    public static IReadOnlyDictionary<string, int> Avatars => Current.Value.Avatars;

    /// <summary>The partner knows the player.</summary>
    public static bool IsConnected => Current.Value.IsConnected;

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    private static QelUrl Places => ApiClients.Instance.QelURL;

    /// <summary>Asks for both. Without an answer the owners stay as they were.</summary>
    public static async Task LoadAsync(Address agent)
    {
        if (Places.Empty)
        {
            return;
        }

        if (await Ask(Places.QelAvatars) is { } owners)
        {
            Current.Value.Avatars = JsonSerializer.Deserialize<Owners>(owners, CommandLineOptions.JsonOptions)?.Avatars ?? [];
        }

        Current.Value.IsConnected = await GetMileageAsync(agent) is not null;
        await Task.WhenAll(Enumerable.Range(0, 3).Select(i => AskFor(Addresses.GetAvatarAddress(agent, i))));
    }

    /// <summary>Whose look is to be shown soon.</summary>
    public static Task AskFor(Address avatar) => Avatars.TryGetValue($"{avatar}", out var id) ? GetParts(id) : Task.CompletedTask;

    /// <summary>Of what the hero owns. Nothing as long as the partner has not told.</summary>
    public static IReadOnlyDictionary<QelPartsType, int>? PartsOf(Address avatar) =>
        Avatars.TryGetValue($"{avatar}", out var id) && GetParts(id) is { IsCompletedSuccessfully: true, Result: var parts } ? parts : null;

    /// <summary>What the player has saved up with the partner; nothing when the partner does not know him.</summary>
    public static async Task<long?> GetMileageAsync(Address agent) => await Ask($"{Places.QelMileageAPI}{agent}") is { } text
        ? (long)(JsonSerializer.Deserialize<Savings>(text, CommandLineOptions.JsonOptions)?.Mileage ?? 0)
        : null;

    /// <summary>Whether the hero owns one. It is worn until the player takes it off.</summary>
    public static bool IsVisible(Address avatar, out int id, out bool isVisible)
    {
        isVisible = Preferences.GetInt(KeyOf(avatar), 1) > 0;
        return Avatars.TryGetValue($"{avatar}", out id);
    }

    /// <summary>For the hero that is played.</summary>
    public static void SetVisible(bool value) => Preferences.Set(KeyOf(States.Instance.CurrentAvatarState!.address), value ? 1 : 0);

    /// <summary>Asked for once in a run. Nothing when the partner does not say.</summary>
    public static Task<IReadOnlyDictionary<QelPartsType, int>?> GetParts(int qelId)
    {
        var known = Current.Value.Parts;
        return known.TryGetValue(qelId, out var parts) ? parts : known[qelId] = ReadAsync();

        async Task<IReadOnlyDictionary<QelPartsType, int>?> ReadAsync() =>
            await Ask($"{Places.QelMetadata}{qelId}.json") is { } text && JsonSerializer.Deserialize<Metadata>(text, CommandLineOptions.JsonOptions) is { Traits: { } traits }
                ? Enum.GetValues<QelPartsType>().Zip(traits).ToDictionary(part => part.First, part => part.Second)
                : null;
    }

    private static string KeyOf(Address avatar) => $"qel_visible_{avatar}";

    private static async Task<string?> Ask(string? url)
    {
        var answer = await EngineHost.Current.Services.Web.Send(new(url ?? string.Empty)
        {
            TimeOut = Patience, Headers = new Dictionary<string, string> { [Places.QelEthChainHeaderName ?? string.Empty] = Places.QelEthChainHeaderValue ?? string.Empty },
        });
        return answer.IsSuccess ? answer.Text : null;
    }

    private sealed record Owners(Dictionary<string, int>? Avatars);

    private sealed record Savings(decimal? Mileage);

    private sealed record Metadata(IReadOnlyList<int>? Traits);

    private sealed class Collection
    {
        public Dictionary<int, Task<IReadOnlyDictionary<QelPartsType, int>?>> Parts { get; } = [];

        public IReadOnlyDictionary<string, int> Avatars { get; set; } = new Dictionary<string, int>();

        public bool IsConnected { get; set; }
    }
}
