namespace Realm.Game.Scene.Map;

// The parts of a search. Among equal scores the order of opening decides, so the heap's rules and the order of the neighbours
// are part of every path that comes out.
public sealed partial class Astar
{
    // What is open, best first: a heap of ids, which count up as tiles are opened.
    int[] openList = new int[256];
    int openCount, openId = -1;
    // By id.
    int[] xList = new int[256], yList = new int[256], fatherList = new int[256], costList = new int[256], scoreList = new int[256];
    // By tile: twice the number of the search that opened it last, and one more once it is closed.
    int[] marks = [];
    int search;
    readonly List<Node> around = [];
    readonly List<Node> chain = [];

    public void reset()
    {
        openId = -1;
        openCount = 0;
        search++;
    }

    /// <summary>The free tile in the column of a point that is nearest to it, the lower one of two.</summary>
    public Node? checkUpOrDownNode(Vector2 pt, int vertical)
    {
        int x = (int)pt.X, y = (int)pt.Y;
        if (grid!.getNode(x, y) is { } here) return here;
        for (int away = 1; away <= vertical; away++)
            if ((grid.getNode(x, y - away) ?? grid.getNode(x, y + away)) is { } near) return near;
        return null;
    }

    public bool isOpen(int row, int column) => marks[column * grid!.tileRow + row] == search * 2;
    public bool isClosed(int row, int column) => marks[column * grid!.tileRow + row] == search * 2 + 1;

    public void openNode(int row, int column, int score, int cost, int fatherNode)
    {
        openId++;
        if (openId == xList.Length)
        {
            int size = openId * 2;
            Array.Resize(ref openList, size);
            Array.Resize(ref xList, size);
            Array.Resize(ref yList, size);
            Array.Resize(ref fatherList, size);
            Array.Resize(ref costList, size);
            Array.Resize(ref scoreList, size);
        }
        (xList[openId], yList[openId], fatherList[openId], costList[openId], scoreList[openId]) = (column, row, fatherNode, cost, score);
        marks[column * grid!.tileRow + row] = search * 2;
        openList[openCount++] = openId;
        aheadNode(openCount);
    }

    /// <summary>Takes the best tile, which this is, off the heap.</summary>
    public void closeNode(int row, int column)
    {
        marks[column * grid!.tileRow + row] = search * 2 + 1;
        openCount--;
        if (openCount < 1) return;
        openList[0] = openList[openCount];
        backNode();
    }

    /// <summary>Moves an entry up past those that are worse; positions count from 1.</summary>
    public void aheadNode(int index)
    {
        int id = openList[index - 1], score = scoreList[id];
        while (index > 1 && score < scoreList[openList[index / 2 - 1]])
        {
            openList[index - 1] = openList[index / 2 - 1];
            index /= 2;
        }
        openList[index - 1] = id;
    }

    /// <summary>Moves the first entry down past those that are better.</summary>
    public void backNode()
    {
        int index = 1, id = openList[0], score = scoreList[id];
        while (true)
        {
            int best = index, bestScore = score, child = index * 2;
            if (child <= openCount && getScore(child) < bestScore) (best, bestScore) = (child, getScore(child));
            if (child + 1 <= openCount && getScore(child + 1) < bestScore) best = child + 1;
            if (best == index) break;
            openList[index - 1] = openList[best - 1];
            index = best;
        }
        openList[index - 1] = id;
    }

    public int getScore(int index) => scoreList[openList[index - 1]];

    /// <summary>Where one can go from a tile, each with its way of moving. The list is the searcher's own.</summary>
    public List<Node> getArounds(int column, int row)
    {
        around.Clear();
        if (grid!.flyNodes != null && grid.GetNearFlyNode(column, row) is { } flights)
            foreach (uint key in flights) Offer((int)(key >> 16), (int)(key & 65535), RunVO.Fly);
        if (grid.GetNearJumpNode(column, row) is { } jumps)
            foreach (uint key in jumps)
                Offer((int)(key >> 16), (int)(key & 65535), (int)(key & 65535) > row ? RunVO.JumpUp : RunVO.JumpDown);

        bool right = Offer(column + 1, row, RunVO.Walk), left = Offer(column - 1, row, RunVO.Walk);
        bool below = Offer(column, row - 1, RunVO.Walk), above = Offer(column, row + 1, RunVO.Walk);
        if (right || below) Offer(column + 1, row - 1, RunVO.Walk);
        if (left || below) Offer(column - 1, row - 1, RunVO.Walk);
        if (left || above) Offer(column - 1, row + 1, RunVO.Walk);
        if (right || above) Offer(column + 1, row + 1, RunVO.Walk);
        return around;
    }

    /// <summary>Adds a tile that is new to this search. Answers whether it is free, new or not.</summary>
    bool Offer(int x, int y, byte moveType)
    {
        if (grid!.getNode(x, y) is not { } node) return false;
        if (marks[x * grid.tileRow + y] >> 1 == search) return true;
        node.State = moveType;
        around.Add(node);
        return true;
    }

    /// <summary>Follows the fathers back from the end.</summary>
    public List<RunVO> getPath(int startX, int startY, int currId, bool pathOptimize)
    {
        chain.Clear();
        for (int id = currId; ; id = fatherList[id])
        {
            chain.Add(grid!.Cell(xList[id], yList[id])!);
            if (xList[id] == startX && yList[id] == startY) break;
        }
        chain.Reverse();
        var path = new List<RunVO>();
        if (!pathOptimize)
        {
            foreach (var node in chain) path.Add(node.RunData);
            return path;
        }

        int last = CalcRealCutLen(chain, cut) - 1;
        path.Add(chain[0].RunData);
        if (last < 1)
        {
            path.Add(chain[^1].RunData);
            return path;
        }
        for (int at = 0; at < last;)
        {
            // Only walks can be joined: a jump or a flight in between is the only way there.
            int far = at + 1;
            while (far < last && chain[far].State == RunVO.Walk && chain[far + 1].State == RunVO.Walk) far++;
            while (far > at + 1 && !pathCheck(chain[at].x, chain[at].y, chain[far].x, chain[far].y)) far--;
            path.Add(chain[far].RunData);
            at = far;
        }
        return path;
    }

    /// <summary>How much of a way stays when it ends before its end; only steps along one row are left out.</summary>
    public int CalcRealCutLen(List<Node> tempArr, int cut)
    {
        int count = tempArr.Count;
        if (cut < 1 || cut + 1 >= count) return count;
        int left = 0;
        while (left < cut && tempArr[count - left - 1] is var to && tempArr[count - left - 2] is var from
            && to.y == from.y && Math.Abs(to.x - from.x) <= 1) left++;
        return count - left;
    }
}
