namespace Velmora.L10n;

public sealed class L10nNotInitializedException() : InvalidOperationException("The texts of the game have not been read yet.");
