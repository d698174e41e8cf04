namespace Realm.Game.Common.Helpers;

/// <summary>
/// A curve from its first to its last control point, drawn towards those between. The list given is kept, so its owner
/// sees changes made here.
/// </summary>
public sealed class Bezier
{
    List<Vector3> m_Points = [];
    Vector3[] work = [];

    public Bezier(List<Vector3> points) => CreateLine(points);

    /// <summary>The lines from each control point to the next.</summary>
    public List<Line> createdLine => [.. m_Points.Zip(m_Points.Skip(1), (start, end) => new Line(start, end))];

    /// <summary>Makes it the curve of other control points.</summary>
    public void CreateLine(List<Vector3> points)
    {
        if (points.Count < 2) throw new ArgumentException(Word("Bezier_100"));
        m_Points = points;
    }

    public void AddPoint(Vector3 point) => m_Points.Add(point);

    /// <summary>Inserts before a point that there is; the end is <see cref="AddPoint"/>'s.</summary>
    public void AddPointAt(int index, Vector3 point)
    {
        if (index < 0 || index >= m_Points.Count) throw new ArgumentOutOfRangeException(nameof(index), Word("Bezier_200"));
        m_Points.Insert(index, point);
    }

    public void RemovePoint(Vector3 point)
    {
        if (m_Points.Count < 3) throw new InvalidOperationException(Word("Bezier_300"));
        m_Points.Remove(point);
    }

    public void RemovePointAt(int index)
    {
        if (m_Points.Count < 3) throw new InvalidOperationException(Word("Bezier_400"));
        m_Points.RemoveAt(index);
    }

    public void UpdatePoint(int ListIndex, Vector3 point)
    {
        if (ListIndex < 0) throw new ArgumentException(Word("Bezier_500"));
        if (ListIndex >= m_Points.Count) throw new ArgumentException(Word("Bezier_600"));
        m_Points[ListIndex] = point;
    }

    /// <summary>The point at t, from 0 at the start to 1 at the end.</summary>
    public Vector3 GetPoint(float t)
    {
        t = Math.Clamp(t, 0, 1);
        if (work.Length < m_Points.Count) work = new Vector3[m_Points.Count];
        m_Points.CopyTo(work);
        // Each round joins the points at t of neighbouring lines, until one is left.
        for (int left = m_Points.Count - 1; left > 0; left--)
            for (int i = 0; i < left; i++) work[i] += (work[i + 1] - work[i]) * t;
        return work[0];
    }

    /// <summary>One round of <see cref="GetPoint"/>, for who draws its lines: there is one fewer afterwards.</summary>
    public List<Line> CaculateResoultLine(List<Line> Lines, float t) =>
        [.. Lines.Zip(Lines.Skip(1), (line, next) => new Line(line.GetPoint(t), next.GetPoint(t)))];
}
