namespace Realm.Game.Net;

/// <summary>Handles a message of the server.</summary>
public delegate void NetMsgCallback(INetData data);
