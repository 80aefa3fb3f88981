namespace Velmora.Dispatch.Tables;

using Velmora.Engine;
using Velmora.Game;
using Velmora.Game.Battle;
using Velmora.State;
using Velmora.UI;

/// <summary>Prices that are still on the screen although their table has changed: the chain charges those of the new one.</summary>
internal static class OldPrices
{
    private static readonly RunLocal<HashSet<string>> Tables = new(() => []);

    /// <summary>Whether the player has yet to see what comes of something that he has sent, or to hear what a window is for.</summary>
    private static bool IsResultDue => ActionManager.Instance.IsAwaited || ActionRenderHandler.Instance.IsShowing || Lobby.IsResultSeen
        || TutorialController.Instance.IsExplaining;

    /// <summary>
    /// A table has changed. Open windows close if one shows its old prices, but only when the player has seen what he has paid for before.
    /// What he has pressed but not sent yet stays here. A fight goes on.
    /// </summary>
    public static void Note(string table)
    {
        if (AreSeen(table) && Tables.Value.Add(table) && Tables.Value.Count == 1)
        {
            ActionManager.Instance.HoldBack();
            LeaveAsync().Forget("The way home from old prices");
        }
    }

    /// <summary>Closes the open windows at once if one shows old prices: a press there might pay them. Returns whether one did.</summary>
    public static bool Leave()
    {
        var areSeen = Tables.Value.Any(AreSeen);
        Tables.Value.Clear();
        if (areSeen)
        {
            Lobby.BringHome();
            NotificationSystem.Refuse("UI_BOOST_SCHEDULE_CHANGED");
        }

        return areSeen;
    }

    private static async Task LeaveAsync()
    {
        await Frames.Until(() => Tables.Value.Count == 0 || !IsResultDue, double.PositiveInfinity);
        Leave();
    }

    private static bool AreSeen(string table) =>
        Widget.FindWidgets()
            .Any(widget => widget is not LoginDetail && widget.CloseOnEnterLobby && widget.CloseWidget is not null && widget.IsActive())
        && PriceTags.AreSeen(table)
        && States.Instance.CurrentAvatarState is not null
        && !BattleRenderer.Instance.IsOnBattle.Value
        && !ActionRenderHandler.Instance.Battle.Pending;
}
