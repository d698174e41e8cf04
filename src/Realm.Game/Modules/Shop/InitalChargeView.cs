/*
 * Shows the goods of the welcome gift's first day beside a floating weapon that depends on the
 * player's job. Init builds the root object, the button and the item cells; once the window is
 * open, the gift's state is requested and the weapon and its effect are loaded. The loads end
 * later, in callbacks, and may outlive the window. The root field therefore also tells which
 * opening a load belongs to. Closing destroys what was loaded.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Shop;

/// <summary>A small window that praises the first day of the welcome gift, with its weapon. Its button leads to the gift itself.</summary>
public sealed class InitalChargeView : BaseView<InitalChargeView>
{
    const int Items = 6;
    /// <summary>The table names the pieces of the first job; those of the others lie so far above them.</summary>
    const uint IdsOfAJob = 100_000;
    /// <summary>
    /// These names also steer SetMode, which tells the weapon from the effect by the object's name.
    /// </summary>
    const string Model = "model", Effect = "effect";

    /// <summary>How each job's weapon is shown.</summary>
    static readonly (string modelId, string effectId, Vector3 modePos, Vector3 effectPos, Vector3 rotation, float scale)[] weapons =
    [
        ("80004", "10469", new(-130, 30, 0), new(-130, 30, -50), new(0, 0, 50), 200),
        ("800013", "10470", new(-181, -95, 0), new(-181, -95, -50), new(0, 0, 300), 200),
        ("81004", "10471", new(-220, -80, 0), new(-220, -80, -50), new(0, 0, 230), 270),
    ];

    public override string url => "UI/Mall/InitalChargeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool IsHideMainView => true;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override int panelID => Function.FirstPayGift;

    [Child("stage/rays")]   UIWidget stage;
    [Child("body/btn_get")] Button btn_get;

    readonly List<ItemContainer> itemlist = [];
    /// <summary>
    /// Each Init makes a new one, so comparing it with the root kept at the start of a load shows
    /// whether the window was built again meanwhile.
    /// </summary>
    SceneObject root = null!;
    SceneObject? m_model, effect;
    SysInitialCharge? m_infoSys;

    public override void Init()
    {
        root = new SceneObject("root");
        UtilsHelper.AddChild(gameObject, root, true);
        // The tween moves the root, so the weapon and effect below it float together.
        var floats = root.Add(new TweenPosition { from = new(0, 5, 0), to = Vector3.Zero, duration = 1, style = TweenStyle.PingPong });
        floats.PlayForward();
        btn_get.onClick = OnClickGet;
        // Init may run again on the same instance; without this the list would grow by another six
        // cells.
        itemlist.Clear();
        for (int i = 0; i < Items; i++) itemlist.Add(FindInChild<ItemContainer>($"body/item{i}")!);
        m_infoSys = BaseDataMgr.instance.GetDataById<SysInitialCharge>(1);
        // The first number in goods names the row of SysDrop to show. If any link is missing the
        // list is empty and all cells are hidden.
        ShowItems(m_infoSys is { goods: [var drop, ..] } ? BaseDataMgr.instance.GetDataById<SysDrop>(drop)?.drop_list ?? [] : []);
        UpdateBtn();
    }

    void ShowItems(ulong[][] drops)
    {
        for (int i = 0; i < itemlist.Count; i++)
        {
            itemlist[i].Owner.Active = i < drops.Length;
            if (drops.ElementAtOrDefault(i) is not [var goods, var count, ..]) continue;
            // Only equipment differs by job: piece 1234 becomes 201234 for job 3, since (3 - 1) *
            // 100,000 is added. Other goods keep their id.
            itemlist[i].Show((uint)goods + (GoodsConst.IsEquip((uint)goods) ? MeVo.instance.job.Less(1u) * IdsOfAJob : 0), count);
        }
    }

    /// <summary>For scripts.</summary>
    public void UpdateBtn() { }

    public override void HandleAfterOpenView()
    {
        MallControl.Instance.Send29_76();
        CreateModel();
    }

    void OnClickGet(SceneObject go)
    {
        CloseView();
        FristPayGiftView.Instance.OpenView();
    }

    /// <summary>
    /// The return key acts as a press of the button, so it leads on to the gift instead of merely
    /// closing.
    /// </summary>
    public override void OnReturn() => btn_get.PressByKey();

    // ---- the weapon

    void CreateModel()
    {
        // A job without an entry yields a default tuple whose modelId is null, and nothing is
        // loaded. This also keeps the index in SetMode within the table.
        if (weapons.ElementAtOrDefault(MeVo.instance.job - 1) is not { modelId: not null } look) return;
        var parent = root;
        if (m_model == null) Load($"Model/Weapon/{look.modelId}.assetbundle", Model, look.modePos, look.scale, made => m_model = made);
        if (effect == null) Load(UrlUtils.GetUIEffectUrl(look.effectId), Effect, look.effectPos, 1, made => effect = made);

        void Load(string address, string name, Vector3 position, float scale, Action<SceneObject> keep) =>
            BatchLoader.LoadUnit(address, null, (loaded, _, _) =>
            {
                if (!loaded.Alive()) return;
                // The window was closed or built again during the load. Nobody has kept this
                // object yet, so DisposeModel cannot reach it and it must be destroyed here.
                if (!parent.Alive() || parent != root)
                {
                    loaded.Destroy();
                    return;
                }
                // The name must be set before SetMode, which gives the weapon 1 and any other
                // object 2 when binding it to the stage.
                loaded.Name = name;
                SetMode(loaded);
                (loaded.LocalScale, loaded.LocalPosition) = (new(scale), position);
                keep(loaded);
            }, Priority.UIObj);
    }

    void SetMode(SceneObject go)
    {
        go.SetLayer(Layers.Mode);
        go.SetParent(root, keepWorldPlace: false);
        go.LocalAngles = weapons[MeVo.instance.job - 1].rotation;
        UIDrawBinding.Bind(go, stage, go.Name == Model ? 1 : 2);
    }

    void DisposeModel()
    {
        m_model?.Destroy();
        effect?.Destroy();
        // CreateModel loads only what is null, so without this the next opening would show no
        // weapon.
        m_model = effect = null;
    }

    public override void HandleBeforeCloseView()
    {
        DisposeModel();
        base.HandleBeforeCloseView();
    }
}
