/*
 * Draws the refining page from YuLingModel: the balls and lines of the current stage, what each of
 * its levels adds, the sum of attributes so far and the price of the next level. Show and
 * UpdateLvlInfo redraw the page as a whole, while UpdateOwenrLingLi renews only the spirit power
 * owned, so a change of power leaves the balls alone. The upgrade button sends a request and
 * changes nothing here; the page moves on when YuLingView calls UpdateLvlInfo(true) after the
 * model has stored the new level.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Growth.Souls;

/// <summary>The refining page: spirit power lights one ball after the other, ten to a stage.</summary>
public sealed class YuLingRLView : SimpleView
{
    const uint SpiritPower = 900041;
    const int Margin = 12;
    const float BurstSeconds = 1;

    public override bool IsLazyUI => true;

    [Child("left/title/name")]    UILabel m_stageLevel;
    [Child("left/balls")]         SceneObject balls;
    [Child("left/lines")]         SceneObject lines;
    [Child("left/boom")]          EffectSlot burst;
    [Child("right/title/level")]  UILabel m_ylLevel;
    [Child("right/grid")]         UIGrid m_attrGrid;
    [Child("right/cost")]         SceneObject m_costObj;
    [Child("right/cost/0/value")] UILabel m_needMaterials;
    [Child("right/cost/1/value")] UILabel m_owner;
    [Child("right/cost/1/add")]   Button m_add;
    [Child("right/cost/0/cost_icon/cost_icon")] ItemContainer m_costObj1;
    [Child("right/cost/1/cost_icon/cost_icon")] ItemContainer m_costObj2;
    [Child("right/btn_upgrade")]  Button m_upgradeBtn;
    [Child("right/maxTipIcon")]   SceneObject m_maxTipIcon;

    static YuLingModel Model => YuLingModel.Instance;
    /// <summary>
    /// The price stands in the row of the level to be reached, not the current one. At the last
    /// level there is no such row, so the cost is 0 and the owned power never counts as too little.
    /// </summary>
    static uint CurCost => YuLingModel.LevelRow(Model.YuLingLevel + 1)?.consume ?? 0;

    public override void Init()
    {
        m_upgradeBtn.onClick = OnUpgradeClick;
        m_add.onClick = _ => OnAdd();
    }

    public override void Show()
    {
        base.Show();
        m_costObj1.Show(SpiritPower);
        m_costObj2.Show(SpiritPower);
        // Opening passes false, since a label that differs from the level here does not mean that
        // the level has just risen.
        UpdateLvlInfo(false);
    }

    /// <param name="showEffect">The level has just risen.</param>
    public void UpdateLvlInfo(bool showEffect)
    {
        // Model updates can come while this page is hidden or not yet built, when its labels must
        // not be touched; Show draws everything again later.
        if (!IsVisible || !isInit) return;
        uint level = Model.YuLingLevel;
        // The server may tell the same level once more.
        showEffect &= m_ylLevel.text != level.ToString();
        m_ylLevel.text = level.ToString();
        // Rounds up to the stage: levels 1 to 10 give 1, and level 11 gives 2.
        m_stageLevel.text = Word("YuLingRLView_100", (level + 9) / 10);
        UpdateBallsState(level, showEffect);
        UpdateBallAttribute(level);
        m_attrGrid.Fill<SoulAttribute, KeyValuePair<string, string>>([.. Model.GetAttrByLevel(level)]);
        m_upgradeBtn.Owner.Active = m_costObj.Active = !Model.IsMaxLevel;
        m_maxTipIcon.Active = Model.IsMaxLevel;
        m_needMaterials.text = CurCost.ToString("N0");
        UpdateOwenrLingLi();
    }

    public void UpdateOwenrLingLi()
    {
        if (!IsVisible || !isInit) return;
        m_owner.text = Model.m_lingLi.ToString("N0");
        m_owner.color = Layouts.Color(Model.m_lingLi < CurCost ? "bad" : "white");
    }

    /// <summary>At the end of a stage all its balls are lit, until the next level begins another.</summary>
    void UpdateBallsState(uint level, bool showEffect)
    {
        // Level 10 gives 9 % 10 + 1 = 10 lit balls, and level 11 gives 10 % 10 + 1 = 1. A plain
        // level % 10 would darken a finished stage.
        int lit = level == 0 ? 0 : (int)(level.Less(1) % 10) + 1;
        for (int i = 0; i < balls.ChildCount; i++)
        {
            var ball = balls.Children[i];
            ball.Get<UISprite>()!.grey = i >= lit;
            ball.Find("active")?.Get<EffectSlot>()?.Show(YuLingModel.Effet_Active.ToString(), i < lit);
        }
        for (int i = 0; i < lines.ChildCount; i++)
            lines.Children[i].Get<UISprite>()!.spriteName = i + 1 < lit ? "yl_liangxian" : "yl_anxian";
        if (!showEffect || lit == 0 || lit > balls.ChildCount) return;
        // The burst and the balls' holder share the parent "left", so a ball's position within the
        // holder must be added to that of the holder.
        burst.Owner.LocalPosition = balls.LocalPosition + balls.Children[lit - 1].LocalPosition;
        burst.Play(YuLingModel.Effet_Boom.ToString(), BurstSeconds);
    }

    /// <summary>What each level of the stage adds.</summary>
    void UpdateBallAttribute(uint level)
    {
        // Level 14 starts at 11, so the balls show levels 11, 12 and so on. Balls beyond the last
        // level have no row, and their label is hidden.
        uint next = YuLingModel.GetIndexByLevel(level);
        foreach (var ball in balls.Children)
        {
            var row = YuLingModel.LevelRow(next++);
            ball.Find("GameObject")!.Active = row != null;
            if (row == null || ball.Find("GameObject/Label")?.Get<UILabel>() is not { } label) continue;
            label.text = string.Join('\n', PlayerConst.GetDicByAttr(row.attribute, false).Select(line => $"{line.Key} +{line.Value}"));
            if (ball.Find("GameObject/Sprite")?.Get<UIWidget>() is not { } ground) continue;
            (ground.width, ground.height) = (label.width + Margin, label.height + Margin);
            ground.Owner.LocalPosition = label.Owner.LocalPosition;
        }
    }

    void OnUpgradeClick(SceneObject sender)
    {
        // With too little power the player is led to its sources, and no request is sent.
        if (Model.m_lingLi < CurCost) OnAdd();
        else YuLingControl.Instance.YuLingUpgrade();
    }

    static void OnAdd() => GoodsGuideToGetView.Instance.OpenTheView(SpiritPower);
}
