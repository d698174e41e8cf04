/*
 * Lets the player choose how many pieces of one stack to give to the guild's storage or to take
 * out for score. InitOpenView sets direction and goods, and the texts, the limit of the stepper
 * and the request all follow from these. Changes of the count go through UpdateNeedScore, and
 * OnConfirm sends the chosen count and closes. The view also closes when a depot item is deleted.
 */
namespace Realm.Game.Modules.Guild.Storage;

/// <summary>How many of some goods go into the guild's storage, or come out of it for the player's score there.</summary>
public sealed class GuildDonateView : BaseView<GuildDonateView>
{
    public const int DONATE_TYPE = 1, EXCHANGE_TYPE = 2;

    public override string url => "UI/Guild/GuildDonateView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("title/title")]  UILabel m_titleName;
    [Child("icon")]         ItemContainer m_itemContainer;
    [Child("name")]         UILabel m_name;
    [Child("select")]       CountStepper select;
    [Child("select/num")]   UILabel m_selectNum;
    [Child("select/btn_max")]    Button m_btnMax;
    [Child("select/btn_delect")] Button m_btnDelect;
    [Child("need/num")]     UILabel m_needScore;
    [Child("need/tip")]     UILabel m_tip;
    [Child("btn_confirm")]  Button m_btnConfirm;
    [Child("btn_cancel")]   Button m_btnCancel;

    int m_openType = DONATE_TYPE;
    PGoods m_thisGoods = new();

    bool Gives => m_openType == DONATE_TYPE;
    /// <summary>None is a count too: then there is nothing to confirm.</summary>
    int selectNum => select.Value;

    /// <summary>
    /// Both values must be set before OpenView, since HandleAfterOpenView builds the window from
    /// them.
    /// </summary>
    public void InitOpenView(int openType, PGoods goods)
    {
        (m_openType, m_thisGoods) = (openType, goods);
        OpenView();
    }

    public override void Init()
    {
        // Keeps the shown count and the score in step with the stepper.
        select.onChange = _ => UpdateNeedScore();
        m_btnMax.onClick = _ => SelectAll();
        // Offers the whole stack for deletion, not the count chosen in the stepper.
        m_btnDelect.onClick = _ => GuildDestroyView.Instance.InitOpenView([new() { key = (uint)m_thisGoods.id, val = m_thisGoods.count }]);
        m_btnConfirm.onClick = OnConfirm;
        m_btnCancel.onClick = OnClickClose;
    }

    public override void RegisterUpdateHandler() => Listen(GuildMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        m_titleName.text = Word(Gives ? "GuildDonateView_100" : "GuildDonateView_200");
        m_tip.text = Word(Gives ? "GuildDonateView_300" : "GuildDonateView_400");
        m_btnConfirm.text = Word(Gives ? "GuildDonateView_500" : "GuildDonateView_600");
        // Deleting is offered only when taking out, and only to those with permission.
        m_btnDelect.Owner.Active = !Gives && GuildMode.Instance.CheckPermission();
        m_itemContainer.Show(m_thisGoods.goodsId);
        m_name.text = (GoodsConst.IsEquip(m_thisGoods.goodsId) ? BaseDataMgr.instance.getEquipVo(m_thisGoods.goodsId)?.name
            : BaseDataMgr.instance.getGoodsVo(m_thisGoods.goodsId)?.name) ?? "";
        // What one costs is to be seen, also when the score does not reach it.
        select.Show(1, Math.Max(1, Most), 0);
        // Called directly, so the figures are right whether or not showing the stepper raises
        // onChange.
        UpdateNeedScore();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Reacts to the deletion of any depot item, without comparing it with the goods shown.
        if (code == GuildMode.UPDATE_DELETE_DEPOT_ITEM) CloseView();
    }

    /// <summary>Steps lead no further than the score in the storage goes.</summary>
    int Most
    {
        get
        {
            uint score = GuildMode.Instance.GetStorageScoreById(m_thisGoods.goodsId);
            // Giving is limited by the stack alone. For taking out, 10 pieces at 60 each with a
            // score of 250 give 4, as the division rounds down. A price of 0 returns the whole
            // stack and avoids dividing by zero.
            return Gives || score == 0 ? m_thisGoods.count : (int)Math.Min(m_thisGoods.count, GuildMode.Instance.StorageScore / score);
        }
    }

    /// <summary>Whether the score covers all of it the server says.</summary>
    void SelectAll()
    {
        // Raises the upper limit to the whole stack as well, so afterwards the stepper can go
        // beyond Most.
        select.Show(m_thisGoods.count, m_thisGoods.count, 0);
        UpdateNeedScore();
    }

    void UpdateNeedScore()
    {
        m_selectNum.text = $"{selectNum}";
        // Both factors are widened before multiplying: 100,000 times 50,000 is 5,000,000,000,
        // which would not fit in 32 bits.
        m_needScore.text = $"{(ulong)GuildMode.Instance.GetStorageScoreById(m_thisGoods.goodsId) * (ulong)selectNum:N0}";
    }

    void OnConfirm(SceneObject go)
    {
        // The stepper goes down to 0, so this case does occur; the error leaves the window open
        // for another choice.
        if (selectNum == 0)
        {
            ErrorCodeManager.ShowError(Word(Gives ? "GuildDonateView_700" : "GuildDonateView_800"));
            return;
        }
        // The key is the id of this stack, not the goodsId that names the kind of goods.
        List<PKeyValue> chosen = [new() { key = (uint)m_thisGoods.id, val = (uint)selectNum }];
        if (Gives) GuildMode.Instance.ContributeItems(chosen);
        else GuildControl.Instance.GuildStorageExchange(chosen);
        // Closes right after sending, without waiting for an answer.
        CloseView();
    }
}
