namespace Realm.Game.Modules.Bag;

// What the player wears, at the left of the bag, until EquipList shows it.
public sealed partial class GoodsView
{
    const int Slots = 10;

    [Child("bag/worn/name")]   UILabel playerName;
    [Child("bag/worn/level")]  UILabel playerLevel;
    [Child("bag/worn/figure")] TurningModel figure;

    readonly ItemContainer[] slots = new ItemContainer[Slots];
    uint shownWeapon;

    [Unbuilt]
    void InitWorn()
    {
        for (int i = 0; i < Slots; i++) slots[i] = FindChild($"bag/worn/slot{i + 1}")!.GetOrAdd<ItemContainer>().initContainer();
    }

    [Unbuilt]
    void ShowWorn()
    {
        var me = MeVo.instance;
        playerName.SetLiteral(me.Name ?? "");
        playerLevel.text = Word("GoodsView_Level", PlayerConst.getJobNameById(me.job), me.Level);
        for (int i = 0; i < Slots; i++)
        {
            var cell = slots[i];
            var worn = RoleMode.Instance.getEquipByPos((uint)i + 1, RoleMode.Instance.curSet);
            var place = FindChild($"bag/worn/slot{i + 1}/place");
            place?.SetActive_EX(worn == null);
            if (worn == null)
            {
                cell.Clear();
                continue;
            }
            cell.equiptTipsState = EquiptTipsState.EquipListShow;
            cell.setGoods(worn.goodsId, worn.id);
            cell.updateGoodsSprite();
        }
    }

    /// <summary>The figure waits until the cells are made, so that no frame has to do both.</summary>
    [Unbuilt]
    void UpdateFigure()
    {
        if (!bagPage.Active || cells is { IsGrowing: true } || figure.Display != null && shownWeapon == MeVo.instance.WeaponId) return;
        shownWeapon = MeVo.instance.WeaponId;
        figure.ShowMe();
    }
}
