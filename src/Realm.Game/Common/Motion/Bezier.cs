/*
 * Holds control points and the lines between neighbours, from which it works out places on the
 * curve. The editing methods pass through Change, which alters the points and then rebuilds the
 * lines. GetPoint reads only the lines, so a change made straight to the shared list has no effect
 * until CreateLine runs again.
 */
namespace Realm.Game.Common.Motion;

/// <summary>A curve through its first and last control point that leans toward those between.</summary>
public sealed class Bezier
{
    /// <summary>The caller's own list.</summary>
    public List<Vector3> m_Points = [];
    public List<Line> createdLine = [];

    public Bezier(List<Vector3> points)
    {
        if (points.Count < 2)
            throw new ArgumentException(LanguageManager.GetWord("Bezier_100"));
        CreateLine(points);
    }

    public void CreateLine(List<Vector3> points)
    {
        m_Points = points;
        // Three points give two lines, always in a new list.
        createdLine = [.. points.Zip(points.Skip(1), (from, to) => new Line(from, to))];
    }

    public void AddPoint(Vector3 point) => Change(() => m_Points.Add(point));

    public void AddPointAt(int index, Vector3 point)
    {
        // The count itself is refused too: with three points, 0 to 2 are allowed.
        if (index < 0 || index >= m_Points.Count)
            throw new ArgumentOutOfRangeException(LanguageManager.GetWord("Bezier_200"));
        Change(() => m_Points.Insert(index, point));
    }

    public void RemovePoint(Vector3 point)
    {
        // Comes before the search, so with two points even an unknown one throws.
        NeedThreePoints("Bezier_300");
        Change(() => m_Points.Remove(point));
    }

    public void RemovePointAt(int index)
    {
        NeedThreePoints("Bezier_400");
        Change(() => m_Points.RemoveAt(index));
    }

    public void UpdatePoint(int ListIndex, Vector3 point)
    {
        if (ListIndex < 0 || ListIndex >= m_Points.Count)
            throw new ArgumentException(LanguageManager.GetWord(ListIndex < 0 ? "Bezier_500" : "Bezier_600"));
        Change(() => m_Points[ListIndex] = point);
    }

    /// <summary>The point at a part of the way, 0 to 1.</summary>
    public Vector3 GetPoint(float t)
    {
        t = Math.Clamp(t, 0, 1);
        var lines = createdLine;
        // Each round builds a new list and leaves createdLine whole; four points start as three
        // lines and take two rounds.
        while (lines.Count > 1)
            lines = CaculateResoultLine(lines, t);
        return lines[0].GetPoint(t);
    }

    /// <summary>Joins the points at t of neighbouring lines: one line fewer.</summary>
    public List<Line> CaculateResoultLine(List<Line> Lines, float t) => [.. Lines.Zip(Lines.Skip(1), (one, next) => new Line(one.GetPoint(t), next.GetPoint(t)))];

    void NeedThreePoints(string word)
    {
        if (m_Points.Count < 3)
            throw new InvalidOperationException(LanguageManager.GetWord(word));
    }

    void Change(Action change)
    {
        change();
        CreateLine(m_Points);
    }
}
