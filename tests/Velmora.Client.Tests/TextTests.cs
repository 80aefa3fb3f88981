namespace Velmora.Client.Tests;

using System.Numerics;
using Libzarn.Types.Assets;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Buff;
using Velmora.Model.Elemental;
using Velmora.Model.EnumType;
using Velmora.Model.InfiniteTower;
using Velmora.Model.Item;
using Velmora.Model.Mail;
using Velmora.Model.Market;
using Velmora.Model.Quest;
using Velmora.Model.Skill;
using Velmora.Model.Stat;
using Velmora.State;
using Velmora.TableData;
using Velmora.UI;
using Velmora.UI.Model;

public class TextTests
{
    [Theory]
    [InlineData("0", "0")]
    [InlineData("999", "999")]
    [InlineData("99999", "99,999")]
    [InlineData("123999", "124K")]
    [InlineData("-500000", "-500,000")]
    [InlineData("1590000000", "1.59B")]
    [InlineData("1999999999", "2B")]
    [InlineData("2999999999", "2.99B")]
    [InlineData("99999999999", "99.99B")]
    [InlineData("2050000000", "2.05B")]
    [InlineData("5000000000000", "5000B")]
    public void Amounts_are_short(string amount, string shown) => Assert.Equal(shown, BigInteger.Parse(amount).ToCurrencyNotation());

    [Theory]
    [InlineData(210001)]
    [InlineData(210008)]
    public void Stats_that_are_shares_are_told_as_shares(int skillId)
    {
        using var game = new TestGame().WithHero();
        var given = TableSheets.Instance.StatBuffSheet[TableSheets.Instance.SkillBuffSheet[skillId].BuffIds[0]].Value;
        Assert.Equal("(15%)", SkillExtensions.EffectToString(skillId, SkillType.Buff, 1500 - given, 0, StatType.NONE));
    }

    [Fact]
    public void The_strength_of_a_blow_is_written_like_all_numbers()
    {
        using var game = new TestGame().WithHero();
        Assert.Equal("1,438", SkillExtensions.EffectToString(100001, SkillType.Attack, 1438, 0, StatType.NONE));
    }

    [Theory]
    [InlineData(450, false, "1h")]
    [InlineData(10807, false, "1d1m")]
    [InlineData(-5, false, "0m")]
    [InlineData(long.MaxValue, true, "5337599d 14h")]
    [InlineData(7, true, "56s")]
    [InlineData(11, false, "1m 28s")]
    [InlineData(38, false, "6m")]
    [InlineData((86400 * 2 + 300) / 8 + 1, false, "2d6m")]
    [InlineData((86400 + 7200 + 180) / 8 + 1, false, "1d 2h 4m")]
    [InlineData((86400 + 7200 + 180) / 8 + 1, true, "1d 3h")]
    public void Whoever_waits_is_never_told_too_little(long blocks, bool limitUnit, string text)
    {
        using var game = new TestGame();
        Assert.Equal(text, blocks.BlockRangeToCountdown(limitUnit));
    }

    [Theory]
    [InlineData(119, "1m")]
    [InlineData(599, "5m")]
    public void Blocks_that_take_half_a_second_are_counted_down_without_a_jump(long blocks, string text)
    {
        using var game = new TestGame();
        BlockIndexExtensions.SecondsPerBlock = 0.5;
        Assert.Equal(text, blocks.BlockRangeToCountdown());
    }

    [Theory]
    [InlineData(7, "0m")]
    [InlineData(11, "1m")]
    [InlineData(10807, "1d")]
    public void Whoever_does_not_wait_hears_no_seconds(long blocks, string text)
    {
        using var game = new TestGame();
        Assert.Equal(text, blocks.BlockRangeToTimeSpanString());
    }

    [Theory]
    [InlineData(LanguageType.English, "1d 2h 3m", "7s", "1,234.5 QMZ", "2.5M", "0.5%")]
    [InlineData(LanguageType.Korean, "1일 2시간 3분", "7초", "1,234.5 QMZ", "2.5M", "0.5%")]
    [InlineData(LanguageType.ChineseSimplified, "1天2小时3分钟", "7秒", "1,234.5 QMZ", "2.5M", "0.5%")]
    [InlineData(LanguageType.Portuguese, "1d 2h 3min", "7s", "1.234,5 QMZ", "2,5M", "0,5%")]
    [InlineData(LanguageType.Vietnam, "1 ngày 2g 3p", "7 giây", "1.234,5 QMZ", "2,5M", "0,5%")]
    public void Times_and_numbers_are_written_as_the_language_does(
        LanguageType language, string time, string moment, string price, string amount, string share)
    {
        using var game = new TestGame();
        L10nManager.SetLanguage(language);
        BlockIndexExtensions.SecondsPerBlock = 1;
        var gold = Currency.Legacy("QMZ", 2, null);
        Assert.Equal(
            (time, moment, price, amount, share),
            (93780L.BlockRangeToCountdown(), 7L.BlockRangeToCountdown(), FungibleAssetValue.Parse(gold, "1234.5").ToPrice(),
                2_500_000.ToCurrencyNotation(), Numbers.Share(1, 200)));
    }

    [Fact]
    public void Stats_have_one_name_in_all_languages()
    {
        using var game = new TestGame();
        L10nManager.SetLanguage(LanguageType.ChineseSimplified);
        Assert.Equal(("ATK", "A.PEN"), (StatType.ATK.GetAcronym(), StatType.ArmorPenetration.GetAcronym()));
    }

    [Theory]
    [InlineData(0, 0, "0 (0%)")]
    [InlineData(50, 500, "50 (10%)")]
    public void A_score_tells_its_share(long own, long all, string told)
    {
        using var game = new TestGame();
        Assert.Equal(told, Numbers.With(own, Numbers.Share(own, all)));
    }

    /// <summary>A text that is missing is an error, which fails the test.</summary>
    [Fact]
    public void Whatever_the_tables_hold_has_its_texts()
    {
        using var game = new TestGame().WithHero();
        var tables = ShippedTables.All;
        List<string> texts =
        [
            .. Enum.GetValues<ItemSubType>().Select(type => type.GetLocalizedString()),
            .. Enum.GetValues<ItemType>().Select(type => type.GetLocalizedString()),
            .. Enum.GetValues<StatType>().Select(type => type.GetLocalizedString()),
            .. Enum.GetValues<ElementalType>().Select(type => type.GetLocalizedString()),
            .. Enum.GetValues<SkillTargetType>().Select(type => type.GetLocalizedString()),
            .. Enum.GetValues<TradeType>().Select(type => type.GetLocalizedString()),
            .. Enum.GetValues<BattleConditionType>().Select(type => type.GetLocalizedString()),
            .. Enum.GetValues<RuneType>().Select(type => type.GetLocalizedString()),
            .. tables.ItemSheet.Values.SelectMany(
                row => new[] { row.GetLocalizedName(), row.GetLocalizedName(3), row.GetLocalizedDescription() }),
            .. tables.ItemSheet.Values.Select(row => row.ToItem())
                .SelectMany(item => new[] { item.GetLocalizedName(), item.GetLocalizedInformation(), item.GetLocalizedNonColoredName() }),
            .. Tickers.GetTickers().Append("CRYSTAL").Append("QMZ").SelectMany(ticker =>
                new[] { LocalizationExtensions.GetLocalizedFavName(ticker), LocalizationExtensions.GetLocalizedInformation(ticker) }),
            .. tables.SkillSheet.Values.Select(row => row.GetLocalizedName()),
            .. tables.EventDungeonSheet.Values.Select(row => row.GetLocalizedName()),
            .. tables.EquipmentSummonSheet.Values.Concat<SummonSheet.Row>(tables.RuneSummonSheet.Values)
                .Concat(tables.CostumeSummonSheet.Values)
                .SelectMany(row => new[] { row.GetLocalizedName(), row.GetGradeData(11).Grade, row.GetGradeData(110).Grade }),
            .. tables.WorldSheet.Values.Select(row => L10nManager.LocalizeWorldName(row.Id)),
            .. tables.PetSheet.Values.Select(row => L10nManager.LocalizePetName(row.Id)),
            .. tables.CollectionSheet.Values.Select(row => L10nManager.LocalizeCollectionName(row.Id)),
            .. new QuestList(tables.QuestSheet, tables.QuestRewardSheet, tables.QuestItemRewardSheet, tables.EquipmentItemRecipeSheet)
                .SelectMany(quest => new[] { quest.GetTitle(), quest.GetContent() }),
        ];
        Assert.True(texts.Count > 3000);
        Assert.All(texts, text => Assert.False(
            string.IsNullOrWhiteSpace(text) || text.Contains('!', StringComparison.Ordinal) && text.Contains('_', StringComparison.Ordinal),
            text));
    }

    [Theory]
    [InlineData(251, "Enter Jotunheim")]
    [InlineData(252, "Jotunheim: win stage\u00A0252")]
    public void The_first_stage_of_a_land_stands_for_all_of_it(int stage, string task)
    {
        using var game = new TestGame().WithHero();
        States.Instance.UnlockedWorldIds.Add(TableSheets.Instance.WorldSheet.Values.Single(row => row.StageBegin == 251).Id);
        WorldQuestSheet.Row row = new();
        row.Set(["1", $"{stage}", "1"]);
        Assert.Equal(task, new WorldQuest(row, new([])).GetContent());
    }

    [Fact]
    public void Names_say_grade_level_and_element()
    {
        using var game = new TestGame().WithHero();
        var sword = (Equipment)ShippedTables.All.EquipmentItemSheet.Values.First(
            row => row.Grade == 4 && row.ElementalType == ElementalType.Wind)
            .ToItem();
        sword.Level = 3;
        var name = L10nManager.LocalizeItemName(sword.Id) + "\u00a0<sprite name=icon_Element_4>";
        Assert.Equal($"<color=#d3a4ff>+3 {name}</color>", sword.GetLocalizedName());
        Assert.Equal($"<color=#d3a4ff>{name}</color>", sword.GetLocalizedName(ignoreLevel: true));
        Assert.All(Enum.GetValues<ElementalType>(), type => Assert.NotNull(Assets.Load<Sprite>(type.GetElementalIcon()[13..^1])));
        Assert.Equal(["c9c0b4", "c9c0b4", "c9c0b4", "4fe3d0"], new[] { 0, 1, 9, 16 }.Select(LocalizationExtensions.GetColorHexByGrade));
        Assert.Equal("Open it for 500 crystals?", (CrystalCalculator.CRYSTAL * 1).GetPaymentFormatText("Open it", 500));
        Assert.Equal(["Against Wind: damage +20%"], ElementalType.Fire.GetOptions(StatType.ATK));
        Assert.Equal(["From Water: damage +20%"], ElementalType.Fire.GetOptions(StatType.DEF));
        Assert.Empty(ElementalType.Normal.GetOptions(StatType.ATK));
    }

    [Fact]
    public void An_item_that_is_newer_than_the_program_is_called_by_its_kind()
    {
        using var game = new TestGame().WithHero();
        game.Host.ExpectError("_800901");
        game.Game.TableSheets = TableSheets.Instance.With(
            "MaterialItemSheet", "Id,ItemSubType,Grade,ElementalType\n800901,NormalMaterial,1,Normal");
        Assert.Equal(
            ("Material", "Material"),
            (L10nManager.LocalizeItemName(800901), TableSheets.Instance.ItemSheet[800901].GetLocalizedDescription()));
    }

    /// <summary>Names keep their hue on paper, but not their light.</summary>
    [Fact]
    public void Every_grade_can_be_read_on_parchment() => Assert.All(Enumerable.Range(1, 8), grade =>
    {
        var colour = LocalizationExtensions.GetItemGradeColor(grade).Darken(Look.Paper.Letters.MostLight);
        Assert.InRange((0.3f * colour.R) + (0.59f * colour.G) + (0.11f * colour.B), 0, 0.35f);
    });

    [Theory]
    [InlineData(110001, "fresh from the fire. 8–12% chance of a strong strike (200.00% ATK).")]
    [InlineData(210001, "Damage taken -30% for 10 turns. Chance: 12–16%")]
    [InlineData(210002, "Attack +50% for 10 turns. Chance: 12–16%")]
    [InlineData(210003, "Defence +35% for 10 turns. Chance: 8–12%")]
    [InlineData(210007, "less damage for 10 turns. Chance: 10–14%")]
    public void Skills_say_how_much_they_help_and_how_often(int id, string words)
    {
        using var game = new TestGame().WithHero();
        var tables = ShippedTables.All;
        Assert.EndsWith(
            words, tables.SkillSheet[id].Describe(tables.EquipmentItemOptionSheet.Values.First(option => option.SkillId == id)));
    }

    [Theory]
    [InlineData(510010, null, "Damage taken -15%.")]
    [InlineData(510010, 3000, "Damage taken -30%.")]
    [InlineData(510020, null, "Attack +20%.")]
    public void Buffs_say_how_much_they_help(int id, int? value, string words)
    {
        using var game = new TestGame();
        var row = ShippedTables.All.StatBuffSheet[id];
        var buff = value is { } own ? new StatBuff(new SkillCustomField { BuffValue = own }, row) : new StatBuff(row);
        Assert.EndsWith(words, buff.GetLocalizedDescription());
    }

    [Fact]
    public void Floors_say_who_may_climb_them()
    {
        using var game = new TestGame();
        Assert.Equal(string.Empty, new InfiniteTowerBattleCondition((int?)null, null).GetConditionText());
        var both = new InfiniteTowerBattleCondition(1000L, 25000).GetConditionText();
        Assert.Equal(
            $"{new InfiniteTowerBattleCondition(1000L, null).GetConditionText()}-{new InfiniteTowerBattleCondition((long?)null, 25000).GetConditionText()}",
            both);
        Assert.Contains("25,000", both);
        Assert.Contains(
            "<sprite name=icon_Element_1><sprite name=icon_Element_2>",
            new InfiniteTowerBattleCondition([ElementalType.Fire, ElementalType.Water], true).GetConditionText());
        Assert.Contains("Skill", new InfiniteTowerBattleCondition([RuneType.Skill]).GetConditionText());
    }

    [Fact]
    public async Task Letters_say_what_they_bring()
    {
        using var game = new TestGame().WithHero();
        var gold = Currency.Legacy("QMZ", 2, null);
        Product stones = new FavProduct { Asset = CrystalCalculator.CRYSTAL * 5, Price = gold * 15 };
        var sword = ItemFactory.CreateItemUsable(ShippedTables.All.EquipmentItemSheet[10110000], Guid.NewGuid(), 0, 3);
        Product blade = new ItemProduct { TradableItem = (ITradableItem)sword, Price = gold * 15 };
        (Mail Mail, string Text)[] letters =
        [
            (new ProductSellerMail(1, Guid.Empty, 1, Guid.Empty, stones), $"Sold: Crystal × 5, for 13.8 {gold.Ticker}"),
            (new ProductSellerMail(1, Guid.Empty, 1, Guid.Empty, null), "Sold: ?, for ?"),
            (new ProductSellerMail(1, Guid.Empty, 1, Guid.Empty, blade), $"Sold: {sword.GetLocalizedName()}, for 13.8 {gold.Ticker}"),
            (new ProductCancelMail(1, Guid.Empty, 1, Guid.Empty, null), "Offer ended: your goods"),
            (new RaidRewardMail(1, Guid.Empty, 1, "Crystal", 1500, 2), "World boss, season 2: Crystal × 1,500"),
            (
                new AdventureBossRaffleWinnerMail(1, Guid.Empty, 1, 3, gold * 1234 + FungibleAssetValue.Parse(gold, "0.5")),
                "Adventure boss, season 3: you have won the raffle! 1,234.5 QMZ"),
            (new ClaimItemsMail(1, Guid.Empty, 1, [FungibleAssetValue.Parse(gold, "0.25")], [], null), "You received: QMZ × 0.25"),
            (new MaterialCraftMail(1, Guid.Empty, 1, 2, 600201), "Golden Dust × 2 is ready."),
            (new ClaimItemsMail(1, Guid.Empty, 1, [], [(600201, 1200)], null), "You received: Golden Dust × 1,200"),
            (
                new PatrolRewardMail(1, Guid.Empty, 1, [CrystalCalculator.CRYSTAL * 1500], [(600201, 2)]),
                "From the patrol: Crystal × 1,500, Golden Dust × 2"),
            (
                new PatrolRewardMail(1, Guid.Empty, 1, [], [(600201, 1), (600201, 2), (600201, 3), (600201, 4)]),
                "From the patrol: Golden Dust × 1, Golden Dust × 2, Golden Dust × 3 ..."),
            (
                new UnloadFromMyGaragesRecipientMail(1, Guid.Empty, 1, [(default, CrystalCalculator.CRYSTAL * 200)], null, "friend"),
                "Thanks to a friend: Crystal × 200"),
            (new ClaimItemsMail(1, Guid.Empty, 1, [], [], "patrol reward"), "The patrol has emptied its bags for you."),
            (new ClaimItemsMail(1, Guid.Empty, 1, [], [], "world boss"), "World boss: "),
            (
                new ClaimItemsMail(1, Guid.Empty, 1, [], [], "{\"season_pass\": 1, \"t\": \"auto\"}"),
                "The season is over. Here is what you had left lying about."),
        ];
        foreach (var (mail, text) in letters)
        {
            Assert.Equal(text, await mail.ToInfo());
        }
    }
}
