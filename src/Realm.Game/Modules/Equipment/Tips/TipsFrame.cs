namespace Realm.Game.Modules.Equipment.Tips;

/// <summary>The card of a piece's tips, the block "piececard": coloured by quality, and as high as its lines. Too many scroll.</summary>
public sealed class TipsFrame
{
    const int MostHeight = 700, HeadHeight = 172, ButtonsHeight = 62, Padding = 16, LeastTextHeight = 96;

    [Child("bg")]          UIWidget ground;
    [Child("Box")]         UISprite box;
    [Child("Floor")]       UISprite floor;
    [Child("Floor/glow")]  EffectSlot glow;
    [Child("frame")]       UISprite iconFrame;
    [Child("panel")]       UIScrollView scroll;
    [Child("panel/table")] UITable table;
    [Child("panel_bar")]   UIWidget track;
    [Child("Grid")]        UIGrid buttons;

    public TipsFrame(SceneObject window) => Binder.Bind(this, window);

    /// <summary>Tips are read too often to wait for: their layout is kept, and from then on they open within the call.</summary>
    public static void OpenAtOnce<T>(BaseView<T> tips) where T : class, new()
    {
        AssetManager.Instance.AddUnDestoryList(tips.url!, true);
        if (!tips.IsOpened && !MapMode.Instance.IsChangingScene && AssetManager.Instance.Cached(tips.url!) is SceneObject layout)
            tips.gameObject ??= layout.Clone(ViewTree.Of(tips.viewType));
        tips.OpenView();
    }

    /// <summary>An effect that runs already goes on.</summary>
    public void ShowQuality(int color, bool showMaxBox)
    {
        int effect = GoodsConst.GetTipsEffectId(color);
        floor.SetCommon(GoodsConst.GetTipsFloor(color));
        box.SetCommon(GoodsConst.GetTipsBox(color, showMaxBox));
        iconFrame.SetCommon(UIUtils.getItemRoundFrameBg(color));
        glow.Show(effect.ToString(), effect != 0);
    }

    public void Arrange()
    {
        table.RepositionAll();
        buttons.Reposition();
        int fixedHeight = HeadHeight + Padding + (UIWidgetContainer.GetActiveChildrenCount(buttons.Owner) > 0 ? ButtonsHeight : 0);
        int textHeight = Math.Clamp((int)table.size.Y + 1, LeastTextHeight, MostHeight - fixedHeight);
        scroll.SetViewHeight(textHeight);
        scroll.ResetPosition();
        track.height = textHeight;
        ground.height = box.height = fixedHeight + textHeight;
        buttons.Owner.LocalPosition = new(0, MostHeight / 2f - HeadHeight - textHeight - (ButtonsHeight + Padding) / 2f, 0);
    }
}
