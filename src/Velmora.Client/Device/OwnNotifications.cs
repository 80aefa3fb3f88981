namespace Velmora.Device;

using System.Globalization;
using System.Text.Json;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.L10n;
using Velmora.UI;
using static Velmora.Device.PushNotifier;

/// <summary>
/// A desktop keeps no reminders for a program that has ended, so the game tells them itself while it runs. Their times were
/// reckoned from blocks, and the chain may be quicker than its makers intend: the blocks decide.
/// </summary>
internal sealed class OwnNotifications : INotifications
{
    private const string Key = "RESERVED_NOTIFICATIONS";

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    private static string World => $"{Game.Instance.Agent.GenesisHash}";

    /// <summary>Reminders of this and earlier runs; dropped when they cannot be read.</summary>
    private static Dictionary<string, Reserved> Waiting
    {
        get
        {
            try
            {
                return JsonSerializer.Deserialize<Dictionary<string, Reserved>>(Preferences.GetText(Key, "{}")) ?? [];
            }
            catch (JsonException e)
            {
                QmDebug.LogWarning($"The reminders of earlier runs cannot be read: {e.Message}");
                Preferences.Delete(Key);
                return [];
            }
        }

        set => Preferences.Set(Key, JsonSerializer.Serialize(value));
    }

    /// <summary>Tells reminders from now on, as soon as they are due.</summary>
    public static void Start() => Game.Instance.Agent.BlockIndexSubject.OnMain().Subscribe(TellDue).AddTo(Game.Instance);

    /// <summary>Ids are drawn by lot, since ids of earlier runs are still in use.</summary>
    public string Schedule(Notification notification)
    {
        var id = Random.Shared.Next().ToString(CultureInfo.InvariantCulture);
        var blocks = Math.Ceiling((notification.At - Clock.LocalNow).TotalSeconds / BlockIndexExtensions.BlockInterval);
        Waiting = new(Waiting) { [id] = new(notification, Game.Instance.Agent.BlockIndex + (long)blocks, World) };
        return id;
    }

    public void Cancel(string id)
    {
        var waiting = Waiting;
        if (waiting.Remove(id))
        {
            Waiting = waiting;
        }
    }

    private static void TellDue(long blockIndex)
    {
        var waiting = Waiting;
        var due = waiting.Where(entry => entry.Value.Block <= blockIndex && (entry.Value.World ?? World) == World).ToArray();
        foreach (var (id, (notification, _, _)) in due)
        {
            waiting.Remove(id);
            Waiting = waiting;
            if (Enum.TryParse(notification.Icon, ignoreCase: true, out PushType type) && IsWanted(type, Clock.LocalNow))
            {
                EngineHost.Current.Services.System.Notify(notification.Title, notification.Text);
                if (type != PushType.Workshop)
                {
                    // The workshop has a message of its own. During a fight nobody can follow the others.
                    BattleRenderer.Instance.IsOnBattle.Where(isFight => !isFight).Take(1)
                        .Subscribe(_ => NotificationSystem.Remind(WithoutPlace(notification.Text), type));
                }
            }
        }
    }

    /// <summary>Leaves out the name of the network on which the player is.</summary>
    private static string WithoutPlace(string text) =>
        $"{Game.Instance.CurrentZarnId?.GetLocalizationZarnName()} - " is var here && text.StartsWith(here, StringComparison.Ordinal)
            ? text[here.Length..]
            : text;

    /// <param name="Notification">What is told.</param>
    /// <param name="Block">When it is due.</param>
    /// <param name="World">The chain whose block it is; older clients did not write it down.</param>
    private sealed record Reserved(Notification Notification, long Block, string? World = null);
}
