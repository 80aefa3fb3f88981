namespace Velmora.Action;

using System.Collections.Immutable;

public static class CreateOrReplaceAvatarFactory
{
    /// <summary>The action, or why no character can be like that.</summary>
    public static (Exception? Exception, ICreateOrReplaceAvatar? Result) TryGetByBlockIndex(
        int avatarIndex,
        string name,
        (int Hair, int Lens, int Ear, int Tail) looks,
        int level,
        IEnumerable<(int Id, int Level)>? equipments = null,
        IEnumerable<(int Id, int Count)>? foods = null,
        IEnumerable<int>? costumeIds = null,
        IEnumerable<(int Id, int Level)>? runes = null,
        (int StageId, ImmutableArray<int> BuffIds)? crystalRandomBuff = null)
    {
        try
        {
            return (null, new CreateOrReplaceAvatar(
                avatarIndex, name, looks, level, equipments, foods, costumeIds, runes, crystalRandomBuff));
        }
        catch (ArgumentException e)
        {
            return (e, null);
        }
    }
}
