namespace Velmora.LiveAssets;

using Velmora.ApiClient;

/// <summary>Where each published file lies.</summary>
public sealed record LiveAssetEndpointDataAsset
{
    private const string Texts = $"{ServiceRoutes.LiveAssets}Json";

    public string ImageRootUrl { get; init; } = $"{ServiceRoutes.LiveAssets}Images";

    public string GameConfigJsonUrl { get; init; } = $"{Texts}/GameConfig.json";

    public string EventJsonUrl { get; init; } = $"{Texts}/Event.json";

    public string NoticeJsonUrl { get; init; } = $"{Texts}/Notice.json";

    public string NoticeJsonKoreanUrl { get; init; } = $"{Texts}/Notice_KR.json";

    public string NoticeJsonJapaneseUrl { get; init; } = $"{Texts}/Notice_JP.json";

    public string QmkJsonUrl { get; init; } = $"{Texts}/Qmk.json";

    public string BraskScheduleUrl { get; init; } = $"{Texts}/BraskSchedule.json";

    public string StakingArenaBonusUrl { get; init; } = $"{Texts}/arena-bonus-values";

    public string EventRewardPopupDataJsonUrl { get; init; } = $"{Texts}/EventRewardPopup.json";

    /// <summary>When empty, the common address counts.</summary>
    public string EventRewardPopupDataJsonUrlMainNet { get; init; } = string.Empty;

    /// <inheritdoc cref="EventRewardPopupDataJsonUrlMainNet"/>
    public string EventRewardPopupDataJsonUrlInternal { get; init; } = string.Empty;

    public string CloVersionRegistryUrl { get; init; } = $"{ServiceRoutes.LiveAssets}clo-versions.json";

    /// <summary>How the addresses of all networks' options begin.</summary>
    public string CommandLineOptionsJsonUrlPrefix { get; init; } = $"{ServiceRoutes.LiveAssets}clo-";

    public string CloMainnetUrl { get; init; } = $"{ServiceRoutes.LiveAssets}clo-mainnet.json";

    public string CloMainnetKrUrl { get; init; } = $"{ServiceRoutes.LiveAssets}clo-mainnet-kr.json";

    public string CloInternalUrl { get; init; } = $"{ServiceRoutes.LiveAssets}clo-internal.json";

    public string CloInternalKrUrl { get; init; } = $"{ServiceRoutes.LiveAssets}clo-internal-kr.json";

    /// <summary>Used when the options for this version cannot be fetched.</summary>
    public string CommandLineOptionsJsonDefaultUrl { get; init; } = $"{ServiceRoutes.LiveAssets}clo.json";

    /// <inheritdoc cref="CommandLineOptionsJsonDefaultUrl"/>
    public string CommandLineOptionsJsonDefaultUrlKr { get; init; } = $"{ServiceRoutes.LiveAssets}clo-kr.json";
}
