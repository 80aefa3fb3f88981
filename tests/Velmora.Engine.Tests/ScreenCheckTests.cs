/*
 * Checks that ScreenCheck reports what a player could not read or reach. One theory builds a sound
 * button with a text box of 220 by 40, spoils one thing by name, steps the host once and then
 * reads the faults. An empty expectation demands no fault, any other exactly one that contains the
 * words.
 */
namespace Velmora.Engine.Tests;

using static Velmora.Engine.Tests.Stage;

public sealed class ScreenCheckTests
{
    [Theory]
    [InlineData("good", "")]
    [InlineData("long", "needs")]
    [InlineData("high", "in height")]
    [InlineData("key", "no text")]
    [InlineData("aside", "leaves the screen")]
    [InlineData("covered", "covered by")]
    [InlineData("hidden", "")]
    [InlineData("in a list", "")]
    public void What_a_player_would_miss_is_told(string fault, string expected)
    {
        using var host = TestHost.Start();
        var canvas = PlaceCanvas();
        var label = new Label { Text = "A text of some words", Size = 20 };
        var button = Box("button", canvas, new(240, 60), new Image(), new Button());
        var text = Box("text", button.Transform, new(220, 40), label);
        switch (fault)
        {
            case "long":
                label.Wraps = false;
                label.Size = 40;
                break;
            case "high":
                text.Rect().SizeDelta = new(60, 40);
                break;
            case "key":
                label.Text = "!UI_NOTHING!";
                break;
            case "aside":
                text.Rect().AnchoredPosition = new(500, 0);
                break;
            case "covered":
                // A fully transparent image still counts as a cover when it lies over the button.
                Box("cover", canvas, new(300, 300), new Image { Colour = Colour.Clear });
                break;
            case "hidden":
                // The same size as in the case "high", but an inactive text is not reported.
                text.Rect().SizeDelta = new(60, 40);
                text.SetActive(false);
                break;
            case "in a list":
                canvas.SceneObject.Add(new ClipRect());
                // Moved far away, yet no fault is expected, because the canvas now clips what it
                // holds.
                button.Rect().AnchoredPosition = new(0, -900);
                break;
        }

        host.Step();
        var faults = ScreenCheck.Faults();
        Assert.True(
            expected.Length == 0 ? faults.Count == 0 : faults is [var only] && only.Contains(expected, StringComparison.Ordinal),
            string.Join('\n', faults));
    }
}
