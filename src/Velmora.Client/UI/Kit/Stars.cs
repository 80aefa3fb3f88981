namespace Velmora.UI;

using Velmora.Device;
using Velmora.Engine;

public sealed class Stars : Component
{
    /// <summary>The window has come by then.</summary>
    private const double Delay = 0.4;

    private const double Pause = 0.22;

    private Routine? _arrival;

    public required IReadOnlyList<Image> Signs { get; init; }

    public int Value
    {
        get;
        set
        {
            field = value;
            _arrival?.Stop();
            Light(value);
        }
    }

    /// <summary>Lights the stars one after another, if they are seen; each rings.</summary>
    public void Present()
    {
        _arrival?.Stop();
        _arrival = IsActive ? StartRoutine(Arrive()) : null;
    }

    private Co Arrive()
    {
        Light(0);
        yield return Wait.Seconds(Delay);
        for (var i = 0; i < Math.Min(Value, Signs.Count); i++)
        {
            Light(i + 1);
            Signs[i].Transform.Punch(0.5f, 0.4f, 2);
            AudioController.Instance.PlaySfx(SfxCode.Star);
            yield return Wait.Seconds(Pause);
        }
    }

    private void Light(int count)
    {
        for (var i = 0; i < Signs.Count; i++)
        {
            Signs[i].Sprite = Assets.Load<Sprite>(i < count ? "icon/star" : "icon/star/empty");
        }
    }
}
