/*
 * Announces a newly reached stage with its name, power, model and rewards. The caller passes an
 * AdvancetipsMode to OpenView, which stores it before the window opens; HandleAfterOpenView then
 * reads it, asks for the model and starts a timer. Click, timer, Escape and Return all end in
 * OnUseClick, where IsOK lets the reward be claimed only once per opening.
 */
namespace Realm.Game.Modules.Mounts.Tips;

/// <summary>What a feature has just reached.</summary>
public interface AdvancetipsMode
{
    /// <summary>[goods, count]</summary>
    List<uint[]> Rewards();
    string AdvanceName();
    void LoadMode(Action<BaseDisplay> callback);
    void GetReward();
    uint GetZhanli();
}

/// <summary>The same as plain values, for scripts, which cannot implement an interface.</summary>
public sealed class ReachedMount : AdvancetipsMode
{
    public uint mount, power;
    public List<uint[]> rewards = [];
    public Action? claim;

    public List<uint[]> Rewards() => rewards;
    public string AdvanceName() => Plates.Split(MountMode.MountOf(mount)?.name ?? "").Name;
    public void LoadMode(Action<BaseDisplay> callback) => callback(DisplayCreater.CreatMount(mount, null));
    public void GetReward() => claim?.Invoke();
    public uint GetZhanli() => power;
}

/// <summary>Presents what was reached, and claims its reward at a click or after a while.</summary>
public sealed class AdvancetipsView : BaseView<AdvancetipsView>
{
    /// <summary>
    /// GrowuptipsView chooses by this value where a feeding request goes: Mount to MountControl,
    /// Wing to WingControl. Trump sends nothing there.
    /// </summary>
    public enum Tipstype { Wing, Mount, Trump }

    const float Patience = 15;

    public override string url => "UI/Tips/WingTips/AdvancetipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("modelContainer")] TurningModel display;
    [Child("touxiang/name")]  UILabel name;
    [Child("fightvalue")]     PowerLabel fightvalue;
    [Child("jiangli")]        SceneObject jiangli;
    [Child("use")]            Button use;

    AdvancetipsMode? advancetipsMode;
    bool IsOK;
    int timer;

    /// <summary>
    /// There are two cells, so a third reward and those after it are not displayed.
    /// </summary>
    SceneObject[] adjianglis => [jiangli.Find("1")!, jiangli.Find("2")!];

    public void OpenView(AdvancetipsMode mode)
    {
        (advancetipsMode, IsOK) = (mode, false);
        OpenView();
    }

    public override void Init() => use.onClick = FindChild("mask")!.GetOrAdd<Button>().onClick = OnUseClick;

    public override void HandleAfterOpenView()
    {
        if (advancetipsMode is not { } mode) return;
        name.text = mode.AdvanceName();
        fightvalue.Set(mode.GetZhanli());
        // Drops entries without a count, since both places are read below.
        var rewards = mode.Rewards().FindAll(reward => reward.Length >= 2);
        jiangli.Active = rewards.Count > 0;
        foreach (var (index, cell) in adjianglis.Index())
            if (cell.Active = index < rewards.Count) cell.Get<ItemContainer>()!.Show(rewards[index][0], rewards[index][1]);
        // Must come before LoadMode, which may call back at once, as ReachedMount does; clearing
        // afterwards would remove the new model.
        display.Clear();
        mode.LoadMode(LoadModelComplete);
        // A timer left from an earlier opening would otherwise claim and close this one too soon.
        Platform.Timers.Cancel(timer);
        timer = Opening.After(Patience, () => OnUseClick(null));
    }

    /// <summary>
    /// The model may arrive after the window has closed. Nothing would display it then, so it is
    /// disposed of here.
    /// </summary>
    void LoadModelComplete(BaseDisplay model)
    {
        if (IsOpened) display.Show(model, layer: Layers.TopUI);
        else model.Dispose();
    }

    void OnUseClick(SceneObject? go)
    {
        if (!IsOK) advancetipsMode?.GetReward();
        IsOK = true;
        CloseView();
    }

    // No way of leaving loses the reward.
    public override void OnEscape() => OnUseClick(null);
    public override void OnReturn() => OnUseClick(null);
}
