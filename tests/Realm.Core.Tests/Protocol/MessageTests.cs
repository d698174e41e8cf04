/*
 * Checks the generated message classes, their text form, the traffic log and the schema parser.
 * Random bodies go through each class and back, and must return byte for byte; fixed examples then
 * pin the exact layout, which a mistake made alike in reading and writing would hide. Further
 * tests pin what the copies share, how broken bytes and faulty texts are reported, and what the
 * log hides. Message bodies begin with a module and a command byte, and Messages.Read starts at
 * the stream's position, so callers step over those two first.
 */
using System.Reflection;
using Realm.Protocol;

namespace Realm.Core.Tests.Protocol;

public sealed class MessageTests
{
    static readonly Assembly Generated = typeof(BaseProto).Assembly;

    [Fact]
    public void Every_message_and_record_keeps_its_values_both_ways()
    {
        var random = new Random(1);
        // Three random bodies for each shape, drawn from one seeded source, so adding a shape
        // changes the values of those after it.
        foreach (var shape in Messages.Schema.All)
            for (int round = 0; round < 3; round++)
            {
                var body = RandomMessages.Body(shape, random);
                var type = Generated.GetType($"Realm.Protocol.{shape.Name}") ?? throw new InvalidOperationException($"{shape.Name} has no class.");
                var message = (IWire)Activator.CreateInstance(type)!;
                body.Position = 2;
                message.read(body);
                // Equal bytes later on would not show plainly that a field was forgotten, so
                // leftovers are reported here by name.
                Assert.True(body.Remaining == 0, $"{shape.Name} leaves {body.Remaining} bytes unread.");
                // Messages are written back in up to three ways, by Wire.Body, by the static
                // writer and through text; records have no code of their own and go through
                // DeepCopy instead.
                if (message is IMessage known)
                {
                    Assert.Equal((int)shape.Code, known.getCode());
                    Same(shape, body, Wire.Body(known));
                    Same(shape, body, FromWriter(shape, type, message));
                    // Secrets must be shown here, for a value printed as *** could not be parsed
                    // back.
                    if (!shape.IsSpare)
                        Same(shape, body, Assert.Single(MessageText.Parse(MessageText.Print(shape.Kind, body.AsSpan(), showSecrets: true))).Body);
                }
                else
                {
                    var copy = (IWire)type.GetMethod("DeepCopy")!.Invoke(message, null)!;
                    // The two zeros stand where a message has its module and command, so that the
                    // record lines up with the random body.
                    var written = Wire.Begin(0, 0);
                    copy.write(written);
                    Same(shape, body, written);
                }
            }
    }

    // Module_7.write_7_2 for a request, Reply_7.write_7_2 for a reply; a spare class has none.
    static ByteStream FromWriter(MessageShape shape, Type type, object message)
    {
        if (shape.IsSpare)
            return Wire.Body((IMessage)message);
        string holder = shape.Kind == ShapeKind.Request ? "Module" : "Reply";
        var writer = Generated.GetType($"Realm.Protocol.{holder}_{shape.Module}")!.GetMethod($"write_{shape.Module}_{shape.Command}")!;
        // Arguments are matched by name: each parameter takes the value of the field called the
        // same, in the writer's own order. Renaming one without the other makes GetField return
        // null and the test fail.
        return (ByteStream)writer.Invoke(null, [.. writer.GetParameters().Select(parameter => type.GetField(parameter.Name!)!.GetValue(message))])!;
    }

    /// <summary>
    /// Compares the whole stream, header included, and prints both sides in hex on failure.
    /// </summary>
    static void Same(MessageShape shape, ByteStream expected, ByteStream written) =>
        Assert.True(expected.AsSpan().SequenceEqual(written.AsSpan()),
            $"{shape.Name}\n{Convert.ToHexString(expected.AsSpan())}\n{Convert.ToHexString(written.AsSpan())}");

    /// <summary>
    /// Each text is turned into bytes and compared, not the other way round. The first two bytes
    /// are module and command, numbers have the high byte first (01 2C is 300), and strings and
    /// lists begin with a two-byte count. Fields that the text leaves out are written as zero or
    /// empty, as the last two bytes of request 76/30 show. Request and reply 4/18 share a number
    /// but not the order of their fields.
    /// </summary>
    [Theory]
    [InlineData("01 00", "request 1/0")]
    [InlineData("01 09 05", "request 1/9 index:5")]
    [InlineData("01 0A 00 00 00 00 00 00 00 01", "request 1/10 id:1")]
    [InlineData("01 07 01 2C", "request 1/7 step:300")]
    [InlineData("03 48 00 01 00 06", "request 3/72 opType:1 id:6")]
    [InlineData("03 14 00 00 00 03", "request 3/20 type:3")]
    [InlineData("03 3D 01", "request 3/61 isRemind:true")]
    [InlineData("04 01 00 00 27 10 00 00 00 00 00 00 00 00", "request 4/1 mapid:10000 x:0 y:0 serverId:0")]
    [InlineData("04 02", "request 4/2")]
    [InlineData("04 02 00 00 27 10 00 01 00 0A 00 14 01 00", "reply 4/2 mapId:10000 phase:1 x:10 y:20 camp:1 lastMonWave:0")]
    [InlineData("04 12 00 01 00 1E 00 32 00 00 00 00 64 00 00 00 00 00 00 00 05", "request 4/18 paths:[{x:30 y:50}] type:100 id:5")]
    [InlineData("04 12 00 00 00 00 00 00 00 05 00 01 00 1E 00 32 00 00 00 00 64", "reply 4/18 id:5 paths:[{x:30 y:50}] type:100")]
    [InlineData("04 13 03", "request 4/19 phase:3")]
    [InlineData("07 01", "request 7/1")]
    [InlineData("07 02 00 00 00 00 00 00 00 05", "request 7/2 roleId:5")]
    [InlineData("07 04 00 00 00 00 00 00 00 00 01", "request 7/4 roleId:0 answer:1")]
    [InlineData("07 0A 00 03 61 62 63", "request 7/10 name:\"abc\"")]
    [InlineData("07 10 00 00", "request 7/16 ids:[]")]
    [InlineData("1F 52 01 00 01 02 01 03", "reply 31/82 pos:1 donateInfo:[{type:2 prayTimes:1 maxPrayTimes:3}]")]
    [InlineData("2F 02 00 01 02 00 01 00 00 00 03", "request 47/2 id:1 betRate:2 bossList:[3]")]
    [InlineData("2F 06 01 02", "request 47/6 id:258")]
    [InlineData("2F 09 00 01 02 0C 1E", "reply 47/9 list:[{bossType:2 hour:12 min:30}]")]
    [InlineData("3A 01 00 00 27 11", "request 58/1 mapid:10001")]
    [InlineData("3B 0C 00 02 00 01 00 02", "request 59/12 id:[1 2]")]
    [InlineData("40 02 03 01", "request 64/2 layer:3 result:1")]
    [InlineData("40 04 00 00 00 00 00 00 00 01 00 01 01 02 00 00 00 00 00 00 00 03", "request 64/4 hp:1 hplist:[{group:1 set:2 hp:3}]")]
    [InlineData("49 02 00 00 00 00 00 00 00 01 02 00 00 00 0A", "request 73/2 roleId:1 pos:2 num:10")]
    [InlineData("4C 15 01 00 02", "request 76/21 tag:1 page:2")]
    [InlineData("4C 16 00 00 00 02 00 01 61 00 02 62 63", "request 76/22 content:\"\" pictures:[\"a\" \"bc\"]")]
    [InlineData("4C 1E 00 00 00 05 02 00 00", "request 76/30 momentId:5 reason:2")]
    [InlineData("4D 03 02 00 00 00 00 00 00 00 07 01", "request 77/3 type:2 roleId:7 isAgree:true")]
    [InlineData("4D 13 00 00 01 02", "request 77/19 id:258")]
    [InlineData("51 03 01 00 00 00 05 02 00 0A", "request 81/3 fromRepos:1 id:5 toRepos:2 pos:10")]
    [InlineData("51 0D 00 03 00 05", "reply 81/13 times:3 maxTimes:5")]
    [InlineData("56 02 01 02 03", "request 86/2 useGoods:true type:2 lvl:3")]
    [InlineData("57 02 00 09 00 00", "reply 87/2 code:9")]
    [InlineData("6C 03 00 00 00 00 00 00 00 00 00 09 00 01 05 00 02 00 00 00 0B 00 00 00 0C", "reply 108/3 code:0 roleId:9 work:[{lvl:5 skills:[11 12]}]")]
    [InlineData("6E 02 00 00 05", "reply 110/2 qlty:5")]
    [InlineData("6E 08 01 2C", "request 110/8 elfId:300")]
    [InlineData("73 05 00 03 61 62 63", "request 115/5 note:\"abc\"")]
    [InlineData("73 14 01 02", "request 115/20 id:258")]
    [InlineData("75 00", "request 117/0")]
    [InlineData("75 0D 00 00 00 00 00 00 00 01 00 01 00 00 00 02 00 00 00 03", "request 117/13 id:1 list:[{key:2 val:3}]")]
    [InlineData("77 04 01 00 00 01 02", "request 119/4 pos:1 goodsId:258")]
    public void A_message_has_its_bytes(string bytes, string message) =>
        Assert.Equal(bytes, Hex(Assert.Single(MessageText.Parse(message)).Body));

    static string Hex(ByteStream stream) => string.Join(' ', stream.ToArray().Select(part => part.ToString("X2")));

    [Fact]
    public void Some_members_are_not_on_the_wire()
    {
        // No byte of the input reaches `bubble`, which keeps its 0.
        var answer = Messages.Read<RelationAnswerAcceptMsg_7_4>(new ByteStream(new byte[11]));
        Assert.Equal(0u, answer.bubble);
        // The input is all zeros, so a grade of 1 cannot have come from the wire.
        Assert.Equal(1, Messages.Read<MountAdvanceAdvanceMsg_68_2>(new ByteStream(new byte[17])).grade);
        // The copy does not take `id` over: 7 in the source is 0 in the copy.
        Assert.Equal(0u, new PWingInfo { id = 7, wingId = 3 }.DeepCopy().id);
    }

    /// <summary>
    /// A deep copy gets its own `equip` list and no script values, while a shallow one has the same
    /// list and sees the same values. A change to the list through a shallow copy therefore shows
    /// in the source too.
    /// </summary>
    [Fact]
    public void Script_values_are_shared_by_a_shallow_copy_only()
    {
        var item = new PGoods { id = 4, equip = [new PEquip { pos = 2 }] };
        // Asking before anything is set gives null and does not throw; a second value under the
        // same name replaces the first.
        Assert.Null(item.GetExData("abyss"));
        item.SetExData("abyss", 1);
        item.SetExData("abyss", 2);
        var deep = item.DeepCopy();
        Assert.Null(deep.exData);
        Assert.Equal(2, deep.equip[0].pos);
        Assert.NotSame(item.equip, deep.equip);
        Assert.Equal(2, item.ShallowCopy().GetExData("abyss"));
        Assert.Same(item.equip, item.ShallowCopy().equip);
    }

    /// <summary>
    /// The place is given as message, field, index and inner field. In the first row a name
    /// promises 3 letters and has one; in the second the list's first item breaks off inside `val`;
    /// in the third even the count is missing.
    /// </summary>
    [Theory]
    [InlineData("00 01 00 00 00 00 00 00 00 05 00 03 61", "RelationInfoMsg_7_1.friends[0].name")]
    [InlineData("00 02 00 00 00 01 00 00", "RelationInfoMsg_7_1.vigourKvt[0].val")]
    [InlineData("", "RelationInfoMsg_7_1.vigourKvt")]
    public void Broken_bytes_name_the_message_and_the_field(string bytes, string place)
    {
        // `vigourKvt` is read before `friends`, so the friends row needs 0000 in front, an empty
        // list, to get as far as the field it means to break. There is no header here, as reading
        // starts at position 0.
        var body = Convert.FromHexString((place.Contains("friends") ? "0000" : "") + bytes.Replace(" ", ""));
        var mistake = Assert.Throws<WireException>(() => Messages.Read<RelationInfoMsg_7_1>(new ByteStream(body)));
        Assert.StartsWith(place + ":", mistake.Message);
    }

    /// <summary>
    /// Both outcomes must come up more than 1000 times, or the damage would be too mild or too
    /// harsh to prove much. No single input may allocate 1 MiB, so a count of 32767 with few bytes
    /// behind it must not reserve room for large items on trust.
    /// </summary>
    [Fact]
    public void Random_bytes_are_read_or_refused_and_cost_little()
    {
        var result = BrokenMessages.Try(inputs: 20_000, seed: 1);
        Assert.True(result.Refused > 1000 && result.Read > 1000, result.ToString());
        Assert.True(result.MostAllocated < 1 << 20, result.ToString());
    }

    [Fact]
    public void The_log_hides_secrets_and_is_off_until_somebody_listens()
    {
        var login = Module_1.write_1_1("anna", "ticket", 0, "pc", "t0ken", 7, ["a", ""], 3);
        // Nobody listens yet, so this call leaves no line; the count of 6 at the end depends on
        // it.
        TrafficLog.Sent(login);
        List<string> lines = [];
        TrafficLog.Write = lines.Add;
        try
        {
            TrafficLog.Sent(login);
            TrafficLog.Received(Reply_7.write_7_24(code: 3, vigourKvt: [new PKvt { val = 9 }]).AsSpan());
            // The log must take bytes it cannot read: an unknown number is printed raw, and a
            // message cut short is printed up to the field where it broke.
            TrafficLog.Received([255, 255, 2, 3]);
            TrafficLog.Received([7, 2, 1]);
            TrafficLog.Sent(Module_45.write_45_31(["data", "product", "t0ken"]));
            TrafficLog.Received(Reply_1.write_1_30(item: [new PKeyString { key = 405, val = "t0ken" }], closeFunctions: [7]).AsSpan());
        }
        finally
        {
            // Write is static, so it is cleared even after a failure; otherwise later tests would
            // go on filling this list.
            TrafficLog.Write = null;
        }
        // Names such as `accname` stay readable while keys and tokens are starred. Within
        // `channelInfo` the empty string stays empty, so the log still shows that nothing was sent
        // there.
        Assert.Equal("request 1/1 accname:\"anna\" key:\"***\" fcm:0 platform:\"pc\" token:\"***\" timestamp:7 channelInfo:[\"***\" \"\"] serverVersion:3", lines[0]);
        Assert.Equal("reply 7/24 RelationGainVigour code:3 roleId:0 clientOpt:0 vigourStatus:0 vigourKvt:[{val:9}]", lines[1]);
        Assert.Equal("reply 255/255 bytes:0203", lines[2]);
        Assert.StartsWith("reply 7/2 RelationAccept code: # broken at code", lines[3]);
        Assert.Equal("request 45/31 orderInfo:[\"***\" \"***\" \"***\"]", lines[4]);
        // The value under key 405 is hidden although the key itself is shown.
        Assert.Equal("reply 1/30 LoginConfig item:[{key:405 val:\"***\"}] displayClose:[] closeFunctions:[7]", lines[5]);
        Assert.Equal(6, lines.Count);
    }

    /// <summary>
    /// A message goes on over line ends until the next one begins, and a # within quotes belongs to
    /// the string. Two replies share the number 7/24, so the name RelationUpdateHate after it picks
    /// the one meant.
    /// </summary>
    [Fact]
    public void A_text_may_hold_many_messages_over_many_lines()
    {
        var messages = MessageText.Parse("""
            # the box opens
            reply 7/18 near:[{name:"a # b" lvl:3}      # one stands near
                {name:"\u0041\n\"" lvl:4}]
            reply 250/1 bytes:0203
            request 7/1

            reply 7/24 RelationUpdateHate hate:5 roleId:1
            """);
        Assert.Equal([ShapeKind.Reply, ShapeKind.Reply, ShapeKind.Request, ShapeKind.Reply], messages.Select(message => message.Kind));
        // Parse leaves a whole body, header included, so the reader has to be set behind it.
        messages[0].Body.Position = 2;
        var near = Messages.Read<RelationNearMsg_7_18>(messages[0].Body).near;
        Assert.Equal(["a # b", "A\n\""], near.Select(one => one.name));
        // 250/1 has its bytes given raw, and they follow the two header bytes unchanged.
        Assert.Equal("FA 01 02 03", Hex(messages[1].Body));
        // Fields go out in the order of the schema, not of the text: `roleId` 1 fills the first
        // eight bytes and `hate` 5 the last four, though the text names `hate` first.
        Assert.Equal("07 18 00 00 00 00 00 00 00 01 00 00 00 05", Hex(messages[3].Body));
    }

    [Theory]
    [InlineData("\nreply 7/24 hat:5", "case(2): RelationGainVigourMsg_7_24 has no field hat.")]
    [InlineData("reply 7/24 code:70000", "case(1): code cannot be '70000'")]
    [InlineData("reply 7/18 near:[{name:3}]", "case(1): '\"' is missing before '3'.")]
    [InlineData("reply 7/18 near:[{", "case(1): The text ends too early.")]
    [InlineData("reply 7/99 a:1", "case(1): There is no such reply as 7/99.")]
    [InlineData("answer 7/1", "case(1): A message begins with request or reply, not 'answer'.")]
    public void A_mistake_in_a_text_names_its_line(string text, string message) =>
        Assert.StartsWith(message, Assert.Throws<WireException>(() => MessageText.Parse(text, "case")).Message);

    [Theory]
    [InlineData("reply 7/1 A  x:u9", "a.schema(2): error: 'u9' of x is no type.")]
    [InlineData("reply 7/1 A  x:PNone", "a.schema(2): error: AMsg_7_1.x has the unknown type PNone.")]
    [InlineData("reply 7/1 A\nreply 7/1 A", "a.schema(3): error: AMsg_7_1 is described twice.")]
    [InlineData("request 700/1", "a.schema(2): error: A request begins with its module and command, such as 7/2.")]
    [InlineData("record PA  a:PA", "a.schema(2): error: PA contains itself.")]
    public void A_mistake_in_a_schema_names_its_line(string text, string message) =>
        Assert.Equal(message, Assert.Throws<SchemaException>(() => MessageSchema.Parse([("a.schema", "# a\n" + text)])).Message);
}
