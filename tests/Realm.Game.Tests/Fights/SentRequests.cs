using Realm.Protocol;

namespace Realm.Game.Tests.Fights;

/// <summary>Takes the place of the connection and prints what would go out.</summary>
sealed class SentRequests : ISocket
{
    public readonly List<string> Lines = [];

    public SentRequests() => AppNet.gameNet = this;

    public void send(ByteStream msdata) => Lines.Add(MessageText.Print(ShapeKind.Request, msdata.AsSpan()));
}
