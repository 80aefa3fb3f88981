/*
 * Brings up the talks, questions, warnings, payment windows and celebrations that lie over the
 * other screens. Most views call a popup directly with localized texts and empty callbacks, so
 * pressing its buttons does nothing further here. The private helpers cover cases that need more:
 * MissHeroes first prepares the title and the game's flags, and the AskFor methods read the hero's
 * balance to fill the payment popup. These setups write to the Game and KeyManager singletons, so
 * flags are set before the window or message that depends on them.
 */
namespace Velmora.Tools.Gallery.Views;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.StartUp;
using Velmora.State;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.L10n.L10nManager;
using static Velmora.UI.Widget;

internal static class DialogsViews
{
    /// <summary>
    /// Example paths that only fill the texts and the tree folder. Nothing here opens them.
    /// </summary>
    private const string Tree = "/home/wren/.local/share/velmora-localnet", Picture = "/home/wren/Pictures/Velmora key 0x8f3a51.png";

    /// <summary>
    /// The question about forgetting keys lists two pictures. The second is the same path with
    /// 8f3a51 replaced by 51c07b, so the two differ only in the key's number.
    /// </summary>
    public static IEnumerable<View> All =>
    [
        new("town-talk", Hero.New, _ => Find<DialogPopup>().Show(4), Seconds: 5),
        new("adventure-talk", Hero.New, g =>
        {
            g.Watch(Bouts.OnStage(1));
            // The talk is not opened by hand: the bout runs until the popup becomes active by
            // itself, within a limit of 120.
            g.Host.Until(Find<DialogPopup>().IsActive, limit: 120);
        }, Seconds: 3),
        new("shell-saved", Hero.Played, _ =>
        {
            // The flag is set before the message is built, so that both tell of the same kind of
            // tree.
            Game.Instance.IsTreeByHand = true;
            Find<OneButtonSystem>().Show(
                KeyPictures.WithTreeByHand(Localize("UI_KEY_AND_TREE_SAVED", Picture, Tree)), Localize("UI_OK"), null,
                (Localize("UI_NEW_PASSWORD"), () => { }));
        }),
        new("shell-heroes-elsewhere", Hero.Nobody, g => MissHeroes(g, isDoubtful: false)),
        new("shell-doubtful", Hero.Nobody, g => MissHeroes(g, isDoubtful: true)),
        new("shell-question", Hero.Nobody, g =>
        {
            // The title has to be open before its intro screen can ask about a new hero.
            AccountViews.OpenTitle(g);
            Find<IntroScreen>().AskForNewHero();
        }),
        new("shell-forget", Hero.Played, _ => Find<TwoButtonSystem>().Show(
            Localize("UI_FORGET_KEYS_NOW", $"{Picture}\n{Picture.Replace("8f3a51", "51c07b", StringComparison.Ordinal)}"),
            Localize("UI_FORGET_KEYS_YES"), Localize("UI_CANCEL"), null, isFinal: true)),
        new("shell-forget-damaged", Hero.Played, _ =>
            Game.QuitWithMessage(Localize("UI_FORGET_KEYS_DAMAGED", "/home/wren/.local/share/velmora/backup_keystore"))),
        new("shell-alert", Hero.Played, _ => Find<Alert>().Show("UI_ERROR", "ERROR_NETWORK")),
        new("shell-error", Hero.Played, g =>
        {
            // The error is announced beforehand under the same words as the exception's message,
            // so that the host takes it as expected. If one text changes, the other must follow.
            g.Host.ExpectError("No answer");
            Game.PopupError(new ActionTimeoutException("No answer", null, null) { MayBeDone = true });
        }),
        new("shell-quit", Hero.Played, _ =>
        {
            Game.Instance.IsInitialized = true;
            Find<QuitSystem>().Show();
        }),
        new("town-confirm", Hero.Played, _ => Game.ResetKeyStore()),
        new("town-cost", Hero.Played, _ => Find<CostTwoButtonPopup>().Show(
            Localize("UI_SHOP_UPDATESELLALL_POPUP"), Localize("UI_YES"), Localize("UI_NO"), CostType.ActionPoint, 5, _ => { })),
        new("town-input", Hero.Played, _ => Find<InputBoxPopup>().Show("UI_INPUT_NAME", "UI_INPUT_NAME")),
        new("town-payment", Hero.Played, _ => AskForCrystals(1200)),
        new("town-payment-poor", Hero.Played, _ => AskForCrystals(12_000_000)),
        new("town-payment-short", Hero.Played, _ => Find<PaymentPopup>().ShowLack(CostType.Crystal, 12_000_000)),
        new("town-payment-closed", Hero.New, _ => Find<PaymentPopup>().ShowLack(CostType.Crystal, 340)),
        new("town-payment-stones", Hero.Played, _ =>
            Find<PaymentPopup>().ShowLackRuneStone(TableSheets.Instance.RuneListSheet[30001], 5)),
        new("town-payment-savings", Hero.Played, _ => Find<PaymentPopup>().ShowLackMonsterCollection(3)),
        new("town-payment-rivals", Hero.Played, _ => AskForCoins(14, Localize("UI_ARENA_BOARD_REFRESH_KNOWN", 14))),
        new("town-payment-rune", Hero.New, _ => AskForCoins(
            100, $"{Localize("UI_RUNE_SLOT_OPEN_STAT")}\n{Localize("UI_LOCK_RUNE_NOTI", LiveAssets.GameConfig.RequiredStage.Rune)}")),
        new("adventure-cheer", Hero.Played, _ =>
            Find<CelebratesPopup>().Show(States.Instance.CurrentAvatarState!.QuestList.First(quest => quest.Complete)), Seconds: 3),
        new("adventure-cheer-menu", Hero.Played, _ => Find<CelebratesPopup>().Show("UI_MAIN_MENU_RANKING"), Seconds: 2),
        new("adventure-cheer-recipe", Hero.Played, _ =>
            Find<CelebratesPopup>().Show(TableSheets.Instance.EquipmentItemRecipeSheet.Values.Last(row => row.UnlockStage <= 143)),
            Seconds: 2),
        new("adventure-level", Hero.Played, g =>
        {
            // The bout is started first, so the level popup lies over a stage.
            g.Watch(Bouts.OnStage(112));
            Find<LevelUpCelebratePopup>().Show(110, 111);
        }, Seconds: 2),
        new("adventure-world", Hero.Played, _ => Wake(3)),
        new("adventure-world-last", Hero.Played, _ => Wake(18)),
    ];

    /// <summary>The player has come with his key into a tree that does not know his heroes.</summary>
    private static void MissHeroes(Ground ground, bool isDoubtful)
    {
        // The title comes first, and the flags after it, so that opening it cannot take them for
        // its own start.
        AccountViews.OpenTitle(ground);
        if (isDoubtful)
        {
            // The doubt is noted under the agent's own address, and before the message is made, as
            // that is what sets the two views apart.
            KeyManager.Instance.NoteDoubt(Game.Instance.Agent.Address);
        }

        // Together with the folder and the sign-in mark below, this makes up the situation the
        // message tells of. All of it must be set before StartUp is called.
        Game.Instance.IsTreeHere = Game.Instance.IsTreeByHand = true;
        Game.Instance.TreeFolder = Tree;
        ApiClient.Portal.SigninContext.SetHasSignedWithKeyImport(true);
        // The task is not awaited, so the setup returns while the window may still be on its way.
        // The words passed to Forget name the task.
        StartUp.TellOfHeroesElsewhereAsync().Forget("The words about heroes elsewhere");
    }

    private static void AskForCrystals(int cost)
    {
        // The balance is the hero's real one, so the caller steers the case by cost alone: 1200
        // stands for a modest price and 12,000,000 for one beyond his means. The question speaks
        // of 4 recipes in both.
        var balance = States.Instance.CrystalBalance;
        Find<PaymentPopup>().ShowCheckPaymentCrystal(
            balance.MajorUnit, cost, balance.GetPaymentFormatText(Localize("UI_UNLOCK_RECIPES_FORMAT", 4), cost), () => { });
    }

    private static void AskForCoins(int cost, string question)
    {
        // The cost is made in the currency of the balance itself, so 14 becomes fourteen units of
        // what the hero holds and the two amounts match in kind.
        var owned = States.Instance.GoldBalanceState!.Gold;
        Find<PaymentPopup>().ShowCheckPaymentQMZ(owned, owned.Currency * cost, question, () => { });
    }

    private static void Wake(int land) => Find<WorldClearPopup>().Show(land, LocalizeWorldName(land));
}
