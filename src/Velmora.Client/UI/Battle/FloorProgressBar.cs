namespace Velmora.UI;

using System.Numerics;
using Velmora.Engine;
using Velmora.L10n;

/// <summary>
/// Floors of a climb: those behind the hero are ticked, the one on which he fights swells. On a long climb each mark stands for several.
/// </summary>
public sealed class FloorProgressBar : Component
{
    private int _first = 1, _last = 1;
    private Tween? _pulse;

    public required IReadOnlyList<Image> Floors { get; init; }

    public required IReadOnlyList<Image> FloorsCompleted { get; init; }

    public required Label FloorText { get; init; }

    private int Marks => Math.Min(Floors.Count, _last - _first + 1);

    /// <summary>A climb begins, and can lead as far as the last floor that is open.</summary>
    public void SetFloors(int first, int last)
    {
        _first = first;
        _last = Math.Max(first, last);
        for (var i = 0; i < Floors.Count; i++)
        {
            Floors[i].SceneObject.SetActive(i < Marks);
            FloorsCompleted[i].SceneObject.SetActive(false);
        }

        Swell(0);
        Tell(first);
    }

    public void SetCompleted(int floor)
    {
        var behind = (floor - _first + 1) * Marks / (_last - _first + 1);
        foreach (var tick in FloorsCompleted.Take(behind).Where(tick => !tick.SceneObject.ActiveSelf))
        {
            tick.SceneObject.SetActive(true);
            tick.Transform.Punch(0.3f, 0.4f, 2);
        }

        Swell(behind);
        Tell(Math.Min(floor + 1, _last));
    }

    private void Swell(int mark)
    {
        _pulse?.Kill();
        foreach (var floor in Floors)
        {
            floor.Transform.LocalScale = Vector3.One;
        }

        _pulse = mark < Marks ? Floors[mark].Transform.Scale(1.2f, 0.5f).Loops(-1, LoopType.YoYo) : null;
    }

    private void Tell(int floor) => FloorText.Text = L10nManager.Localize("UI_INFINITETOWER_FLOOR_NUMBER", floor);
}
