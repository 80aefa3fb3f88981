namespace Velmora.GameData.Checks;

using Velmora.GameData.Generation;

/// <summary>The lines of <c>Piece.cs</c>, from which all tables of equipment are made.</summary>
public static class PieceRules
{
    public static IEnumerable<Finding> Run(IEnumerable<Piece> pieces)
    {
        HashSet<int> ids = [];
        Dictionary<int, int> recipes = [];
        foreach (var piece in pieces)
        {
            var start = 1000 + (10 * piece.Type) + piece.Grade;
            var fault = !ids.Add(piece.Id) ? "stands twice: each piece has an id of its own"
                : piece.Type is < 1 or > 7 ? $"has type {piece.Type}: types are 1 to 7"
                : piece.Kind is not (PieceKind.Starting or PieceKind.Custom) && piece.Id / 10000 != start
                    ? $"has type {piece.Type} and grade {piece.Grade}: its id must begin with {start}"
                : piece.Stage is < 1 or > WorldTables.LastOrdinaryStage
                    ? $"has stage {piece.Stage}: stages are 1 to {WorldTables.LastOrdinaryStage}"
                : piece.RecipeId > 0 && !recipes.TryAdd(piece.RecipeId, piece.Id)
                    ? $"has recipe {piece.RecipeId}, which makes {recipes[piece.RecipeId]}: take a free number from 151 to 400"
                : null;
            if (fault is not null)
            {
                yield return new("Piece.cs", 0, "", $"{piece.Id} {fault}");
            }
        }
    }
}
