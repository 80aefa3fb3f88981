namespace Velmora.Tests.Action.Market;

using Libzarn.Action.State;
using Libzarn.Crypto;
using Velmora.Action;
using Velmora.Exceptions;
using Velmora.Model;
using Velmora.Model.Mail;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.TableData;

public class MintTests
{
    private static readonly Address Operator = GameWorld.Player(9);
    private static readonly (Address Agent, Address Avatar) One = (GameWorld.Player(1), GameWorld.Avatar(1));
    private static readonly Address Two = GameWorld.Avatar(2);
    private static readonly FungibleItemValue Glasses = new(GameWorld.New().GetSheet<MaterialItemSheet>()[400000].ItemId, 3);

    private static readonly Game Game = new(1)
    {
        World = GameWorld.New().WithAvatar(1).WithAvatar(2).SetLegacyState(Addresses.Admin, new AdminState(Operator, 10).Serialize()),
    };

    /// <summary>One mail for each character, with what its agent got as well, and nothing in it that nobody got.</summary>
    [Fact]
    public void Gifts_are_told_by_mail()
    {
        var runes = Currencies.StakeRune * 2;
        var crystals = Currencies.Crystal * 5;
        var mint = new MintAssets(
            [
                new(Two, null, Glasses),
                new(One.Agent, crystals, null),
                new(One.Avatar, runes, null),
                new(One.Avatar, runes, Glasses),
            ],
            "hello");

        var world = Game.World.Run(mint, Operator, 10);

        Assert.Equal(runes * 2, world.GetBalance(One.Avatar, runes.Currency) - Game.World.GetBalance(One.Avatar, runes.Currency));
        Assert.Equal(Game.World.CountOf(One.Avatar, 400000) + 3, world.CountOf(One.Avatar, 400000));
        var first = MailOf(world, One.Avatar);
        var second = MailOf(world, Two);
        Assert.Equal(
            [(One.Agent, crystals), (One.Avatar, runes * 2)],
            first.FungibleAssetValues!.OrderBy(pair => pair.Item1 == One.Avatar).Select(pair => (pair.Item1, pair.Item2)));
        Assert.Equal([(Glasses.Id, 3)], first.FungibleIdAndCounts!);
        Assert.Equal(("hello", 10L, 0), (second.Memo, second.RequiredBlockIndex, second.FungibleAssetValues?.Count() ?? 0));
        Assert.NotEqual(first.Id, second.Id);
    }

    [Fact]
    public void Only_characters_have_bags_and_only_minters_mint()
    {
        var mint = new MintAssets([new(One.Agent, null, Glasses)], null);
        Assert.StartsWith(nameof(StateNullException), Game.World.RefusalOf(mint, Operator), StringComparison.Ordinal);
        Assert.StartsWith(nameof(InvalidMinterException), Game.World.RefusalOf(mint, One.Agent), StringComparison.Ordinal);
        Assert.StartsWith(nameof(PolicyExpiredException), Game.World.RefusalOf(mint, Operator, 11), StringComparison.Ordinal);
        Assert.StartsWith(
            nameof(InvalidItemCountException),
            Game.World.RefusalOf(new MintAssets([new(One.Avatar, null, new FungibleItemValue(Glasses.Id, 0))], null), Operator),
            StringComparison.Ordinal);
    }

    [Fact]
    public void An_item_that_nobody_knows_takes_nothing_from_the_others()
    {
        var world = Game.World.Run(
            new MintAssets([new(One.Avatar, null, new FungibleItemValue(default, 7)), new(One.Avatar, null, Glasses)], null), Operator);

        Assert.Equal(Game.World.CountOf(One.Avatar, 400000) + 3, world.CountOf(One.Avatar, 400000));
        Assert.Equal([(Glasses.Id, 3)], MailOf(world, One.Avatar).FungibleIdAndCounts!);
    }

    private static UnloadFromMyGaragesRecipientMail MailOf(IWorld world, Address avatar) =>
        Assert.IsType<UnloadFromMyGaragesRecipientMail>(Assert.Single(world.GetAvatarState(avatar)!.MailBox));
}
