/*
 * Holds the job, sex, hair and face picked for a new role and shows them on a figure. The toggle
 * handlers set job or sex and call UpdateJob, which resets the sculpt panel and asks for a figure;
 * LoadModel gathers such requests and MakeModel builds one figure from the last of them. A tap on
 * a sculpt item changes the standing figure and keeps the id, so that ApplyChoices can repeat it
 * on the next figure. Existing roles take the same way as a PLoginInfo, but keep their own looks.
 */
using System.Globalization;

namespace Realm.Game.Login;

// The looks of a new role: job and sex, the figure on the stage, hair and face.
public partial class RoleCreateView
{
    public enum SculptType { None, Hair, HairColor, Face }

    const string Sculpt = "view/create/right/go_sculpt/", JobRing = "30033", Hand =
        "Bip001/Bip001 Pelvis/Bip001 Spine/Bip001 Spine1/Bip001 Neck/Bip001 R Clavicle/Bip001 R UpperArm/Bip001 R Forearm/Bip001 R Hand/weapon_hand";

    [Child("view/create/left/chbs/ckb_jz")]                 UIToggle jianZun;
    [Child("view/create/left/chbs/ckb_yh")]                 UIToggle yaoHu;
    [Child("view/create/left/chbs/ckb_ck")]                 UIToggle moYing;
    [Child("view/create/right/sex/ckb_man")]                UIToggle tog_man;
    [Child("view/create/right/sex/ckb_wm")]                 UIToggle tog_wm;
    [Child("view/create/right/go_sculpt")]                  SceneObject go_sculpt;
    [Child(Sculpt + "go_markRoot")]                         SceneObject go_markRoot;
    [Child(Sculpt + "go_markRoot/go_sculptMark")]           SceneObject go_sculptMark;
    [Child(Sculpt + "go_markRoot/go_sculptFuncMark")]       SceneObject go_sculptFuncMark;
    [Child(Sculpt + "go_btns")]                             SceneObject go_btns;
    [Child(Sculpt + "go_btns/btn_hair")]                    Button btn_hair;
    [Child(Sculpt + "go_btns/btn_hairColor")]               Button btn_hairColor;
    [Child(Sculpt + "go_btns/btn_face")]                    Button btn_face;
    [Child(Sculpt + "go_btns/btn_hair/lab_hairKey")]        UILabel lab_hairKey;
    [Child(Sculpt + "go_btns/btn_hairColor/lab_hairColorKey")] UILabel lab_hairColorKey;
    [Child(Sculpt + "go_btns/btn_face/lab_faceKey")]        UILabel lab_faceKey;
    [Child(Sculpt + "go_sculptSelecter")]                   SceneObject go_sculptSelecter;
    [Child(Sculpt + "go_sculptSelecter/bg/sp_bg")]          UISprite sp_sculptSelecterBg;
    [Child(Sculpt + "go_sculptSelecter/lab_sculptSelecterTitle")] UILabel lab_sculptSelecterTitle;
    [Child(Sculpt + "go_sculptSelecter/temp_sculptItem")]   SceneObject temp_sculptItem;
    [Child(Sculpt + "go_sculptSelecter/list/sv_sculptSelecter")] UIScrollView sv_sculptSelecter;
    [Child(Sculpt + "go_sculptSelecter/list/sv_sculptSelecter/grid_sculptSelecter")] UIGrid grid_sculptSelecter;
    [Child(Sculpt + "go_sculptHeadInfo/sp_sculptHeadIcon")] UISprite sp_sculptHeadIcon;

    /// <summary>
    /// Job runs from 1 to 3; sex is 1 for tog_man and 2 for tog_wm. Together they make the key of
    /// the role table.
    /// </summary>
    public int job = 1, sex = 1;
    /// <summary>What new roles begin with; 0 = not drawn yet.</summary>
    public static int defaultJob, defaultSex;
    /// <summary>
    /// The job toggle that was last switched on; the ring hangs on it. ClearJobToggles leaves it
    /// set.
    /// </summary>
    public UIToggle? current;
    public RoleDisplay? model;
    public EffectControler? selectEffect;
    /// <summary>
    /// Zero means nothing chosen. The ids are kept apart from the figure because they may be picked
    /// while it is still missing or about to be replaced.
    /// </summary>
    public uint curSelectHairId, curSelectHairColorId, curSelectFaceId;
    public bool bOpenThirdJob;
    SculptType _sculptType;

    /// <summary>
    /// Job 3 with sex 2 reads row 32; null when the table lacks that row, which hides the sculpt
    /// panel.
    /// </summary>
    SysRoleBaseInfoVo? Record => BaseDataMgr.instance.GetDataById<SysRoleBaseInfoVo>((uint)(job * 10 + sex));

    static readonly Vector3 tabsBeside = new(-22, 31, 0), tabsAbove = new(175, 136, 0), panelBelow = new(30, 86, 0);

    void InitVar()
    {
        foreach (var toggle in (UIToggle[])[jianZun, yaoHu, moYing])
        {
            toggle.startsOn = false;
            toggle.onChange = CheckBoxStateChange;
        }
        tog_man.onChange = tog_wm.onChange = CheckSexStateChange;
        btn_hair.onClick = OnHairBtnClick;
        btn_hairColor.onClick = OnHairColorBtnClick;
        btn_face.onClick = OnFaceBtnClick;
        go_sculpt.Active = temp_sculptItem.Active = false;
        bool all = !LoginMode.IsAttention;
        yaoHu.Owner.Active = moYing.Owner.Active = go_btns.Active = go_sculptSelecter.Active = all;
    }

    void DisposeJobText()
    {
        lab_hairKey.text = Word("RoleCreateView_Sculpt_Hair_Desc");
        lab_hairColorKey.text = Word("RoleCreateView_Sculpt_HairColor_Desc");
        lab_faceKey.text = Word("RoleCreateView_Sculpt_Face_Desc");
        foreach (var (toggle, key) in ((UIToggle, string)[])[(jianZun, "PlayerConst_100"), (yaoHu, "PlayerConst_200"), (moYing, "PlayerConst_300")])
            toggle.Owner.Find("lab_job")?.Get<UILabel>()?.text = LanguageManager.GetWord(key);
    }

    // ---- job and sex

    /// <summary>What a new role begins with is drawn once for each start of the program.</summary>
    public void InitDefault()
    {
        // Zero marks a value not drawn yet, so later calls keep the first draw and every new role
        // starts from the same job and sex.
        if (defaultJob == 0) defaultJob = Platform.Random.Next(1, 4);
        if (defaultSex == 0) defaultSex = Platform.Random.Next(1, 3);
    }

    public void OnSelectDefaultRole(object? role)
    {
        SetViewVisible(true);
        InitDefault();
        (job, sex) = (defaultJob, defaultSex);
        JobToggle(job).value = true;
        (sex == 1 ? tog_man : tog_wm).value = true;
        // Called directly, so a figure is asked for even if the toggles already stood this way and
        // raised no change. Should they have raised one, LoadModel merges the requests.
        UpdateJob(null);
    }

    UIToggle JobToggle(int job) => job switch { 1 => jianZun, 2 => yaoHu, _ => moYing };

    void ClearJobToggles()
    {
        // Switched off without notice, so no handler runs on the way back to the list, and the
        // next job set for a new role finds its toggle off.
        foreach (var toggle in (UIToggle[])[jianZun, yaoHu, moYing]) toggle.Set(false, notify: false);
    }

    public void CheckBoxStateChange(bool state)
    {
        // A change of job also reports the toggle that goes off; only the one going on may set the
        // job.
        if (!state || UIToggle.current is not { } chosen) return;
        current = chosen;
        job = chosen == jianZun ? 1 : chosen == yaoHu ? 2 : 3;
        Report(job switch { 1 => "RoleCreateView_1200", 2 => "RoleCreateView_1300", _ => "RoleCreateView_1400" }, true);
        input.value = getRandomName();
        UpdateJob(null);
        UpdateSelectEffect();
    }

    public void CheckSexStateChange(bool state)
    {
        if (!state) return;
        sex = UIToggle.current == tog_man ? 1 : 2;
        // Comes after the toggle has changed, because getRandomName picks by tog_wm and not by the
        // sex field. The new name replaces whatever stood in the field.
        input.value = getRandomName();
        UpdateJob(null);
    }

    public void UpdateSelectEffect()
    {
        if (!current.Alive()) return;
        // One ring is moved from toggle to toggle; it is created only while there is none.
        if (selectEffect.Alive()) PlaceRing(selectEffect.Owner);
        else EffectMgr.Instance.CreateUIEffect(JobRing, current.Owner.Position, null, true, OnRingCreated, false, false, false, Priority.UIObj);
    }

    void OnRingCreated(SceneObject? effect)
    {
        if (!effect.Alive()) return;
        // The ring arrives later than it was asked for. If the window has closed or the toggle is
        // gone by then, nothing would own it, so it is destroyed here.
        if (!IsOpened || !current.Alive())
        {
            effect.Destroy();
            return;
        }
        selectEffect = effect.Get<EffectControler>();
        // Goes to the toggle that is current now, not the one at the time of the request, so it
        // lands on the job tapped last.
        PlaceRing(effect);
    }

    void PlaceRing(SceneObject ring)
    {
        UtilsHelper.AddChild(current!.Owner, ring, true);
        ring.SetLayer(current.Owner.Layer);
    }

    // ---- the figure on the stage

    /// <summary>Several choices of one frame show one figure.</summary>
    bool modelWanted;
    /// <summary>
    /// The role of the latest request; null stands for a new role made from job and sex.
    /// </summary>
    PLoginInfo? wantedRole;

    public void UpdateJob(PLoginInfo? info)
    {
        // Runs before LoadModel: it picks the first hair, which ApplyChoices then puts on the
        // figure built later.
        if (info == null) ShowSculptInfo(job, sex);
        LoadModel(info);
    }

    public void LoadModel(PLoginInfo? info)
    {
        modelTexture?.Active = false;
        InitDefault();
        // Stored before the check below, so a request that comes while one is pending still
        // decides what is built. Toggling job and sex together thus gives one figure with the last
        // values of both.
        wantedRole = info;
        if (modelWanted) return;
        modelWanted = true;
        Opening.After(0, MakeModel);
    }

    void MakeModel()
    {
        // Cleared before anything can return, or no later request would ever schedule a figure
        // again.
        modelWanted = false;
        // The window may have been destroyed between the request and this call.
        if (gameObject == null) return;
        // Job and sex are read now, not at the time of the request; an existing role overwrites
        // them below.
        var vo = new PlayerVo { job = (byte)job, sex = (byte)sex };
        if (wantedRole is { } role)
        {
            (vo.job, vo.sex, vo.Level, vo.Id) = (role.job, role.sex, role.level, role.id);
            (vo.fashionId, vo.WeaponId, vo.WingId, vo.WeaponStar) = (role.fashionId, role.weaponId, role.wing, role.weaponStar);
            (vo.HeadId, vo.HairId, vo.GlassesId, vo.FacepieceId, vo.HatId) = (role.head, role.hair, role.glasses, role.mouth, role.hat);
        }
        // The old figure goes before the new one is made, so that two never stand on the node
        // together.
        model?.Dispose();
        model = DisplayCreater.CreatePlayer(vo, callBack: OnLoadModel);
        // The turn of the figure comes from its own row, by vo and not by the fields; a missing
        // row gives 0.
        int angle = (int)(BaseDataMgr.instance.GetDataById<SysRoleBaseInfoVo>((uint)(vo.job * 10 + vo.sex))?.angle ?? 0);
        model?.AddToUINode(modelNode, Vector3.Zero, 200, angle, -1, spin, 5, 0, effRoot.Get<UIWidget>());
        if (openMode == OpenMode.SelectMode) model?.IdelCity1();
        else model?.Show();
        ApplyChoices();
    }

    /// <summary>
    /// Takes away the loading screen that Init opened. Init also sets a timer for the same step, in
    /// case this is not reached.
    /// </summary>
    void OnLoadModel(BaseDisplay display) => EndLoading();

    static void EndLoading() => StartLoadingView.Instance.CloseImediately();

    /// <summary>What was chosen before the figure stood there.</summary>
    void ApplyChoices()
    {
        // An existing role wears what its record says; ids left from creating another must not
        // reach it.
        if (wantedRole != null) return;
        if (curSelectHairId != 0) model?.ChangeHairModel(curSelectHairId, true);
        if (curSelectHairColorId != 0) model?.ChangeHairColor(curSelectHairColorId, true);
        if (curSelectFaceId != 0) model?.ChangeFace(curSelectFaceId, true);
    }

    // ---- hair and face

    public void ShowSculptInfo(int job, int sex)
    {
        // The ids come from the lists of one job and sex, so they lose their meaning when either
        // changes.
        curSelectHairId = curSelectHairColorId = curSelectFaceId = 0;
        // Sex 1 gives cj_xx_1 and sex 2 gives cj_xx_4.
        btn_hair.background?.spriteName = "cj_xx_" + (sex * 3 - 2).ToString(CultureInfo.InvariantCulture);
        // Record reads the fields, which the parameters hide here, so callers must pass the
        // current job and sex.
        go_sculpt.Active = Record != null;
        if (Record == null) return;
        sp_sculptHeadIcon.SetHeadIcon("", (byte)job, (byte)sex, 0, true);
        OnHairBtnClick(btn_hair.Owner);
    }

    public void OnHairBtnClick(SceneObject go) => ShowTab(go, SculptType.Hair, "RoleCreateView_Sculpt_Hair_Desc", Record?.Hairstyle, curSelectHairId);
    public void OnHairColorBtnClick(SceneObject go) => ShowTab(go, SculptType.HairColor, "RoleCreateView_Sculpt_HairColor_Desc", Record?.Haircolor, curSelectHairColorId);
    public void OnFaceBtnClick(SceneObject go) => ShowTab(go, SculptType.Face, "RoleCreateView_Sculpt_Face_Desc", Record?.Face, curSelectFaceId);

    void ShowTab(SceneObject tab, SculptType type, string title, IReadOnlyList<uint>? list, uint chosen)
    {
        // Set first, because OnSculptItemBtnClick below decides by it which id to store.
        _sculptType = type;
        UtilsHelper.AddChild(tab, go_sculptFuncMark, true);
        lab_sculptSelecterTitle.text = LanguageManager.GetWord(title);
        ShowSculptList(list, type, true);
        // Items are named by their id, which lets an earlier choice be found again. With no
        // choice, or one that is not in the list, the first item is taken.
        var marked = chosen == 0 ? null : grid_sculptSelecter.Owner.Find(chosen.ToString(CultureInfo.InvariantCulture));
        marked ??= grid_sculptSelecter.Owner.Child(0);
        // With an empty list the first item is missing or hidden, and then nothing is chosen.
        if (marked is not { Active: true }) return;
        OnSculptItemBtnClick(marked);
        AutoMoveToTargetPos(marked.SiblingIndex);
    }

    public void ShowSculptList(IReadOnlyList<uint>? list, SculptType type, bool resetSV)
    {
        if (resetSV) sv_sculptSelecter._Reset_(Vector3.Zero);
        var entries = grid_sculptSelecter.Owner;
        int count = list?.Count ?? 0;
        for (int i = 0; i < count; i++)
        {
            string id = list![i].ToString(CultureInfo.InvariantCulture);
            var item = entries.Child(i);
            // Items are reused: with five present and a list of three, three are renamed and two
            // hidden below. The tap handler is therefore attached only once, when the item is
            // made.
            if (item == null)
            {
                UtilsHelper.AddChild(entries, item = temp_sculptItem.Clone(), true);
                item.GetOrAdd<Button>().onClick = OnSculptItemBtnClick;
            }
            // Needed for new items too, as the template they are cloned from is switched off in
            // InitVar.
            item.Active = true;
            // The name carries the id: ShowTab searches by it and OnSculptItemBtnClick parses it.
            item.Name = id;
            item.Find("sp_icon")?.Get<UISprite>()?.SetItemIcon(type switch
            {
                SculptType.HairColor => "hairColor_" + id,
                SculptType.Face => $"face_{job}_{sex}_{id}",
                // In the colour that is chosen; before that each style has its own.
                SculptType.Hair => $"hair_{id}_{(curSelectHairColorId == 0 ? id : curSelectHairColorId.ToString(CultureInfo.InvariantCulture))}",
                _ => id,
            });
        }
        for (int i = count; i < entries.ChildCount; i++) entries.Child(i)!.Active = false;
        grid_sculptSelecter.Reposition();
        SetSculptSelectorBg(type, count);
    }

    /// <summary>The panel grows with its rows; that of the faces grows upwards.</summary>
    public void SetSculptSelectorBg(SculptType type, int count)
    {
        const int lowest = 228, more = 233;
        int perLine = grid_sculptSelecter.maxPerLine < 1 ? 3 : grid_sculptSelecter.maxPerLine;
        // Rows are rounded up: 7 items at 3 per line make 3 rows, and over is then one cell
        // height. Up to two rows it is 0.
        int rows = (count + perLine - 1) / perLine, over = Math.Max(0, rows - 2) * (int)grid_sculptSelecter.cellHeight;
        var (panel, ground) = (go_sculptSelecter, sp_sculptSelecterBg.Owner);
        switch (type)
        {
            case SculptType.Hair:
                panel.LocalPosition = new(30, 165, 0);
                sp_sculptSelecterBg.height = rows <= 2 ? lowest : more + over;
                break;
            case SculptType.HairColor:
                panel.LocalPosition = new(30, 24, 0);
                sp_sculptSelecterBg.height = lowest + over;
                break;
            case SculptType.Face:
                // Raised by the extra rows, so the growth shows at the top. With a cell height of
                // 80 and three rows the panel stands at y 80 and the ground is 308 high.
                panel.LocalPosition = new(30, over, 0);
                sp_sculptSelecterBg.height = lowest + over;
                break;
            // With no tab chosen, as after ResetSculpt, a change of screen size moves nothing.
            default: return;
        }
        bool flipped = type == SculptType.Face;
        ground.LocalScale = new(1, flipped ? -1 : 1, 1);
        // A ground mirrored in y extends to the other side of its origin; the shift by its height,
        // -308 in that case, brings it back into place.
        ground.LocalPosition = flipped ? new(0, -sp_sculptSelecterBg.height, 0) : Vector3.Zero;
        // Has to follow the switch, since on a narrow screen it overrides the panel position set
        // there.
        PlaceTabs();
    }

    /// <summary>On a narrow screen tabs beside the panel would cover the hero: there they stand above it.</summary>
    void PlaceTabs()
    {
        const int widthForTabsBeside = 1160, apart = 92;
        bool beside = UIRoot.Width >= widthForTabsBeside;
        Button[] tabs = [btn_hair, btn_hairColor, btn_face];
        // Beside the panel the tabs stand at y 92, 0 and -92; above it they lie at x -92, 0 and
        // 92.
        for (int i = 0; i < tabs.Length; i++) tabs[i].Owner.LocalPosition = beside ? new(0, (1 - i) * apart, 0) : new((i - 1) * apart, 0, 0);
        go_btns.LocalPosition = beside ? tabsBeside : tabsAbove;
        if (!beside) go_sculptSelecter.LocalPosition = panelBelow;
    }

    /// <summary>
    /// The list itself is not kept, so its length is counted from the items still active.
    /// </summary>
    void FitTabs() => SetSculptSelectorBg(_sculptType, grid_sculptSelecter.Owner.Children.Count(static item => item.Active));

    public void AutoMoveToTargetPos(int index) { }

    public void OnSculptItemBtnClick(SceneObject item)
    {
        // The name must be a plain number; anything else, signs and spaces included, is ignored.
        if (!uint.TryParse(item.Name, NumberStyles.None, CultureInfo.InvariantCulture, out uint id)) return;
        // Puts the mark 3 units inside the right and bottom edges. With edges at 40 and -40 and a
        // mark of 20 by 20 it sits at (27, -27); without widgets it goes to the item's origin.
        var corner = item.Get<UIWidget>() is { LocalBounds: var cell } && go_sculptMark.Get<UIWidget>() is { } mark
            ? new(cell.Right - mark.width / 2f - 3, cell.Bottom + mark.height / 2f + 3, 0) : Vector3.Zero;
        UtilsHelper.AddChild(item, go_sculptMark, true, Vector3.One, corner, Vector3.Zero);
        switch (_sculptType)
        {
            case SculptType.Face:
                curSelectFaceId = id;
                model?.ChangeFace(id, true);
                break;
            case SculptType.HairColor:
                curSelectHairColorId = id;
                model?.ChangeHairColor(id, true);
                break;
            case SculptType.Hair:
                curSelectHairId = id;
                model?.IdelCity1();
                model?.ChangeHairModel(id, true);
                model?.body?.Find(Hand)?.LocalScale = Vector3.One;
                break;
        }
    }

    void ResetSculpt()
    {
        _sculptType = SculptType.None;
        // The marks hang on the tab and item chosen last, so they are brought back to their own
        // root.
        UtilsHelper.AddChild(go_markRoot, go_sculptMark, false);
        UtilsHelper.AddChild(go_markRoot, go_sculptFuncMark, false);
        curSelectHairId = curSelectHairColorId = curSelectFaceId = 0;
    }

    /// <summary>A job by chance, a man, and a name for him.</summary>
    public void RandomRole()
    {
        var toggle = JobToggle(Platform.Random.Next(1, bOpenThirdJob ? 4 : 3));
        // Read before ForceOn, which would make it true in any case. If the job was already on,
        // the figure is asked for at the end and not left to the change handler.
        bool same = toggle.value;
        toggle.ForceOn();
        tog_man.value = true;
        input.value = getRandomName();
        if (same) UpdateJob(null);
    }
}
