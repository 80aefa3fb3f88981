namespace Velmora.Module.ValidatorDelegation;

using System.Diagnostics.CodeAnalysis;
using Libzarn.Crypto;
using Tagvex.Types;
using Velmora.Action;
using Velmora.Delegation;
using Velmora.ValidatorDelegation;

public static class ValidatorListModule
{
    /// <summary>Unlike the repository's own, it refuses a world that has no list.</summary>
    public static ValidatorList GetValidatorList(ValidatorRepository repository) =>
        repository.TryGetValidatorList(out var validatorList)
            ? validatorList
            : throw new FailedLoadStateException("There is no such validator list");

    public static bool TryGetValidatorList(
        this ValidatorRepository repository, [NotNullWhen(true)] out ValidatorList? validatorList) =>
        TryRead(repository, ValidatorList.Address, stored => new ValidatorList(stored), out validatorList);

    public static ProposerInfo GetProposerInfo(this ValidatorRepository repository) =>
        repository.TryGetProposerInfo(ProposerInfo.Address, out var proposerInfo)
            ? proposerInfo
            : throw new FailedLoadStateException("There is no such proposer info");

    public static bool TryGetProposerInfo(
        this ValidatorRepository repository, Address address, [NotNullWhen(true)] out ProposerInfo? proposerInfo) =>
        TryRead(repository, address, stored => new ProposerInfo(stored), out proposerInfo);

    public static ValidatorRepository SetProposerInfo(this ValidatorRepository repository, ProposerInfo proposerInfo)
    {
        repository.Write(Addresses.ValidatorList, ProposerInfo.Address, proposerInfo.Encoded);
        return repository;
    }

    private static bool TryRead<T>(
        ValidatorRepository repository, Address address, Func<List, T> read, [NotNullWhen(true)] out T? record)
        where T : class => LookUp.TryGet(
            () => repository.Read(Addresses.ValidatorList, address) is List stored ? read(stored) : null,
            out record);
}
