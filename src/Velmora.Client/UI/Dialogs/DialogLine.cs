namespace Velmora.UI;

using System.Globalization;
using System.Text;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;

/// <summary>
/// One line of a talk. What stands in brackets is for the stage: "[npc:11]" and "[character:201000]" say who speaks, "[item:303101]" names
/// a thing, and "[shake_vertical:10|1|2]" has the speaker jump when the line has come so far.
/// </summary>
internal sealed record DialogLine(string Text, string? Npc, int CharacterId, IReadOnlyList<DialogLine.Shake> Shakes)
{
    public static DialogLine Parse(string line, Colour itemColour)
    {
        StringBuilder text = new();
        List<Shake> shakes = [];
        string? npc = null;
        var character = 0;
        var from = 0;
        var letters = 0;
        while (line.IndexOf('[', from) is >= 0 and var start && line.IndexOf(']', start) is >= 0 and var end)
        {
            text.Append(line, from, start - from);
            letters += start - from;
            from = end + 1;
            if (line[(start + 1)..end].Split(':', '：') is not [var name, var value, ..])
            {
                continue;
            }

            value = value.Trim();
            switch (name.Trim().ToUpperInvariant())
            {
                case "NPC":
                    npc = value;
                    break;
                case "CHARACTER":
                    character = Number(value) ?? 0;
                    break;
                case "ITEM" when TableSheets.Instance.ItemSheet.TryGetValue(Number(value) ?? 0, out var item):
                    var thing = item.GetLocalizedName(hasColor: false, useElementalIcon: item.ItemType.HasElementType());
                    text.Append(thing.In(itemColour));
                    letters += thing.Length;
                    break;
                case "SHAKE_VERTICAL" when value.Split('|') is [var way, var seconds, var loops]
                    && Number(way) is { } height
                    && Number(seconds) is { } duration
                    && Number(loops) is { } times:
                    shakes.Add(new(letters, height, duration, times));
                    break;
            }
        }

        return new(text.Append(line, from, line.Length - from).ToString(), npc, character, shakes);
    }

    private static int? Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>A jump of the speaker, after <paramref name="At"/> letters.</summary>
    public sealed record Shake(int At, float Height, float Duration, int Loops);
}
