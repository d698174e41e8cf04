namespace Realm.Game.Scene.Display;

/// <summary>A sprite from the wardrobe.</summary>
public sealed class DeedSpriteVo : SoulVo
{
    public ulong DeedId { get; set; }

    public override void SetSoulId(ulong id)
    {
        DeedId = id;
        if (BaseDataMgr.instance.GetDataById<SysWardrobe>((uint)id) is { } row) Show(BaseDataMgr.instance.getGoodsVo(row.goods)?.name, row.model);
    }
}
