namespace Velmora.GameData;

using Velmora.GameData.Checks;
using Velmora.GameData.Design;
using Velmora.GameData.Generation;

/// <summary>The files that a run of the generator writes, by their path.</summary>
public static class GeneratedFiles
{
    /// <exception cref="FormatException">
    /// Something that was written by hand cannot be read, an id that heroes keep would change its meaning, or a table would break a rule;
    /// the message names the places.
    /// </exception>
    public static IReadOnlyDictionary<string, string> Make(GameDataFolder folder)
    {
        DesignFiles design = new(folder);
        RefuseAny([.. CurveRules.Values(design.Balance), .. WordRules.OfNoKind(design), .. PieceRules.Run(Piece.All)]);
        var before = folder.ReadTables();
        TableSet hand = new(before.All.Where(table => !table.Schema.IsGenerated));
        RefuseAny([.. FormRules.Headers(hand), .. FormRules.Cells(hand), .. FormRules.Keys(hand)]);
        RefuseAny([.. PairRules.Ids(design, hand)]);
        var made = Generator.Run(design, hand);
        TableSet tables = new([.. hand.All, .. made.All]);
        RefuseAny(
        [
            .. KeptRules.Run(before, made)
                .Select(lost => lost with { Message = $"{lost.Message}. Where nobody plays yet, delete this table first" }),
            .. TableRules.Run(tables),
        ]);
        var files = made.All.ToDictionary(table => folder.TableFile(table.Name), table => table.ToText());
        var names = Path.Combine(folder.Texts, "names.csv");
        files[names] = NameTexts.Write(design, tables, File.Exists(names) ? File.ReadAllText(names) : string.Empty);
        foreach ((var name, var text) in ClientResources.Write(design, tables))
        {
            files[Path.Combine(folder.Resources, name)] = text;
        }

        return files;
    }

    /// <summary>The files that a run would change, with their new text.</summary>
    /// <exception cref="FormatException">Nothing can be made, as <see cref="Make"/> tells.</exception>
    public static IEnumerable<KeyValuePair<string, string>> MakeChanged(GameDataFolder folder) =>
        Make(folder).Where(made =>
            !File.Exists(made.Key) || CsvTable.WithPlainEnds(File.ReadAllText(made.Key)) != made.Value);

    /// <summary>Names the files for which a run was forgotten.</summary>
    /// <exception cref="FormatException">Nothing can be made, as <see cref="Make"/> tells.</exception>
    public static IEnumerable<Finding> Check(GameDataFolder folder) => MakeChanged(folder).Select(
        made => new Finding(Path.GetFileName(made.Key), 0, string.Empty, "is not what data/design makes: run the command tables"));

    private static void RefuseAny(Finding[] findings)
    {
        if (findings.Length > 0)
        {
            throw new FormatException(string.Join(Environment.NewLine, findings));
        }
    }
}
