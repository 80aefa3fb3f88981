/*
 * Checks two ways in which gifts reach the player. In the first, the operator grants items and the
 * test follows them into the inventory, the mailbox and the reward screen. In the second, the menu
 * leads to a web page, which is then fetched to see that it names the hero.
 */
namespace Velmora.Journeys;

using Velmora.Action;
using Velmora.Network;
using Velmora.State;
using Velmora.UI;

public class LetterTests
{
    private const int Potion = 500000, Sword = 10110000;

    [Fact]
    public Task A_gift_comes_with_a_letter() => TestPlayer.PlayFromTitle((net, player) =>
    {
        player.EnterLobby();
        var hero = States.Instance.CurrentAvatarState!.Address;
        var letters = Widget.Find<MailPopup>();
        net.Node.Send(
            net.Keys[Role.Operator],
            new GrantItems([(hero, [Currencies.GetItemCurrency(Potion, false) * 3, Currencies.GetItemCurrency(Sword, false) * 1])]));
        player.Wait(net.ProduceAsync(1));
        player.Until(() => States.Instance.CurrentAvatarState!.MailBox.Any());
        Assert.Contains(States.Instance.CurrentAvatarState!.Inventory.Equipments, item => item.Id == Sword);

        letters.Show();
        // The cell is picked by its index, not by its place among the scroll's cells.
        player.Press<MailPopup>(window => window.Scroll.Cells.OfType<MailCell>().First(cell => cell.Index == 0).Button);
        player.Until<MailRewardScreen>();
        // Single also proves that both gifts came in one letter, which opening has marked as read.
        Assert.False(States.Instance.CurrentAvatarState!.MailBox.Single().New);
    });

    /// <summary>The way leads from the menu over a question into the browser.</summary>
    [Fact]
    public Task The_page_of_gifts_knows_the_player() => TestPlayer.PlayFromTitle((net, player) =>
    {
        ContestTests.BecomeKnown(net, player, clearedStage: 15);
        Chores.Open(player, HeaderMenuStatic.ToggleType.PortalReward);
        player.Press<TitleOneButtonSystem>(question => question.OkButton);
        using HttpClient http = new();
        // The host records the address instead of leaving it to a browser; exactly one must have
        // been opened, and the test fetches it.
        var page = player.Wait(http.GetStringAsync(Assert.Single(player.Host.Recorded.System.Opened)));
        Assert.Contains("<h2>Wren</h2>", page, StringComparison.Ordinal);
    });
}
