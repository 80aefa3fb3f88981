namespace Velmora.State;

using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using R3;
using Velmora.Engine;
using Velmora.Model.State;

/// <summary>The pets of the chosen hero, and which of them are busy with an action that is under way.</summary>
public sealed class PetStates
{
    private readonly ConcurrentDictionary<int, PetState?> _pets = new();
    private readonly ConcurrentDictionary<int, bool> _locked = new();
    private readonly Subject<PetStates> _changed = new();

    /// <summary>Tells the pets anew after every change.</summary>
    public Observable<PetStates> PetStatesSubject => _changed.OnMain();

    public bool TryGetPetState(int petId, [NotNullWhen(true)] out PetState? petState) =>
        _pets.TryGetValue(petId, out petState) && petState is not null;

    public PetState? GetPetState(int petId) => _pets.GetValueOrDefault(petId);

    /// <summary>An entry for each pet of the tables; null where the hero does not have the pet.</summary>
    public List<PetState?> GetPetStatesAll() => [.. _pets.Values];

    public void UpdatePetState(int petId, PetState? petState)
    {
        _pets[petId] = petState;
        UnlockPet(petId);
    }

    public void LockPetTemporarily(int? petId)
    {
        if (petId is { } id)
        {
            _locked[id] = true;
            _changed.OnNext(this);
        }
    }

    public void UnlockPet(int petId)
    {
        _locked.TryRemove(petId, out _);
        _changed.OnNext(this);
    }

    public bool IsLocked(int petId) => _locked.ContainsKey(petId);
}
