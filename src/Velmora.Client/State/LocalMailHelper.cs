namespace Velmora.State;

using Libzarn.Crypto;
using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.Mail;

/// <summary>
/// The hero's letters as he sees them: those of the chain, and behind them what only this client has to tell him.
/// That is forgotten with the next hero.
/// </summary>
public sealed class LocalMailHelper
{
    private static readonly RunLocal<LocalMailHelper> Held = new(() => new());

    private readonly Dictionary<Address, List<Mail>> _own = [];
    private readonly ReactiveValue<MailBox?> _merged = new(null, always: true);
    private MailBox? _original;

    private LocalMailHelper()
    {
        Event.OnUpdateAddresses.Subscribe(_ => CleanupAndDispose());
        ReactiveAvatarState.MailBox.Subscribe(UpdateLocalMailBox);
        UpdateLocalMailBox(States.Instance.CurrentAvatarState?.MailBox);
    }

    public static LocalMailHelper Instance => Held.Value;

    public Observable<MailBox?> ObservableMailBox => _merged.OnMain();

    public MailBox? MailBox => _merged.Value;

    public void Add(Address address, Mail mail)
    {
        if (!_own.TryGetValue(address, out var letters))
        {
            _own[address] = letters = [];
        }

        letters.Add(mail);
        UpdateLocalMailBox(_original);
    }

    public void UpdateLocalMailBox(MailBox? mailBox)
    {
        _original = mailBox;
        MailBox merged = new();
        foreach (var mail in (mailBox ?? []).Concat(_own.GetValueOrDefault(States.Instance.CurrentAvatarState?.Address ?? default) ?? []))
        {
            merged.Add(mail);
        }

        _merged.Value = merged;
    }

    public void CleanupAndDispose() => _own.Clear();
}
