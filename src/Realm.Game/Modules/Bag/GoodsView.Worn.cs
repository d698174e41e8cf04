namespace Realm.Game.Modules.Bag;

// What the player wears, at the left of the bag, until EquipList shows it.
public sealed partial class GoodsView
{
    const int Slots = 10;

    [Child("bag/worn")]        SceneObject wornPanel;
    [Child("bag/worn/name")]   UILabel playerName;
    [Child("bag/worn/level")]  UILabel playerLevel;
    [Child("bag/worn/figure")] TurningModel figure;

    readonly ItemContainer[] slots = new ItemContainer[Slots];
    uint shownWeapon;

    [Unbuilt]
    void InitWorn()
    {
        wornPanel.Active = true;
        for (int i = 0; i < Slots; i++) slots[i] = FindChild($"bag/worn/slot{i + 1}")!.GetOrAdd<ItemContainer>().initContainer();
    }

    [Unbuilt]
    void ShowWorn()
    {
        if (!wornPanel.Active) return;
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

    /// <summary>The cells of the bag come first, then the slots, then the figure: no frame has to make more than one of them.</summary>
    [Unbuilt]
    void UpdateFigure()
    {
        if (!bagPage.Active || cells is { IsGrowing: true }) return;
        if (!wornPanel.Active)
        {
            InitWorn();
            ShowWorn();
        }
        else if (figure.Display == null || shownWeapon != MeVo.instance.WeaponId)
        {
            shownWeapon = MeVo.instance.WeaponId;
            figure.ShowMe();
        }
    }
}
