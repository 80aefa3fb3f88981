namespace Velmora.GameData.Generation;

/// <summary>What it costs to put one unit of a currency or a material into a garage.</summary>
internal static class GarageTables
{
    public static void Write(Generator g)
    {
        CsvTable table = g.New("LoadIntoMyGaragesCostSheet");
        string[] tickers = ["CRYSTAL", .. g.Hand("RuneSheet").Column("Ticker"), .. g.Hand("PetSheet").Column("SoulStoneTicker")];
        foreach (string ticker in tickers)
        {
            table.Add(table.Rows.Count + 1, ticker, "", ticker == "CRYSTAL" ? 0.0005 : 0.05, "");
        }

        foreach (string[] material in g.Hand("MaterialItemSheet").Rows)
        {
            int grade = CsvTable.Number(material[2]);
            table.Add(table.Rows.Count + 1, "", "", 0.01 * grade * grade, material[0]);
        }
    }
}
