namespace Velmora.UI;

using Velmora.Engine;
using static Velmora.UI.AvatarInformationLayout;

public sealed partial class InfiniteTowerPreparation
{
    [Template("UI/Prefabs/UI_InfiniteTowerPreparation")]
    private static SceneObject Create() => Kit.Screen("UI_InfiniteTowerPreparation", "place/heights", page =>
    {
        page.Image(At.Bottom(-184, 580, 299, 46), "tower/floor");
        var close = page.Header(out var name);
        var information = page.AvatarInformation();
        var scroll = page.Board(At.TopRight(Margin, 228, Width, 300)).Scroll(At.Fill(10, 5, 10, 4), out var rules, 3);
        var enemies = rules.Add("Enemies", At.Size(Width - 20, 52)).Enemies();
        var battle = rules.Rules(At.Size(Width - 20, 0), isFlat: true);
        var buffs = rules.Effects(At.Size(Width - 20, 0), air: 5);
        var (start, block) = Start(page, "UI_INFINITETOWER_BLOCKED");
        return new InfiniteTowerPreparation
        {
            Information = information,
            CloseButton = close,
            FloorInfoText = name,
            Enemies = enemies,
            StartButton = start,
            BlockStartingTextObject = block,
            CoverToBlockClick = page.Add("Cover", At.Fill(), new Image { Colour = Colour.Clear }).SceneObject,
            BattleConditionView = battle,
            BuffConditionView = buffs,
            RulesScroll = scroll,
        };
    });
}
