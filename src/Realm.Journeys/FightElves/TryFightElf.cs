namespace Realm.Journeys.FightElves;

/// <summary>The letter holds the first piece, which the elf puts on by itself.</summary>
public sealed class TryFightElf : FightElfJourney, IFirstUse
{
    public int Opens => Function.FightElves;

    protected override void Play()
    {
        var mail = Open<FriendView>("btn_friend");
        mail.Tap("toggles/ckb_mail");
        mail["mail/left/mails/content"].Row("It followed you").Tap();
        mail.Tap("mail/right1/btn_queding");
        Close<FriendView>();
        Until(() => FightElfMode.Worn.Count > 0, "the elf has its wand");
        var elf = OpenElf();
        See("Power", elf);
        Close<FightElfView>();
    }
}
