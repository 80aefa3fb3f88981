namespace Velmora.Art;

using System;
using SkiaSharp;
using Velmora.Engine;

/// <summary>The pictures of the interface by name.</summary>
internal static class InterfacePictures
{
    /// <summary>The length of a picture's pixel in canvas units: pictures are drawn for a screen 720 high, a canvas counts 640.</summary>
    public const float Unit = 640f / 720;

    private static readonly (string Name, Tone Tone)[] Dyes =
    [
        ("amber", Tone.Sap), ("heather", Tone.Heather), ("ember", Tone.Ember), ("leaf", Tone.Leaf), ("asleep", Tone.Asleep),
        ("wine", Tone.Wine), ("moss", Tone.Moss), ("plum", Tone.Plum), ("rose", Tone.Rose), ("water", Tone.Water),
    ];

    public static void Add()
    {
        AnySize("ui/board", new(26, 14, 28, 44), Boards.Plain);
        AnySize("ui/board/halo", 26, Boards.Halo);
        AnySize("ui/panel", new(26, 14, 28, 44), Boards.Panel);
        AnySize("ui/parchment", new(14, 12, 14, 18), Boards.Parchment);
        AnySize("ui/strip", new(10, 8, 10, 14), Boards.Strip);
        AnySize("ui/strip/locked", new(10, 8, 10, 14), Boards.LockedStrip);
        AnySize("ui/strip/chosen", 26, Boards.ChosenStrip);
        AnySize("ui/field", new(12, 10, 12, 16), Boards.Field);
        AnySize("ui/tag", new(18, 14, 20, 26), Boards.Tag);
        AnySize("ui/tag/tip", 4, Boards.TagTip);
        AnySize("ui/pill", new(12, 10, 12, 18), Boards.Pill);
        AnySize("ui/plate", new(14, 12, 14, 24), Boards.Plate);
        AnySize("ui/notch", 4, Boards.Notch);
        AnySize("ui/rule", 4, Boards.PaperLine);
        AnySize("ui/rod", 14, Cloths.Rod);
        AnySize("ui/groove", 8, Troughs.Groove);
        AnySize("ui/groove/brass", new(8, 8, 8, 14), Troughs.BrassGroove);
        AnySize("ui/rail", new(12, 10, 12, 18), Troughs.Rail);
        AnySize("ui/ferrule", new(6, 6, 8, 10), Troughs.Ferrule);
        AnySize("ui/hollow", 4, (c, r) => Knobs.Hollow(c, r, Hue.Hex("a8481f"), Hue.Hex("fff0b8")));
        AnySize("ui/hollow/dull", 4, (c, r) => Knobs.Hollow(c, r, Hue.Hex("33234f"), Hue.Hex("b795d8")));
        AnySize("ui/setting", new(26, 20, 26, 36), Knobs.Setting);
        AnySize("ui/badge", 6, (c, r) => Knobs.Badge(c, r, Hue.Hex("ff8a5c"), Hue.Hex("d8383f")));
        AnySize("ui/badge/calm", 6, (c, r) => Knobs.Badge(c, r, Hue.Hex("8fce8a"), Hue.Hex("3f8a5e")));
        AnySize("ui/tab/on", new(14, 8, 16, 22), (c, r) => Cloths.Tab(c, r, chosen: true));
        AnySize("ui/tab/off", new(14, 8, 16, 22), (c, r) => Cloths.Tab(c, r, chosen: false));
        AnySize("ui/chip", 4, Markers.Chip);
        AnySize("ui/dusk", 0, Markers.Dusk);
        AnySize("ui/veil", 4, Markers.Veil);
        AnySize("ui/veil/round", 4, Markers.RoundVeil);
        AnySize("ui/tick", new(6, 6, 8, 12), Markers.Tick);
        AnySize("ui/stud/on", 18, (c, r) => Markers.Stud(c, r, here: true));
        AnySize("ui/stud/off", 6, (c, r) => Markers.Stud(c, r, here: false));
        AnySize("ui/side/on", new(8, 6, 14, 18), (c, r) => Markers.SideTab(c, r, chosen: true));
        AnySize("ui/side/off", new(8, 6, 14, 18), (c, r) => Markers.SideTab(c, r, chosen: false));
        AnySize("ui/knob/on", new(8, 8, 10, 16), (c, r) => Knobs.Knob(c, r, lit: true));
        AnySize("ui/knob/off", new(8, 8, 10, 16), (c, r) => Knobs.Knob(c, r, lit: false));
        foreach (var (name, tone) in Dyes)
        {
            AnySize($"ui/foot/{name}", new(14, 12, 14, 22), (c, r) => Knobs.Foot(c, r, tone));
            AnySize($"ui/block/{name}", 4, (c, r) => Knobs.Block(c, r, tone, asleep: name == "asleep"));
            AnySize($"ui/medallion/{name}", new(14, 12, 14, 24), (c, r) => Knobs.Medallion(c, r, tone));
            AnySize($"ui/banner/{name}", new(84, 54, 84, 46), (c, r) => Cloths.Banner(c, r, tone));
            AnySize($"ui/stand/{name}", new(84, 54, 84, 46), (c, r) => Cloths.Banner(c, r, tone, hasDrop: false));
            AnySize($"ui/toast/{name}", new(30, 16, 20, 32), (c, r) => Cloths.Toast(c, r, tone));
            AnySize($"ui/pennant/{name}", new(10, 6, 10, 20), (c, r) => Cloths.Pennant(c, r, tone));
            AnySize($"ui/flag/{name}", new(12, 8, 12, 20), (c, r) => Cloths.Flag(c, r, tone));
            AnySize($"ui/liquid/{name}", 0, (c, r) => Troughs.Liquid(c, r, tone));
            AnySize($"ui/front/{name}", 24, (c, r) => Troughs.Front(c, r, tone));
        }

        for (var grade = 1; grade <= 9; grade++)
        {
            var own = grade;
            Tray($"UI/Textures/item_bg_{grade}", c => Trays.Full(c, own));
        }

        foreach (var (name, draw) in ((string, Action<SKCanvas>)[])
            [("plain", Dabs.Plain), ("gradation", Dabs.Gradation), ("light", Dabs.Light), ("light2", Dabs.Shine)])
        {
            Pictures.Add($"dye/{name}", new(72, 72, draw) { Bleed = 8 });
        }

        for (var print = 1; print <= 5; print++)
        {
            var own = print;
            Pictures.Add($"dye/print/{own}", new(72, 72, c => Dabs.Print(c, own)) { Bleed = 8 });
        }

        Pictures.Add("ui/lamp/on", new(40, 40, c => Markers.Lamp(c, Tone.Leaf, .9f)) { Bleed = 20 });
        Pictures.Add("ui/lamp/off", new(40, 40, c => Markers.Lamp(c, Tone.Ember.Dim(.3f), 0)) { Bleed = 20 });
        Pictures.Add("ui/stud/glow", new(100, 100, c =>
        {
            c.Stroke(Shape.Circle(50, 50, 42), Hue.Amber, 12, 5);
            c.Stroke(Shape.Circle(50, 50, 42), Hue.Hex("fff0b8"), 7);
        }) { Bleed = 16 });
        Pictures.Add("ui/rays/won", 600, 600, c => Markers.Rays(c, Hue.Amber, .8f));
        Pictures.Add("ui/rays/lost", 600, 600, c => Markers.Rays(c, Hue.Heather, .34f));
        Pictures.Add("ui/spinner", 100, 100, Markers.Spinner);
        Pictures.Add("ui/pedestal", new(480, 490, Markers.Pedestal) { Bleed = 30 });
        Pictures.Add("ui/burst", new(240, 150, c => Cloths.Splash(c, Tone.Of("ff9a5a", "d8412f", "8a1f3a", "ffd98a"))) { Bleed = 20 });
        Pictures.Add("ui/burst/ours", new(240, 150, c => Cloths.Splash(c, Tone.Heather)) { Bleed = 20 });
        Tray("ui/tray/empty", Trays.Empty);
        Tray("ui/tray/halo", Trays.Halo);
        Tray("ui/tray/worn", Trays.Clasp);
        Tray("ui/tray/new", Trays.Dot);
        Tray("ui/lock", Trays.Lock);
        Pictures.Add("ui/workbench", new(1280, 720, c => Boards.Workbench(c, new(0, 0, 1280, 720))));
    }

    private static void AnySize(string name, Sides bleed, Action<SKCanvas, SKRect> draw) => Pictures.Add(name, new(bleed, (c, r) =>
    {
        c.Scale(Unit);
        draw(c, new(r.Left / Unit, r.Top / Unit, r.Right / Unit, r.Bottom / Unit));
    }));

    private static void Tray(string name, Action<SKCanvas> draw) => Pictures.Add(name, new(Trays.Size, Trays.Size, draw) { Bleed = 24 });
}
