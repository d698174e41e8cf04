namespace Realm.Game.Common.Ui;

/// <summary>Called with an entry that is to be filled: the object, the number of what it shows, the first number, and an unused flag.</summary>
public delegate void ShowEntry(SceneObject item, int dataIndex, int minIndex, bool reposition);

/// <summary>
/// Fills a container with copies of a template, a few in each frame, so that a long list does not hold up a frame. Children
/// that are there already are used again.
/// </summary>
public sealed class GameObjectFrameLoader : Component
{
    [OwnState] public bool begin;
    [OwnState] public int index;
    public int minIndex, maxCount, pFrameNum;
    public SceneObject? parent, tempGo;
    public ShowEntry? oneOKCB;
    public Action? allOKCB;

    public GameObjectFrameLoader Build(SceneObject parent, SceneObject tempGo, int count, int minIndex, int pFrameNum = 1, ShowEntry? oneOKCB = null, Action? allOKCB = null)
    {
        Recycle();
        (this.parent, this.tempGo, maxCount, this.minIndex, this.pFrameNum, this.oneOKCB, this.allOKCB) = (parent, tempGo, count, minIndex, pFrameNum, oneOKCB, allOKCB);
        return this;
    }

    /// <summary>Makes the first frame's entries at once.</summary>
    /// <param name="disableCur">Hides what is there, so that nothing old shows between the new entries.</param>
    public GameObjectFrameLoader Boot(bool disableCur = false)
    {
        begin = true;
        index = 0;
        Enabled = true;
        if (disableCur)
            HideFrom(0);
        Make();
        return this;
    }

    public void Recycle()
    {
        begin = false;
        Enabled = false;
        oneOKCB = null;
        allOKCB = null;
    }

    protected override void Step() => Make();

    void Make()
    {
        if (!begin || !parent.Alive() || !tempGo.Alive())
            return;
        if (maxCount <= 0)
        {
            HideFrom(0);
            begin = false;
            return;
        }

        for (int made = 0; made < pFrameNum && index < maxCount; made++)
        {
            var item = parent.Child(index);
            if (item == null)
                UtilsHelper.AddChild(parent, item = tempGo.Clone(), true);
            else
                item.SetActive_EX(true);
            item.Name = (++index).ToString();
            try
            {
                oneOKCB?.Invoke(item, minIndex + index - 1, minIndex, true);
            }
            catch (Exception error)
            {
                Log.Exception(error, $"entry {index} of {parent}");
            }
            // The callback may have started the list anew.
            if (!begin)
                return;
        }
        if (index < maxCount)
            return;
        HideFrom(maxCount);
        begin = false;
        Enabled = false;
        allOKCB?.Invoke();
    }

    void HideFrom(int first)
    {
        for (int i = parent!.ChildCount - 1; i >= first; i--)
            parent.Child(i)!.SetActive_EX(false);
    }
}
