namespace Realm.Game.Net;

public sealed partial class NetSocket
{
    /// <summary>The key that signs frames; 0 until the first login has chosen one. It outlives the socket.</summary>
    public static uint crypto;

    /// <summary>What the server has too: a login picks a key and tells only its place.</summary>
    public static uint[] CryptoKeys => ConnectionKeys.Table;
}
