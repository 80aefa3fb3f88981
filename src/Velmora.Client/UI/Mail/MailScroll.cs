namespace Velmora.UI;

using Velmora.Model.Mail;

public sealed class MailScroll : RectScroll<Mail, object>;
