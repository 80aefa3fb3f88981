namespace Velmora.Action;

using System.Collections.Immutable;
using Libzarn.Action;

public interface ICreateOrReplaceAvatar : IAction
{
    int AvatarIndex { get; }

    string Name { get; }

    int Hair { get; }

    int Lens { get; }

    int Ear { get; }

    int Tail { get; }

    int Level { get; }

    ImmutableArray<(int Id, int Level)> Equipments { get; }

    ImmutableArray<(int Id, int Count)> Foods { get; }

    ImmutableArray<int> CostumeIds { get; }

    ImmutableArray<(int Id, int Level)> Runes { get; }

    (int StageId, ImmutableArray<int> BuffIds)? CrystalRandomBuff { get; }
}
