namespace Velmora.State;

using System.Numerics;
using System.Security.Cryptography;
using Libzarn.Common;
using Libzarn.Crypto;

public static class LocalLayerModifier
{
    public static void ModifyAgentGold(BigInteger amount) => _ = amount;

    public static void RemoveItems(Address avatar, IReadOnlyList<(HashDigest<SHA256> Id, int Count)> items) => _ = (avatar, items);

    public static void AddItems(Address avatar, IReadOnlyList<(HashDigest<SHA256> Id, int Count)> items) => _ = (avatar, items);

    public static void AddNewAttachmentMail(Address avatar, Guid mailId) => _ = (avatar, mailId);
}
