namespace Velmora.Dispatch;

using Velmora.Action;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>
/// The one battle that the player waits to see. Until it is over, news of his hero wait too: he must not see the prize before the fight.
/// </summary>
public sealed class BattleWatch
{
    private readonly List<System.Action> _notices = [];
    private ActionBase? _expected;
    private Func<Task>? _outcome;
    private AvatarState? _news;

    public bool Pending => _expected is not null;

    internal bool IsShowing => _outcome is not null;

    /// <summary>A battle was sent. An older one that is still under way will not be shown any more.</summary>
    public void Expect(ActionBase battle) => (_expected, _outcome) = (battle, null);

    public bool IsExpected(ActionBase battle) => _expected is { } expected && PendingActions.IsSame(expected, battle);

    /// <summary>What is known of the hero now, for later if need be.</summary>
    public async Task TellAsync(AvatarState avatar)
    {
        _news = Pending ? avatar : null;
        if (!Pending)
        {
            await ActionHandler.PublishAsync(avatar);
        }
    }

    /// <summary>Says something now, or together with the news of the hero.</summary>
    public void Tell(System.Action say)
    {
        if (Pending)
        {
            _notices.Add(say);
            return;
        }

        say();
    }

    /// <summary>Shows the battle. What has come of it is told when its stage calls <see cref="OverAsync"/>.</summary>
    public void Show(ActionBase battle, System.Action begin, Func<Task> outcome)
    {
        if (!IsExpected(battle))
        {
            return; // a newer one was sent
        }

        _outcome = outcome;
        try
        {
            begin();
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            OverAsync().Forget("a battle that cannot be shown");
        }
    }

    /// <summary>The battle is over, however it ended, or will never be seen. A step of a render must not wait for this: it comes after it.</summary>
    public Task OverAsync()
    {
        (_expected, var outcome, _outcome) = (null, _outcome, null);
        return ActionRenderHandler.Instance.InTurn(async () =>
        {
            if (outcome is not null)
            {
                await outcome();
            }

            if (Pending)
            {
                return; // the next one has begun
            }

            if (_news is { } news)
            {
                await TellAsync(news);
            }

            var notices = _notices.ToArray();
            _notices.Clear();
            Array.ForEach(notices, say => say());
        });
    }
}
