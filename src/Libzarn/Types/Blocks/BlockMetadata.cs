namespace Libzarn.Types.Blocks;

public class BlockMetadata
{
    public const int CurrentProtocolVersion = EvidenceProtocolVersion;

    public const int TransferFixProtocolVersion = 1;

    public const int SignatureProtocolVersion = 2;

    public const int TransactionOrderingFixProtocolVersion = 3;

    public const int PBFTProtocolVersion = 4;

    public const int WorldStateProtocolVersion = 5;

    public const int ValidatorSetAccountProtocolVersion = 6;

    public const int CurrencyAccountProtocolVersion = 7;

    public const int SlothProtocolVersion = 8;

    public const int EvidenceProtocolVersion = 9;
}
