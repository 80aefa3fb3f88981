namespace Velmora.Tools.Gallery;

using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class AdventureSamples
{
    public static IEnumerable<Page> All =>
    [
        Drawn.Of<LevelUpCelebratePopup>("adventure-level"), Drawn.Of<WorldClearPopup>("adventure-world"),
        Drawn.Of<WorldClearPopup>("adventure-world-last", popup => Wake(popup, 18, "UI_WORLD_CLEAR_LAST")),
        Drawn.Of<CelebratesPopup>("adventure-cheer"), Drawn.Of<CelebratesPopup>("adventure-cheer-menu", Menu),
        Drawn.Of<CelebratesPopup>("adventure-cheer-recipe", Recipe),
    ];

    [Sample]
    private static void Fill(LevelUpCelebratePopup popup)
    {
        Drawn.Behind("place/lobby", popup).Scenery("chapter_03_01", 0);
        PlacePages.Hero(new Box(popup.Hero.Stand.SceneObject));
        popup.Hero.Stand.SceneObject.Play("Win_02");
        popup.LevelText.Text = "Level 125";
        popup.CpText.Text = "48,610";
        popup.IncreaseCpText.Text = "+400";
        popup.ContinueText.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", 3);
        (string Name, string Value, string Gain)[] stats =
        [
            ("HP", "8,520", "+100"), ("ATK", "1,218", "+12"), ("DEF", "590", "+6"), ("CRI", "23%", ""),
            ("HIT", "314", "+4"), ("SPD", "148", "+2"),
        ];
        for (var i = 0; i < stats.Length; i++)
        {
            var line = popup.ComparisonStatViews[i];
            (line.Name.Text, line.Value.Text, line.Gain.Text) = stats[i];
        }
    }

    [Sample]
    private static void Fill(WorldClearPopup popup)
    {
        Drawn.Behind("place/lobby", popup).Scenery("chapter_03_03", 0);
        Wake(popup, 3, "UI_WORLD_CLEAR");
    }

    private static void Wake(WorldClearPopup popup, int land, string told)
    {
        popup.WorldIdText.Text = WorldClearPopup.IntToRoman(land);
        popup.WorldNameText.Text = L10nManager.LocalizeWorldName(land);
        popup.Land.Sprite = Assets.Load<Sprite>($"map/land/{WorldMapWorld.LandOf(land)}");
        popup.ToldText.Text = L10nManager.Localize(told);
    }

    [Sample]
    private static void Fill(CelebratesPopup popup)
    {
        Drawn.Behind("place/lobby", popup).Scenery("chapter_01_01", 0);
        popup.ContinueText.Text = L10nManager.Localize("UI_PRESS_TO_CONTINUE_FORMAT", 3);
        popup.QuestRewards.Show(new Reward("icon/coin", 5, 240), new Reward("icon/crystal", 4, 20), new Reward("icon/food", 2, 3));
        popup.MenuImage.Sprite = Assets.Load<Sprite>("icon/arena");
        popup.MenuText.Text = "Arena";
        Cheer(popup, "Well done!", popup.QuestRewards.SceneObject);
    }

    private static void Menu(CelebratesPopup popup) => Cheer(popup, "A new way opens", popup.MenuContainer);

    private static void Recipe(CelebratesPopup popup)
    {
        popup.RecipeCell.EquipmentView.Show(SampleTables.All.Get<EquipmentItemSheet>()[10151000]);
        popup.GradeImages.Value = 5;
        popup.RecipeNameText.Text = "Ember Fang";
        popup.RecipeOptionText.Text = "ATK 340";
        Hide([.. popup.GradeImages.Signs.Skip(5).Select(sign => sign.SceneObject)]);
        Cheer(popup, L10nManager.Localize("UI_NEW_EQUIPMENT_RECIPE"), popup.RecipeArea);
    }

    private static void Cheer(CelebratesPopup popup, string title, SceneObject content)
    {
        popup.TitleText.Text = title;
        foreach (var other in (SceneObject[])[popup.QuestRewards.SceneObject, popup.MenuContainer, popup.RecipeArea])
        {
            other.SetActive(other == content);
        }
    }
}
