/*
 * Keeps the roster of teams in the world's state, answers the clients' requests about them and
 * tells members of changes. Membership is a hero's id in Team.Members, whose order matters: Crown
 * hands over the lead by moving an id to the front. Found goes through Add, and Remove and Kick go
 * through Drop; Add and Drop tell the world of a TeamChanged, on which TeamRuns and TeamWanderers
 * act. The lead passes in two steps, an offer or a plea noted in Heir or Pretender and then an
 * answer that must match the note. Neither Found nor Add checks for an earlier team, so callers
 * ask Of first.
 */
namespace Realm.Practice.Features;

/// <summary>Teams: founding, leading and leaving one, and what its members are told. <see cref="Recruiting"/> fills them.</summary>
public sealed class Teams : PracticeFeature
{
    /// <summary>Why somebody is out, as 50/3 says it.</summary>
    public const byte Silently = 0, Left = 1, Removed = 2, BrokenUp = 3;

    /// <summary>
    /// In 50/32 to 50/35 Yes also marks the copy for whoever acted, and No the copy for the others.
    /// As a member's state, No means online.
    /// </summary>
    const byte No = 0, Yes = 1, Offline = 2;
    /// <summary>
    /// Which value 50/18 carries; the numbers belong to the protocol.
    /// </summary>
    const byte PlaceField = 1, LevelField = 2, PowerField = 4, StateField = 5;
    /// <summary>
    /// A place is sent as the map times this: map 10003 becomes 1000300000. It is a ulong because
    /// maps above 42949 would overflow a uint.
    /// </summary>
    const ulong LinesOfAMap = 100_000;
    /// <summary>Ten thousandths of experience for each other member who is online.</summary>
    const uint BonusOfAMate = 500, Whole = 10_000;

    sealed class Roster
    {
        /// <summary>
        /// Raised before use, so the first team is 1 and 0 can stand for no team.
        /// </summary>
        public uint LastId { get; set; }
        public List<Team> All { get; set; } = [];
    }

    public List<Team> Standing => World.State<Roster>().All;

    protected override void Register()
    {
        On<Request_50_1>((hero, wish) =>
        {
            // Asked before founding, since afterwards the hero has a team in either case and the
            // reply would be a refusal.
            bool free = Of(hero) == null;
            if (free) Found(hero, wish.mapId);
            hero.Send(Reply_50.write_50_1(wish.mapId, free ? ResultCodes.Done : TeamRefusal.HasTeam));
        });
        On<Request_50_3>((hero, _) => Remove(hero, Of(hero) == null ? Silently : Left));
        On<Request_50_10>(Kick);
        On<Request_50_11>(Aim);
        On<Request_50_12>((hero, wish) =>
        {
            ushort code = wish.autoJoin > Team.InvitedOnly ? ResultCodes.NotOffered : Leads(hero, out _);
            hero.Send(Reply_50.write_50_12(code, wish.autoJoin));
            if (code != ResultCodes.Done) return;
            Of(hero)!.Admits = wish.autoJoin;
            Show(Of(hero)!);
        });
        On<Request_50_16>((hero, wish) => hero.Send(Find(wish.teamId) is { } team
            ? Reply_50.write_50_16(ResultCodes.Done, Bonus(team), Record(team))
            : Reply_50.write_50_16(TeamRefusal.Gone, 0, new())));
        On<Request_50_32>((hero, wish) => OfferLead(hero, wish.roleId));
        On<Request_50_33>((hero, _) => AskForLead(hero));
        On<Request_50_34>((hero, answer) => YieldLead(hero, answer.applyId, answer.isAgree == Yes));
        On<Request_50_35>((hero, answer) => TakeLead(hero, answer.isAgree == Yes));

        Other<Chat>().AddChannel(Chat.TeamChannel, Mates);
        Other<Chat>().AddToCard((_, other, card) => card.teamId = Of(other)?.Id ?? 0);

        When<Entered>(entered => ShowPresence(entered.Hero));
        When<Practice.World.Left>(left => ShowPresence(left.Hero));
        When<MapEntered>(entered => ShowPlace(entered.Hero));
        When<LevelChanged>(change => ShowField(change.Hero, LevelField, change.Hero.Level));
        When<Renamed>(renamed =>
        {
            if (Of(renamed.Hero) is { } team) Show(team);
        });
        When<PowerChanged>(change => ShowField(change.Hero, PowerField, change.Hero.Attributes.Power));
        When<Deleted>(deleted =>
        {
            // Only an id is left of the deleted hero, so the team is sought by id, and the change
            // is told without a Gone.
            if (Standing.Find(team => team.Members.Contains(deleted.Id)) is { } team) Drop(team, deleted.Id, null);
        });
    }

    // ---- questions

    public Team? Of(Hero hero) => Standing.Find(team => team.Members.Contains(hero.Id));
    public Team? Find(uint id) => Standing.Find(team => team.Id == id);
    /// <summary>
    /// Keeps the order of Team.Members and leaves out ids that find no hero, so it can be shorter
    /// than that list. Robots are not in it.
    /// </summary>
    public List<Hero> Members(Team team) => [.. team.Members.Select(World.Heroes.Find).OfType<Hero>()];
    public Hero LeaderOf(Team team) => World.Heroes.Find(team.Leader)!;

    /// <summary>The hero's whole team, the hero too; none without one.</summary>
    public List<Hero>? Mates(Hero hero) => Of(hero) is { } team ? Members(team) : null;

    /// <summary>0 for a leader; else the code of the refusal.</summary>
    public ushort Leads(Hero hero, out Team team)
    {
        // Null without a team, despite the type, so callers look at the code first. With NotLeader
        // it is set, and TeamRuns.BeginCheck relies on that for matched teams.
        team = Of(hero)!;
        return team == null ? TeamRefusal.NoTeam : team.Leader != hero.Id ? TeamRefusal.NotLeader : ResultCodes.Done;
    }

    /// <summary>
    /// The hero is counted among those online, hence the minus one, and Max keeps a team with
    /// nobody online from wrapping below 0. Three online give 1000, so Extra turns a gain of 2000
    /// into 200 more.
    /// </summary>
    uint Bonus(Team team) => BonusOfAMate * (uint)Math.Max(0, Members(team).Count(member => member.IsOnline) - 1);

    /// <summary>What the team adds to the experience of a fight.</summary>
    public ulong Extra(Hero hero, ulong gain) => Of(hero) is { } team ? gain * Bonus(team) / Whole : 0;

    // ---- changes

    public Team Found(Hero leader, uint target)
    {
        var roster = World.State<Roster>();
        var team = new Team { Id = ++roster.LastId, Target = target, Founded = World.Seconds };
        roster.All.Add(team);
        // The first Show goes out from here, before a caller such as Gather can set the levels.
        Add(team, leader);
        return team;
    }

    /// <summary>Takes in somebody without a team, where there is room.</summary>
    public void Add(Team team, Hero hero)
    {
        // Goes to the end, so a newcomer never takes the lead; in a new team the founder is first.
        team.Members.Add(hero.Id);
        team.Invited.Remove(hero.Id);
        Show(team);
        World.Tell(new TeamChanged(team.Id, Joined: hero));
    }

    public void Remove(Hero hero, byte reason)
    {
        // Both replies go out even to a hero without a team, so that the client drops what it
        // still shows. They are sent directly because Drop no longer reaches the one who is gone.
        hero.Send(Reply_50.write_50_3(reason));
        hero.Send(Reply_50.write_50_17(0));
        if (Of(hero) is { } team) Drop(team, hero.Id, hero);
    }

    /// <summary>Wanderers and robots do not stay together by themselves.</summary>
    void Drop(Team team, ulong id, Hero? gone)
    {
        team.Members.Remove(id);
        // TrueForAll also holds for an empty list, so a team that nobody is left in goes too. When
        // a player leaves two wanderers behind, it is dissolved without a word to them; a player
        // who is merely offline keeps it standing.
        if (Members(team).TrueForAll(member => member.IsWanderer)) Standing.Remove(team);
        else Show(team);
        // Told last, so a listener may find no team under this id any more.
        World.Tell(new TeamChanged(team.Id, Gone: gone));
    }

    void Kick(Hero hero, Request_50_10 wish)
    {
        ushort code = Leads(hero, out var team);
        // Robots can be sent away like members, but leaders cannot remove themselves this way;
        // they leave with 50/3.
        if (code == ResultCodes.Done && (wish.roleId == hero.Id || !team.Members.Concat(team.Robots).Contains(wish.roleId)))
            code = TeamRefusal.NotMember;
        hero.Send(Reply_50.write_50_10(wish.roleId, code));
        if (code != ResultCodes.Done) return;
        // The robot is already out of Robots here; Drop finds no such member, and is called for
        // its Show and its TeamChanged.
        if (team.Robots.Remove(wish.roleId)) Drop(team, wish.roleId, null);
        else if (World.Heroes.Find(wish.roleId) is { } member)
        {
            Remove(member, Removed);
            if (member.Session == null) Other<Bulletins>().Post(member, Bulletins.Chronicle, $"{Mail.Name(hero)}'s team has gone on without you while you were away.");
        }
    }

    void Aim(Hero hero, Request_50_11 wish)
    {
        ushort code = Leads(hero, out var team);
        // Levels 30 to 20 are refused, 30 to 30 pass.
        if (code == ResultCodes.Done && (wish.minLvl < 1 || wish.minLvl > wish.maxLvl)) code = TeamRefusal.BadLevels;
        var reply = Reply_50.write_50_11(code, wish.mapId, wish.minLvl, wish.maxLvl);
        if (code != ResultCodes.Done)
        {
            hero.Send(reply);
            return;
        }
        (team.Target, team.MinLevel, team.MaxLevel) = (wish.mapId, wish.minLvl, wish.maxLvl);
        // A refusal goes to the asker alone, a new aim to the whole team.
        Send(team, reply);
    }

    // ---- the lead

    public void OfferLead(Hero leader, ulong heirId)
    {
        ushort code = Leads(leader, out var team);
        var heir = World.Heroes.Find(heirId);
        // The heir may be null for an unknown id, but is only asked for IsOnline once the id is
        // known to be a member's.
        if (code == ResultCodes.Done)
            code = heir == leader || !team.Members.Contains(heirId) ? TeamRefusal.NotMember : heir!.IsOnline ? code : TeamRefusal.NotThere;
        leader.Send(Reply_50.write_50_32(code, Yes, leader.Id));
        if (code != ResultCodes.Done) return;
        // Noted before asking, since TakeLead accepts only the hero named here. A second offer
        // replaces the first, whose heir then gets TooLate.
        team.Heir = heirId;
        heir!.Send(Reply_50.write_50_32(code, No, leader.Id));
        heir.Ask(yes => TakeLead(heir, yes));
    }

    void TakeLead(Hero heir, bool yes)
    {
        if (Of(heir) is not { } team || team.Heir != heir.Id)
        {
            heir.Send(Reply_50.write_50_35(TeamRefusal.TooLate, Yes, ""));
            return;
        }
        // Cleared whatever the answer, so an offer is answered once.
        team.Heir = 0;
        if (!yes)
        {
            LeaderOf(team).Send(Reply_50.write_50_35(TeamRefusal.Declined, No, ""));
            return;
        }
        // Sent before Crown, whose Show then brings the members in their new order.
        foreach (var member in Members(team)) member.Send(Reply_50.write_50_35(ResultCodes.Done, member == heir ? Yes : No, heir.Name));
        Crown(team, heir);
    }

    void AskForLead(Hero hero)
    {
        var team = Of(hero);
        ushort code = team == null ? TeamRefusal.NoTeam : team.Leader == hero.Id ? TeamRefusal.TooLate : ResultCodes.Done;
        hero.Send(Reply_50.write_50_33(code, Yes, hero.Id, hero.Name));
        if (code != ResultCodes.Done) return;
        var leader = LeaderOf(team!);
        // There is room for one: if A asks and then B, a yes to A ends in TooLate, and B's plea
        // still stands.
        team!.Pretender = hero.Id;
        leader.Send(Reply_50.write_50_33(code, No, hero.Id, hero.Name));
        // Nobody has to wait for a leader who is not playing.
        if (leader.IsOnline) leader.Ask(yes => YieldLead(leader, hero.Id, yes));
        else YieldLead(leader, hero.Id, true);
    }

    void YieldLead(Hero leader, ulong pretenderId, bool yes)
    {
        // Checked again because the lead may have passed on, or the pretender left, between
        // question and answer.
        ushort code = Leads(leader, out var team);
        if (code == ResultCodes.Done && (team.Pretender != pretenderId || !team.Members.Contains(pretenderId))) code = TeamRefusal.TooLate;
        leader.Send(Reply_50.write_50_34(code, Yes, yes ? Yes : No));
        if (code != ResultCodes.Done) return;
        var pretender = World.Heroes.Find(pretenderId)!;
        team.Pretender = 0;
        pretender.Send(Reply_50.write_50_34(code, No, yes ? Yes : No));
        if (yes) Crown(team, pretender);
    }

    void Crown(Team team, Hero hero)
    {
        // With members A, B, C and C crowned, the order becomes C, A, B. Open offers and pleas
        // fall away, as they were made under the old leader.
        team.Members.Remove(hero.Id);
        team.Members.Insert(0, hero.Id);
        team.Heir = team.Pretender = 0;
        Show(team);
        Other<Recruiting>().HandOver(team);
    }

    // ---- what the members are told

    public void Send(Team team, ByteStream reply) => Members(team).ForEach(member => member.Send(reply));

    /// <summary>The whole team, to all of it.</summary>
    public void Show(Team team)
    {
        Send(team, Reply_50.write_50_2(Record(team), Other<Companions>().Records(team)));
        // Sent with each Show because the bonus depends on how many are online.
        Send(team, Reply_50.write_50_17(Bonus(team)));
    }

    void ShowPresence(Hero hero)
    {
        if (Of(hero) is not { } team) return;
        // The hero gets the whole team, while the team gets only the changed state and the new
        // bonus.
        hero.Send(Reply_50.write_50_2(Record(team), Other<Companions>().Records(team)));
        ShowField(hero, StateField, hero.IsOnline ? 0u : Offline);
        Send(team, Reply_50.write_50_17(Bonus(team)));
    }

    internal void ShowPlace(Hero hero) => ShowField(hero, PlaceField, hero.Character.Map * LinesOfAMap);

    /// <summary>No client can follow its leader, yet some ways are barred to a team whose members do not: so it is said of them.</summary>
    public void Follow(Team team, bool follows = true)
    {
        team.IsFollowing = follows;
        // The first member leads and follows nobody. The flag stays on the team, so that later
        // Records say the same.
        foreach (var member in Members(team).Skip(1)) Send(team, Reply_50.write_50_31(member.Id, follows ? Yes : No));
    }

    void ShowField(Hero hero, byte field, ulong value)
    {
        // Values of each kind travel as text; without a team nothing is sent.
        if (Of(hero) is { } team) Send(team, Reply_50.write_50_18(field, hero.Id, $"{value}"));
    }

    public PTeam Record(Team team) => new()
    {
        teamId = team.Id, mapId = team.Target, minLvl = team.MinLevel, maxLvl = team.MaxLevel, autoJoin = team.Admits,
        state = Other<Matches>().IsLooking(team) ? Yes : No,
        list = [.. Members(team).Select((member, place) => Record(member, place, team.IsFollowing && place > 0))],
    };

    static PTeamMember Record(Hero hero, int place, bool follows)
    {
        var seen = hero.Seen();
        return new()
        {
            pos = (byte)(place + 1), id = hero.Id, name = hero.Name, mapId = seen.mapId, sex = seen.sex, job = seen.job, lvl = hero.Level,
            fightPoint = seen.fightPoint, fashion = seen.fashion, head = seen.head, weapon = seen.weapon, wing = seen.wing, hat = seen.hat,
            hair = seen.hair, glasses = seen.glasses, mouth = seen.mouth, customIcon = seen.customIcon, turnLvl = seen.turnLvl,
            guildId = seen.guildId, guildName = seen.guildName, state = hero.IsOnline ? No : Offline, sn = follows ? Yes : No,
        };
    }
}
