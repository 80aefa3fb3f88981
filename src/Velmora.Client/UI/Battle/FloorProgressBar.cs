namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Floors of a climb; those behind the hero are ticked.</summary>
public sealed class FloorProgressBar : Component
{
    private int _first = 1;

    public required IReadOnlyList<Image> floors { get; init; }

    public required IReadOnlyList<Image> floorsCompleted { get; init; }

    public required Label floorText { get; init; }

    /// <summary>A climb shows the next floors, up to the last that is open.</summary>
    public void SetFloors(int first, int last)
    {
        _first = first;
        floorText.Text = $"{first}~{last}F";
        for (var i = 0; i < floors.Count; i++)
        {
            floors[i].SceneObject.SetActive(first + i <= last);
            floorsCompleted[i].SceneObject.SetActive(false);
        }
    }

    public void SetCompleted(int floor)
    {
        for (var i = 0; i < floors.Count; i++)
        {
            var isBehind = _first + i <= floor;
            if (isBehind && !floorsCompleted[i].SceneObject.ActiveSelf)
            {
                floorsCompleted[i].SceneObject.SetActive(true);
                floorsCompleted[i].Transform.Punch(0.3f, 0.4f, 2);
            }
        }
    }
}
