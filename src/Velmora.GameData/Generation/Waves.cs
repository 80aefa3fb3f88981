namespace Velmora.GameData.Generation;

using Velmora.GameData.Design;

/// <summary>Who stands in the waves of a fight.</summary>
internal static class Waves
{
    /// <summary>Three waves of a land's own monsters. The last one ends with the elite, or with a boss.</summary>
    public static IEnumerable<object[]> Of(Land land, int number, int level, int size, bool middleBoss, bool lastBoss)
    {
        for (var wave = 1; wave <= 3; wave++)
        {
            var leader = wave < 3 ? -1 : lastBoss ? 7 : middleBoss ? 6 : 5;
            yield return [wave, Line(land, number + wave, level, size, leader)];
        }
    }

    /// <summary>Up to two kinds of regular monsters and their leader; new kinds join as the number grows.</summary>
    public static object[] Line(Land land, int number, int level, int size, int leader)
    {
        var kinds = Math.Min(5, 2 + (number / 7));
        var first = number % kinds;
        var second = (first + 1) % kinds;
        var regular = leader < 0 ? size : size - 1;
        List<(int Id, int Count)> groups = [(land.Monster(first), (regular + 1) / 2), (land.Monster(second), regular / 2)];
        if (leader >= 0)
        {
            groups.Add((land.Monster(leader), 1));
        }

        groups.RemoveAll(group => group.Count == 0);
        object[] cells = [.. groups.SelectMany(group => new object[] { group.Id, level, group.Count })];
        return [.. cells, .. Enumerable.Repeat<object>(0, 12 - cells.Length), leader >= 6 ? 1 : 0];
    }
}
