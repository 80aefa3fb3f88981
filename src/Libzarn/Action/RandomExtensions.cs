namespace Libzarn.Action;

public static class RandomExtensions
{
    /// <summary>Draws a version 4 identifier, so that all nodes give a new item the same one.</summary>
    public static Guid GenerateRandomGuid(this IRandom random)
    {
        var bytes = new byte[16];
        random.NextBytes(bytes);
        bytes[7] = (byte)((bytes[7] & 0x0f) | 0x40);
        bytes[8] = (byte)((bytes[8] & 0x3f) | 0x80);
        return new Guid(bytes, bigEndian: false);
    }
}
