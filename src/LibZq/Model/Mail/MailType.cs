namespace Velmora.Model.Mail;

/// <summary>What a mail or a message is about. Screens choose its picture by it.</summary>
public enum MailType
{
    Workshop = 1,
    Auction = 2,
    System = 3,
    Grinding = 4,
    Summon = 5,
    CustomCraft = 6,
}
