namespace Velmora.UI;

using System.Globalization;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Multizarnary;

/// <summary>A network, and the player's heroes there.</summary>
public sealed partial class ZarnAccountInfoCell : ListCell<ZarnAccountInfoCell.ViewModel, ZarnAccountInfoScroll.ContextModel>
{
    private const string AccountTextFormat = "<color=#B38271>{0}</color> {1} <color=#A68F7E>#{2}</color>";

    public required Label titleText { get; init; }

    public required SceneObject noAccountGroup { get; init; }

    public required PushButton createButton { get; init; }

    public required SceneObject accountGroup { get; init; }

    /// <summary>The picture of the account.</summary>
    public required Image face { get; init; }

    public required IReadOnlyList<Label> accountTexts { get; init; }

    public required PushButton importKeyButton { get; init; }

    public override void UpdateContent(ViewModel item)
    {
        var (heroes, isKnown) = (item.ZarnAccountInfo.AvatarGraphTypes, item.ZarnAccountInfo.AgentAddress is not null);
        titleText.Text = item.ZarnName;
        noAccountGroup.SetActive(!isKnown);
        accountGroup.SetActive(isKnown);
        face.Sprite = item.ZarnAccountInfo.AgentAddress is { } address ? Identicon.Of(address) : null;
        for (var i = 0; i < accountTexts.Count; i++)
        {
            accountTexts[i].Text = i < heroes.Count ? string.Format(
                CultureInfo.InvariantCulture, AccountTextFormat, Numbers.Level(heroes[i].Level), Markup.Escape(heroes[i].Name),
                heroes[i].Address.Substring(2, 4))
                : i == 0 ? L10nManager.Localize("SDESC_NO_CHARACTER") : string.Empty;
        }

        importKeyButton.Text = L10nManager.Localize(item.NeedToImportKey ? "BTN_IMPORT_KEY" : "BTN_ENTER");
        foreach (var button in new[] { createButton, importKeyButton })
        {
            button.SetAction(() => Context.OnClickSelectZarnSubject.OnNext(item.ZarnAccountInfo.ZarnId));
        }
    }

    public sealed record ViewModel(string ZarnName, ZarnAccountInfo ZarnAccountInfo, bool NeedToImportKey);
}
