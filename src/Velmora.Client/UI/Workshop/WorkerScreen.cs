namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Somebody of the workshop takes the work, and says what he thinks of it.</summary>
public abstract class WorkerScreen : VisitorScreen
{
    public required SpeechBubble speechBubble { get; init; }

    /// <summary>Over all strokes of the hammer.</summary>
    protected override Visit Visit => new(Come: "Appear", Stay: "Loop", Go: "Disappear");

    protected override void Say(string quote)
    {
        if (quote.Length > 0)
        {
            speechBubble.Say(quote);
        }
        else
        {
            speechBubble.ShowText(instant: true);
        }
    }

    /// <summary>Whoever goes has no more to say.</summary>
    protected override void HandOver() => speechBubble.Hide();

    /// <summary>Where it is made lies in the header. What flies there is seen here no more.</summary>
    /// <param name="thing">As large as it was seen.</param>
    /// <param name="shown">With its frame.</param>
    protected static void FlyToBench(Image thing, Component shown)
    {
        if (thing.Sprite is { } picture)
        {
            shown.SceneObject.SetActive(false);
            var bench = Find<HeaderMenuStatic>().GetToggle(HeaderMenuStatic.ToggleType.CombinationSlots);
            ItemMoveAnimation.Show(picture, thing.Transform.Position, bench?.Position ?? default, scale: thing.Rect.Size.X / ItemMoveAnimation.Size, endPoint: ItemMoveAnimation.EndPoint.Workshop);
        }
    }
}
