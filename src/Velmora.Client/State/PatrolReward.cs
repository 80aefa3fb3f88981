namespace Velmora.State;

using R3;
using Velmora.Device;
using Velmora.Dispatch;
using Velmora.Dispatch.Account;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.TableData;

/// <summary>What the chosen hero finds on patrol, and when he is back.</summary>
public static class PatrolReward
{
    public const string PatrolRewardPushIdentifierKey = "PATROL_REWARD_PUSH_IDENTIFIER";

    private static readonly RunLocal<Properties> Current = new(() => new());

    /// <summary>The reward for the hero's level.</summary>
    public static ReactiveValue<PatrolRewardSheet.Row?> Policy => Current.Value.Policy;

    /// <summary>Blocks since the last reward, at most the length of a patrol.</summary>
    public static ReactiveValue<long> PatrolTime => Current.Value.PatrolTime;

    public static ReactiveValue<bool> Claiming => Current.Value.Claiming;

    public static bool CanClaim => !Claiming.Value && Policy.Value is { } policy && PatrolTime.Value >= policy.Interval;

    public static void ClaimReward(System.Action? onSuccess = null) => ActionManager.Instance.ClaimPatrolReward().Subscribe(
        evaluation =>
        {
            if (evaluation.Exception is null)
            {
                onSuccess?.Invoke();
            }
        },
        _ => { });

    internal static void Follow(long blockIndex)
    {
        if (States.Instance.CurrentAvatarState is not { } avatar)
        {
            Policy.Value = null;
            return;
        }

        var sheet = TableSheets.Instance.PatrolRewardSheet;
        Policy.Value = sheet.Values.Any(row => row.StartedBlockIndex <= blockIndex && blockIndex <= row.EndedBlockIndex)
            ? sheet.FindByLevel(avatar.Level, blockIndex)
            : null;
        PatrolTime.Value = Math.Min(Policy.Value?.Interval ?? 0, blockIndex - ReactiveAvatarState.PatrolRewardClaimedBlockIndex);
    }

    /// <summary>Sets a reminder for the end of the patrol.</summary>
    internal static void Remind()
    {
        var left = (Policy.Value?.Interval ?? 0) - PatrolTime.Value;
        PushNotifier.Reserve(
            PatrolRewardPushIdentifierKey, L10nManager.Localize("PUSH_PATROL_REWARD_COMPLETE_CONTENT"), left.BlockToTimeSpan(),
            PushNotifier.PushType.Reward);
    }

    private sealed class Properties
    {
        public ReactiveValue<PatrolRewardSheet.Row?> Policy { get; } = new(null);

        public ReactiveValue<long> PatrolTime { get; } = new(0);

        public ReactiveValue<bool> Claiming { get; } = new(false);
    }
}
