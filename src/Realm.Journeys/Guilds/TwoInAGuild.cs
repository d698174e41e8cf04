/*
 * Plays both sides of life in a guild: the player works through the windows, while Bert acts by
 * messages sent straight from his connection. After most steps one side waits for what the other
 * did, which also keeps the two in order. Bert's membership runs through the whole: he applies, is
 * let in, becomes a deputy, gives ore, shares power and is expelled at last. Ids that the messages
 * need are taken from what Bert has heard before.
 */
namespace Realm.Journeys.Guilds;

/// <summary>One player founds a guild, another finds it and is let in. They talk, share power, one gets a post and is expelled later; each hears at once what the other did.</summary>
public sealed class TwoInAGuild : GuildJourney
{
    const uint Ore = 2001;

    protected override void Play()
    {
        Begin(level: 20);
        var bert = Join("Bert");
        Order("level 20");
        Found("Larks");
        Close<GuildView>();

        bert.Send(Module_31.write_31_8(1, false));
        // Bert learns the guild's id from the list, as his application and the later news name it
        // by id.
        var larks = Hears<GuildOtherListMsg_31_8>(bert).list.Find(guild => guild.name == "Larks")!;
        bert.Send(Module_31.write_31_11(larks.id));
        LetIn("Bert", asks: false);
        Hears<MapGuildChangeMsg_4_34>(bert, news => news.roleId == bert.Id && news.guildId == larks.id);

        bert.Send(Module_10.write_10_1(3, "Good morning, Larks!", "", 0, []));
        Screen.Named("btn_guildChat").Tap();
        var chat = Opened<ChatView>();
        See("Good morning, Larks!", chat);
        chat.Type("go_root/chat/bottom/inp_msg", "Good morning, Bert");
        Press(Key.Enter);
        Hears<ChatContentPushMsg_10_3>(bert, line => line.content == "Good morning, Bert");
        Picture("a word between friends");
        Close<ChatView>("btn_close");

        var hall = OpenHall();
        OpenPosts(hall);
        Appoint(hall, 2, "Bert");
        // The same post number, 2, is given in the hall and awaited in the news.
        Hears<MapGuildChangeMsg_4_34>(bert, news => news is { guildPosition: 2 } && news.roleId == bert.Id);
        // A deputy may write the notice; its leader reads it at once.
        bert.Send(Module_31.write_31_5("Sing at dawn."));
        Wait(1);
        hall.Button("Home").Tap();
        Until(() => Guild.MyGuildInfo?.info.notice == "Sing at dawn.");

        hall.Button("Storage").Tap();
        Until(() => Guild.StorageItems is { Count: 0 }, "a young guild has an empty storage");
        Order($"give {Ore} 5");
        // Ore is the kind of goods, but the gift must name the entry in Bert's bag, so its own id
        // is taken from the news. This also makes sure that he has the ore before he gives it.
        uint ore = Hears<GoodsInfoMsg_5_1>(bert, news => news.goodsInfo.Exists(goods => goods.goodsId == Ore)).goodsInfo.Find(goods => goods.goodsId == Ore)!.id;
        bert.Send(Module_31.write_31_52([new() { key = ore, val = 5 }]));
        See("Bert gave Iron Ore", hall["depot/left"]);
        hall.Button("Home").Tap();

        hall.Button("Members").Tap();
        hall["member"].Row("Bert").Tap();
        Picture("what one can do with a member");
        hall["menu"].Button("Share power").Tap();
        bert.Send(Module_145.write_145_4(Me.Id, true));
        Arrive(GuildMode.guildMapId);
        // Sharing power has to end before Bert travels away and the hall is opened again.
        Until(() => TransPowerMode.Instance.state == TransPowerMode.None);
        bert.Travel(Maps.Town);

        hall = OpenHall();
        hall.Button("Members").Tap();
        hall["member"].Row("Bert").Tap();
        hall["menu"].Button("Expel").Tap();
        Asked("Bert").Ok();
        Until(() => !Members.Contains("Bert"));
        // A guild id of 0 in the news means that Bert belongs to no guild any more.
        Hears<MapGuildChangeMsg_4_34>(bert, news => news.roleId == bert.Id && news.guildId == 0);
        Picture("alone again");
    }
}
