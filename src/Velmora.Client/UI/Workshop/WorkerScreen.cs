namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Somebody of the workshop takes the work, and says what he thinks of it.</summary>
public abstract class WorkerScreen : VisitorScreen
{
    public required SpeechBubble SpeechBubble { get; init; }

    /// <summary>The middle clip repeats for as long as the worker stays.</summary>
    protected override Visit Visit => new(Come: "Appear", Stay: "Loop", Go: "Disappear");

    protected override void Say(string quote)
    {
        if (quote.Length > 0)
        {
            SpeechBubble.Say(quote);
        }
        else
        {
            SpeechBubble.ShowText(instant: true);
        }
    }

    /// <summary>The speech bubble closes when the worker leaves.</summary>
    protected override void HandOver() => SpeechBubble.Fold();

    /// <summary>Sends a picture flying to the workshop's button in the header, and hides the part that showed it.</summary>
    /// <param name="thing">The picture; it keeps its size.</param>
    /// <param name="shown">The part to hide.</param>
    protected static void FlyToBench(Image thing, Component shown)
    {
        if (thing.Sprite is { } picture)
        {
            shown.SceneObject.SetActive(false);
            var bench = Find<HeaderMenuStatic>().GetToggle(HeaderMenuStatic.ToggleType.CombinationSlots);
            ItemMoveAnimation.Show(
                picture, thing.Transform.Position, bench?.Position ?? default, scale: thing.Rect.Size.X / ItemMoveAnimation.Size,
                endPoint: ItemMoveAnimation.EndPoint.Workshop, rest: 0); // it lies over the title of what is behind
        }
    }
}
