namespace Velmora.Tools.Gallery;

using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Elemental;
using Velmora.Model.Item;
using Velmora.Model.Stat;
using Velmora.UI;
using static Velmora.Tools.Gallery.SampleParts;

internal static class TooltipSamples
{
    private const int Sword = 10151001, Potion = 250104, Sap = 600203;

    public static IEnumerable<Page> All =>
    [
        Views.Of<ShopBuy>("town-item-buy", shop => Open("Equipment", Buying).panel.AnchoredPosition = new(16, -86)),
        Views.Of<ShopSell>("town-item-sell", shop => Open("Equipment", Selling).panel.AnchoredPosition = new(392, -76)),
        Views.Of<ShopSell>("town-item-wear", shop => Open("Equipment", Wearing).panel.AnchoredPosition = new(392, -76)),
        Views.Of<ShopSell>("town-item-food", shop => Open("Consumable", Eating).panel.AnchoredPosition = new(392, -76)),
        Views.Of<ShopSell>("town-item-material", shop => Open("Material", Looking).panel.AnchoredPosition = new(392, -76)),
    ];

    private static ItemTooltip Open(string kind, Action<ItemTooltip> fill)
    {
        var tooltip = TemplateStage.Open($"UI/Prefabs/UI_{kind}Tooltip").GetInChildren<ItemTooltip>()!;
        fill(tooltip);
        return tooltip;
    }

    [Sample]
    private static void Fill(ItemTooltip tooltip)
    {
        var detail = tooltip.detail;
        detail.itemName.Text = $"<#ffb05a>+7 {Goods.Name(Sword)}";
        detail.itemView.baseItemView.Put(Sword, level: 7);
        detail.itemView.gradeEffect.Enabled = detail.itemView.levelLimitedMark.Enabled = detail.itemView.shineEffect.Enabled = false;
        var top = detail.iconArea;
        (top.gradeText.Text, top.subTypeText.Text, top.combatPowerText.Text, top.elementalTypeText.Text, top.elementalTypeImage.Sprite) = (
            $"<#ffb05a>{L10nManager.Localize("UI_ITEM_GRADE_5")}", $"<#ffb05a>{ItemSubType.Weapon.GetLocalizedString()}", "12,480",
            ElementalType.Fire.GetLocalizedString(), Goods.Element(Sword));
        top.countObject.SetActive(false);

        Show(detail.statViewList, (StatType.ATK, "4,072", 0));
        Show(detail.statRows, (StatType.HIT, "+540", 2), (StatType.SPD, "+46", 1), (StatType.ATK, "+312", 1));
        for (var i = 0; i < detail.skills.Count; i++)
        {
            detail.skills[i].SceneObject.SetActive(i == 0);
        }

        var skill = detail.skills[0];
        (skill.nameText.Text, skill.powerText.Text, skill.chanceText.Text) = (L10nManager.Localize(
            "SKILL_NAME_110001"), $"{L10nManager.Localize("UI_SKILL_POWER")}: 2,460", $"{L10nManager.Localize("UI_SKILL_CHANCE")}: 25%");
        detail.descriptionArea.itemDescriptionText.Text = L10nManager.Localize($"ITEM_DESCRIPTION_{Sword}");
        detail.descriptionArea.levelLimitText.Text = L10nManager.Localize("UI_REQUIRED_LEVEL", 85);
        detail.descriptionArea.crystalText.Text = L10nManager.Localize("UI_CRYSTAL_VALUE", 240);
        detail.tradableText.Text = L10nManager.Localize("UI_TRADABLE");
        detail.expText.Label.Text = Numbers.Experience(1500);
        foreach (var part in (SceneObject[])[tooltip.acquisitionGroup, tooltip.buy.SceneObject, tooltip.sell.SceneObject])
        {
            part.SetActive(false);
        }

        tooltip.submitButton.Text = L10nManager.Localize("UI_EQUIP");
    }

    private static void Buying(ItemTooltip tooltip)
    {
        Market(tooltip);
        tooltip.buy.SceneObject.SetActive(true);
        tooltip.buy.timer.Whole.SetActive(false);
        tooltip.buy.button.Button.Text = L10nManager.Localize("UI_BUY");
        tooltip.buy.button.Ask(new Cost("icon/coin", 4200));
    }

    private static void Selling(ItemTooltip tooltip)
    {
        Market(tooltip);
        tooltip.sell.SceneObject.SetActive(true);
        tooltip.sell.timer.Whole.SetActive(false);
        (tooltip.sell.retrieveButton.Button.Text, tooltip.sell.registerButton.Button.Text) =
            (L10nManager.Localize("UI_RETRIEVE"), L10nManager.Localize("UI_REREGISTER"));
        tooltip.sell.retrieveButton.Ask(new Cost("icon/sap", 5));
        tooltip.sell.registerButton.Ask(new Cost("icon/sap", 5));
    }

    private static void Wearing(ItemTooltip tooltip) => tooltip.detail.expText.Whole.SetActive(true);

    private static void Eating(ItemTooltip tooltip)
    {
        var detail = tooltip.detail;
        detail.itemName.Text = $"<#b98cff>{Goods.Name(Potion)}";
        detail.itemView.baseItemView.Put(Potion, 3);
        (detail.iconArea.gradeText.Text, detail.iconArea.subTypeText.Text, detail.iconArea.countText.Text) =
            ($"<#b98cff>{L10nManager.Localize("UI_ITEM_GRADE_3")}", $"<#b98cff>{ItemSubType.Food.GetLocalizedString()}", "3");
        Hide(
            detail.iconArea.combatPowerObject, detail.iconArea.elementalTypeObject, detail.optionSpacer, detail.optionAreaRoot,
            detail.descriptionArea.crystalSceneObject, detail.expText.Whole, tooltip.enhancementButton.SceneObject);
        detail.iconArea.countObject.SetActive(true);
        Show(detail.statViewList, (StatType.HP, "1,240", 0), (StatType.SPD, "18", 0));
        detail.descriptionArea.itemDescriptionText.Text = L10nManager.Localize($"ITEM_DESCRIPTION_{Potion}");
        detail.descriptionArea.levelLimitText.Text = L10nManager.Localize("UI_REQUIRED_LEVEL", 40);
        tooltip.submitButton.Text = L10nManager.Localize("UI_SELL");
    }

    private static void Looking(ItemTooltip tooltip)
    {
        var detail = tooltip.detail;
        detail.itemName.Text = $"<#5fb4ff>{Goods.Name(Sap)}";
        detail.itemView.baseItemView.Put(Sap, 12);
        (detail.iconArea.gradeText.Text, detail.iconArea.subTypeText.Text, detail.iconArea.countText.Text) =
            (L10nManager.Localize("UI_ITEM_GRADE_2"), ItemType.Material.GetLocalizedString(), "12");
        Hide(
            detail.iconArea.combatPowerObject, detail.iconArea.elementalTypeObject, detail.StatPaper,
            detail.descriptionArea.crystalSceneObject, detail.descriptionArea.levelLimitSceneObject);
        Hide(detail.expText.Whole, tooltip.submitButtonContainer);
        detail.iconArea.countObject.SetActive(true);
        detail.descriptionArea.itemDescriptionText.Text = L10nManager.Localize($"ITEM_DESCRIPTION_{Sap}");
        tooltip.acquisitionGroup.SetActive(true);
        foreach (var (sign, icon, name) in tooltip.acquisitionPlaceButtons.Zip(["icon/battle", "icon/gift", "icon/coin", "icon/lantern"],
            [
                $"{L10nManager.Localize("WORLD_NAME_HARD_SVARTALFHEIM")} 42", $"{L10nManager.Localize("EVENT_DUNGEON_NAME_10040001")} 7",
                L10nManager.Localize("UI_MARKET"), L10nManager.Localize("UI_MENU_PATROL"),
            ]))
        {
            (sign.Icon.Sprite, sign.Label.Text) = (Assets.Load<Sprite>(icon), name);
        }
    }

    private static void Market(ItemTooltip tooltip) => Hide(tooltip.submitButtonContainer, tooltip.detail.expText.Whole);

    private static void Show(IReadOnlyList<FactLine> lines, params ReadOnlySpan<(StatType Stat, string Value, int Stars)> facts)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].SceneObject.SetActive(i < facts.Length);
            if (i < facts.Length)
            {
                (lines[i].Name.Text, lines[i].Value.Text, lines[i].Stars.Value) =
                    (facts[i].Stat.GetAcronym(), facts[i].Value, facts[i].Stars);
            }
        }
    }
}
