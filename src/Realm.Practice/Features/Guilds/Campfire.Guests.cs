/*
 * Seats wanderers at a guild's fire and lets them take part in its evening. Gather chooses them
 * and notes them in guests, which the other methods consult until SendGuestsHome clears it. Play
 * and the steps it starts call Puzzle, React, LetGuestsRoll and Praise, while Entertain follows
 * the clock with stories and treats. What happens after a delay checks again that the guest still
 * sits there or that the fire still burns. The counter turn is shared by all fires and chooses
 * speakers and lines.
 */
namespace Realm.Practice.Features;

// Wanderers by the fire: members of the guild, and neighbours who have none. They talk, guess, treat and throw dice.
sealed partial class Campfire
{
    const ushort Column = 75, NearRow = 6, FarRow = 12;
    const int MostGuests = 7, SecondsOfStory = 13, FirstLine = 12, FirstTreat = 75, SecondTreat = 640;
    const double ToGreet = 2.5, ToThank = 2;

    /// <summary>Columns to both sides of the flames, where the stumps are: Effect/World/campfire. Who arrives stands between them.</summary>
    static readonly int[] seats = [12, -18, 20, -26, 28, -34, 36];

    static readonly string[] greetings =
        ["There you are, {0}! Sit down, the soup is still hot.", "Make room for {0}! /024", "Good evening, {0}. We have kept the warm side for you."];
    static readonly string[] thanks = ["Skewers! {0}, you are the best of us. /007", "Three cheers for {0}! /024", "Careful, they are hot. Thank you, {0}!"];
    static readonly string[] knew = ["I knew it! /002", "Ha! My grandmother taught me that one.", "Right! Another log for the clever side."];
    static readonly string[] erred = ["Well, I never. /015", "I was so sure! /011", "Who writes these questions? /019"];
    static readonly string[] wins = ["{1} points! {0}, let me touch those dice. /024", "{0} wins with {1}. Rockets! Where are the rockets?"];

    static readonly string[][] stories =
    [
        [
            "Do you know the one about the miller and the mice?", "He built a trap for one mouse. It was a good trap.", "So good that the mice moved in, and rented out the cheese.",
            "In the end he had to knock before he came into his own cellar.", "And that is why you never go down there without a shield. /001",
        ],
        [
            "When I was young I followed a light over the moor.", "I ran all night, and it was always three steps ahead.", "At dawn it stopped. It was a lantern.",
            "And behind it stood a very tired man, who asked why I was chasing him. /011", "We have been friends ever since.",
        ],
        [
            "They say that Old Whitepaw was a guard dog once.", "A pass so cold that words froze. You had to thaw them to hear the orders.",
            "One spring they all thawed at once: forty years of \"Stay!\"", "So he stayed. He is lying there still. /015",
        ],
    ];

    /// <summary>Who sits by the fire of which guild.</summary>
    readonly Dictionary<Hero, ulong> guests = [];
    /// <summary>
    /// Only ever grows, and is used modulo the number of guests or lines. Next and React advance
    /// it; Pick only reads it.
    /// </summary>
    int turn;

    List<Hero> GuestsOf(ulong guild) => [.. guests.Where(one => one.Value == guild).Select(one => one.Key)];

    /// <summary>Somebody who is to be left where it sits.</summary>
    public bool Sits(Hero wanderer) => guests.ContainsKey(wanderer);

    void Gather(ulong guild, Place place)
    {
        var here = GuestsOf(guild);
        if (here.Count == 0)
        {
            // Free members of the guild come first, then free wanderers without a guild, until
            // seven are found. The list is complete before guests is filled, as IsFree looks
            // there.
            here = [.. Guilds.MembersOf(guild).Where(IsFree).Concat(World.Heroes.Wanderers.Where(one => Guilds.GuildOf(one) == 0 && IsFree(one))).Take(MostGuests)];
            foreach (var guest in here) guests[guest] = guild;
        }
        // Seat 1 is column 75 - 18 = 57 in the far row, seat 2 is column 75 + 20 = 95 in the near
        // row. There are as many seats as MostGuests, so raising that number needs more of them.
        // Guests who are sharing power are not moved.
        foreach (var (seat, guest) in here.Index())
            if (!Other<PowerTransfers>().IsSharing(guest)) Other<Wanderers>().StandAt(guest, place, (ushort)(Column + seats[seat]), seat % 4 < 2 ? FarRow : NearRow);
    }

    bool IsFree(Hero one) => one is { IsWanderer: true, Temper: not Temper.Absent } && !guests.ContainsKey(one) && Other<Wanderers>().IsFree(one);

    void SendGuestsHome(Predicate<ulong> from)
    {
        // Copied first, because the loop removes entries from the dictionary it was read from.
        foreach (var guest in guests.Where(one => from(one.Value)).Select(one => one.Key).ToList())
        {
            guests.Remove(guest);
            Other<Wanderers>().SendHome(guest);
        }
    }

    // ---- what they say: those who sit around the fire hear it, and see who speaks

    /// <summary>They take turns.</summary>
    Hero? Next(ulong guild) => GuestsOf(guild) is { Count: > 0 } here ? here[turn++ % here.Count] : null;

    /// <summary>
    /// The text is fixed at the call, but the guest is looked up when the delay is over: one who
    /// has left by then stays silent, and so does null. Those present at that later moment hear it.
    /// </summary>
    void Say(Hero? guest, double delay, string text) => World.After(delay, () =>
    {
        if (guest != null && guests.TryGetValue(guest, out ulong guild)) Other<Chat>().Say(guest, Chat.WorldChannel, text, Present(guild));
    });

    string Pick(string[] lines) => lines[turn % lines.Length];

    /// <summary>
    /// Next runs before Pick and moves the turn on, so one greeting and the next differ in speaker,
    /// if there are several guests, and in line.
    /// </summary>
    void Greet(Hero hero) => Say(Next(Guilds.GuildOf(hero)), ToGreet, Pick(greetings).Replace("{0}", hero.Name));

    /// <summary>
    /// A guest who treats the others does not thank itself; if nobody else sits there, Find gives
    /// null and nothing is said.
    /// </summary>
    void Thank(Hero giver, ulong guild) =>
        Say(GuestsOf(guild).Find(guest => guest != giver), ToThank, Pick(thanks).Replace("{0}", giver.Name));

    // ---- what they do

    /// <summary>They think for a while, and most of them are right more often than not.</summary>
    void Puzzle(ulong guild, uint question)
    {
        int bingo = Bingo(question);
        string[] answers = Rules.Row<SysQuizVo>(question) is { } quiz ? [quiz.answer_1, quiz.answer_2, quiz.answer_3, quiz.answer_4] : [];
        foreach (var (seat, guest) in GuestsOf(guild).Index())
        {
            // The id sets the chance to know it: 55, 63, 71 or 79 in 100. The rest guess among the
            // four answers and may still hit, so the lowest is right in about 55 + 45 / 4 = 66 of
            // 100 cases.
            byte answer = (byte)(World.Chance.Next(100) < 55 + (int)(guest.Id % 4) * 8 ? bingo : World.Chance.Next(1, 5));
            // At most one guest says its answer aloud. With fewer than seven guests the number may
            // fall on an empty seat, and then nobody does.
            bool tells = seat == turn % MostGuests;
            // Between 4 and 26 seconds, which stays within the 30 allowed for an answer.
            World.After(4 + World.Chance.NextDouble() * (ToAnswer - 8), () =>
            {
                // All this may have changed during the delay: the fire, the guest's seat, the
                // question and its time. Vote comes last because it already records the answer.
                if (!Burns || !guests.ContainsKey(guest) || PartyOf(guild) is not { Asked: > 0 } party || party.Questions[party.Asked - 1] != question
                    || !World.IsAhead(TimeOf(party.Asked), Longest) || !Vote(party, guest, answer)) return;
                ShowQuiz(guild);
                if (tells) Say(guest, 0, $"I say: {answers[answer - 1]}!");
            });
        }
    }

    void React(ulong guild, Party party, int bingo)
    {
        // Together with the step in Next this moves the turn by two in each round. It also shifts
        // the seat that Puzzle lets speak next. A guest who gave no answer says nothing.
        turn++;
        if (Next(guild) is { } guest && party.Parts.TryGetValue(guest.Id, out var part) && part.Answer != 0) Say(guest, 1.5, Pick(part.Answer == bingo ? knew : erred));
    }

    void LetGuestsRoll(ulong guild)
    {
        // Each throws 6 to 46 seconds after the dice come out, before they are ranked at 60. Roll
        // refuses guests with too few right answers, and they stay quiet.
        foreach (var guest in GuestsOf(guild))
            World.After(6 + World.Chance.NextDouble() * (DiceSeconds - 20), () =>
            {
                if (Burns && Roll(guest) == ResultCodes.Done) Say(guest, 0, $"{Sum(PartOf(PartyOf(guild), guest))}! Beat that.");
            });
    }

    void Praise(ulong guild, Party party)
    {
        // An empty ranking has no best and is passed over. A winning guest is praised by another,
        // not by itself.
        if (party.Ranking is [var best, ..] && World.Heroes.Find(best) is { } winner)
            Say(GuestsOf(guild).Find(guest => guest != winner), ToThank, Pick(wins).Replace("{0}", winner.Name).Replace("{1}", $"{Sum(party.Parts[best])}"));
    }

    /// <summary>A story before the quiz, and two treats in an evening.</summary>
    void Entertain(ulong guild)
    {
        if (GuestsOf(guild) is not { Count: > 0 } here) return;
        string[] story = stories[World.Day % stories.Length];
        // Lines fall at 12, 25, 38, 51 and, in a story of five, 64 seconds. Before 12 the division
        // can also give 0, so the test of Clock has to stay in front.
        int line = (Clock - FirstLine) / SecondsOfStory;
        if (Clock >= FirstLine && (Clock - FirstLine) % SecondsOfStory == 0 && line < story.Length) Say(here[0], 0, story[line]);
        // Lines and treats depend on exact seconds: a second without a call loses them, and a
        // second call within it would repeat them.
        if (Clock is not (FirstTreat or SecondTreat)) return;
        // The last guest treats and the first tells the story; a lone guest does both.
        var host = here[^1];
        Say(host, 0, "This round is mine. Skewers for everybody!");
        Serve(host, guild);
    }
}
