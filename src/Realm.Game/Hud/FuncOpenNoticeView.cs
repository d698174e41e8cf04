/*
 * Lays the announced functions out on a wheel and keeps the chosen one at the top, with its name
 * and text on the book. Opening and UPDATE_NOTICE both run Show, which fills the entries and then
 * looks for the next function to open. Drags and scrolls go through Turn, which sets a new top and
 * a target angle; Update then moves the wheel there step by step. While rot is set, drags and
 * scrolls are ignored.
 */
namespace Realm.Game.Hud;

/// <summary>The functions that open level by level, on a wheel above an open book. Each drag turns it by one.</summary>
public sealed class FuncOpenNoticeView : BaseView<FuncOpenNoticeView>
{
    /// <summary>
    /// Spoke and Arrived are degrees. At 40 degrees a spoke, entries nine apart share a place on
    /// the wheel, so SetCurState keeps at most seven active, which span 240 degrees.
    /// </summary>
    const float Spoke = 40, TurnSpeed = 10, Arrived = 2, LeastDrag = 3, DragFactor = 2, PageSeconds = 1;
    const int Before = 2, After = 4;
    const string LeftPage = "10616", RightPage = "10617", Light = "10618", Glow = "10619";

    public override string url => "UI/FuncOpenNotice/FuncOpenNoticeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("mask")]                                 UIWidget mask;
    [Child("go_root/btn_close")]                    Button close;
    [Child("go_root/wid_eff/effect_619")]           EffectSlot effect_619;
    [Child("go_root/go_book/effect_L")]             EffectSlot effect_L;
    [Child("go_root/go_book/effect_R")]             EffectSlot effect_R;
    [Child("go_root/go_title/lab_title_1")]         UILabel labName;
    [Child("go_root/go_title/lab_desc")]            UILabel labDesc;
    [Child("go_root/go_func/temp_")]                SceneObject template;
    [Child("go_root/go_func/sv_/root/go_funcRoot")] SceneObject wheel;
    [Child("go_root/go_drag")]                      SceneObject dragArea;

    /// <summary>
    /// The position here is also the child's position under the wheel, so the two must keep the
    /// same order. The list is taken at opening and kept through later updates.
    /// </summary>
    List<SysFunctionAnnounce> cacheList = [];
    /// <summary>Minus the number of the function at the top.</summary>
    int curIndex;
    float angle, targetAngle, beginX;
    /// <summary>
    /// frist makes Show start over and jump into place instead of turning; moved holds back a
    /// second turn within one drag.
    /// </summary>
    bool frist, rot, moved;

    int maxCount => cacheList.Count;

    public override void Init()
    {
        close.onClick = OnClickClose;
        var hand = dragArea.GetOrAdd<UIWidgetContainer>();
        (hand.onDrag, hand.onPress, hand.onScroll) = (OnDrag, OnDragEnd, OnScroll);
    }

    public override void RegisterUpdateHandler() => Listen(FuncOpenNoticeModel.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        AdpterView(mask);
        (frist, rot) = (true, false);
        Show();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code != FuncOpenNoticeModel.UPDATE_NOTICE) return;
        frist = false;
        Show();
    }

    void Show()
    {
        if (frist)
        {
            (curIndex, angle, targetAngle, moved, cacheList) = (0, 0, 0, false, FuncOpenNoticeModel.Announced);
            effect_619.Play(Glow);
        }
        while (wheel.ChildCount < maxCount) template.Clone(wheel);
        for (int index = 0; index < maxCount; index++) OnFuncItemShow(wheel.Children[index], index);
        OnFuncItemCreateOver();
    }

    void OnFuncItemShow(SceneObject item, int index)
    {
        var function = cacheList[index];
        bool locked = MeVo.instance.Level < function.level;
        (item.Name, item.LocalPosition, item.LocalAngles) = ($"{function.id}", Vector3.Zero, new(0, 0, -Spoke * index));
        item.Find("go_root/go_lock")!.Active = locked;
        // Without a rule or an icon name the entry keeps the icon it already has.
        if (BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function.id) is { show_icon.Length: > 0 } rule)
            item.Find("go_root/sp_icon")!.Get<UISprite>()!.SetCommon(rule.show_icon);
        item.Find("go_root/lab_condition")!.Get<UILabel>()!.text = function.function_name;
        item.Find("go_root/lab_state")!.Get<UILabel>()!.text =
            locked ? Word("FuncOpenNoticeView_200", function.level) : Word("FuncOpenNoticeView_100");
    }

    /// <summary>The next function comes to the top: at once, or by a turn when a level is gained while the window is open.</summary>
    void OnFuncItemCreateOver()
    {
        // When nothing is left to open, next is -1 and the top stays as it is; at opening that is
        // entry 0, as Show has just reset it.
        int next = FuncOpenNoticeModel.Instance.GetFristShow() is { } function ? cacheList.IndexOf(function) : -1;
        bool changes = next >= 0 && next != -curIndex;
        // With next 3, curIndex becomes -3 and the target 120 degrees, which cancels the -120 at
        // which entry 3 hangs. This also overrides a place the player has turned to.
        if (changes) (curIndex, targetAngle, rot) = (-next, next * Spoke, !frist);
        if (frist) TurnTo(targetAngle);
        SetCurState(isLeft: frist || !changes);
    }

    void SetCurState(bool isLeft)
    {
        // The window starts two before the top, but not below 0: top 5 keeps 3 to 9 active, and
        // top 0 keeps 0 to 6.
        int top = -curIndex, first = Math.Max(top - Before, 0);
        for (int index = 0; index < maxCount; index++)
        {
            var item = wheel.Children[index];
            item.Active = index >= first && index <= first + Before + After;
            int away = Math.Abs(index - top);
            var (scale, alpha) = away switch { 0 => (1f, 1f), 1 => (0.85f, 0.5f), 2 => (0.7f, 0.2f), _ => (0.7f, 0f) };
            var face = item.Find("go_root")!;
            (face.LocalScale, face.Get<UIWidget>()!.alpha) = (new(scale), alpha);
            var light = face.Find("effect_618")!;
            light.LocalScale = new(away == 0 ? 1.1f : 1);
            light.Get<EffectSlot>()!.Show(Light, away <= 1);
        }
        // With no functions at all, top and maxCount are both 0 and the old texts stay.
        if (top < maxCount) (labName.text, labDesc.text) = (cacheList[top].function_name, cacheList[top].desc2);
        (isLeft ? effect_L : effect_R).Play(isLeft ? LeftPage : RightPage, PageSeconds);
    }

    // ---- turning

    void OnDrag(SceneObject go, Vector2 offset)
    {
        float way = offset.X * Platform.Clocks.Delta * DragFactor;
        if (rot || way == 0) return;
        // The way adds up over several events until it passes LeastDrag; pushing against either
        // end sets it back to 0, so it can't build up there.
        beginX = CanTurn(Math.Sign(way)) ? beginX + way : 0;
        if (moved || Math.Abs(beginX) <= LeastDrag) return;
        moved = true;
        Turn(Math.Sign(beginX));
    }

    /// <summary>
    /// Runs on press and on release alike, so each new drag starts from nothing and may turn once.
    /// </summary>
    void OnDragEnd(SceneObject go, bool pressed) => (beginX, moved) = (0, false);

    void OnScroll(SceneObject go, float lines)
    {
        if (!rot && lines != 0) Turn(Math.Sign(lines));
    }

    /// <param name="way">1 is towards the first function, -1 towards the last.</param>
    bool CanTurn(int way) => (uint)(-curIndex - way) < (uint)maxCount;

    void Turn(int way)
    {
        // The new top is -curIndex - way. Below 0 it wraps to a huge uint, so a single comparison
        // refuses both ends.
        if (!CanTurn(way)) return;
        // A way of 1 at top 3 takes curIndex from -3 to -2, so entry 2 comes up and the target
        // falls from 120 to 80.
        curIndex += way;
        (targetAngle, rot) = (-curIndex * Spoke, true);
        SetCurState(isLeft: way < 0);
        effect_619.Stop();
    }

    public override void Update()
    {
        if (!rot) return;
        // Windows take their step in every second frame.
        float next = float.Lerp(angle, targetAngle, Math.Min(Platform.Clocks.Delta * Main.frameGap * TurnSpeed, 1));
        // Each step covers only a share of what is left, so the last two degrees are jumped. With
        // a share of one half, a turn from 0 to 40 goes 20, 30, 35, 37.5, 38.75 and then lands on
        // 40.
        rot = Math.Abs(next - targetAngle) >= Arrived;
        TurnTo(rot ? next : targetAngle);
        if (!rot) effect_619.Play(Glow);
    }

    /// <summary>The entries stay upright, as the cabins of a big wheel do.</summary>
    void TurnTo(float degrees)
    {
        // Each face is turned back by what the wheel and its spoke add up to: for entry 2 at 40
        // degrees, 40 - 80 + 40 = 0.
        wheel.LocalAngles = new(0, 0, angle = degrees);
        for (int index = 0; index < maxCount; index++)
            wheel.Children[index].Find("go_root")!.LocalAngles = new(0, 0, Spoke * index - angle);
    }

    public override void HandleBeforeCloseView()
    {
        (curIndex, cacheList, frist, rot) = (0, [], true, false);
        // By now maxCount is 0 and rot is false, so Update does nothing; the angles are reset by
        // Show at the next opening.
        base.HandleBeforeCloseView();
    }
}
