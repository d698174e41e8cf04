using System.Collections;

namespace Realm.Game.Common.Helpers;

/// <summary>Steps that follow each other: routines, waits and plain calls. A call stops the row until <see cref="Continue"/>.</summary>
public sealed class PlaytList
{
    /// <summary>A call; the end of it is up to whoever was called.</summary>
    public sealed class DelegatePlay(Action? callBack) : IPlay
    {
        public List<Action> OnEnd => [];
        public void Begin() => callBack?.Invoke();
    }

    readonly List<IPlay> playList = [];
    int index;

    /// <summary>Inserts a step, at the end for -1; a place that does not exist is ignored.</summary>
    public void AddPlay(IPlay? play, int index = -1)
    {
        if (play == null) return;
        if (index == -1) playList.Add(play);
        else if (index >= 0 && index <= playList.Count) playList.Insert(index, play);
    }

    public void AddTimeInterval(float seconds, int index = -1) => AddPlay(WaitForSeconds(seconds), index);

    /// <summary>A wait at the current place, before the start the first one, with a call at its end.</summary>
    public void AddTimeInterval(float seconds, Action callBack)
    {
        var wait = WaitForSeconds(seconds);
        wait.OnEnd.Add(callBack);
        AddPlay(wait, index);
    }

    public void AddCoroutine(IEnumerator task, int index = -1) => AddPlay(new CoroutineTask(task, false), index);

    public void AddDelegate(Action callBack, int index = -1) => AddPlay(new DelegatePlay(callBack), index);

    public static CoroutineTask WaitForSeconds(float seconds)
    {
        return new CoroutineTask(Wait(), false);

        IEnumerator Wait()
        {
            yield return new WaitSeconds(seconds);
        }
    }

    public void ClearPlay() => playList.Clear();

    /// <summary>Lets the end of each step begin the next one.</summary>
    public void ContatPlay()
    {
        foreach (var play in playList.SkipLast(1))
        {
            var ends = play.OnEnd;
            if (!ends.Contains(PlayNext)) ends.Add(PlayNext);
        }
    }

    public void Start()
    {
        ContatPlay();
        index = 0;
        if (playList.Count > 0) playList[0].Begin();
    }

    public void PlayNext()
    {
        index++;
        if (index < playList.Count) playList[index].Begin();
    }

    public void Continue() => PlayNext();
}
