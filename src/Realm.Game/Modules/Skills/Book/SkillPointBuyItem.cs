/*
 * Paints one offer to exchange money for a skill point: InitData sets what is the same for all
 * offers, SetData the price, the remaining count and the click that sends the request.
 */
namespace Realm.Game.Modules.Skills.Book;

/// <summary>An offer of a skill point for money, for windows that list them.</summary>
public sealed class SkillPointBuyItem
{
    const uint BoundDiamonds = 11;

    [Child("btn_trans")] Button m_transBtn;
    [Child("cost")]      UILabel m_cost;
    [Child("shengyu")]   UILabel m_remaind;
    [Child("duihuan")]   UILabel m_title;
    [Child("icon")]      UISprite m_costIcon;
    [Child("icon2")]     UISprite m_skillPoint;

    public SkillPointBuyItem(SceneObject obj) => Binder.Bind(this, obj, nameof(SkillPointBuyItem));

    public void InitData()
    {
        m_title.text = Word("TransSkillPoint_100", 1);
        m_skillPoint.atlas = AtlasManager.Instance.GetAtlas("CommonIcon");
        m_skillPoint.spriteName = "1000";
    }

    public void SetData(PExchangeSkillInfo exInfo)
    {
        var row = BaseDataMgr.instance.GetDataListByType<SysSkillTrans>().Find(row => row.type == exInfo.type);
        m_remaind.text = Word("TransSkillPoint_200", exInfo.giftCount);
        // A type without a row gets the same icon as any money other than BoundDiamonds.
        m_costIcon.SetCommon(row?.money == BoundDiamonds ? "icon_bz_1" : "icon_yb_1");
        m_cost.text = exInfo.consume.ToString();
        // The assignment replaces the former handler, so a reused entry acts for its latest offer.
        // The count is checked at the click, and at 0 nothing is sent.
        m_transBtn.onClick = _ =>
        {
            if (exInfo.giftCount > 0) RoleSkillViewControl.Instance.TransSkill(exInfo.type, exInfo.consume);
            else ErrorCodeManager.ShowError(Word("TransSkillPointView_700"));
        };
    }
}
