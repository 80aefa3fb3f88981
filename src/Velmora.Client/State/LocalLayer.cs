namespace Velmora.State;

using Libzarn.Crypto;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.State.Modifiers;

/// <summary>The player's unconfirmed changes of the chosen hero, laid over whatever is read from the chain. For any thread.</summary>
public sealed class LocalLayer
{
    private readonly Lock _lock = new();
    private readonly List<AvatarStateModifier> _modifiers = [];
    private Address? _avatarAddress;

    public static LocalLayer Instance => Game.instance.LocalLayer;

    /// <summary>With another hero, the changes of the last one are forgotten.</summary>
    public void InitializeCurrentAvatarState(AvatarState? avatarState)
    {
        lock (_lock)
        {
            if (_avatarAddress != avatarState?.address)
            {
                _avatarAddress = avatarState?.address;
                _modifiers.Clear();
            }
        }
    }

    /// <summary>Changes the given record, once: what is gone would go a second time.</summary>
    public AvatarState Modify(AvatarState avatarState)
    {
        lock (_lock)
        {
            if (avatarState.address == _avatarAddress)
            {
                _modifiers.ForEach(modifier => modifier.Modify(avatarState));
            }
        }

        return avatarState;
    }

    /// <summary>Things add up; a mark is there or not.</summary>
    internal void Add(AvatarStateModifier modifier)
    {
        lock (_lock)
        {
            if (modifier is InventoryModifier || !_modifiers.Contains(modifier))
            {
                _modifiers.Add(modifier);
            }
        }
    }

    internal void Remove(AvatarStateModifier modifier)
    {
        lock (_lock)
        {
            _modifiers.Remove(modifier);
        }
    }
}
