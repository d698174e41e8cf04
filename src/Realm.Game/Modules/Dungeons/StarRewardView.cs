/*
 * Shows the stars earned in a section and the reward boxes that they open, and lets the player
 * claim them. OpenView keeps the id of the section, and ShowRewardInfo draws every box from
 * CopyPointMode. A claim goes to the server through CopyMode, whose UPDATE_ALLSTARS_REWARD then
 * redraws the boxes; the click itself changes nothing on the screen.
 */
namespace Realm.Game.Modules.Dungeons;

/// <summary>The stars of a row of dungeons, and the boxes that they open.</summary>
public sealed class StarRewardView : BaseView<StarRewardView>
{
    const int ALL_STAR_REWARD_NUM = CopyPointMode.Boxes, Cells = 3;

    public override string url => "UI/Copy/StarRewardView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override bool waiting => false;

    [Child("btn_close")]  Button btn_close;
    [Child("bg/mask")]    Button mask;
    [Child("star/Label")] UILabel labStar;

    List<SceneObject> rewards = [];
    uint copyPointId;

    public void OpenView(uint pointId)
    {
        copyPointId = pointId;
        OpenView();
    }

    public override void Init()
    {
        mask.onClick = CloseView;
        // The nodes are named by their phase, from "0" up. onGetClick reads the phase back from
        // that name, so the names in the layout must stay numbers.
        rewards = [.. Enumerable.Range(0, ALL_STAR_REWARD_NUM).Select(phase => FindChild($"rewards/{phase}")!)];
    }

    public override void RegisterUpdateHandler() => Listen(CopyMode.Instance, DataUpdated);
    public override void HandleAfterOpenView() => ShowRewardInfo();

    public override void DataUpdated(object sender, int code)
    {
        if (sender is CopyMode && code == CopyMode.UPDATE_ALLSTARS_REWARD) ShowRewardInfo();
    }

    void ShowRewardInfo()
    {
        var points = CopyPointMode.Instance;
        labStar.text = $"×{points.getSectionTotalStars(copyPointId)}";
        // Read at every phase below, so it needs an entry for each box, even for one without a
        // reward.
        var states = points.getStarAwardStatusList(copyPointId);
        for (int phase = 0; phase < ALL_STAR_REWARD_NUM; phase++)
            ShowRewardItem(rewards[phase], states[phase], points.getStarRewradInfo(copyPointId, phase), phase);
    }

    void ShowRewardItem(SceneObject go, CopyBoxAwardStatus status, SingleKeyAndKeyPairArrayData? rewardData, int phase)
    {
        // A phase without reward data hides its box.
        go.Active = rewardData != null;
        if (rewardData == null) return;
        bool claimed = status == CopyBoxAwardStatus.Get;
        go.Find("name")!.Get<UILabel>()!.text = Word("StarRewardView_100", rewardData.key);
        go.Find("geted")!.Active = claimed;
        // A claimed box shows its mark in place of the button. With enough stars the button can be
        // pressed; in any other state it is visible but disabled.
        var claim = go.Find("btn_get")!.Get<Button>()!;
        (claim.Owner.Active, claim.isEnabled) = (!claimed, status == CopyBoxAwardStatus.Enough);
        claim.text = Word(claimed ? "StarRewardView_200" : "StarRewardView_300");
        claim.onClick = onGetClick;
        GoodsCells.Show(go.Find("items")!, 1, Cells, CopyPointMode.GoodsOf(CopyPointMode.Instance.getStarRewradInfo(copyPointId, phase)));
    }

    /// <summary>
    /// The clicked button sits directly under the node of its box. The request counts boxes from 1,
    /// so box "0" asks for 1.
    /// </summary>
    void onGetClick(SceneObject go) =>
        CopyMode.Instance.ApplyGetAllstarsReward(copyPointId, (byte)(int.Parse(go.Parent!.Name) + 1));

    public override void OnClickClose(object? go) => CloseView(null);

    public void CloseView(SceneObject? go)
    {
        // The mask and OnClickClose both come here, so neither closes the window while the close
        // button is hidden.
        if (btn_close.Owner.Active) CloseView();
    }
}
