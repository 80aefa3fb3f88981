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

    /// <summary>Where it is made lies in the header.</summary>
    protected static void FlyToBench(Sprite? picture, Transform from)
    {
        if (picture is not null)
        {
            var bench = Find<HeaderMenuStatic>().GetToggle(HeaderMenuStatic.ToggleType.CombinationSlots);
            ItemMoveAnimation.Show(picture, from.Position, bench?.Position ?? default, scale: 1.5f, endPoint: ItemMoveAnimation.EndPoint.Workshop);
        }
    }
}
