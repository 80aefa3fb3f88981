namespace Velmora.UI;

using Velmora.Engine;
using static CraftSheets;

public sealed partial class CustomCraftInfoPopup
{
    [Template("UI/Prefabs/UI_CustomCraftInfoPopup")]
    private static SceneObject Create() => Sheet("UI_CustomCraftInfoPopup", "UI_WORKSHOP_CUSTOM_CRAFT", 414, (box, close) =>
    {
        var tabs = box.WordTabs(At.Across(44, 46, 100, 100), string.Empty, string.Empty);
        tabs[0].Label.Says("UI_WORKSHOP_STATS");
        tabs[1].Label.Says("UI_WORKSHOP_SKILLS");
        var (stats, skills) = (List(box, 106), List(box, 106));
        (tabs[0].OnObject, tabs[1].OnObject) = (stats.Rect.Parent!.SceneObject, skills.Rect.Parent!.SceneObject);
        return new CustomCraftInfoPopup
        {
            closeButton = close,
            statTabButton = tabs[0],
            skillTabButton = tabs[1],
            statScroll = stats.With(new CustomCraftStatScroll { cellTemplate = () => Stat(stats) }),
            skillScroll = skills.With(new CustomCraftSkillScroll { cellTemplate = () => Skill(skills) }),
            skillPositionTooltip = box.Tooltip(),
        };
    });

    private static CustomCraftStatCell Stat(Box list)
    {
        var line = Strip(list);
        return line.With(new CustomCraftStatCell
        {
            compositionText = line.Label(At.Fill(20, 0, 170, 2), Look.Heading.At(17)),
            subStatTotalText = line.Label(At.Fill(280, 0, 20, 2), Look.Body.At(16).To(Align.MiddleRight)),
        });
    }

    private static CustomCraftSkillCell Skill(Box list)
    {
        var line = Strip(list);
        return line.With(new CustomCraftSkillCell
        {
            nameText = line.Label(At.Fill(20, 0, 170, 2), Look.Heading.At(17)),
            ratioText = line.Label(At.Fill(280, 0, 70, 2), Look.Value.At(18).To(Align.MiddleRight)),
            detailButton = line.RoundButton(At.Right(10, 42, 42), "icon/scroll"),
        });
    }
}
