namespace Velmora.UI;

using R3;
using Velmora.Engine;
using Velmora.Game;
using Velmora.L10n;
using Velmora.Lookup;
using Velmora.Model.Mail;
using Velmora.ViewData;

/// <summary>A letter: sealed while it is new, then a plain sheet that sinks into the wood.</summary>
public sealed partial class MailCell : ListCell<Mail, object>
{
    private Mail _mail = null!;

    public required Image Envelope { get; init; }

    /// <summary>Tells in full what the letter only begins to list.</summary>
    public required Button Sheet { get; init; }

    public required Image IconImage { get; init; }

    public required Label Content { get; init; }

    public required Label Time { get; init; }

    public required PushButton Button { get; init; }

    public bool IsNew
    {
        get;
        set
        {
            field = value;
            Envelope.Sprite = Assets.Load<Sprite>(value ? "ui/letter" : "ui/strip/locked");
            Content.Look = (value ? Look.Paper : Look.Quiet).Letters;
            Time.Look = (value ? Look.PaperQuiet : Look.Quiet).Letters;
            Button.SceneObject.SetActive(value);
            Content.Rect.Fill(new(80, 6, value ? WithButton : WithoutButton, 22));
            IconImage.Colour = value ? Colour.White : new(0.7f, 0.64f, 0.8f, 0.8f);
        }
    }

    public override void Initialize()
    {
        Button.SetAction(() => OpenAsync().Forget($"Letter {_mail.Id}"));
        Sheet.SetAction(() => TellAll(_mail).Forget($"All words of letter {_mail.Id}"));
    }

    public override void UpdateContent(Mail mail)
    {
        _mail = mail;
        IsNew = mail.New;
        Button.Interactable = true;
        IconImage.Sprite = MailKind.Of(mail).Picture switch
        {
            { ItemBase: { } item } => item.GetIconSprite(),
            { FavFungibleAssetValue: var asset } => asset.GetIconSprite(),
            null => SpriteHelper.GetLocalMailIcon(mail) ?? SpriteHelper.GetMailIcon(mail.MailType),
        };
        Time.Text = (Game.Instance.Agent.BlockIndex - MailKind.ReadyAt(mail)).BlockRangeToAge();
        Tell(mail).Forget($"The words of letter {mail.Id}");
    }

    /// <summary>A letter that is laid aside, or cannot be read now, can be opened again.</summary>
    private async Task OpenAsync()
    {
        Button.Interactable = false;
        try
        {
            await Widget.Find<MailPopup>().Read(_mail);
        }
        finally
        {
            Button.Interactable = true;
        }
    }

    /// <summary>A letter that brings nothing, because its things are in the bag already, has then been read.</summary>
    private async Task TellAll(Mail mail)
    {
        if (await mail.ToInfo(int.MaxValue) is var text && mail == _mail && text != Content.Text)
        {
            var words = Widget.Find<SimpleTooltip>();
            words.Show(text, Content.SceneObject);
            if (mail.New && MailKind.Of(mail).Take is null)
            {
                words.OnDeactivatedObservable.Take(1).Subscribe(_ => Widget.Find<MailPopup>().TakeAsRead(mail));
            }
        }
    }

    /// <summary>The chain may have to be asked, and this sheet may show another letter by then.</summary>
    private async Task Tell(Mail mail)
    {
        var words = mail.ToInfo();
        Content.Text = words.IsCompletedSuccessfully ? words.Result : string.Empty;
        if (await words is var text && mail == _mail)
        {
            Content.Text = text;
        }
    }
}
