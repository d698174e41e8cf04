/*
 * Lets the player put together a suit of looks and save it as one of three records. The suit field
 * is a draft: tapping a look changes it through Try, and it reaches ClosetControl when
 * OnSaveBtnClick finds nothing unowned in it. Opening stores the wanted part and look, then forces
 * a record toggle on, whose handler copies the saved suit into the draft and draws the list and
 * the model. What a cell and the two buttons say comes from comparing that draft with Saved, so
 * after a change of curPos, curRecord, curFashionId or the draft, ShowList has to run again. The
 * stage shows either the hero or a chat bubble, which ShowBubble decides.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>Puts suits together: every look can be tried on, but only those that are owned can be saved.</summary>
public sealed class RoleDecorate_Fashion_DressView : DressPage<RoleDecorate_Fashion_DressView>
{
    /// <summary>
    /// Records count from 1, so a record less FirstRecord is its index in Records: record 3 is at
    /// index 2.
    /// </summary>
    const int FirstType = 65500, FirstRecord = 1, LastRecord = 3;
    const float UntilDressed = 0.5f, EffectSeconds = 1.5f;
    const string ChangeEffect = "10485";

    [Child("go_record/btn_record_1")]      UIToggle btn_record_1;
    [Child("go_record/btn_record_1/worn")] SceneObject worn_1;
    [Child("go_record/btn_record_2")]      UIToggle btn_record_2;
    [Child("go_record/btn_record_2/worn")] SceneObject worn_2;
    [Child("go_record/btn_record_3")]      UIToggle btn_record_3;
    [Child("go_record/btn_record_3/worn")] SceneObject worn_3;
    [Child("bubble")]                      SceneObject bubble;
    [Child("bubble/head/icon")]            UISprite head;
    [Child("bubble/sp_bubble")]            UISprite sp_bubble;
    [Child("effect")]                      EffectSlot effect;

    readonly Suit suit = new();
    int curPos;
    /// <summary>The type of a look that is shown when the page opens.</summary>
    int? curType;
    /// <summary>The saved suit that is being changed.</summary>
    byte curRecord;
    /// <summary>The look that was tapped last.</summary>
    uint curFashionId;

    static ClosetMode Mode => ClosetMode.Instance;
    /// <summary>
    /// Looked up anew at each use, so it follows curRecord and a finished save. Null means that
    /// nothing is saved there, and Suit.Copy then empties the draft.
    /// </summary>
    PWardrobeSuit? Saved => Mode.GetSuitById(curRecord);
    UIToggle[] Records => [btn_record_1, btn_record_2, btn_record_3];

    protected override int Summed => Function.Decorations1;
    /// <summary>
    /// Depends on the part of the body: with curPos 2 it is 65502. Set curPos before ShowTypeBtns
    /// is called.
    /// </summary>
    protected override int TypesOf => FirstType + curPos;

    /// <param name="param">A part of the body, and the goods of a look, 0 for any.</param>
    public override void OpenView(object? param)
    {
        if (param is List<uint> and [var pos, var goods])
        {
            // A look that is found decides the part by its own type; otherwise the given part is
            // used and no look is chosen. Any parameter but a list of exactly two leaves the
            // fields as they are.
            var wanted = ClosetMode.LookOf(goods);
            (curPos, curType, curFashionId) = ((int)(wanted?.type ?? pos), wanted?.rare, wanted?.id ?? 0);
        }
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        for (byte i = FirstRecord; i <= LastRecord; i++)
        {
            // The handlers need a copy of their own: they would share the loop variable, which is
            // 4 once the loop has ended.
            byte record = i;
            Records[i - FirstRecord].onChange = on => { if (on) OnRecordBtnClick(record); };
        }
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Kept aside because the record's handler sets curFashionId to 0. Try must also come after
        // ForceOn, or copying the saved suit would wipe the look from the draft.
        uint wanted = curFashionId;
        byte worn = Mode.CurSuitType;
        ShowTypeBtns(curType);
        // With suit 2 in use the toggle at index 1 goes on; a number outside 1 to 3 falls back on
        // the first.
        Records[worn is >= FirstRecord and <= LastRecord ? worn - FirstRecord : 0].ForceOn();
        if (wanted != 0) Try(wanted);
        SetEquipedRecord();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code is not (ClosetMode.ON_SAVE_SUIT or ClosetMode.UPDATE_CUR_SUIT or ClosetMode.ACTIVE_FASHION)) return;
        // What was taken off, put on again and saved is worn like anything else.
        if (code == ClosetMode.ON_SAVE_SUIT) suit.GetList().ForEach(suit.RemoveUnDress);
        // The list is not scrolled back, so the player keeps the place while states change.
        ShowList(fromStart: false);
        SetEquipedRecord();
    }

    /// <summary>Another part of the body is looked at.</summary>
    public void UpdatePos(int pos)
    {
        if (!IsOpened || pos == curPos) return;
        // Read before curPos changes. The stage is hidden while a bubble is shown, so leaving that
        // part has to bring the hero back.
        bool wasBubble = curPos == ClosetPartType.bubble;
        curPos = pos;
        ShowTypeBtns(curCfg?.sub_id);
        if (wasBubble) ResetRecordModel();
    }

    // ---- the looks

    protected override void ShowList(bool fromStart)
    {
        if (fromStart) sv_.ResetPosition();
        var looks = curCfg == null ? []
            : Mode.InitAllList().FindAll(row => row.type == curPos && row.rare == curCfg.sub_id && row.show == 1 && ClosetMode.Fits(row));
        grid_.Fill<LookCell, Look>([.. looks.Select(row =>
        {
            // The state goes by the saved suit but IsShown by the draft, so the two marks can
            // differ until the draft is saved.
            var state = Mode.GetState(row.id, Saved);
            return Look.Of(row) with
            {
                IsOwned = state >= WardrobeState.actived, IsWorn = state == WardrobeState.worn && !suit.IsUnDressed(row.id),
                IsShown = suit.IsInShow(row.id), IsChosen = row.id == curFashionId, IsDue = state == WardrobeState.canActive,
            };
        })], look => OnFashionItemBtnClick(look.Id, looks.FindIndex(row => row.id == look.Id)));
        ShowSaveBtnState();
    }

    /// <summary>The first tap tries a look on, the second explains it.</summary>
    public void OnFashionItemBtnClick(uint id, int place)
    {
        // Cells are found by the look's id as their name; if there is none, no tips open.
        if (id != curFashionId) Try(id);
        else if (grid_.Owner.Find(id.ToString()) is { } cell)
            RoleDecorate_Fashion_TipsView.Instance.OpenView(id, cell.Position, (place + 1f) / grid_.maxPerLine >= 0.5f, new(grid_.cellWidth / 2, 0, 0));
    }

    /// <summary>
    /// Ownership is not asked here but on saving. The choice and the draft are set first, because
    /// ShowList reads both. A look that was taken off stays on the undressed list when it is tried
    /// on again.
    /// </summary>
    void Try(uint id)
    {
        curFashionId = id;
        suit.SetSuitPartId(id);
        ShowList(fromStart: false);
        ShowModel(id);
    }

    // ---- saving

    public bool IsCanAwake(uint id) =>
        BaseDataMgr.instance.GetDataById<SysWardrobe>(id)?.type == curPos && Mode.GetState(id, Saved) == WardrobeState.canActive;

    /// <summary>
    /// True for a chosen look that the saved suit wears and the draft has not taken off. It picks
    /// both the button's text and its action, which keeps them in step.
    /// </summary>
    bool IsTakeOff => curFashionId != 0 && !suit.IsUnDressed(curFashionId) && Mode.GetState(curFashionId, Saved) == WardrobeState.worn;

    public void ShowSaveBtnState()
    {
        btn_save.text = Word(IsCanAwake(curFashionId) ? "RoleDecorate_Fashion_DressView_200" : "RoleDecorate_Fashion_DressView_100");
        btn_revert.text = Word(IsTakeOff ? "RoleDecorate_Fashion_DressView_400"
            : curFashionId == 0 || suit.IsUnDressed(curFashionId) ? "RoleDecorate_Fashion_DressView_300" : "RoleDecorate_Fashion_DressView_500");
    }

    protected override void OnSaveBtnClick(SceneObject go)
    {
        // Activating comes first and saves nothing; without goods for it the tap has no effect.
        // Otherwise a single look in the draft that is not owned stops the whole save, and only
        // then are all seven parts sent, with 0 for an empty one.
        if (IsCanAwake(curFashionId))
        {
            uint item = GoodsMode.Instance.GetFashionGoodsId(curFashionId);
            if (item != 0) GoodsControl.Instance.UseGoods(item, "");
        }
        else if (suit.GetList().Exists(id => Mode.GetState(id, Saved) < WardrobeState.actived)) MessageManager.Show(Word("RoleDecorate_Fashion_DressView_700"));
        else
            ClosetControl.Instance.SaveSuit(curRecord, suit[ClosetPartType.head], suit[ClosetPartType.body], suit[ClosetPartType.weapon],
                suit[ClosetPartType.glasses], suit[ClosetPartType.facepiece], suit[ClosetPartType.bubble], suit[ClosetPartType.hair]);
    }

    /// <summary>Takes off the worn look that is chosen; without one, all is as it was saved.</summary>
    protected override void OnReverseBtnClick(SceneObject go)
    {
        // Has to be read before the lines below, since AddUnDress and clearing curFashionId both
        // turn it false.
        bool takesOff = IsTakeOff;
        if (takesOff) suit.AddUnDress(curFashionId);
        else suit.Copy(Saved);
        curFashionId = 0;
        ShowList(fromStart: !takesOff);
        if (curPos == ClosetPartType.bubble) ResetRecordModel();
        else Dressing.Wear(display, suit.GetList());
    }

    // ---- the saved suits

    void OnRecordBtnClick(byte record)
    {
        (curRecord, curFashionId) = (record, 0);
        // Needs curRecord to be set already, as Saved reads it. Unsaved changes and the undressed
        // list are dropped.
        suit.Copy(Saved);
        ResetRecordModel();
        ShowList(fromStart: true);
    }

    /// <summary>
    /// Marks the suit in use, which need not be the one being changed. With 0 none is marked.
    /// </summary>
    public void SetEquipedRecord()
    {
        byte worn = Mode.CurSuitType;
        (worn_1.Active, worn_2.Active, worn_3.Active) = (worn == 1, worn == 2, worn == 3);
    }

    // ---- the hero, or the bubble that it talks in

    bool ShowBubble(uint id)
    {
        // Hero and bubble exclude each other. Id 0, or another part in view, brings back the stage
        // and returns false, which tells the caller to draw the hero.
        bubble.Active = curPos == ClosetPartType.bubble && id != 0;
        stage.Owner.Active = !bubble.Active;
        if (!bubble.Active) return false;
        stage.Clear();
        head.SetHeadIcon(MeVo.instance.custom_icon ?? "", MeVo.instance.job, MeVo.instance.sex);
        sp_bubble.SetCommon(id.ToString());
        return true;
    }

    public void ShowModel(uint id)
    {
        bool isBubble = BaseDataMgr.instance.GetDataById<SysWardrobe>(id)?.type == ClosetPartType.bubble;
        if (ShowBubble(isBubble ? id : 0)) return;
        // A hero who already stands there changes just this look; a new one has to put on the
        // whole draft.
        if (display != null) DisplayCreater.ChangeFashion(display, [id]);
        else Dressing.Wear(StageMe(), suit.GetList());
    }

    public void ResetRecordModel()
    {
        if (ShowBubble(suit[ClosetPartType.bubble])) return;
        stage.Clear();
        effect.Play(ChangeEffect, EffectSeconds);
        // Within this half second the player may turn to the bubbles or change the draft, so
        // ShowBubble is asked again and the suit is read only then.
        Opening.After(UntilDressed, () =>
        {
            if (!ShowBubble(suit[ClosetPartType.bubble])) Dressing.Wear(StageMe(), suit.GetList());
        });
    }

    /// <summary>
    /// These fields must go back to their defaults, because an opening without a pair of numbers
    /// does not set them.
    /// </summary>
    public override void HandleBeforeCloseView()
    {
        (curFashionId, curRecord, curPos, curType) = (0, 0, 0, null);
        // The next opening chooses one anew, also the same.
        foreach (var record in Records) record.Set(false, notify: false);
        base.HandleBeforeCloseView();
    }
}
