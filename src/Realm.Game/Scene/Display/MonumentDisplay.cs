namespace Realm.Game.Scene.Display;

/// <summary>The statue of a player who has won a title: twice as large as life.</summary>
public class MonumentDisplay : RoleDisplay
{
    const float Size = 2;

    /// <summary>The one title that it shows, and by which it is known among statues.</summary>
    public uint title;

    public static PlayerVo GetPlayerVoByMonumentVO(PMonument monument, uint title) => new()
    {
        Type = DisplayType.Monument, job = monument.job, sex = monument.sex,
        WeaponId = monument.weapon, WeaponStar = monument.weaponStar, fashionId = monument.fashion, FashionStar = monument.fashionStar,
        WingId = monument.wing, WingStar = monument.wingAwakeLevel, titleList = [title],
        Id = monument.id, Name = monument.name, Level = monument.level, vip = monument.vip, fightPoint = monument.fightPoint,
        loveState = (LoveState)monument.loveState, loveId = monument.loveId, loveName = monument.loveName,
        guildName = monument.guildName, guildPosition = monument.guildPosition, stageLevel = monument.stageLevel,
        medalID = monument.medal, Refine = monument.suitRefine,
    };

    public override SceneObject? InitPivot()
    {
        if (!gameObject.Alive()) return null;
        if (!pivot.Alive()) pivot = new SceneObject("pivot", gameObject) { LocalPosition = new(0, GetDisplayHeight() + 0.3f, 0) };
        return pivot;
    }

    /// <summary>Its body has come. Like everybody in the scene it stands sideways already.</summary>
    public void LoadPlayerModelBack()
    {
        if (InitPivot() == null) return;
        ScaleN = Size;
        PlayerMgr.InitPlayerHud(this);
        Platform.Timers.After(0, () => PlayAction(ActionState.NAME_IDLECITY1, true, true), gameObject!.Scope);
    }
}
