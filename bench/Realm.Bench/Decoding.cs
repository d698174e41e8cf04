/*
 * Measures how fast the protocol's messages are decoded from bytes, and how fast the same messages
 * come out of JSON. Traffic builds one list of messages; Measure writes it into streams once and
 * times only the reading, while MeasureJson does the same with UTF-8 texts. Both go through the
 * list Rounds times and hand the loop to Median.Of. HundredMegabytes scales the result to 100 MB,
 * so its limit of 333 ms stands for 300 MB/s.
 */
using System.Text.Json;
using Realm.Core;
using Realm.Protocol;

namespace Realm.Bench;

/// <summary>
/// Decoding the traffic of a busy evening: players coming into view, skills, full bags, friends. Budget: 300 MB/s and no
/// allocation beyond the messages. The yardstick is System.Text.Json with the same messages.
/// </summary>
public static class Decoding
{
    const int Rounds = 400;
    /// <summary>
    /// The serializer skips public fields unless told otherwise, and data missing from the texts
    /// would make JSON look faster than it is.
    /// </summary>
    static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    /// <summary>Median time of several runs, what one run allocates, and the megabytes that it decodes.</summary>
    public static (double Milliseconds, long Bytes, double Megabytes) Measure(int runs = 9)
    {
        var messages = Traffic();
        var streams = messages.Select(message => Wire.Body(message)).ToArray();
        var (milliseconds, bytes) = Median.Of(runs, () =>
        {
            for (int round = 0; round < Rounds; round++)
                foreach (var stream in streams)
                {
                    // The streams are used again in every round, so each must be set back to just
                    // behind its two-byte command code.
                    stream.Position = 2;
                    Read(stream);
                }
        });
        // Megabytes are decimal here: streams of 250,000 bytes in all, read 400 times, make 100
        // MB.
        return (milliseconds, bytes, streams.Sum(stream => stream.Length) * (double)Rounds / 1e6);
    }

    /// <summary>The same messages from JSON.</summary>
    public static (double Milliseconds, long Bytes) MeasureJson(int runs = 9)
    {
        // The runtime type is passed because the list is typed as IMessage, and by that type only
        // the interface's own members would be written.
        var texts = Traffic().Select(message => (message.GetType(), Json: JsonSerializer.SerializeToUtf8Bytes(message, message.GetType(), Fields))).ToArray();
        return Median.Of(runs, () =>
        {
            for (int round = 0; round < Rounds; round++)
                foreach (var (type, json) in texts)
                    JsonSerializer.Deserialize(json, type, Fields);
        });
    }

    [Bench("decoding", "decoding 100 MB of messages", Milliseconds = 333)]
    static (double Milliseconds, long Bytes) HundredMegabytes()
    {
        var (milliseconds, bytes, megabytes) = Measure();
        // A run that decodes 80 MB in 200 ms is reported as 250 ms; the bytes are scaled alike.
        return (milliseconds * 100 / megabytes, (long)(bytes * 100 / megabytes));
    }

    // What a handler does: it makes the class that it wants and reads it.
    static void Read(ByteStream stream)
    {
        var code = stream.AsSpan();
        // The code is stored high byte first, so 13 and 11 give 13 * 256 + 11 = 3339. A code
        // without a case is passed over without an error and costs nearly nothing: a new kind of
        // message in Traffic needs its case here, or the megabytes count bytes that nobody
        // decoded.
        switch ((uint)(code[0] << 8 | code[1]))
        {
            case CMD.CMD_4_4: new MapRoleEnterMsg_4_4().read(stream); break;
            case CMD.CMD_13_11: new SkillUseSyncMsg_13_11().read(stream); break;
            case CMD.CMD_5_1: new GoodsInfoMsg_5_1().read(stream); break;
            case CMD.CMD_7_1: new RelationInfoMsg_7_1().read(stream); break;
            case CMD.CMD_4_18: new MapSyncPathMsg_4_18().read(stream); break;
            case CMD.CMD_13_13: new SkillDropHpMsg_13_13().read(stream); break;
        }
    }

    static List<IMessage> Traffic()
    {
        List<IMessage> traffic =
        [
            new GoodsInfoMsg_5_1 { goodsInfo = [.. Enumerable.Range(1, 200).Select(Item)] },
            new RelationInfoMsg_7_1 { friends = [.. Enumerable.Range(1, 80).Select(Friend)] },
        ];
        // Each player brings one entry and five steps of three messages, 16 in all, so the list
        // holds 1600 of these and the two large ones.
        for (uint i = 0; i < 100; i++)
        {
            traffic.Add(new MapRoleEnterMsg_4_4 { roles = [Player(i)] });
            for (uint step = 0; step < 5; step++)
            {
                traffic.Add(new MapSyncPathMsg_4_18 { id = i, type = 2, paths = [new PPath { x = 900, y = 410 }, new PPath { x = 930, y = 415 }] });
                traffic.Add(new SkillUseSyncMsg_13_11 { id = i, type = 2, skillId = 11021, x = 900, y = 410, angle = 90, targetX = 1000, targetY = 420 });
                traffic.Add(new SkillDropHpMsg_13_13 { hurt = [new PHurt(), new PHurt(), new PHurt()] });
            }
        }
        return traffic;
    }

    /// <summary>
    /// Every third item is a piece of equipment with nested lists, which makes 66 of the 200.
    /// </summary>
    static PGoods Item(int id) => new()
    {
        id = (uint)id, goodsId = 100_000_000 + (uint)id, type = 1, count = 1, pos = 3, star = 4,
        equip = id % 3 > 0 ? [] : [new PEquip { pos = 3, fightPoint = 5120, wingAttr = [new PKeyValue { key = 1, val = 20 }], polishAttrs = [new PPolish(), new PPolish()] }],
    };

    static PRelationInfo Friend(int id) => new() { roleId = (ulong)id, name = $"Friend {id}", job = 2, lvl = 60, fightpoint = 123_456, customIcon = "" };

    static PMapRole Player(uint id) => new()
    {
        id = id, name = $"Player {id}", level = 70, job = 1, hp = 120_000, hpFull = 130_000, buffList = [101, 205], titleList = [3],
        battleInfo = [new PKeyValue64 { key = 1, val = 9000 }, new PKeyValue64 { key = 2, val = 800 }], guildName = "Lanterns",
        petList = [new PMapPet()], fightSpirit = [new PWorkFightSpirit { lvl = 3, skills = [7, 8] }], movePaths = [new PPath { x = 900, y = 410 }],
        adornList = [new PKeyValue { key = 4, val = 1 }],
    };
}
