/*
 * Fills one reward row and sends the claim for it. SetData stores the activity and its step, then
 * derives the labels, the button state and the reward cells from them. A click sends the ids of
 * that stored pair through NewYearActivityControl. The children must be bound before they are
 * filled, so both Activated and SetData call Bind.
 */
namespace Realm.Game.Modules.Shop;

/// <summary>A row of the recharge rewards that festivals and new worlds offer: so much paid, what that brings, and the button that claims it.</summary>
public sealed class PayGiftItem : Component
{
    const byte Recharge = 1;
    const string Brown = "[62432b]", Red = "[ff0000]";
    static readonly Color32 lit = new(107, 70, 37);
    static readonly Vector3 gridPlace = new(-227, -60, 0);

    [Child("btn_get")]         Button btn_get;
    [Child("btn_get/label")]   UILabel caption;
    [Child("go_info/lab_k")]   UILabel lab_k;
    [Child("go_info/lab_v")]   UILabel lab_v;
    [Child("go_info/lab_curV")] UILabel lab_curV;
    [Child("grid_")]           UIGrid grid_;

    PPayData? data;
    PPayActivityInfo? info;
    /// <summary>A copied row has its own button.</summary>
    [OwnState] bool isBound;

    public byte ID => data?.index ?? 0;

    protected override void Activated() => Bind();

    void Bind()
    {
        // Activation and SetData may come in either order; this guard lets the children and the
        // click handler be bound once.
        if (isBound) return;
        isBound = true;
        Binder.Bind(this, Owner, nameof(PayGiftItem));
        btn_get.onClick = OnBtnClick;
    }

    /// <param name="template">The cell that is copied for the goods.</param>
    public void SetData(PPayActivityInfo info, PPayData data, SceneObject template)
    {
        Bind();
        (this.info, this.data) = (info, data);
        lab_k.text = Word(info.type == Recharge ? "NewYear_PayAwardView_200" : "NewYear_PayAwardView_300");
        lab_v.text = $"{data.value:N0}{Word("NewYear_PayAwardView_400")}";
        // The paid amount is red while it is below the step: 30 of 100 is red, 100 of 100 is
        // brown.
        lab_curV.text = $"{Brown}{(info.value < data.value ? Red : Brown)}{info.value}[-]/{data.value}";
        btn_get.isEnabled = data.state == PayStep.Claimable;
        caption.text = Word(data.state switch
        {
            PayStep.Missing => "NewYear_PayAwardView_500", PayStep.Claimable => "NewYear_PayAwardView_600", _ => "NewYear_PayAwardView_700",
        });
        (caption.effect, caption.effectColor) = (btn_get.isEnabled ? LabelEffect.Outline : LabelEffect.None, lit);
        ShowAwardList(data.reward, template);
    }

    void ShowAwardList(List<PGoodsSimple> list, SceneObject template)
    {
        var cells = VoUtils.GetGameObjList(grid_, template, list.Count);
        foreach (var (i, goods) in list.Index())
        {
            // A cell may still carry its ItemContainer from an earlier fill, so one is added only
            // where it is missing.
            var item = cells[i].GetOrAdd<ItemContainer>().initContainer();
            item.setTipsActive(true);
            item.Show(goods.id, goods.count);
            item.SetBind(goods.bind);
        }
        grid_.Reposition();
        grid_.Owner.LocalPosition = gridPlace;
    }

    void OnBtnClick(SceneObject go)
    {
        // Both are null until SetData has run, and then there is no id to claim with.
        if (info == null || data == null) MessageManager.ShowError(Word("NewYear_PayAwardView_800"));
        else NewYearActivityControl.Instance.Request_29_16(info.id, data.index);
    }
}
