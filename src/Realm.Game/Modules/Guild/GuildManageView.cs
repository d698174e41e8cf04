/*
 * Lets those with permission change the guild's notice and joining conditions, and offers the way
 * out of the guild. HandleAfterOpenView copies the conditions from the guild record into two
 * fields, which the arrow buttons change by way of Change and ShowConditions. Nothing is sent
 * until ModifySetOnClick writes them back to the record and passes them to GuildMode. The notice
 * goes its own way through ModifySureOnClick, and leaving takes a second press in a panel.
 */
namespace Realm.Game.Modules.Guild;

/// <summary>Leading a guild from one window: its notice, who may join, and the ways out. The first half of a layout that it shares.</summary>
public sealed class GuildManageView : BaseView<GuildManageView>
{
    /// <summary>
    /// The types run from 1 to the first number, the level limit stays between the next two, and
    /// the last counts the characters of a notice without its line breaks.
    /// </summary>
    const int GuildTypes = 3, LowestLimit = 20, HighestLimit = 100, LongestNotice = 20;

    public override string url => "UI/Guild/GuildMemberManage.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;

    [Child("qita/btn_other")]               Button btnOtherGuild;
    [Child("qita/btn_tuichu")]              Button btnQuitGuild;
    [Child("qita/btn_apply")]               Button btnApplyGuild;
    [Child("qita/btn_apply/hhhd")]          SceneObject hhhd_ApplyGuild;
    [Child("qita/btn_log")]                 Button btnGuildLog;
    [Child("qita/btn_mail")]                Button btn_mail;
    [Child("mobai/btn_reward")]             Button btnMobaiReward;
    [Child("mobai/time")]                   UILabel labMobaiedTime;
    [Child("mobai/reward")]                 UILabel labMobaiedReward;
    [Child("xiugai-menxun/inp_menxun")]     UIInput inpMenxun;
    [Child("xiugai-menxun/btn_modify")]     Button btnModifySureMenxun;
    [Child("shezhi/zplx/label")]            UILabel guildType;
    [Child("shezhi/zplx/btn_pre")]          Button btnPreType;
    [Child("shezhi/zplx/btn_next")]         Button btnNextType;
    [Child("shezhi/djxz/label")]            UILabel levelLimit;
    [Child("shezhi/djxz/btn_pre")]          Button btnPreLevel;
    [Child("shezhi/djxz/btn_next")]         Button btnNextLevel;
    [Child("shezhi/btn_modify")]            Button btnModifySureCondition;
    [Child("tuichu")]                       SceneObject quitGuildTip;
    [Child("tuichu/content/btn_cancel")]    Button btnQuitGuild1;
    [Child("tuichu/btn_return")]            Button btnQuitGuild2;
    [Child("tuichu/content/btn_sure")]      Button btnQuitGuildSure;

    /// <summary>Who may join, from 1 to 3, and from which level on.</summary>
    int curGuildType, curLevelLimit;

    static GuildMode Mode => GuildMode.Instance;

    public override void Init()
    {
        // Both panels start hidden, whatever state the layout was saved in.
        FindChild("tanchuang1")!.Active = quitGuildTip.Active = false;
        btnOtherGuild.onClick = OtherGuildOnClick;
        btnQuitGuild.onClick = LeaveOnClick;
        btnQuitGuild1.onClick = btnQuitGuild2.onClick = QuitGuildOnClick;
        btnQuitGuildSure.onClick = QuitGuildSureOnClick;
        btnMobaiReward.onClick = MobaiRewardOnClick;
        btnApplyGuild.onClick = ApplyGuildOnClick;
        btnGuildLog.onClick = GuildLogOnClick;
        btn_mail.onClick = OnMailClick;
        btnModifySureMenxun.onClick = ModifySureOnClick;
        btnModifySureCondition.onClick = ModifySetOnClick;
        (btnPreLevel.onClick, btnNextLevel.onClick) = (PreLevelOnClick, NextLevelOnClick);
        (btnPreType.onClick, btnNextType.onClick) = (PreTypeOnClick, NextTypeOnClick);
        // Escape does the same as the two buttons that dismiss the question: the panel goes and
        // the guild is kept.
        quitGuildTip.ClosesOnEscape(() => quitGuildTip.Active = false);
        // The list of other guilds works on a child of this layout, so it gets its object before
        // it is registered as a sub-view and before HandleAfterOpenView closes it.
        OtherGuildView.Instance.gameObject = FindChild("zplb");
        SetSubViewInfo(OtherGuildView.Instance, UISubViewGroupType.None);
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Makes the window begin with its own page, even if the list was open before.
        OtherGuildView.Instance.CloseView();
        // The limits begin with those of the guild.
        if (Mode.MyGuildInfo is { other: { } other }) (curGuildType, curLevelLimit) = (other.autoAcceptStudent, other.lvlLimit);
        // Follows the copying of the conditions, because it shows them. Without a guild record the
        // fields keep their values, and untouched ones of 0 and 0 come out as type 3 and level 20.
        UpdateInfo();
        // Checked once at opening; the click handlers ask again, as the permission may change
        // while the window is open.
        btnModifySureMenxun.isEnabled = btnModifySureCondition.isEnabled = Mode.CheckPermission();
    }

    public override void DataUpdated(object sender, int code)
    {
        // Refreshes the mark alone, so a notice being typed is not overwritten.
        if (code == GuildMode.UPDATE_VERIFY_LIST) ShowApplicants();
    }

    void UpdateInfo()
    {
        labMobaiedTime.text = Word("GuildManageView_300") + Mode.worshipedTime;
        labMobaiedReward.text = $"{Mode.worshipReward}";
        ShowApplicants();
        inpMenxun.value = Mode.MyGuildInfo?.info.notice ?? "";
        ShowConditions();
    }

    /// <summary>
    /// The pattern also covers a list that is null, and without permission the mark stays off.
    /// </summary>
    void ShowApplicants() => hhhd_ApplyGuild.Active = Mode.CheckPermission() && Mode.VerifyList is { Count: > 0 };

    /// <summary>The kinds of guild go round, the levels end.</summary>
    void ShowConditions()
    {
        // Stepping up from 3 gives 4, which becomes 1; stepping down from 1 gives 0, which becomes
        // 3.
        curGuildType = curGuildType > GuildTypes ? 1 : curGuildType < 1 ? GuildTypes : curGuildType;
        // Stepping down from 20 gives 19 and is set back to 20; 101 likewise returns to 100.
        curLevelLimit = Math.Clamp(curLevelLimit, LowestLimit, HighestLimit);
        guildType.text = TypeName(curGuildType);
        levelLimit.text = $"{curLevelLimit}";
    }

    /// <summary>
    /// Expects a type that ShowConditions has already brought into 1 to 3, the range named in the
    /// attribute.
    /// </summary>
    [TextKeys("Guild.AceeptType", 1, 3)]
    static string TypeName(int type) => LanguageManager.GetWord($"Guild.AceeptType{type}");

    // ---- who may join

    public void NextLevelOnClick(SceneObject go) => Change(0, 1);
    public void PreLevelOnClick(SceneObject go) => Change(0, -1);
    public void NextTypeOnClick(SceneObject go) => Change(1, 0);
    public void PreTypeOnClick(SceneObject go) => Change(-1, 0);

    /// <summary>
    /// Changes the fields and the display, nothing more. A step may leave the range for a moment;
    /// ShowConditions corrects it before anything is shown.
    /// </summary>
    void Change(int types, int levels)
    {
        curGuildType += types;
        curLevelLimit += levels;
        ShowConditions();
    }

    public void ModifySetOnClick(SceneObject go)
    {
        if (!Mode.CheckPermission())
        {
            MessageManager.Show(Word("GuildManageView_200"));
            return;
        }
        // Without a record nothing is sent. The casts to byte below lose nothing, as
        // ShowConditions keeps the values at no more than 3 and 100.
        if (Mode.MyGuildInfo is not { other: { } other }) return;
        (other.autoAcceptStudent, other.lvlLimit) = ((byte)curGuildType, (byte)curLevelLimit);
        // The record already holds the new values, so a window opened again starts from them. The
        // message after this does not wait for an answer.
        Mode.ModifySetting(other.lvlLimit, other.autoAcceptStudent);
        MessageManager.Show(Word("GuildManageView_100"));
    }

    // ---- the notice

    public void ModifySureOnClick(SceneObject go)
    {
        string text = inpMenxun.value.Trim();
        if (ChatView.Instance.ContainsFilter(text))
        {
            MessageManager.Show(Word("GuildManageView_400"));
            return;
        }
        // Line breaks go before the length is measured, so 20 letters spread over two lines still
        // pass.
        text = text.Replace("\n", "").Replace("\r", "");
        // The first test that fails decides the message: filtered words, then length, then
        // permission. A notice of exactly 20 characters is accepted.
        if (text.Length > LongestNotice) MessageManager.Show(Word("GuildManageView_500"));
        else if (!Mode.CheckPermission()) MessageManager.Show(Word("GuildManageView_600"));
        else Mode.ModifyGuildNotice(text);
    }

    // ---- the other buttons

    public void OtherGuildOnClick(SceneObject go) => OtherGuildView.Instance.OpenView();
    /// <summary>
    /// Only raises the question; the guild is left in QuitGuildSureOnClick.
    /// </summary>
    public void LeaveOnClick(SceneObject go) => quitGuildTip.Active = true;
    public void QuitGuildOnClick(SceneObject go) => quitGuildTip.Active = false;

    public void QuitGuildSureOnClick(SceneObject go)
    {
        // The question is put away before the request, so it is gone whatever comes of it.
        quitGuildTip.Active = false;
        Mode.LeaveGuild();
    }

    public void MobaiRewardOnClick(SceneObject go) => Mode.GetMobaiReward();

    public void ApplyGuildOnClick(SceneObject go)
    {
        if (!Mode.CheckPermission()) MessageManager.Show(Word("GuildManageView_800"));
    }

    /// <summary>For scripts.</summary>
    public void SettingOnClick(SceneObject go)
    {
        if (!Mode.CheckPermission()) MessageManager.Show(Word("GuildManageView_700"));
    }

    public void GuildLogOnClick(SceneObject go) { }
    public void OnMailClick(SceneObject go) { }
}
