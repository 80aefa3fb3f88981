namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.Model.Item;

/// <summary>The smith takes the work and says what he thinks of it.</summary>
public sealed partial class CombinationLoadingScreen : VisitorScreen
{
    private bool _flies;

    public required SpeechBubble speechBubble { get; init; }

    /// <summary>What he will make.</summary>
    public required ItemCell itemView { get; init; }

    protected override Visit Visit => new(Come: "Appear_02", Stay: "Loop", Go: "Disappear_02");

    /// <summary>He takes this, and it flies to its place on the bench.</summary>
    /// <param name="made">What will come of it.</param>
    /// <param name="quote">What he says; one of his own lines when there is none.</param>
    /// <param name="flies">Whether it goes to the bench.</param>
    public void Take(ItemBase made, string quote = "", bool flies = true)
    {
        itemView.Show(made);
        Take(quote, flies);
    }

    /// <summary>Whoever sends him the work shows what it may become.</summary>
    public void Take(string quote, bool flies)
    {
        _flies = flies;
        Show();
        AnimateNPC(quote);
    }

    /// <summary>He is done and goes. Whoever fights meanwhile sees at home what has come of it.</summary>
    /// <param name="show">Shows it.</param>
    /// <param name="first">Whether he is gone before.</param>
    public void Present(System.Action show, bool first = true)
    {
        if (BattleRenderer.Instance.IsOnBattle.Value)
        {
            Lobby.OnLobbyEnterEnd.Take(1).Subscribe(_ => show()).AddTo(this);
        }
        else if (first && IsActive())
        {
            OnDisappear += show;
        }
        else
        {
            show();
        }

        if (IsActive())
        {
            Leave();
        }
    }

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

    protected override void HandOver()
    {
        if (_flies && itemView.Icon.Sprite is { } picture)
        {
            var bench = Find<HeaderMenuStatic>().GetToggle(HeaderMenuStatic.ToggleType.CombinationSlots);
            ItemMoveAnimation.Show(picture, itemView.Transform.Position, bench?.Position ?? default, scale: 1.5f, endPoint: ItemMoveAnimation.EndPoint.Workshop);
        }
    }
}
