/*
 * Shows the souls of one kind in a grid, with the chosen one on a stage beside its details, and
 * lets the player put on an owned one. The choice is type and selectedIndex; once they are set,
 * ShowKind refills the grid and ChangeSoul redraws the details. On opening, the worn soul is
 * chosen from what is already known and the server is asked for the list. News from BloodMode
 * comes back through DataUpdated.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Bloodline;

/// <summary>The souls of the bloodline: who has woken, who is worn, and when the others will wake.</summary>
public sealed class BloodSoulView : BaseView<BloodSoulView>
{
    /// <summary>
    /// Kinds is also the type of the second kind, as types count from 1.
    /// </summary>
    const int Kinds = 2, MostAttributes = 2;
    const float SoulSize = 1.5f;
    const string Asleep = "weijihuo", Worn = "mall_29";

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("mask")]                    Button mask;
    [Child("menu/transform")]          UIToggle tog_transform;
    [Child("menu/advance")]            UIToggle tog_advance;
    [Child("container")]               SceneObject container;
    [Child("container/soul/grid")]     UIGrid soulGrid;
    [Child("container/soulContainer")] TurningModel soulStage;
    [Child("container/propview/grid")] UIGrid propGrid;
    [Child("container/name/label")]    UILabel lab_name;
    [Child("container/tip")]           SceneObject lockedTip;
    [Child("container/tip/label")]     UILabel lab_tip;
    [Child("container/using")]         UISprite mark;
    [Child("container/use")]           Button btn_use;
    [Child("tip")]                     SceneObject none;

    /// <summary>
    /// The index counts within Souls of the present type, so it must be set again whenever type
    /// changes.
    /// </summary>
    int type = 1, selectedIndex;
    /// <summary>The player looks around: no answer that comes late may lead away.</summary>
    bool hasChosen;

    static BloodMode Mode => BloodMode.Instance;
    static uint WornId => MeVo.instance.soulId;

    /// <summary>
    /// Null when the kind has no souls, so users check it first.
    /// </summary>
    SysBloodSoul? Chosen => Mode.GetSelectedBloodByType(type, selectedIndex);
    List<SysBloodSoul> Souls => type == 1 ? Mode.BloodSoulList1 : Mode.BloodSoulList2;

    public override void Init()
    {
        mask.onClick = OnExit;
        tog_transform.onChange = OnTransformChange;
        tog_advance.onChange = OnAdvanceChange;
        btn_use.onClick = OnUse;
        gameObject!.ClosesOnEscape(() => OnExit(null));
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        // Cleared before the request goes out, so that its answer may still move the choice to the
        // worn soul.
        hasChosen = false;
        ChooseWorn();
        BloodControl.Instance.SendSoulInfo();
        BloodView.Instance.UpdateSoulDisplayVisible();
    }

    public override void DataUpdated(object sender, int code)
    {
        // After the player has chosen, the same news only redraws. SOULUSE leaves the choice where
        // it is.
        if (code == BloodMode.SOULINFO && !hasChosen) ChooseWorn();
        else if (code is BloodMode.SOULINFO or BloodMode.SOULUSE) ShowKind();
    }

    /// <summary>The worn soul, or the first one.</summary>
    void ChooseWorn()
    {
        var worn = Mode.doIHaveSoul ? BaseDataMgr.instance.GetSysBloodSoul(WornId) : null;
        type = worn?.type == Kinds ? Kinds : 1;
        // FindIndex gives -1 when nothing is worn or found, and Max turns that into the first
        // soul.
        selectedIndex = Math.Max(0, Souls.FindIndex(soul => soul.id == worn?.id));
        (type == 1 ? tog_transform : tog_advance).Set(true, notify: false);
        // The toggle was set without notice, so OnKind does not run and the view is drawn from
        // here.
        ShowKind();
    }

    void OnTransformChange(bool on) => OnKind(on, 1);
    void OnAdvanceChange(bool on) => OnKind(on, Kinds);

    void OnKind(bool on, int kind)
    {
        // Ignores the toggle that goes off, and a kind that is already shown, which would lose the
        // selected soul.
        if (!on || type == kind) return;
        (type, hasChosen) = (kind, true);
        // The other kind may have fewer souls.
        selectedIndex = Math.Max(0, Souls.FindIndex(soul => soul.id == WornId));
        ShowKind();
    }

    void ShowKind()
    {
        (container.Active, none.Active) = (Souls.Count > 0, Souls.Count == 0);
        // The items read Chosen for their highlight, so type and selectedIndex must be right
        // before this.
        soulGrid.Fill<SoulItem, SysBloodSoul>(Souls, OnChange);
        ChangeSoul();
    }

    void OnChange(SysBloodSoul soul)
    {
        (selectedIndex, hasChosen) = (Souls.IndexOf(soul), true);
        // The whole grid is filled again, which takes the highlight off the soul chosen before.
        ShowKind();
    }

    void ChangeSoul()
    {
        if (Chosen is not { } soul) return;
        // A worn id counts only if the soul is also owned.
        bool owned = Mode.HaveBlood(soul.id), worn = owned && soul.id == WornId;
        lab_name.text = soul.name;
        // The model is made anew only for another soul, so a redraw after news leaves the present
        // one standing.
        if (soulStage.Display?.GetVo() is not SoulVo shown || shown.soulId != soul.id) soulStage.Show(DisplayCreater.CreateSoul(soul.id), SoulSize);
        (btn_use.Owner.Active, mark.Owner.Active) = (owned && !worn, worn || !owned);
        (mark.spriteName, mark.color) = (worn ? Worn : Asleep, Layouts.Color(worn ? "good" : "quiet"));
        // Empty for a soul that no level grants, or whose next level has no name; there is then no
        // level to tell of and the tip stays hidden.
        string wakes = Mode.GetUnlockName(soul.id);
        lockedTip.Active = !owned && wakes.Length > 0;
        lab_tip.text = Word("BloodSoulView_100", wakes);
        // Each row is an attribute and its value; rows beyond the second are not shown.
        propGrid.Fill<BloodAttributeItem, (uint, uint, uint)>([.. soul.attribute.Take(MostAttributes).Select(static row => (row[0], row[1], 0u))]);
    }

    void OnUse(SceneObject go)
    {
        if (Chosen is not { } soul || !Mode.HaveBlood(soul.id)) return;
        // It is put on, not claimed.
        Mode.sendingSpecialUse = false;
        BloodControl.Instance.SendSoulUse(soul.id);
    }

    /// <summary>
    /// Leaves by OnExit, like the mask and the escape key, so that BloodView's soul is updated
    /// before closing.
    /// </summary>
    public override void OnClickClose(object? go) => OnExit(null);

    void OnExit(SceneObject? go)
    {
        BloodView.Instance.UpdateSoul();
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        BloodView.Instance.UpdateSoulDisplayVisible();
        base.HandleBeforeCloseView();
    }

    sealed class SoulItem : UIEntry<SysBloodSoul>
    {
        [Child("weijihuo")]        UISprite state;
        [Child("suo")]             UISprite icon;
        [Child("hightlight")]      SceneObject on;
        [Child("background/name")] UILabel title;

        protected override void Show()
        {
            bool owned = Mode.HaveBlood(data.id);
            icon.SetItemIcon(data.icon);
            icon.grey = !owned;
            title.text = data.name;
            (state.Owner.Active, state.spriteName) = (!owned || data.id == WornId, owned ? Worn : Asleep);
            // Both come from the lists that BloodMode keeps, so comparing the objects is enough.
            on.Active = Instance.Chosen == data;
        }
    }
}
