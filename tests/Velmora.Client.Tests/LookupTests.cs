/*
 * Checks helpers that turn game data into numbers, labels and yes-or-no answers for the player,
 * along with the state machine and the gate that opens worlds by block. Tests of pure table rules
 * read ShippedTables.All; those that touch static state such as States.Instance or the language
 * create a TestGame first and dispose of it at the end. Where a result should be worked out by
 * hand, a sheet is overwritten with a few rows before the helper is called. Time passes only
 * through the host's Advance and Settle, so timed tests first set a request and then move the
 * clock.
 */
namespace Velmora.Client.Tests;

using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;
using R3;
using Velmora.ApiClient.Market;
using Velmora.Engine;
using Velmora.Extensions;
using Velmora.Helper;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Lookup.WorldOpen;
using Velmora.Model.Item;
using Velmora.Model.Pet;
using Velmora.Model.Stat;
using Velmora.Model.State;
using Velmora.Module;
using Velmora.State;
using Velmora.TableData;
using Velmora.Tests;

public class LookupTests
{
    /// <summary>
    /// DRR and CDMG come in hundredths of a percent, so 250 reads 2.5%, while CRI is already a
    /// percentage and 5 stays 5%. The sign flag adds a plus only; a minus comes from the number
    /// itself. The value is a double because an attribute cannot hold a decimal.
    /// </summary>
    [Theory]
    [InlineData(StatType.ATK, 12.5, true, "+12.5")]
    [InlineData(StatType.DRR, 250, true, "+2.5%")]
    [InlineData(StatType.CDMG, -250, true, "-2.5%")]
    [InlineData(StatType.CRI, 5, false, "5%")]
    public void Numbers_of_a_hero_have_their_units(StatType type, double value, bool isSigned, string text) =>
        Assert.Equal(text, type.ValueToString((decimal)value, isSigned));

    /// <summary>A craft that gives one stat twice leaves a piece on which it stands once.</summary>
    [Theory]
    [InlineData("ATK,ATK,HIT,DEF", 1, StatType.ATK)]
    [InlineData("ATK,ATK,HIT,DEF", 2, StatType.NONE)]
    [InlineData("ATK,ATK,HIT,HIT", 1, StatType.NONE)]
    [InlineData("ATK,ATK,DEF,DEF", 1, StatType.NONE)]
    public void The_stat_that_came_twice_is_found_when_it_can_only_be_one(string options, int missing, StatType expected)
    {
        // Only the option rows are replaced, one per listed stat with ids from 111 upwards; the
        // recipes stay the shipped ones. The piece shows ATK and HIT. With one of ATK,ATK,HIT,DEF
        // missing, three options were given, so ATK must have come twice. With two missing, ATK
        // and HIT came once each. ATK,ATK,HIT,HIT leaves it open which one doubled, and
        // ATK,ATK,DEF,DEF cannot produce the HIT on the piece.
        EquipmentItemOptionSheet rows = new();
        var lines = options.Split(',').Select((stat, i) => $"{111 + i},{stat},1,2,,,,,,,,");
        rows.Set("Id,StatType,StatMin,StatMax\n" + string.Join('\n', lines));
        // The returned flag and the out value have to agree: when nothing is found the stat is
        // NONE.
        Assert.Equal(
            expected != StatType.NONE,
            EquipmentStatOptionHelper.TryGetDuplicatableStatType(
                10110000, [(StatType.ATK, 5, 1), (StatType.HIT, 5, 1)], missing, ShippedTables.All.EquipmentItemRecipeSheet,
                ShippedTables.All.EquipmentItemSubRecipeSheetV2, rows, out var found));
        Assert.Equal(expected, found);
    }

    /// <summary>Whatever options a plain way brings: the rules may take the piece for one of the special world.</summary>
    [Fact]
    public void A_plain_piece_asks_for_the_level_that_its_recipe_names()
    {
        var tables = ShippedTables.All;
        foreach (var recipe in tables.EquipmentItemRecipeSheet.Values)
        {
            // Ways flagged as Veduruvered are left out, because the claim holds for plain ways
            // only.
            foreach (var way in recipe.SubRecipeIds.Select(id => tables.EquipmentItemSubRecipeSheetV2[id])
                .Where(way => way.IsVeduruveredSubRecipe is false))
            {
                // A fresh piece is made for each way, since stats and the option count pile up on
                // it.
                var piece = (Equipment)ItemFactory.CreateItemUsable(
                    tables.EquipmentItemSheet[recipe.ResultEquipmentId], Guid.NewGuid(), 0);
                // Options without a stat add nothing to StatsMap and are not counted here.
                foreach (var option in way.Options.Select(option => tables.EquipmentItemOptionSheet[option.Id])
                    .Where(option => option.StatType is not StatType.NONE))
                {
                    // The highest roll is the hardest case: large values are the likeliest to look
                    // like those of a special piece.
                    piece.StatsMap.AddStatAdditionalValue(option.StatType, option.StatMax);
                    piece.OptionCountFromCombination++;
                }

                // The id stands on both sides so that a failure names the piece that broke the
                // rule.
                Assert.Equal(
                    (piece.Id, tables.ItemRequirementSheet[piece.Id].Level),
                    (piece.Id, piece.GetRequirementLevel(
                        tables.ItemRequirementSheet, tables.EquipmentItemRecipeSheet, tables.EquipmentItemSubRecipeSheetV2,
                        tables.EquipmentItemOptionSheet)));
            }
        }
    }

    [Fact]
    public void Goods_are_looked_through_by_kind()
    {
        using var game = new TestGame();
        var names = ItemSubTypeFilterExtension.Filters.Select(filter => filter.TypeToString(useSell: true)).ToList();
        // Comparing the full count with the distinct names free of underscores proves two things
        // at once: no two filters share a label, and none shows a raw key with an underscore in
        // it.
        Assert.Equal(("ATK Food", names.Count), (names[7], names.Distinct().Count(name => !name.Contains('_'))));
        // The flag means ascending: true gives the bare order name, false the one ending in _desc.
        Assert.Equal(
            (MarketOrderType.cp, MarketOrderType.unit_price_desc),
            (ShopSortFilter.CP.ToMarketOrderType(true), ShopSortFilter.UnitPrice.ToMarketOrderType(false)));
    }

    /// <summary>
    /// The cases fit lands of fifty stages: 50 is still the last stage of the first, 51 the first
    /// of the second, and 450 the last of the ninth. Stage 0 has seen none.
    /// </summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(50, 1)]
    [InlineData(51, 2)]
    [InlineData(450, 9)]
    public void Who_comes_to_a_stage_has_seen_so_many_lands(int stageId, int lands) =>
        Assert.Equal(lands, ShippedTables.All.WorldSheet.GetCountOfCanUnlockWorld(stageId));

    /// <summary>
    /// Choosing none gives one empty combination, not an empty list; asking for 4 out of 3 letters
    /// gives an empty list and does not throw.
    /// </summary>
    [Theory]
    [InlineData(0, "()")]
    [InlineData(2, "(ab)(ac)(bc)")]
    [InlineData(4, "")]
    public void Combinations_keep_the_order(int k, string all) =>
        Assert.Equal(all, string.Concat("abc".DifferentCombinations(k).Select(some => $"({string.Concat(some)})")));

    [Fact]
    public void The_old_arena_counts_weeks()
    {
        using var game = new TestGame().WithHero();
        // With the interval as the block index, interval - 1 is the last block of week 0 and the
        // interval itself the first of week 1. A negative index has no week, so the call returns
        // false.
        var week = States.Instance.GameConfigState!.WeeklyArenaInterval;
        Assert.True(ArenaHelperOld.TryGetThisWeekAddress(week - 1, out var first));
        Assert.True(ArenaHelperOld.TryGetThisWeekAddress(week, out var second));
        Assert.Equal((WeeklyArenaState.DeriveAddress(0), WeeklyArenaState.DeriveAddress(1)), (first, second));
        Assert.False(ArenaHelperOld.TryGetThisWeekAddress(-week, out _));
    }

    /// <summary>A state that is asked for waits for the end of the one that runs.</summary>
    [Fact]
    public void One_state_follows_another()
    {
        using var game = new TestGame();
        List<string> seen = [];
        // Sunday has no routine, so running it adds nothing and only gives the machine a state to
        // leave.
        Fsm<DayOfWeek> days = new(game.Game);
        days.RegisterStateRoutine(DayOfWeek.Monday, Work);
        days.RegisterStateRoutine(DayOfWeek.Tuesday, () => Say("Tuesday"));
        days.Run(DayOfWeek.Sunday);
        days.Next = DayOfWeek.Monday;
        game.Host.Advance(0.5);
        // Monday has run for 0.5 s of its 1 s wait when Tuesday is asked for. At 0.7 s nothing has
        // changed; the step to 1.7 s lets Monday finish with "evening" before Tuesday starts.
        days.Next = DayOfWeek.Tuesday;
        game.Host.Advance(0.2);
        Assert.Equal(["Monday"], seen);
        game.Host.Advance(1);
        Assert.Equal(["Monday", "evening", "Tuesday"], seen);
        // ShouldChange is false again because the request was used up by the change to Tuesday.
        Assert.Equal((DayOfWeek.Tuesday, false), (days.Current, days.ShouldChange));
        days.Kill();
        // After Kill a new request is ignored: the list keeps its three entries.
        days.Next = DayOfWeek.Monday;
        game.Host.Advance(1);
        Assert.Equal((3, false), (seen.Count, days.IsRunning));

        // An iterator body runs only when it is stepped through, so registering the routine adds
        // nothing to the list.
        IEnumerator<Wait?> Work()
        {
            seen.Add("Monday");
            yield return Wait.Seconds(1);
            seen.Add("evening");
        }

        IEnumerator<Wait?> Say(string what)
        {
            seen.Add(what);
            yield break;
        }
    }

    /// <summary>
    /// A block counts as 8 s and times are rounded up to minutes: 100 blocks are 800 s, shown as
    /// 14m, and 10% less is 720 s, or 12m. The fixed value takes off 10 blocks, which is 80 s. An
    /// hourglass goes from 3 blocks (24 s) to 13 (104 s). Rates grow by a tenth (40 to 44) or by
    /// ten points (40 to 50), and 454.5 crystals are shown as 455. With no blocks to save, the
    /// option does not apply.
    /// </summary>
    [Theory]
    [InlineData(PetOptionType.ReduceRequiredBlock, 100, 200, "Ready in 14m–27m → <color=#9be08f>12m–24m_(-10%)</color>")]
    [InlineData(PetOptionType.ReduceRequiredBlockByFixedValue, 100, 200, "Ready in 14m–27m → <color=#9be08f>12m–26m_(-1m_20s)</color>")]
    [InlineData(PetOptionType.ReduceRequiredBlockByFixedValue, 0, 0, null)]
    [InlineData(
        PetOptionType.AdditionalOptionRate, 0, 0,
        "HIT_40%_→_<color=#9be08f>44%</color>   CRI_20%_→_<color=#9be08f>22%</color>   Blow_15%_→_<color=#9be08f>16.5%</color>")]
    [InlineData(
        PetOptionType.AdditionalOptionRateByFixedValue, 0, 0,
        "HIT_40%_→_<color=#9be08f>50%</color>   CRI_20%_→_<color=#9be08f>30%</color>   Blow_15%_→_<color=#9be08f>25%</color>")]
    [InlineData(PetOptionType.IncreaseBlockPerHourglass, 0, 0, "Each hourglass saves 104 s on equipment instead of 24 s.")]
    [InlineData(PetOptionType.DiscountMaterialCostCrystal, 0, 0, "Crystals for missing material: 505 → <color=#9be08f>455_(-10%)</color>")]
    public void A_companion_says_what_it_changes_at_a_craft(PetOptionType type, int min, int max, string? changes)
    {
        using var game = new TestGame().WithHero();
        // The sheet holds a single row, pet 7 at level 1, so the pet is levelled up once to match
        // it.
        game.Game.TableSheets.PetOptionSheet.Set($"PetId,Level,OptionType,OptionValue\n7,1,{type},10");
        var pet = new PetState(7);
        pet.LevelUp();
        var (text, isApplied) = PetFrontHelper.GetDescriptionText(
            new(type, 10), new(1, 11, CrystalCalculator.CRYSTAL * 505, min, max), pet);
        // Underscores make the no-break spaces visible in the expected texts; a plain space there
        // marks a spot where a line may break.
        text = text.Replace('\u00A0', '_'); // where no line ends
        // Where no change is expected the text is compared with itself, so only the flag counts.
        Assert.Equal((changes is not null, changes ?? text), (isApplied, text));
    }

    /// <summary>
    /// At 8 s a block, 11 blocks are 88 s and 20 are 160 s. Japanese writes no space between
    /// minutes and seconds, so a zero-width word joiner (U+2060) holds them together where English
    /// uses a no-break space.
    /// </summary>
    [Theory]
    [InlineData(LanguageType.English, "Time saved on crafted equipment: 1m\u00A028s\u00A0→\u00A02m\u00A040s")]
    [InlineData(LanguageType.Japanese, "装備の製作ごとに縮まる時間：1分\u206028秒\u00A0→\u00A02分\u206040秒")]
    public void No_line_ends_within_the_time_that_a_companion_saves(LanguageType language, string told)
    {
        using var game = new TestGame();
        L10nManager.SetLanguage(language);
        Assert.Equal(
            told,
            PetFrontHelper.GetComparisonDescriptionText(
                new(PetOptionType.ReduceRequiredBlockByFixedValue, 11), new(PetOptionType.ReduceRequiredBlockByFixedValue, 20)));
    }

    /// <summary>
    /// Two blocks are 16 s; the minutes are left out instead of being shown as 0m.
    /// </summary>
    [Fact]
    public void A_companion_that_saves_less_than_a_minute_says_so()
    {
        using var game = new TestGame();
        Assert.Equal(
            "Equipment is ready 16s sooner.",
            PetFrontHelper.GetDefaultDescriptionText(new(PetOptionType.ReduceRequiredBlockByFixedValue, 2)));
    }

    /// <summary>
    /// Levels 1 to 10 pay 5 each and 11 to 20 pay 3. Level 15 gives 10 × 5 + 5 × 3 = 65; level 25
    /// gives 50 + 30 = 80, because levels beyond the last band pay nothing.
    /// </summary>
    [Fact]
    public void Runes_pay_each_band_at_its_rate()
    {
        using var game = new TestGame();
        game.Game.TableSheets.RuneLevelBonusSheet.Set("id,rune_level,bonus\n1,10,5\n2,20,3");
        Assert.Equal([0, 65, 80], new[] { 0, 15, 25 }.Select(RuneFrontHelper.CalculateRuneLevelBonusReward));
    }

    [Fact]
    public void A_boss_is_here_up_to_his_last_block()
    {
        using var game = new TestGame();
        game.Game.TableSheets.WorldBossListSheet.Set(
            "id,boss_id,started_block_index,ended_block_index,entrance_fee,ticket_price,additional_ticket_price,max_purchase_count\n1,7,10,20,1,1,1,1\n2,8,40,50,1,1,1,1");
        // The ending block still belongs to the season: 20 is in, 21 is out. Passing null as the
        // first argument yields three tickets.
        Assert.Equal(
            (true, false, 3),
            (WorldBossFrontHelper.IsItInSeason(20), WorldBossFrontHelper.IsItInSeason(21), WorldBossFrontHelper.GetRemainTicket(
                null, 21, 5)));
        // Block 21 lies in the gap between the seasons, so the one that ended at 20 is the
        // previous and the one starting at 40 the next.
        Assert.True(WorldBossFrontHelper.TryGetPreviousRow(21, out var last) && last.Id == 1);
        Assert.True(WorldBossFrontHelper.TryGetNextRow(21, out var next) && next.Id == 2);
    }

    [Fact]
    public void The_hero_is_as_strong_as_the_rules_say()
    {
        using var game = new TestGame().WithHero();
        var states = Velmora.State.States.Instance;
        // This has to be read before the weapon goes into the slot; lying in the inventory alone,
        // it does not count towards the total.
        var bare = states.TotalCP(Velmora.Model.EnumType.BattleType.Adventure);
        var weapon = states.CurrentAvatarState!.Inventory.Equipments.First();
        states.CurrentItemSlotStates[Velmora.Model.EnumType.BattleType.Adventure].UpdateEquipment([weapon.ItemId]);
        Assert.Equal(bare + Velmora.Battle.CPHelper.GetCP(weapon), states.TotalCP(Velmora.Model.EnumType.BattleType.Adventure));
        Assert.True(weapon.IsUsableItem() && ItemRequirements.CanBattle([weapon], [], []));
    }

    /// <summary>The chain has confirmed an opening; it holds after its delay, without anything new being read.</summary>
    [Fact]
    public void Worlds_open_when_their_time_has_come()
    {
        using var game = new TestGame().WithHero();
        var host = game.Host;
        var agent = game.Agent;
        var world = GameWorld.New().ConfirmOpen(1, 30_000);
        var open = world.GetSheet<WorldOpenSheet>()[1];
        // The opening takes effect its delay after block 30,000. The tip starts two blocks
        // earlier, so that one more block decides.
        var applied = 30_000 + open.EffectiveDelayBlock;
        var tip = applied - 2;
        // The lambda captures the variable, so raising tip later also changes what the agent
        // reports.
        agent.Answer("get_BlockIndex", _ => tip);
        agent.Answer("get_BlockTipStateRootHash", _ => default(HashDigest<SHA256>));
        // Addresses without a state are dropped from the answer, not returned as null.
        agent.Answer("GetStateBulkAsync", call => Task.FromResult(((IEnumerable<Address>)call[2]!)
            .Select(address => (Address: address, Value: world.GetAccountState((Address)call[1]!).GetState(address)))
            .Where(read => read.Value is not null).ToDictionary(read => read.Address, read => read.Value!)));
        var changes = 0;
        using var watch = WorldOpenFront.Changed.Subscribe(_ => changes++);

        // Before any block is rendered, stage 520 of this world is open but its last stage is not.
        Assert.Equal(
            (true, false), (WorldOpenFront.IsStageOpen(open.WorldId, 520), WorldOpenFront.IsStageOpen(open.WorldId, open.StageEnd)));
        WorldOpenFront.OnBlockRendered(tip);
        host.Settle();
        // The condition is met, yet one block remains, not two: a world counts as open once the
        // next block to be made is the one where the opening applies.
        Assert.Equal((false, true, 1L), (WorldOpenFront.IsStageOpen(open.WorldId, open.StageEnd), WorldOpenFront.GetNextOpenStatus(
            open.WorldId)!.ConditionMet, WorldOpenFront.GetNextOpenStatus(open.WorldId)!.RemainingBlocks));

        // From here on every bulk read fails, so the opening must follow from what was read at the
        // block before.
        agent.Answer("GetStateBulkAsync", _ => throw new IOException("The node is silent."));
        WorldOpenFront.OnBlockRendered(++tip);
        host.Settle();
        // Changed has fired twice over the two blocks.
        Assert.Equal((true, 2), (WorldOpenFront.IsStageOpen(open.WorldId, open.StageEnd), changes));
        // What was read is held statically; Reset forgets it, and the last stage is closed again.
        WorldOpenFront.Reset();
        Assert.False(WorldOpenFront.IsStageOpen(open.WorldId, open.StageEnd));
    }
}
