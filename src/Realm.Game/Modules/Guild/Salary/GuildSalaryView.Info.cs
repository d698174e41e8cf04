/*
 * Fills and folds the panel for the post in curPos, whose holder is curMember, or null for a
 * vacant post. UpdateInfo opens it: it stops a pending hide, starts the unfolding and lets
 * ShowInfo write the texts, the head and the button. Offer chooses the button's word and action
 * together, so that they cannot disagree. CloseInfo plays the folding and hides the panel by the
 * timer in vpId, which also serves as the sign that closing has begun.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Guild.Salary;

// The chosen post: what it is, what it earns, and what the player may do about it.
public sealed partial class GuildSalaryView
{
    /// <summary>
    /// Closes is longer than Unfolds, so the panel is hidden only after the tweens of 0.25 have
    /// ended.
    /// </summary>
    const float Unfolds = 0.25f, Closes = 0.5f, FrameScale = 1.5f;
    static readonly Vector3 folded = new(530, -70, 0), unfolded = new(690, 0, 0);

    [Child("info")]                 SceneObject go_info;
    [Child("info/mask")]            Button btn_infoMask;
    [Child("info/bg")]              UISprite sp_headBg;
    [Child("info/bg/icon")]         HeadSpriteIcon head;
    [Child("info/bg/icon")]         UISprite sp_head;
    [Child("info/right")]           SceneObject go_right;
    [Child("info/right")]           UIWidget right;
    [Child("info/bg/job")]          UILabel lab_job;
    [Child("info/right/name")]      UILabel lab_name;
    [Child("info/right/pos")]       UILabel lab_pos;
    [Child("info/right/desc")]      UILabel lab_desc;
    [Child("info/right/time")]      UILabel lab_time;
    [Child("info/right/mine")]      UILabel lab_mine;
    [Child("info/right/guild")]     UILabel lab_guild;
    [Child("info/right/lvl")]       UILabel lab_lvl;
    [Child("info/right/none")]      SceneObject go_none;
    [Child("info/right/item")]      RewardRow item;
    [Child("info/right/btn")]       Button btn_get;

    /// <summary>The timer that hides the panel when it has folded; it stays set until the panel opens again.</summary>
    int vpId;
    bool IsClosing => vpId != 0;

    void InitInfo()
    {
        btn_infoMask.onClick = _ => CloseInfo();
        go_info.ClosesOnEscape(CloseInfo, () => { if (btn_get.Owner.Active) btn_get.PressByKey(); });
    }

    public void UpdateInfo()
    {
        // Opened again within half a second of closing, the panel would otherwise be hidden by the
        // old timer.
        Platform.Timers.Cancel(vpId);
        vpId = 0;
        go_info.Active = true;
        SetTween(true);
        ShowInfo();
    }

    static SysGuildPosition? GetPosVo(byte post) => GuildMode.PostRow(post);

    void ShowInfo()
    {
        UpdateButton();
        ShowHead();
        string post = GuildMode.GetJobName(curPos);
        lab_job.text = post;
        lab_pos.text = Word("GuildSalaryView_1100") + post;
        // A post above LastSinglePost is named with the post of its leading digits, so 23 would
        // give 2; the others are named with post 1.
        lab_desc.text = Word("GuildSalaryView_1200", GuildMode.GetJobName((byte)(curPos > LastSinglePost ? curPos / 10 : 1)));
        lab_time.text = TimeLeft("GuildSalaryView_1400", "GuildSalaryView_1300");
        if (GetPosVo(curPos) is not { } row) return;
        lab_mine.text = Word("GuildSalaryView_1500") + Reached(Mode.perActivity, row.personal);
        lab_guild.text = Word("GuildSalaryView_1600") + Reached(Mode.MyGuildInfo?.other.activeValue ?? 0, row.family);
        item.Show(DropGoods.Of((uint)row.reward));
    }

    static string Reached(uint value, int goal) => $"{(value < goal ? "[db0606]" : "[129F31]")}{value}/{goal}";

    /// <summary>Until the next salary, or else until the activity of the day is forgotten.</summary>
    static string TimeLeft(string untilSalary, string untilClearing)
    {
        int now = ServerTime.Instance.Timestamp;
        // With the salary at 1000 and the clearing at 2000, 900 gives 100 until the salary, 1500
        // gives 500 until the clearing, and 2001 gives no text.
        return now < Mode.salaryTime ? Left(Mode.salaryTime, untilSalary) : now <= Mode.clearActivityTime ? Left(Mode.clearActivityTime, untilClearing) : "";

        string Left(uint end, string key) => $"[129F31]{TimeUtil.GetRemainTime((int)(end - now))}[db0606]{LanguageManager.GetWord(key)}";
    }

    void ShowHead()
    {
        var (frame, place, size, ribbon) = curPos switch
        {
            1 => ("jzfl_txk1", new Vector3(-1.48f, 6.06f, 0), 61, -36),
            < 10 => ("jzfl_txk2", new(0, 9.92f, 0), 52, -28),
            _ => ("touxiangkuang_1", default, 63, -40),
        };
        lab_job.Owner.LocalPosition = new(0, ribbon, 0);
        sp_headBg.Owner.Active = true;
        sp_headBg.spriteName = frame;
        sp_headBg.MakePixelPerfect();
        sp_headBg.Owner.LocalScale = new(FrameScale);
        sp_head.Owner.Active = curMember != null;
        if (curMember == null)
        {
            lab_name.text = Word("GuildSalaryView_1000");
            return;
        }
        (sp_head.width, sp_head.height, sp_head.Owner.LocalPosition) = (size, size, place);
        GuildMemberItem.ShowWho(curMember, head, lab_name);
    }

    // ---- what the player may do

    void UpdateButton()
    {
        var (word, action) = Offer();
        btn_get.Owner.Active = word != null;
        btn_get.text = word ?? "";
        btn_get.onClick = _ => action?.Invoke();
        // For the player's own post this is the reverse of the test in Offer, so either the note
        // or the salary button shows, the note still at the very second of salaryTime.
        go_none.Active = IsMine && Mode.salaryTime >= ServerTime.Instance.Timestamp;
        lab_lvl.text = curMember == null && IsLocked(curPos) ? Word("GuildSalaryView_400") + OpensAt(curPos) + Word("GuildSalaryView_500") : "";
    }

    bool IsMine => curMember != null && curPos == MeVo.instance.guildPosition;

    (string? Word, Action? Action) Offer()
    {
        // Comes first, so the player's own post offers the salary or nothing, even to one who may
        // manage posts.
        if (IsMine) return Mode.salaryTime < ServerTime.Instance.Timestamp ? (Word("GuildSalaryView_700"), Control.Request_31_79) : default;
        if (curMember == null) return !IsLocked(curPos) && Mode.CheckCanManager(curPos) ? (Word("GuildSalaryView_600"), OpenPicker) : default;
        if (Mode.CheckCanManager(curPos)) return (Word("GuildSalaryView_800"), OpenPicker);
        // The id is kept for the click, so that a later change of curMember does not turn the
        // order against another member.
        ulong holder = curMember.id;
        return Mode.CheckPresident() ? (Word("GuildSalaryView_900"), () => Mode.ManageGuild(GivePost, holder, Plain)) : default;
    }

    // ---- folding

    public void CloseInfo()
    {
        // vpId stays set after the timer has run, so a second call does nothing until UpdateInfo
        // clears it; the other test covers a panel that has not been opened yet.
        if (IsClosing || !go_info.Active) return;
        SetTween(false);
        sp_headBg.Owner.Active = false;
        vpId = Opening.After(Closes, () => go_info.Active = false);
    }

    void SetTween(bool open)
    {
        // Placed at the start of the movement first, so a panel caught halfway runs the full
        // course.
        go_right.PlaceLocally(open ? folded : unfolded, Quaternion.Identity, open ? Vector3.Zero : Vector3.One);
        TweenPosition.Begin(go_right, Unfolds, open ? unfolded : folded);
        TweenScale.Begin(go_right, Unfolds, open ? Vector3.One : Vector3.Zero);
        right.alpha = open ? 0 : 1;
        TweenAlpha.Begin(go_right, Unfolds, open ? 1 : 0);
    }
}
