/*
 * Translates pointer callbacks into event types and passes them, with the pointer event, to the
 * handlers set for that type. Pressing and clicking are separate moments, so one click can reach
 * handlers of both.
 */
namespace Velmora.Game.Effects;

using Velmora.Engine;

/// <summary>Hears of the pointer over its part.</summary>
public sealed class TouchHandlerEventChannel(
    params IReadOnlyList<(TouchHandlerEventChannel.EventType When, Action<PointerEvent> Invoke)> settings)
    : EventChannel<TouchHandlerEventChannel.EventType, PointerEvent>(settings),
        IPointerEnter, IPointerDown, IPointerClick, IPointerExit
{
    /// <summary>
    /// The three presses must stay together in this order, because OnPointerDown computes them from
    /// the button's number: 0 gives LeftDown, 2 gives RightDown.
    /// </summary>
    public enum EventType
    {
        Enter,
        LeftDown,
        MiddleDown,
        RightDown,
        Click,
        DoubleClick,
        MultipleClick,
        MiddleClick,
        RightClick,
        Exit,
    }

    public void OnPointerEnter(PointerEvent e) => Raise(EventType.Enter, e);

    public void OnPointerExit(PointerEvent e) => Raise(EventType.Exit, e);

    public void OnPointerDown(PointerEvent e) => Raise(EventType.LeftDown + (int)e.Button, e);

    /// <summary>
    /// Buttons are tested before the count, so a double right click is still RightClick.
    /// </summary>
    public void OnPointerClick(PointerEvent e) => Raise(
        e switch
        {
            { Button: PointerButton.Middle } => EventType.MiddleClick,
            { Button: PointerButton.Right } => EventType.RightClick,
            { ClickCount: 1 } => EventType.Click,
            { ClickCount: 2 } => EventType.DoubleClick,
            _ => EventType.MultipleClick,
        },
        e);
}
