namespace Libzarn.Types.Consensus;

public class Validator;
