namespace Velmora.ApiClient;

using System.Text.Json;

/// <summary>Where the branded heroes of a partner are asked for.</summary>
public sealed class QelUrl
{
    /// <summary>Whether no address was set.</summary>
    public bool Empty { get; private set; } = true;

    [CommandLineOption("qel-avatars", "Address of the list of heroes who own a Qel.")]
    public string? QelAvatars { get; set => field = Note(value); }

    [CommandLineOption("qel-metadata", "Address that tells what a Qel is made of; its number and .json follow.")]
    public string? QelMetadata { get; set => field = Note(value); }

    [CommandLineOption("qel-connect", "Page that links a Qel to an account.")]
    public string? QelConnect { get; set => field = Note(value); }

    [CommandLineOption("qel-mileage-shop", "Page of the shop that takes mileage.")]
    public string? QelMileageShop { get; set => field = Note(value); }

    [CommandLineOption("qel-collection", "Page of the market where Qels are sold.")]
    public string? QelCollection { get; set => field = Note(value); }

    [CommandLineOption("qel-open-api", "Address that tells the mileage of an account, which follows.")]
    public string? QelMileageAPI { get; set => field = Note(value); }

    [CommandLineOption("qel-eth-chain-header-name", "Name of a header that all these requests carry.")]
    public string? QelEthChainHeaderName { get; set => field = Note(value); }

    [CommandLineOption("qel-eth-chain-header-value", "Value of the header that all these requests carry.")]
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
