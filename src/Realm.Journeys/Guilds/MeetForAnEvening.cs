/*
 * Lets Bert act in one shared setting after another and checks that the hero's client notices. He
 * sends messages from his own connection, while the hero mostly reads windows and data. Joining
 * the guild comes first, since packet, call, fire and boss fight all take place among guildmates.
 * Where an effect is a number, its value is noted before Bert acts and must then rise.
 */
namespace Realm.Journeys.Guilds;

/// <summary>Two players of one guild: each sees at once when the other calls for help, hands out a red packet, treats everybody by the fire, or cheers in the fight.</summary>
public sealed class MeetForAnEvening : GuildJourney
{
    const uint Diamonds = 900001, BoundDiamonds = 900002, FrostfangPass = 21021, Arena = 38101;
    const byte ForGuild = 2, InGold = 2;

    static CampfireMode Fire => CampfireMode.Instance;

    protected override void Play()
    {
        Begin(level: 32);
        var bert = Join("Bert");
        // The hero has begun at 32 already; the order is given again once Bert is there.
        Order("level 32");
        Give(Diamonds, 200);
        Give(BoundDiamonds, 200);
        var hall = JoinGuild();
        bert.Send(Module_31.write_31_44([]));
        Require(Hears<GuildOneKeyApplyMsg_31_44>(bert).code == 0, "Bert is a member, too");

        hall.Button("Shop & posts").Tap();
        // The shop's page must have finished loading before its next button is tapped.
        Until(() => !WaitingView.Instance.IsOpened, "the shop is there");
        hall.Button("Red packets").Tap();
        bert.Send(Module_54.write_54_2(ForGuild, 0, InGold, 40, 3, "For the early birds"));
        Require(Hears<RedPacketSendMsg_54_2>(bert).code == 0, "he hands out a packet");
        See("For the early birds", hall["redPackage"]);
        Picture("a packet from Bert");
        hall["redPackage"].Button("Take a share").Tap();
        See("Your share", Opened<CheckView>());
        Close<CheckView>();
        Close<GuildView>();

        bert.Send(Module_50.write_50_1(FrostfangPass));
        bert.Send(Module_50.write_50_4(TeamControl.ToGuild, 0));
        Until(() => GuildAssistMode.Instance.ShowTips, "the main screen tells of his call");
        See("Bert", Open<GuildAssistView>("btn_guildAssist"));
        Picture("Bert looks for company");
        Close<GuildAssistView>();

        Order("fire 1");
        OpenHall().Button("Banner Green").Tap();
        // Both must stand on the guild's map before Bert treats them, as the hero's own gain is
        // what gets measured.
        Arrive(GuildMode.guildMapId);
        bert.Travel(GuildMode.guildMapId);
        Until(() => CampfireBattleView.Instance.IsOpened, "the fire burns");
        // The experience so far is noted before the treat, because the fire may have given some
        // already.
        ulong eaten = Fire.bbqAddExp;
        bert.Send(Module_142.write_142_2(0));
        Until(() => Fire.bbqAddExp > eaten, "his treat feeds both");
        Wait(3);
        Picture("two by the fire");

        Order("activity 144 12");
        hall = OpenHall();
        hall.Button("Activities").Tap();
        hall.Button("Guild boss").Tap();
        hall.Button("To the fight").Tap();
        Arrive(Arena);
        bert.Travel(Arena);
        // Read after both have arrived and before Bert cheers, so that the rise can be told from
        // any earlier strength.
        int strength = GuildBossMode.Instance.sumInspire;
        bert.Send(Module_161.write_161_4());
        Until(() => GuildBossMode.Instance.sumInspire > strength, "his cheer strengthens both");
        Picture("two against the beast");
    }
}
