namespace Realm.Game.Net;

/// <summary>The application root and the connection, for everybody.</summary>
public static class AppNet
{
    public static Main main { get; set; } = new();
}
