namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.TableData;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class TooltipSamples
{
    private const int Sword = 10151001, Potion = 250104, Sap = 600203;

    public static IEnumerable<Page> All =>
    [
        Drawn.Of<ShopBuy>("town-item-buy", shop => Open("Equipment", Buying).Panel.AnchoredPosition = new(16, -86)),
        Drawn.Of<ShopSell>("town-item-sell", shop => Open("Equipment", Selling).Panel.AnchoredPosition = new(392, -76)),
        Drawn.Of<ShopSell>("town-item-wear", shop => Open("Equipment", Wearing).Panel.AnchoredPosition = new(392, -76)),
        Drawn.Of<ShopSell>("town-item-food", shop => Open("Consumable", Eating).Panel.AnchoredPosition = new(392, -76)),
        Drawn.Of<ShopSell>("town-item-costume", shop => Open("Costume", Dressing).Panel.AnchoredPosition = new(392, -76)),
        Drawn.Of<ShopSell>("town-item-material", shop => Open("Material", Looking).Panel.AnchoredPosition = new(392, -76)),
        new("town-skills", () => Stage.Draw(_ => SampleTables.FillIn(TableSheets.Instance), Explain)),
    ];

    /// <summary>Skills that raise, lower and both, and one that puts the hero into another state.</summary>
    private static void Explain(TestHost host)
    {
        Box page = new(host.Find("Page/Frame"));
        foreach (var (i, (skill, power)) in (((int, long)[])[(210002, 12), (220002, 0), (230003, 0), (100001, 2460)]).Index())
        {
            var sign = page.Image(Px.At(180 + (i % 2 * 560), 260 + (i / 2 * 260), 52, 52), "icon/spark");
            page.Tooltip().PointAt(sign.Rect, SampleTables.All.Get<SkillSheet>()[skill], (20, 25), (power, power), (0, 0), StatType.ATK);
        }
    }

    private static ItemTooltip Open(string kind, Action<ItemTooltip> fill)
    {
        var tooltip = TemplateStage.Open($"UI/Prefabs/UI_{kind}Tooltip").GetInChildren<ItemTooltip>()!;
        fill(tooltip);
        return tooltip;
    }

    [Sample]
    private static void Fill(ItemTooltip tooltip)
    {
        var detail = tooltip.Detail;
        detail.ItemName.Text = $"<#ffb05a>+7 {Goods.Name(Sword)}";
        detail.ItemView.BaseItemView.Put(Sword, level: 7);
        detail.ItemView.GradeEffect.Enabled = detail.ItemView.LevelLimitedMark.Enabled = detail.ItemView.ShineEffect.Enabled = false;
        var top = detail.Icons;
        top.GradeText.Text = $"<#ffb05a>{L10nManager.Localize("UI_ITEM_GRADE_5")}";
        top.SubTypeText.Text = $"<#ffb05a>{ItemSubType.Weapon.GetLocalizedString()}";
        top.CombatPowerText.Text = "12,480";
        top.ElementalTypeText.Text = ElementalType.Fire.GetLocalizedString().In(ElementalType.Fire.GetElementalTypeColor());
        top.ElementalTypeImage.Sprite = Goods.Row(Sword).ElementalType.GetIcon();
        top.CountObject.SetActive(false);

        Show(detail.StatViewList, (StatType.ATK, "4,072", 0));
        Show(detail.StatRows, (StatType.HIT, "+540", 2), (StatType.SPD, "+46", 1), (StatType.ATK, "+312", 1));
        for (var i = 0; i < detail.Skills.Count; i++)
        {
            detail.Skills[i].SceneObject.SetActive(i == 0);
        }

        var skill = detail.Skills[0];
        skill.NameText.Text = L10nManager.Localize("SKILL_NAME_110001");
        skill.PowerText.Text = $"{L10nManager.Localize("UI_SKILL_POWER")}: (391.27% ATK)";
        skill.ChanceText.Text = $"{L10nManager.Localize("UI_SKILL_CHANCE")}: 25%";
        detail.Description.ItemDescriptionText.Text = L10nManager.Localize($"ITEM_DESCRIPTION_{Sword}");
        detail.Description.LevelLimitText.Text = L10nManager.Localize("UI_REQUIRED_LEVEL", 85);
        detail.Description.CrystalText.Text = L10nManager.Localize("UI_CRYSTAL_VALUE", 240);
        detail.TradableText.Text = L10nManager.Localize("UI_TRADABLE");
        detail.ExpText.Label.Text = Numbers.Experience(1500);
        foreach (var part in (SceneObject[])[tooltip.AcquisitionGroup, tooltip.BuyPanel.SceneObject, tooltip.SellPanel.SceneObject])
        {
            part.SetActive(false);
        }

        tooltip.SubmitButton.Text = L10nManager.Localize("UI_EQUIP");
    }

    private static void Buying(ItemTooltip tooltip)
    {
        Market(tooltip);
        tooltip.BuyPanel.SceneObject.SetActive(true);
        tooltip.BuyPanel.Timer.Whole.SetActive(false);
        tooltip.BuyPanel.Button.Button.Text = L10nManager.Localize("UI_BUY");
        tooltip.BuyPanel.Button.Ask(new Cost("icon/coin", 4200));
    }

    private static void Selling(ItemTooltip tooltip)
    {
        Market(tooltip);
        tooltip.SellPanel.SceneObject.SetActive(true);
        tooltip.SellPanel.Timer.Whole.SetActive(false);
        tooltip.SellPanel.RetrieveButton.Button.Text = L10nManager.Localize("UI_RETRIEVE");
        tooltip.SellPanel.RegisterButton.Button.Text = L10nManager.Localize("UI_REREGISTER");
        tooltip.SellPanel.RetrieveButton.Ask(new Cost("icon/sap", 5));
        tooltip.SellPanel.RegisterButton.Ask(new Cost("icon/sap", 5));
    }

    private static void Wearing(ItemTooltip tooltip) => tooltip.Detail.ExpText.Whole.SetActive(true);

    private static void Dressing(ItemTooltip tooltip)
    {
        SamplePlayer.Tell();
        var costume = (Costume)ItemFactory.CreateItem(Goods.Row(40100006), new Libzarn.Action.Random(0));
        tooltip.Detail.Set(costume, 1, levelLimit: false, displayExp: false);
    }

    private static void Eating(ItemTooltip tooltip)
    {
        var detail = tooltip.Detail;
        detail.ItemName.Text = $"<#b98cff>{Goods.Name(Potion)}";
        detail.ItemView.BaseItemView.Put(Potion, 3);
        detail.Icons.GradeText.Text = $"<#b98cff>{L10nManager.Localize("UI_ITEM_GRADE_3")}";
        detail.Icons.SubTypeText.Text = $"<#b98cff>{ItemSubType.Food.GetLocalizedString()}";
        detail.Icons.CountText.Text = "3";
        Hide(
            detail.Icons.CombatPowerObject, detail.Icons.ElementalTypeObject, detail.OptionSpacer, detail.OptionAreaRoot,
            detail.Description.CrystalSceneObject, detail.ExpText.Whole, tooltip.EnhancementButton.SceneObject);
        detail.Icons.CountObject.SetActive(true);
        Show(detail.StatViewList, (StatType.HP, "1,240", 0), (StatType.SPD, "18", 0));
        detail.Description.ItemDescriptionText.Text = L10nManager.Localize($"ITEM_DESCRIPTION_{Potion}");
        detail.Description.LevelLimitText.Text = L10nManager.Localize("UI_REQUIRED_LEVEL", 40);
        tooltip.SubmitButton.Text = L10nManager.Localize("UI_SELL");
    }

    private static void Looking(ItemTooltip tooltip)
    {
        var detail = tooltip.Detail;
        detail.ItemName.Text = $"<#5fb4ff>{Goods.Name(Sap)}";
        detail.ItemView.BaseItemView.Put(Sap, 12);
        detail.Icons.GradeText.Text = L10nManager.Localize("UI_ITEM_GRADE_2");
        detail.Icons.SubTypeText.Text = ItemType.Material.GetLocalizedString();
        detail.Icons.CountText.Text = "12";
        Hide(
            detail.Icons.CombatPowerObject, detail.Icons.ElementalTypeObject, detail.StatPaper,
            detail.Description.CrystalSceneObject, detail.Description.LevelLimitSceneObject);
        Hide(detail.ExpText.Whole, tooltip.SubmitButtonContainer);
        detail.Icons.CountObject.SetActive(true);
        detail.Description.ItemDescriptionText.Text = L10nManager.Localize($"ITEM_DESCRIPTION_{Sap}");
        tooltip.AcquisitionGroup.SetActive(true);
        foreach (var (sign, icon, name) in tooltip.AcquisitionPlaceButtons.Zip(["icon/battle", "icon/gift", "icon/coin", "icon/lantern"],
            [
                $"{L10nManager.Localize("WORLD_NAME_HARD_SVARTALFHEIM")} 42", $"{L10nManager.Localize("EVENT_DUNGEON_NAME_10040001")} 7",
                L10nManager.Localize("UI_MARKET"), L10nManager.Localize("UI_MENU_PATROL"),
            ]))
        {
            sign.Icon.Sprite = Assets.Load<Sprite>(icon);
            sign.Label.Text = name;
        }
    }

    private static void Market(ItemTooltip tooltip) => Hide(tooltip.SubmitButtonContainer, tooltip.Detail.ExpText.Whole);

    private static void Show(IReadOnlyList<FactLine> lines, params ReadOnlySpan<(StatType Stat, string Value, int Stars)> facts)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].SceneObject.SetActive(i < facts.Length);
            if (i < facts.Length)
            {
                lines[i].Name.Text = facts[i].Stat.GetAcronym();
                lines[i].Value.Text = facts[i].Value;
                lines[i].Stars.Value = facts[i].Stars;
            }
        }
    }
}
