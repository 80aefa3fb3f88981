namespace Velmora.Tests.GameData;

using System.Globalization;
using Libzarn.Crypto;
using Velmora.GameData;
using Velmora.GameData.Checks;
using Velmora.GameData.Design;
using Velmora.GameData.Generation;
using Velmora.GameData.Schema;
using Velmora.Model.Elemental;
using Velmora.TableData;

public class TableRulesTests
{
    private static readonly GameDataFolder Folder = GameDataFolder.Find();
    private static readonly TableSet Shipped = Folder.ReadTables();
    private static readonly DesignFiles Design = new(Folder);
    private static readonly Land Alfheim = Design.Lands.Single(land => land.Key == "alfheim");

    /// <summary>For each rule, one change that it must notice: the table, a row (-1 is the last), a column, the new cell.</summary>
    private static readonly Dictionary<string, (string Sheet, int Row, string Column, string Cell)> Mistakes = new()
    {
        ["cells fit their columns"] = ("SkillSheet", 3, "SkillCategory", "Blowattack"),
        ["sheet classes read their tables"] = ("WorldOpenSheet", 3, "prerequisite_open_id", "1"),
        ["keys are unique"] = ("StageWaveSheet", 1, "Number", "1"),
        ["named rows exist"] = ("EquipmentItemRecipeSheet", 7, "MaterialId", "303107"),
        ["item ids are unique over all kinds"] = ("ConsumableItemSheet", 0, "Id", "400000"),
        ["quest ids are unique over all kinds"] = ("GoldQuestSheet", 0, "Id", "450"),
        ["summon results stay apart"] = ("RuneSheet", 0, "Id", "401"),
        ["tickers are unique"] = ("PetSheet", 1, "SoulStoneTicker", "RUNE_ADVENTURER"),
        ["fixed ids exist"] = ("MaterialItemSheet", 81, "Id", "600299"),
        ["the first of its kind is the one that rules take"] = ("MaterialItemSheet", 0, "ItemSubType", "ApStone"),
        ["the game configuration is complete"] = ("GameConfigSheet", 4, "Value", "0"),
        ["settings that the code knows too are the same there"] = ("GameConfigSheet", 10, "Value", "2"),
        ["boosts have a target"] = ("BoostScheduleSheet", 0, "target", "ENHANCEMENT_HAMMR_EXP"),
        ["the plain attack is always ready"] = ("SkillSheet", 0, "Cooldown", "1"),
        ["levels have no gap"] = ("CharacterLevelSheet", 500, "Exp", "7"),
        ["a new character can craft recipe 1"] = ("CreateAvatarItemSheet", 3, "Count", "2"),
        ["stages are complete"] = ("StageWaveSheet", 1, "Number", "9"),
        ["worlds follow each other"] = ("WorldSheet", 4, "StageBegin", "202"),
        ["every stage can be opened"] = ("WorldSheet", 17, "StageEnd", "950"),
        ["event stages are complete"] = ("EventConsumableItemRecipeSheet", 0, "Id", "1001"),
        ["a stage has no fourth wave"] = ("StageWaveSheet", -1, "Number", "4"),
        ["tower floors are complete"] = ("InfiniteTowerFloorSheet", 6, "Floor", "8"),
        ["adventure boss floors are complete"] = ("AdventureBossWantedRewardSheet", 0, "FixedItemId", "302001"),
        ["world boss ranks are complete"] = ("WorldBossKillRewardSheet", 0, "Rank", "6"),
        ["items are complete"] = ("ItemRequirementSheet", 0, "ItemId", "1"),
        ["recipes are complete"] = ("EquipmentItemRecipeSheet", -1, "CRYSTAL", "0"),
        ["materials and tickers have their prices"] = ("CrystalMaterialCostSheet", 0, "ItemId", "1"),
        ["a slot of the workshop has one price"] = ("UnlockCombinationSlotCostSheet", 0, "RubyDustPrice", "5"),
        ["stake levels match"] = ("StakeActionPointCoefficientSheet", 3, "Level", "33"),
        ["lower bounds lie below upper ones"] = ("EquipmentItemOptionSheet", 20, "StatMin", "99999"),
        ["weights are above 0"] = ("CustomEquipmentCraftIconSheet", 2, "Ratio", "0"),
        ["divisors and prices are above 0"] = ("InfiniteTowerScheduleSheet", 0, "ResetIntervalBlocks", "0"),
        ["every play costs a whole point"] = ("StageSheet", 7, "CostAP", "2"),
        ["a stage can pay what it draws"] = ("StageSheet", 11, "FavDropMax", "2"),
        ["every summon can be seen"] = ("EquipmentSummonSheet", 1, "CostMaterial", "305001"),
        ["guaranteed grades can come out"] = ("RuneSummonSheet", 0, "MinimumGrade110", "5"),
        ["collections and options give something"] = ("CollectionSheet", 0, "StatType1", ""),
        ["pages of the album can be filled"] = ("CollectionSheet", 0, "ItemId2", "10110000"),
        ["own designs give something"] = ("CustomEquipmentCraftOptionSheet", 1, "CRI", "2"),
        ["the least bounty brings something"] = ("AdventureBossQmzRewardRatioSheet", 5, "Ratio", "20"),
        ["rune costs cover every level"] = ("RuneCostSheet", 1, "LevelStart", "12"),
        ["each level of a rune raises something"] = ("RuneOptionSheet", 2, "StatValue3", "6"),
        ["an arena round is open at every block"] = ("ArenaSheet", 5, "StartBlockIndex", "1000000"),
        ["a patrol reward is open at every block"] = ("PatrolRewardSheet", 0, "EndedBlockIndex", "100"),
        ["a later world boss season is announced"] = ("WorldBossListSheet", 3, "StartedBlockIndex", "0"),
        ["towers follow each other"] = ("InfiniteTowerScheduleSheet", 2, "EndBlockIndex", "907201"),
        ["events follow each other"] = ("EventScheduleSheet", 4, "StartBlockIndex", "100801"),
        ["gifts follow each other"] = ("ClaimableGiftsSheet", 1, "StartedBlockIndex", "9000000"),
        ["everything can be had"] = ("MaterialItemSheet", 0, "Id", "7"),
        ["every rune can be had"] = ("RuneSheet", 6, "Ticker", "RUNE_LOST"),
        ["every companion can be called"] = ("PetSheet", 1, "SoulStoneTicker", "Soulstone_7"),
        ["crystals do not grow at the mill"] = ("CrystalMonsterCollectionMultiplierSheet", 8, "Multiplier", "900"),
        ["crystals do not grow by way of the house"] = ("CrystalMaterialCostSheet", 8, "CRYSTAL", "1"),
        ["the mill brings less than play"] = ("CrystalEquipmentGrindingSheet", 0, "EnchantBaseId", "10111000"),
        ["the hammers of a boss bring less than play"] = ("CrystalEquipmentGrindingSheet", 0, "CRYSTAL", "9"),
        ["stages never grow weaker"] = ("StageSheet", 99, "HP", "12"),
    };

    public static TheoryData<string> Rules => [.. TableRules.All.Select(rule => rule.Name)];

    [Fact]
    public void Shipped_tables_break_no_rule() => Assert.Empty(TableRules.Run(Shipped));

    [Fact]
    public void A_new_run_of_the_generator_writes_the_same_bytes() => Assert.Empty(GeneratedFiles.Check(Folder));

    [Fact]
    public void A_table_that_was_not_made_anew_is_named()
    {
        using var copy = CopyOfData();
        File.AppendAllText(copy["tables/StageSheet.csv"], "1\n");
        Assert.Equal(
            "StageSheet.csv: is not what data/design makes: run the command tables",
            Assert.Single(GeneratedFiles.Check(new(copy.Path))).ToString());
    }

    [Fact]
    public void A_summon_without_a_button_is_found()
    {
        var summons = Shipped["EquipmentSummonSheet"].Copy();
        var aura = summons.Rows[0];
        summons.Rows.Clear();
        summons.Rows.AddRange(new[] { "800201", "600201", "600202", "600203" }.Select(dust => (string[])[aura[0], dust, .. aura[2..]]));
        Assert.Equal(
            "EquipmentSummonSheet line 5 GroupId: has no button among the Aura summons",
            Assert.Single(TableRules.All.Single(rule => rule.Name == "every summon can be seen").Check(Shipped.With(summons))).ToString());
    }

    /// <summary>Nobody can pay nothing: the rules refuse it.</summary>
    [Theory]
    [InlineData("EquipmentSummonSheet", "CostMaterialCount")]
    [InlineData("RuneSummonSheet", "CostMaterialCount")]
    [InlineData("CostumeSummonSheet", "CostMaterialCount")]
    [InlineData("ArenaSheet", "TicketPrice")]
    [InlineData("CrystalStageBuffGachaSheet", "NormalCost")]
    [InlineData("CrystalStageBuffGachaSheet", "AdvancedCost")]
    [InlineData("CrystalHammerPointSheet", "CRYSTAL")]
    public void What_must_be_paid_has_a_price(string sheet, string column)
    {
        var prices = Shipped[sheet].Copy();
        prices.Rows[0][prices.IndexOf(column)] = "0";
        Assert.Single(TableRules.All.Single(rule => rule.Name == "divisors and prices are above 0").Check(Shipped.With(prices)));
    }

    [Fact]
    public void A_world_boss_leaves_time_for_its_prizes()
    {
        var seasons = Shipped["WorldBossListSheet"].Copy();
        seasons.Rows[1][2] = $"{long.Parse(seasons.Rows[0][3], CultureInfo.InvariantCulture) + 1}";
        Assert.Equal(
            "WorldBossListSheet line 3 StartedBlockIndex: leaves no time to take the prizes of the season above",
            Assert.Single(TableRules.All.Single(rule => rule.Name == "a later world boss season is announced").Check(Shipped.With(seasons)))
                .ToString());
    }

    /// <summary>Ten million stages would be named one by one.</summary>
    [Fact]
    public void A_slip_in_a_range_is_told_at_once()
    {
        var events = Shipped["EventDungeonSheet"].Copy();
        events.Rows[1][2] = "-1";
        var found = TableRules.All.Single(rule => rule.Name == "event stages are complete").Check(Shipped.With(events));
        Assert.InRange(found.Take(100_000).Count(), 1, 99_999);
    }

    /// <param name="page">A page of materials, or one of equipment.</param>
    /// <param name="column">Where another cell stands; -1 is one more at the end.</param>
    /// <param name="cell">The cell.</param>
    /// <param name="said">What is told of it.</param>
    [Theory]
    [InlineData(1, 5, "10110000", " line 2 ItemId1: page 1 must ask for one kind of things, not for materials and equipment")]
    [InlineData(1, -1, "306011", " line 2 ItemId7: page 1 has room for six things")]
    [InlineData(10, 7, "40", " line 11 Level2: 10210000 never reaches level 40: 10 is its last")]
    [InlineData(10, 6, "2", " line 11 Count2: each place takes one piece, not 2 of 10210000")]
    public void A_page_that_nobody_could_fill_is_named(int page, int column, string cell, string said)
    {
        var pages = Shipped["CollectionSheet"].Copy();
        var cells = pages.Rows[page - 1];
        pages.Rows[page - 1] = column < 0 ? [.. cells, cell] : [.. cells[..column], cell, .. cells[(column + 1)..]];
        Assert.EndsWith(said, Assert.Single(AlbumRules.Pages(Shipped.With(pages))).ToString());
    }

    [Theory]
    [InlineData(10110099, 1, 12, 400, null)]
    [InlineData(10110000, 1, 12, 400, "10110000 stands twice")]
    [InlineData(10110099, 2, 12, 400, "10110099 has type 2 and grade 1: its id must begin with 1021")]
    [InlineData(10810001, 8, 12, 400, "10810001 has type 8")]
    [InlineData(10110099, 1, 0, 400, "10110099 has stage 0")]
    [InlineData(10110099, 1, 12, 7, "10110099 has recipe 7, which makes 10211000: take a free number")]
    public void A_slip_in_the_line_of_a_new_piece_is_named(int id, int type, int stage, int recipe, string? said)
    {
        Piece piece = new(id, type, 1, ElementalType.Normal, PieceKind.Crafted, stage, recipe);
        var found = PieceRules.Run([.. Piece.All, piece]).Select(finding => finding.ToString()).SingleOrDefault();
        Assert.StartsWith(said is null ? string.Empty : $"Piece.cs: {said}", found ?? string.Empty);
        Assert.Equal(said is null, found is null);
    }

    [Fact]
    public void An_event_that_gets_a_name_comes_after_the_others()
    {
        using var copy = CopyOfData();
        KeepFourEvents(copy);
        File.AppendAllText(copy["design/words.csv"], "event,1005,Ember Nights,\n");
        File.AppendAllText(copy["tables/MaterialItemSheet.csv"], "305105,NormalMaterial,2,Normal\n");
        GameDataFolder folder = new(copy.Path);
        var made = GeneratedFiles.Make(folder);
        Assert.Contains(
            "\n10050001,Ember Nights,10050001,10050020\n10060001,Lantern Nights,10010001,",
            made[folder.TableFile("EventDungeonSheet")],
            StringComparison.Ordinal);
        Assert.Contains("\n10040011,305001,", made[folder.TableFile("EventMaterialItemRecipeSheet")], StringComparison.Ordinal);
    }

    /// <summary>Nothing can be made of it, so its line is named in place of a result.</summary>
    [Theory]
    [InlineData("tables/MaterialItemSheet", "700007,NormalMaterial,5,Normal", " Id: repeats the key 700007")]
    [InlineData("tables/MaterialItemSheet", "305003,Lantern,5,Normal", " ItemSubType: is no ItemSubType: Lantern")]
    [InlineData("tables/MaterialItemSheet", "305199,NormalMaterial,5,Normal", " Id: nothing gives 305199")]
    [InlineData("design/words", "item,302001,Salt,White.", "words.csv names item 302001 twice.")]
    [InlineData("design/words", "itm,305105,Ash,Grey.", " Kind: must be one of item, ")]
    [InlineData("design/words", "event,1006,Far Fair,", "words.csv has no event 1005.")]
    [InlineData("design/words", "event,1005,A,\nevent,1006,B,\nevent,1007,C,", "words.csv names 7 events.")]
    [InlineData("design/pets", "one,Help,1,2", "pets.csv line ")]
    [InlineData("design/pets", "1999,AdditionalOptionRate,\"0,5\",2", "'0,5'")]
    [InlineData("design/pets", "1999,AdditionalOptionRate,0,5,2", " has 5 of 4 cells.")]
    [InlineData("design/pets", "1999,AdditionalOptionRate", " has 2 of 4 cells.")]
    [InlineData("design/pets", "1999,AdditionalOptionRate,1,2", "PetSheet: has no 1999, which pets.csv has")]
    [InlineData("design/pets", "1001,AdditionalOptionRate,1,2", "pets.csv names 1001 twice.")]
    [InlineData("design/curves", "day,900,", "curves.csv names day twice.")]
    [InlineData("design/calendar", "fair,0,28,28,0,", ": 0 must be above 0.")]
    [InlineData("design/calendar", "fair,0,28,28,999999,", ": 999999 seasons are more than one patch of a table carries.")]
    [InlineData("design/monsters", "201008,Fox,S,1,1,1,0", ": 201008 is missing or too many.")]
    [InlineData("design/runes", "49999,LUCK,,,,,,,,,", ": LUCK is none of ATK, ")]
    [InlineData("design/runes", "49999,CRI,,,250004,-1,8,ATK,3.5,0.02,0", ": -1 is below 0.")]
    [InlineData("design/runes", "49999,CRI,,,250004,18,8,ATK,3.5,0.02,-3", ": -3 is below 0.")]
    [InlineData("design/runes", "49999,CRI,,,250004,18,8,LUCK,3.5,0.02,0", ": LUCK is none of ATK, HP, VAMP, NONE.")]
    [InlineData("design/runes", "49999,ATK,,HP,,,,,,,", "RuneListSheet: has no 49999, which runes.csv has")]
    [InlineData("tables/RuneSheet", "49999,RUNE_LOST", " Id: runes.csv has no 49999")]
    public void A_slip_in_what_is_written_by_hand_is_named(string file, string line, string said)
    {
        using var copy = CopyOfData();
        if (line.StartsWith("event,", StringComparison.Ordinal))
        {
            KeepFourEvents(copy);
        }

        File.AppendAllText(copy[file + ".csv"], line + "\n");
        Assert.Contains(said, Assert.Throws<FormatException>(() => GeneratedFiles.Make(new(copy.Path))).Message, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("player_hp,300", "player_hp,0", "curves: player_hp must be above 0 and at most 10000")]
    [InlineData("player_atk,20", "player_atk,-5", "curves: player_atk must be above 0 and at most 10000")]
    [InlineData("set_stage,0.03", "set_stage,1e30", "curves: set_stage must be at least 0 and at most 10000")]
    public void A_number_with_which_nobody_could_play_is_named(string row, string slip, string said)
    {
        using var copy = CopyOfData();
        var curves = copy["design/curves.csv"];
        File.WriteAllText(curves, File.ReadAllText(curves).Replace($"\n{row},", $"\n{slip},", StringComparison.Ordinal));
        Assert.Equal(said, Assert.Throws<FormatException>(() => GeneratedFiles.Make(new(copy.Path))).Message);
    }

    [Theory]
    [InlineData("design/curves.csv")]
    [InlineData("text/names.csv")]
    public void A_file_that_was_saved_with_semicolons_is_named(string file)
    {
        using var copy = CopyOfData();
        File.WriteAllText(copy[file], File.ReadAllText(copy[file]).Replace(',', ';'));
        var refusal = Assert.Throws<FormatException>(() => GeneratedFiles.Make(new(copy.Path)));
        Assert.StartsWith($"{Path.GetFileName(file)} line 1 has no comma: ", refusal.Message);
    }

    [Fact]
    public void Gifts_may_stand_in_any_order()
    {
        using var copy = CopyOfData();
        var id = Enumerable.Range(1, 99).Except(Design.Gifts.Select(gift => gift.Id)).First();
        File.AppendAllText(copy["design/gifts.csv"], $"{id},5000,500000,1,,,,\n");
        GameDataFolder folder = new(copy.Path);
        File.WriteAllText(copy["tables/ClaimableGiftsSheet.csv"], GeneratedFiles.Make(folder)[folder.TableFile("ClaimableGiftsSheet")]);
        Assert.Empty(TableRules.Run(folder.ReadTables()));
    }

    [Fact]
    public void A_table_that_was_saved_on_Windows_is_the_same_table()
    {
        using var copy = CopyOfData();
        var file = copy["tables/RuneSheet.csv"];
        var text = File.ReadAllText(file);
        File.WriteAllText(file, text.Replace("\n", "\r\n", StringComparison.Ordinal));
        GameDataFolder folder = new(copy.Path);
        Assert.Equal(text, folder.ReadTableTexts()["RuneSheet"]);
        Assert.Empty(TableRules.Run(folder.ReadTables()));
    }

    [Theory]
    [InlineData("design/curves", "day,", "curves.csv has no day.")]
    [InlineData("design/calendar", "tower,", "calendar.csv has no tower.")]
    [InlineData(
        "design/monsters", "203005,", "monsters.csv must hold eight inhabitants of each land: 203005 is missing or too many.")]
    [InlineData("tables/StakeRegularRewardSheet", "8,", "StakeRegularRewardSheet has no level 8.")]
    public void A_line_that_is_missing_is_named(string file, string start, string said)
    {
        using var copy = CopyOfData();
        var lines = File.ReadAllLines(copy[file + ".csv"]).Where(line => !line.StartsWith(start, StringComparison.Ordinal));
        File.WriteAllLines(copy[file + ".csv"], lines);
        Assert.Equal(said, Assert.Throws<FormatException>(() => GeneratedFiles.Make(new(copy.Path))).Message);
    }

    /// <summary>Heroes keep the id, and would have something else by it, or nothing.</summary>
    [Theory]
    [InlineData("MonsterQuestSheet", "495,10,5,201007", "495,10,5,201006", true)]
    [InlineData("MonsterQuestSheet", "495,10,5,201007", "495,12,4,201007", false)]
    [InlineData("GoldQuestSheet", "572,1000,2,Sell", "573,1000,2,Sell", true)]
    [InlineData("CollectionSheet", "2,306021,200", "2,306031,200", true)]
    [InlineData("CollectionSheet", "2,306021,200", "2,306021,100", false)]
    [InlineData("CollectionSheet", ",10510000,1,0,False,", ",,,,,", true)]
    [InlineData("CollectionSheet", "\n2,306021,", "\n99,306021,", true)]
    [InlineData("MaterialItemSheet", "306011,MonsterPart,1,Normal", "306011,MonsterPart,1,Land", true)]
    [InlineData("LoadIntoMyGaragesCostSheet", ",RUNESTONE_RERIZ_HOWL,", ",RUNESTONE_RERIZ_CALL,", true)]
    [InlineData("EquipmentItemRecipeSheet", "\n2,10210000,", "\n2,10210001,", true)]
    [InlineData("ItemRequirementSheet", "\n10210000,", "\n10210099,", true)]
    [InlineData("CharacterLevelSheet", "\n4,72,", "\n4,71,", true)]
    [InlineData("CharacterLevelSheet", "\n4,72,", "\n4,73,", false)]
    public void An_id_that_heroes_keep_never_changes_its_meaning(string table, string row, string before, bool isRefused)
    {
        using var copy = CopyOfData();
        var file = copy[$"tables/{table}.csv"];
        var text = File.ReadAllText(file);
        Assert.Contains(row, text, StringComparison.Ordinal);
        File.WriteAllText(file, text.Replace(row, before, StringComparison.Ordinal));
        Assert.Equal(isRefused, Record.Exception(() => GeneratedFiles.Make(new(copy.Path))) is FormatException);
    }

    [Fact]
    public void Names_that_stand_twice_keep_their_translations()
    {
        using var copy = CopyOfData();
        var names = copy["text/names.csv"];
        var text = File.ReadAllText(names);
        var end = text.IndexOf('\n', StringComparison.Ordinal) + 1;
        var monster = Design.Monsters[0];
        File.WriteAllText(names, text.Insert(end, $"CHARACTER_NAME_{monster.Id},{monster.Name},,,,,,,,,,,\n"));
        Assert.Equal(text, GeneratedFiles.Make(new(copy.Path)).Single(made => Path.GetFileName(made.Key) == "names.csv").Value);
    }

    /// <summary>The game finds its texts and its music by a key that stays.</summary>
    [Fact]
    public void A_land_that_is_called_otherwise_changes_its_name_alone()
    {
        using var copy = CopyOfData();
        var lands = copy["design/worlds.csv"];
        File.WriteAllText(lands, File.ReadAllText(lands).Replace($",{Alfheim.Name},", ",Elfwood,", StringComparison.Ordinal));
        var (file, text) = Assert.Single(GeneratedFiles.Make(new(copy.Path)), made => File.ReadAllText(made.Key) != made.Value);
        Assert.Equal("names.csv", Path.GetFileName(file));
        Assert.Contains("\nWORLD_NAME_ALFHEIM,Elfwood,", text, StringComparison.Ordinal);
    }

    [Fact]
    public void Names_that_are_known_get_an_empty_cell_for_each_new_language()
    {
        var names = QuotedCsv.Read(NameTexts.Write(Design, Shipped, $"WORLD_NAME_ALFHEIM,{Alfheim.Name},Known\n"));
        Assert.Contains(names, row => row[2] == "Known");
        Assert.All(names, row => Assert.Equal(NameTexts.Columns.Count, row.Length));
    }

    [Theory]
    [MemberData(nameof(Rules))]
    public void Each_rule_notices_a_mistake(string name)
    {
        TableRule rule = TableRules.All.Single(rule => rule.Name == name);
        Assert.NotEmpty(rule.Check(Broken(name)));
    }

    [Fact]
    public void Test_codes_of_the_local_network_open_their_rewards() => Assert.Equal(
        Shipped["RedeemCodeListSheet"].Rows.Select(row => (row[0], row[2])),
        QuotedCsv.Read(Folder.ReadDesign("test-codes")).Skip(1).Select(row => (row[0], new PrivateKey(row[1]).PublicKey.ToHex(true))));

    [Fact]
    public void Shipped_texts_break_no_rule() => Assert.Empty(TextRules.Run(Folder, Shipped));

    /// <param name="lines">Where "*" stands, no other language follows.</param>
    /// <param name="finding">How it begins.</param>
    [Theory]
    [InlineData("ITEM_TYPE_Costume,Costume*", "texts: lack ITEM_NAME_10100000")]
    [InlineData("A,*", "a.csv line 2 A: has no English text")]
    [InlineData("A,a*\nA,b*", "a.csv line 3 A: repeats a key")]
    [InlineData("A,\"a\n\nb\"*\nB,*", "a.csv line 5 B: has no English text")]
    [InlineData("A,a", "a.csv line 2 A: has 2 of ")]
    [InlineData("PLAYER_WIN_1,Hurra*", "texts: PLAYER_WIN_1 is never read: PLAYER_WIN_0 is missing before it")]
    [InlineData(
        "ITEM_NAME_10100000,Fox*\nITEM_NAME_10110000,Fox*", "texts: ITEM_NAME_10100000 and ITEM_NAME_10110000 are both called Fox")]
    [InlineData(
        "ITEM_NAME_1,Fox*\nITEM_NAME_2,Owl*\nITEM_DESCRIPTION_1,Old.*\nITEM_DESCRIPTION_2,Old.*", "texts: say the same of Fox and Owl")]
    public void A_mistake_in_a_text_is_found(string lines, string finding) => Assert.Contains(
        FindingsOf(lines.Replace("*", new string(',', NameTexts.Columns.Count - 2), StringComparison.Ordinal)),
        found => found.StartsWith(finding, StringComparison.Ordinal));

    /// <summary>Missing languages alone keep nobody from giving the game away.</summary>
    [Fact]
    public void Languages_that_are_missing_are_named() => Assert.Equal(
        "a.csv line 2 A: is not said in Spanish, Indonesian",
        Find("A," + string.Join(',', NameTexts.Columns.Skip(1).Select(
            language => language is "Spanish" or "Indonesian" or "Russian" ? string.Empty : "a")))
            .Single(found => found.IsMinor).ToString());

    [Fact]
    public void A_mistake_in_the_texts_of_the_operator_is_found() => Assert.Equal(
        [
            $"RemoteCsv.csv line 1 {NameTexts.Columns[^1]}: is missing",
            $"RemoteCsv.csv: NEWS has 2 of {NameTexts.Columns.Count - 1} cells",
        ],
        TextRules.Live(string.Join(',', NameTexts.Columns.SkipLast(1)) + "\nNEWS,News\n").Select(found => found.ToString()));

    [Fact]
    public void Words_break_no_rule() => Assert.Empty(WordRules.OfNothing(Design, Shipped));

    [Fact]
    public void Words_for_something_that_does_not_exist_are_found()
    {
        using var copy = CopyOfData();
        File.AppendAllText(copy["design/words.csv"], "rune,7,Lost,Lost stones\n");
        Assert.EndsWith(" Key: there is no rune 7", Assert.Single(WordRules.OfNothing(new(new(copy.Path)), Shipped)).ToString());
    }

    [Fact]
    public void What_is_published_beside_the_game_can_be_read() => Assert.Empty(LiveRules.Run(Folder));

    [Fact]
    public void A_comma_that_is_missing_in_what_is_published_is_found() => Assert.StartsWith(
        "Notice.json line 2: ", Assert.Single(LiveRules.Json("Notice.json", "{ \"A\": 1\n\"B\": 2 }"u8.ToArray())).ToString());

    [Fact]
    public void Guides_break_no_rule() => Assert.Empty(GuideRules.Run(Design, Shipped));

    [Fact]
    public void A_mistake_in_a_guide_is_found()
    {
        var last = Design.Tutorial[^1];
        Assert.Equal(
            [
                "tutorial: lacks step 50005",
                $"tutorial: step {last.Id} goes on at 7, which is no step",
                $"tutorial: step {last.Id} ends its chain, but the tutorial would begin again",
            ],
            GuideRules.Tutorial([.. Design.Tutorial.SkipLast(1).Where(step => step.Id != 50005), last with { CheckPoint = 7 }])
                .Select(finding => finding.ToString()));
        Assert.Equal(
            ["battle-hints: lacks hint 7", "battle-hints: lacks hint 101"],
            GuideRules.Hints([new(1, 1, 0, 7, "")]).Select(finding => finding.ToString()));
        Assert.Single(GuideRules.Help([Design.Help[0] with { Item = 7 }], Shipped));
    }

    [Fact]
    public void Season_passes_break_no_rule() => Assert.Empty(PassRules.Run(Folder, Shipped));

    [Fact]
    public void A_mistake_in_a_season_pass_is_found() => Assert.Equal(
        [
            "season-pass line 2 item: Item has no 999999", "season-pass line 3 premium_item: Item has no 7",
            "season-pass line 3 premium_ticker: Ticker has no CRYSTALS",
        ],
        PassRules.Run(
            "pass_type,level,exp,item,amount,premium_item,premium_amount,premium_ticker,premium_ticker_amount\n"
                + "CouragePass,1,440,999999,21,800201,10,,\nCouragePass,2,960,800201,5,7,1,CRYSTALS,500\n",
            Shipped).Select(finding => finding.ToString()));

    private static IEnumerable<string> FindingsOf(string texts) => Find(texts).Select(found => found.ToString());

    private static IEnumerable<Finding> Find(string texts) =>
        TextRules.Run([("a.csv", string.Join(',', NameTexts.Columns) + "\n" + texts)], Shipped);

    /// <summary>So that the next one is the fifth, however many the game has.</summary>
    private static void KeepFourEvents(TemporaryFolder copy)
    {
        string[] later = ["event,1005,", "event,1006,", "305105,", "305106,"];
        foreach (var file in (string[])[copy["design/words.csv"], copy["tables/MaterialItemSheet.csv"]])
        {
            File.WriteAllLines(file, File.ReadAllLines(file).Where(line =>
                !later.Any(start => line.StartsWith(start, StringComparison.Ordinal))));
        }
    }

    private static TemporaryFolder CopyOfData()
    {
        TemporaryFolder copy = new();
        foreach (var part in (string[])["design", "tables", "text", "resources"])
        {
            foreach (var original in Directory.EnumerateFiles(Path.Combine(Folder.Path, part), "*", SearchOption.AllDirectories))
            {
                var file = copy[Path.GetRelativePath(Folder.Path, original)];
                Directory.CreateDirectory(Path.GetDirectoryName(file)!);
                File.Copy(original, file);
            }
        }

        return copy;
    }

    private static TableSet Broken(string name)
    {
        switch (name)
        {
            case "every table has its file":
                return new(Shipped.All.Where(table => table.Name != "RuneSheet"));
            case "headers are the catalogue's":
                return Shipped.With(CsvTable.Parse(TableCatalog.Get("RuneSheet"), "Id,_Ticker\n1,A"));
            case "tables fit one patch":
                var longer = Shipped["RuneSheet"].Copy();
                longer.Rows.AddRange(Enumerable.Range(50000, 40000).Select(id => new[] { $"{id}", "RUNE_LONG" }));
                return Shipped.With(longer);
            default:
                (var sheet, var row, var column, var cell) = Mistakes[name];
                var table = Shipped[sheet].Copy();
                table.Rows[row < 0 ? table.Rows.Count + row : row][table.IndexOf(column)] = cell;
                return Shipped.With(table);
        }
    }
}
