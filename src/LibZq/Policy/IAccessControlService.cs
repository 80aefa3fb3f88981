namespace Velmora.Policy;

using Libzarn.Crypto;

/// <summary>Whoever runs a node may say how many transactions it takes from whom.</summary>
public interface IAccessControlService
{
    /// <summary>Absent when there is no rule for the signer; 0 to refuse them all.</summary>
    Task<int?> GetTxQuotaAsync(Address address);
}
