namespace Velmora.Model.EnumType;

public enum RuneType
{
    Stat = 1,
    Skill = 2,
}

/// <summary>The unlock group of a rune slot: <see cref="Default"/> slots are open from the start.</summary>
public enum RuneSlotType
{
    Default = 1,
    Qmz = 2,
    Stake = 3,
    Crystal = 4,
}
