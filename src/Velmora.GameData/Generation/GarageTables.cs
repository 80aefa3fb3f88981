namespace Velmora.GameData.Generation;

using Velmora.TableData;

/// <summary>What it costs to put one unit of a currency or a material into a garage.</summary>
internal static class GarageTables
{
    public static void Write(Generator g)
    {
        var table = g.New("LoadIntoMyGaragesCostSheet");
        string[] tickers = ["CRYSTAL", .. g.Hand("RuneSheet").Column("Ticker"), .. g.Hand("PetSheet").Column("SoulStoneTicker")];
        foreach (var ticker in tickers)
        {
            table.Add(table.Rows.Count + 1, ticker, "", ticker == "CRYSTAL" ? 0.0005 : 0.05, "");
        }

        // A garage knows a material by the digest of its row.
        MaterialItemSheet materials = new();
        materials.Set(g.Hand("MaterialItemSheet").ToText());
        foreach (var material in materials.Values)
        {
            table.Add(table.Rows.Count + 1, "", material.ItemId, 0.01 * material.Grade * material.Grade, material.Id);
        }
    }
}
