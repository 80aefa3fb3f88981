namespace Velmora.UI;

using R3;
using Velmora.Art;
using Velmora.Engine;
using Velmora.L10n;
using Velmora.Model.Item;

/// <summary>The choice of a hero's hair, ears, eyes and tail.</summary>
public sealed class LoginDetailCostume : Component
{
    private static readonly ItemSubType[] Kinds =
        [ItemSubType.EarCostume, ItemSubType.TailCostume, ItemSubType.HairCostume, ItemSubType.EyeCostume];

    private readonly Dictionary<ItemSubType, int> _index = [];
    private ColorSelectView[] _views = [];

    public required TabStrip<ItemSubType> Tabs { get; init; }

    public required Label TitleText { get; init; }

    public required Func<ColorSelectView> Cell { get; init; }

    /// <summary>The hero who wears the choice.</summary>
    public required HeroStand Player { get; init; }

    /// <summary>Begins with the first choice of each kind.</summary>
    public void Show()
    {
        Array.ForEach(Kinds, kind => _index[kind] = 0);
        Tabs.Choose(ItemSubType.EarCostume);
        Dye();
    }

    public (int Ear, int Tail, int Hair, int Eye) GetCostumeId() =>
        (_index[ItemSubType.EarCostume], _index[ItemSubType.TailCostume], _index[ItemSubType.HairCostume], _index[ItemSubType.EyeCostume]);

    protected override void OnCreated()
    {
        _views = [.. Enumerable.Range(0, HeroDyes.Choices).Select(_ => Cell())];
        Tabs.Chosen.Subscribe(Open).AddTo(this);
    }

    private void Open(ItemSubType kind)
    {
        TitleText.Text = L10nManager.Localize($"ITEM_SUB_TYPE_{kind}");
        for (var i = 0; i < _views.Length; i++)
        {
            var index = i;
            _views[i].Set(
                (kind == ItemSubType.EyeCostume ? HeroDyes.Eyes : HeroDyes.Furs)[i],
                PartOf(kind) is { } part ? Assets.Load<Sprite>(FigureNames.Choice(part, i)) : null,
                () => Choose(kind, index));
            _views[i].Selected = i == _index[kind];
        }
    }

    /// <summary>What has a shape of its own with each choice; eyes differ by colour.</summary>
    private static string? PartOf(ItemSubType kind) => kind switch
    {
        ItemSubType.EarCostume => "ear",
        ItemSubType.TailCostume => "tail",
        ItemSubType.HairCostume => "hair",
        _ => null,
    };

    private void Choose(ItemSubType kind, int index)
    {
        _views[_index[kind]].Selected = false;
        _views[index].Selected = true;
        _index[kind] = index;
        Dye();
    }

    private void Dye()
    {
        var (ear, tail, hair, eye) = GetCostumeId();
        Player.Show(hair, ear, eye, tail);
    }
}
