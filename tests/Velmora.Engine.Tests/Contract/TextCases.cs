namespace Velmora.Engine.Tests;

using static Velmora.Engine.Tests.Stage;

/// <summary>Texts.</summary>
internal static class TextCases
{
    public static readonly Cases All = new()
    {
        ["tags colour and style, and strangers' tags are shown"] = host =>
        {
            TextStyles.Set("G5", new(0xff0000));
            var layout = new TextLayout(new($"<#ff5a5a>1</color>/2 <style=G5>x {Markup.Escape("<b>")}", TextLook.Plain, 20));
            Assert.Equal("1/2 x <b>", layout.PlainText);
            Assert.Equal([0xff5a5a, null, (Colour)0xff0000], layout.Runs.Select(run => run.Colour).Distinct());
        },
    };
}
