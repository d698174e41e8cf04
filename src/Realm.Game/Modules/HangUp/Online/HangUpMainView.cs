/*
 * Lets the player pick a region and draws its camps on a scrolling picture. Opening loads the camp
 * table, derives one representative for each region, and InitSelectInfo finds the recommended camp
 * and a first region. Setting CurVo is what redraws the picture: ShowCamps gathers the region's
 * camps, a loader hands them to ShowEntry, and LookAtTheBest scrolls to the most fitting one. A
 * click on a camp goes on to the tip, which lives in the same class and shares its state.
 */
namespace Realm.Game.Modules.HangUp.Online;

/// <summary>Where to train: the regions, and on the picture of the chosen one its camps, each with its monster.</summary>
public sealed partial class HangUpMainView : BaseView<HangUpMainView>
{
    const uint AssistantEntry = 8;
    const int EntriesAFrame = 4;
    const string Pictures = "UI/HangUp/texture/map";

    public override string url => "UI/HangUp/HangUpMainView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.TrainingCamp;
    public override bool IsFullUI => true;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;

    [Child("btn_select")]                           Button btn_select;
    [Child("btn_hookHelper")]                       Button btn_hookHelper;
    [Child("go_active/lab_desc")]                   UILabel lab_activeDesc;
    [Child("go_active/lab_num")]                    UILabel lab_activeNum;
    [Child("go_active/btn_get")]                    Button btn_get;
    [Child("go_active/btn_role")]                   Button btn_role;
    [Child("go_monster/sv_monster")]                UIScrollView sv_monster;
    [Child("go_monster/sv_monster/Texture")]        UITextureLoader picture;
    [Child("go_monster/sv_monster/go_monsterList")] SceneObject go_monsterList;
    [Child("go_monster/temp_monster")]              SceneObject temp_monster;
    [Child("go_select")]                            SceneObject go_select;
    [Child("go_select/mask")]                       Button selectMask;
    [Child("go_select/ScrollView/Grid")]            UIGrid selectGrid;

    /// <summary>
    /// cacheData holds the camps of the region on the picture, in the order of AllData; ShowEntry
    /// reads it by index.
    /// </summary>
    List<SysSodom> AllData = [], cacheData = [];
    /// <summary>The first camp of each region stands for it.</summary>
    List<SysSodom> TypeData = [];
    /// <summary>The camp that is recommended.</summary>
    SysSodom? curSodom;
    Vector3 pictureHome;

    public SysSodom? CurVo
    {
        get;
        // Every assignment of a region redraws the camps and closes the tip, even if it is the
        // same region.
        set
        {
            field = value;
            btn_select.text = value?.monster_name ?? "";
            if (value != null) ShowCamps(value);
        }
    }

    static HangUpMode Mode => HangUpMode.Instance;
    static HookHelperModel Assistant => HookHelperModel.Instance;

    public override void Init()
    {
        (btn_select.onClick, selectMask.onClick, btn_hookHelper.onClick) = (OnSelect, _ => Fold(), OnHookHelperBtnClick);
        (btn_get.onClick, btn_role.onClick) = (OnClickGet, _ => RulesView.instance.ShowWindow(Function.CampChoice));
        go_select.ClosesOnEscape(Fold);
        // Taken before any scrolling, since LookAtTheBest measures its target from here.
        pictureHome = sv_monster.Owner.LocalPosition;
        InitTip();
    }

    public override void DisposeLangText() => lab_activeDesc.text = Word("HangUpMainView_100", Mode.MaxActivePoint);
    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        HangUpControl.Instance.Sen_8_80();
        lab_activeNum.text = Mode.liveness.ToString();
        AllData = BaseDataMgr.instance.GetDataListByType<SysSodom>();
        // DistinctBy keeps the first camp of each group, so the order of the table decides which
        // one represents it.
        TypeData = [.. AllData.DistinctBy(camp => camp.monster_group)];
        InitSelectInfo();
        btn_hookHelper.Owner.Active = Assistant.FuncIsOpen() && !Assistant.IsScreenFunc(AssistantEntry);
        if (!Mode.HasShowFirst()) HangUpFirstView.Instance.OpenView();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == HangUpMode.UPDATE_INFO)
        {
            // Recomputes the recommendation and the rows. The camps are not redrawn if a region is
            // already chosen.
            InitSelectInfo();
            lab_activeNum.text = Mode.liveness.ToString();
        }
        else if (code == HangUpMode.UPDATE_ROLECOUNT) ShowCurMonsterTips();
    }

    // ---- the regions

    static SysMapVo? MapOf(SysSodom camp) => BaseDataMgr.instance.GetMapVo(camp.map_id);
    /// <summary>
    /// A missing map makes the comparison with null false, so such a region counts as locked.
    /// </summary>
    static bool IsUnlocked(SysSodom region) => MapOf(region)?.lvl <= MeVo.instance.Level;

    /// <summary>The hardest camp that the hero's defence withstands, or else the easiest; none while all regions are locked.</summary>
    public SysSodom? getSodomVo()
    {
        // A camp is open if the representative of its region is unlocked; its own map is not
        // asked.
        var open = AllData.FindAll(camp => TypeData.Exists(region => region.monster_group == camp.monster_group && IsUnlocked(region)));
        // Relies on the table running from easy to hard. With defences 100, 300 and 500 a hero of
        // 350 gets 300, and a hero of 50 gets 100.
        return open.FindLast(camp => camp.defend <= MeVo.instance.Def) ?? open.FirstOrDefault();
    }

    public void InitSelectInfo()
    {
        // Must precede CurVo, whose setter draws camps that compare themselves with curSodom.
        curSodom = getSodomVo();
        // Acts only while no region is chosen, so a later notice does not take the player's choice
        // away. Without a recommendation the last region is shown.
        CurVo ??= TypeData.Find(region => region.monster_group == curSodom?.monster_group) ?? TypeData.LastOrDefault();
        selectGrid.Fill<RegionItem, (SysSodom, bool)>([.. TypeData.Select(region => (region, region == CurVo))], OnClickRegion);
    }

    public void OnSelect(SceneObject go)
    {
        go_select.Active = true;
        AutoRePosition();
    }

    public void AutoRePosition()
    {
        // Aims one row above the chosen region; for the first one -1 becomes 0.
        if (CurVo != null) selectGrid.Get<UIList>()!.ScrollTo(Math.Max(0, TypeData.IndexOf(CurVo) - 1));
    }

    void Fold() => go_select.Active = false;

    void OnClickRegion((SysSodom Region, bool IsChosen) row)
    {
        if (row.IsChosen || !IsUnlocked(row.Region)) return;
        CurVo = row.Region;
        // The setter drew the camps; this moves the mark in the list of regions.
        InitSelectInfo();
    }

    // ---- the picture

    void ShowCamps(SysSodom region)
    {
        // Comes first because the nodes are about to be recycled, and chosen would be left
        // pointing to one of them.
        CloseTip();
        go_monsterList.RecycleGFLoader();
        cacheData = AllData.FindAll(camp => camp.monster_group == region.monster_group);
        picture.Load(Pictures + region.map_pic_id);
        go_monsterList.BuildGFLoader(temp_monster, cacheData.Count, minIndex: 0, EntriesAFrame, ShowEntry, LookAtTheBest).Boot();
    }

    void ShowEntry(SceneObject go, int index, int firstIndex, bool reposition)
    {
        // A node without a camp is hidden and left unbound.
        go.Active = index < cacheData.Count;
        if (!go.Active) return;
        var (camp, entry) = (cacheData[index], new CampItem(go));
        // The camp trained in last goes before the recommended one, so a camp that is both gets
        // only the first mark.
        entry.Show(camp, camp.map_id == Mode.lastMap ? Word("HangUpMainView_200") : camp == curSodom ? Word("HangUpMainView_300") : "");
        go.GetOrAdd<Button>().onClick = _ => OnClickCamp(entry, camp);
    }

    void LookAtTheBest()
    {
        // The recommended camp may lie in another region; then the first one here is used. A
        // region is itself a camp, so the list is not empty.
        var best = curSodom != null && cacheData.Contains(curSodom) ? curSodom : cacheData[0];
        var (view, all) = (sv_monster.panel.baseClipRegion, picture.Owner.Get<UIWidget>()!);
        // Half of what the picture exceeds the view in height: 800 against 600 leaves 100 up and
        // down, and a lower picture leaves 0.
        var (place, spare) = (CampItem.PlaceOf(best), Math.Max(0, all.height - view.W) / 2);
        // Centres the camp, but not past the picture's edges. In a view of 1000 on a picture of
        // 1600, a camp at 700 gives -200, and one at 100 gives 400, held at 0. The inner Min keeps
        // the bounds in order for a narrow picture.
        float x = Math.Clamp(view.Z / 2 - place.X, Math.Min(0, view.Z - all.width), 0);
        sv_monster.SpringTo(pictureHome + new Vector3(x, Math.Clamp(-place.Y, -spare, spare), 0));
    }

    // ---- elsewhere

    public void OnHookHelperBtnClick(SceneObject go)
    {
        SystemSettingNewView.Instance.OpenView(SubView.HookHelper, (uint)panelID);
        CloseView();
    }

    void OnClickGet(SceneObject go)
    {
        ExperienceView.Instance.OpenView();
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        // Clears model, effect and countdown before the window goes.
        CloseTip();
        if (ExperienceView.Instance.IsOpened) ExperienceView.Instance.MoveSelf();
    }

    sealed class RegionItem : UIEntry<(SysSodom Region, bool IsChosen)>
    {
        [Child("select")] SceneObject select;
        [Child("lab")]    UILabel lab;
        [Child("lvl")]    UILabel lvl;
        [Child("suo")]    SceneObject suo;

        protected override void Show()
        {
            // Without a map the row has no name or level and shows the lock, in line with
            // IsUnlocked.
            var map = MapOf(data.Region);
            (lab.text, lvl.text) = (map?.name ?? "", map == null ? "" : Word("HangUpMainView.Level", map.lvl));
            (select.Active, suo.Active) = (data.IsChosen, !IsUnlocked(data.Region));
        }
    }
}
