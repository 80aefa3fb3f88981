/*
 * Failures of custom crafting: too little friendship, or an icon that only a random draw may give.
 */
namespace Velmora.Action;

public class NotEnoughRelationshipException(string message) : Exception(message);

public class RandomOnlyIconException : Exception
{
    public RandomOnlyIconException(string message) : base(message)
    {
    }

    public RandomOnlyIconException(int iconId) : base($"{iconId} only can be made with random selection.")
    {
    }
}
