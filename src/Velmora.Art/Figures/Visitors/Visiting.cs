namespace Velmora.Art;

using System;
using SkiaSharp;

/// <summary>How people come into a room, and how they leave it when their work is done.</summary>
internal static class Visiting
{
    /// <summary>A painted part, turned to the other side but in the same light.</summary>
    public static void Mirrored(this Figure f, Action<SKCanvas> part, SKRect reach) => f.Mark(
        c =>
        {
            var keep = c.Save();
            c.Scale(-1, 1);
            part(c);
            c.RestoreToCount(keep);
        },
        reach);

    /// <summary>In three hops from the left, and a nod.</summary>
    public static Motion Appear() => new Motion("Appear", 1)
        .Move("root", "0:-420 .26:-260 .52:-100 .78:0!", "0:0 .13:-54 .26:0! .39:-46 .52:0! .65:-34 .78:0!")
        .Squash("body", "0:1 .13:1.1 .27:.86! .39:1.1 .53:.86! .65:1.08 .79:.82! .9:1.04 1:1")
        .Turn("head", "0:0 .78:-4 .86:8 1:0");

    /// <summary>A bow, and back the same way.</summary>
    public static Motion Disappear() => new Motion("Disappear", 1)
        .Turn("head", "0:0 .14:14 .3:0")
        .Squash("body", "0:1 .14:.88 .3:1 .42:1.1 .55:.86! .67:1.1 .8:.86! 1:1.1")
        .Size("root", "0:1 .28:1 .34:-1")
        .Move("root", "0:0 .3:0 .55:-130 .8:-300 1:-470", "0:0 .3:0 .42:-44 .55:0! .67:-50 .8:0! .95:-60");
}
