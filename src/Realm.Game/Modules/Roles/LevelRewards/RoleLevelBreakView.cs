/*
 * Shows the player's experience beside the normal and the raised price of the next level, and
 * offers the break once the player has reached the world's level. InitData computes everything
 * from MeVo, the world level in RoleMode and the growth table. It runs on opening and again
 * whenever either of the two listened models reports its matching code. The break button only
 * sends a request, and the other leads to the skill point exchange.
 */
namespace Realm.Game.Modules.Roles.LevelRewards;

/// <summary>A level beyond the world's highest, for half as much experience again.</summary>
public sealed class RoleLevelBreakView : BaseView<RoleLevelBreakView>
{
    const double BreakFactor = 1.5;
    /// <summary>
    /// Numbers from a million up are written in units of ten thousand.
    /// </summary>
    const ulong LongNumber = 1_000_000, TenThousand = 10_000;
    /// <summary>The server names the day; the world grows at four in the morning.</summary>
    const uint HourOfGrowth = 14400;

    public override string url => "UI/RoleLevelBreakView/RoleLevelBreakView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;

    [Child("bg/tip")]              UILabel m_nextLevelTips;
    [Child("center/my_exp")]       UILabel m_myExp;
    [Child("center/normal_exp")]   UILabel m_normalExp;
    [Child("center/break_exp")]    UILabel m_breakExp;
    [Child("center/normal_tip")]   public UILabel m_normalExpTips;
    [Child("center/break_tip")]    public UILabel m_breakExpTips;
    [Child("center/lab_breakKey")] UILabel lab_breakKey;
    [Child("center/btn_break")]    Button m_btnBreak;
    [Child("bottom/icon")]         UISprite m_icon;
    [Child("bottom/btn_buy")]      Button m_btnBuy;

    public override void Init()
    {
        m_btnBreak.onClick = OnBreakBtnClick;
        m_btnBuy.onClick = OnBuyBtnClick;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(RoleMode.Instance, DataUpdated);
        Listen(RoleSkillModel.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView() => InitData();

    /// <summary>An exchange has taken experience, too.</summary>
    public override void DataUpdated(object sender, int code)
    {
        // The two models number their events separately, so the code is compared with the constant
        // of the model that sent it.
        if (code == (sender is RoleMode ? RoleMode.UPDATE_BREAK_INFO : RoleSkillModel.UpdateTransSkillInfo)) InitData();
    }

    public void InitData()
    {
        var (me, world) = (MeVo.instance, RoleMode.Instance.roleWorldLevelInfo);
        m_icon.SetItemIcon(TransSkillPointView.SkillPoint);
        // When the next grade is no higher than the present one, the world has stopped growing and
        // no time is named.
        m_nextLevelTips.text = world.nextGrade <= world.nowadaysGrade ? Word("RoleLevelBreakView.FullGrown", world.nowadaysGrade)
            : Word("WorldTimeTip_100", world.nowadaysGrade, world.nextGrade, TimeUtil.GetSaidTime(world.startTime + HourOfGrowth));

        // A level without a row costs 0, which switches the break off below. The raised price is
        // cut to a whole number: 1001 becomes 1501, not 1501.5.
        ulong normal = BaseDataMgr.instance.GetDataById<SysRoleGrowUp>(me.Level)?.exp_level ?? 0, price = (ulong)(normal * BreakFactor);
        (m_myExp.text, m_normalExp.text, m_breakExp.text) = (TurnNum(me.exp), TurnNum(normal), TurnNum(price));
        // Needs a level at or above the world's present one and a known price; otherwise the
        // button disappears and the text says why.
        bool mayBreak = me.Level >= world.nowadaysGrade && normal != 0;
        m_btnBreak.Owner.Active = mayBreak;
        lab_breakKey.text = !mayBreak ? Word("RoleLevelCannotBreakDesc")
            : Word("RoleLevelBreakDesc", m_myExp.text, me.Level + 1, m_normalExp.text, me.Level + 1, m_breakExp.text);
    }

    /// <summary>
    /// 999,999 is written in full with group separators. 1,234,567 is divided to 123, the rest
    /// being cut off, and gets the unit word.
    /// </summary>
    public static string TurnNum(ulong num) =>
        num < LongNumber ? $"{num:N0}" : ShortNumber.Of($"{num / TenThousand}", Word("RoleLevelBreakView_100"));

    public override void OnReturn() => m_btnBreak.PressByKey();

    void OnBreakBtnClick(SceneObject go) => Send(Module_3.write_3_68());
    void OnBuyBtnClick(SceneObject go) => TransSkillPointView.Instance.OpenView();
}
