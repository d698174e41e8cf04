/*
 * Three paths lead to gifts from wanderers. A timer has one of them give a posy to a friend or to
 * the next wanderer, AnswerFor returns a player's or wanderer's gift after a random wait, and
 * Remember fills an empty chronicle when the world starts. RegisterWanderers must run for the
 * first and the last to happen.
 */
namespace Realm.Practice.Features;

// Wanderers give back what they get, and now and then something of their own accord.
public sealed partial class Flowers
{
    const double Soonest = 12, Latest = 45, BetweenGifts = 1200;
    const uint Hour = 3600;

    static readonly string[] Thanks =
    [
        "Nobody has ever done that for me. Well, once, but he wanted his sword back.", "They match my boots. Thank you!", "I have put yours in my helmet. It suits them.",
        "One for you, too. Mind the bee.", "You shouldn't have! But do it again.", "My pet ate the first one. It sends its love.",
    ];

    static readonly string[] Returned =
    [
        "I believe this is yours.", "Fresh from the same hen.", "You throw like a mage. Look, like this!",
    ];

    /// <summary>
    /// Pairs of wanderer and giver whose answer is still due; further gifts within that wait get no
    /// answer of their own.
    /// </summary>
    readonly HashSet<(ulong, ulong)> answering = [];

    void RegisterWanderers()
    {
        When<Started>(_ => Remember());
        Every(BetweenGifts, () =>
        {
            List<Hero> people = [.. World.Heroes.Wanderers.Where(one => one.Temper == Temper.Accepts)];
            if (!World.TellsStory || people.Count < 2) return;
            var giver = people[World.Chance.Next(people.Count)];
            // Friends are thought of first; nothing falls into a story.
            var friend = World.Heroes.Playing.FirstOrDefault(hero => Friends.AreFriends(hero, giver) && Other<Quests>().StoryIsOver(hero));
            // With at least two people the next in the list, wrapping at its end, is never the
            // giver.
            var taker = friend ?? people[(people.IndexOf(giver) + 1) % people.Count];
            Hand(giver, taker, Posy, 1, "");
        });
    }

    /// <summary>Also who is away hears of it, and sends somebody.</summary>
    void AnswerFor(Hero wanderer, Hero giver, byte type)
    {
        if (!wanderer.IsWanderer || !answering.Add((wanderer.Id, giver.Id))) return;
        World.After(Soonest + World.Chance.NextDouble() * (Latest - Soonest), () =>
        {
            // Freed before the check below, or a giver who has left would never be answered by
            // this wanderer again.
            answering.Remove((wanderer.Id, giver.Id));
            if (World.Heroes.Find(giver.Id) != giver) return;
            var words = type == Eggs ? Returned : Thanks;
            Hand(wanderer, giver, type switch { Eggs => Eggs, Armful => Bouquet, _ => Posy }, 1, words[World.Chance.Next(words.Length)]);
        });
    }

    /// <summary>A new world has a past.</summary>
    void Remember()
    {
        List<Hero> people = [.. World.Heroes.Wanderers];
        if (World.State<Chronicle>().Events.Count > 0 || people.Count < 2) return;
        (byte Type, uint Count)[] gifts = [(Posy, 3), (Eggs, 2), (Bouquet, 1), (Posy, 1), (Armful, 1), (Posy, 9), (Eggs, 1), (Bouquet, 2)];
        // Gifts lie i * i + 1 hours back, so 1, 2, 5 and up to 50, newest first. Nobody gives to
        // themselves: among three people, gift 1 has giver 1 and taker 4 % 3 = 1, so the taker
        // becomes 2.
        World.State<Chronicle>().Events = [.. gifts.Select((gift, i) => new Event(World.Timestamp - (uint)(i * i + 1) * Hour, gift.Type, gift.Count,
            Know(people[i % people.Count]), Know(people[(i * 3 + 1) % people.Count == i % people.Count ? (i + 1) % people.Count : (i * 3 + 1) % people.Count])))];
        // Whoever looks at them sees what they were given.
        foreach (var gift in World.State<Chronicle>().Events)
            if (gift.Type != Eggs) World.Heroes.Find(gift.Taker.Id)!.State<Garland>().Received += gift.Count;
    }
}
