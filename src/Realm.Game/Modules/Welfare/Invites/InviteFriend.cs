namespace Realm.Game.Modules.Welfare.Invites;

/// <summary>A friend outside the game who can be invited.</summary>
public sealed class InviteFriend
{
    public string userid = "";
    public string name = "";
}
