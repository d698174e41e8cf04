namespace Realm.Game.Scene.Display;

/// <summary>Who walks behind a player: a partner, or a copy made by a skill.</summary>
public class FollowDisplay : RoleDisplay
{
    public override void DeathCallBack(int type) => PlayerMgr.instance.removeFollow(ID, PlayerVo?.followMasterId ?? 0);
}
