/*
 * Shows a fight's goods in the cells that stand under m_itemParent, and its score beside a seal
 * icon. The caller fills info before opening, because RegisterUpdateHandler hands that field to
 * SetData. SetData can also be called directly with another message to redraw the window.
 */
namespace Realm.Game.Modules.Arena.Lords;

/// <summary>What one fight against a lord has earned. Nothing in the game opens it: a script that does sets <see cref="info"/> first.</summary>
public sealed class ChallengeBossOnceRewardView : BaseView<ChallengeBossOnceRewardView>
{
    const uint Seal = 100010;

    public override string url => "UI/ChallengeTheLords/ChallengeNewItemsAlertView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override bool IsShowMoney => true;

    [Child("mask")]        Button mask;
    [Child("reward")]      SceneObject m_itemParent;
    [Child("score")]       ItemContainer m_scoreIcon;
    [Child("score/Label")] UILabel m_label;
    [Child("")]            public UIPanel m_panel;

    public ChallengeLordFightResultMsg_127_7 info = new();

    public override void Init()
    {
        mask.onClick = _ => CloseView();
        m_scoreIcon.Show(Seal, 1);
    }

    public override void RegisterUpdateHandler() => SetData(info);

    public void SetData(ChallengeLordFightResultMsg_127_7 info)
    {
        foreach (var (index, cell) in m_itemParent.Children.Index())
        {
            // The loop runs over cells, not goods: with 3 goods and 5 cells, cells 0 to 2 are
            // filled and 3 and 4 switched off before the list could be read past its end.
            if (!(cell.Active = index < info.reward.Count)) continue;
            var item = cell.GetOrAdd<ItemContainer>();
            item.Show(info.reward[index].id, info.reward[index].count);
            item.SetBind(info.reward[index].bind);
        }
        m_itemParent.Get<UIGrid>()?.Reposition();
        m_label.text = $"{info.score:N0}";
    }
}
