namespace Velmora.UI;

using Velmora.Blockchain;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.LiveAssets;

/// <summary>A large picture, and the way to what it shows: a page of the web, or a place in the game.</summary>
public sealed class EventView : Component
{
    private EventNoticeData? _notice;

    public required Cover eventImage { get; init; }

    public required SceneObject captionContainer { get; init; }

    /// <summary>What the picture is about.</summary>
    public required Label captionText { get; init; }

    public required PushButton urlButton { get; init; }

    public required PushButton navigationButton { get; init; }

    /// <summary>A picture that leads nowhere.</summary>
    public void Set(Sprite? picture, string caption) => Show(picture, null, caption);

    public void Set(EventNoticeData notice, Sprite? instead = null)
    {
        if (notice.PopupImage is null)
        {
            QmDebug.LogWarning($"There is no picture of {notice.Description}.");
        }

        Show(notice.PopupImage ?? instead, notice, notice.Title);
    }

    public void InvokeButtonAction()
    {
        if (_notice is { ButtonType: EventButtonType.IN_GAME, InGameNavigationData: var (place, summon, world, stage) })
        {
            ShortcutHelper.GetShortcutAction(SceneObject.GetInParents<Widget>()!, place, summon, world, stage)();
        }
        else if (_notice is { ButtonType: EventButtonType.URL, Url: { Length: > 0 } url } notice)
        {
            EngineHost.Current.Services.System.OpenUrl(AddressOf(notice, url));
        }
    }

    protected override void OnCreated()
    {
        urlButton.Text = L10nManager.Localize("UI_DETAILS");
        navigationButton.Text = L10nManager.Localize("UI_GO_THERE");
        urlButton.SetAction(InvokeButtonAction);
        navigationButton.SetAction(InvokeButtonAction);
    }

    /// <summary>Nothing is signed for an address that will not be opened.</summary>
    private static string AddressOf(EventNoticeData notice, string url)
    {
        if (notice.WithSign && WebAddress.TryParse(url, out _))
        {
            var proof = AccountProof.Of(Game.instance.Agent.PrivateKey);
            url =
                $"{url}?app=quillmoor&agentAddress={proof.Address}&timestamp={proof.Timestamp}&signature={proof.Signature}&pubkey={proof.PublicKey}";
        }

        return notice.UseAgentAddress ? url.Replace("{0}", $"{Game.instance.Agent.Address}", StringComparison.Ordinal) : url;
    }

    private void Show(Sprite? picture, EventNoticeData? notice, string caption)
    {
        (_notice, eventImage.Sprite, captionText.Text) = (notice, picture, caption);
        captionContainer.SetActive(caption.Length > 0);
        urlButton.SceneObject.SetActive(notice is { ButtonType: EventButtonType.URL, Url.Length: > 0 });
        navigationButton.SceneObject.SetActive(notice is { ButtonType: EventButtonType.IN_GAME });
        navigationButton.Interactable = notice?.InGameNavigationData is { } place
            && ShortcutHelper.CheckConditionOfShortcut(place.PlaceType, place.StageId ?? 0);
    }
}
