/*
 * Fills a small window with the activities from LimitActFastModel and, below them, a preview of a
 * function that is still locked. Opening picks the locked function first and then fills the list;
 * later, model updates refill the list and a level-up picks the function again. A press on a row
 * or on btn_all closes the window and opens ExperienceView. Rows count down by themselves and
 * trigger a model update when their activity starts or stops, which brings the list back through
 * DataUpdated. curFunc is shared by the preview and its tips panel, and is null while nothing is
 * announced.
 */
namespace Realm.Game.Modules.Welfare.Shortcut;

/// <summary>Beside its button: what runs now or begins soon, and which function opens next.</summary>
public sealed class LimitActFastView : BaseView<LimitActFastView>
{
    /// <summary>
    /// Must stay a constant with its closing slash, because the Child attributes below join it to a
    /// name at compile time.
    /// </summary>
    const string Award = "go_FuncTips/go_func_tips_award/";
    static readonly Vector2 attentionPlace = new(682, -464);

    public override string url => "UI/Experience/LimitActFastView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NONE;

    [Child("R")]                                   SceneObject R;
    [Child("btn_exit")]                            Button btn_exit;
    [Child("R/root/btn_all")]                      Button btn_all;
    [Child("R/root/bg")]                           UIWidget ground;
    [Child("R/root/list/sv_")]                     UIScrollView sv_;
    [Child("R/root/list/sv_/grid_")]               UIGrid grid_;
    [Child("R/root/go_FuncOpen")]                  SceneObject go_FuncOpen;
    [Child("R/root/go_FuncOpen/btn_funcOpen")]     Button btn_funcOpen;
    [Child("R/root/go_FuncOpen/lab_func_name")]    UILabel lab_func_name;
    [Child("R/root/go_FuncOpen/lab_func_desc")]    UILabel lab_func_desc;
    [Child("R/root/go_FuncOpen/root/sp_funcIcon")] UISprite sp_funcIcon;
    [Child("go_FuncTips")]                         SceneObject go_FuncTips;
    [Child("go_FuncTips/lab_func_tip_name")]       UILabel lab_func_tip_name;
    [Child("go_FuncTips/lab_func_tips_desc")]      UILabel lab_func_tips_desc;
    [Child("go_FuncTips/btn_close_tips")]          Button btn_close_tips;
    [Child("go_FuncTips/go_func_tips_award")]      SceneObject go_func_tips_award;
    [Child(Award + "lab_func_tips_award")]         UILabel lab_func_tips_award;
    [Child(Award + "items")]                       RewardRow items;

    /// <summary>The function that is announced; none when all are open.</summary>
    SysFunctionOpen? curFunc;
    /// <summary>
    /// Whether the ground is shortened at present. EndBelowButton changes the size by a relative
    /// step, so this must agree with the real state of the ground.
    /// </summary>
    bool endsBelowButton;

    public override void Init()
    {
        // The ground is taken to have its full height here, so the first call without a next
        // function shortens it.
        endsBelowButton = false;
        btn_exit.onClick = OnClickClose;
        btn_all.onClick = _ => GoToHub(0);
        btn_funcOpen.onClick = _ => ShowFuncTips();
        btn_close_tips.onClick = _ => go_FuncTips.Active = false;
        go_FuncTips.ClosesOnEscape(() => go_FuncTips.Active = false);
        lab_func_tips_award.text = Word("LimitActFastView_100");
        if (LoginMode.IsAttention) R.KeepTo(AnchorSide.TopLeft, attentionPlace);
    }

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(LimitActFastModel.Instance, DataUpdated);
        Listen(RoleMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        // The tips panel opens on request, so a new opening starts with it hidden.
        go_FuncTips.Active = false;
        ShowNextFuncOpen();
        // Comes last because Show closes the window when the model has nothing to list, and
        // closing clears curFunc. Choosing the function after that would leave it set on a closed
        // window.
        Show(resetScroll: true);
    }

    public override void DataUpdated(object sender, int code)
    {
        // Sender and code are tested together, since two models report here and a code has meaning
        // only with its sender. A list update keeps the scroll position, so the player is not
        // thrown back to the top while reading.
        if (sender is LimitActFastModel && code == LimitActFastModel.UPDATE) Show(resetScroll: false);
        else if (sender is RoleMode && code == RoleMode.PLAYER_UPGRADE_INFO) ShowNextFuncOpen();
    }

    void Show(bool resetScroll)
    {
        // An update can empty the list while the window is open, so this is tested on each refill
        // and not just at opening.
        if (!LimitActFastModel.Instance.Has())
        {
            CloseView();
            return;
        }
        // A copy: the list is sorted anew every few seconds, while rows come into view.
        grid_.Fill<LimitActItem, SysCrontabActivity>([.. LimitActFastModel.Instance.OpeningActList], activity => GoToHub(activity.key));
        if (resetScroll) sv_.ResetPosition();
    }

    /// <summary>
    /// Takes the key of the activity to go to; btn_all passes 0 because it names no activity.
    /// </summary>
    void GoToHub(uint activity)
    {
        CloseView();
        ExperienceView.Instance.OpenView(ExperienceViewType.RCHD, ExperienceView.SubViewType.LimitTask, activity);
    }

    // ---- the next function

    void ShowNextFuncOpen()
    {
        // Takes the first function in table order whose rule still holds it back, by level or by
        // days since the server opened. One unmet condition is enough: with lvl 30 and day 5, a
        // level 30 player on day 4 still sees it, and on day 5 it is passed over. Functions
        // without a rule are skipped.
        curFunc = BaseDataMgr.instance.GetDataListByType<SysFunctionOpen>().Find(static function => RuleOf(function) is { } rule
            && (rule.lvl > MeVo.instance.Level || rule.day > LoginMode.Instance.serverOpenedDay));
        go_FuncOpen.Active = curFunc != null;
        EndBelowButton(curFunc == null);
        if (curFunc == null)
        {
            // A level-up can open the last announced function while its tips are on screen, so
            // they are hidden along with it.
            go_FuncTips.Active = false;
            return;
        }
        (lab_func_name.text, lab_func_desc.text) = (curFunc.function_name, curFunc.desc);
        // The search above lets through only functions that have a rule, so the lookup finds one
        // again here.
        sp_funcIcon.SetCommon(RuleOf(curFunc)!.show_icon);
    }

    /// <summary>Without a next function the window ends where that would begin.</summary>
    void EndBelowButton(bool ends)
    {
        const int room = 116;
        // A repeated call with the same value must do nothing; otherwise each level-up would
        // shorten or lengthen the ground once more.
        if (ends == endsBelowButton) return;
        endsBelowButton = ends;
        // Shortening gives 116: the height falls by 116 and the ground moves up by 58. Lengthening
        // gives -116 and undoes both.
        int change = ends ? room : -room;
        ground.height -= change;
        // Half of the change goes into the position, so that a ground measured from its centre
        // keeps its upper edge and moves just the lower one.
        ground.Owner.LocalPosition += new Vector3(0, change / 2f, 0);
    }

    static SysGuideLimitVo? RuleOf(SysFunctionOpen function) => BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function.id);

    void ShowFuncTips()
    {
        if (curFunc == null) return;
        go_FuncTips.Active = true;
        (lab_func_tip_name.text, lab_func_tips_desc.text) = (curFunc.function_name, Word("LimitActFastView_200") + curFunc.tips_desc);
        // The award block is hidden for a missing or an empty item list. The row below is filled
        // even then, with nothing, so goods of an earlier function do not remain in it.
        go_func_tips_award.Active = curFunc.tips_item is { Length: > 0 };
        // The table lists goods without amounts, so each counts as one.
        items.Show((curFunc.tips_item ?? []).Select(static goods => (goods, 1ul)));
    }

    public override void HandleBeforeCloseView()
    {
        // The ground keeps its size on closing; endsBelowButton remembers it, and the next opening
        // corrects it if needed.
        base.HandleBeforeCloseView();
        (go_FuncOpen.Active, go_FuncTips.Active, curFunc) = (false, false, null);
    }

    /// <summary>An activity with the time until it begins or ends.</summary>
    sealed class LimitActItem : UIEntry<SysCrontabActivity>
    {
        [Child("sp_icon")]  UISprite sp_icon;
        [Child("lab_name")] UILabel lab_name;
        [Child("lab_cd")]   UILabel lab_cd;
        [Child("flag")]     SceneObject flag;

        /// <summary>It ran when the row was last looked at.</summary>
        bool state;

        protected override void Show()
        {
            sp_icon.SetCommon(data.icon);
            lab_name.text = data.name;
            // state is set before ShowCD runs, because a value left from another activity would
            // look like a change there and trigger a needless update.
            flag.Active = state = LimitActFastModel.IsRunning(data);
            // Fills the label at once; the repeat below keeps it current.
            ShowCD();
            Opening.Repeat(1, 1, 0, ShowCD);
        }

        void ShowCD()
        {
            bool runs = LimitActFastModel.IsRunning(data);
            // A running activity counts down to its end, another one to its start. With a start at
            // 5000 and server time 4940, 60 seconds are shown.
            long left = runs ? ExperienceMode.Instance.GetActivityRemainTimeInt((int)data.key)
                : ExperienceMode.Instance.GetLimitActBeginTime(data.key) - (long)ServerTime.Instance.Timestamp;
            // At zero or below the label is emptied, so no negative time appears before the list
            // is refreshed.
            lab_cd.text = left <= 0 ? "" : Word(runs ? "LimitActFastView_400" : "LimitActFastView_500", TimeUtil.GetTimeStr((int)left));
            // It has begun or ended: the whole list is put into a new order.
            if (runs != state) LimitActFastModel.Instance.TriggerUpdate();
        }
    }
}
