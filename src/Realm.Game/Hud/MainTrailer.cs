/*
 * Picks one function to announce and fills a small button and a larger view with its picture,
 * model, condition and reward. UpdateTrailer starts it, on opening and by outside calls: Next
 * chooses, Announce writes the texts, and ShowPicture builds the model that PlaceModel puts on the
 * stand. `lastModel` remembers whose model stands there, so that repeated updates do not rebuild
 * it. DropModel disposes of the model and clears that memory, both before a new picture and on
 * closing.
 */
namespace Realm.Game.Hud;

/// <summary>
/// Announces the next function: a button that unfolds into its picture, what it takes and its reward. Only scripts open it; the right
/// side has the usual announcement.
/// </summary>
public sealed class MainTrailer : BaseView<MainTrailer>
{
    /// <summary>What a function shows beside its picture.</summary>
    public enum Type { Sprite = 0, Trump = 1, Mount = 2, Wings = 3, Closet = 5, Shenbing = 6, Monster = 7 }

    const string Bright = "[ecba68]", GlowEffect = "10019";
    const float RoleDepth = -10;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("trumpwakeup")]                   Button petWakeup;
    [Child("trumpwakeup/name")]              UILabel lab_name;
    [Child("trumpwakeup/background/effect")] EffectSlot effect;
    [Child("view")]                          SceneObject obj_TrailerView;
    [Child("view/mask")]                     Button mask;
    [Child("view/btn_close")]                Button close;
    [Child("view/icon")]                     UITextureLoader tex_icon;
    [Child("view/stand")]                    SceneObject stand;
    [Child("view/lab_txt")]                  UILabel lab_ViewTxt;
    [Child("view/lab_conditionlvl")]         UILabel lab_ViewConLvl;
    [Child("view/grid")]                     UIGrid gri_item;
    [Child("view/btn_get")]                  Button btn_get;

    SysFunctionTrailerVo? m_CurrTrailervo;
    BaseDisplay? roleModel;
    uint lastModel;

    public override void Init()
    {
        // Plain assignment replaces the earlier handler, so running Init twice does not make one
        // click count double.
        petWakeup.onClick = ShowView;
        mask.onClick = close.onClick = OnClickAway;
        btn_get.onClick = OnClickGet;
        obj_TrailerView.ClosesOnEscape(HideView);
        petWakeup.Owner.Active = obj_TrailerView.Active = false;
    }

    public override void RegisterUpdateHandler() => Listen(ActivityMode.Instance, DataUpdated);

    public override void HandleAfterOpenView() => UpdateTrailer();

    public void UpdateTrailer()
    {
        m_CurrTrailervo = null;
        // Until there is a main quest nothing is chosen, and what is on screen stays as it was.
        if (TaskModel.Instance.GetTaskVoByType(TaskType.Main) != null) Announce(Next());
    }

    /// <summary>The one whose reward waits, or else the first that is closed. One without a picture is not announced.</summary>
    static SysFunctionTrailerVo? Next()
    {
        var functions = BaseDataMgr.instance.GetDataListByType<SysFunctionTrailerVo>()
            .Where(function => function.tips_id is { Length: > 0 });
        // MinBy takes the lowest level, the earlier row among equals, and gives null when every
        // function is open; Announce then hides the whole object.
        return functions.FirstOrDefault(function => function.id == TaskModel.Instance.TrainId)
            ?? functions.Where(function => !FunOpenVo.IsOpenFunId(function.id)).MinBy(function => function.lvl);
    }

    void Announce(SysFunctionTrailerVo? function)
    {
        // Has to be set before ShowPicture, since PlaceModel reads the function from this field
        // and places nothing while it is null.
        m_CurrTrailervo = function;
        gameObject!.Active = function != null;
        if (function == null) return;
        var drop = function.reward is [var first, ..] ? BaseDataMgr.instance.GetDataById<SysDrop>(first) : null;
        // Prize reads two numbers from each entry, so shorter ones are dropped here. Without a
        // reward or a drop the grid is filled from an empty list.
        gri_item.Fill<Prize, ulong[]>(Array.FindAll(drop?.drop_list ?? [], entry => entry.Length >= 2));
        bool isOpen = FunOpenVo.IsOpenFunId(function.id);
        lab_name.text = $"[ff7e00]{function.title}[-]" + (isOpen ? Word("MainTrailer_700") : Word("MainTrailer_100", function.lvl, ""));
        btn_get.SetActive(isOpen);
        effect.Show(GlowEffect, isOpen);
        lab_ViewTxt.text = function.explain;
        // The same function with its model in place stops here, and the condition text and button
        // below keep their state. PlaceModel alone sets `lastModel`, so a function without a model
        // passes this line on each update.
        if (lastModel == function.id) return;
        ShowPicture(function);
        // A quest that is done is no condition any more.
        var quest = function.condition >= TaskModel.Instance.GetMainTaskId()
            ? BaseDataMgr.instance.GetDataById<SysTask>(function.condition) : null;
        // The quest is named while its id is not below that of the main quest. With condition 120
        // and main quest 100 both level and quest are shown; at main quest 130 the level stands
        // alone.
        lab_ViewConLvl.text = quest != null ? Word("MainTrailer_200", Bright + function.lvl, Bright + quest.name, Bright + function.title)
            : Word("MainTrailer_100", Bright + function.lvl, Bright + function.title);
        petWakeup.SetActive(true);
    }

    // ---- picture and model

    /// <summary>Tables give a value for each job, or one for all.</summary>
    static V? ForMyJob<V>(V[]? values) => values is null or [] ? default : values[Math.Clamp(MeVo.instance.job - 1, 0, values.Length - 1)];

    void ShowPicture(SysFunctionTrailerVo function)
    {
        // The old model goes first, whatever follows. If the new one cannot be made, `lastModel`
        // stays 0 and the next update tries again.
        DropModel();
        tex_icon.Load("UI/Trailer/" + function.tips_id);
        // For "11,22,33", job 3 takes 33 and job 5 is clamped to the last, also 33; a single value
        // serves every job. Without a readable number the picture stands alone.
        if (!uint.TryParse(ForMyJob(function.show_id?.Split(',')), out uint id)) return;
        var kind = (Type)function.show_type;
        roleModel = kind switch
        {
            Type.Trump => DisplayCreater.CreatePet(id),
            Type.Mount or Type.Monster => DisplayCreater.CreatMountByModelId(id, null),
            Type.Wings => DisplayCreater.CreatWing(id, null),
            Type.Closet => DisplayCreater.CreatePlayer(MeVo.instance.Clone(false), id, false),
            Type.Shenbing => DisplayCreater.CreatMount($"Model/Weapon/{id}.assetbundle", null),
            _ => null,
        };
        // Despite their names these run at once, not when a load has finished. A dressed player is
        // placed at depth -10, the others at 0.
        if (kind == Type.Closet) LoadRoleCallBack();
        else if (kind == Type.Mount) SetMountModel();
        else LoadSimpleRoleCallBack();
    }

    void LoadRoleCallBack() => PlaceModel(RoleDepth);
    void LoadSimpleRoleCallBack() => PlaceModel(0);
    void SetMountModel() => PlaceModel(0);

    void PlaceModel(float depth)
    {
        // A kind without a model, such as Sprite, ends here.
        if (roleModel?.gameObject is not { } model || m_CurrTrailervo is not { } function) return;
        lastModel = function.id;
        roleModel.AddToUINode(stand, new(0, ForMyJob(function.model_height), depth), ForMyJob(function.model_ratio), widget: tex_icon.tex);
        // Fewer than three angles leave the model turned as it was created.
        if (ForMyJob(function.show_angle) is [var x, var y, var z, ..]) model.LocalAngles = new(x, y, z);
    }

    void DropModel()
    {
        roleModel?.Dispose();
        (roleModel, lastModel) = (null, 0);
    }

    // ---- clicks

    void ShowView(SceneObject? go) => obj_TrailerView.Active = true;
    void HideView() => obj_TrailerView.Active = false;
    void OnClickAway(SceneObject go) => HideView();

    void OnClickGet(SceneObject go)
    {
        // TrainId is 0 when no reward waits; the click then just puts the announcement away.
        // Otherwise the reward is requested for TrainId, not for the function on display.
        if (TaskModel.Instance.TrainId == 0) gameObject!.Active = false;
        else TaskControl.Instance.Request_6_31(TaskModel.Instance.TrainId);
    }

    public override void HandleBeforeCloseView()
    {
        // Folded up here, so that the next opening starts with the button and not with the large
        // view. This view owns the model and has to dispose of it.
        HideView();
        DropModel();
        base.HandleBeforeCloseView();
    }

    sealed class Prize : UIEntry<ulong[]>
    {
        [Child("")] ItemContainer cell;

        /// <summary>
        /// Announce has already removed entries with fewer than two numbers, so both reads stay
        /// within the array: the item's id, then its count.
        /// </summary>
        protected override void Show() => cell.Show((uint)data[0], data[1]);
    }
}
