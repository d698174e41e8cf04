namespace Realm.Game.Modules.Wardrobe;

/// <summary>Puts looks of the wardrobe on a figure in a window.</summary>
public static class Dressing
{
    const int BodySlot = 2;

    /// <summary>The look of the armour below all outfits, which is that of the highest set; 0 is the job's own.</summary>
    static uint Armour
    {
        get
        {
            for (int set = MeVo.instance.ChangeJobLevel; set >= 0; set--)
                if (RoleMode.Instance.getEquipByPos(BodySlot, set) is { } worn) return (uint)(BaseDataMgr.instance.getEquipVo(worn.goodsId)?.resource_id ?? 0);
            return 0;
        }
    }

    /// <summary>These and nothing else: what is missing is the hero's own, also its face and hair.</summary>
    public static void Wear(RoleDisplay? figure, List<uint> looks)
    {
        if (figure == null) return;
        figure.ChangeBody(null, Of(ClosetPartType.body) is not 0 and var outfit ? outfit : Armour, false);
        figure.ChangeHead(Of(ClosetPartType.head) is not 0 and var face ? face : ClosetMode.Instance.GetDfaultHeadId(0), false);
        figure.ChangeHair(Of(ClosetPartType.hair) is not 0 and var hair ? hair : ClosetMode.Instance.GetDefaultHairId(), false);
        figure.ChangeGlasses(Of(ClosetPartType.glasses), false);
        figure.ChangeFacepiece(Of(ClosetPartType.facepiece), false);
        figure.ChangeWeapon(Of(ClosetPartType.weapon) is not 0 and var weapon ? weapon : RoleMode.Instance.GetWeaponId(), false, false);

        uint Of(int part) => looks.Find(id => BaseDataMgr.instance.GetDataById<SysWardrobe>(id)?.type == part);
    }
}
