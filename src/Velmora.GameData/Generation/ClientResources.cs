namespace Velmora.GameData.Generation;

using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using Velmora.GameData.Design;

/// <summary>What the client loads by name besides tables and texts. In the JSON files, what has its default value is left out.</summary>
internal static class ClientResources
{
    private static readonly JsonSerializerOptions Json = new()
    {
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingDefault,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        NewLine = "\n",
        WriteIndented = true,
    };

    public static IEnumerable<(string Name, string Text)> Write(DesignFiles design, TableSet tables) =>
    [
        ("Recipe/ConsumableRecipeGroup.json", ToText(new { Groups = FoodGroups(tables) })),
        ("Recipe/EquipmentSubRecipeTab.json", ToText(new { SubRecipeTabs = VersionNames(tables) })),
        ("Tutorial/Data/TutorialScenario.json", ToText(new { tutorialScenarioWithComments = TutorialResources.Chains(design.Tutorial) })),
        ("Tutorial/Data/TutorialPreset.json", ToText(new { tutorialPreset = new { preset = TutorialResources.Presets } })),
        ("Tutorial/Data/BattleTutorial.csv", BattleHints(design.BattleHints)),
        ("HelpPopupData/HelpPopupData.json", ToText(new { viewModels = design.Help.GroupBy(page => page.Topic, HelpTopic) })),
    ];

    private static string ToText(object content) => JsonSerializer.Serialize(content, Json) + "\n";

    /// <summary>One group for each stat; its first recipe stands for it.</summary>
    private static IEnumerable<object> FoodGroups(TableSet tables)
    {
        CsvTable foods = tables["ConsumableItemSheet"], recipes = tables["ConsumableItemRecipeSheet"];
        var results = foods.Ids().Zip(foods.Column("StatType1"), foods.Ids("Grade")).ToDictionary(food => food.First);
        return recipes.Ids()
            .Zip(recipes.Ids("ResultConsumableItemId"), (id, result) => (Id: id, Result: results[result]))
            .GroupBy(recipe => recipe.Result.Second)
            .Select(
                group => new { Key = group.First().Id, Grade = group.First().Result.Third, RecipeIds = group.Select(recipe => recipe.Id) });
    }

    /// <summary>
    /// The versions of a great recipe differ most in the skill that can come with them. Its element is that of the piece.
    /// </summary>
    private static IEnumerable<object> VersionNames(TableSet tables)
    {
        var options = tables["EquipmentItemOptionSheet"];
        var skills = options.Ids().Zip(options.Ids("SkillId")).ToDictionary(option => option.First, option => option.Second);
        return Piece.WithRecipe.Where(piece => piece is { Kind: PieceKind.Crafted, Grade: >= 5 and <= 7 }).Select(piece => new
        {
            piece.RecipeId,
            TabNames = Enumerable.Range(1, piece.SubRecipes).Select(version => skills[piece.SkillOption(version)])
                .Select(skill => $"SKILL_NAME_{(skill < 200000 ? 100000 + (skill % 10000) : skill)}"),
        });
    }

    private static string BattleHints(IEnumerable<BattleHint> hints) => string.Concat(
        hints.Select(hint => $"{hint.Id},{hint.Stage},{hint.ClearedWaves},{hint.Key},{hint.Next}\n")
            .Prepend("id,stage,wave,l10nKey,nextId\n"));

    /// <summary>
    /// The picture stands left of the lines. It comes first, since the height of a line ends where the next element begins.
    /// </summary>
    private static object HelpTopic(int topic, IEnumerable<HelpPage> pages) => new
    {
        id = topic,
        size = new { x = 620, y = 380 },
        pages = pages.Select(page => new
        {
            titleL10nKey = page.TitleKey,
            images = new[]
            {
                new { duration = -1, anchoredPosition = new { x = 20, y = -5 }, resourcePath = $"UI/Icons/Item/{page.Item}" },
            },
            texts = page.Texts.Select((text, i) => new
            {
                delay = 0.4 * (i + 1),
                duration = -1,
                anchoredPosition = new { x = 130, y = -10 - (110 * i) },
                textL10nKey = text.Key,
                fontSize = 17,
                alignment = "TopLeft",
            }),
        }),
    };
}
