namespace Libzarn.Crypto;

using Libzarn.Common;
using Libzarn.Common.JsonConverters;

public class AddressTypeConverter() : TextTypeConverter<Address>(text => new(text), address => address.ToHex());

public class AddressJsonConverter() : TextJsonConverter<Address>(text => new(text), address => address.ToHex());

public class PublicKeyTypeConverter() : TextTypeConverter<PublicKey>(PublicKey.FromHex, key => key.ToHex(true));

public class PublicKeyJsonConverter() : TextJsonConverter<PublicKey>(PublicKey.FromHex, key => key.ToHex(true));
