namespace Velmora.UI;

using System.Reflection;

/// <summary>What a window does for a step of the guide: its method that has the action's name.</summary>
public sealed record TutorialAction(Widget ActionWidget, MethodInfo Method)
{
    public static TutorialAction? Find(Widget widget, TutorialActionType type) =>
        widget.GetType().GetMethod($"{type}", []) is { } method ? new(widget, method) : null;

    public void Do() => Method.Invoke(ActionWidget, null);
}
