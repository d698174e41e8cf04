/*
 * Takes two guild members through a shared find, a call for help, the guild's boss and a dungeon
 * entered as a team. The player taps through windows, and Bert answers by messages whose ids come
 * from news he has heard or from the Area model. Each stage waits for the other's part before it
 * goes on, and Bert travels back to town between stages so that the next begins outside.
 */
namespace Realm.Journeys.Guilds;

/// <summary>Two members of a guild: one shares a find with the other and answers its call for help, both stand before the guild's boss, and they go below the hall as a team.</summary>
public sealed class TwoInCloverdeep : GuildJourney
{
    const uint Grove = 50010, FirstFloor = 50001;

    static GuildSecretAreaNewMode Area => GuildSecretAreaNewMode.Instance;

    protected override void Play()
    {
        Begin(level: 34);
        var bert = Join("Bert");
        Order("level 34");
        var hall = JoinGuild();
        bert.Send(Module_31.write_31_44([]));
        Order("activity 651 600");
        Until(() => Area.ActivityIsOpen, "the event runs");

        Order("grove luckybag");
        // The filter lets only news with at least one find through, so the first entry can be
        // taken.
        var found = Hears<GuildMysteryInfoMsg_177_1>(bert, news => news.personalAdventure.Count > 0).personalAdventure[0];
        bert.Send(Module_177.write_177_3(found.id, GuildSecretAreaNewControl.CarryOut));
        // Matched by id and by the sharer's name: the very bag that Bert found must come to the
        // player as his.
        Until(() => Area.guildAdventure.Exists(find => find.id == found.id && find.shareName == "Bert"), "Bert has shared its bag");
        hall.Button("Activities").Tap();
        hall.Button("Secret area").Tap();
        hall.Button("The guild's").Tap();
        See("Bert", hall);
        Picture("what Bert has found");

        Order("grove elite");
        hall.Button("My finds").Tap();
        hall.Row("Brambleback").Button("Call for help").Tap();
        Opened<GuildChallengeView>().Button("Call for help").Tap();
        // Waits for a list that holds the player's own call, then picks that entry; an earlier
        // list without it is passed over.
        var call = Hears<GuildAssistListMsg_31_75>(bert, news => news.list.Exists(call => call.roleId == Me.Id)).list.Find(call => call.roleId == Me.Id)!;
        // The call carries the id of the find as text in its first piece of data, and Bert needs
        // it as a number to join in.
        bert.Send(Module_177.write_177_3(uint.Parse(call.data[0]), GuildSecretAreaNewControl.CarryOut));
        Hears<GuildMysteryDoMsg_177_3>(bert, reply => reply.robot.Exists(copy => copy.userid == Me.Id));
        bert.Travel(Maps.Town);

        Order("grove guildboss");
        uint boss = 0;
        // The condition also stores the id. As long as the boss is not listed, the search gives
        // null, which becomes 0, and the wait goes on.
        Until(() => (boss = Area.guildAdventure.Find(find => find.Kind == AdventureType.guildEliteBoss)?.id ?? 0) != 0);
        bert.Send(Module_177.write_177_3(boss, GuildSecretAreaNewControl.CarryOut));
        bert.Send(Module_4.write_4_2());
        bert.Send(Module_4.write_4_3());
        hall.Button("The guild's").Tap();
        hall.Row("Ivy").Button("Challenge").Tap();
        Opened<GuildChallengeView1>().Button("Challenge").Tap();
        Arrive(Grove);
        Actor("Bert");
        Picture("two before the guild's boss");
        Screen.Button("Leave").Tap();
        Asked("leave").Ok();
        // Leaving is done only when the map is another one and the change of scene is over; the
        // hall is used again after that.
        Until(() => !MapParser.Instance.Is2_42 && !MapMode.Instance.IsChangingScene, "outside again");
        bert.Send(Module_8.write_8_4(false, 0, 0, 0));
        bert.Travel(Maps.Town);

        hall = Opened<GuildView>();
        hall.Button("Together").Tap();
        hall.Row("The guild's floors")["btn_open"].Tap();
        Opened<GuildSecretAreaTipsView>().Button("Explore the way").Tap();
        Opened<GuildSecretAreaView>().Button("Go down").Tap();
        Asked("call your guild").Ok();
        var invitation = Hears<TeamInviteMsg_50_4>(bert);
        // Team and map are taken from the invitation, so Bert applies to the player's team.
        bert.Send(Module_50.write_50_5(invitation.teamId, invitation.mapId));
        var team = Opened<TeamInfoView>();
        Until(() => team.Shows("left/btn_list/tips"), "the application is there");
        team.Button("Applications").Tap();
        Opened<TeamAppliedListView>().Row("Bert").Button("Accept").Tap();
        Close<TeamAppliedListView>();
        team.Tap("left/btn_beginChallenge");
        // The inner call runs first, so Bert agrees only after the question has reached him, and
        // for the map it names.
        bert.Send(Module_49.write_49_5(Hears<TeamDungeonEnterConfirmMsg_49_5>(bert).mapId, TeamControl.Yes));
        bert.Travel(FirstFloor);
        Arrive(FirstFloor);
        Actor("Bert");
        Picture("two below the hall");
    }
}
