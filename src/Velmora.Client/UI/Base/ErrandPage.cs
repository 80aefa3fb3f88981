namespace Velmora.UI;

/// <summary>A page to which another one may send the player. The way back then leads to that one, and not to the usual place.</summary>
public abstract class ErrandPage : Widget
{
    /// <summary>Leads back to whoever has sent the player. Forgotten as soon as the page closes, wherever the player goes.</summary>
    internal System.Action? Sender { get; set; }

    /// <summary>Whoever is sent on comes back to where the errand began.</summary>
    internal override System.Action? WayHere => Sender;

    public override void Close(bool ignoreCloseAnimation = false)
    {
        Sender = null;
        base.Close(ignoreCloseAnimation);
    }

    /// <summary>Closes all other windows first. The way back leads to the page that is open now.</summary>
    /// <param name="show">Shows this page.</param>
    internal void Visit(System.Action show)
    {
        var sender = FindWayBack();
        CloseWithOtherWidgets();
        show();
        Sender = sender;
    }

    /// <summary>A way back to the page itself, from which the next one still leads to the same sender.</summary>
    protected System.Action Again(System.Action show)
    {
        var sender = Sender;
        return () =>
        {
            show();
            Sender = sender;
        };
    }

    /// <param name="usual">The way for a player whom nobody has sent.</param>
    protected void GoBack(System.Action usual)
    {
        var way = Sender ?? usual;
        Close(ignoreCloseAnimation: true);
        way();
    }

    /// <summary>Goes over to another page, from which the way back leads to the same sender.</summary>
    protected void GoOver(ErrandPage next)
    {
        var sender = Sender;
        Close(ignoreCloseAnimation: true);
        next.Show();
        next.Sender = sender;
    }
}
