namespace Libzarn.Tests.Crypto;

using System.Text;
using Libzarn.Crypto;

public class KeyTests
{
    [Fact]
    public void Signatures_are_the_same_each_time_and_prove_the_message()
    {
        var message = Encoding.UTF8.GetBytes("a move");
        var signature = Sample.Key1.Sign(message);

        Assert.Equal(signature, Sample.Key1.Sign(message));
        Assert.True(Sample.Key1.PublicKey.Verify(message, signature));
        Assert.False(Sample.Key2.PublicKey.Verify(message, signature));
        Assert.False(Sample.Key1.PublicKey.Verify(message, []));
        Assert.False(Sample.Key1.PublicKey.Verify(message, message));
    }

    [Theory]
    [InlineData("")]
    [InlineData("for your eyes")]
    public void Only_the_receiver_reads_a_message_and_any_change_is_noticed(string text)
    {
        var message = Encoding.UTF8.GetBytes(text);
        var ciphertext = Sample.Key1.PublicKey.Encrypt(message);

        Assert.Equal(message, Sample.Key1.Decrypt(ciphertext));
        Assert.Throws<InvalidCiphertextException>(() => Sample.Key2.Decrypt(ciphertext));
        Assert.Throws<InvalidCiphertextException>(() => Sample.Key1.Decrypt(ciphertext[..40]));
        for (var i = 0; i < ciphertext.Length; i++)
        {
            byte[] changed = [.. ciphertext];
            changed[i] ^= 1;
            Assert.Throws<InvalidCiphertextException>(() => Sample.Key1.Decrypt(changed));
        }
    }

    [Fact]
    public void Bytes_that_are_no_key_are_refused()
    {
        const string order = "fffffffffffffffffffffffffffffffebaaedce6af48a03bbfd25e8cd0364141";

        Assert.Contains("zero", Assert.Throws<ArgumentException>(() => new PrivateKey(new byte[32])).Message, StringComparison.Ordinal);
        Assert.Throws<ArgumentOutOfRangeException>(() => new PrivateKey(Enumerable.Repeat((byte)1, 33).ToArray()));
        Assert.Throws<ArgumentException>(() => PrivateKey.FromString(order));
        Assert.ThrowsAny<ArgumentException>(() => new PublicKey(new byte[33]));
        Assert.ThrowsAny<ArgumentException>(() => new PublicKey(new byte[5]));
    }

}
