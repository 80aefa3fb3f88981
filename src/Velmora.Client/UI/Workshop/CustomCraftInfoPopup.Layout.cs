namespace Velmora.UI;

using Velmora.Engine;
using static CraftSheets;

public sealed partial class CustomCraftInfoPopup
{
    private const int MostStats = 4;

    [Template("UI/Prefabs/UI_CustomCraftInfoPopup")]
    private static SceneObject Create() => Sheet("UI_CustomCraftInfoPopup", "UI_WORKSHOP_CUSTOM_CRAFT", 414, (box, close) =>
    {
        var tabs = box.WordTabs(At.Across(44, 46, 100, 100), "UI_WORKSHOP_STATS", "UI_WORKSHOP_SKILLS");
        var mixes = box.Add("Stats", At.Fill());
        var spells = box.Add("Skills", At.Fill());
        tabs[0].OnObject = mixes.SceneObject;
        tabs[1].OnObject = spells.SceneObject;
        var stats = List(mixes, 122);
        var skills = List(spells, 122);
        Head(mixes, 98, "UI_WORKSHOP_MIX", "UI_WORKSHOP_AT_BEST");
        Head(spells, 98, "UI_WORKSHOP_SKILLS", "UI_CHANCE");
        return new CustomCraftInfoPopup
        {
            CloseButton = close,
            StatTabButton = tabs[0],
            SkillTabButton = tabs[1],
            StatScroll = stats.With(new CustomCraftStatScroll { CellTemplate = () => Stat(stats) }),
            SkillScroll = skills.With(new CustomCraftSkillScroll { CellTemplate = () => Skill(skills) }),
            SkillPositionTooltip = box.Tooltip(),
        };
    });

    private static CustomCraftStatCell Stat(Box list)
    {
        var line = Strip(list);
        var mix = line.Add("Mix", At.Left(16, 240, 34, 1));
        return line.With(new CustomCraftStatCell
        {
            Mix = [.. Enumerable.Range(0, MostStats).Select(_ => Part(mix))],
            SubStatTotalText = line.Label(At.Fill(272, 0, 20, 2), Look.Body.At(16).To(Align.MiddleRight)),
        });
    }

    private static CustomCraftStatCell.Share Part(Box mix)
    {
        var cloth = mix.Add(new Image { TakesHits = false }, At.Fill(), null, null);
        return new(cloth, new Box(cloth.SceneObject).Label(At.Fill(3, 0, 3, 2), Look.OnDye.At(15)));
    }

    private static CustomCraftSkillCell Skill(Box list)
    {
        var line = Strip(list);
        return line.With(new CustomCraftSkillCell
        {
            NameText = line.Label(At.Fill(20, 0, 170, 2), Look.Heading.At(17)),
            RatioText = line.Label(At.Fill(280, 0, 70, 2), Look.Value.At(18).To(Align.MiddleRight)),
            DetailButton = line.RoundButton(At.Right(10, 42, 42), "icon/scroll"),
        });
    }
}
