namespace Velmora.Model.Buff;

using Velmora.Model.Skill;

/// <summary>What every buff has. A fighter holds one buff of a group at most.</summary>
public readonly record struct BuffInfo(int Id, int GroupId, int Chance, int Duration, SkillTargetType SkillTargetType);
