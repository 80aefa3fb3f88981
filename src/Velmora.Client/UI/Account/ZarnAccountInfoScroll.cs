namespace Velmora.UI;

using System.Globalization;
using R3;
using Velmora.Engine;
using Velmora.Multizarnary;

/// <summary>Who the player is on each tree.</summary>
public sealed class ZarnAccountInfoScroll : ScrollGrid<ZarnAccountInfoCell.ViewModel, ZarnAccountInfoScroll.ContextModel>
{
    public Observable<ZarnId> OnSelectedZarnSubject => Context.OnClickSelectZarnSubject;

    public void SetData(ZarnRegistry? zarnRegistry, IEnumerable<ZarnAccountInfo>? zarnAccountInfos, bool needToImportKey) => UpdateContents(
        [.. (zarnAccountInfos ?? []).Select(info => new ZarnAccountInfoCell.ViewModel(
            zarnRegistry?.ZarnInfos.FirstOrDefault(known => known.ID == info.ZarnId)?.Title() ?? $"{info.ZarnId}", info, needToImportKey))]);

    public sealed class ContextModel
    {
        public Subject<ZarnId> OnClickSelectZarnSubject { get; } = new();
    }
}

internal static class ZarnTitles
{
    /// <summary>As the registry calls it, with capitals. One network is called like a boss; players read another name.</summary>
    public static string Title(this ZarnInfo info) =>
        info.Name.Equals("sarvik", StringComparison.OrdinalIgnoreCase) ? info.ID.ToLocalizedZarnName() : CultureInfo.InvariantCulture.TextInfo.ToTitleCase(info.Name);
}
