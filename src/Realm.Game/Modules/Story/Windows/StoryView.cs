/*
 * Shows story scenes and the opening in one window. A scene enters by OpenView with its entry, the
 * opening by ShowIntroduce, and HandleAfterOpenView tells them apart by StoryMode's
 * IsShowingIntroduce, which must therefore be set before the window opens. Init has to store the
 * places of the bars before they can slide. During a scene, clicks go on to StoryActionMgr, while
 * story actions reach the boxes through the properties here. Every close passes through
 * EndOpening, so an opening cannot leave its caller waiting.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Windows;

/// <summary>The screen of a story: its actions write into the boxes. It also shows the opening, while the first map loads.</summary>
public sealed partial class StoryView : BaseView<StoryView>
{
    const string Talk = "play/bottom/talkwindow/talk";
    const float BoxFade = 0.25f;

    public override string url => "UI/Story/StoryView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsCloseCantrol => false;
    public override bool isDestroy => true;
    public override bool MustStay => true;
    public override bool waiting => false;

    [Child("bg")] UISprite bg;
    [Child("fulleffect/image")] UISprite sprFullEffect;
    [Child("mask")] SceneObject bars;
    [Child("mask/topmask/background1")] UISprite sprTopMask;
    [Child("mask/bottommask/background1")] UISprite sprBottomMask;
    [Child("mask/bottommask/background1/storyGuide")] SceneObject storyGuide;
    [Child("aside")] SceneObject asideWindow;
    [Child("aside/words")] UILabel labAsideText;
    [Child("subtitle")] SceneObject subtitleWindow;
    [Child("subtitle/words")] UILabel labSubtitleText;
    [Child(Talk)] SceneObject talkWindow;
    [Child(Talk + "/left")] SceneObject leftNPC;
    [Child(Talk + "/left/halfbody/name")] UILabel labLeftName;
    [Child(Talk + "/left/halfbody/bust")] UISprite sprLeftNPC;
    [Child(Talk + "/left/words")] UILabel labLeftWords;
    [Child(Talk + "/left/emotion")] UISprite sprLeftEmotion;
    [Child(Talk + "/right")] SceneObject rightNPC;
    [Child(Talk + "/right/halfbody/name")] UILabel labRightName;
    [Child(Talk + "/right/halfbody/bust")] UISprite sprRightNPC;
    [Child(Talk + "/right/words")] UILabel labRightWords;
    [Child(Talk + "/right/emotion")] UISprite sprRightEmotion;
    [Child("play/bottom/fullButton")] Button btnFull;
    [Child("play/bottom/skip")] Button btnSkip;

    /// <summary>A click moves the story on, where its action allows it.</summary>
    public bool isOpen;
    /// <summary>
    /// Seconds that the window's own bars take, in or out.
    /// </summary>
    public float maskEffectTime = 0.4f;
    public ScriptBaseEntry? curScriptEntry;
    /// <summary>
    /// Org is where the layout puts a bar, in view; Dst is one bar height further out.
    /// </summary>
    Vector3 topMaskOrgPos, topMaskDstPos, bottomMaskOrgPos, bottomMaskDstPos;

    /// <summary>The window, while there is one to write into.</summary>
    public static StoryView? Standing => Instance is { IsOpened: true, isInited: true, gameObject: not null } window ? window : null;

    public Action? ViewClosedCallback { get; set; }

    /// <summary>
    /// The boxes are bound from the layout, so these are of use only once it is there; Standing
    /// gives the window in that state or null.
    /// </summary>
    public SceneObject TalkWindow => talkWindow;
    public SceneObject LeftNPC => leftNPC;
    public UILabel LeftNPCName => labLeftName;
    public UILabel LeftNPCWords => labLeftWords;
    public UISprite LeftNPCSprite => sprLeftNPC;
    public UISprite LeftEmotionSprite => sprLeftEmotion;
    public SceneObject RightNPC => rightNPC;
    public UILabel RightNPCName => labRightName;
    public UILabel RightNPCWords => labRightWords;
    public UISprite RightNPCSprite => sprRightNPC;
    public UISprite RightEmotionSprite => sprRightEmotion;
    public SceneObject AsideWindow => asideWindow;
    public UILabel AsideText => labAsideText;
    public SceneObject SubtitleWindow => subtitleWindow;
    public UILabel SubtitleText => labSubtitleText;
    public UISprite FullEffectSprite => sprFullEffect;

    /// <summary>
    /// isOpen stays false until HandleAfterOpenView, so a click that comes before the window is
    /// ready moves nothing on.
    /// </summary>
    public void OpenView(ScriptBaseEntry curScriptEntry)
    {
        (isOpen, this.curScriptEntry) = (false, curScriptEntry);
        OpenView();
    }

    public override void Init()
    {
        // Stays hidden in a scene. PlayOpening shows it after SkipAfter seconds.
        btnSkip.Owner.Active = false;
        (topMaskOrgPos, bottomMaskOrgPos) = (sprTopMask.Owner.LocalPosition, sprBottomMask.Owner.LocalPosition);
        // With a height of 80, a top bar at y 300 gets 380 as its outer place, and a bottom bar at
        // -300 gets -380.
        topMaskDstPos = topMaskOrgPos + new Vector3(0, sprTopMask.height, 0);
        bottomMaskDstPos = bottomMaskOrgPos - new Vector3(0, sprBottomMask.height, 0);
        (btnSkip.onClick, btnFull.onClick) = (SkipOnClick, FullOnClick);
        btnSkip.NotNotifyClickStatic = btnFull.NotNotifyClickStatic = true;
    }

    public override void RegisterUpdateHandler() => Listen(StoryMode.Instance, UpdateForceStopStoryHandler);

    public override void HandleAfterOpenView()
    {
        bool opening = StoryMode.Instance.IsShowingIntroduce;
        // The boxes start hidden, and each comes up only when something is written into it.
        HideAllSubWindows();
        // HandleBeforeCloseView undoes this with ShowPrevFullUI; the two must stay a pair.
        ViewManager.HidePrevFullUI(null, true);
        (bg.Owner.Active, isOpen) = (opening, !opening);
        // One pair of bars is enough, and these would hide the button on the others.
        bars.Active = !BlackSlideStoryView.Instance.Frames;
        ShowMask();
        // Comes last, when the boxes are hidden and the background is up for the film to appear
        // behind.
        if (opening) PlayOpening();
    }

    /// <summary>
    /// Show and Hide only switch the object. The window stays open, nothing is called back, and
    /// without a layout they do nothing.
    /// </summary>
    public void Show() => gameObject?.SetActive_EX(true);
    public void Hide() => gameObject?.SetActive_EX(false);

    public void HideAllSubWindows() => talkWindow.Active = asideWindow.Active = subtitleWindow.Active = sprFullEffect.Owner.Active = false;

    public void ShowMask()
    {
        Slide(sprTopMask, topMaskDstPos, topMaskOrgPos);
        Slide(sprBottomMask, bottomMaskDstPos, bottomMaskOrgPos);
    }

    /// <summary>
    /// The reverse of ShowMask. It moves the bars out but leaves the window and its boxes alone.
    /// </summary>
    public void HideMask()
    {
        Slide(sprTopMask, topMaskOrgPos, topMaskDstPos);
        Slide(sprBottomMask, bottomMaskOrgPos, bottomMaskDstPos);
    }

    void Slide(UISprite bar, Vector3 from, Vector3 to)
    {
        // The bar is put at its start first, so a slide that interrupts another covers the whole
        // way again instead of going on from the middle.
        bar.Owner.LocalPosition = from;
        TweenPosition.Begin(bar.Owner, maskEffectTime, to).method = Ease.QuintInOut;
    }

    public static void FadeIn(SceneObject box)
    {
        box.Active = true;
        // Set to 0 on each call, so a box that is already visible fades in anew with its next
        // text.
        box.Get<UIWidget>()?.alpha = 0;
        TweenAlpha.Begin(box, BoxFade, 1);
    }

    /// <summary>Shows one half of the talk window.</summary>
    public void ShowSpeaker(bool left, string name, string words)
    {
        (leftNPC.Active, rightNPC.Active) = (left, !left);
        (left ? labLeftName : labRightName).SetLiteral(name);
        (left ? labLeftWords : labRightWords).text = words;
        // The whole talk window fades, also when the same speaker goes on.
        FadeIn(talkWindow);
    }

    public void ShowGuide(bool value) => storyGuide.Active = false;

    public void CheckGuideShow()
    {
        if (isInited) storyGuide.Active = false;
    }

    public void SkipWords() { }

    public void SkipOnClick(object? go)
    {
        SkipWords();
        // Ends the film only. In a scene this does nothing, as skipping there belongs to the
        // button of BlackSlideStoryView.
        if (StoryMode.Instance.IsShowingIntroduce) RemoveCGAnimtion();
    }

    /// <summary>Escape skips the opening and scenes, as soon as their button is there.</summary>
    public static void SkipByKey()
    {
        // Standing is null while the layout loads, and the key then does nothing. Pressing the
        // button, rather than closing here, keeps key and click on one path.
        if (StoryMode.Instance.IsShowingIntroduce) Standing?.btnSkip.PressByKey();
        else BlackSlideStoryView.Instance.SkipByKey();
    }

    public void FullOnClick(object? go)
    {
        // False during the opening, so a click on the film does not reach the story actions.
        if (isOpen) StoryActionMgr.Instance.FullOnClick();
    }

    /// <summary>
    /// The return key counts as a click on the full screen, under the same condition.
    /// </summary>
    public override void OnReturn() => FullOnClick(null);

    public void UpdateForceStopStoryHandler(object sender, int code)
    {
        if (code == StoryMode.FORCE_STOP_STORY) CloseView();
    }

    public override void OnReConnect()
    {
        // Cleared before the close, so that closing finds no callback left here. The caller of an
        // opening is still told, because CloseView runs EndOpening.
        ViewClosedCallback = null;
        CloseView();
    }

    public override void CloseView()
    {
        // Reset on every close, so a story broken off in the middle of a move does not leave the
        // flag set.
        MapMode.InStoryMove = false;
        base.CloseView();
        // Also when its layout never came.
        EndOpening();
    }

    public override void HandleBeforeCloseView()
    {
        // Comes before the earlier windows return. When CloseView calls EndOpening again
        // afterwards, it finds the callback gone and returns.
        EndOpening();
        // Needed besides EndOpening, which returns before its own call when no opening was
        // running.
        SystemSettingMode.Instance.OpenSceneVolumn();
        ViewManager.ShowPrevFullUI();
        base.HandleBeforeCloseView();
        // While a warning is open, the main view is not brought back and the preloaded assets are
        // not released.
        if (WarningView.Instance.IsOpened) return;
        MainView.Instance.ShowView();
        ReleasePreLoadAssets();
    }
}
