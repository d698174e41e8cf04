/*
 * Plays the opening film with its music and calls back when it is over. ShowIntroduce keeps the
 * callback and opens the window; HandleAfterOpenView then calls PlayOpening, which requests the
 * film and gets it in ShowFilm. Film end, skip and failure to load all lead to EndOpening.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Story.Windows;

// The film that a new character sees first. However it ends, whoever waits for it goes on, once.
public sealed partial class StoryView
{
    const float MusicAfter = 0.4f, SkipAfter = 3, CurtainTime = 0.3f;
    const int StepBegun = 8020, StepShown = 8021, StepEnded = 8022;

    public string CGMusic = "110060", animationId = "900001";
    /// <summary>
    /// Not null only while an opening has yet to end; EndOpening uses it as its guard.
    /// </summary>
    Action? OnClosedFun;
    SceneObject? effect;
    int musicTimer;

    /// <summary>
    /// Also the list for releasing, so changing either id in between would release other addresses
    /// than were loaded.
    /// </summary>
    public string[] GetPreLoadAssets() => [UrlUtils.GetUIEffectUrl(animationId), url, SoundMgr.Instance.GetCGSoundAssetPath(CGMusic)];

    public void ReleasePreLoadAssets()
    {
        foreach (string address in GetPreLoadAssets()) AssetManager.Instance.ReleaseCachedAssets(address);
    }

    public void ShowIntroduce(Action fun)
    {
        AppStart.StepLog(GameConst.LOAD_STEP_URL, StepBegun);
        (StoryMode.Instance.IsShowingIntroduce, OnClosedFun) = (true, fun);
        // Started before the window opens, so the delay counts from this call and not from the
        // arrival of the layout.
        musicTimer = Main.Session.After(MusicAfter, () => SoundMgr.Instance.PlayCGAudio(CGMusic));
        SystemSettingMode.Instance.CloseSceneVolumn();
        OpenView();
    }

    public override void LoadViewCallBack(SceneObject? layout)
    {
        base.LoadViewCallBack(layout);
        // The base may leave the window closed, and then no film will come to end the wait.
        if (!IsOpened) EndOpening();
    }

    void PlayOpening()
    {
        // Only the opening has a use for this button; a scene is skipped on its black bars.
        Opening.After(SkipAfter, () => btnSkip.Owner.Active = true);
        EffectMgr.Instance.CreateUIEffect(animationId, Vector3.Zero, RemoveCGAnimtion, true, ShowFilm, isFast: true);
    }

    void ShowFilm(SceneObject? film)
    {
        // The window may have gone while the film loaded; nobody else would remove the film then.
        // A film that failed to load ends the opening at once.
        if (gameObject is not { } window) film?.Destroy();
        else if (film == null) RemoveCGAnimtion();
        else
        {
            TweenAlpha.Begin(bg.Owner, CurtainTime, 0);
            effect = film;
            film.Get<EffectControler>()?.SetLoop(false);
            film.SetParent(window);
            film.PlaceLocally(Vector3.Zero, Quaternion.Identity, Vector3.One);
            film.SetLayer(Layers.Viewport);
            // The pictures fill a wider window; the words below them keep their size.
            GameUtils.AdaptGameObject(film.Child(0)?.Find("pictures"));
            AppStart.StepLog(GameConst.LOAD_STEP_URL, StepShown);
        }
    }

    public void RemoveCGAnimtion()
    {
        if (effect.Alive()) effect.Destroy();
        effect = null;
        CloseView();
        AppStart.StepLog(GameConst.LOAD_STEP_URL, StepEnded);
    }

    void EndOpening()
    {
        // Several ways of closing come here, and a plain scene too. The field is cleared before
        // the call, so a callback that closes the window again finds nothing to do.
        if (OnClosedFun is not { } waiting) return;
        (OnClosedFun, StoryMode.Instance.IsShowingIntroduce) = (null, false);
        waiting();
        Platform.Timers.Cancel(musicTimer);
        SoundMgr.Instance.Stop(CGMusic);
        SystemSettingMode.Instance.OpenSceneVolumn();
    }
}
