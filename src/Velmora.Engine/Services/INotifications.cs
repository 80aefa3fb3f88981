namespace Velmora.Engine;

using System.Globalization;

/// <summary>Messages that the machine shows later, also when the program has ended.</summary>
public interface INotifications
{
    /// <summary>False where the machine shows none; then nobody is asked what he wants to hear of.</summary>
    bool IsHeard => true;

    /// <summary>Gives the id, a whole number as text, with which it can be called off.</summary>
    string Schedule(Notification notification);

    void Cancel(string id);
}

public sealed record Notification(string Title, string Text, DateTimeOffset At)
{
    public string Icon { get; init; } = string.Empty;
}

/// <summary>Shows nothing and keeps the list.</summary>
public sealed class RecordingNotifications : INotifications
{
    private int _last;

    public bool IsHeard { get; init; } = true;

    public Dictionary<string, Notification> Scheduled { get; } = [];

    public string Schedule(Notification notification)
    {
        var id = (++_last).ToString(CultureInfo.InvariantCulture);
        Scheduled[id] = notification;
        return id;
    }

    public void Cancel(string id) => Scheduled.Remove(id);
}
