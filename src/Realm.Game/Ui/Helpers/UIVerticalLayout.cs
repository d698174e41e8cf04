/*
 * Measures each child with its widgets and sets its local Y so that the children follow one
 * another down or up. Started prepares the layout, stacks once and switches the component off;
 * repositionNow switches it on again for a single LateStep. Reposition may also be called
 * directly, and it gathers the children afresh each time.
 */
namespace Realm.Game.Ui.Helpers;

/// <summary>Stacks its children in one column, each as tall as its own widgets are. A child named "bg" stays where it is.</summary>
public class UIVerticalLayout : Component
{
    public enum Direction { Down, Up }

    public Direction direction;
    public bool sorted;
    public bool hideInactive = true;
    public bool keepWithinPanel;
    /// <summary>Room around each child.</summary>
    public float padding;
    public Action? onReposition;
    [OwnState] public UIPanel? mPanel;
    [OwnState] public bool mInitDone, mReposition;
    [OwnState] public List<SceneObject> mChildren = [];

    /// <summary>Has the children laid out once, at the end of the frame.</summary>
    public bool repositionNow
    {
        set
        {
            if (!value) return;
            mReposition = true;
            Enabled = true;
        }
    }

    public List<SceneObject> children
    {
        get
        {
            // A filled list is reused until Reposition clears it, so children added in between are
            // not seen here.
            if (mChildren.Count > 0) return mChildren;
            foreach (var child in Owner.Children)
                if (child.Name != "bg" && (child.Active || !hideInactive)) mChildren.Add(child);
            if (sorted) Sort(mChildren);
            return mChildren;
        }
    }

    /// <summary>
    /// Names compare as text: "10" comes before "2".
    /// </summary>
    public static int SortByName(SceneObject a, SceneObject b) => string.Compare(a.Name, b.Name, StringComparison.CurrentCulture);

    public virtual void Sort(List<SceneObject> list) => list.StableSort(SortByName);

    public virtual void Reposition()
    {
        // Active but not started yet: Started will do the stacking, so the wish is only noted. An
        // inactive object gets no Started for now and is prepared right here.
        if (!mInitDone && Owner.ActiveInTree)
        {
            mReposition = true;
            return;
        }
        if (!mInitDone) Init();
        mReposition = false;
        // Must come before children is read, which would otherwise return the old list.
        mChildren.Clear();
        Stack(children);
        if (keepWithinPanel && mPanel.Alive())
        {
            mPanel.ConstrainTargetToBounds(Owner, immediate: true);
            // The children have moved, so the extent that the scroll view remembers no longer
            // holds.
            mPanel.Owner.Get<UIScrollView>()?.InvalidateBounds();
        }
        onReposition?.Invoke();
    }

    void Stack(List<SceneObject> list)
    {
        float way = 0;
        for (int i = 0; i < list.Count; i++)
        {
            var child = list[i];
            var bounds = UIWidget.Around(child, includeInactive: !hideInactive);
            // The bounds are in the child's own units; its scale turns them into those of the
            // column.
            float scale = child.LocalScale.Y, height = bounds.Height * scale, middle = bounds.Center.Y * scale;
            // Allows for an origin that is not in the middle: going down, a first child 40 tall
            // with its centre 5 above its origin gets Y -25 and so reaches from 0 to -40.
            float at = way + middle + height / 2 + (i == 0 ? 0 : padding);
            child.LocalPosition = child.LocalPosition with { Y = direction == Direction.Down ? -at : at };
            way += height + 2 * padding;
        }
    }

    protected override void Started()
    {
        Init();
        Reposition();
        Enabled = false;
    }

    public virtual void Init()
    {
        mInitDone = true;
        mPanel = UIPanel.Find(Owner);
    }

    protected override void LateStep()
    {
        if (mReposition) Reposition();
        // Off again until repositionNow asks, so an idle layout costs no steps.
        Enabled = false;
    }
}
