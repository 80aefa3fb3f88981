namespace Velmora.Tools.Gallery;

using System.Numerics;
using SkiaSharp;
using Velmora.Art;
using Velmora.Engine;

/// <summary>Figures in motion: each row is one movement, from its first to its last moment.</summary>
internal static class FigurePages
{
    public static IEnumerable<Page> All =>
    [
        Strips("figure-mossling", Mossling.Create),
    ];

    private static Page Strips(string name, Func<Rig> create) => new(name, () =>
    {
        using var host = TestHost.Start();
        var data = create().ToPuppet();
        var rows = data.Clips.Take(6).ToArray();
        Scene.Place(new("Camera", new Camera2D { OrthographicSize = 3.6f }), null);
        var high = 7.2f / rows.Length;
        var scale = Math.Min(1.3f, high / (data.Bounds.Height / 100) * .8f);
        for (var row = 0; row < rows.Length; row++)
        {
            var clip = rows[row];
            var count = Math.Clamp((int)(12.4f / (data.Bounds.Width / 100 * scale * 1.1f)), 4, 12);
            for (var i = 0; i < count; i++)
            {
                var puppet = new Puppet { Data = data, SortingOrder = row };
                var figure = new SceneObject(clip.Name, puppet);
                figure.Transform.Position = new(-6.4f + (12.8f * (i + .5f) / count), 3.6f - (high * (row + .9f)), 0);
                figure.Transform.LocalScale = new(scale, scale, 1);
                Scene.Place(figure, null);

                // One second later each shows its own moment.
                puppet.Tracks.Set(0, clip.Name, false)!.TimeScale = clip.Length * i / (clip.Name is "Idle" or "Run" ? count : count - 1);
            }
        }

        host.Advance(1);

        return host.Snapshot();
    });
}
