/*
 * Shows the owned mounts, the pieces that the chosen one wears and the wing equipment in the bag,
 * with two buttons to the forge. Choose is the centre: opening the page and a click in the list
 * both pass through it, and it stores the id before it redraws what depends on the mount. An
 * update with UPDATE_CODE_10 redraws the bag and the worn pieces, while the choice and the model
 * stay. The two cell classes draw from the data they are given and do not read the page's state.
 */
namespace Realm.Game.Modules.Mounts.Pages;

/// <summary>The owned mounts with what each wears, the wing equipment in the bag, and the way to its forge.</summary>
public sealed class MountEquipView : BaseView<MountEquipView>
{
    /// <summary>
    /// The slots are children of worn named 0 to 3, and a piece belongs to the slot whose number is
    /// its pos.
    /// </summary>
    const int Slots = 4;

    public override bool IsLazyUI => true;

    [Child("left/modelContainer")] TurningModel RoleModel;
    [Child("left/name")]           SceneObject plate;
    [Child("left/equip")]          SceneObject worn;
    [Child("left/zhanli")]         PowerLabel power;
    [Child("none")]                Button btn_none;
    [Child("nomounts")]            SceneObject nomounts;
    [Child("wing/grid")]           UIGrid mounts;
    [Child("equip/grid")]          UIGrid bag;
    [Child("btn_equip")]           Button btn_equip;
    [Child("btn_destroy")]         Button btn_destroy;

    /// <summary>The chosen mount.</summary>
    uint curSeclectGoodsId;

    static List<PMount> Owned => MountMode.Instance.m_CurMountInfo?.mountList ?? [];
    SysMount? wingVo => MountMode.MountOf(curSeclectGoodsId);

    public override void Init()
    {
        btn_equip.onClick = _ => ToForge(WingEquipForgeView.OpenType.Forge);
        btn_destroy.onClick = _ => ToForge(WingEquipForgeView.OpenType.Destroy);
        btn_none.onClick = _ => MountView.Instance.OpenView((int)MountViewType.Appearance, 1);
    }

    public override void RegisterUpdateHandler() => Listen(MountMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        UpdateEquipBag();
        power.Set(MountMode.Instance.GetZhanli());
        // The player's MountId is taken if that mount is owned; otherwise the choice falls to what
        // CurUsedMount gives.
        Choose(MountMode.Instance.IsHasMount(MeVo.instance.MountId) ? MeVo.instance.MountId : MountMode.Instance.CurUsedMount());
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != MountMode.UPDATE_CODE_10) return;
        UpdateEquipBag();
        UpdateEquipBody();
    }

    void Choose(uint id)
    {
        // Set first, because wingVo and the steps below look the mount up from it.
        curSeclectGoodsId = id;
        (btn_none.Owner.Active, nomounts.Active) = (wingVo == null, Owned.Count == 0);
        WingNow();
        UpdateWing();
        loadRoleMode();
        UpdateEquipBody();
    }

    /// <summary>
    /// Quality 2 gives qizhi2; without a mount the name is null and the frame is plain qizhi.
    /// </summary>
    public void WingNow() => Plates.Write(plate, wingVo?.name, $"qizhi{wingVo?.qlty}");
    public void loadRoleMode() => RoleModel.ShowMount(wingVo);

    /// <summary>
    /// An owned mount without a table row is dropped. The list is filled anew at each choice, since
    /// the mark is part of the entry's data.
    /// </summary>
    public void UpdateWing() => mounts.Fill<MountCell, (SysMount Mount, bool IsChosen)>(
        [.. Owned.Select(one => MountMode.MountOf(one.mountId)).OfType<SysMount>().Select(mount => (mount, mount == wingVo))],
        cell => Choose(cell.Mount.id));

    public void UpdateEquipBody()
    {
        // No owned mount with this id, or one without equips, gives an empty list.
        var pieces = Owned.Find(mount => mount.mountId == curSeclectGoodsId)?.equips ?? [];
        worn.Active = wingVo != null;
        // Writes the empty slots too, with 0, or pieces of the mount chosen before would stay in
        // view.
        for (int slot = 0; slot < Slots; slot++)
            worn.Find(slot.ToString())!.Get<ItemContainer>()!.Show(pieces.Find(piece => piece.pos == slot)?.goodsId ?? 0);
    }

    public void UpdateEquipBag() => bag.Fill<PieceCell, PGoods>(GoodsMode.Instance.GetAllWingEquips());

    static void ToForge(WingEquipForgeView.OpenType tab)
    {
        MountView.Instance.CloseView();
        WingEquipForgeView.Instance.OpenView(tab);
    }

    public override void OnReturn() => btn_equip.PressByKey();

    sealed class MountCell : UIEntry<(SysMount Mount, bool IsChosen)>
    {
        [Child("frame")] UISprite frame;
        [Child("icon")]  UISprite icon;
        [Child("on")]    SceneObject on;

        protected override void Show()
        {
            icon.SetItemIcon(data.Mount.icon);
            (frame.spriteName, on.Active) = (UIUtils.getItemRoundFrameBg((int)data.Mount.qlty), data.IsChosen);
        }
    }

    sealed class PieceCell : UIEntry<PGoods>
    {
        [Child("cell")] ItemContainer cell;

        /// <summary>
        /// The cell's own tips are turned off, as a click opens the comparing view instead.
        /// </summary>
        protected override void Show()
        {
            cell.Show(data);
            (cell.isCanShowTips, cell.onClick) =
                (false, _ => OtherEquipTipsView.Instance.OpenView(data, Vector3.Zero, EquiptTipsState.BagShowCompare, false));
        }
    }
}
