/*
 * Shows the gains of a fight, with experience as one sum and all else in a grid. ShowReward fills
 * the two fields before it opens the view, because HandleAfterOpenView reads them; every way out
 * runs through OnExit.
 */
namespace Realm.Game.Modules.JobChange.Second;

/// <summary>What a fight at an altar has earned. Leaving it leaves the altar.</summary>
public sealed class SuccesView3 : BaseView<SuccesView3>
{
    const string Title = "560005";

    public override string url => "UI/ChangeJob/SuccessView3.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("title/effect")] EffectSlot titleEffect;
    [Child("go_award/exp")] UILabel exp;
    [Child("grid_reward")]  UIGrid grid;
    [Child("none")]         SceneObject none;
    [Child("btn_exit")]     Button btn;
    [Child("bg")]           Button mask;

    List<(uint Goods, ulong Count)> rewards = [];
    ulong addExp;

    public void ShowReward(List<PKeyValue64> list)
    {
        // Gains of 100 and 50 experience and two of goods 7 give addExp 150 and the single reward
        // (7, 2).
        addExp = list.Where(static gain => gain.key == GoodsConst.EXP_GOODS_ID).Aggregate(0ul, static (sum, gain) => sum + gain.val);
        rewards = [.. from gain in list where gain.key != GoodsConst.EXP_GOODS_ID select (gain.key, gain.val)];
        OpenView();
    }

    public override void Init() => btn.onClick = mask.onClick = OnExit;

    public override void HandleAfterOpenView()
    {
        titleEffect.Play(Title);
        grid.Fill<GoodsCell, (uint, ulong)>(rewards);
        // Experience is not in this list, so a fight that earned nothing else shows the note.
        none.Active = rewards.Count == 0;
        exp.text = Word("SuccesView3.Experience", addExp);
    }

    void OnExit(SceneObject? go)
    {
        CopyMode.Instance.ApplyQuitCopy();
        CloseView();
    }

    public override void OnEscape() => OnExit(null);
    public override void OnReturn() => OnExit(null);
}
