namespace Realm.Game.Ui;

// Which window lies over which: each takes the next place of its layer, and its panels a hundred depths that belong to this place.
public static partial class ViewManager
{
    public const int DepthsOfWindow = 100;

    const float PlaceStep = 0.01f;

    /// <summary>The z of the last window on each layer.</summary>
    static readonly float[] layerZ = new float[(int)ViewLayer.NoneLayer];
    static readonly List<UIPanel> panels = [];

    static ViewManager() => ResetPlaces();

    static void ResetPlaces()
    {
        for (int layer = 0; layer < layerZ.Length; layer++) layerZ[layer] = layerZ.Length - layer;
    }

    /// <summary>Puts a window on the list and in front of its layer, also when it was open.</summary>
    public static void AddView(IView view)
    {
        bool known = openViewList.Contains(view);
        if (known && view is MainView) return;
        bool sorted = view.layerType != ViewLayer.NoneLayer && view.gameObject != null;
        if (sorted)
        {
            SetViewZ(view);
            SetDepth(view);
        }
        if (!known) openViewList.Add(view);
        if (!sorted) return;
        float z = view.gameObject!.Position.Z;
        if (z - MathF.Floor(z) < 0.1f) resetAllDepth();
    }

    public static void SetViewZ(IView view)
    {
        if (view.layerType == ViewLayer.NoneLayer || view.gameObject is not { } window) return;
        window.Position = window.Position with { Z = layerZ[(int)view.layerType] -= PlaceStep };
    }

    /// <summary>Gives the panels of a window their depths, in the order in which they lie now.</summary>
    public static void SetDepth(IView view)
    {
        if (view.gameObject is not { } window) return;
        float z = window.Position.Z, floor = MathF.Floor(z);
        // Places are hundredths: rounding keeps sums of them from slipping into the band below.
        int depth = (int)MathF.Round((10 - z) * 100) * DepthsOfWindow;
        panels.Clear();
        window.AllBelow(includeInactive: true, panels);
        panels.StableSort(static (a, b) => a.depth.CompareTo(b.depth));
        foreach (var panel in panels)
            if (panel.Owner.Position.Z is var at && at >= floor && at < floor + 1) panel.depth = depth++;
        panels.Clear();
    }

    /// <summary>Numbers all windows anew, in the order in which they lie.</summary>
    public static void resetAllDepth()
    {
        ResetPlaces();
        var sorted = openViewList.OrderByDescending(static view => view.gameObject?.Position.Z ?? float.MaxValue).ToArray();
        openViewList.Clear();
        openViewList.AddRange(sorted);
        foreach (var view in sorted)
        {
            if (view.layerType == ViewLayer.NoneLayer) continue;
            SetViewZ(view);
            SetDepth(view);
        }
    }
}
