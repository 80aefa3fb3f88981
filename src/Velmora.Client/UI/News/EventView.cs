namespace Velmora.UI;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;
using Velmora.State;

/// <summary>A large picture, and the way to what it shows: a page of the web, or a place in the game.</summary>
public sealed class EventView : Component
{
    private EventNoticeData? _notice;
    private StageLock? _lock;

    public required Cover EventImage { get; init; }

    public required SceneObject CaptionContainer { get; init; }

    /// <summary>What the picture is about.</summary>
    public required Label CaptionText { get; init; }

    public required PushButton UrlButton { get; init; }

    public required PushButton NavigationButton { get; init; }

    /// <summary>Shows a picture without a button that leads on.</summary>
    public void Set(Sprite? picture, string caption) => Show(picture, null, caption);

    public void Set(EventNoticeData notice, Sprite? instead = null)
    {
        if (notice.PopupImage is null)
        {
            QmDebug.LogWarning($"There is no picture of {notice.Description}.");
        }

        Show(notice.PopupImage ?? instead, notice, CaptionOf(notice));
    }

    public void InvokeButtonAction()
    {
        if (_notice is { ButtonType: EventButtonType.IN_GAME, InGameNavigationData: var (place, summon, world, stage) })
        {
            if (_lock!.IsLocked)
            {
                StageLocks.Tell(_lock.Stage);
                return;
            }

            ShortcutHelper.GetShortcutAction(SceneObject.GetInParents<Widget>()!, place, summon, world, stage)();
        }
        else if (_notice is { ButtonType: EventButtonType.URL, Url: { Length: > 0 } url } notice)
        {
            EngineHost.Current.Services.System.OpenUrl(AddressOf(notice, url));
        }
    }

    protected override void OnCreated()
    {
        UrlButton.Text = L10nManager.Localize("UI_DETAILS");
        NavigationButton.Text = L10nManager.Localize("UI_GO_THERE");
        _lock = NavigationButton.Lock();
        UrlButton.SetAction(InvokeButtonAction);
        NavigationButton.SetAction(InvokeButtonAction);
    }

    /// <summary>The banner's own words stand in the list; of the open dungeon there is more to tell.</summary>
    private static string CaptionOf(EventNoticeData notice) =>
        notice.InGameNavigationData?.PlaceType is ShortcutHelper.PlaceType.EventDungeon && RxProps.EventDungeonRow is { } dungeon
            ? $"{dungeon.GetLocalizedName()}\n{L10nManager.Localize("UI_ARENA_ENDS_IN", RxProps.EventDungeonRemainingTimeText.Value)}"
            : notice.Title;

    /// <summary>Nothing is signed for an address that will not be opened.</summary>
    private static string AddressOf(EventNoticeData notice, string url)
    {
        if (notice.WithSign && WebAddress.TryParse(url, out _))
        {
            var proof = AccountProof.Of(Game.Instance.Agent.PrivateKey);
            url =
                $"{url}?app=quillmoor&agentAddress={proof.Address}&timestamp={proof.Timestamp}&signature={proof.Signature}&pubkey={proof.PublicKey}";
        }

        return notice.UseAgentAddress ? url.Replace("{0}", $"{Game.Instance.Agent.Address}", StringComparison.Ordinal) : url;
    }

    private void Show(Sprite? picture, EventNoticeData? notice, string caption)
    {
        _notice = notice;
        EventImage.Sprite = picture;
        CaptionText.Text = caption;
        CaptionContainer.SetActive(caption.Length > 0);
        UrlButton.SceneObject.SetActive(notice is { ButtonType: EventButtonType.URL, Url.Length: > 0 });
        NavigationButton.SceneObject.SetActive(notice is { ButtonType: EventButtonType.IN_GAME });
        var place = notice?.InGameNavigationData;
        _lock!.Stage = place is null ? 0 : ShortcutHelper.RequiredStageOf(place.PlaceType) ?? 0;
        NavigationButton.Interactable = place is not null
            && (_lock.IsLocked || ShortcutHelper.CheckConditionOfShortcut(place.PlaceType, place.StageId ?? 0));
    }
}
