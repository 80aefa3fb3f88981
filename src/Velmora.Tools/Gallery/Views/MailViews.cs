/*
 * Lists gallery views of the mail popup, the reward screens, the gift result screen and the
 * monster collection rewards. The mail views first push a mailbox into ReactiveAvatarState and
 * then open the popup, while the reward and gift views pass their items straight to the screen.
 * Items come from the hero's inventory, from shared samples or from the item sheets.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Model.Item;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class MailViews
{
    private const int Coat = 40100001, Newcomer = 49900003;

    public static IEnumerable<View> All =>
    [
        new("town-mail", Hero.Played, _ => OpenNew()),
        new("town-mail-narrow", Hero.Played, _ => OpenNew()) { Size = View.Narrow },
        new("town-mail-empty", Hero.Played, _ =>
        {
            // An empty mailbox is published before the popup opens, which gives the empty list
            // even though the played hero may have letters.
            ReactiveAvatarState.UpdateMailBox(new());
            Find<MailPopup>().Show();
        }),
        new("town-rewards", Hero.Played, _ => Find<MailRewardScreen>().Show(Bag, "UI_QUEST_REWARD_IN_BAG"), Seconds: 3),
        new("town-reward", Hero.Played, _ => Find<RewardScreen>().Show(Gains.Some, "UI_ALL_RECEIVED"), Seconds: 2),
        new(
            "town-reward-start", Hero.Young,
            _ => Find<RewardScreen>().Show([.. TutorialController.GiftsOfNewHero], "UI_TUTORIAL_5_CLAIM_REWARD"), Seconds: 2),
        new("town-gift", Hero.Played, _ => Give(Coat)),
        new("town-gift-narrow", Hero.Played, _ => Give(Coat)) { Size = View.Narrow },
        new("town-gift-wide", Hero.Played, _ => Give(Coat)) { Size = View.Wide },
        new("town-gift-title", Hero.Played, _ => Give(Newcomer)),
        new("town-harvest", Hero.Played, _ => Find<MonsterCollectionRewardsPopup>().Pop([new(400000, 120), new(500000, 3)], () => { })),
    ];

    /// <summary>Some of what the hero has.</summary>
    private static IReadOnlyList<MailReward> Bag =>
        [.. States.Instance.CurrentAvatarState!.Inventory.Items.Take(17).Select(entry => new MailReward(entry.ItemBase, entry.Count))];

    /// <summary>The newest letters have come while the hero was away.</summary>
    private static void OpenNew()
    {
        var hero = States.Instance.CurrentAvatarState!;
        // Marks the first three letters of the mailbox as new; with fewer letters, it marks those
        // there are.
        foreach (var mail in hero.MailBox.Take(3))
        {
            LocalLayerModifier.AddNewMail(hero.Address, mail.Id);
        }

        // Publishes the mailbox after the marks are set, so that what the popup reads includes
        // them.
        ReactiveAvatarState.UpdateMailBox(hero.MailBox);
        Find<MailPopup>().Show();
    }

    /// <summary>
    /// The costume id must have a row in the costume sheet, as the lookup is by key. The two
    /// further gifts are the same for both costumes.
    /// </summary>
    private static void Give(int costume) => Find<ClaimGiftsResultScreen>().Show(
        ItemFactory.CreateCostume(TableSheets.Instance.CostumeItemSheet[costume], default),
        [new("UI/Icons/Item/500000", 3, 5), new("UI/Icons/Item/400000", 2, 300)]);
}
