namespace Velmora.UI;

using Velmora.Model.Item;

/// <summary>The smith takes the work and says what he thinks of it.</summary>
public sealed partial class CombinationLoadingScreen : WorkerScreen
{
    private bool _flies;

    /// <summary>What he will make.</summary>
    public required ItemCell itemView { get; init; }

    protected override Visit Visit => new(Come: "Greeting", Stay: "Loop", Go: "Nod");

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
        itemView.SceneObject.SetActive(true);
        Show();
        AnimateNPC(quote);
    }

    protected override void HandOver()
    {
        base.HandOver();
        if (_flies)
        {
            FlyToBench(itemView.Icon, itemView);
        }
    }
}
