using Realm.Engine.Models;

namespace Realm.Game.Scene.Display;

/// <summary>The statue of a player who has won a title: twice as large as life, and cast in gold, since nobody tells the colour of the hair.</summary>
public class MonumentDisplay : RoleDisplay
{
    const float Size = 2;
    static readonly Vector3 casts = new(0.56f, 0.48f, 0.34f), gold = new(0.32f, 0.22f, 0.03f);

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

    public override void LoadModelCallBack(SceneObject? go, Picture? texture, string? modUrl, string? mappingUrl, bool repTexture)
    {
        if (go != null) PartCame(go);
        base.LoadModelCallBack(go, texture, modUrl, mappingUrl, repTexture);
    }

    protected override void PartCame(SceneObject part)
    {
        foreach (var piece in part.AllBelow<ModelRenderer>(includeInactive: true)) (piece.Look.Tint, piece.Look.Glow) = (casts, gold);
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
