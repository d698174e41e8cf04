using Realm.Engine.Motion;

namespace Realm.Game.Ui;

// What windows call from their own code.
public partial class BaseView<T>
{
    readonly Dictionary<int, RedPointBehaviour> redPointDic = [];
    readonly OpenWindow life = new();

    /// <summary>Hears a Mode until the window closes: <c>Listen(GoodsMode.Instance, DataUpdated)</c> in <see cref="RegisterUpdateHandler"/>.</summary>
    protected void Listen(IMode mode, DataUpateHandler handler) => life.Add(mode, handler);
    protected void Listen(IMode mode, DataUpateHandlerWithParam handler) => life.Add(mode, handler);

    /// <summary>Ends when the window closes; the next opening has another. What waits belongs to it: <c>Opening.After(2, Fold)</c>.</summary>
    protected Scope Opening => life.Opening;

    /// <summary>Makes a ground as large as what its panel shows.</summary>
    public void AdpterView(UIWidget wid)
    {
        var size = wid.Owner.GetAbove<UIPanel>()?.GetViewSize() + new Vector2(2) ?? new(3000);
        (wid.width, wid.height) = ((int)size.X, (int)size.Y);
    }

    /// <summary>Has <see cref="SelfAdaptive"/> called at each opening.</summary>
    public virtual bool IsAdaptive => false;
    public virtual void SelfAdaptive() { }
    public virtual float GetPanelWidth() => 100;
    public virtual float GetPanelHeight() => 100;

    /// <summary>For a page within another window's layout: its panels are drawn above that window's.</summary>
    protected void LiftPanelsOver(SceneObject? parent)
    {
        if (UIPanel.Find(parent) is not { } host) return;
        foreach (var panel in gameObject!.AllBelow<UIPanel>(includeInactive: true))
            if (panel.depth < host.depth) panel.depth += host.depth + 1;
    }

    /// <summary>Where the tap was that opens this window.</summary>
    public void SetClickWorldPos(float x, float y) => (clickX, clickY) = (x, y);

    /// <summary>Slides a menu at the left side in or out and turns its arrow.</summary>
    public virtual void FunctionMenuSwitch(SceneObject container, ref bool isOpen, Button btnLeft)
    {
        isOpen = !isOpen;
        btnLeft.Owner.LocalAngles += new Vector3(0, 0, 180);
        TweenPosition.Begin(container, 0.2f, container.LocalPosition with { X = isOpen ? 0 : -263 });
    }

    // ---- red dots

    /// <summary>Shows a red dot for as long as the window is open.</summary>
    public void SetRedPointLogicInfo<M>(int id, RedPointModel.RedPointShowType showType, SceneObject? redPoint, SceneObject? root,
        UIWidget? effWid = null, string effect = "", string layer = "", bool effectOn = true) where M : RedPointBehaviour, new()
    {
        if (!root.Alive())
        {
            GameUtils.PrintLocalError(Word("BaseView_100"), id);
            return;
        }
        if (redPointDic.ContainsKey(id)) return;
        var dot = root.GetOrAdd<M>();
        dot.Build(id, showType, redPoint, root, effWid, effect, layer, effectOn).Register();
        redPointDic.Add(id, dot);
    }

    /// <summary>The same; a dot that is there already shows another state from now on.</summary>
    public void UpdateRedPointLogicInfo<M>(int id, RedPointModel.RedPointShowType showType, SceneObject? redPoint, SceneObject? root,
        UIWidget? effWid = null, string effect = "", string layer = "", bool effectOn = true) where M : RedPointBehaviour, new()
    {
        if (!root.Alive())
        {
            GameUtils.PrintLocalError(Word("BaseView_200"), id);
            return;
        }
        if (root.Get<RedPointBehaviour>() is { } dot)
        {
            dot.UnRegister();
            dot.Build(id, showType, redPoint, root, effWid, effect, layer, effectOn).Register();
        }
        else SetRedPointLogicInfo<M>(id, showType, redPoint, root, effWid, effect, layer, effectOn);
    }

    public void UnRegiserRedPointLoginInfo()
    {
        foreach (var dot in redPointDic.Values) dot.UnRegister();
        redPointDic.Clear();
    }
}
