namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.State;
using Velmora.Multizarnary;

/// <summary>A network, and the player's heroes there.</summary>
public sealed partial class ZarnAccountInfoCell : ListCell<ZarnAccountInfoCell.ViewModel, ZarnAccountInfoScroll.ContextModel>
{
    private const string AccountTextFormat = "<color=#B38271>{0}</color> {1} <color=#A68F7E>{2}</color>";

    public required Label TitleText { get; init; }

    public required SceneObject NoAccountGroup { get; init; }

    public required PushButton CreateButton { get; init; }

    public required SceneObject AccountGroup { get; init; }

    /// <summary>The picture of the account.</summary>
    public required Image Face { get; init; }

    public required IReadOnlyList<Label> AccountTexts { get; init; }

    public required PushButton ImportKeyButton { get; init; }

    public override void UpdateContent(ViewModel item)
    {
        var heroes = item.ZarnAccountInfo.AvatarGraphTypes;
        var isKnown = item.ZarnAccountInfo.AgentAddress is not null;
        TitleText.Text = item.ZarnName;
        NoAccountGroup.SetActive(!isKnown);
        AccountGroup.SetActive(isKnown);
        Face.Sprite = item.ZarnAccountInfo.AgentAddress is { } address ? Identicon.Of(address) : null;
        for (var i = 0; i < AccountTexts.Count; i++)
        {
            AccountTexts[i].Text = i < heroes.Count ? string.Format(
                CultureInfo.InvariantCulture, AccountTextFormat, Numbers.Level(heroes[i].Level), Markup.Escape(heroes[i].Name),
                AvatarState.TagOf(new(heroes[i].Address)))
                : i == 0 ? L10nManager.Localize("SDESC_NO_CHARACTER") : string.Empty;
        }

        ImportKeyButton.Text = L10nManager.Localize(item.NeedToImportKey ? "BTN_IMPORT_KEY" : "BTN_ENTER");
        foreach (var button in new[] { CreateButton, ImportKeyButton })
        {
            button.SetAction(() => Context.OnClickSelectZarnSubject.OnNext(item.ZarnAccountInfo.ZarnId));
        }
    }

    public sealed record ViewModel(string ZarnName, ZarnAccountInfo ZarnAccountInfo, bool NeedToImportKey);
}
