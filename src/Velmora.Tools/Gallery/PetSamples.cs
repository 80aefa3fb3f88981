namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.TableData;

internal static class PetSamples
{
    public static IEnumerable<Page> All => [new("magic-companions", () => Theatre.Draw(Together))];

    private static void Together()
    {
        var pets = SampleTables.All.Get<PetSheet>();
        foreach (var (i, id) in pets.Keys.Index())
        {
            Puppet pet = new() { Data = Assets.Load<PuppetData>(FigureNames.Pet(id))! };
            pet.Tracks.Set(0, "Idle", true);
            Theatre.Put(new("Pet", pet), -4.6f + (i * 12.4f / pets.Count), -1.6f, 9.2f / pets.Count);
        }
    }
}
