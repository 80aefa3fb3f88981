namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>
/// The eleven kinds of quests, numbered through. Heroes keep them by their numbers, so new ones come last of all, whatever their kind.
/// A reward number names a line of the reward table.
/// </summary>
internal static class QuestTables
{
    private const int FewHourglasses = 1, ManyHourglasses = 2, Potion = 3, SilverDust = 4, GoldenDust = 5, FoodMaterial = 6, Milestone = 8;

    public static void Write(Generator g)
    {
        var id = 0;

        for (var stage = 1; stage <= 450; stage++)
        {
            Add("WorldQuestSheet", stage, stage % 50 == 0 ? Milestone : stage % 10 == 0 ? Potion : FewHourglasses);
        }

        foreach (var land in g.Design.Lands)
        {
            Add("CollectQuestSheet", 50, FoodMaterial, land.Part(1));
            Add("CollectQuestSheet", 100, SilverDust, land.Part(3));
        }

        foreach (var type in (string[])["Weapon", "Armor", "Belt", "Necklace", "Ring"])
        {
            Goals("CombinationQuestSheet", [1, 10, 50], "Equipment", type);
        }

        Goals("CombinationQuestSheet", [1, 10, 50], "Consumable", "Food");
        Goals("TradeQuestSheet", [1, 10, 50], "Buy");
        Goals("TradeQuestSheet", [1, 10, 50], "Sell");
        foreach (var land in g.Design.Lands)
        {
            Add("MonsterQuestSheet", 100, SilverDust, land.Monster(5));
            Add("MonsterQuestSheet", 30, Potion, land.Monster(6));
            Add("MonsterQuestSheet", 10, GoldenDust, land.Monster(7));
        }

        for (var grade = 1; grade <= Balance.Grades; grade++)
        {
            Add("ItemEnhancementQuestSheet", 1, FewHourglasses, grade, 5);
            Add("ItemEnhancementQuestSheet", 3, SilverDust, grade, 3);
            Add("ItemEnhancementQuestSheet", 5, GoldenDust, grade, 1);
        }

        Add("GeneralQuestSheet", 1, FewHourglasses, "Create");
        Goals("GeneralQuestSheet", [5, 25, 100], "Enhancement");
        Goals("GeneralQuestSheet", [10, 50, 200], "Level");
        Goals("GeneralQuestSheet", [1, 10, 50], "Die");
        Goals("GeneralQuestSheet", [10, 100, 300], "Complete");
        Goals("GeneralQuestSheet", [5, 50, 200], "Equipment");
        Goals("GeneralQuestSheet", [5, 50, 200], "Consumable");
        for (var grade = 1; grade <= Balance.Grades; grade++)
        {
            Add("ItemGradeQuestSheet", 10, grade <= 3 ? SilverDust : GoldenDust, grade);
        }

        Goals("ItemTypeCollectQuestSheet", [10, 50], "Equipment");
        Goals("ItemTypeCollectQuestSheet", [5, 20], "Consumable");
        Goals("ItemTypeCollectQuestSheet", [20, 60], "Material");
        Goals("GoldQuestSheet", [100, 1000], "Buy");
        Goals("GoldQuestSheet", [100, 1000], "Sell");
        for (var recipe = 1; recipe <= 75; recipe++)
        {
            Add("CombinationEquipmentQuestSheet", 1, recipe % 5 == 0 ? SilverDust : FewHourglasses, recipe);
        }

        void Add(string table, int goal, int reward, params object[] rest) => g.New(table).Add(++id, goal, reward, rest);

        void Goals(string table, int[] goals, params object[] rest)
        {
            int[] rewards = [FewHourglasses, ManyHourglasses, GoldenDust];
            foreach ((var goal, var step) in goals.Select((goal, step) => (goal, step)))
            {
                Add(table, goal, rewards[step], rest);
            }
        }
    }
}
