namespace Velmora.State;

using System.Globalization;
using Libzarn.Crypto;
using Velmora.Engine;
using Velmora.Game;
using Velmora.Model.State;
using Velmora.State.Modifiers;

/// <summary>The player's unconfirmed changes of the chosen hero, laid over whatever is read from the chain. For any thread.</summary>
public sealed class LocalLayer
{
    private readonly Lock _lock = new();
    private readonly List<AvatarStateModifier> _modifiers = [];
    private readonly HashSet<int> _paid = [];
    private Address? _avatarAddress;

    public static LocalLayer Instance => Game.Instance.LocalLayer;

    private static IPreferences Preferences => EngineHost.Current.Services.Preferences;

    private string NewMails => $"NEW_MAILS_{_avatarAddress}";

    /// <summary>The block of the last letter that has come while the hero was played here.</summary>
    private string LastMail => $"LAST_MAIL_{_avatarAddress}";

    /// <summary>
    /// Sets the hero; the changes of the last one are forgotten. Letters stay new until they are read, and those that came while he was
    /// not played are new, too. Of a hero who was never played here, only letters that are still on their way are known to be unread.
    /// </summary>
    public void InitializeCurrentAvatarState(AvatarState? avatarState)
    {
        lock (_lock)
        {
            if (_avatarAddress != avatarState?.Address)
            {
                _avatarAddress = avatarState?.Address;
                _modifiers.Clear();
                _paid.Clear();
                _paid.UnionWith(avatarState?.QuestList.CompletedQuestIds ?? []);
                if (avatarState is not null)
                {
                    var unread = Preferences.GetText(NewMails).Split(',');
                    var isKnown = long.TryParse(Preferences.GetText(LastMail), CultureInfo.InvariantCulture, out var last);
                    _modifiers.AddRange(avatarState.MailBox
                        .Where(mail => unread.Contains($"{mail.Id}")
                            || (isKnown ? mail.BlockIndex > last : mail.RequiredBlockIndex > Game.Instance.Agent.BlockIndex))
                        .Select(mail => new NewMailMark(mail.Id)));
                    _modifiers.ForEach(modifier => modifier.Modify(avatarState));
                    KeepNewMails();
                    KeepLastMail(avatarState);
                }
            }
        }
    }

    /// <summary>
    /// The quests that were paid since the hero was chosen, each once: his record names the last ones until a later move pays others.
    /// </summary>
    public IReadOnlyList<int> PaidAnew(AvatarState avatarState)
    {
        lock (_lock)
        {
            return avatarState.Address == _avatarAddress ? [.. avatarState.QuestList.CompletedQuestIds.Where(_paid.Add)] : [];
        }
    }

    /// <summary>
    /// Applies all changes to a record; marks of things that it does not hold are forgotten. Each record is changed only once: a
    /// second call would remove things twice.
    /// </summary>
    public AvatarState Modify(AvatarState avatarState)
    {
        lock (_lock)
        {
            if (avatarState.Address == _avatarAddress)
            {
                _modifiers.ForEach(modifier => modifier.Modify(avatarState));
                _modifiers.RemoveAll(modifier =>
                    modifier is EquipMark mark && !avatarState.Inventory.HasNonFungibleItem(mark.ItemId));
                KeepLastMail(avatarState);
            }
        }

        return avatarState;
    }

    /// <summary>Adds a change. Equal changes of the bag add up, equal marks do not.</summary>
    internal void Add(AvatarStateModifier modifier)
    {
        lock (_lock)
        {
            if (modifier is InventoryModifier || !_modifiers.Contains(modifier))
            {
                _modifiers.Add(modifier);
                KeepNewMails(modifier);
            }
        }
    }

    internal void Remove(AvatarStateModifier modifier)
    {
        lock (_lock)
        {
            _modifiers.Remove(modifier);
            KeepNewMails(modifier);
        }
    }

    /// <summary>Whether a letter is marked as new already.</summary>
    internal bool IsNew(Guid mailId)
    {
        lock (_lock)
        {
            return _modifiers.Contains(new NewMailMark(mailId));
        }
    }

    /// <summary>Forgets all changes of one kind.</summary>
    internal void ClearAvatarModifiers<T>(Address avatarAddress)
        where T : AvatarStateModifier
    {
        lock (_lock)
        {
            if (avatarAddress == _avatarAddress)
            {
                _modifiers.OfType<T>().ToList().ForEach(Remove);
            }
        }
    }

    private void KeepNewMails(AvatarStateModifier changed)
    {
        if (changed is NewMailMark)
        {
            KeepNewMails();
        }
    }

    private void KeepNewMails() =>
        Preferences.Set(NewMails, string.Join(',', _modifiers.OfType<NewMailMark>().Select(mark => mark.MailId)));

    private void KeepLastMail(AvatarState avatarState) =>
        Preferences.Set(LastMail, $"{avatarState.MailBox.FirstOrDefault()?.BlockIndex ?? 0}");
}
