namespace Velmora.UI;

using System.Text.Json;
using Velmora.Engine;

/// <summary>What the game explains about one screen.</summary>
internal sealed record HelpTopic(int Id, HelpPoint Size, IReadOnlyList<HelpPage> Pages)
{
    private static readonly RunLocal<Lazy<IReadOnlyList<HelpTopic>>> Shipped = new(() => new(Read));

    public static HelpTopic? Find(int id) => Shipped.Value.Value.FirstOrDefault(topic => topic.Id == id);

    private static IReadOnlyList<HelpTopic> Read() =>
        JsonSerializer.Deserialize<File>(
            System.IO.File.ReadAllText(Platform.GetStreamingAssetsPath("HelpPopupData/HelpPopupData.json")),
            CommandLineOptions.JsonOptions)!.ViewModels;

    private sealed record File(IReadOnlyList<HelpTopic> ViewModels);
}

internal sealed record HelpPage(string TitleL10nKey, IReadOnlyList<HelpPart> Images, IReadOnlyList<HelpPart> Texts);

/// <summary>A picture or some words. They come after a while, and some leave again.</summary>
internal sealed record HelpPart
{
    public float Delay { get; init; }

    /// <summary>Seconds until the part leaves; when negative, it stays until the page is turned.</summary>
    public float Duration { get; init; } = -1;

    public HelpPoint AnchoredPosition { get; init; } = new(0, 0);

    public string ResourcePath { get; init; } = string.Empty;

    public bool Spinning { get; init; }

    public string TextL10nKey { get; init; } = string.Empty;

    public float FontSize { get; init; }

    public string Alignment { get; init; } = string.Empty;
}

internal sealed record HelpPoint(float X, float Y);
