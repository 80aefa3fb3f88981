namespace Velmora.GameData;

using System.Text;
using Velmora.GameData.Schema;

/// <summary>The folder <c>data</c> of the repository, or what a game that was given away has of it.</summary>
public sealed class GameDataFolder(string path)
{
    public string Path { get; } = path;

    public string Tables => System.IO.Path.Combine(Path, "tables");

    public string Texts => System.IO.Path.Combine(Path, "text");

    /// <summary>What the client loads by name besides tables and texts: <c>Recipe/ConsumableRecipeGroup</c> and the like.</summary>
    public string Resources => System.IO.Path.Combine(Path, "resources");

    /// <summary>What is published beside the game, each file under its own name.</summary>
    public string Live => System.IO.Path.Combine(Path, "live");

    public string Design => System.IO.Path.Combine(Path, "design");

    /// <summary>Looks beside the program, then for the repository from the program's folder upwards.</summary>
    public static GameDataFolder Find()
    {
        GameDataFolder shipped = new(System.IO.Path.Combine(AppContext.BaseDirectory, "data"));
        if (Directory.Exists(shipped.Tables))
        {
            return shipped;
        }

        for (DirectoryInfo? folder = new(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            if (File.Exists(System.IO.Path.Combine(folder.FullName, "Velmora.slnx")))
            {
                return new(System.IO.Path.Combine(folder.FullName, "data"));
            }
        }

        throw new DirectoryNotFoundException(
            "Neither the folder data/tables stands beside this program nor Velmora.slnx in a folder above it.");
    }

    public string TableFile(string name) => System.IO.Path.Combine(Tables, name + ".csv");

    public string ReadTable(string name) => CsvTable.WithPlainEnds(File.ReadAllText(TableFile(name)));

    public string ReadDesign(string name) => File.ReadAllText(System.IO.Path.Combine(Design, name + ".csv"));

    public string ReadResource(string name) => File.ReadAllText(System.IO.Path.Combine(Resources, name));

    /// <summary>The text of each table by its name.</summary>
    public IReadOnlyDictionary<string, string> ReadTableTexts() =>
        Directory.EnumerateFiles(Tables, "*.csv").Select(file => System.IO.Path.GetFileNameWithoutExtension(file))
            .ToDictionary(name => name, ReadTable);

    /// <summary>All tables that exist; what is missing or left over is the form check's business.</summary>
    public TableSet ReadTables() => new(TableCatalog.All
        .Where(schema => File.Exists(TableFile(schema.Name)))
        .Select(schema => CsvTable.Parse(schema, ReadTable(schema.Name))));

    public static void Write(string file, string text)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text, new UTF8Encoding(false));
    }
}
