namespace Realm.Game.Scene.Display;

/// <summary>A thing of the map that does something to whoever comes near: a model, an effect, or goods on the ground.</summary>
public class TrapDisplay : ActionDisplay
{
    const int GoodsTrap = 20, QuestTrap = 4, MonsterModel = 2;

    Effect? effectVo;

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
        data = StringUtils.GetStringToUInt(row?.data ?? "");
        if (row?.type == GoodsTrap)
        {
            vo.ClothUrl = DisplayCreater.GoodsModel;
            base.Create(vo, ShowGoods + callback, fast, isSence);
        }
        else
        {
            if (row != null) Describe((TrapVo)vo, row);
            base.Create(vo, callback, fast, isSence);
            if (vo.ClothUrl == null) AddEffect();
            else ChangeDirect(row is { angle: not 0 } ? Directions.Left : Directions.Right);
        }
        if (row == null) return;
        ScaleN = row.model_radio * 0.01f;
        if (row.show_name) InitGoName();
        CheckVisible();
    }

    static void Describe(TrapVo trap, SysTrapVo row)
    {
        trap.CurHp = 1;
        if (row.path != MonsterModel) return;
        trap.ModelID = row.res.ToString();
        trap.ClothUrl = $"Model/Monster/{row.res}/Model/{row.res}.assetbundle";
        trap.Mapping = row.print == 0 ? null : $"Model/Monster/{row.res}/FBX/Materials/{row.print}.assetbundle";
    }

    void ShowGoods(BaseDisplay display)
    {
        if (TrapVo?.SysTrapVo is { } row) DisplayCreater.ShowIcon(display, "goods", GoodsConst.GetIconByGoodsId((uint)row.res).ToString(), true);
    }

    void AddEffect()
    {
        if (TrapVo?.SysTrapVo is not { res: not 0 } row) return;
        effectVo = new Effect
        {
            URL = UrlUtils.GetMainEffectUrl(row.res.ToString()), NeedCache = true, AutoDestroy = true,
            CreatedCallback = EffectCreateCallback, DelayTime = TrapVo.delay + row.delay / 1000f,
        };
        EffectMgr.Instance.CreateEffect(effectVo, false, Priority);
    }

    void EffectCreateCallback(SceneObject? obj)
    {
        if (obj == null) return;
        body = obj;
        var done = callback;
        callback = null;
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

    public override void InitGoName()
    {
        if (GoName.Alive() || TrapVo is not { SysTrapVo: { } row } trap) return;
        GoName = HudView.Instance.AddItem("", transform, HudView.Type.Npc, 18);
        GoName?.Find("label")?.Get<UILabel>()?.SetLiteral(trap.tag.Length == 0 ? row.name : string.Format(Word("TrapDisplay.PlacedBy"), trap.tag, row.name));
        GoName?.Find("go_cross")?.SetActive_EX(false);
    }

    public override void SetVisible(bool v)
    {
        base.SetVisible(v);
        if (GoName.Alive()) GoName.SetActive_EX(v);
    }

    /// <summary>Some show only while their quest runs.</summary>
    void CheckVisible()
    {
        if (TrapVo?.SysTrapVo is { subType: QuestTrap })
            SetVisible(data is [] or [0, ..] || TaskModel.Instance.CurrentMainTaskVo is { } task && task.TaskId == data[0]);
    }

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        CheckVisible();
    }

    public override void Dispose()
    {
        CollectMode.Instance.CollectOut((uint)ID);
        ClearEffect();
        base.Dispose();
    }
}
