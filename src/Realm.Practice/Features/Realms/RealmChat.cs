/*
 * Gives the shared channel its listeners and its voices. A line from a player gets an answer from
 * Chatter after a short wait, and a timer adds remarks in between; both go through Say, which
 * picks a speaker from another realm. OtherRealms decides who counts as such, and also fills in
 * the realm on the cards of heroes.
 */
namespace Realm.Practice.Features;

/// <summary>The channel that all realms share: heroes of the others chat there, and answer whoever speaks to them.</summary>
sealed class RealmChat : PracticeFeature
{
    public const byte Channel = 9;

    const uint Function = 607;
    const double SecondsToAnswer = 3, SecondsBetweenRemarks = 150;

    static readonly string[] Remarks =
    [
        "Greetings from the far side of the floors! How's the weather over there?", "Which realm took the boss this morning? Asking for my pride.",
        "Our baker says that yours puts too much salt in. I said nothing /011", "See you all on the floors tonight. Bring a healer, or a good excuse.",
        "I waved at somebody from another realm. They waved back. With an axe /021", "Does your fountain have fish, too?",
        "Whoever left a lunch box on the second floor: it was delicious.", "In our realm a slime is called a wobble. I shall not discuss it.",
        "I've been in four realms and lost my hat in five.", "Peace between the realms! Until the next boss appears /002",
        "Our king says hello. He says it to everybody, it's a little tiring.", "Is it true that your Warden never blinks?",
    ];

    /// <summary>
    /// Picks both remark and speaker, and moves on with answers as well. At 13 with five strangers
    /// it gives the second remark to the fourth stranger. It stands still while there is nobody to
    /// speak.
    /// </summary>
    int turn;

    protected override void Register()
    {
        Other<Chat>().AddChannel(Channel, speaker => speaker.IsWanderer || speaker.HasOpen(Function) ? Listeners : null);
        Other<Chat>().AddToCard((_, other, card) => card.serverId = Other<OtherRealms>().RealmOf(other));
        When<Said>(said =>
        {
            // Lines of wanderers are passed over, so that an answer never calls for another.
            if (said is not { Hero.IsWanderer: false, Channel: Channel }) return;
            string answer = Other<Chatter>().AnswerTo(said.Hero.Name, said.Text);
            World.After(SecondsToAnswer, () => Say(answer));
        });
        Every(SecondsBetweenRemarks, () =>
        {
            if (World.TellsStory && Listeners.Any()) Say(Remarks[turn % Remarks.Length]);
        });
    }

    /// <summary>
    /// Worked out anew at each use, so it follows who is playing now.
    /// </summary>
    IEnumerable<Hero> Listeners => World.Heroes.Playing.Where(hero => hero.HasOpen(Function));

    void Say(string text)
    {
        // Somebody from elsewhere whose guild is at home here belongs to this realm and can't
        // speak for another.
        var strangers = World.Heroes.Elsewhere.Where(one => Other<OtherRealms>().RealmOf(one) != Heroes.ServerId).ToList();
        if (strangers.Count > 0) Other<Chat>().Say(strangers[turn++ % strangers.Count], Channel, text);
    }
}
