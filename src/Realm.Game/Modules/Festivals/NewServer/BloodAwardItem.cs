/*
 * Shows one reward as a row: its name, its goods, how many are left and the button that claims it.
 * SetData is the entry and may be called again on the same row: it binds the children once and
 * then rewrites the row from the data it is given. A press sends the row's ID to the server and
 * changes nothing here, so the row shows the claim once SetData is called with the new state.
 */
namespace Realm.Game.Modules.Festivals.NewServer;

/// <summary>A reward of <see cref="NewServerCelebration_BloodView"/>.</summary>
public sealed class BloodAwardItem : Component
{
    static readonly Vector3 gridPlace = new(-245, -60, 0);
    const float CellScale = 0.85f;

    [Child("lab_name")]                   UILabel lab_name;
    [Child("lab_awardKey")]               UILabel lab_awardKey;
    [Child("grid_")]                      UIGrid grid_;
    [Child("state/go_state_1")]           SceneObject go_state_1;
    [Child("state/go_state_0")]           SceneObject go_state_0;
    [Child("state/go_state_0/btn_get")]   Button btn_get;
    [Child("state/go_state_0/lab_num")]   UILabel lab_num;

    /// <summary>A copied row has its own button.</summary>
    [OwnState] bool isBound;

    [field: OwnState] public uint ID { get; set; }

    void Bind()
    {
        // Later calls end here, so refilling a row neither looks up its children nor sets the
        // handler again.
        if (isBound) return;
        isBound = true;
        Binder.Bind(this, Owner, nameof(BloodAwardItem));
        btn_get.onClick = OnGetBtnClick;
        lab_awardKey.Owner.Active = false;
    }

    public void SetData(PActBlood data, SceneObject goodsTemplate)
    {
        Bind();
        ID = data.id;
        lab_name.text = BaseDataMgr.instance.GetDataById<SysActivity>(data.id)?.desc ?? "";
        lab_awardKey.text = Word("NewServerCelebrationBloodView_AwardKey");
        // A claimed reward shows go_state_1. Otherwise go_state_0 is shown, and its button can be
        // pressed only while the state is Get.
        bool claimed = NewServerCelebration_BloodView.IsClaimed(data), waits = data.state == (byte)StatusReward.Get;
        (go_state_1.Active, go_state_0.Active) = (claimed, !claimed);
        btn_get.isEnabled = waits;
        btn_get.text = Word(waits ? "NewServerCelebrationBloodView_GetBtnKey_state1" : "NewServerCelebrationBloodView_GetBtnKey_state0");
        lab_num.text = Word("NewServerCelebrationBloodView_AwardNumDesc", data.remain, data.max);
        ShowItemList(data.reward, goodsTemplate);
    }

    void ShowItemList(List<PGoodsSimple> goods, SceneObject template)
    {
        foreach (var (cell, one) in VoUtils.GetGameObjList(grid_, template, goods.Count).Zip(goods))
        {
            cell.GetOrAdd<ItemContainer>().Show(one.id, one.count);
            // The size is taken from the template and not from the cell, so filling a cell twice
            // still leaves it at 0.85 of the template.
            cell.LocalScale = template.LocalScale * CellScale;
        }
        grid_.Reposition();
        grid_.Owner.LocalPosition = gridPlace;
    }

    void OnGetBtnClick(SceneObject go) => NewServerActivityControl.Instance.Request_29_132(ID);
}
