/*
 * Plays a promotion as a timed sequence. Show puts the parts away, slides the scroll open and
 * queues the later steps on the scope held in showing: caption, button, medal, rows and hint. The
 * rows compare the attributes of the current and previous titles in RoleTitleMode, so both must be
 * up to date before Show runs. For the first Guard seconds the click handlers do nothing; after
 * that OnClose hides the window and releases the upgrade lock of TitleView.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Roles.PowerTitles;

/// <summary>A promotion: a scroll unrolls over the ladder, with the new medal and, line by line, what it gives.</summary>
public sealed class RoleTitleUpView : SimpleView
{
    const string Sound = "131110", TitleEffect = "10614", RowEffect = "10615";
    const float Guard = 2, Slide = 0.2f, RowStart = -800, PowerShift = 130, RowHeight = 36;
    const float CaptionAt = 0.1f, DressAt = 0.2f, IconAt = 0.3f, RowsAt = 0.5f;
    static readonly Vector3 Rolled = new(0, -50, 0), Unrolled = new(0, -550, 0);

    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;

    [Child("mask")]                                    Button btn_mask;
    [Child("go_root/btn_dress")]                       Button btn_dress;
    [Child("go_root/hint")]                            SceneObject hint;
    [Child("go_root/list/sv_/tex_bg")]                 SceneObject tex_bg;
    [Child("go_root/list/sv_/go_title")]               SceneObject go_title;
    [Child("go_root/list/sv_/go_icon")]                SceneObject go_icon;
    [Child("go_root/list/sv_/go_icon/light")]          EffectSlot titleEffect;
    [Child("go_root/list/sv_/go_icon/sp_title_icon")]  UISprite sp_title_icon;
    [Child("go_root/list/sv_/go_icon/name")]           UILabel stepName;
    [Child("go_root/list/sv_/go_attrTitle")]           SceneObject go_attrTitle;
    [Child("go_root/list/sv_/temp_")]                  SceneObject temp_;
    [Child("go_root/list/sv_/grid_")]                  UIGrid grid_;

    /// <summary>When it was shown last.</summary>
    double timer;
    /// <summary>
    /// Replaced at each Show, so that After hangs its steps on the present run and not on an
    /// earlier one.
    /// </summary>
    Scope? showing;

    static bool IsFirstStep => RoleTitleMode.Instance is { currentOrder: 1, currentRank: 1 };
    bool IsGuarded => Platform.Clocks.Real - timer < Guard;

    public override void Init()
    {
        base.Init();
        btn_mask.onClick = OnClose;
        btn_dress.onClick = OnDress;
        // Escape takes the same way as a click on the mask, so the guard and the release of the
        // lock hold for it too.
        view!.ClosesOnEscape(() => OnClose(null));
    }

    public override void Show()
    {
        base.Show();
        showing?.End();
        showing = new(nameof(RoleTitleUpView), Opening);
        SoundMgr.Instance.PlayUIAudio(Sound);
        FightVUpView.Instance.MoveDown(PowerShift);
        timer = Platform.Clocks.Real;
        CommonPart.CloseAllIn(view);
        go_title.Active = go_icon.Active = btn_dress.Owner.Active = go_attrTitle.Active = grid_.Owner.Active = hint.Active = false;

        // The slide needs its starting place set first, as an earlier showing has left the scroll
        // unrolled.
        tex_bg.LocalPosition = Rolled;
        TweenPosition.Begin(tex_bg, Slide, Unrolled);
        After(CaptionAt, () => go_title.Active = true);
        After(DressAt, () => btn_dress.Owner.Active = IsFirstStep);
        After(IconAt, ShowIcon);
        After(RowsAt, ShowRows);
        // The hint comes just as the guard runs out and clicks begin to count. On the first step
        // it stays hidden, since the dress button is there instead.
        After(Guard, () => hint.Active = !IsFirstStep);
    }

    void After(float seconds, Action step) => showing!.After(seconds, step);

    void ShowIcon()
    {
        if (RoleTitleMode.Instance.currentTitleVo is not { } step) return;
        go_icon.Active = true;
        titleEffect.Play(TitleEffect);
        sp_title_icon.SetTitleIcon(step.title);
        stepName.text = step.name_grade;
    }

    void ShowRows()
    {
        go_attrTitle.Active = grid_.Owner.Active = true;
        // Without a previous title the list is empty, so the whole value of each attribute counts
        // as gain.
        var (now, before) = (RoleTitleMode.Instance.currentTitleVo?.attribute ?? [], RoleTitleMode.Instance.prevTitleVo?.attribute ?? []);
        (grid_.cellHeight, grid_.hideInactive) = (RowHeight, false);
        var rows = VoUtils.GetGameObjList(grid_, temp_, now.Length);
        for (int k = 0; k < rows.Count; k++)
        {
            var (row, id, value) = (rows[k], now[k][0], now[k][1]);
            // Matched by attribute id, not by position: 120 now against 100 before gives a gain of
            // 20, and an id that was not there before counts from 0.
            uint earlier = Array.Find(before, pair => pair[0] == id)?[1] ?? 0, gain = value.Less(earlier);
            bool rare = BaseDataMgr.instance.GetDataById<SysFightPoint>(id) is { rare: 1 };
            row.Name = $"{id}";
            row.Find("go_bg")!.Active = k % 2 == 1;
            row.Find("lab_k")!.Get<UILabel>()!.text = (rare ? "[af250a]" : "[925d3c]") + PlayerConst.getPropertyNameById((int)id, false);
            row.Find("lab_v")!.Get<UILabel>()!.text = (rare ? "[af250a]" : "[402d27]") + VoUtils.GetAttr(value, id)
                + (gain == 0 ? "" : $"  [129f31](+{VoUtils.GetAttr(gain, id)})");
            row.Find("lab_other")!.Active = rare;
            // Rows wait inactive for their turn; with hideInactive false the grid still keeps
            // their cells.
            row.Active = false;
            // Each row starts as the one before it arrives: row 0 at once, row 3 after 0.6
            // seconds.
            After(k * Slide, () => SlideIn(row, rare && gain != 0));
        }
    }

    void SlideIn(SceneObject row, bool shines)
    {
        // The height comes from the grid; only X is animated, from RowStart to 0.
        var place = row.LocalPosition with { X = 0 };
        (row.LocalPosition, row.Active) = (place with { X = RowStart }, true);
        TweenPosition.Begin(row, Slide, place);
        if (shines) After(Slide, () => row.Find("effect")!.Get<EffectSlot>()!.Play(RowEffect));
    }

    public override void OnClose(object? go)
    {
        if (IsGuarded) return;
        Hide();
        TitleView.Instance.HideOrShowEffect(true);
        TitleView.Instance.IsUpgrade = true;
        // The guard has already run out here, so OnDress does not return early.
        if (IsFirstStep) OnDress(null);
    }

    /// <summary>The first medal is worth a look: the window makes way for it.</summary>
    void OnDress(object? go)
    {
        if (IsGuarded) return;
        RoleView.Instance.CloseView();
        AppMap.Instance.me?.ShowRoleXunZhangEffect();
    }
}
