/*
 * Runs the window in which an account picks one of its roles or makes a new one. OpenView stores
 * the mode and opens it; Init wires the buttons and loads the icon atlas, and LoadAtlas fills the
 * slots and shows the first role or a default new one. A tap on a slot selects its role or
 * switches to creating, and openMode then decides what start, return and delete do. Closing
 * disposes the figure and the ring, and effects that arrive later destroy themselves.
 */
using System.Globalization;

namespace Realm.Game.Login;

/// <summary>The account's roles on a server: choosing one, and making new ones.</summary>
public partial class RoleCreateView : BaseView<RoleCreateView>
{
    public enum OpenMode { CreateMode, SelectMode }

    /// <summary>
    /// SlotsShown is the least number of slots, filled or not. Roles from SafeLevel upwards cannot
    /// be deleted. ModelPatience limits how long the loading screen waits for a figure.
    /// </summary>
    const int SlotsShown = 3, SafeLevel = 100, DeleteDelay = 3, ModelPatience = 3;
    const string StageEffect = "30016", IconAtlas = "UI/Icon/CommonIcon/CommonIcon.assetbundle";

    /// <summary>
    /// Indexed by job - 1.
    /// </summary>
    static readonly string[] jobsprite = ["jiaobiao_zhanshi", "jiaobiao_fashi", "jiaobiao_qiangshou"];

    public override string url => "UI/RoleCreate/RoleCreateView.assetbundle";
    public override bool MustStay => true;
    public override bool isDestroy => true;
    public override bool waiting => false;
    /// <summary>Whoever enters the world or leaves the account closes it; see the login screen.</summary>
    public override bool IsCloseCantrol => false;

    [Child("view")]                                     SceneObject view;
    [Child("view/beijing/beijing")]                     SceneObject effRoot;
    [Child("view/anchor/btn_enter")]                    Button btn_start;
    /// <summary>
    /// Lies beside view and not inside it, so the way back stays when SetViewVisible hides the
    /// rest.
    /// </summary>
    [Child("anchorReturn")]                             SceneObject anchorReturn;
    [Child("anchorReturn/btn_return")]                  Button btn_return;
    [Child("view/create")]                              SceneObject createObj;
    [Child("view/select")]                              SceneObject selectObj;
    [Child("view/select/TR/btn_del")]                   Button btn_del;
    [Child("view/select/anchor/role/ScrollView/Grid")]  UIGrid grid;
    [Child("view/select/anchor/role/ScrollView/Grid/0")] SceneObject gridItemBase;
    [Child("view/scene/model")]                         SceneObject modelNode;
    [Child("view/scene/texture")]                       SceneObject? modelTexture;
    [Child("view/scene/select")]                        SceneObject? selectNode;
    [Child("view/job/container")]                       UIDragRotate spin;
    [Child("view/create/right/jobInfo")]                SceneObject? jobInfo;

    public OpenMode openMode = OpenMode.CreateMode;
    public bool hasRole, isLoaded, isShowView;
    public List<Button> btnSelects = [];
    /// <summary>
    /// Kept after loading, so that the list can be filled again when roles change.
    /// </summary>
    public AtlasData? iconAltas;
    Action? _callback;

    // ---- opening

    /// <param name="hasRole">The account has roles here: it chooses one. Otherwise it makes its first one.</param>
    /// <param name="callback">Run once, when the window is open.</param>
    public void OpenView(bool hasRole, Action? callback)
    {
        this.hasRole = hasRole;
        _callback = callback;
        // Set before the window opens, because ShowMode and LoadAtlas read it on the way.
        openMode = hasRole ? OpenMode.SelectMode : OpenMode.CreateMode;
        OpenView();
        RoleRandomNameMode.Instance.LoadRandomNameData(LoadRandomNameCallback);
        RobotrandomnameMode.Instance.LoadRandomNameData(null);
    }

    public override void Init()
    {
        view.Active = true;
        anchorReturn.Active = true;
        jobInfo?.Active = false;

        // AddSlots fills the list again and finds the slots of the layout by their names.
        btnSelects.Clear();
        btn_return.onClick = OnReturn;
        btn_del.onClick = OnDelBtnClick;
        btn_start.onClick = StartGame;
        InitName();
        InitVar();

        StartLoadingView.Instance.OpenView();
        StartLoadingView.Instance.SetProgress(5, 99);
        // A figure that cannot be built must not keep the player from the list.
        Opening.After(ModelPatience, EndLoading);
        // The slots and the first figure wait for this callback, not for the opening itself.
        AtlasManager.Instance.LoadAtlas(IconAtlas, "CommonIcon", LoadAtlas, false, Priority.res);
    }

    public override void DisposeLangText()
    {
        btn_del.text = Word("RoleCreateView_900");
        DisposeJobText();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(LoginMode.Instance, DataUpdated);
        // Taken back in CancelUpdateHandler; the event belongs to the type, so it would otherwise
        // hold on to this view and call FitTabs after closing.
        UIRoot.Resized += FitTabs;
    }

    public override void CancelUpdateHandler()
    {
        UIRoot.Resized -= FitTabs;
        base.CancelUpdateHandler();
    }

    void LoadAtlas(AtlasData? atlas)
    {
        // Stored even if the window is already gone; only the drawing below needs its objects.
        iconAltas = atlas;
        if (gameObject == null) return;
        UpdateRoleList(atlas);
        if (openMode == OpenMode.CreateMode) OnSelectDefaultRole(null);
        else if (Roles.Length > 0) SelectRole(0);
        isLoaded = true;
    }

    public override void HandleAfterOpenView()
    {
        InitDefault();
        base.HandleAfterOpenView();
        ShowMode();
        // The stage effect is made only if none hangs there yet, so opening again does not stack a
        // second one.
        if (effRoot.GetBelow<EffectControler>() == null) EffectMgr.Instance.CreateUIEffect(StageEffect, effRoot.Position, null, false, OnStageEffectCreated, false, false, false, Priority.UIObj);
        LoginView.Instance.CloseView();
        model?.IdelCity1();
        // Another list of roles may come while it is open.
        if (isLoaded) LoadAtlas(iconAltas);
        // Taken out of the field before it runs, so a callback that opens the window anew does not
        // have its own callback wiped.
        var opened = _callback;
        _callback = null;
        opened?.Invoke();
    }

    void OnStageEffectCreated(SceneObject? effect)
    {
        if (!effect.Alive()) return;
        // Loading may outlast the window; an effect without a stage to hang on is destroyed.
        if (!IsOpened || !effRoot.Alive())
        {
            effect.Destroy();
            return;
        }
        effect.Get<EffectControler>()?.SetLoop(true);
        UtilsHelper.AddChild(effRoot, effect, true);
        effect.SetLayer(effRoot.Layer);
        UIDrawBinding.Bind(effect, effRoot.Get<UIWidget>());
    }

    /// <summary>Shows everything but the way back, or only the empty stage.</summary>
    public void SetViewVisible(bool visible)
    {
        view.Active = visible;
        modelNode.Active = visible;
        selectNode?.Active = !visible;
        isShowView = visible;
    }

    void ShowMode()
    {
        bool selects = openMode == OpenMode.SelectMode;
        createObj.Active = !selects;
        selectObj.Active = selects;
        btn_del.SetActive(selects);
        // Writes the usual text of the mode, so a caller that wants another one must set it after
        // ShowMode.
        btn_start.text = LanguageManager.GetWord(selects ? "RoleCreateView_StartBtnKey_Enter" : "RoleCreateView_StartBtnKey_Create");
        btn_start.SetActive(true);
    }

    // ---- the roles

    static PLoginInfo[] Roles => LoginMode.Instance.LoginInfos ?? [];

    /// <summary>A slot for each role, however many the server lists: those that the layout lacks are copies of its first.</summary>
    void AddSlots()
    {
        // One role gives 3 slots, five roles give 5. Slots are only added here; UpdateRoleList
        // hides those no longer needed.
        while (btnSelects.Count < Math.Max(SlotsShown, Roles.Length))
        {
            string name = btnSelects.Count.ToString(CultureInfo.InvariantCulture);
            var slot = grid.Owner.Find(name) ?? UIUtils.CloneObj(gridItemBase);
            // The name is the index, and RoleSelect parses it back, so it has to match the place
            // in btnSelects.
            slot.Name = name;
            btnSelects.Add(slot.GetOrAdd<Button>());
            btnSelects[^1].onClick = RoleSelect;
        }
    }

    public void UpdateRoleList(AtlasData? atlas)
    {
        AddSlots();
        for (int i = 0; i < btnSelects.Count; i++)
        {
            var slot = btnSelects[i];
            bool filled = i < Roles.Length;
            // With one role, slot 0 is filled and slots 1 and 2 offer "add". When five roles
            // become four, slot 4 is hidden.
            slot.SetActive(filled || i < SlotsShown);
            foreach (string part in (ReadOnlySpan<string>)["icon", "job", "lv", "name", "touxiangdi", "hl"]) slot.SetActive(part, filled);
            slot.SetActive("add", !filled);
            if (!filled) continue;
            var role = Roles[i];
            if (slot.FindInChild<UISprite>("icon") is { } icon)
            {
                icon.atlas = atlas;
                icon.SetHeadIcon(role.customIcon, role.job, role.sex, role.turnLvl, true);
            }
            slot.FindInChild<UILabel>("lv")?.text = $"Lv. {role.level}";
            slot.FindInChild<UILabel>("name")?.SetLiteral(role.name);
            // A job outside 1 to 3 gets an empty sprite name and no exception: job 0 asks for
            // index -1 and yields null.
            slot.FindInChild<UISprite>("job")?.spriteName = jobsprite.ElementAtOrDefault(role.job - 1) ?? "";
        }
        grid.Reposition();
    }

    public void SelectRole(int index)
    {
        // An index outside the list, or an empty list, changes nothing.
        if (index < 0 || index >= Roles.Length) return;
        // StartGame logs in with this index, so it must follow the highlighted slot.
        LoginMode.Instance.selectIndex = index;
        Main.hasSelectRole = true;
        for (int i = 0; i < btnSelects.Count; i++)
            btnSelects[i].FindInChild<UISprite>("hl")?.spriteName = i == index ? "touiangkuang_2" : "touiangkuang_1";
        var role = Roles[index];
        (job, sex) = (role.job, role.sex);
        UpdateJob(role);
    }

    void RoleSelect(SceneObject slot)
    {
        if (!int.TryParse(slot.Name, NumberStyles.Integer, CultureInfo.InvariantCulture, out int index)) return;
        // With two roles, slots 0 and 1 select, while slot 2 starts a new role.
        if (index < Roles.Length)
        {
            SelectRole(index);
            Report(Word("RoleCreateView_1600") + index);
            return;
        }
        // Set before the default role is shown, because MakeModel and StartGame act by the mode.
        openMode = OpenMode.CreateMode;
        ShowMode();
        btn_start.text = Word("RoleCreateView_1700");
        OnSelectDefaultRole(null);
    }

    void OnDelBtnClick(SceneObject? go)
    {
        // Goes by the figure on the stage. That of a new role is built without an id, so it is
        // never offered for deletion.
        if (openMode != OpenMode.SelectMode || model is not { ID: not 0 } shown) return;
        // The last role of an account has to stay.
        if (Roles.Length < 2)
        {
            MessageManager.ShowError(Word("RoleCreateView_Del_Condition_RoleNum"));
            return;
        }
        // Copied now, so the confirmation deletes the role that was asked about even if another
        // has been selected by then.
        ulong id = shown.ID;
        var doomed = Array.Find(Roles, role => role.id == id);
        if (doomed is { level: >= SafeLevel })
        {
            MessageManager.ShowError(Word("RoleCreateView_Del_Condition_Lv"));
            return;
        }
        string question = string.Format(Word("RoleCreateView_Del_Desc"), UILabel.Literal(doomed?.name ?? ""));
        ConfirmMgr.Instance.ShowSelectOneAlertDelay(DeleteDelay, question, ConfirmCommands.SELECT_ONE, () => LoginControl.Instance.RequestDelRole(id), "", null, "");
    }

    public override void DataUpdated(object sender, int code)
    {
        base.DataUpdated(sender, code);
        // Other news of the login data is left alone, and so is a list that has become empty.
        if (code != LoginMode.UPDATE_DELLOGINROLE || sender != LoginMode.Instance || Roles.Length == 0) return;
        // The slots are refilled first, because ReturnToSelect then highlights one of them.
        UpdateRoleList(iconAltas);
        ReturnToSelect();
    }

    // ---- the way back

    public override void OnReturn() => btn_start.PressByKey();

    void OnReturn(SceneObject? go)
    {
        // From creating, an account with roles goes back to its list; one without has no list to
        // see and leaves for the server.
        if (openMode == OpenMode.SelectMode || !hasRole) ReturnToServer();
        else ReturnToSelect();
    }

    public void ReturnToSelect()
    {
        Report("RoleCreateView_1000", true);
        ClearJobToggles();
        openMode = OpenMode.SelectMode;
        ShowMode();
        btn_start.text = Word("RoleCreateView_1100");
        // The selected index is kept while a new role is being made, so the figure of the role
        // chosen before returns.
        SelectRole(LoginMode.Instance.selectIndex);
        SetViewVisible(true);
    }

    public void ReturnToServer()
    {
        CloseView();
        AppNet.main.ReturnToServer();
    }

    // ---- closing

    public override void HandleBeforeCloseView()
    {
        // Removed by its address, since no reference to the stage effect is kept.
        EffectMgr.Instance.RemoveEffect(UrlUtils.GetUIEffectUrl(StageEffect), true);
        ResetSculpt();
        base.HandleBeforeCloseView();
    }

    /// <summary>Only closes: whoever has entered the world goes on by themselves, and whoever has not stays outside.</summary>
    public override void CloseView()
    {
        // Lets a repeated call pass without touching anything.
        if (gameObject == null && !IsOpened) return;
        // Ring and figure are released before the base closes the window, and the fields are
        // cleared so that nothing reaches a disposed figure later.
        selectEffect?.Clear(true);
        selectEffect = null;
        model?.Dispose();
        model = null;
        base.CloseView();
    }

    public void OnlyCloseView() => CloseView();

    /// <summary>A step for the statistics of the start.</summary>
    static void Report(string text, bool isKey = false) =>
        AppStart.Setlog(isKey ? LanguageManager.GetWord(text) : text, 0, LoginMode.Instance.serverId.ToString(CultureInfo.InvariantCulture), GameConst.LOAD_STEP_URL, false);
}
