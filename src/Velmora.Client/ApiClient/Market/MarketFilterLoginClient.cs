namespace Velmora.ApiClient.Market;

using System.Buffers.Text;
using System.Formats.Asn1;
using System.Net;
using System.Net.Http.Headers;
using System.Numerics;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

/// <summary>Signs the player in to the web page with filters of his own for the market. Nothing of it is kept or logged.</summary>
/// <param name="baseUrl">Without a slash at its end.</param>
public sealed partial class MarketFilterLoginClient(
    string baseUrl, HttpMessageHandler? handler = null, Func<long>? now = null) : IDisposable
{
    private const string Purpose = "market-filters-login";
    private const string Header = """{"alg":"ES256K","typ":"JWT"}""";
    private const int MostBytes = 4096;
    private const int HandoffLife = 30;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(12);
    private static readonly UTF8Encoding StrictUtf8 = new(false, throwOnInvalidBytes: true);

    private readonly HttpClient _http =
        new(handler ?? new SocketsHttpHandler { AllowAutoRedirect = false, UseCookies = false }) { Timeout = Patience };
    private readonly Func<long> _now = now ?? (() => DateTimeOffset.UtcNow.ToUnixTimeSeconds());
    private int _busy;

    /// <summary>
    /// Gives the address to open in the browser. It is only for the player who began, and who still plays the same hero at the end.
    /// </summary>
    /// <param name="sign">Gives the signature that the account's key makes over the digest of the bytes.</param>
    /// <exception cref="InvalidOperationException">The service, or the player, is not who he seemed to be.</exception>
    public async Task<string> LoginAsync(Identity identity, Func<Identity> current, Func<byte[], byte[]> sign)
    {
        Require(Interlocked.CompareExchange(ref _busy, 1, 0) == 0);
        try
        {
            Require(current() == identity);
            var asked = JsonSerializer.Serialize(
                new { chain = identity.Chain, agentAddress = identity.AgentAddress, avatarAddress = identity.AvatarAddress });
            using var challengeRequest = new HttpRequestMessage(HttpMethod.Post, $"{baseUrl}/api/auth/challenge")
            {
                Content = new StringContent(asked, Encoding.UTF8, "application/json"),
            };
            var challenge = ReadFields(
                await Post(challengeRequest),
                "challengeId", "nonce", "audience", "purpose", "chain", "agentAddress", "avatarAddress", "issuedAt", "expiresAt");
            Require(current() == identity);
            var proof = Prove(challenge, identity, bytes =>
            {
                Require(current() == identity);
                return sign(bytes);
            });
            Require(_now() < challenge["expiresAt"].GetInt64());

            using var handoffRequest = new HttpRequestMessage(HttpMethod.Post, $"{baseUrl}/api/auth/handoff")
            {
                Headers = { Authorization = new AuthenticationHeaderValue("Bearer", proof) },
            };
            handoffRequest.Headers.Add("X-Agent-Address", identity.AgentAddress);
            handoffRequest.Headers.Add("X-Avatar-Address", identity.AvatarAddress);
            var handoff = ReadFields(await Post(handoffRequest), "code", "expiresIn");
            var code = handoff["code"].GetString();
            Require(IsBase64Url43(code) && handoff["expiresIn"].GetInt64() == HandoffLife && current() == identity);
            return $"{baseUrl}/#handoff={code}";
        }
        finally
        {
            Interlocked.Exchange(ref _busy, 0);
        }
    }

    public void Dispose() => _http.Dispose();

    /// <summary>Whether the text is 32 bytes in base64url, written in the one right way.</summary>
    internal static bool IsBase64Url43(string? text) => text is not null && Secret().IsMatch(text);

    /// <summary>Both numbers of the signature in 32 bytes each. Only the one right form of the bytes is taken.</summary>
    internal static byte[] DerToJose(byte[] der)
    {
        try
        {
            var reader = new AsnReader(der, AsnEncodingRules.DER);
            var numbers = reader.ReadSequence();
            reader.ThrowIfNotEmpty();
            byte[] jose = [.. Half(numbers.ReadInteger()), .. Half(numbers.ReadInteger())];
            numbers.ThrowIfNotEmpty();
            return jose;
        }
        catch (AsnContentException e)
        {
            throw new InvalidOperationException(null, e);
        }

        static byte[] Half(BigInteger number)
        {
            var half = new byte[32];
            Require(number.Sign >= 0 && number.GetByteCount(isUnsigned: true) <= half.Length);
            var bytes = number.ToByteArray(isUnsigned: true, isBigEndian: true);
            bytes.CopyTo(half, half.Length - bytes.Length);
            return half;
        }
    }

    private static void Require(bool condition)
    {
        if (!condition)
        {
            throw new InvalidOperationException();
        }
    }

    /// <summary>An object with exactly these members, each of them once.</summary>
    private static Dictionary<string, JsonElement> ReadFields(string json, params string[] names)
    {
        using var document = JsonDocument.Parse(json);
        Require(document.RootElement.ValueKind is JsonValueKind.Object);
        var fields = new Dictionary<string, JsonElement>();
        foreach (var member in document.RootElement.EnumerateObject())
        {
            Require(names.Contains(member.Name) && fields.TryAdd(member.Name, member.Value.Clone()));
        }

        Require(fields.Count == names.Length);
        return fields;
    }

    [GeneratedRegex(@"\A[A-Za-z0-9_-]{42}[AEIMQUYcgkosw048]\z")]
    private static partial Regex Secret();

    private string Prove(Dictionary<string, JsonElement> challenge, Identity identity, Func<byte[], byte[]> sign)
    {
        var time = _now();
        var issuedAt = challenge["issuedAt"].GetInt64();
        var expiresAt = challenge["expiresAt"].GetInt64();
        var id = challenge["challengeId"].GetString();
        var nonce = challenge["nonce"].GetString();
        Require(Guid.TryParseExact(id, "D", out _) && IsBase64Url43(nonce));
        Require(Is("audience", baseUrl) && Is("purpose", Purpose) && Is("chain", identity.Chain));
        Require(Is("agentAddress", identity.AgentAddress) && Is("avatarAddress", identity.AvatarAddress));
        Require(issuedAt >= time - 60 && issuedAt <= time + 5 && expiresAt == issuedAt + 60 && expiresAt > time);
        var payload = JsonSerializer.SerializeToUtf8Bytes(new
        {
            iss = "quillmoor",
            aud = baseUrl,
            purpose = Purpose,
            sub = identity.PublicKey,
            jti = id,
            nonce,
            chain = identity.Chain,
            agent_address = identity.AgentAddress,
            avatar_address = identity.AvatarAddress,
            iat = issuedAt,
            exp = expiresAt,
        });
        var signed = $"{Base64Url.EncodeToString(Encoding.UTF8.GetBytes(Header))}.{Base64Url.EncodeToString(payload)}";
        return $"{signed}.{Base64Url.EncodeToString(DerToJose(sign(Encoding.ASCII.GetBytes(signed))))}";

        bool Is(string member, string value) => challenge[member].GetString() == value;
    }

    private async Task<string> Post(HttpRequestMessage request)
    {
        using var limit = new CancellationTokenSource(Patience);
        using var answer = await _http.SendAsync(request, HttpCompletionOption.ResponseHeadersRead, limit.Token);
        Require(answer.StatusCode is HttpStatusCode.OK && !(answer.Content.Headers.ContentLength > MostBytes));
        await using var stream = await answer.Content.ReadAsStreamAsync(limit.Token);
        var bytes = new byte[MostBytes + 1];
        var count = await stream.ReadAtLeastAsync(bytes, bytes.Length, throwOnEndOfStream: false, limit.Token);
        Require(count <= MostBytes);
        return StrictUtf8.GetString(bytes, 0, count);
    }

    /// <summary>The account that signs in, in the only form that the service takes.</summary>
    public sealed partial record Identity
    {
        public Identity(string chain, string agentAddress, string avatarAddress, string publicKey)
        {
            Chain = chain is "sarvik" or "tolmar" ? chain : throw new ArgumentException("Unsupported chain");
            AgentAddress = Read(agentAddress);
            AvatarAddress = Read(avatarAddress);
            PublicKey = CompressedKey().IsMatch(publicKey)
                ? publicKey.ToLowerInvariant()
                : throw new ArgumentException("Invalid public key");

            static string Read(string address) =>
                Hex40().IsMatch(address) ? address.ToLowerInvariant() : throw new ArgumentException("Invalid address");
        }

        public string Chain { get; }

        public string AgentAddress { get; }

        public string AvatarAddress { get; }

        public string PublicKey { get; }

        [GeneratedRegex(@"\A0[xX][0-9a-fA-F]{40}\z")]
        private static partial Regex Hex40();

        [GeneratedRegex(@"\A0[23][0-9a-fA-F]{64}\z")]
        private static partial Regex CompressedKey();
    }
}
