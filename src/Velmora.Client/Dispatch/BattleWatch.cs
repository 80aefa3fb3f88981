namespace Velmora.Dispatch;

using Velmora.Action;
using Velmora.Model.Mail;
using Velmora.Model.State;

/// <summary>
/// The one battle that the player waits to see. Until it is over, news of his hero wait too: he must not see the prize before the fight.
/// </summary>
public sealed class BattleWatch
{
    private ActionBase? _expected;
    private Func<Task>? _outcome;
    private AvatarState? _news;

    public bool Pending => _expected is not null;

    internal bool IsShowing => _outcome is not null;

    /// <summary>The letters as the chain has them. During a fight, the hero on the screens does not have the last ones yet.</summary>
    internal IEnumerable<Mail> Letters => (_news ?? ActionManager.Avatar).MailBox;

    /// <summary>A battle was sent. An older one that is still under way will not be shown any more.</summary>
    public void Expect(ActionBase battle)
    {
        _expected = battle;
        _outcome = null;
    }

    public bool IsExpected(ActionBase battle) => _expected is { } expected && PendingActions.IsSame(expected, battle);

    /// <summary>Publishes the hero's new state, after the battle if one is being shown.</summary>
    public async Task TellAsync(AvatarState avatar)
    {
        if (Pending)
        {
            _news = avatar;
            return;
        }

        await ActionHandler.PublishAsync(avatar);
    }

    /// <summary>Shows the battle. What has come of it is told when its stage calls <see cref="OverAsync"/>.</summary>
    public async Task ShowAsync(ActionBase battle, System.Action begin, Func<Task> outcome)
    {
        if (!IsExpected(battle))
        {
            return; // a newer battle was sent
        }

        _outcome = outcome;
        _news = null;
        try
        {
            begin();
        }
        catch (Exception e)
        {
            QmDebug.LogException(e);
            await OverAsync();
        }
    }

    /// <summary>The battle is over, however it ended, or will never be seen.</summary>
    public async Task OverAsync()
    {
        _expected = null;
        var outcome = _outcome;
        _outcome = null;
        var news = _news;
        _news = null;
        try
        {
            if (outcome is not null)
            {
                await outcome();
            }

            if (news is not null)
            {
                await ActionHandler.PublishAsync(news);
            }
        }
        catch
        {
            ActionRenderHandler.Instance.NoteGap();
            throw;
        }
    }
}
