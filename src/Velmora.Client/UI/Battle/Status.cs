namespace Velmora.UI;

using Velmora.Engine;
using Velmora.Model;
using Velmora.Model.Item;
using Velmora.Model.State;

/// <summary>The hero in a fight: face, name, life, and what works on him.</summary>
public sealed partial class Status : Widget
{
    public required Image characterView { get; init; }

    public required Label nameText { get; init; }

    public required Label levelText { get; init; }

    public required Bar hpBar { get; init; }

    public Label hpText => hpBar.Label!;

    public required Bar expBar { get; init; }

    public required BuffLayout buffLayout { get; init; }

    public required Tooltip buffTooltip { get; init; }

    public required Label battleTimerView { get; init; }

    public void ShowBattleStatus()
    {
    }

    public void ShowBattleTimer(int timeLimit)
    {
    }

    /// <summary>The hero of a fight as he is now. It comes in with him.</summary>
    public void UpdatePlayer(Player player)
    {
        UpdateOnlyPlayer(player);
        Show();
    }

    public void UpdateOnlyPlayer(Player player)
    {
    }

    public void UpdateForLobby(AvatarState avatarState, IReadOnlyList<Equipment> equipments, IReadOnlyList<Costume> costumes)
    {
    }
}
