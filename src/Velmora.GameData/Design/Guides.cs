namespace Velmora.GameData.Design;

/// <summary>
/// One thing that the tutorial shows and says. Steps of a chain follow each other; the check point is where the tutorial goes on
/// after a restart: a step, or below 0 the stage whose tutorial is over. A picture shows what the words are about.
/// </summary>
public sealed record TutorialStep(
    string Chain, int Id, int CheckPoint, string Target, string Action, string Arrow, string Mood, string Text, string Picture)
{
    public string Key => $"TUTORIAL_{Id}";
}

/// <summary>A line during a fight: after so many cleared waves of a stage, or right after another line.</summary>
public sealed record BattleHint(int Id, int Stage, int ClearedWaves, int Next, string Text)
{
    public string Key => $"BATTLE_HINT_{Id}";
}

/// <summary>A page of a help topic. Its picture is that of an item.</summary>
public sealed record HelpPage(int Topic, int Number, string Title, int Item, string[] Lines)
{
    public string TitleKey => $"HELP_{Topic}_{Number}_TITLE";

    public IEnumerable<(string Key, string Text)> Texts => Lines.Select((line, i) => ($"HELP_{Topic}_{Number}_{i + 1}", line));
}
