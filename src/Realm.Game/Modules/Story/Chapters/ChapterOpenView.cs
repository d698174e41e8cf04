/*
 * Announces the chapter in progress, then sends its icon to a card whose button opens ChapterView.
 * CheckOpen stores the chapter and refuses to open without one, so HandleAfterOpenView can draw
 * from it. Fly follows after FlightDelay and hides the big name as the icon leaves.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Chapters;

/// <summary>Announces the chapter in progress: its icon flies down to a card that leads to the chapters.</summary>
public sealed class ChapterOpenView : BaseView<ChapterOpenView>
{
    const float FlightDelay = 1, FlightSeconds = 2, BelowTarget = 40;

    public override string url => "UI/Chapter/ChapterOpenView.assetbundle";
    public override Kind Kind => Kind.Title;
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;

    [Child("name")]                 UIPanel pal_name;
    [Child("name/name")]            UILabel lab_name;
    [Child("show")]                 SceneObject go_show;
    [Child("show/icon")]            UISprite spr_icon;
    [Child("mainTarget")]           SceneObject go_mainTarget;
    [Child("mainTarget/chapter")]   UILabel lab_chapter;
    [Child("mainTarget/item/icon")] UISprite spr_monster;
    [Child("mainTarget/name")]      UILabel lab_target;
    [Child("mainTarget/btn")]       Button btn_openView;

    SysChapterVo? curVo;

    /// <summary>After the last chapter there is nothing to announce.</summary>
    public override bool CheckOpen() => (curVo = ChapterMode.Instance.CurChapter) != null;

    public override void Init() => btn_openView.onClick = OnClickOpen;

    public override void HandleAfterOpenView()
    {
        AppMap.Instance.me?.StopMove();
        AppMap.Instance.me?.SetHalfAi(false);
        // The chapter cannot be null here, because CheckOpen let the view open only after finding
        // one.
        spr_icon.SetSkillIcon(curVo!.task_icon);
        spr_monster.SetSkillIcon(curVo.task_icon);
        lab_name.text = lab_target.text = curVo.task_desc;
        lab_chapter.text = Word("ChapterOpenView.Chapter", curVo.chapter, curVo.name);
        Opening.After(FlightDelay, Fly);
    }

    void Fly()
    {
        pal_name.alpha = 0;
        // The icon and the card both sit directly under the view's root, so the card's local
        // position serves as the goal, 40 units lower.
        var goal = go_mainTarget.LocalPosition;
        TweenPosition.Begin(go_show, FlightSeconds, new(goal.X, goal.Y - BelowTarget, 0)).onFinished.Set(() => go_show.Active = false);
        // The ratio of the widths makes the icon land as wide as the card's own: 60 over 120 gives
        // 0.5, and the cast keeps the fraction.
        TweenScale.Begin(go_show, FlightSeconds, new(spr_monster.width / (float)spr_icon.width));
    }

    public override void OnReturn() => btn_openView.PressByKey();

    void OnClickOpen(SceneObject go)
    {
        CloseView();
        ChapterView.Instance.OpenView();
    }
}
