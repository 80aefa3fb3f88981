namespace Velmora.StartUp;

using System.Text.Json;
using Libzarn.Crypto;
using Velmora.ApiClient;
using Velmora.Engine;
using Velmora.State;

/// <summary>Parts of a look, numbered as in the partner's files.</summary>
public enum QelPartsType
{
    background, skin, face, ear_tail, ac_face, hair, ac_eye, ac_head,
}

/// <summary>Looks from a partner's collection that a hero may own, and wear over his costume.</summary>
public static class Qel
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);
    private static readonly RunLocal<Collection> Current = new(() => new());

    /// <summary>The look that each hero owns, by the hero's address.</summary>
    public static IReadOnlyDictionary<string, int> Avatars => Current.Value.Avatars;

    /// <summary>Whether the partner knows the player.</summary>
    public static bool IsConnected => Current.Value.IsConnected;

    /// <summary>Whether the network has a page on which a look can be connected; one's own has none.</summary>
    public static bool CanConnect => !string.IsNullOrEmpty(Places.QelConnect);

    /// <summary>Whether there is a shop for what the player has saved up with the partner.</summary>
    public static bool HasShop => !string.IsNullOrEmpty(Places.QelMileageShop);

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    private static QelUrl Places => ApiClients.Instance.QelURL;

    /// <summary>Asks the partner for the owners, and whether the player is known. Without an answer the owners stay as they were.</summary>
    public static async Task LoadAsync(Address agent)
    {
        if (Places.Empty)
        {
            return;
        }

        if (await Ask<Owners>(Places.QelAvatars) is { } owners)
        {
            Current.Value.Avatars = owners.Avatars ?? [];
        }

        Current.Value.IsConnected = await GetMileageAsync(agent) is not null;
        await Task.WhenAll(Enumerable.Range(0, 3).Select(i => AskFor(Addresses.GetAvatarAddress(agent, i))));
    }

    /// <summary>Fetches the look of a hero who is to be shown soon.</summary>
    public static Task AskFor(Address avatar) => Avatars.TryGetValue($"{avatar}", out var id) ? GetParts(id) : Task.CompletedTask;

    /// <summary>The parts of the hero's look; null until the partner has told them.</summary>
    public static IReadOnlyDictionary<QelPartsType, int>? PartsOf(Address avatar) =>
        Avatars.TryGetValue($"{avatar}", out var id) && GetParts(id) is { IsCompletedSuccessfully: true, Result: var parts } ? parts : null;

    /// <summary>What the player has saved up with the partner; null when the partner does not know him.</summary>
    public static async Task<long?> GetMileageAsync(Address agent) =>
        await Ask<Savings>($"{Places.QelMileageAPI}{agent}") is { } savings ? (long)(savings.Mileage ?? 0) : null;

    /// <summary>Whether the hero owns a look. It is worn until the player takes it off.</summary>
    public static bool IsVisible(Address avatar, out int id, out bool isVisible)
    {
        isVisible = Preferences.GetInt(KeyOf(avatar), 1) > 0;
        return Avatars.TryGetValue($"{avatar}", out id);
    }

    /// <summary>Puts the look on the hero that is played, or takes it off.</summary>
    public static void SetVisible(bool value) => Preferences.Set(KeyOf(States.Instance.CurrentAvatarState!.Address), value ? 1 : 0);

    /// <summary>The parts of a look, fetched once in a run; null when the partner does not answer.</summary>
    public static Task<IReadOnlyDictionary<QelPartsType, int>?> GetParts(int qelId)
    {
        var known = Current.Value.Parts;
        return known.TryGetValue(qelId, out var parts) ? parts : known[qelId] = ReadAsync();

        async Task<IReadOnlyDictionary<QelPartsType, int>?> ReadAsync() =>
            await Ask<Metadata>($"{Places.QelMetadata}{qelId}.json") is { Traits: { } traits }
                ? Enum.GetValues<QelPartsType>().Zip(traits).ToDictionary(part => part.First, part => part.Second)
                : null;
    }

    private static string KeyOf(Address avatar) => $"qel_visible_{avatar}";

    /// <summary>The answer of the partner; null when there is none, or none that can be read.</summary>
    private static async Task<T?> Ask<T>(string? url)
        where T : class
    {
        var answer = await EngineHost.Current.Services.Web.Send(new(url ?? string.Empty)
        {
            TimeOut = Patience,
            Headers = new Dictionary<string, string> { [Places.QelEthChainHeaderName ?? string.Empty] = Places.QelEthChainHeaderValue
                ?? string.Empty },
        });
        try
        {
            return answer.IsSuccess ? JsonSerializer.Deserialize<T>(answer.Text, CommandLineOptions.JsonOptions) : null;
        }
        catch (JsonException e)
        {
            QmDebug.LogWarning($"[Qel] {typeof(T).Name} cannot be read: {e.Message}");
            return null;
        }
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
