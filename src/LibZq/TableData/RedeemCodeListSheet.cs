namespace Velmora.TableData;

using Libzarn.Common;
using Libzarn.Crypto;
using Tagvex.Types;
using static Velmora.TableData.TableExtensions;

/// <summary>The public keys of redeem codes. A code is its private key, which is written down nowhere here.</summary>
public class RedeemCodeListSheet() : Sheet<int, RedeemCodeListSheet.Row>(nameof(RedeemCodeListSheet))
{
    public class Row : IdRow
    {
        public int RewardId { get; private set; }

        public Binary PublicKeyBinary { get; private set; }

        public PublicKey PublicKey => new(PublicKeyBinary.ByteArray);

        public override void Set(IReadOnlyList<string> fields)
        {
            base.Set(fields);
            RewardId = ParseInt(fields[1]);
            PublicKeyBinary = new(ByteUtil.ParseHex(fields[2]));
        }
    }
}
