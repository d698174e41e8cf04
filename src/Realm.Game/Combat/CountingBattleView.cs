using Realm.Engine.Motion;

namespace Realm.Game.Combat;

/// <summary>The clock and the beaten monsters of a run, which fold away to the left, and its two endings.</summary>
public abstract class CountingBattleView<T> : BattleNodeView<T> where T : class, new()
{
    const float FoldWay = 181, FoldSeconds = 0.2f;

    public override ViewLayer layerType => ViewLayer.MiddleLayer;

    [Child("panel")]           SceneObject panel;
    [Child("panel/time/fen")]  UILabel minutes;
    [Child("panel/time/miao")] UILabel seconds;
    [Child("btn_fold")]        Button btn_fold;
    [Child("fail")]            protected SceneObject fail;
    [Child("success")]         protected SceneObject success;

    public override bool ShowsResult => IsOpened && isInited && (success.Active || fail.Active);

    bool isFolded;
    Vector3 unfolded;

    public override void Init()
    {
        btn_fold.onClick = OnFoldClick;
        unfolded = panel.LocalPosition;
    }

    /// <summary>At least two, each a picture of the counters' font.</summary>
    protected static string Digits(int number) => string.Concat($"{number:00}".Select(digit => $"t_{digit}"));

    public void ShowTime(int time) => (minutes.text, seconds.text) = (Digits(time / 60 % 60), Digits(time % 60));

    public void OnFoldClick(SceneObject? go)
    {
        isFolded = !isFolded;
        btn_fold.Owner.LocalAngles += new Vector3(0, 0, 180);
        TweenPosition.Begin(panel, FoldSeconds, unfolded with { X = unfolded.X - (isFolded ? FoldWay : 0) });
    }
}
