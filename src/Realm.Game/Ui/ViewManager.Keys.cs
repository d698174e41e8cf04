namespace Realm.Game.Ui;

// Escape and Return go to whatever lies on top: a window, or a dialog, list or panel that is a pop-up.
public static partial class ViewManager
{
    /// <summary>What Escape does. False when there is nothing that it could close: the game then asks whether to leave.</summary>
    public static bool Escape()
    {
        switch (Topmost())
        {
            // The screen is cleared for a moment, and all is back when the new function has its place.
            case null when FunOpenMgr.Instance.IsRunning:
                return true;
            case PopUp popUp:
                popUp.onEscape?.Invoke();
                return true;
            case IView { MustStay: false } view:
                view.OnEscape();
                return true;
            case null when GuideScriptManager.Instance is { HoldsPlayer: true, CurrentGuideButton: Button { Owner.Name: "btn_close" } close }:
                close.PressByKey();
                return true;
            case null when !GuideScriptManager.Instance.HoldsPlayer && MainBottomRightView.Instance.FoldBack():
                return true;
            case StoryView or BlackSlideStoryView or FadeView:
                StoryView.SkipByKey();
                return true;
            case var other:
                // The busy sign is gone in a moment.
                return other is WaitingView;
        }
    }

    /// <summary>What Return does: the main action of what lies on top.</summary>
    public static void Return()
    {
        switch (Topmost())
        {
            case PopUp popUp: popUp.onReturn?.Invoke(); break;
            case IView view: view.OnReturn(); break;
        }
    }

    /// <summary>The <see cref="IView"/> or <see cref="PopUp"/> that has the keys, if any.</summary>
    public static object? Topmost()
    {
        if (!ViewTree.go.Alive()) return null;
        var popUps = (ViewTree.go.Parent ?? ViewTree.go).AllBelow<PopUp>();
        var takers = popUps.Select(popUp => (Taker: (object)popUp, Node: popUp.Owner, Since: popUp.ShownAt));
        // While the tutorial points at a button, nothing else may be done; only a question about something graver is answered.
        if (GuideModel.Instance.IsInButtonGuide || GuideScriptManager.Instance.HoldsPlayer)
            takers = takers.Where(taker => ConfirmMgr.Instance.Shows(taker.Node));
        else
            takers = takers.Concat(openViewList
                .Where(view => view is { IgnoresKeys: false, layerType: not ViewLayer.NoneLayer, gameObject.ActiveInTree: true } and not ICornerCard { IsShown: false })
                .Select(view => ((object)view, view.gameObject!, -1)));
        return takers.OrderBy(taker => Height(taker.Node)).ThenBy(taker => taker.Since).LastOrDefault().Taker;

        static (float Camera, int Depth) Height(SceneObject node) =>
            UIPanel.Find(node) is { } panel ? (Camera.Of(panel.Owner.Layer)?.Depth ?? 0, panel.depth) : default;
    }
}
