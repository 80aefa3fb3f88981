/*
 * Checks how marked-up text becomes lines, runs and pixels. Some cases build a TextLayout directly
 * and compare its plain text, runs and line count; others place a Label on a canvas and read its
 * layout or the pixels of a snapshot. The language and its habits are static and shape the
 * layouts, so a case sets them before it builds or measures. Ranges stand where exact widths
 * depend on the fonts, with a lower bound to catch text that was shrunk or broken too much.
 */
namespace Velmora.Engine.Tests;

using static Velmora.Engine.Tests.Stage;

/// <summary>Texts.</summary>
internal static class TextCases
{
    public static readonly Cases All = new()
    {
        ["tags colour, and strangers' tags are shown"] = host =>
        {
            var layout = new TextLayout(new($"<#ff5a5a>1</color>/2 <color=#ff0000>x {Markup.Escape("<b>")}", TextLook.Plain, 20));
            Assert.Equal("1/2 x <b>", layout.PlainText);
            // The runs are red-like, uncoloured and red: the last colour is never closed and
            // reaches to the end. Distinct is needed as the count of runs is not the point here.
            Assert.Equal([0xff5a5a, null, (Colour)0xff0000], layout.Runs.Select(run => run.Colour).Distinct());
        },
        ["tags may overlap, and a closing tag may name its colour again"] = host =>
        {
            var layout = new TextLayout(new("<COLOR=#ff0000>a<size=200%>b</color=#ffffff00>c</size><alpha=#80>d<foo>", TextLook.Plain, 10));
            Assert.Equal("abcd<foo>", layout.PlainText);
            // Letter by letter: a is red at 10; b is red at 200% of 10; c has lost the colour but
            // not the size, which closes later; d is back at 10 with alpha 0x80, or 128 of 255.
            // The unknown tag is shown in the look of d and so adds no run.
            Assert.Equal(
                [(0xff0000, 10, 1f), (0xff0000, 20, 1f), (null, 20, 1f), ((Colour?)null, 10f, 128 / 255f)],
                layout.Runs.Select(run => (run.Colour, run.Size, run.Alpha)));
        },
        ["pictures and links stand in texts"] = host =>
        {
            var canvas = PlaceCanvas();
            var label = Box(
                "label", canvas, new(400, 100),
                new Label { Text = "a <sprite name=\"coin\"><sprite name=gem> <link=shop>buy it</link>", Alignment = Align.MiddleLeft })
                .Get<Label>()!;
            Assert.Equal(["coin", "gem"], label.Layout.Sprites.Select(sprite => sprite.Name));
            var width = label.PreferredSize().X;
            // The label is 400 wide around the centre, so its text starts at -200, and this point
            // lies 5 before the end of the text, divided by 100 for the units LinkAt takes. The
            // link starts at 5: "a " is two signs, each picture counts as one, and a blank
            // follows.
            Assert.Equal(new("shop", "buy it", 5), label.LinkAt(new((-200 + width - 5) / 100, 0)));
            // Two units in from the left edge, on the "a", which belongs to no link.
            Assert.Null(label.LinkAt(new(-1.98f, 0)));
        },
        ["a text that writes itself never shows half a tag"] = host =>
        {
            var label = Box("label", PlaceCanvas(), new(400, 100), new Label { Text = "<color=red>ab</color>c", Colour = 0xffffff })
                .Get<Label>()!;
            Assert.Equal(3, label.Layout.CharacterCount);
            label.VisibleCharacters = 2;
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            // Keeps both red and white pixels. The third letter is white and would bring green
            // with it, so no green means that it is hidden. The check for emptiness comes first,
            // because a blank picture would pass the other.
            var pixels = picture.Pixels.Where(pixel => pixel.Red > 128).ToArray();
            Assert.NotEmpty(pixels);
            Assert.All(pixels, pixel => Assert.Equal(0, pixel.Green));
        },
        ["a text shrinks into its rectangle, and a word that is too long goes on in the next line"] = host =>
        {
            var canvas = PlaceCanvas();
            var shrinking = Box("a", canvas, new(100, 30), new Label { Text = "Considerable", Size = 32, Shrinks = true }).Get<Label>()!;
            // The half unit above the width of 100 is for rounding; the lower bound fails a text
            // that shrank more than it had to.
            Assert.InRange(shrinking.Layout.Size.X, 70, 100.5f);
            Assert.Equal(1, shrinking.Layout.LineCount);
            var wrapping = Box("b", canvas, new(100, 300), new Label { Text = "0x019101FEec7ed4f918D396827E1277DEda1e20D4", Size = 20 })
                .Get<Label>()!;
            Assert.True(wrapping.Layout.LineCount >= 4);
            Assert.InRange(wrapping.Layout.Size.X, 80, 100.5f);
            // Breaking the long word must add no sign to the text itself.
            Assert.Equal(wrapping.Text, wrapping.PlainText);
        },
        ["a name that is too long ends in dots, and keeps the colour before it"] = host =>
        {
            var name = Box("name", PlaceCanvas(), new(150, 30), new Label
            {
                Text = $"<color=red>Lv. 5</color> {new string('W', 20)} #7857", Size = 20, Wraps = false, Shrinks = true, Cuts = true,
            }).Get<Label>()!;
            Assert.InRange(name.Layout.Size.X, 120, 150.5f);
            // Shrinking stops between 14 and 15, starting from 20, and what is still too wide is
            // then cut.
            Assert.InRange(name.Layout.Runs[0].Size, 14, 15);
            // The first run is red. The last lies after the closing tag, so it must not be red,
            // even though the text was cut.
            Assert.NotEqual(name.Layout.Runs[0].Colour, name.Layout.Runs[^1].Colour);
        },
        ["many signs in a row fill their lines"] = host =>
        {
            // Exclamation marks, dots after a word, and emoji that take two chars each. None
            // offers a blank to break at, so lines must break between the signs, and the width of
            // at least 150 out of 200 shows that they were filled first.
            foreach (var row in (string[])[new('!', 60), "No" + new string('.', 60), string.Concat(Enumerable.Repeat("😀", 30))])
            {
                var label = Box("row", PlaceCanvas(), new(200, 300), new Label { Text = row, Size = 20 }).Get<Label>()!;
                Assert.InRange(label.Layout.LineCount, 2, 6);
                Assert.InRange(label.Layout.Size.X, 150, 200.5f);
            }
        },
        ["the program brings its own letters"] = host =>
        {
            foreach (var (family, bold, file) in ((string, bool, string)[])
                [("Noto Sans", false, "NotoSans-Regular.ttf"), ("Noto Serif", true, "NotoSerif-Bold.ttf")])
            {
                var face = new TextLayout(new("a", new() { Family = family, Bold = bold }, 20)).Runs[0].Typeface;
                using var letters = face.OpenStream();
                Assert.Equal((family, bold), (face.FamilyName, face.IsBold));
                // An installed font of the same name would pass the check above; the length ties
                // the face to the file that lies beside the program.
                Assert.Equal(new FileInfo(Path.Combine(AppContext.BaseDirectory, "Fonts", file)).Length, letters.Length);
            }
        },
        ["every language shows its letters, and long lines break"] = host =>
        {
            Dictionary<string, string> texts = new()
            {
                ["ko"] = "벨모라의 나무 아래에서 모험을 시작하세요!",
                ["ja"] = "ヴェルモラの木の下で、冒険を始めましょう。",
                ["zh-Hans"] = "在维尔莫拉的树下，开始你的冒险吧！",
                ["th"] = "เริ่มต้นการผจญภัยใต้ต้นไม้แห่งเวลโมรา",
                ["ru"] = "Начните приключение под деревом Велморы",
                ["pl"] = "Rozpocznij przygodę pod drzewem – źdźbło",
            };
            foreach (var (language, text) in texts)
            {
                TextLanguage.Current = language;
                var layout = new TextLayout(new(text, TextLook.Plain, 20) { MaxWidth = 180 });
                // Glyph 0 is what a font gives for a character it lacks, so none may appear in any
                // run.
                Assert.DoesNotContain(layout.Runs, run => run.Glyphs.Contains((ushort)0));
                Assert.InRange(layout.LineCount, 2, 5);
                Assert.InRange(layout.Size.X, 90, 180);
                Assert.Equal(text, layout.PlainText);
            }

            Assert.Empty(host.Notes);
        },
        ["lines of scripts without blanks break between words, by no sign that clings to one, and leave no letter alone"] = host =>
        {
            // A bar marks each place where a line may start; the bars are taken out before the
            // text is laid out. In the Thai text a blank is a piece of its own, so a line may
            // start before or after it.
            Dictionary<string, string> words = new()
            {
                ["th"] = "มี|คน|แจว|เรือ|ช้า ๆ| |ข้าม|ทะเล|ทุก|วัน|ยา|แต้ม|แอ็กชัน|รูน|บน|อารีนา",
                ["ja"] = "「今日は|木の下で…」|明日も、|よろしく。",
                ["zh-Hant"] = "首領|守著|第17關……|勇士|你|來|吧。",
            };
            foreach (var (language, text) in words)
            {
                TextLanguage.Current = language;
                var plain = text.Replace("|", string.Empty, StringComparison.Ordinal);
                // Adds up the lengths of the pieces: the Chinese text begins with three pieces of
                // 2, 2 and 5 signs, giving the starts 0, 2, 4 and 9. The final sum is the length
                // of the text, where no line begins.
                var starts = text.Split('|').Aggregate((List<int>)[0], (found, word) => [.. found, found[^1] + word.Length]);
                // Steps through many widths so that the breaks wander across the whole text.
                for (var width = 150; width < 300; width += 10)
                {
                    var layout = new TextLayout(new(plain, TextLook.Plain, 20) { MaxWidth = width });
                    // Pairs each glyph's position with the index of its character. Dividing the
                    // height by 24.8 and rounding gathers glyphs of slightly different heights
                    // into one line, and the smallest index in it is where the line starts.
                    var lines = layout.Runs.SelectMany(run => run.Positions.Zip(run.Characters))
                        .GroupBy(glyph => MathF.Round(glyph.First.Y / 24.8f))
                        .Select(line => line.Min(glyph => glyph.Second))
                        .ToArray();
                    Assert.Empty(lines.Except(starts));
                    // The largest start belongs to the last line, which needs at least two
                    // letters. A last line of "吧。" would start at an allowed place and still fail,
                    // as the full stop is no letter.
                    Assert.True(plain[lines.Max()..].Count(char.IsLetter) > 1, plain[lines.Max()..]);
                }
            }
        },
        ["a language changes the labels that stand already, and gives them back as they were"] = host =>
        {
            Label label = new() { Text = "Tree", Size = 20 };
            Scene.Place(SceneObject.Ui("label", label));
            var before = label.PreferredSize();
            // Changed after the label was placed and measured, so a layout it already has must be
            // made anew.
            TextLanguage.Habits = new() { Size = 20, MarginBottom = 5, IsNeverBold = true };
            // Twice the height means that the 20 of the habits comes on top of the label's own 20;
            // the margin of 5 is added once.
            Assert.Equal((2 * before.Y) + 5, label.PreferredSize().Y, 0.01f);
            Assert.False(label.Layout.Runs[0].Typeface.IsBold);
            TextLanguage.Habits = TextHabits.None;
            // Exactly as before, so the habits may not be written into the label's own values.
            Assert.Equal(before, label.PreferredSize());
        },
        ["Japanese and Chinese write the same character in their own way"] = host =>
        {
            // The character is the same code in each language, so nothing but the language can
            // decide the font. It is set before the layout is built, which picks the typeface.
            string FontOf(string language)
            {
                TextLanguage.Current = language;
                return new TextLayout(new("直", TextLook.Plain, 20)).Runs[0].Typeface.FamilyName;
            }

            Assert.EndsWith("JP", FontOf("ja"), StringComparison.Ordinal);
            Assert.EndsWith("SC", FontOf("zh-Hans"), StringComparison.Ordinal);
            Assert.EndsWith("TC", FontOf("zh-TW"), StringComparison.Ordinal);
        },
        ["a line breaks at no tag within a word, and in no word between brackets"] = host =>
        {
            const string text = "Gold<b>en</b> 「Velmora」 <color=red>100</color>/200。 Moss × 8";
            for (var width = 140; width < 400; width += 15)
            {
                var layout = new TextLayout(new(text, TextLook.Plain, 20) { MaxWidth = width });
                var lines = layout.Runs.SelectMany(run => run.Positions.Zip(run.Characters))
                    .GroupBy(glyph => MathF.Round(glyph.First.Y / 24.8f));
                // The string lists the signs that may start a line. The "e" after the tag in
                // "Golden", the "V" behind its bracket, the slash and the "8" are missing from it,
                // so a break before one of them fails.
                Assert.All(lines, line => Assert.Contains(layout.PlainText[line.Min(glyph => glyph.Second)], "G「1M×"));
            }
        },
        ["lines end in the way of any machine, and a sum is no tag"] = host =>
        {
            // The two signs of the line end count as one break and come out as a single one. With
            // blanks inside the brackets, "< b >" stays text.
            var layout = new TextLayout(new("a\r\nb < b > c", TextLook.Plain, 20));
            Assert.Equal((2, "a\nb < b > c"), (layout.LineCount, layout.PlainText));
        },
        ["letters without colour have no outline either"] = host =>
        {
            var look = new TextLook { Outline = Colour.White, OutlineWidth = 0.1f, Shadow = Colour.White };
            // Hides the letters in two ways, by an alpha tag and by a colour whose last two digits
            // are zero. Outline and shadow are white, so any red in the picture would come from
            // them.
            Box(
                "label", PlaceCanvas(), new(400, 100),
                new Label { Text = "<alpha=#00>hidden</alpha><color=#ff000000>hidden", Look = look });
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            Assert.DoesNotContain(picture.Pixels, pixel => pixel.Red > 0);
        },
        ["parameters colour texts and plain areas as they do pictures"] = host =>
        {
            var canvas = PlaceCanvas();
            var label = new Label { Text = "text", Size = 60 };
            var area = new Image();
            Box("label", canvas, new(400, 100), label);
            Box("area", canvas, new(100, 50), area).Rect().AnchoredPosition = new(0, 150);
            label.Set("_Color", new Colour(1, 0, 0));
            area.Set("_Color", new Colour(1, 0, 0));
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            // The area is 50 high and 150 above the centre at (640, 360), so it covers rows 185 to
            // 235, and this pixel lies just inside its upper edge.
            Assert.Equal(SkiaSharp.SKColors.Red, picture.GetPixel(640, 190));
            // Skips the first 300 rows of 1280 pixels, which hold the area, so the red found here
            // belongs to the text.
            Assert.Contains(picture.Pixels.Skip(300 * 1280), pixel => pixel.Red > 200);
            Assert.DoesNotContain(picture.Pixels, pixel => pixel.Green > 0);
        },
        ["a picture within a text fades with it"] = host =>
        {
            Pictures.Add("test/inline", 20, 20, drawing => drawing.Clear(SkiaSharp.SKColors.White));
            var label = new Label
            {
                Text = "<sprite name=test/inline>", Size = 60, Look = new() { FillBottom = Colour.White }, Colour = new(1, 1, 1, 0.5f),
            };
            Box("label", PlaceCanvas(), new(100, 100), label);
            using var picture = SkiaSharp.SKBitmap.FromImage(host.Snapshot());
            // White at half alpha on black gives about 128.
            Assert.InRange(picture.GetPixel(640, 360).Red, 120, 135);
        },
    };
}
