/*
 * Brings heroes into teams in two ways that meet in Accept: by name, through the team's Invited
 * list, or on their own wish, through Apply and the Applicants list. Requests from clients and the
 * callbacks given to Ask end in the same methods, so both follow the same checks. HasRoom is the
 * common test of whether a team can take anybody. Applicants wait until the leader answers, clears
 * the list, or they join some team; TeamChanged and Entered keep the leader's view of that list up
 * to date. The finder lists teams that are open to applications.
 */
namespace Realm.Practice.Features;

/// <summary>How teams and heroes find each other: invitations, calls in the chat, applications and the lists.</summary>
sealed class Recruiting : PracticeFeature
{
    /// <summary>Channels of 50/4. A call to the world goes out on the team's: clients show no other.</summary>
    const byte ToWorld = 1, ToGuild = 3, ToOne = 4;
    const byte Guild = 1, Nearby = 2;
    const uint AllTeams = 0, Jobs = 10;

    Teams Teams => Other<Teams>();

    protected override void Register()
    {
        On<Request_50_4>((hero, wish) =>
        {
            // A named role goes before the channel. Without one, a channel other than world or
            // guild ends in NoGuild, just as a guild call by a hero without a guild does.
            ushort code = wish.roleId != 0 ? Invite(hero, World.Heroes.Find(wish.roleId))
                : wish.channel == ToWorld ? Call(hero, CallKind.TeamToWorld, World.Heroes.Playing)
                : wish.channel == ToGuild && Other<Guilds>().GuildOf(hero) is not 0 and var guild
                    ? Call(hero, CallKind.TeamToGuild, Other<Guilds>().Playing(guild)) : TeamRefusal.NoGuild;
            if (code == ResultCodes.Done && wish is { roleId: 0, channel: ToGuild }) Other<GuildCalls>().CallToTeam(hero);
            // Only a refusal is answered here, with an otherwise empty 50/4; a success shows
            // itself through the invitations that Invite and Call send.
            if (code != ResultCodes.Done)
                hero.Send(Reply_50.write_50_4(code, wish.channel, 0, 0, 0, "", 0, 0, 0, 0, 0, "", 0, 0, 0, 0, 0, 0));
        });
        On<Request_50_5>((hero, wish) => Accept(hero, wish.teamId));
        On<Request_50_6>((hero, wish) => hero.Send(Reply_50.write_50_6(wish.teamId, Apply(hero, wish.teamId))));
        On<Request_50_7>((hero, answer) => Answer(hero, answer.roleId, answer.agree));
        On<Request_50_8>((hero, _) =>
        {
            ushort code = Teams.Leads(hero, out var team);
            if (code == ResultCodes.Done) team.Applicants.Clear();
            hero.Send(Reply_50.write_50_8(code));
        });
        On<Request_50_9>((hero, _) => SendApplicants(hero));
        On<Request_50_13>((hero, _) => hero.Send(Reply_50.write_50_13(
            [.. Free(hero).Where(other => Friends.AreFriends(hero, other)).Select(other => other.Id)])));
        // A type that is neither Nearby nor Guild matches nobody and gives an empty list.
        On<Request_50_14>((hero, wish) => hero.Send(Reply_50.write_50_14(wish.type,
            [.. Free(hero).Where(other => wish.type == Nearby ? other.Character.Map == hero.Character.Map : wish.type == Guild && Other<Fights>().IsGuildMate(hero, other)).Select(Record)])));
        On<Request_50_15>((hero, wish) =>
        {
            // Comes before the list is built, so that teams changed by it are already in this
            // answer.
            Other<TeamWanderers>().Gather();
            hero.Send(Reply_50.write_50_15([.. Teams.Standing.Where(team => IsListed(team, wish.mapId)).Select(Snapshot)]));
        });
        On<Request_50_22>((hero, wish) => Decline(hero, wish.teamId, wish.roleId));
        When<TeamChanged>(change =>
        {
            // Whoever has joined one team no longer waits at any other, and each leader who loses
            // an applicant this way gets the new list.
            foreach (var team in Teams.Standing)
                if (change.Joined != null && team.Applicants.Remove(change.Joined.Id)) SendApplicants(Teams.LeaderOf(team));
            // The one who went may have been the leader, so the present leader is sent the waiting
            // applicants.
            if (change.Gone != null && Teams.Find(change.TeamId) is { } left) HandOver(left);
        });
        When<Entered>(entered =>
        {
            if (Teams.Of(entered.Hero) is { } team && team.Leader == entered.Hero.Id) HandOver(team);
        });
    }

    /// <summary>Those who could join.</summary>
    public IEnumerable<Hero> Free(Hero asker) =>
        World.Heroes.All.Where(other => other != asker && other.IsOnline && Teams.Of(other) == null);

    /// <summary>
    /// Asks for null first, so a result of Done also means that the team exists; callers use team!
    /// on the strength of that.
    /// </summary>
    ushort HasRoom(Team? team) => team == null ? TeamRefusal.Gone : team.IsFull ? TeamRefusal.Full
        : Other<TeamRuns>().IsBusy(team) ? TeamRefusal.Busy : ResultCodes.Done;

    // ---- invitations

    /// <summary>A player may be asked away from another team; a wanderer stays where it is.</summary>
    public ushort Invite(Hero host, Hero? guest)
    {
        if (Teams.Of(host) is not { } team) return TeamRefusal.NoTeam;
        if (guest is not { IsOnline: true }) return TeamRefusal.NotThere;
        if (Chat.HasBlocked(guest, host)) return Friends.Refused.NotWanted;
        // A player in another team passes here, but Accept answers HasTeam for as long as it still
        // belongs to that team.
        if (Teams.Of(guest) is { } own && (own == team || guest.IsWanderer)) return TeamRefusal.Taken;
        if (HasRoom(team) is not ResultCodes.Done and var code) return code;
        // The callback keeps the number and not the team, so Accept and Decline look it up again
        // and notice when it is gone by then.
        uint id = team.Id;
        team.InvitesByName = true;
        // One entry for each guest, however often it is asked, so that a single Decline takes the
        // invitation back.
        if (!team.Invited.Contains(guest.Id)) team.Invited.Add(guest.Id);
        guest.Send(Invitation(host, team, guest.Id));
        guest.Ask(yes =>
        {
            if (yes) Accept(guest, id);
            else Decline(guest, id, host.Id);
        });
        return ResultCodes.Done;
    }

    public ushort Call(Hero host, CallKind kind, IEnumerable<Hero> listeners)
    {
        if (Teams.Of(host) is not { } team) return TeamRefusal.NoTeam;
        if (HasRoom(team) is not ResultCodes.Done and var code) return code;
        // Begin is the last check, so a call that fails for want of a team or of room does not
        // reach it.
        if (Calls.Begin(host, kind) is not ResultCodes.Done and var pause) return pause;
        // The client would show the call of somebody whom its player has blocked.
        foreach (var hero in listeners.Where(one => !Chat.HasBlocked(one, host))) hero.Send(Invitation(host, team, 0));
        Other<TeamWanderers>().HearCall(team);
        return ResultCodes.Done;
    }

    /// <summary>
    /// A guest of 0 marks a call to many; otherwise it is the id of the hero who is invited by
    /// name.
    /// </summary>
    ByteStream Invitation(Hero host, Team team, ulong guest)
    {
        var me = host.Seen();
        return Reply_50.write_50_4(ResultCodes.Done, ToOne, team.Target, team.Id, me.id, me.name, me.sex, me.job, me.level, me.vip,
            me.fightPoint, me.customIcon, me.turnLvl, (byte)team.Size, team.MinLevel, team.MaxLevel, Other<Chat>().BubbleOf(host), guest);
    }

    /// <summary>Who follows a call in the chat was not invited: that is an application.</summary>
    void Accept(Hero hero, uint teamId)
    {
        var team = Teams.Find(teamId);
        bool invited = team?.Invited.Contains(hero.Id) == true;
        // An invitation passes over Admits and the level limits: with MinLevel 50, an invited hero
        // of level 30 joins, while an uninvited one gets WrongLevel from Apply.
        ushort code = !invited ? Apply(hero, teamId) : Teams.Of(hero) != null ? TeamRefusal.HasTeam : HasRoom(team);
        hero.Send(Reply_50.write_50_5(code, teamId));
        if (code != ResultCodes.Done) return;
        // Apply has already added or noted an uninvited hero, so only an invited one is added
        // here.
        if (invited) Teams.Add(team!, hero);
        else hero.Send(Reply_50.write_50_6(teamId, code));
    }

    void Decline(Hero hero, uint teamId, ulong hostId)
    {
        // The host's id can come from the client, so it must belong to a present member. A second
        // refusal finds no invitation and tells nobody.
        if (Teams.Find(teamId) is { } team && team.Invited.Remove(hero.Id) && team.Members.Contains(hostId))
            World.Heroes.Find(hostId)!.Send(Reply_50.write_50_22(hero.Name));
    }

    // ---- applications

    public ushort Apply(Hero hero, uint teamId)
    {
        var team = Teams.Find(teamId);
        // Done means either joined at once or waiting for the leader; the caller cannot tell the
        // two apart from the code.
        ushort code = Teams.Of(hero) != null ? TeamRefusal.HasTeam : HasRoom(team);
        if (code != ResultCodes.Done) return code;
        if (team!.Admits == Team.InvitedOnly) return TeamRefusal.InvitedOnly;
        if (hero.Level < team.MinLevel || hero.Level > team.MaxLevel) return TeamRefusal.WrongLevel;
        // Level limits are inclusive and hold even where anybody may join. Applying again while
        // still waiting returns Done without asking the leader twice.
        if (team.Admits == Team.Anybody) Teams.Add(team, hero);
        else if (!team.Applicants.Contains(hero.Id))
        {
            var leader = Teams.LeaderOf(team);
            team.Applicants.Add(hero.Id);
            leader.Send(Reply_50.write_50_20(Record(hero)));
            leader.Ask(yes => Answer(leader, hero.Id, yes));
        }
        return code;
    }

    void Answer(Hero leader, ulong applicantId, bool yes)
    {
        var applicant = World.Heroes.Find(applicantId);
        // Leadership is checked at the time of the answer, because the lead may have passed on
        // since the leader was asked.
        ushort code = Teams.Leads(leader, out var team);
        // A no needs only a waiting applicant. A yes also needs one who is without a team and
        // online, and a team with room.
        if (code == ResultCodes.Done)
            code = applicant == null || !team.Applicants.Contains(applicantId) ? TeamRefusal.TooLate
                : !yes ? code : Teams.Of(applicant) != null ? TeamRefusal.Taken : applicant.IsOnline ? HasRoom(team) : TeamRefusal.NotThere;
        leader.Send(Reply_50.write_50_7(code, applicantId));
        // After a refusal such as Full the applicant stays on the list, so the leader can answer
        // again later.
        if (code != ResultCodes.Done) return;
        // Goes before Add, so that a TeamChanged for this hero finds no entry here and does not
        // send the leader the list again.
        team.Applicants.Remove(applicantId);
        if (yes) Teams.Add(team, applicant!);
        else applicant!.Send(Reply_50.write_50_19(leader.Name));
    }

    /// <summary>Whoever leads the team from now on, or is back, has heard of nobody who waits for an answer.</summary>
    internal void HandOver(Team team)
    {
        if (team.Applicants.Count > 0) SendApplicants(Teams.LeaderOf(team));
    }

    void SendApplicants(Hero hero)
    {
        ushort code = Teams.Leads(hero, out var team);
        // Whoever does not lead gets the code with an empty list; ids that no longer belong to a
        // hero are dropped.
        var applicants = (code == ResultCodes.Done ? team.Applicants : []).Select(World.Heroes.Find).OfType<Hero>();
        hero.Send(Reply_50.write_50_9(code, [.. applicants.Select(Record)]));
    }

    static PTeamApply Record(Hero hero) => new()
    {
        id = hero.Id, name = hero.Name, sex = hero.Character.Sex, job = hero.Character.Job, lvl = hero.Level,
        fightPoint = hero.Attributes.Power, customIcon = hero.Seen().customIcon, turnLvl = JobChanges.Of(hero),
    };

    // ---- the finder

    /// <param name="wanted">One finder asks by activity, the other by map.</param>
    bool IsListed(Team team, uint wanted) =>
        HasRoom(team) == ResultCodes.Done && team.Admits != Team.InvitedOnly && Teams.LeaderOf(team).IsOnline
        && (wanted == AllTeams || wanted == team.Target
            || Rules.Row<SysDailyActivityVo>(wanted)?.map.Contains(Other<TeamDungeons>().Easiest(team.Target)) == true);

    /// <summary>
    /// Robots count in memberNum but have no entry in memberLvlJob, which also skips the leader.
    /// Level and job share one number there: level 57 with job 2 gives 572.
    /// </summary>
    PTeamSnapshot Snapshot(Team team)
    {
        var leader = Teams.LeaderOf(team);
        return new()
        {
            id = team.Id, name = leader.Name, job = leader.Character.Job, sex = leader.Character.Sex, lvl = leader.Level, turnLvl = JobChanges.Of(leader),
            memberNum = (byte)team.Size, memberSum = Team.Most, mapId = team.Target, customIcon = leader.Seen().customIcon,
            memberLvlJob = [.. Teams.Members(team).Skip(1).Select(member => member.Level * Jobs + member.Character.Job)],
        };
    }
}
