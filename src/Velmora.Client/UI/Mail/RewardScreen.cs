namespace Velmora.UI;

using Velmora.Engine;

/// <summary>The same for what comes at once and needs no pages.</summary>
public sealed class RewardScreen : MailRewardScreen;
