/*
 * Names quest kinds and events; the number of Complete is a key in event maps.
 */
namespace Velmora.Model.Quest;

public enum QuestType
{
    Adventure = 0,
    Obtain = 1,
    Craft = 2,
    Exchange = 3,
}

public enum QuestEventType
{
    Create = 0,
    Enhancement = 1,
    Level = 2,
    Die = 3,
    Complete = 4,
    Equipment = 5,
    Consumable = 6,
}
