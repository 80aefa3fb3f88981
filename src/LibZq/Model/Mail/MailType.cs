namespace Velmora.Model.Mail;

/// <summary>The tab under which a screen files a mail.</summary>
public enum MailType
{
    Workshop = 1,
    Auction = 2,
    System = 3,
    Grinding = 4,
    Summon = 5,
    CustomCraft = 6,
}
