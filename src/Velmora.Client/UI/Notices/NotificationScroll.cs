namespace Velmora.UI;

using Velmora.Engine;

/// <summary>Few messages at a time, the oldest on top. Each can be read, and no two come or go at once.</summary>
public sealed partial class NotificationScroll : Component
{
    private const int CellMaxCount = 2;
    private const float InternalTimeToAddOrRemoveCell = 1, LifeTimeOfEachNotification = 1.5f, TimeForEachLetter = 0.07f;

    private readonly List<(NotificationCell Cell, NotificationQueue.Message Message, TimeSpan Since)> _shown = [];
    private readonly Stack<NotificationCell> _free = [];

    public required Func<NotificationCell> CellTemplate { get; init; }

    public required float CellSize { get; init; }

    internal NotificationQueue? Queue { get; set; }

    /// <summary>Whether messages wait now. Those that stand there leave, and come again later.</summary>
    internal Func<bool> IsHeld { get; set; } = () => false;

    /// <summary>The pictures are drawn before the first message, and kept: words alone would come without their ribbon.</summary>
    protected override void OnCreated()
    {
        Release(CellTemplate());
        Canvas.Keep(SceneObject);
        Canvas.Prepare(SceneObject);
    }

    protected override void OnActivated() => StartRoutine(Pace());

    /// <summary>Drops messages that were still moving.</summary>
    protected override void OnDeactivated()
    {
        _shown.ForEach(entry => Release(entry.Cell));
        _shown.Clear();
    }

    private Co Pace()
    {
        while (true)
        {
            var isHeld = IsHeld();
            if (!isHeld && _shown.Count < CellMaxCount && Queue is not null && Queue.TryTake(out var message))
            {
                Add(message);
                yield return Wait.Seconds(InternalTimeToAddOrRemoveCell);
            }
            else if (_shown is [var (oldest, told, since), ..]
                && (isHeld || (Clock.Game - since).TotalSeconds >= LifeTimeOfEachNotification + (TimeForEachLetter * told.Text.Length)))
            {
                if (isHeld)
                {
                    Queue?.Push(told);
                }

                oldest.Go();
                yield return Wait.Seconds(NotificationCell.Seconds);
                _shown.RemoveAt(0);
                Release(oldest);
                _shown.ForEach(entry => entry.Cell.Rect.MoveAnchoredY(0, 0.5f).Ease(Ease.InCirc));
                yield return Wait.Seconds(InternalTimeToAddOrRemoveCell - NotificationCell.Seconds);
            }
            else
            {
                yield return null;
            }
        }
    }

    private void Add(NotificationQueue.Message message)
    {
        var cell = _free.TryPop(out var free) ? free : CellTemplate();
        cell.SceneObject.SetActive(true);
        cell.UpdateContent(message.MailType, message.Text, message.Type, message.Picture);
        cell.Come(-CellSize * _shown.Count);
        _shown.Add((cell, message, Clock.Game));
    }

    private void Release(NotificationCell cell)
    {
        cell.SceneObject.SetActive(false);
        _free.Push(cell);
    }
}
