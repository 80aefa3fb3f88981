/*
 * Adds a refusal type that handlers of InvalidBlockException also catch.
 */
namespace Libzarn.Blocks;

using Libzarn.Types.Blocks;

public class InvalidBlockEvidencePendingDurationException(string message) : InvalidBlockException(message);
