/*
 * Carries the slot index, four looks and name of a new avatar.
 */
namespace LibZq.Abstractions;

public interface ICreateAvatarV2
{
    int Index { get; }

    int Hair { get; }

    int Lens { get; }

    int Ear { get; }

    int Tail { get; }

    string Name { get; }
}
