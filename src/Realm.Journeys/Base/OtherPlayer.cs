using Realm.Practice.World;

namespace Realm.Journeys;

/// <summary>A second player, who has no game but speaks the protocol. Orders of the console reach this one, too.</summary>
public sealed class OtherPlayer
{
    readonly IHome home;
    readonly PracticeClient client;
    readonly List<byte[]> replies = [];

    internal OtherPlayer(IHome home, string name, Job job)
    {
        (this.home, Name) = (home, name);
        client = home.Ask(world => new PracticeClient(world));
        Send(Module_1.write_1_1(name, "", 0, "", "", 0, [], 0));
        Send(Module_1.write_1_3(name, (byte)job, GameConst.SEX_MAN, 0, 0, 0, 0, 0, 1, ""));
        var role = Take<LoginSelectRoleMsg_1_2>()?.role.FirstOrDefault() ?? throw new JourneyException($"{name} was not let in");
        Id = role.id;
        Arrive();
    }

    public string Name { get; }
    public ulong Id { get; }

    public void Send(ByteStream request) => Do(() => client.Send(request));
    public void Leave() => Do(client.Wire.Close);

    /// <summary>Strikes a monster or a player as hard as it can.</summary>
    public void Strike(ulong target, bool isPlayer = false)
    {
        const uint plainStroke = 10001;
        Send(Module_13.write_13_12([new()
        {
            id = target, type = isPlayer ? ActorKind.Player : ActorKind.Monster, hurt = uint.MaxValue, skillId = plainStroke, actorId = Id, actorType = ActorKind.Player,
        }]));
    }

    /// <summary>An order that means this player alone.</summary>
    public void Order(string order) => Send(Module_10.write_10_57(order));

    public void Travel(uint map)
    {
        Send(Module_4.write_4_1(map, 0, 0, 0));
        if (Take<MapSwitchMsg_4_1>() is not { code: 0 }) throw new JourneyException($"{Name} is not let into map {map}");
        Arrive();
    }

    void Arrive()
    {
        Send(Module_4.write_4_2());
        Send(Module_4.write_4_3());
    }

    /// <summary>The oldest reply of this kind that has not been taken; none when there is none.</summary>
    public T? Take<T>() where T : class, IMessage, new()
    {
        Do(() => replies.AddRange(client.Replies()));
        int code = new T().getCode(), at = replies.FindIndex(reply => (reply[0] << 8 | reply[1]) == code);
        if (at < 0) return null;
        var body = new ByteStream(replies[at].Length);
        replies[at].CopyTo(body.Put(replies[at].Length));
        replies.RemoveAt(at);
        body.Position = 2;
        return Messages.Read<T>(body);
    }

    void Do(Action action) => home.Ask(_ =>
    {
        action();
        return true;
    });
}
