namespace Velmora.GameData.Checks;

using Velmora.GameData.Schema;

/// <summary>What the season passes give. The network's services read it, and no chain has it among its tables.</summary>
public static class PassRules
{
    private static readonly TableSchema Schema = TableSchema.Parse(
        "season-pass H pass_type:t! level! exp item>Item amount premium_item>Item premium_amount "
        + "premium_ticker:t?>Ticker premium_ticker_amount?");

    public static IEnumerable<Finding> Run(GameDataFolder folder, TableSet tables) =>
        Run(File.ReadAllText(Path.Combine(folder.Path, "services", "season-pass.csv")), tables);

    public static IEnumerable<Finding> Run(string text, TableSet tables)
    {
        var pass = CsvTable.Parse(Schema, CsvTable.WithPlainEnds(text));
        TableSet alone = new([pass]);
        return
        [
            .. FormRules.Headers(alone), .. FormRules.Cells(alone), .. FormRules.Keys(alone),
            .. ReferenceRules.NamedRowsExist(tables.With(pass)).Where(finding => finding.Sheet == pass.Name),
        ];
    }
}
