namespace Velmora.UI.Model;

using Velmora.Model.Mail;

/// <summary>What a season of the world boss has brought. The chain knows no such letter, and no screen writes one yet:
/// it waits for whoever hands it to <see cref="State.LocalMailHelper.Add"/>.</summary>
public sealed class RaidRewardMail(long blockIndex, Guid id, long requiredBlockIndex, string currencyName, long amount, int raidId) : Mail(
    blockIndex, id, requiredBlockIndex)
{
    public string CurrencyName => currencyName;

    public long Amount => amount;

    public int RaidId => raidId;

    /// <summary>Opened as news by the mail window, which alone knows this kind.</summary>
    public override void Read(IMail mail)
    {
    }
}
