namespace Realm.Journeys.Guilds;

/// <summary>A leader hands out gift boxes, one a day to each member. Another player finds it in a letter.</summary>
public sealed class GiveBoxes : GuildJourney
{
    protected override void Play()
    {
        Begin(level: 12);
        Found("Larks");
        Close<GuildView>();
        LetIn("Corvin");
        var bert = Join("Bert");
        // He grows up with the next level.
        Level(13);
        bert.Send(Module_31.write_31_11(Me.guildId));
        LetIn("Bert", asks: false);

        var boxes = OpenBoxes();
        See("3 of 3 left today", boxes);
        Picture("who can get a box");
        boxes.Row("Bert").Button("Give").Tap();
        Toast("The gift box has been sent");
        See("2 of 3 left today", boxes);
        Require(!boxes.Says("Bert"), "nobody gets two on one day");
        Require(Hears<MailNewMailInformMsg_12_6>(bert) != null);
        boxes.Row("Corvin").Button("Give").Tap();
        See("Everybody has had a box today", boxes);
        Picture("all have had one");
        Close<GuildGiftView>();
        Close<GuildView>();

        Order("day");
        boxes = OpenBoxes();
        See("3 of 3 left today", boxes);
        See("Bert", boxes);
    }

    UIHand OpenBoxes()
    {
        var hall = OpenHall();
        hall.Button("Benefits").Tap();
        hall.Row("Gift boxes").Button("Go there").Tap();
        return Opened<GuildGiftView>();
    }
}
