namespace Velmora.Client.Tests;

using Velmora.UI;

public class ReopeningTests
{
    private const int Times = 3;

    /// <summary>Windows are kept and shown again: whatever they do then, they do a thousand times in an evening.</summary>
    [Fact]
    public void A_window_that_is_opened_again_and_again_leaves_nothing_more_behind()
    {
        using var game = new TestGame();
        game.ChooseHero(clearedStage: 60);
        game.Host.ExpectError(string.Empty); // some ask services that are not there
        List<string> faults = [];
        foreach (var type in typeof(Widget).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Widget)) && !type.IsAbstract))
        {
            Open(type, Times);
            var early = game.Host.Counts;
            Open(type, Times);
            var late = game.Host.Counts;
            if (Math.Max(
                Math.Max(late.Objects - early.Objects, late.Subscriptions - early.Subscriptions),
                Math.Max(late.Motions - early.Motions, late.Routines - early.Routines))
                >= Times)
            {
                faults.Add($"{type.Name}: {early}, and then {late}.");
            }
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults));

        void Open(Type type, int times)
        {
            for (var i = 0; i < times; i++)
            {
                var window = Everything.Window(type);
                window.Show();
                game.Host.Advance(0.7);
                window.Close(ignoreCloseAnimation: true);
                window.SceneObject.SetActive(false);
                game.Host.Step(2);
            }
        }
    }
}
