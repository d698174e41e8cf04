/*
 * Decides who may change a guild's posts, lead, notice and name, and carries the changes out.
 * RegisterPosts checks the sender's guild and passes on to Appoint, Dismiss or TakeLead, whose
 * code goes back in the reply. Posts are stored in the guild's members, while PostOf reads the
 * copy in the seats, so a change must end in Changed, which refreshes the seats and shows the
 * result. Dismiss gets there through Remove.
 */
namespace Realm.Practice.Features;

// Who may do what: posts, the lead, the notice and the name.
public sealed partial class Guilds
{
    /// <summary>
    /// The values of wish.operation in request 31/3; others are answered with NotOffered.
    /// </summary>
    const byte Give = 1, Expel = 2;
    const byte Woman = 2;

    void RegisterPosts()
    {
        On<Request_31_3>((hero, wish) =>
        {
            var other = World.Heroes.Find(wish.roleId);
            // Appoint and Dismiss rely on these checks: both need the other hero to be a member of
            // the sender's own guild.
            ushort code = Of(hero) is not { } guild ? Refused.NoGuild
                : other == null || guild.Find(other.Id) == null ? Refused.NotMember
                : wish.operation == Expel ? Dismiss(guild, hero, other)
                : wish.operation == Give ? Appoint(guild, hero, other, wish.pos) : ResultCodes.NotOffered;
            hero.Send(Reply_31.write_31_3(code, wish.roleId, wish.operation == Expel ? (byte)0 : wish.pos));
        });
        On<Request_31_80>((hero, _) =>
        {
            ushort code = Of(hero) is not { } guild ? Refused.NoGuild : TakeLead(hero, guild);
            hero.Send(Reply_31.write_31_80(code));
            // A new leader changes keys 3 and 9 for all members, and Changed does not send
            // personal states.
            if (code == ResultCodes.Done) ShowStates(Of(hero)!);
        });
        On<Request_31_5>((hero, wish) =>
        {
            ushort code = !MayAdmit(hero) ? Refused.NoRight : wish.announcement.Length > LongestNotice ? Refused.BadNotice : ResultCodes.Done;
            if (code == ResultCodes.Done && Of(hero) is { } guild)
            {
                guild.Notice = wish.announcement;
                Log(guild, GuildNews.Notice, hero.Name);
                ShowRecord(guild);
            }
            hero.Send(Reply_31.write_31_5(code));
        });
        On<Request_31_66>((hero, wish) =>
        {
            string name = wish.name.Trim();
            ushort code = Leads(hero, out var guild);
            // The guild itself is among those compared, so its present name counts as taken,
            // whatever the case of its letters.
            if (code == ResultCodes.Done) code = CheckName(name);
            if (code == ResultCodes.Done)
            {
                guild!.Name = name;
                Log(guild, GuildNews.Renamed);
                // All members are passed, since the seat of each carries the guild's title and has
                // to be shown anew.
                Changed(guild, MembersOf(guild.Id));
            }
            hero.Send(Reply_31.write_31_66(code));
        });
    }

    /// <summary>
    /// The guild is handed out even with NoRight and is null only with NoGuild, so callers may use
    /// it without a check after Done.
    /// </summary>
    ushort Leads(Hero hero, out Guild? guild) =>
        (guild = Of(hero)) == null ? Refused.NoGuild : PostOf(hero) != GuildPost.Leader ? Refused.NoRight : ResultCodes.Done;

    // ---- posts

    ushort Appoint(Guild guild, Hero hero, Hero other, byte post)
    {
        var (own, member) = (PostOf(hero), guild.Find(other.Id)!);
        // Nobody changes its own post, and a leader loses the lead only when it is given to
        // another or taken.
        if (hero == other || member.Post == GuildPost.Leader) return Refused.NoRight;
        if (member.Post == post) return ResultCodes.Done;
        if (post == GuildPost.Member)
        {
            // Taking a post away is up to the leader or to the holder of the single post that
            // heads the member's group.
            if (own != GuildPost.Leader && own != GuildPost.GroupOf(member.Post)) return Refused.NoRight;
        }
        else
        {
            // The leader fills the single posts, and each of these its own group.
            int group = GuildPost.GroupOf(post);
            // GroupOf gives 0 for a single post, and otherwise the number of the post that heads
            // the group, which is why it can be compared with the hero's own.
            if (group == 0 ? own != GuildPost.Leader : group != own) return Refused.NoRight;
            if (group == 0 ? post is 0 or > GuildPost.Priest : group is GuildPost.Leader or > GuildPost.Priest || post % 10 == 0) return ResultCodes.NotOffered;
            // The last digit numbers the places within a group. If max_kinght is 8, places 1 and 2
            // are open and 3 is refused.
            if (group != 0 && post % 10 > RowOf(guild).max_kinght / 4) return Refused.PostIsClosed;
            // Posts are filled from their own group, but anybody can be given the lead.
            if (post != GuildPost.Leader && member.Post != GuildPost.Member && GuildPost.GroupOf(member.Post) != group) return Refused.NoRight;
            if (post == GuildPost.Saintess && other.Character.Sex != Woman) return Refused.OnlyWomen;
        }
        GivePost(guild, hero, other, post);
        return ResultCodes.Done;
    }

    void GivePost(Guild guild, Hero hero, Hero other, byte post)
    {
        // Member is the one post that many share, so nobody has to yield it. The holder must be
        // looked up before the new post is written, or the search could find the newcomer.
        var former = post == GuildPost.Member ? null : guild.Holder(post);
        former?.Post = GuildPost.Member;
        guild.Find(other.Id)!.Post = post;
        if (post == GuildPost.Leader) Log(guild, GuildNews.HandedLead, hero.Name, other.Name);
        else Log(guild, GuildNews.Appointed, hero.Name, other.Name, 0, post);
        if (other.Session == null && !other.IsWanderer) Inform(other, $"You have another post in {Mail.Literal(guild.Name)}.");
        Changed(guild, former == null ? null : World.Heroes.Find(former.Id), other);
        // Others may take the lead at another time now.
        if (post == GuildPost.Leader) ShowStates(guild);
        World.Tell(new PostGiven(other, guild.Id, post));
    }

    ushort Dismiss(Guild guild, Hero hero, Hero other)
    {
        byte own = PostOf(hero);
        // Lower numbers rank higher: the sender must be an Elder or above, and the other must
        // stand strictly below.
        if (hero == other || own > GuildPost.Elder || PostOf(other) <= own) return Refused.NoRight;
        Remove(guild, other.Id, hero);
        Inform(other, $"{Mail.Literal(guild.Name)} goes on without you.");
        other.Send(PersonalState(other));
        return ResultCodes.Done;
    }

    // ---- the lead

    /// <summary>From when on somebody else may take the lead. A wanderer holds a player's guild only until somebody asks for it.</summary>
    uint LeadIsFree(Guild guild) => !IsFounded(guild) || LeaderOf(guild) is not { } leader ? World.Timestamp + ThreeDays
        : leader.IsWanderer ? 1 : (leader.IsOnline ? World.Timestamp : leader.Character.LastSeen) + ThreeDays;

    /// <summary>
    /// LeadIsFree gives a time that must have passed. A player last seen at 1000000 can be replaced
    /// after 1259200. While it is online the time stays three days ahead, and a wanderer's 1 has
    /// long passed.
    /// </summary>
    bool MayTakeLead(Hero hero, Guild guild) => PostOf(hero) != GuildPost.Leader && LeadIsFree(guild) < World.Timestamp;

    ushort TakeLead(Hero hero, Guild guild)
    {
        if (!MayTakeLead(hero, guild)) return Refused.LeaderIsHere;
        var former = LeaderOf(guild);
        // The former leader steps down first, so that Holder does not find two leaders.
        if (former != null) guild.Find(former.Id)!.Post = GuildPost.Member;
        guild.Find(hero.Id)!.Post = GuildPost.Leader;
        Log(guild, GuildNews.TookLead, hero.Name);
        if (former is { IsWanderer: false }) Inform(former, $"{Mail.Name(hero)} leads {Mail.Literal(guild.Name)} now.");
        Changed(guild, former, hero);
        return ResultCodes.Done;
    }
}

/// <summary>Somebody has another post in its guild.</summary>
public sealed record PostGiven(Hero Hero, ulong Guild, byte Post) : WorldEvent;
