namespace Velmora.UI;

using R3;
using Velmora.Device;
using Velmora.Engine;
using Velmora.ViewData;

/// <summary>Somebody who lives in a place. Now and then he does some work, and whoever touches him is greeted.</summary>
public sealed class Resident : Component, IPointerEnter
{
    public required Puppet Figure { get; init; }

    public Button? Touch { get; init; }

    /// <summary>The resident's answer to a touch.</summary>
    public Burst? Hearts { get; init; }

    /// <summary>Where his hammer lands, if it is heard.</summary>
    public Burst? Sparks { get; init; }

    /// <summary>Moves the resident before or behind others; without an order, the present one stays.</summary>
    public void SetSortingLayer(LayerType layer, int? order = null)
    {
        Figure.SortingLayer = layer.ToLayerName();
        Figure.SortingOrder = order ?? Figure.SortingOrder;
    }

    /// <summary>The resident nods to a pointer that comes near.</summary>
    public void OnPointerEnter(PointerEvent e)
    {
        if (Touch is not null)
        {
            Answer("Nod");
        }
    }

    protected override void OnCreated()
    {
        Touch?.SetAction(() =>
        {
            Answer("Greeting");
            Hearts?.Play();
        });
        Figure.Events.Where(e => e.Name == "Smash" && Sparks is not null).Subscribe(_ =>
        {
            AudioController.Instance.PlaySfx(SfxCode.CombinationSmash);
            Sparks!.Play();
        }).AddTo(this);
    }

    protected override void OnActivated()
    {
        Figure.Tracks.Set(0, "Idle", loop: true);
        StartRoutine(Live());
    }

    private Co Live()
    {
        while (true)
        {
            yield return Wait.Seconds(PresentationRandom.Range(4, 12));
            Do("Loop");
        }
    }

    private void Answer(string clip) => Do(clip, 1.2f);

    private void Do(string clip, float speed = 1)
    {
        Figure.Tracks.Set(0, clip, loop: false)?.TimeScale = speed;
        Figure.Tracks.Queue(0, "Idle", loop: true);
    }
}
