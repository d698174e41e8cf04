/*
 * Shows one Card for each stage and scrolls the row to the one that comes next. Opening sends
 * 169/1, which first forgets the held stages, so the answer arrives as UPDATE_INFO_INIT and Show
 * fills the list from the start. The list calls OnItemCreateOrShow for its places and OnCreateOver
 * at the end; fristIndex carries the target from Show to there. Apart from that, a hint effect
 * follows the player's buff and the inspire item in the bag.
 */
namespace Realm.Game.Modules.Dungeons.Brave;

/// <summary>The ladder of the brave challenge, as a row of cards that is scrolled to the stage that comes next.</summary>
public sealed class BraveChallengeView : BaseView<BraveChallengeView>
{
    const uint InspireItem = 100120, ShopPanel = 72;
    const int CardsInView = 3;
    const string HintEffect = "200070";

    public override string url => "UI/Activity/BraveChallengeView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.BraveChallenge;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("btn_rule")]                    Button btn_rule;
    [Child("list/sv_")]                    UIScrollView sv_;
    [Child("list/sv_/grid_")]              UIGrid grid_;
    [Child("list/AscensionTips/Opentips")] Button btn_inspire;
    [Child("list/AscensionTips/hint")]     EffectSlot effectGo;

    /// <summary>The place in the list that the row is scrolled to.</summary>
    int fristIndex;

    static BraveChallengeModel Ladder => BraveChallengeModel.Instance;

    public override void Init()
    {
        // The template has to be in place before the first Show fills the grid.
        grid_.UseTemplate(FindChild("temp_")!);
        btn_inspire.onClick = OnInspire;
        btn_rule.onClick = _ => RulesView.instance.ShowWindow(panelID);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Ladder, DataUpdated);
        Listen(BuffMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        BraveChallengeControl.Instance.Request_169_1();
        ShowBuffEffect();
    }

    public override void DataUpdated(object sender, int code)
    {
        // A granted duel changes no card, so UPDATE_BATTLE_INFO is left out. Later changes refill
        // the cards without resetting the scroll view first.
        if (sender is BuffMode && code == BuffMode.UPDATE_ME_BUFF) ShowBuffEffect();
        else if (sender is BraveChallengeModel && code != BraveChallengeModel.UPDATE_BATTLE_INFO)
            Show(restSV: code == BraveChallengeModel.UPDATE_INFO_INIT);
    }

    public void Show(bool restSV)
    {
        fristIndex = Ladder.GetCurIndex();
        if (restSV) sv_.ResetPosition();
        grid_.Owner.GetOrAdd<UIList>().Fill(Ladder.GetMax(), OnItemCreateOrShow, OnCreateOver);
    }

    public void OnItemCreateOrShow(SceneObject go, int index)
    {
        // A place without a stage is hidden, so that no card with older content stays in the row.
        if (Ladder.GetChallengeInfoByIndex(index) is { } stage) go.GetOrAdd<Card>().SetData(stage);
        else go.Active = false;
    }

    public void OnCreateOver()
    {
        if (fristIndex <= 0) return;
        // Stops the row early enough to keep three cards in view: with 10 stages and index 9 it
        // scrolls to 7, showing 7, 8 and 9. With fewer than three stages the difference is
        // negative, and the outer Max brings it back to 0.
        fristIndex = Math.Max(0, Math.Min(fristIndex, Ladder.GetMax() - CardsInView));
        grid_.Owner.GetOrAdd<UIList>().ScrollTo(fristIndex);
    }

    public void ShowBuffEffect()
    {
        // The hint is for a player who lacks the buff but holds the item. With neither, the effect
        // is left as it is.
        if (MeVo.instance.FindtBuffAll(buff => buff.id == BuffMode.BUFFID_FIGHTER && VoUtils.IsGlobalBuff(buff.pBuff)).Count > 0)
            effectGo.Stop();
        else if (GoodsMode.Instance.GetIdByGoodsId(InspireItem) != 0) ShowEffect();
    }

    public void ShowEffect() => effectGo.Show(HintEffect, true);

    void OnInspire(SceneObject go)
    {
        // An id of 0 is taken to mean that the bag holds no such item; then the player gets an
        // offer that names the item and what its buff does.
        if (GoodsMode.Instance.GetIdByGoodsId(InspireItem) != 0)
        {
            UseInspireItemView.Instance.OpenViewById(InspireItem);
            return;
        }
        var buff = BaseDataMgr.instance.GetSysBuffVo(BuffMode.BUFFID_FIGHTER, 1);
        string offer = Word("BraveChallengeView_100", GoodsConst.GetItemName(InspireItem, false), buff?.name, buff?.desc);
        ConfirmView6.Instance.InitOpenView(InspireItem, offer, ShopPanel, panelID);
    }

    public override void OnReturn()
    {
        // Asks for the index afresh, because OnCreateOver may have lowered fristIndex to fit the
        // row. The key works only if that card exists and its button is showing.
        var card = grid_.Owner.GetOrAdd<UIList>().Entry(Ladder.GetCurIndex());
        if (card?.Find("btn_go") is { Active: true } button) button.Get<Button>()!.PressByKey();
    }

    public override void HandleBeforeCloseView()
    {
        fristIndex = 0;
        // The cards let go of their stages, so an action that is still pending finds nothing to
        // claim or challenge.
        foreach (var card in grid_.Owner.Children) card.Get<Card>()?.OnClose();
        base.HandleBeforeCloseView();
    }
}
