/*
 * Holds the tutorial steps against the windows they speak of, and the stored checkpoint against
 * the stage the hero has won. The first test builds the windows by reflection and looks up each
 * step's target and action among them. The second needs only the preference and a stage number.
 */
namespace Velmora.Client.Tests;

using Velmora.Engine;
using Velmora.UI;

/// <summary>The guide and all that he can point at.</summary>
public sealed class GuideTests
{
    private const string CheckPoint = "Tutorial_Check_Point_-1";

    [Fact]
    public void Every_step_finds_what_it_names()
    {
        using var game = new TestGame().WithHero();
        var find = typeof(Widget).GetMethod(nameof(Widget.Find))!;
        // The window types are known only at run time, so the generic Find is closed over each by
        // reflection. Abstract widgets and those without a template are left out.
        var windows = typeof(Widget).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Widget)) && !type.IsAbstract && Templates.Contains($"UI/Prefabs/UI_{type.Name}"))
            .Select(type => (Widget)find.MakeGenericMethod(type).Invoke(null, null)!).ToArray();
        var targets = windows.SelectMany(window => window.tutorialTargets).ToArray();
        // Two targets of one type would make SingleOrDefault below throw, so duplicates are
        // reported here by type first.
        Assert.Equal([], targets.GroupBy(target => target.type).Where(group => group.Count() > 1).Select(group => group.Key));
        Assert.All(TutorialStep.All.Values.Select(step => step.Data), step =>
        {
            var target = targets.SingleOrDefault(target => target.type == step.TargetType);
            Assert.True(target is not null || step.TargetType == TutorialTargetType.None, $"Nothing is {step.TargetType}.");
            Assert.True(
                step.ActionType == TutorialActionType.None || target?.Control is not null || windows.Any(window => TutorialController.MethodOf(window, step.ActionType) is not null),
                $"Nobody does {step.ActionType}.");
        });
    }

    /// <summary>
    /// A stored value equal to the negated stage gives 0 (-5 at 5, -10 at 10), while -7 at stage 10
    /// still gives 100000.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1)]
    [InlineData(-1, 0, 0)]
    [InlineData(70000, 15, 70000)]
    [InlineData(0, 5, 50000)]
    [InlineData(-5, 5, 0)]
    [InlineData(0, 6, 0)]
    [InlineData(-7, 10, 100000)]
    [InlineData(-10, 10, 0)]
    [InlineData(101000, 10, 100000)]
    public void He_knows_how_far_each_hero_has_come(int stored, int clearedStage, int due)
    {
        using var game = new TestGame().WithHero();
        EngineHost.Current.Services.Preferences.Set(CheckPoint, stored);
        Assert.Equal(due, TutorialController.DueAfter(clearedStage));
    }
}
