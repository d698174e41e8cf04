/*
 * Takes chat requests from heroes, checks each, answers with a result code and delivers only what
 * passed. Channels are a table from a number to a function that finds the listeners, which other
 * features extend through AddChannel, as they extend player cards through AddToCard. Public lines
 * go out through Say and private ones through Whisper; both then tell the world an event, from
 * which Chatter makes its replies. Say, Whisper and AddChannel check little or nothing themselves,
 * so the checks for players' requests sit in Write and WriteTo.
 */
namespace Realm.Practice.Features;

/// <summary>A line has reached the listeners of its channel.</summary>
public sealed record Said(Hero Hero, byte Channel, string Text) : WorldEvent;

/// <summary>A private message has reached its partner, or waits for it.</summary>
public sealed record Whispered(Hero From, Hero To, string Text) : WorldEvent;

/// <summary>
/// Told by Block once the list has changed. Blocking somebody twice tells nothing the second time,
/// nor does the clean-up after a deletion.
/// </summary>
public sealed record BlockChanged(Hero Hero, Hero Other, bool Blocked) : WorldEvent;

/// <summary>The channels, private messages, dice, the cards of players, and who has blocked whom.</summary>
public sealed class Chat : PracticeFeature
{
    public const byte WorldChannel = 1, GuildChannel = 3, TeamChannel = 4, LoudChannel = 5, PrivateChannel = 7, SystemChannel = 8;
    public const uint Loudspeaker = 100047;

    /// <summary>Room for a link to an item; a client lets less be typed.</summary>
    const int Longest = 200;
    /// <summary>
    /// MostBlocked counts for each hero, MostWaiting for each sender to one absent hero, and
    /// MostReports for the whole world. MostPoints is the highest roll and can itself be rolled.
    /// </summary>
    const int MostBlocked = 100, MostWaiting = 30, MostReports = 100, MostPoints = 100, KillForLoudspeaker = 50;
    const double SecondsBetweenWorldLines = 3, SecondsBetweenLines = 0.5, SecondsBetweenWorldRolls = 30, SecondsBetweenRolls = 10;
    /// <summary>The client counts whole seconds.</summary>
    const double Grace = 1;

    public static class Refused
    {
        /// <summary>
        /// Showcase answers with 41010 and 41011 from its own class and borrows NoChannel and
        /// TooSoon from here, so a new code must avoid both sets.
        /// </summary>
        public const ushort NoChannel = 41001, BadText = 41002, TooSoon = 41003, NoSuchPlayer = 41004, NotWanted = 41005, Oneself = 41006,
            TooManyBlocked = 41007, NoRecording = 41008, VoiceCannotWait = 41009, UnblockFirst = 41012, Betrothed = 41013;
    }

    sealed class Blocks { public List<ulong> Ids { get; set; } = []; }
    /// <summary>
    /// The sender is kept by id and looked up when the words are handed over.
    /// </summary>
    sealed record Words(ulong From, uint Time, string Text);
    /// <summary>What was whispered to a hero who was away.</summary>
    sealed class Waiting { public List<Words> Words { get; set; } = []; }
    sealed record Report(ulong By, ulong Of, string Text);
    sealed class Reports { public List<Report> All { get; set; } = []; }
    sealed class Hunt { public int Kills { get; set; } }
    /// <summary>From when on a hero may write, or roll, on a channel again.</summary>
    sealed class Pauses : Dictionary<(byte Channel, bool Roll), double>;

    /// <summary>
    /// A function that returns null and a channel without an entry mean the same to callers: the
    /// hero has no place there. An empty sequence means a channel where nobody listens.
    /// </summary>
    readonly Dictionary<byte, Func<Hero, IEnumerable<Hero>?>> channels = [];
    readonly List<Action<Hero, Hero, ChatBasicInfoReqMsg_10_10>> cardParts = [];

    protected override void Register()
    {
        // Only these two are open from here. The guild, team and other channels answer NoChannel
        // until a feature adds them.
        AddChannel(WorldChannel, _ => World.Heroes.Playing);
        AddChannel(LoudChannel, _ => World.Heroes.Playing);
        On<Request_10_1>(Write);
        On<Request_10_2>(WriteTo);
        On<Request_10_10>((hero, wish) => SendCard(hero, World.Heroes.Find(wish.roleId)));
        On<Request_10_21>((hero, wish) => Roll(hero, wish.chatType));
        // The client asks for this once it has made room for conversations.
        On<Request_10_22>((hero, _) => HandOverWaiting(hero));
        On<Request_10_31>((hero, wish) => hero.Send(Reply_10.write_10_31(Note(hero, wish))));
        // Ids for which no hero is found drop out of the answer.
        On<Request_10_35>((hero, _) => hero.Send(Reply_10.write_10_35(
            [.. Blocked(hero).Select(World.Heroes.Find).OfType<Hero>().Select(one =>
                new PUint64String { key = one.Id, val = one.Name })])));
        On<Request_10_36>((hero, wish) => hero.Send(Reply_10.write_10_36(Block(hero, wish.roleId, true), wish.roleId)));
        On<Request_10_37>((hero, wish) => hero.Send(Reply_10.write_10_37(Block(hero, wish.roleId, false), wish.roleId)));
        // An announcement could never be read, and its dot would stay for ever.
        On<Request_10_54>((hero, _) => hero.Send(Reply_10.write_10_54([])));
        When<Deleted>(gone =>
        {
            // Goes through all heroes, not just those playing, because block lists outlast a
            // visit. A leftover id would keep one of the 100 places, and Block refuses an id that
            // it cannot find.
            foreach (var hero in World.Heroes.All) hero.State<Blocks>().Ids.Remove(gone.Id);
        });
        // Each call raises the day's counter, and the comparison is for equality, so the 50th
        // gives one loudspeaker while the 49th and the 51st give nothing.
        Other<Loot>().AddFinds((hero, _) => ++hero.Today<Hunt>().Kills == KillForLoudspeaker ? [new(Loudspeaker)] : [], isPromised: true);
    }

    // ---- for other features

    /// <param name="listeners">Who hears a hero there, the hero included; none where it has no place in the channel.</param>
    public void AddChannel(byte channel, Func<Hero, IEnumerable<Hero>?> listeners) => channels.Add(channel, listeners);

    /// <param name="part">Gets who asks, who is asked about, and the card.</param>
    public void AddToCard(Action<Hero, Hero, ChatBasicInfoReqMsg_10_10> part) => cardParts.Add(part);

    public IReadOnlyList<ulong> Blocked(Hero hero) => hero.State<Blocks>().Ids;
    public static bool HasBlocked(Hero hero, Hero other) => hero.State<Blocks>().Ids.Contains(other.Id);

    public IEnumerable<Hero>? Listeners(Hero hero, byte channel) => channels.GetValueOrDefault(channel)?.Invoke(hero);

    /// <summary>Says something without any check. Who has blocked the speaker leaves it out in the client.</summary>
    public void Say(Hero hero, byte channel, string text, IEnumerable<Hero>? listeners = null, string soundId = "", byte seconds = 0)
    {
        // Built once, so every listener gets the same line with the same time.
        var line = Line(hero, channel, text, soundId, seconds);
        // Listeners that the caller passes replace those of the channel. With neither, nobody
        // receives the line, yet Said is still told.
        foreach (var listener in listeners ?? Listeners(hero, channel) ?? []) listener.Send(line);
        World.Tell(new Said(hero, channel, text));
    }

    /// <summary>A player who is away gets it at the next sign-in.</summary>
    public void Whisper(Hero from, Hero to, string text, string soundId = "", byte seconds = 0)
    {
        // Drops the message without a sign to the caller. WriteTo has already answered NotWanted
        // in that case, but other callers come here unchecked.
        if (HasBlocked(to, from)) return;
        if (to.IsOnline) to.Send(Line(from, PrivateChannel, text, soundId, seconds));
        else if (!to.IsWanderer)
        {
            // Only the text is stored, not the recording. WriteTo therefore refuses a recording
            // for somebody who is away.
            var words = to.State<Waiting>().Words;
            words.Add(new(from.Id, World.Timestamp, text));
            // The limit is per sender: the 31st message from one hero pushes out that hero's
            // oldest and leaves the words of others alone.
            if (words.Count(one => one.From == from.Id) > MostWaiting) words.RemoveAt(words.FindIndex(one => one.From == from.Id));
        }
        // Told for wanderers too, although nothing is stored for them; Chatter answers on this
        // event.
        World.Tell(new Whispered(from, to, text));
    }

    ByteStream Line(Hero hero, byte channel, string text, string soundId, byte seconds)
    {
        var me = hero.Seen();
        // Only the realm channel names the speaker's own realm; elsewhere the speaker counts as
        // one of this server.
        uint realm = channel == RealmChat.Channel ? Other<OtherRealms>().RealmOf(hero) : Heroes.ServerId;
        return Reply_10.write_10_3(channel, me.id, realm, me.name, 0, me.sex, me.job, me.level, me.vip, me.customIcon,
            (uint)Math.Min(me.fightPoint, uint.MaxValue), 0, me.fightPointTitle, text, soundId, seconds, World.Timestamp, me.turnLvl, BubbleOf(hero), []);
    }

    public uint BubbleOf(Hero hero) => Other<Wardrobe>().Worn(hero, Wardrobe.Part.Bubble);

    // ---- lines

    ushort Check(Hero hero, string text, string soundId, byte seconds) =>
        text.Length > Longest || soundId == "" && (seconds != 0 || string.IsNullOrWhiteSpace(text)) ? Refused.BadText
        : soundId != "" && !Other<Voices>().IsRecordingOf(hero, soundId, seconds) ? Refused.NoRecording : ResultCodes.Done;

    /// <summary>
    /// Zero or less once the pause is over. A pair never used counts as 0, so the hero may start at
    /// once. Writing and rolling have separate pauses, and so has each channel.
    /// </summary>
    double PauseLeft(Hero hero, byte channel, bool roll) => hero.Visit<Pauses>().GetValueOrDefault((channel, roll)) - World.Seconds;

    void Write(Hero hero, Request_10_1 wish)
    {
        byte channel = wish.chatType;
        // Kept from going negative because it is rounded up into a byte for the client: 0.2
        // seconds left is sent as 1.
        double wait = Math.Max(0, PauseLeft(hero, channel, false));
        // The first failing question decides the answer, so a bad text sent too early is reported
        // as TooSoon.
        ushort code = Listeners(hero, channel) == null ? Refused.NoChannel
            : wait > 0 ? Refused.TooSoon : Check(hero, wish.content, wish.soundId, wish.soundLen);
        // The loudspeaker is taken last, after every other check, so a refused line costs none. If
        // Take fails, its code becomes the answer. Recordings are not accepted here.
        if (code == ResultCodes.Done && channel == LoudChannel)
            code = wish.soundId != "" ? Refused.BadText : hero.Goods.Take(new Goods(Loudspeaker));
        hero.Send(Reply_10.write_10_1(code, "", (byte)Math.Ceiling(wait)));
        if (code != ResultCodes.Done) return;
        // Begins only after success, so a refused attempt does not lengthen the wait.
        hero.Visit<Pauses>()[(channel, false)] = World.Seconds + (channel == WorldChannel ? SecondsBetweenWorldLines : SecondsBetweenLines);
        Say(hero, channel, wish.content, null, wish.soundId, wish.soundLen);
    }

    void WriteTo(Hero hero, Request_10_2 wish)
    {
        var other = World.Heroes.Find(wish.roleId);
        // The null test must stay first, since the later questions use the other hero. One's own
        // block is asked before the partner's, so where both have blocked each other the writer
        // reads UnblockFirst.
        ushort code = other == null ? Refused.NoSuchPlayer
            : other == hero ? Refused.Oneself
            : HasBlocked(hero, other) ? Refused.UnblockFirst
            : HasBlocked(other, hero) ? Refused.NotWanted
            : wish.soundId != "" && !other.IsOnline ? Refused.VoiceCannotWait : Check(hero, wish.content, wish.soundId, wish.soundLen);
        // Repeats the text and sound to the writer, because Whisper sends the line to the partner
        // alone. The name is empty if nobody was found.
        hero.Send(Reply_10.write_10_2(code, wish.roleId, other?.Name ?? "", wish.content, wish.soundId, BubbleOf(hero), wish.soundLen));
        if (code == ResultCodes.Done) Whisper(hero, other!, wish.content, wish.soundId, wish.soundLen);
    }

    void HandOverWaiting(Hero hero)
    {
        // The list in this answer stays empty; the waiting words follow in one message for each
        // sender.
        hero.Send(Reply_10.write_10_22([]));
        // GroupBy keeps the order of the list, so each sender's words arrive in the order in which
        // they were written.
        foreach (var words in hero.State<Waiting>().Words.GroupBy(one => one.From))
        {
            // Words of a sender who is no longer found are skipped here and cleared with the rest.
            if (World.Heroes.Find(words.Key) is { } from)
                hero.Send(Reply_10.write_10_23(Friends.Info(hero, from),
                    [.. words.Select(one => new POfflineWords { sendTime = one.Time, words = one.Text })]));
        }
        // After this a second request gets only the empty answer, so nothing is handed over twice.
        hero.State<Waiting>().Words.Clear();
    }

    void Roll(Hero hero, byte channel)
    {
        // Rolling is limited to these two channels; a hero with a place in another one still gets
        // NoChannel.
        var listeners = channel is WorldChannel or GuildChannel ? Listeners(hero, channel) : null;
        // A roll passes with up to one second left: after a roll in the world channel, from 29
        // seconds on instead of 30.
        ushort code = listeners == null ? Refused.NoChannel : PauseLeft(hero, channel, true) > Grace ? Refused.TooSoon : ResultCodes.Done;
        // The upper bound of Next is exclusive, hence the + 1 for 1 to 100. A refused roll carries
        // 0.
        byte points = code == ResultCodes.Done ? (byte)World.Chance.Next(1, MostPoints + 1) : (byte)0;
        var me = hero.Seen();
        var reply = Reply_10.write_10_21(code, channel, me.id, me.name, me.job, me.level, me.sex, me.vip, 0, points, me.customIcon);
        // A refusal goes to the roller alone and starts no pause.
        if (code != ResultCodes.Done)
        {
            hero.Send(reply);
            return;
        }
        hero.Visit<Pauses>()[(channel, true)] = World.Seconds + (channel == WorldChannel ? SecondsBetweenWorldRolls : SecondsBetweenRolls);
        // The client would show the roll of somebody whom its player has blocked.
        foreach (var listener in listeners!.Where(one => !HasBlocked(one, hero))) listener.Send(reply);
    }

    // ---- other players

    ChatBasicInfoReqMsg_10_10 Card(Hero asker, Hero other)
    {
        var seen = other.Seen();
        var card = new ChatBasicInfoReqMsg_10_10
        {
            roleId = other.Id, roleName = other.Name, sex = seen.sex, roleJob = seen.job, roleLvl = seen.level, roleVip = seen.vip,
            fightPoint = seen.fightPoint, customIcon = seen.customIcon, turnLvl = seen.turnLvl, isOnline = other.IsOnline, serverId = Heroes.ServerId,
            isBlock = HasBlocked(asker, other), guildId = seen.guildId, guildName = seen.guildName,
        };
        // The parts run after the basic values are set, so they can add what is missing here, such
        // as relationStatus and teamId, or change what is there.
        foreach (var part in cardParts) part(asker, other, card);
        return card;
    }

    void SendCard(Hero hero, Hero? other)
    {
        // An unknown player gets an otherwise empty card with the code. For a found one the code
        // stays 0, which is Done, unless a part sets it.
        var card = other == null ? new() { code = Refused.NoSuchPlayer } : Card(hero, other);
        hero.Send(Reply_10.write_10_10(card.code, card.roleId, card.roleName, card.sex, card.roleJob, card.roleLvl, card.roleVip,
            card.fightPoint, card.customIcon, card.isOnline, card.relationStatus, card.isBlock, card.teamId, card.turnLvl, card.guildName,
            card.guildId, card.serverId));
    }

    ushort Block(Hero hero, ulong id, bool blocks)
    {
        if (World.Heroes.Find(id) is not { } other) return Refused.NoSuchPlayer;
        if (other == hero) return Refused.Oneself;
        // Stops only blocking; a partner who is already blocked can still be unblocked.
        if (blocks && Other<Couples>().Of(hero)?.PartnerOf(hero.Id) == id) return Refused.Betrothed;
        var ids = hero.State<Blocks>().Ids;
        // True when the list is already as wanted. It stands before the limit, so blocking
        // somebody again with a full list is still Done.
        if (ids.Contains(id) == blocks) return ResultCodes.Done;
        if (blocks && ids.Count >= MostBlocked) return Refused.TooManyBlocked;
        if (blocks) ids.Add(id);
        else ids.Remove(id);
        World.Tell(new BlockChanged(hero, other, blocks));
        return ResultCodes.Done;
    }

    /// <summary>The newest reports are kept with the world, for whoever runs it.</summary>
    ushort Note(Hero hero, Request_10_31 wish)
    {
        if (World.Heroes.Find(wish.roleId) is not { } other) return Refused.NoSuchPlayer;
        if (other == hero) return Refused.Oneself;
        var all = World.State<Reports>().All;
        // A long report is cut to 200 characters, not refused.
        all.Add(new(hero.Id, other.Id, wish.text[..Math.Min(wish.text.Length, Longest)]));
        // One report is added per call, so removing the oldest one is enough to keep the limit.
        if (all.Count > MostReports) all.RemoveAt(0);
        return ResultCodes.Done;
    }
}
