namespace Libzarn.KeyStore;

public interface IKeyStore
{
    IEnumerable<Guid> ListIds();

    IEnumerable<(Guid Id, ProtectedPrivateKey Key)> List();

    ProtectedPrivateKey Get(Guid id);

    Guid Add(ProtectedPrivateKey key);

    void Remove(Guid id);
}
