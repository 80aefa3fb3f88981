namespace Velmora.Testbed;

using Velmora.Model.Item;

/// <summary>A seller, and what it has on sale.</summary>
public sealed record TestbedSell(TestbedSell.Seller Avatar, TestbedSell.Item[] Items) : BaseTestbedModel
{
    public sealed record Seller(string Name);

    /// <param name="Price">Of all together, in whole units of the main currency.</param>
    public sealed record Item(ItemSubType ItemSubType, int Id, int Level, int Count, int Price, int[] OptionIds);
}
