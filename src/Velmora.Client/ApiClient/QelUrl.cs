namespace Velmora.ApiClient;

using System.Text.Json;

/// <summary>Where the branded heroes of a partner are asked for.</summary>
public sealed class QelUrl
{
    /// <summary>Whether no address was set.</summary>
    public bool Empty { get; private set; } = true;

    [CommandLineOption("qel-avatars", "list of the owners")]
    public string? QelAvatars { get; set => field = Note(value); }

    [CommandLineOption("qel-metadata", "what each is made of; the id and .json follow")]
    public string? QelMetadata { get; set => field = Note(value); }

    [CommandLineOption("qel-connect", "page that links one to an account")]
    public string? QelConnect { get; set => field = Note(value); }

    [CommandLineOption("qel-mileage-shop", "page of the mileage shop")]
    public string? QelMileageShop { get; set => field = Note(value); }

    [CommandLineOption("qel-collection", "page of a market where they are sold")]
    public string? QelCollection { get; set => field = Note(value); }

    [CommandLineOption("qel-open-api", "mileage of an account; its address follows")]
    public string? QelMileageAPI { get; set => field = Note(value); }

    [CommandLineOption("qel-eth-chain-header-name", "header that every question carries")]
    public string? QelEthChainHeaderName { get; set => field = Note(value); }

    [CommandLineOption("qel-eth-chain-header-value", "value of that header")]
    public string? QelEthChainHeaderValue { get; set => field = Note(value); }

    /// <summary>
    /// The addresses from the command line, or else those of the file. Without a readable file there are no branded heroes.
    /// </summary>
    public static QelUrl Load(string localPath)
    {
        if (CommandLineParser.GetCommandLineOptions<QelUrl>() is { Empty: false } given)
        {
            QmDebug.Log("Get options from commandline.");
            return given;
        }

        try
        {
            return JsonSerializer.Deserialize<QelUrl>(File.ReadAllText(localPath), CommandLineOptions.JsonOptions) ?? new();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or JsonException)
        {
            QmDebug.LogWarning($"There are no branded heroes: {e.Message}");
            return new();
        }
    }

    private string? Note(string? value)
    {
        Empty = false;
        return value;
    }
}
