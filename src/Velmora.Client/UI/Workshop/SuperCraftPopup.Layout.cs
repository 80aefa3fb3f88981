namespace Velmora.UI;

using Velmora.Engine;

public sealed partial class SuperCraftPopup
{
    public override IReadOnlyList<TutorialTarget> TutorialTargets =>
        [new(TutorialTargetType.CombineEquipmentSuperCraftPopupClose, Cross)];

    [Template("UI/Prefabs/UI_SuperCraftPopup")]
    private static SceneObject Create() => Kit.Popup("UI_SuperCraftPopup", 480, 488, box =>
    {
        box.Rays(At.Top(-36, 300, 300));
        box.Image(At.Top(36, 150, 150), "icon/strike/great");
        box.Banner("UI_WORKSHOP_SUPER_CRAFT", width: 270);
        var normal = box.WordTabs(At.Across(196, 44, 76, 76), "UI_WORKSHOP_RECIPE_PLAIN", "UI_WORKSHOP_RECIPE_FINE");
        var paper = box.Parchment(At.Across(256, 112, 40, 40));
        var skill = paper.Add("Skill", At.Fill());
        var none = paper.Add("None", At.Fill());
        none.Text(At.Fill(20), Look.Paper, "UI_WORKSHOP_CHOOSE_WAY");
        none.SceneObject.SetActive(false);
        return new SuperCraftPopup
        {
            SuperCraftButton = box.CostButton(At.Bottom(26, 320, 66)).Named("UI_WORKSHOP_CRAFT"),
            SkillTextGroupParent = skill.SceneObject,
            SkillName = skill.Label(At.Across(14, 32, 14, 14), Look.PaperTitle.At(22).To(Align.MiddleCenter)),
            SkillPowerText = skill.Label(At.Fill(14, 54, 204, 20), Look.PaperValue.At(18).To(Align.MiddleCenter)),
            SkillChanceText = skill.Label(At.Fill(204, 54, 14, 20), Look.PaperValue.At(18).To(Align.MiddleCenter)),
            NoneRecipeTextParent = none.SceneObject,
            NormalRecipeTabGroup = normal[0].Group!.SceneObject,
            BasicRecipeTab = normal[0],
            PremiumRecipeTab = normal[1],
            LegendaryRecipeTabGroup = box.SkillTabs(At.Across(196, 44, 40, 40)),
        };
    });
}
