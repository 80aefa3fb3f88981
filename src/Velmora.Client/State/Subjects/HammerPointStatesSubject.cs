namespace Velmora.State.Subjects;

using R3;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>The points that the chosen hero has gathered for a recipe.</summary>
public static class HammerPointStatesSubject
{
    private static readonly RunLocal<Subject<(int RecipeId, HammerPointState State)>> Changed = new(() => new());

    public static Observable<(int RecipeId, HammerPointState State)> HammerPoint => Changed.Value.OnMain();

    internal static void OnNext(int recipeId, HammerPointState state) => Changed.Value.OnNext((recipeId, state));
}
