namespace Velmora.GameData.Checks;

using System.Text.Json;

/// <summary>What the operator publishes beside the game. Of a file that cannot be read, players see nothing.</summary>
public static class LiveRules
{
    public static IEnumerable<Finding> Run(GameDataFolder folder) =>
        Directory.GetFiles(Path.Combine(folder.Live, "Json"), "*.json").Order(StringComparer.Ordinal)
            .SelectMany(file => Json(Path.GetFileName(file), File.ReadAllBytes(file)));

    public static IEnumerable<Finding> Json(string name, byte[] text)
    {
        try
        {
            JsonDocument.Parse(text).Dispose();
            return [];
        }
        catch (JsonException e)
        {
            return [new(name, (int)(e.LineNumber ?? 0) + 1, "", e.Message.Split(" LineNumber:")[0])];
        }
    }
}
