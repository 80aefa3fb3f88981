namespace Velmora.Art;

using Velmora.Engine;

/// <summary>Everything that can be heard, under the labels by which it is loaded.</summary>
internal static class SoundCatalogue
{
    public static void Add()
    {
        Music.Add();
        Noises.Add();
        Assets.AddLabel("MusicAudio", () => Music.Names);
        Assets.AddLabel("SfxAudio", () => Noises.Names);
    }
}
