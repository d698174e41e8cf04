namespace Realm.Game.Modules.Welfare;

/// <summary>A friend outside the game who can be invited.</summary>
public sealed record InviteFriend(string userid, string name);
