namespace Libzarn.Types.Evidence;

using Libzarn.Common.JsonConverters;

public class EvidenceIdJsonConverter() : TextJsonConverter<EvidenceId>(EvidenceId.Parse, id => id.ToString());
