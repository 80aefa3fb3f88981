/*
 * Carries a BlockHash through JSON as the text that FromString parses.
 */
namespace Libzarn.Types.Blocks;

using Libzarn.Common.JsonConverters;

public class BlockHashJsonConverter() : TextJsonConverter<BlockHash>(BlockHash.FromString, hash => hash.ToString());
