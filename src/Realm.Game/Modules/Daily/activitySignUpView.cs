/*
 * Shows one of two pages for the activity that the player signed up for. OpenView stores the
 * message and the activity's table row, chooses the page and opens the view; once it is open,
 * UpdateInfo switches the pages and fills the chosen one. ShowGift draws on the table alone, while
 * ShowGuilds also reads the guild list in the message. Both buttons and the Return key leave
 * through OnClickClose.
 */
namespace Realm.Game.Modules.Daily;

/// <summary>Answers a sign-up for a timed activity: with its gift, or with the rules of its rewards and the best guilds.</summary>
public sealed class activitySignUpView : BaseView<activitySignUpView>
{
    const int WithGift = 1, WithGuilds = 2, Ranks = 3;

    public override string url => "UI/Experience/activitySignUpView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;

    [Child("Type1")]              SceneObject go_Type1;
    [Child("Type1/activityname")] UILabel t1_activityname;
    [Child("Type1/activityTime")] UILabel t1_activityTime;
    [Child("Type1/icon")]         UISprite t1_icon;
    [Child("Type1/name")]         UILabel t1_name;
    [Child("Type1/btn_ok")]       Button t1_ok;
    [Child("Type2")]              SceneObject go_Type2;
    [Child("Type2/rewardDesc")]   UILabel t2_rewardDesc;
    [Child("Type2/ranking")]      SceneObject t2_ranking;
    [Child("Type2/activityDesc")] UILabel t2_activityDesc;
    [Child("Type2/activityTime")] UILabel t2_activityTime;
    [Child("Type2/btn_ok")]       Button t2_ok;

    int Type = WithGift;
    SysCrontabActivity? CrontabActivityVo;
    LivenessSignUpActivityMsg_53_9 msg = new();

    public void OpenView(LivenessSignUpActivityMsg_53_9 msg)
    {
        // The fields must be set before the inner OpenView call, because the drawing that follows
        // the opening reads them. If the activity has no table row, the view does not open.
        this.msg = msg;
        CrontabActivityVo = BaseDataMgr.instance.GetDataById<SysCrontabActivity>(ExperienceMode.Instance.SignUpActivityId);
        if (CrontabActivityVo == null) return;
        // The table row decides the page: text in rules_awr brings the guild page, and null or
        // empty text the gift page.
        Type = string.IsNullOrEmpty(CrontabActivityVo.rules_awr) ? WithGift : WithGuilds;
        OpenView();
    }

    public override void Init() => t1_ok.onClick = t2_ok.onClick = OnClickClose;
    public override void HandleAfterOpenView() => UpdateInfo();

    void UpdateInfo()
    {
        (go_Type1.Active, go_Type2.Active) = (Type == WithGift, Type == WithGuilds);
        if (CrontabActivityVo is not { } vo) return;
        if (Type == WithGift) ShowGift(vo);
        else ShowGuilds(vo);
    }

    void ShowGift(SysCrontabActivity vo)
    {
        t1_activityname.text = Word("activitySignUpView_100", vo.name);
        t1_activityTime.text = Word("activitySignUpView_200", vo.instruction);
        // Takes the first number of the first row as the goods id: [[5, 2], [7, 1]] gives 5. A
        // null or empty list, or an empty first row, means no gift, and the icon is hidden.
        var gift = vo.sign_awr is [[var goods, ..], ..] ? BaseDataMgr.instance.getGoodsVo((uint)goods) : null;
        (t1_icon.Owner.Active, t1_name.text) = (gift != null, gift?.name ?? "");
        if (gift != null) t1_icon.SetItemIcon(gift.icon);
    }

    void ShowGuilds(SysCrontabActivity vo)
    {
        t2_rewardDesc.text = vo.rules_awr;
        for (int rank = 1; rank <= Ranks; rank++)
        {
            // Place 1 is index 0, in the order in which the message lists the guilds. Places
            // beyond the end of the list get null and are blanked, so no text from an earlier
            // message stays.
            var guild = msg.profit.ElementAtOrDefault(rank - 1);
            t2_ranking.Find($"{rank}/name")!.Get<UILabel>()!.text =
                guild == null ? "" : $"[d6c2ae]{UILabel.Literal(GuildMode.GetGuildNameIcon(guild.guildName).name)}";
            t2_ranking.Find($"{rank}/money")!.Get<UILabel>()!.text =
                guild == null ? "" : Word("activitySignUpView_300", guild.profitNum.ToString("N0"));
        }
        // With no guild at all the ranking gives way to the general description.
        bool any = msg.profit.Count > 0;
        (t2_ranking.Active, t2_activityDesc.Owner.Active) = (any, !any);
        t2_activityTime.text = any ? Word("activitySignUpView_500", vo.instruction) : "";
        t2_activityDesc.text = Word("activitySignUpView_400", vo.instruction, vo.name);
    }

    /// <summary>However it is closed, the hub must learn of the sign-up.</summary>
    public override void OnClickClose(object? go)
    {
        ExperienceControl.Instance.Request53_8();
        CloseView();
    }

    /// <summary>
    /// OnClickClose does not read its argument, so null is enough, and the key sends the same
    /// request as the buttons.
    /// </summary>
    public override void OnReturn() => OnClickClose(null);
}
