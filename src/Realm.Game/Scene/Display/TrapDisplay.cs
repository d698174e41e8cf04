/*
 * Shows a trap of the map in one of three forms that Create picks from its row: goods with an
 * icon, a monster model, or a looping effect. An effect arrives later in EffectCreateCallback, and
 * if it was missing, CheckReplaceAssets asks again once the file exists. Update then keeps two
 * things current: whether a quest trap is visible, and the gathering count on the plate of a
 * cross-server boss.
 */
namespace Realm.Game.Scene.Display;

/// <summary>A thing of the map that does something to whoever comes near: a model, an effect, or goods on the ground.</summary>
public class TrapDisplay : ActionDisplay
{
    const int GoodsTrap = (int)TrapVoIdType.TYPE_GOODS, QuestTrap = (int)TrapSubType.TASK_TRIGGER, MonsterModel = 2;
    const string CollectIcon = "icon_kcj";
    const float CrossHeight = 130;

    static readonly Color32 open = new(255, 235, 4, 255), exhausted = new(128, 128, 128, 255);

    /// <summary>Its effect was missing; it is asked for again once it has been downloaded.</summary>
    bool effectR;
    /// <summary>
    /// Set only for traps shown as an effect; CheckReplaceAssets and ClearEffect tell the forms
    /// apart by it.
    /// </summary>
    Effect? effectVo;
    double timer;
    UILabel? lab_name, lab_timer, lab_times;
    UISprite? sp_collect;
    /// <summary>
    /// Null off the cross-boss maps or without a matching row; CheckTask then has nothing to
    /// refresh.
    /// </summary>
    SysCrossBoss? crossBoss;

    static string remainTimes => LanguageManager.GetWord("TrapDisplay_200");

    /// <summary>Numbers of its row; what they mean depends on its kind.</summary>
    public uint[] data { get; set; } = [];
    public override TrapVo? TrapVo => vo as TrapVo;
    public TrapVo? GetTrapVo() => TrapVo;
    public TrapControlerMgr? TrapMgr => controlerMgr as TrapControlerMgr;
    public override int Layer => -1;
    public override bool IsCheckObject() => true;
    public void OnBeClick() => TrapMgr?.OnBeClick();

    public override void AddControlerMgr()
    {
        controlerMgr ??= new TrapControlerMgr();
        controlerMgr.AddContorlers(this);
    }

    public override void Create(DisplayVo vo, OnFinish? callback, bool fast, bool isSence)
    {
        vo.Type = DisplayType.Trap;
        var row = (vo as TrapVo)?.SysTrapVo;
        // Hazards have offsets below zero among them, which their controller reads from the row.
        data = Array.ConvertAll(StringUtils.GetArrayStringToInt(row?.data ?? ""), number => unchecked((uint)number));
        if (row?.type == GoodsTrap)
        {
            vo.ClothUrl = DisplayCreater.GoodsModel;
            // The icon is put on first, and the caller's callback runs after it.
            base.Create(vo, CreateDropCallBack + callback, fast, isSence);
        }
        else
        {
            // Has to run before base.Create, so that the record already names its model when
            // creation starts.
            if (row != null) WrapTrapVo((TrapVo)vo, row);
            base.Create(vo, callback, fast, isSence);
            // No model address means the trap is drawn by its effect. A model is turned instead:
            // left for any angle but 0, right otherwise.
            if (vo.ClothUrl == null) AddEffect();
            else ChangeDirect(row is { angle: not 0 } ? Directions.Left : Directions.Right);
        }
        if (row == null) return;
        // A percentage: 150 gives a scale of 1.5.
        ScaleN = row.model_radio * 0.01f;
        InitName();
        CheckVisible();
    }

    static void WrapTrapVo(TrapVo trap, SysTrapVo row)
    {
        trap.CurHp = 1;
        // Other kinds get no model address here, which is what sends Create to AddEffect.
        if (row.path != MonsterModel) return;
        trap.ModelID = row.res.ToString();
        trap.ClothUrl = $"Model/Monster/{row.res}/Model/{row.res}.assetbundle";
        // With res 300 and print 5 the mapping is Model/Monster/300/FBX/Materials/5.assetbundle;
        // print 0 means none.
        trap.Mapping = row.print == 0 ? null : $"Model/Monster/{row.res}/FBX/Materials/{row.print}.assetbundle";
    }

    void CreateDropCallBack(BaseDisplay display)
    {
        if (TrapVo?.SysTrapVo is { } row) DisplayCreater.ShowIcon(display, "goods", GoodsConst.GetIconByGoodsId((uint)row.res).ToString(), true);
    }

    void AddEffect()
    {
        if (TrapVo?.SysTrapVo is not { res: not 0 } row) return;
        // The row's delay is in thousandths and the trap's own is not: 2 and 500 add up to 2.5.
        effectVo = new Effect
        {
            URL = UrlUtils.GetMainEffectUrl(row.res.ToString()), NeedCache = true, AutoDestroy = true,
            CreatedCallback = EffectCreateCallback, DelayTime = TrapVo.delay + row.delay / 1000f,
        };
        EffectMgr.Instance.CreateEffect(effectVo, false, Priority);
    }

    void EffectCreateCallback(SceneObject? obj)
    {
        effectR = obj == null;
        if (obj == null) return;
        // Set before the transform is checked, because ClearEffect finds the effect by the body's
        // name.
        body = obj;
        // Taken out before use, so it runs once. After a failed load it is still in place, and the
        // retry that succeeds calls it.
        var done = callback;
        callback = null;
        // The trap went away during loading: the effect is removed and the callback is not told.
        if (!transform.Alive())
        {
            ClearEffect();
            return;
        }
        obj.Get<EffectControler>()?.SetLoop(true);
        AttachToParent(obj, transform);
        done?.Invoke(this);
    }

    void ClearEffect()
    {
        if (effectVo != null && body.Alive() && body.Get<EffectControler>() != null) EffectMgr.Instance.RemoveEffectFromDic(body.Name, true);
    }

    public override void CheckReplaceAssets()
    {
        if (effectVo == null) base.CheckReplaceAssets();
        else if (effectR && GameDownLoadingManager.IsExists(effectVo.URL))
        {
            // Lowered before asking, so one download leads to one request; EffectCreateCallback
            // raises it again if the effect is still missing.
            effectR = false;
            AddEffect();
        }
    }

    public void InitName()
    {
        if (TrapVo?.SysTrapVo is { show_name: true }) InitGoName();
    }

    public override void InitGoName()
    {
        // The plate is made once; later calls end here while it lives.
        if (GoName.Alive() || TrapVo is not { SysTrapVo: { } row } trap) return;
        // An empty tag shows the row's name alone.
        string name = trap.tag.Length == 0 ? row.name : Word("TrapDisplay.PlacedBy", trap.tag, row.name);
        GoName = HudView.Instance.AddItem(name, transform, HudView.Type.Npc, 12);
        GoName?.GetOrAdd<SceneSign>();
        // A plate without this block keeps the plain name, and the labels stay null.
        if (GoName?.Find("go_cross") is not { } block) return;
        lab_name = GoName.Find("label")!.Get<UILabel>();
        (lab_timer, lab_times) = (block.Find("lab_timer")!.Get<UILabel>(), block.Find("lab_times")!.Get<UILabel>());
        sp_collect = block.Find("sp_collect")!.Get<UISprite>();
        crossBoss = MapParser.Instance.IsCrossBoss ? BaseDataMgr.instance.GetDataById<SysCrossBoss>(trap.TrapId) : null;
        block.Active = crossBoss != null;
        if (crossBoss == null) return;
        block.LocalPosition = new(0, CrossHeight, 0);
        block.Find("sp_vig")!.Active = false;
        (lab_name!.text, lab_timer!.text) = ("", crossBoss.name);
        // Filled at once, so the plate is not blank until CheckTask first refreshes it.
        ShowRemainTimes(crossBoss);
    }

    /// <summary>On the maps of cross-server bosses the plate says how often the player may still gather.</summary>
    void CheckTask()
    {
        // At most one refresh in each second of real time. The check of lab_name also covers
        // plates that were destroyed or never had the block.
        if (crossBoss == null || !lab_name.Alive() || Platform.Clocks.Real - timer < 1) return;
        timer = Platform.Clocks.Real;
        ShowRemainTimes(crossBoss);
    }

    void ShowRemainTimes(SysCrossBoss target)
    {
        // When gathering is not possible the title turns grey, and the count and icon are emptied.
        bool can = WorldServerModel.Instance.CanCollection(target.task_type);
        lab_timer!.color = can ? open : exhausted;
        lab_times!.text = can ? string.Format(remainTimes, WorldServerModel.Instance.GetBossRemainTimes(target.task_type)) : "";
        sp_collect!.spriteName = can ? CollectIcon : "";
    }

    public override void SetVisible(bool v)
    {
        base.SetVisible(v);
        // The plate comes from HudView, so it is switched along with the figure here.
        if (GoName.Alive()) GoName.SetActive_EX(v);
    }

    /// <summary>Some show only while their quest runs.</summary>
    void CheckVisible()
    {
        // Empty data or a leading 0 shows the trap at all times; a first number of 1020 shows it
        // only while the current main task has id 1020.
        if (TrapVo?.SysTrapVo is { subType: QuestTrap })
            SetVisible(data is [] or [0, ..] || TaskModel.Instance.CurrentMainTaskVo is { } task && task.TaskId == data[0]);
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        CheckVisible();
        CheckTask();
    }

    public override void Dispose()
    {
        CollectMode.Instance.CollectOut((uint)ID);
        // Comes before base.Dispose, because it needs the body to be alive still.
        ClearEffect();
        base.Dispose();
    }
}
