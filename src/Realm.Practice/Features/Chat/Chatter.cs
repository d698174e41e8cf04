/*
 * Lets the wanderers talk: they answer players' lines in the world channel after a short delay,
 * reply to whispers, make remarks on a timer and speak on a tester's order. All of it goes out
 * through Chat's Say and Whisper, which tell the same events that this class listens to. Both
 * handlers therefore pass over what wanderers say, or they would answer each other without end.
 * Next picks the speaker and moves the counter turn on, which also chooses the remark.
 */
namespace Realm.Practice.Features;

/// <summary>What the wanderers say: they answer in the world channel and in private, and now and then they chat by themselves.</summary>
sealed class Chatter : PracticeFeature
{
    const double SecondsToAnswer = 2, SecondsBetweenRemarks = 75;
    const byte SecondsOfTune = 2;
    const string Busy = "Not now, I'm busy /010";

    /// <summary>The first whose word stands in a line answers it.</summary>
    static readonly (string[] Words, string Answer)[] Answers =
    [
        (["hello", "hi", "hey", "morning", "evening"], "Hello, {0}! Good to see you /024"),
        (["thanks", "thank"], "Any time, {0} /007"),
        (["team", "dungeon", "party"], "Count me in, {0}. Send me an invitation!"),
        (["bye", "later", "night"], "Safe roads, {0} /024"),
        (["help", "where", "how"], "Click your quest on the left, {0}, and your feet will find the way."),
    ];

    /// <summary>
    /// The entry is chosen by the length of the player's text, so the same line gets the same
    /// reply.
    /// </summary>
    static readonly string[] SmallTalk =
        ["Ha, well said, {0} /002", "I was just thinking the same.", "Is that so? /011", "Tell me more, {0}."];

    static readonly string[] Remarks =
    [
        "Has anybody seen the Broodmother today?", "My bag is full of slime again /021", "Lovely weather for a walk in Sunmeadow /001",
        "Don't go into the wood without potions. I speak from experience /015", "One more level and I'll go to bed. Honestly /019",
        "Who else forgets to claim their achievements? /011", "Baker Tom is right about the butter.",
        "I walked past the Mill Cellar and something down there said good evening.",
        "Smith Bram says my sword needs love. I bought it flowers /002", "If the ground turns red, leave. That's the whole trick.",
        "Three dusk bats, one bounty, no regrets.", "Does anybody need Iron Ore? I need the space.",
        "My pet ate the biscuits I was saving for my pet.", "Captain Morwick got me again. I was admiring his hat /015",
        "Selling sound advice, one gold apiece. First one: keep your gold.",
        "Emberwood at dusk. The trees look at you as if you owed them money.", "Reached a new layer of the expedition! It reached me, too.",
        "Poppy swears that every Hunter's Chest is a lucky one.", "I have been lost on a straight road /021",
        "Whoever left the flowers at the fountain: they're lovely.", "Is it rude to dodge in the middle of a sentence?",
        "Garrick's tonic tastes of boots, but the boots work.", "Nerissa knew that I'd ask. She still made me wait.",
        "Nothing beats a warm bath after Glimmer Hollow.", "Iron Tusk chased me all the way to the meadow. I feel fitter already.",
        "Anyone up for a team dungeon this evening? /024", "I strengthened my gloves. My hands feel expensive.",
        "The fish in the fountain bite. The Alderman did say so.", "I only came for bread, and now I have a quest.",
        "A slime followed me home. Its name is Gerald now /007", "My guild has tea at the fire tonight. Somebody bring cake.",
        "Warden Elsa never blinks. I checked for ten minutes.", "I put all my points into running away. Best choice of my life.",
        "Found a feather, a fang and somebody's left shoe. Good day!", "The hunting downs are quiet this morning. Too quiet. Wonderful.",
        "The wings are for show, and what a show /002", "They say that Stillwater is nice at this time of year.",
        "Somebody outbid me by one gold. One. Gold. /010", "My mount refuses to jump puddles. I respect that.",
        "Good night, Sunhaven. Leave the lamp on /019",
    ];

    /// <summary>
    /// Moved on only by Next, so answers and whistles also shift which remark comes next.
    /// </summary>
    int turn;

    protected override void Register()
    {
        When<Said>(said =>
        {
            // Lets through only what a player says in the world channel.
            if (said is not { Hero.IsWanderer: false, Channel: Chat.WorldChannel }) return;
            World.After(SecondsToAnswer, () =>
            {
                // An empty text means a recording, since Chat refuses a written line without
                // words; it is answered with a tune. The speaker is chosen when the delay is over,
                // not when the line was heard.
                if (said.Text == "") Whistle(Next());
                else Other<Chat>().Say(Next(), Chat.WorldChannel, AnswerTo(said.Hero.Name, said.Text));
            });
        });
        When<Whispered>(whisper =>
        {
            if (whisper.From.IsWanderer) return;
            // Worked out before the question, so the answer fits this message even if others
            // arrive in the meantime.
            string answer = AnswerTo(whisper.From.Name, whisper.Text);
            // The reply is sent from the callback, once the wanderer has decided whether it is
            // willing.
            whisper.To.Ask(gladly =>
            {
                // The asker is looked up again, since the hero may be gone by then. A friend gets
                // the real answer even from an unwilling wanderer: "hello" brings the greeting to
                // a friend and Busy to a stranger.
                if (World.Heroes.Find(whisper.From.Id) is { } asker)
                    Other<Chat>().Whisper(whisper.To, asker, gladly || Friends.AreFriends(asker, whisper.To) ? answer : Busy);
            });
        });
        Every(SecondsBetweenRemarks, () =>
        {
            // Nothing is said to an empty world. Next runs before the index is read, so with turn
            // at 0 the first friendly wanderer speaks and the remark is number 1, not 0.
            if (World.TellsStory && World.Heroes.Playing.Count > 0)
                Other<Chat>().Say(Next(), Chat.WorldChannel, Remarks[turn % Remarks.Length]);
        });
        // These orders go straight to Say, without Chat's length check or pauses, and a shout
        // takes no loudspeaker.
        Speech("say NAME TEXT", "lets a wanderer write in the world channel",
            (who, text) => Other<Chat>().Say(who, Chat.WorldChannel, text));
        Speech("shout NAME TEXT", "lets a wanderer use a loudspeaker", (who, text) => Other<Chat>().Say(who, Chat.LoudChannel, text));
        Speech("whistle NAME", "lets a wanderer send a recording to the world", (who, _) => Whistle(who));
        // An Order and not a Speech, because it needs the hero who typed it as the one to be
        // addressed.
        Order("whisper NAME TEXT", "lets a wanderer write to you", (hero, words) =>
            Other<Chat>().Whisper(Wanderer(words[0]), hero, string.Join(' ', words[1..])));
    }

    /// <summary>
    /// The first word is the wanderer's name and the rest is joined again with single spaces.
    /// Without further words the text is empty, which is all that whistle needs.
    /// </summary>
    void Speech(string usage, string help, Action<Hero, string> speak) => World.Console.Add(usage, help, words =>
    {
        speak(Wanderer(words[0]), string.Join(' ', words[1..]));
        return "Said.";
    });

    /// <summary>
    /// A player's name is refused like an unknown one, so no order can speak for a player.
    /// </summary>
    Hero Wanderer(string name) =>
        World.Heroes.Find(name) is { IsWanderer: true } found ? found : throw new ArgumentException($"No wanderer is called {name}.");

    /// <summary>The friendly ones take turns.</summary>
    Hero Next()
    {
        // Read anew each time, so a change of temper counts at once. At least one wanderer must be
        // of this temper, since the turn is divided by their number.
        var friendly = World.Heroes.Wanderers.Where(one => one.Temper == Temper.Accepts).ToList();
        return friendly[turn++ % friendly.Count];
    }

    public string AnswerTo(string name, string text)
    {
        // Whole words are compared, so "this" does not count as "hi". The slash also splits, which
        // frees a word from a code behind it: "hi/024" becomes "hi" and "024".
        string[] words = text.ToLowerInvariant().Split([' ', ',', '.', '!', '?', '/']);
        // The order of Answers decides, not that of the text: "where is the team" is answered by
        // the team line. If none fits, Find gives an empty pair whose Answer is null, and small
        // talk follows: 10 characters give 10 % 4 = 2, "Is that so?".
        string answer = Array.Find(Answers, one => one.Words.Any(words.Contains)).Answer ?? SmallTalk[text.Length % SmallTalk.Length];
        return answer.Replace("{0}", name);
    }

    /// <summary>
    /// The recording is stored first, and its id then travels with an empty text.
    /// </summary>
    void Whistle(Hero who) =>
        Other<Chat>().Say(who, Chat.WorldChannel, "", null, Other<Voices>().Whistle(who, SecondsOfTune), SecondsOfTune);
}
