namespace Velmora.Client.Tests;

using Libzarn.Crypto;
using Libzarn.Types.Assets;
using Velmora.Action;
using Velmora.Model.EnumType;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Quest;
using Velmora.TableData;
using Velmora.Tools.Samples;

public sealed class SampleTests
{
    [Fact]
    public void Simple_things_are_empty_and_nothing_stays_nothing()
    {
        Assert.Null(ModelFactory.Create(null));
        Assert.Equal(string.Empty, ModelFactory.Create<string>());
        Assert.Equal((BattleType)0, ModelFactory.Create<BattleType>());
        Assert.Equal("0 QMZ", ModelFactory.Create<FungibleAssetValue>().ToString());
        Assert.Null(ModelFactory.Create<IDisposable>());
    }

    [Fact]
    public void Rows_are_shared_and_persons_are_not()
    {
        Assert.Same(ModelFactory.Create<EquipmentItemSheet.Row>(), ModelFactory.Create<EquipmentItemSheet.Row>());
        Assert.Same(ModelFactory.Create<EquipmentItemSheet>()!.First, ModelFactory.Create<EquipmentItemSheet.Row>());
        Assert.NotEqual(ModelFactory.Create<Address>(), ModelFactory.Create<Address>());
        Assert.IsType<Weapon>(Assert.Single(ModelFactory.Create<IEnumerable<ITradableItem>>()!), exactMatch: false);
    }

    [Theory]
    [InlineData(typeof(BuyerMail), typeof(Buy7.BuyerResult))]
    [InlineData(typeof(SellerMail), typeof(Buy7.SellerResult))]
    [InlineData(typeof(DailyRewardMail), typeof(DailyReward2.DailyRewardResult))]
    [InlineData(typeof(ItemEnhanceMail), typeof(ItemEnhancement13.ResultModel))]
    [InlineData(typeof(CombinationMail), typeof(CombinationConsumable5.ResultModel))]
    public void A_mail_brings_what_its_kind_brings(Type kind, Type attachment)
    {
        var mail = (AttachmentMail)ModelFactory.Create(kind)!;

        Assert.IsType(attachment, mail.Attachment);
        Assert.Equal(mail.Serialize(), Mail.Deserialize((Tagvex.Types.Dictionary)mail.Serialize()).Serialize());
    }

    [Fact]
    public void An_enhanced_thing_is_a_level_above_what_it_was()
    {
        var result = ModelFactory.Create<ItemEnhancement13.ResultModel>()!;

        Assert.Equal(((Equipment)result.PreItemUsable!).Level + 1, ((Equipment)result.ItemUsable!).Level);
        Assert.Equal(result.PreItemUsable.NonFungibleId, result.ItemUsable.NonFungibleId);
    }

    [Fact]
    public void A_quest_takes_the_row_of_its_own_table() => Assert.NotNull(ModelFactory.Create<CombinationEquipmentQuest>());
}
