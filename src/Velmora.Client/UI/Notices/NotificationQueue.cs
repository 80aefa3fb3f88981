namespace Velmora.UI;

using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using Velmora.Model.Mail;

/// <summary>Messages that wait for their place on the screen, to which any thread may add, and those that wait for a block.</summary>
internal sealed class NotificationQueue
{
    private readonly ConcurrentQueue<Message> _waiting = [];
    private readonly List<(Message Message, long Block, Guid Id)> _reserved = [];

    /// <summary>A text that waits already is not added again.</summary>
    public required bool SaysOnce { get; init; }

    public void Push(Message message)
    {
        if (!SaysOnce || _waiting.All(waiting => waiting.Text != message.Text))
        {
            _waiting.Enqueue(message);
        }
    }

    /// <summary>Takes the next message; what has come too late is left out.</summary>
    public bool TryTake([NotNullWhen(true)] out Message? message)
    {
        while (_waiting.TryDequeue(out message))
        {
            if (message.IsPast?.Invoke() != true)
            {
                return true;
            }
        }

        return false;
    }

    public void Reserve(Message message, long block, Guid id) => _reserved.Add((message, block, id));

    public void CancelReserve(Guid id)
    {
        if (_reserved.FindIndex(entry => entry.Id == id) is >= 0 and var i)
        {
            _reserved.RemoveAt(i);
        }
    }

    /// <param name="tip">The newest block.</param>
    /// <param name="shown">The thing that the player looks at: nobody needs to tell him about it.</param>
    public void PushDue(long tip, Guid? shown)
    {
        _reserved.Where(entry => entry.Block <= tip && entry.Id != shown).ToList().ForEach(entry => Push(entry.Message));
        _reserved.RemoveAll(entry => entry.Block <= tip);
    }

    /// <param name="MailType">Decides the picture, unless there is another.</param>
    /// <param name="Text">What is told.</param>
    /// <param name="Type">The look.</param>
    /// <param name="Picture">A picture of its own.</param>
    /// <param name="IsPast">Whether what it tells is over.</param>
    public sealed record Message(
        MailType MailType, string Text, NotificationCell.NotificationType Type, string? Picture = null, Func<bool>? IsPast = null);
}
