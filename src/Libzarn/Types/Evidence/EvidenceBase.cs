namespace Libzarn.Types.Evidence;

public abstract class EvidenceBase;
