namespace Realm.Game.Modules.Bag;

// What the player wears, at the left of the bag, until EquipList shows it.
public sealed partial class GoodsView
{
    const int Slots = 10;

    [Child("bag/worn/name")]   UILabel playerName;
    [Child("bag/worn/level")]  UILabel playerLevel;
    [Child("bag/worn/power")]  UILabel playerPower;
    [Child("bag/worn/figure")] UIWidget figure;
    [Child("bag/worn/figure/model")] SceneObject figurePlace;
    [Child("bag/worn/gold")]   UILabel gold;
    [Child("bag/worn/diamond")] UILabel diamond;

    readonly ItemContainer[] slots = new ItemContainer[Slots];
    RoleDisplay? model;
    uint shownWeapon;
    ulong shownPower, shownGold, shownDiamonds;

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
        ShowNumbers(anew: true);
        ShowFigure();
    }

    /// <summary>The numbers and the look follow the player without anybody telling.</summary>
    public override void Update()
    {
        base.Update();
        ShowNumbers(anew: false);
        if (MeVo.instance.WeaponId != shownWeapon) ShowFigure();
    }

    void ShowNumbers(bool anew)
    {
        var me = MeVo.instance;
        Show(playerPower, ref shownPower, me.fightPoint);
        Show(gold, ref shownGold, me.gold);
        Show(diamond, ref shownDiamonds, me.diamond);

        void Show(UILabel label, ref ulong shown, ulong now)
        {
            if (!anew && shown == now) return;
            shown = now;
            label.text = now.ToString("#,0");
        }
    }

    void ShowFigure()
    {
        shownWeapon = MeVo.instance.WeaponId;
        model?.Dispose();
        model = DisplayCreater.CloneMe(figurePlace, Vector3.Zero, figure.Owner.Get<UIDragRotate>(), scale: 110, angle: 165, widget: figure);
    }

    [Unbuilt]
    void HideWorn()
    {
        model?.Dispose();
        model = null;
    }
}
