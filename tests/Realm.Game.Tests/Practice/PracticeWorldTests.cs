/*
 * Checks the practice world without a server or sockets: a PracticeClient is joined to it
 * directly, and time moves only when a test calls Advance. Requests go in with Send, or as raw
 * frames through the Wire, and come back as readable lines from Received, which hands over what
 * arrived since it was last asked. The log list gathers what the world reports, so tests can tell
 * a quiet success from a refusal. Handlers, fixed answers and a save file are put in where a test
 * needs them.
 */
using Realm.Practice;
using Realm.Practice.Saving;

namespace Realm.Game.Tests.Practice;

public sealed class PracticeWorldTests
{
    static readonly DateTimeOffset Noon = new(2025, 3, 1, 12, 0, 0, TimeSpan.Zero);

    readonly PracticeWorld world = new(Noon);
    readonly PracticeClient client;
    readonly List<string> log = [];

    public PracticeWorldTests()
    {
        world.Log = log.Add;
        client = new PracticeClient(world);
    }

    [Fact]
    public void A_connection_begins_with_its_key_and_is_told_the_time()
    {
        // Key 60 is accepted here and 61 is refused in the next test, so the two mark the upper
        // end of the keys.
        client.ChooseKey(60);
        client.Send(Module_1.write_1_0());
        world.Advance(2.5);
        client.Send(Module_1.write_1_0());
        long noon = Noon.ToUnixTimeMilliseconds();
        Assert.Equal(["reply 1/9 LoginKeyIndex needQueue:false", $"reply 1/0 LoginHeart serverTime:{noon}", $"reply 1/0 LoginHeart serverTime:{noon + 2500}"], client.Received());
    }

    /// <summary>
    /// The text serves twice: its first letter picks the way to break the rules, and the whole of
    /// it must appear in the single line of the log.
    /// </summary>
    [Theory]
    [InlineData("wrong signature")]
    [InlineData("frame 100 after frame 101")]
    [InlineData("unknown key 61")]
    [InlineData("a frame of 3 bytes")]
    public void A_client_that_breaks_the_rules_is_sent_away(string reason)
    {
        client.ChooseKey(1);
        switch (reason[0])
        {
            case 'w': client.Wire.Write(client.Frame(Module_1.write_1_0(), 5)); break;
            case 'f':
                client.Send(Module_1.write_1_0());
                // The ordinary send before has already used number 101, so a frame numbered 100
                // goes backwards and is refused.
                client.Wire.Write(Frames.Request(Module_1.write_1_0(), 100, ConnectionKeys.Table[0]));
                break;
            case 'u': client.Wire.Write(client.Frame(Module_1.write_1_9(61), 0)); break;
            // The length says 3 and three bytes follow, so the frame is whole but too short to be
            // a request.
            default: client.Wire.Write([0, 3, 1, 2, 3]); break;
        }
        Assert.False(client.Wire.IsOpen);
        Assert.Empty(world.Sessions);
        Assert.Contains(reason, Assert.Single(log));
    }

    [Fact]
    public void What_nobody_handles_is_answered_from_the_schema()
    {
        // Three kinds of silence are told apart: a list comes back empty, an order gets code
        // 65000, and a request whose schema has no reply gets nothing, which is why four requests
        // give three lines.
        client.Send(Module_7.write_7_20());                             // a question: there is nothing
        client.Send(Module_7.write_7_2(5));                             // an order: not offered here
        client.Send(Module_1.write_1_7(3));
        client.Send(Module_73.write_73_3());                            // has no reply at all
        Assert.Equal(["reply 7/20 RelationApplyList list:[]", "reply 7/2 RelationAccept code:65000", "reply 1/7 LoginStep"], client.Received());
    }

    [Fact]
    public void Every_request_gets_an_answer_that_the_client_can_read()
    {
        foreach (var request in Messages.Schema.All.Where(shape => shape.Kind == ShapeKind.Request && shape.Code != CMD.CMD_1_9))
        {
            // The body is the smallest that the schema allows, filled with zeros. Request 1/9 is
            // left out of the loop because it chooses the connection's key.
            var body = Wire.Begin((byte)request.Module, (byte)request.Command);
            body.Put(request.SmallestSize).Clear();
            client.Send(body);
            var answers = client.Received();
            Assert.Equal(Messages.Reply(request.Code) != null, answers.Exists(line => line.StartsWith($"reply {request.Module}/{request.Command}")));
            Assert.DoesNotContain(answers, line => line.Contains('#'));
        }
        Assert.Empty(log);
    }

    [Fact]
    public void A_feature_answers_and_a_failing_one_harms_nobody()
    {
        world.Failed = failure => log.Add(failure.Message);
        // The handler for 7/2 replies with 7/6, and nothing else arrives, so a handled request
        // gets no second answer from the schema. The handler for 7/6 throws first, which leaves
        // the connection usable and one line in the log.
        world.Requests.On<Request_7_2>((session, request) => session.Send(Reply_7.write_7_6(roleId: request.roleId)));
        world.Requests.On<Request_7_6>((_, _) => throw new InvalidOperationException("oh"));
        client.Send(Module_7.write_7_6(1));
        client.Send(Module_7.write_7_2(5));
        Assert.Equal(["reply 7/6 RelationDelete code:0 roleId:5"], client.Received());
        Assert.Contains("Request 7/6 failed: oh", Assert.Single(log));
        world.Answers(Reply_7.write_7_2(code: 3));
        client.Send(Module_7.write_7_2(5));
        client.Send(Module_1.write_1_0());
        // The heartbeat sent afterwards does not replace the last request. The bytes are module
        // 07, command 02 and the id 5 in eight bytes, highest first.
        Assert.Equal("07 02 00 00 00 00 00 00 00 05", world.LastRequest);
        Assert.Equal("reply 7/2 RelationAccept code:3", client.Received()[0]);
    }

    /// <summary>
    /// Stands in for the save file and notes, at each write, how much is already waiting for the
    /// client.
    /// </summary>
    sealed class Witness(Func<int> arrived) : ISaveFile
    {
        public List<int> Arrived { get; } = [];
        public Dictionary<string, byte[]> Read() => [];
        public void Write(IReadOnlyDictionary<string, byte[]?> changes) => Arrived.Add(arrived());
    }

    [Fact]
    public void Nobody_hears_of_anything_before_it_is_saved()
    {
        // The world needs the file before there can be a client, so the witness counts 0 as long
        // as buyer is null.
        PracticeClient? buyer = null;
        var file = new Witness(() => buyer?.Wire.Available ?? 0);
        var shop = new PracticeWorld(Noon, new PracticeStore(file));
        buyer = new PracticeClient(shop);
        shop.Requests.On<Request_7_2>((session, _) =>
        {
            // The reply is sent before the save on purpose: the witness sees 0 only if the world
            // holds replies back until the write is done.
            session.Send(Reply_7.write_7_2(code: 0));
            shop.Store.Save("purse", "empty");
        });
        file.Arrived.Clear();
        // Both requests fall into one turn, so there is a single write, and both replies arrive
        // after it. Clearing the list first drops writes from the setup.
        shop.Together(() =>
        {
            buyer.Send(Module_7.write_7_2(5));
            buyer.Send(Module_1.write_1_0());
        });
        Assert.Equal([0], file.Arrived);
        Assert.Equal(2, buyer.Received().Count);
    }

    [Fact]
    public void What_is_due_happens_at_its_own_time()
    {
        List<double> times = [];
        void Note() => times.Add((world.Now - Noon).TotalSeconds);
        world.After(3, Note);
        // The inner call counts from second 1, when its parent was due, and not from 2.5, where
        // Advance ends; so it falls on second 2. What is due at 3 waits for the next Advance.
        world.After(1, () => { Note(); world.After(1, Note); });
        world.Advance(2.5);
        Assert.Equal([1, 2], times);
        world.Advance(10);
        Assert.Equal([1, 2, 3], times);
    }

    [Theory]
    [InlineData("send reply 7/8 roleId:5", "1 sent to 1")]
    [InlineData("send reply 7/8 roleId:x", "send(1): roleId cannot be 'x'")]
    [InlineData("spawn 3", "There is no order 'spawn'; try help.")]
    [InlineData("who", "1 connected")]
    public void The_console_says_what_came_of_an_order(string order, string answer)
    {
        Assert.StartsWith(answer, world.Console.Run(order));
        // Only the order that was carried out reaches the client; the refused ones and the
        // question leave it with nothing.
        Assert.Equal(answer.Contains("1 sent") ? ["reply 7/8 RelationPushDel roleId:5"] : [], client.Received());
    }
}
