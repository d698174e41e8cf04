namespace Realm.Engine.Ui;

public enum VideoEvent { MetaDataReady, ReadyToPlay, Started, FirstFrameReady, FinishedPlaying, Failed }

/// <summary>
/// Plays a film in the texture widget of its object. Frames are unpacked on another thread, one at a time; where that is too slow some are
/// left out, so that the film keeps to its real time, and with that to its sound.
/// </summary>
public sealed class UIVideo : Component
{
    /// <summary>Hears what becomes of the film, by its path.</summary>
    public Action<string, VideoEvent>? Events;

    public bool AutoStart = true;

    [OwnState] AviFile? film;
    [OwnState] PictureData? picture;
    [OwnState] string path = "";
    [OwnState] double start;
    [OwnState] int shown, run;
    [OwnState] bool unpacking;

    /// <summary>A film is open, playing or about to.</summary>
    public bool IsOpen => film != null;
    public bool IsPlaying { get; private set; }
    /// <summary>Of the frame that is shown; −1 before the first.</summary>
    public int Frame => shown;

    public void Open(string path)
    {
        Close();
        this.path = path;
        int mine = run;
        Platform.Workers.Run("open a film", () => new AviFile(path), opened =>
        {
            if (mine != run || !Owner.Alive())
            {
                opened.Dispose();
                return;
            }
            film = opened;
            Tell(VideoEvent.MetaDataReady);
            Tell(VideoEvent.ReadyToPlay);
            if (AutoStart) Play();
        }, failure => Fail(mine, failure));
    }

    public void Play()
    {
        if (film == null || IsPlaying) return;
        (IsPlaying, start) = (true, Platform.Clocks.Real);
        Tell(VideoEvent.Started);
    }

    /// <summary>Ends it, at whatever point, and takes its picture away.</summary>
    public void Close()
    {
        run++;
        IsPlaying = false;
        // A frame that is being unpacked has the file open; it is closed when that is done.
        if (!unpacking) film?.Dispose();
        (film, picture, shown, unpacking) = (null, null, -1, false);
        Owner.Get<UITexture>()?.mainTexture = null;
    }

    protected internal override void Deactivated() => Close();

    protected internal override void Step()
    {
        if (!IsPlaying || film is not { } playing) return;
        int due = (int)((Platform.Clocks.Real - start) / playing.SecondsPerFrame);
        if (due >= playing.Count)
        {
            Close();
            Tell(VideoEvent.FinishedPlaying);
            return;
        }
        if (unpacking || due <= shown) return;
        unpacking = true;
        int mine = run;
        Platform.Workers.Run("unpack a frame", () => playing.Read(due), pixels =>
        {
            if (mine != run)
            {
                playing.Dispose();
                return;
            }
            unpacking = false;
            Show(playing, due, pixels);
        }, failure =>
        {
            if (mine != run) playing.Dispose();
            Fail(mine, failure);
        });
    }

    void Show(AviFile playing, int frame, byte[] pixels)
    {
        picture ??= new(playing.Width, playing.Height, new byte[pixels.Length]) { Name = path };
        pixels.CopyTo(picture.Pixels, 0);
        picture.Version++;
        bool first = shown < 0;
        shown = frame;
        if (!first) return;
        Owner.Get<UITexture>()?.mainTexture = picture;
        Tell(VideoEvent.FirstFrameReady);
    }

    void Fail(int mine, Exception failure)
    {
        if (mine != run) return;
        Log.Warning($"The film {path} cannot be played: {failure.Message}");
        unpacking = false;
        Close();
        Tell(VideoEvent.Failed);
    }

    void Tell(VideoEvent what) => Events?.Invoke(path, what);
}
