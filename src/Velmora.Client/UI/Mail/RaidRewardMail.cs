namespace Velmora.UI.Model;

using Velmora.Model.Mail;

/// <summary>What a season of the world boss has brought. The chain knows no such letter.</summary>
public sealed class RaidRewardMail(long blockIndex, Guid id, long requiredBlockIndex, string currencyName, long amount, int raidId) : Mail(blockIndex, id, requiredBlockIndex)
{
    public string CurrencyName => currencyName;

    public long Amount => amount;

    public int RaidId => raidId;

    /// <summary>Only the box of letters knows it, and opens it as news.</summary>
    public override void Read(IMail mail)
    {
    }
}
