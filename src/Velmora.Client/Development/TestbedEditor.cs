/*
 * Sends one of two development actions to the chain, depending on the button. CreateTestbed needs
 * only the address of this week's arena, while CreateArenaDummy takes the three fields and the
 * hero's arena gear. Neither handler looks at what becomes of its action.
 */
namespace Velmora.UI;

using System.Globalization;
using Velmora.Action;
using Velmora.Dispatch;
using Velmora.Engine;
using Velmora.Lookup;
using Velmora.Model.EnumType;
using Velmora.State;

/// <summary>Has the chain make a seller with offers, and opponents who stand in a round of the arena.</summary>
public sealed partial class TestbedEditor : DeveloperWindow
{
    public required TextField ChampionshipId { get; init; }

    public required TextField Round { get; init; }

    public required TextField AccountCount { get; init; }

    public required Button CreateTestbedButton { get; init; }

    public required Button CreateArenaDummyButton { get; init; }

    public override void OnClickActive()
    {
        base.OnClickActive();
        foreach (var field in new[] { ChampionshipId, Round, AccountCount })
        {
            field.Interactable = true;
        }
    }

    public void OnClickCreateTestbed()
    {
        // Without an address for this week nothing is sent.
        if (ArenaHelperOld.TryGetThisWeekAddress(out var week))
        {
            ActionManager.Instance.Send(new CreateTestbed { WeeklyArenaAddress = week });
        }
    }

    /// <summary>The opponents wear what the hero wears in the arena.</summary>
    public void OnClickCreateArenaDummy()
    {
        // The items themselves stay here; the action carries only their ids.
        var (equipments, costumes) = States.Instance.GetEquippedItems(BattleType.Arena);
        ActionManager.Instance.Send(new CreateArenaDummy
        {
            MyAvatarAddress = ActionManager.Hero, ChampionshipId = Number(ChampionshipId), Round = Number(Round),
            AccountCount = Number(AccountCount), Equipments = [.. equipments.Select(item => item.NonFungibleId)],
            Costumes = [.. costumes.Select(item => item.NonFungibleId)],
        });
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CreateTestbedButton.SetAction(OnClickCreateTestbed);
        CreateArenaDummyButton.SetAction(OnClickCreateArenaDummy);
    }

    /// <summary>
    /// Takes plain digits only: "12" gives 12 and "0" gives 0, but an empty field, "-3", " 4" or a
    /// number too large for an int gives 1.
    /// </summary>
    private static int Number(TextField field) => int.TryParse(field.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        ? number
        : 1;
}
