namespace Velmora.Tools.Gallery.Views;

using Velmora.Game;
using Velmora.Tools.Worlds;
using Velmora.UI;
using static Velmora.UI.Widget;

internal static class TutorialViews
{
    private const int WordsAboutThing = 50006;

    public static IEnumerable<View> All =>
    [
        new("town-guide", Hero.Young, g => PointInVillage(g, TutorialTargetType.CombinationButton), Seconds: 3),
        new("town-guide-wide", Hero.Young, g => PointInVillage(g, TutorialTargetType.CombinationButton), Seconds: 3) { Size = View.Wide },
        new("town-guide-battle", Hero.Young, g => PointInVillage(g, TutorialTargetType.HackAndSlashButton), Seconds: 3),
        new("town-guide-workshop", Hero.Young, _ =>
        {
            Find<CombinationMain>().Show();
            PointAt(TutorialTargetType.SummonEnteringButton);
        }, Seconds: 3),
        new("town-guide-thing", Hero.Young, _ => TutorialController.Instance.Play(WordsAboutThing), Seconds: 5),
    ];

    private static void PointInVillage(Ground ground, TutorialTargetType part)
    {
        Lobby.Enter();
        ground.Host.Advance(2);
        PointAt(part);
    }

    private static void PointAt(TutorialTargetType part) =>
        TutorialController.Instance.Play(Scenario.All.Values.First(step => step.Data.TargetType == part).Id);
}
