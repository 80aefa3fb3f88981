namespace Libzarn.Types.Blocks;

public class BlockCommit;
