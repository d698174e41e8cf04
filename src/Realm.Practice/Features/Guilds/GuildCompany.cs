/*
 * Lets wanderers react to what happens in a guild: handlers in Register choose who reacts and hand
 * over to Speak, SendApplicant or Bless. These three put the deed off with World.After or are
 * themselves put off, and look at the guild again when the delay is over, because a hero may have
 * left or a guild may be gone by then. Next picks the speaker and moves the counter on that also
 * chooses among the greetings and remarks.
 */
namespace Realm.Practice.Features;

/// <summary>
/// What wanderers do in a player's guild: they apply to it, greet who joins, answer in its channel, bless its upgrades, and thank for boxes.
/// </summary>
sealed class GuildCompany : PracticeFeature
{
    const double SecondsToFirst = 12, SecondsToSecond = 75, SecondsToHear = 12, SecondsToAnswer = 2.5, SecondsToGreet = 4, SecondsToBless = 10,
        SecondsBetweenRemarks = 150;

    static readonly string[] Greetings = ["Welcome, {0}! /024", "Hello {0}! Good to have you with us.", "A new face! Come in, {0}, the fire is warm. /001"];

    static readonly string[] Remarks =
    [
        "Who is for a dungeon later?", "I have done my daily quests. Every bit helps the fund! /021", "If you have merit to spare: a guild skill never wears off.",
        "Somebody has left boots by the fire again. /011", "Good evening, all! /024", "Has anybody looked at the guild's shop today?",
    ];

    int turn;

    Guilds Guilds => Other<Guilds>();

    protected override void Register()
    {
        When<GuildFounded>(founded =>
        {
            // The second call chooses its applicant anew after 75 seconds, so it passes over the
            // first one if that one is still waiting for an answer or has found a guild.
            SendApplicant(founded.Guild, SecondsToFirst);
            SendApplicant(founded.Guild, SecondsToSecond);
        });
        When<GuildCalled>(call => SendApplicant(call.Guild, SecondsToHear));
        When<GuildJoined>(joined =>
        {
            // Next moves the counter on before the greeting is chosen. With turn at 4 and three
            // mates, mate 4 % 3 = 1 speaks, turn becomes 5, and the greeting is 5 % 3 = 2.
            if (joined.Hero.IsWanderer) Speak(joined.Hero, SecondsToGreet, "Thank you for having me!");
            else if (Next(joined.Hero) is { } mate) Speak(mate, SecondsToGreet, Greetings[turn % Greetings.Length].Replace("{0}", joined.Hero.Name));
        });
        When<Said>(said =>
        {
            // Lines of wanderers are left out here, so they do not answer one another.
            if (said is { Hero.IsWanderer: false, Channel: Chat.GuildChannel } && said.Text != "" && Next(said.Hero) is { } mate)
                Speak(mate, SecondsToAnswer, Other<Chatter>().AnswerTo(said.Hero.Name, said.Text));
        });
        When<BoxGiven>(given =>
        {
            if (given.To.IsWanderer) Speak(given.To, SecondsToAnswer, $"A box, for me? Thank you, {given.Hero.Name}! /007");
        });
        When<GuildGrown>(grown => World.After(SecondsToBless, () => Bless(grown.Guild)));
        When<PostGiven>(given =>
        {
            if (given.Hero.IsWanderer && given.Post == GuildPost.Saintess) World.After(SecondsToBless, () => Bless(given.Guild));
        });
        Every(SecondsBetweenRemarks, () =>
        {
            if (!World.TellsStory) return;
            // Key 0 gathers the heroes without a guild. Any one hero of a group is enough for Next
            // to find the guild's company, so each guild hears one remark a round.
            foreach (var group in World.Heroes.Playing.GroupBy(Guilds.GuildOf).Where(group => group.Key != 0).ToList())
                if (Next(group.First()) is { } mate) Speak(mate, 0, Remarks[turn % Remarks.Length]);
        });
        World.Console.Add("guildsay NAME TEXT", "lets a wanderer write to its guild", words =>
        {
            if (World.Heroes.Find(words[0]) is not { IsWanderer: true } wanderer) throw new ArgumentException($"No wanderer is called {words[0]}.");
            Speak(wanderer, 0, string.Join(' ', words[1..]));
            return "Said.";
        });
        Order("apply NAME", "has a wanderer apply to the hero's guild", (hero, words) =>
        {
            if (World.Heroes.Find(words[0]) is not { IsWanderer: true } wanderer) throw new ArgumentException($"No wanderer is called {words[0]}.");
            if (Guilds.Apply(wanderer, Guilds.GuildOf(hero)) is not ResultCodes.Done and var code) throw new ArgumentException(Rules.Row<SysErrorCodeVo>(code)?.desc);
        });
    }

    /// <summary>They take turns.</summary>
    Hero? Next(Hero hero)
    {
        var company = Guilds.Company(hero).ToList();
        // An empty company gives null and leaves the counter alone. Otherwise the remainder keeps
        // the index in range however much the company changes between calls: turn 7 with three
        // mates gives index 1.
        return company.Count == 0 ? null : company[turn++ % company.Count];
    }

    void Speak(Hero mate, double delay, string text) => World.After(delay, () =>
    {
        // Membership is checked when the line is due, not when it is planned, so a mate who has
        // left meanwhile stays silent.
        if (Guilds.GuildOf(mate) != 0) Other<Chat>().Say(mate, Chat.GuildChannel, text);
    });

    /// <summary>One that has no guild and does not wait for an answer yet.</summary>
    void SendApplicant(ulong guild, double delay) => World.After(delay, () =>
    {
        if (Guilds.Find(guild) is not { } open) return;
        var free = World.Heroes.Wanderers.FirstOrDefault(one => one.IsOnline && Guilds.GuildOf(one) == 0 && !open.Applicants.Exists(other => other.Id == one.Id));
        if (free != null) Guilds.Apply(free, guild);
    });

    void Bless(ulong id)
    {
        // The holder of the post is looked up only now, so if it has passed to another wanderer
        // during the delay, that one gives the blessing. A player in the post, or a wanderer who
        // is offline, ends it here.
        if (Guilds.Find(id)?.Holder(GuildPost.Saintess) is not { } holder || World.Heroes.Find(holder.Id) is not { IsWanderer: true, IsOnline: true } saintess) return;
        if (Guilds.Bless(saintess, id) == ResultCodes.Done) Speak(saintess, 0, "May the work go quickly! /024");
    }
}
