namespace Realm.Game.Hud;

/// <summary>The button for growing stronger. It glows while something can be improved, and lists what.</summary>
public sealed partial class AscensionTipsView : SimpleView
{
    const uint BubbleLevel = 1100;
    const int ManyWays = 5;
    const string Glow = "200070";

    [Child("Opentips")]            Button Opentips;
    [Child("Opentips/glow")]       EffectSlot effectGo;
    [Child("Opentips/hhhd")]       SceneObject hhhd;
    [Child("upTips")]              SceneObject tips;
    [Child("tips")]                SceneObject tipsView;
    [Child("tips/mask")]           UIWidgetContainer mask;
    [Child("tips/ScrolView")]      UIScrollView scrollView;
    [Child("tips/ScrolView/grid")] UIGrid grid;

    readonly Dictionary<Button, Entry> entryOf = [];
    SysMiscClient? mc;
    /// <summary>The list has not been shown yet.</summary>
    bool IsInit = true;

    /// <summary>The player is reading the list.</summary>
    public bool ListsWays => tipsView.Alive() && tipsView.ActiveInTree;

    public override void Init()
    {
        mc = BaseDataMgr.instance.GetDataById<SysMiscClient>(BubbleLevel);
        mask.onClick = CloseList;
        tipsView.ClosesOnEscape(() => CloseList(null));
        grid.onReposition = scrollView.ResetPosition;
        Opentips.onClick = onOpentips;
        hhhd.Active = tips.Active = tipsView.Active = false;
        foreach (var entry in Entries) entryOf[grid.Owner.Find(entry.Button)!.Get<Button>()!] = entry;
        if (!LoginMode.IsAttention) return;
        MainRightView.Mirror(tips);
        MainRightView.Mirror(tipsView);
    }

    public override void Show()
    {
        base.Show();
        CloseList(null);
        UpdateEffect();
    }

    public void ShowTips()
    {
        int count = 0;
        RoleMode.Instance.CanPowerUp(ref count);
        uint level = mc?.num is [[var least, ..], ..] ? least : 0;
        tips.SetActive_EX(count >= ManyWays && MeVo.instance.Level >= level && !MapMode.Instance.AscensionTipsOnCkick
            // In a dungeon the way on is told in its place.
            && !MapParser.Instance.IsAllCopyType && !MapControl.Instance.IsFighting && !IsCovered);
    }

    /// <summary>A card at the side reaches over the bubble.</summary>
    static bool IsCovered => ICornerCard.AnyShown;

    /// <summary>Half a bubble beside a card would be a riddle.</summary>
    public void MakeRoom()
    {
        if (tips.Active && IsCovered) tips.Active = false;
    }

    public void UpdateEffect() => effectGo.Show(Glow, IsVisible && CanImprove());

    static bool CanImprove()
    {
        int count = 0;
        return RoleMode.Instance.CanPowerUp(ref count);
    }

    public void onOpentips(SceneObject go)
    {
        MapMode.Instance.AscensionTipsOnCkick = true;
        tips.Active = false;
        if (!CanImprove())
        {
            // The page with further advice opens later than this button.
            if (ExperienceMode.Instance.IsOpen) UIGuideConst.openByUIGuideID2(Function.GrowStronger);
            else MessageManager.Show(Word("AscensionTipsView.Nothing"));
            return;
        }
        tipsView.Active = true;
        UpdateShowTips();
    }

    public void UpdateShowTips()
    {
        foreach (var (button, entry) in entryOf) UpdateButtonActive(button, entry.IsOpen && entry.IsDue(), entry.Jump, IsInit);
        grid.Reposition();
        IsInit = false;
    }

    public void UpdateButtonActive(Button btn, bool b, int OpenViewId, bool init)
    {
        btn.Owner.SetActive_EX(b);
        if (init) btn.onClick = _ => Go(OpenViewId, entryOf.GetValueOrDefault(btn)?.Parameter);
    }

    void Go(int jump, object? parameter)
    {
        // With nothing to unlock, the wardrobe opens where there is something to raise.
        if (jump == Function.Decorations1 && !ClosetMode.Instance.HasActiveHHHD() && ClosetMode.Instance.HasUpStarHHHD())
            jump = Function.Decorations5;
        UIGuideConst.openByUIGuideID2(jump, parameter);
        CloseList(null);
    }

    void CloseList(SceneObject? go) => tipsView.Active = false;
}
