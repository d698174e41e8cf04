/*
 * Plays a film over the login screen and hands the sound back and forth between the login music
 * and the film. PlayVideo starts a coroutine that waits for missing files, loads the sound, and
 * only then shows the player and opens the film. From there VideoHeard takes over: a start swaps
 * the music for the film's sound, and an end or a failure leads to StopVideo. A tap, Escape and
 * the closing of the window go there too. InitVideo has to run first, as it creates the video and
 * hides the player.
 */
using System.Collections;

namespace Realm.Game.Login;

// The film of the game. A small install fetches it first.
public sealed partial class LoginView
{
    const string StartVideo = "v30022";

    [Child("denglu/TR/btn_play")] Button? btnPlay;
    [Child("denglu/player")]      UITexture? player;
    [Child("denglu/player")]      Button? playerTap;

    /// <summary>Waits for the film.</summary>
    public TaskHandle? ienumerator;
    UIVideo? video;
    /// <summary>
    /// The percentage last written on the play button; -1 means none, so that even a first 0 gets
    /// written.
    /// </summary>
    int fetched = -1;

    static string VideoFile(string name) => $"Video/{name}.avi";
    static string VideoSound(string name) => $"Video/{name}.assetbundle";

    void InitVideo()
    {
        btnPlay?.onClick = OnClickPlay;
        if (player == null) return;
        video = player.Owner.GetOrAdd<UIVideo>();
        video.Events = VideoHeard;
        playerTap?.onClick = _ => StopVideo();
        player.Owner.ClosesOnEscape(StopVideo, StopVideo);
        player.Owner.Active = false;
    }

    public void OnClickPlay(SceneObject? go) => PlayVideo(StartVideo);

    public void PlayVideo(string name)
    {
        if (player == null) return;
        // A second press drops the run that is still waiting, so two coroutines never poll and
        // open at once.
        ienumerator?.Stop();
        ienumerator = Opening.Start(OpenVideo(name));
    }

    IEnumerator OpenVideo(string name)
    {
        yield return null;
        string file = VideoFile(name), sound = VideoSound(name);
        // Only a sub package has to wait, and one missing file of the two is enough for it.
        if (AppStart.isSubPackage && !(GameDownLoadingManager.IsExists(file) && GameDownLoadingManager.IsExists(sound)))
        {
            MessageManager.Show(Word("LoginView_700"));
            // Also while the player has stopped all other downloads.
            while (GameDownLoadingManager.instance.CheckNeedDownLoad(sound) || GameDownLoadingManager.instance.CheckNeedDownLoad(file))
            {
                ShowFetched(file);
                yield return null;
            }
            fetched = -1;
            btnPlay?.text = Word("LoginView.Film");
        }
        string path = AppStart.clientUpdate.GetLocalAssetBundlePath(file, false);
        // A download that was given up counts as present, yet there is nothing to play.
        if (!File.Exists(path))
        {
            MessageManager.Show(Word("LoginView.NoVideo"));
            yield break;
        }
        // The callback does not look at what was loaded: whatever the loader answers ends the
        // wait, and the player stays hidden until then.
        bool ready = false;
        Opening.Load<SoundData>(sound, _ => ready = true, Priority.fastUI);
        while (!ready) yield return null;
        // Neither can be null here: PlayVideo turns back without a player, and InitVideo makes the
        // video wherever there is one.
        player!.Owner.Active = true;
        video!.Open(path);
    }

    void ShowFetched(string file)
    {
        var files = GameDownLoadingManager.instance;
        // Progress belongs to whatever item is being fetched, so it counts only while that is the
        // film; otherwise 0 is shown. The cast cuts off: 0.379 gives 37.
        int percent = files.GetCurrentItemUrl() == file ? (int)(100 * files.GetCurrentProgress()) : 0;
        if (percent == fetched) return;
        fetched = percent;
        btnPlay?.text = $"{percent}%";
    }

    void VideoHeard(string path, VideoEvent what)
    {
        MyDebug.Log($"video {Path.GetFileName(path)}: {what}");
        switch (what)
        {
            case VideoEvent.Started:
                SoundMgr.Instance.Stop(Music);
                SoundMgr.Instance.PlayClip(StartVideo, VideoSound(StartVideo), false, SoundMgr.Instance.SceneVolumn, 0, 0, Priority.fastUI);
                break;
            case VideoEvent.Failed:
                MessageManager.Show(Word("LoginView.BadVideo"));
                StopVideo();
                break;
            case VideoEvent.FinishedPlaying: StopVideo(); break;
        }
    }

    /// <summary>Its end, a tap and Escape take it away, and the music of the login goes on.</summary>
    public void StopVideo()
    {
        ienumerator?.Stop();
        ienumerator = null;
        // A hidden player means no film has begun, so the music is left alone; this also makes a
        // second call harmless.
        if (player is not { Owner.Active: true }) return;
        player.Owner.Active = false;
        SoundMgr.Instance.Stop(StartVideo);
        SoundMgr.Instance.PlaySceneAudio(Music, true);
    }
}
