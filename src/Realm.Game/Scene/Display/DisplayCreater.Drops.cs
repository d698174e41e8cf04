using Realm.Engine.Effects;
using Realm.Engine.Motion;

namespace Realm.Game.Scene.Display;

// Goods that lie or float on the map: one model for all, with the goods' icon on it.
public static partial class DisplayCreater
{
    public const string GoodsModel = "Model/Goods/DropGoods.assetbundle";

    const uint InPlace = 2, Spinning = 3;

    public static BaseDisplay? CreateDrop(DropVo? vo, Vector3 pos, bool autoPick)
    {
        if (vo == null) return null;
        var display = new DropDisplay { to = pos };
        vo.ClothUrl = GoodsModel;
        display.Create(vo, CreateDropCallBack, false, true);
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    static void CreateDropCallBack(BaseDisplay display)
    {
        if (display is not DropDisplay drop || drop.GetVo() is not DropVo vo || !drop.gameObject.Alive()) return;
        drop.gameObject.Name = vo.Name ?? "";
        if (vo.dropItemType == DropItemType.Skill) ShowIcon(drop, "goods", BaseDataMgr.instance.GetSysSkillBaseVo(vo.goodsId)?.icon.ToString() ?? "", true, AtlasManager.SkillIcon);
        else ShowIcon(drop, "goods", GoodsConst.GetIconByGoodsId(vo.goodsId).ToString(), true);
        drop.gameObject.Add<DropGoodsController>().SetMe(drop);
        if (vo.X == 0 || vo.dropType == InPlace)
        {
            drop.AddEffect();
            return;
        }
        if (vo.dropType == Spinning && drop.body?.Find("goods")?.Get<TweenRotation>() is { } spin) spin.Enabled = true;
        drop.DropStartFly(new(vo.X, vo.Y, 0), drop.to);
    }

    public static BalloonDisplay? CreateBalloon(DisplayVo? vo, Vector3 pos, uint color, ushort id, uint goodsid, uint time, uint speed, uint tod,
        bool autoPick)
    {
        if (vo == null) return null;
        var display = new BalloonDisplay { to = pos, balloonID = id, speed = speed, color = color, goodsId = goodsid, startTime = time, timeOfDuration = tod };
        vo.ClothUrl = GoodsModel;
        display.Create(vo, CreateBalloonCallBack, false, true);
        AppMap.Instance.AddDisplay(display);
        return display;
    }

    static void CreateBalloonCallBack(BaseDisplay display)
    {
        if (display is not BalloonDisplay balloon || balloon.GetVo() is not { } vo || balloon.body is not { } body) return;
        balloon.gameObject!.Name = vo.Name ?? "";
        body.Find("goods")?.LocalScale = new(2);
        body.Find("goods1")?.Active = true;
        ShowIcon(balloon, "goods", GetSpriteName(balloon.color), false, AtlasManager.CommonIcon);
        if (BaseDataMgr.instance.GetDataById<SysItemVo>(balloon.goodsId) is { } item) ShowIcon(balloon, "goods1", item.icon.ToString(), true);
        else
        {
            if (balloon.goodsId != 0) MyDebug.LogError($"Balloon {balloon.balloonID} holds unknown goods {balloon.goodsId}");
            body.Find("goods1")?.Active = false;
        }
        balloon.StartFly(new(vo.X, vo.Y, 0), balloon.to);
    }

    static string GetSpriteName(uint color) => color switch { 2 => "qipao_g", 3 => "qipao_p", 4 => "qipao_o", _ => "qipao_b" };

    /// <summary>Puts a sprite on a flat mesh of the model.</summary>
    internal static void ShowIcon(BaseDisplay display, string mesh, string icon, bool keepProportions, string? atlasName = null)
    {
        atlasName ??= AtlasManager.Instance.GetCommonIconAtlasName(icon, true);
        if (display.body?.Find(mesh) is not { } square) return;
        if (square.Get<SpriteRenderer>() is not { } picture || AtlasManager.Instance.GetAtlas(atlasName) is not { } atlas || !atlas.TryGet(icon, out var sprite))
        {
            MyDebug.LogError($"No icon {icon} in {atlasName}");
            return;
        }
        (picture.atlas, picture.sprite) = (atlasName, icon);
        // No side is longer than the square's.
        float aspect = (float)sprite.Width / sprite.Height;
        if (keepProportions) picture.Owner.LocalScale = new(aspect > 1 ? 1 / aspect : 1);
    }
}
