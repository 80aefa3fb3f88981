namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.Multizarnary;

/// <summary>The player's accounts on all networks.</summary>
public sealed class ZarnAccountInfoScroll : ScrollGrid<ZarnAccountInfoCell.ViewModel, ZarnAccountInfoScroll.ContextModel>
{
    public Observable<ZarnId> OnSelectedZarnSubject => Context.OnClickSelectZarnSubject;

    public void SetData(ZarnRegistry? zarnRegistry, IEnumerable<ZarnAccountInfo>? zarnAccountInfos, bool needToImportKey) => UpdateContents(
        [.. (zarnAccountInfos ?? []).Select(info => new ZarnAccountInfoCell.ViewModel(
            zarnRegistry?.ZarnInfos.FirstOrDefault(known => known.ID == info.ZarnId)?.Title() ?? $"{info.ZarnId}",
            info, needToImportKey))]);

    public sealed class ContextModel
    {
        public Subject<ZarnId> OnClickSelectZarnSubject { get; } = new();
    }
}

internal static class ZarnTitles
{
    /// <summary>
    /// The network's name in the registry, with capitals; one network is named after a boss, and players read another name.
    /// </summary>
    public static string Title(this ZarnInfo info) =>
        info.Name.Equals("sarvik", StringComparison.OrdinalIgnoreCase)
            ? info.ID.ToLocalizedZarnName()
            : CultureInfo.InvariantCulture.TextInfo.ToTitleCase(info.Name);
}
