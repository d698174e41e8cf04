namespace Realm.Game.Scene.Map;

// One search. Among equal scores the order of opening decides, so the heap's rules and the order of the neighbours are part of
// every path that comes out. Tiles are named by their place in the grid.
public sealed partial class Astar
{
    /// <summary>What the latest search knows of a tile: which one that was, from where it came, how and at what cost.</summary>
    struct Visit
    {
        public int Search, From, Cost;
        public byte Way;
    }

    // What is open, best first.
    (int Score, int Tile)[] openList = new (int, int)[1024];
    int openCount;
    Visit[] visits = [];        // by tile
    int search;
    readonly List<int> chain = [];

    public void reset()
    {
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

    /// <summary>Looks from tile to tile until the end is the best that is left.</summary>
    bool Search(int start, int end)
    {
        var (free, stride) = (grid!.Free, grid.Stride);
        int endColumn = end / stride, endRow = end % stride;
        bool links = grid.jumpTiles != null || grid.flyNodes != null;
        visits[start] = new() { Search = search, From = start };
        openNode(0, start);
        while (openCount > 0)
        {
            int tile = closeNode();
            if (tile == end) return true;
            int column = tile / stride, row = tile % stride, cost = visits[tile].Cost;
            if (links) OpenLinks(tile, column - 1, row - 1, end);

            // What lies nearer to the end by columns or rows; each step changes these by one.
            int away = Math.Abs(endColumn - column) + Math.Abs(endRow - row);
            int toRight = endColumn > column ? -1 : 1, toLeft = endColumn < column ? -1 : 1;
            int toAbove = endRow > row ? -1 : 1, toBelow = endRow < row ? -1 : 1;
            bool right = Open(tile + stride, COST_STRAIGHT, away + toRight), left = Open(tile - stride, COST_STRAIGHT, away + toLeft);
            bool below = Open(tile - 1, COST_STRAIGHT, away + toBelow), above = Open(tile + 1, COST_STRAIGHT, away + toAbove);
            if (right || below) Open(tile + stride - 1, COST_DIAGONAL, away + toRight + toBelow);
            if (left || below) Open(tile - stride - 1, COST_DIAGONAL, away + toLeft + toBelow);
            if (left || above) Open(tile - stride + 1, COST_DIAGONAL, away + toLeft + toAbove);
            if (right || above) Open(tile + stride + 1, COST_DIAGONAL, away + toRight + toAbove);

            bool Open(int near, int step, int left)
            {
                if (!free[near]) return false;
                ref var visit = ref visits[near];
                if (visit.Search == search)
                {
                    // Offered by a link a moment ago: walking there is as good.
                    if (links && visit.From == tile) visit.Way = RunVO.Walk;
                    return true;
                }
                visit = new() { Search = search, From = tile, Cost = cost + step };
                openNode(cost + step + COST_STRAIGHT * left, near);
                return true;
            }
        }
        return false;
    }

    /// <summary>Flights and jumps that begin on a tile come before its neighbours. They cost no more than a step.</summary>
    void OpenLinks(int tile, int x, int y, int end)
    {
        if (grid!.GetNearFlyNode(x, y) is { } flights)
            foreach (uint key in flights) Open(key, RunVO.Fly);
        if (grid.GetNearJumpNode(x, y) is { } jumps)
            foreach (uint key in jumps) Open(key, (int)(key & 65535) > y ? RunVO.JumpUp : RunVO.JumpDown);

        void Open(uint key, byte way)
        {
            int toX = (int)(key >> 16), toY = (int)(key & 65535);
            if (!grid.Holds(toX, toY)) return;
            int near = grid.At(toX, toY);
            if (!grid.Free[near]) return;
            if (visits[near].Search == search)
            {
                if (visits[near].From == tile && near != tile) visits[near].Way = way;
                return;
            }
            int cost = visits[tile].Cost + (toX == x || toY == y ? COST_STRAIGHT : COST_DIAGONAL);
            visits[near] = new() { Search = search, From = tile, Cost = cost, Way = way };
            int left = Math.Abs(end / grid.Stride - 1 - toX) + Math.Abs(end % grid.Stride - 1 - toY);
            openNode(cost + COST_STRAIGHT * left, near);
        }
    }

    /// <summary>Puts a tile onto the heap; it never passes one of equal score.</summary>
    void openNode(int score, int tile)
    {
        if (openCount == openList.Length) Array.Resize(ref openList, openCount * 2);
        var heap = openList;
        int at = ++openCount;
        while (at > 1 && score < heap[at / 2 - 1].Score)
        {
            heap[at - 1] = heap[at / 2 - 1];
            at /= 2;
        }
        heap[at - 1] = (score, tile);
    }

    /// <summary>Takes the best tile off the heap; of two equal ones the left one moves up.</summary>
    int closeNode()
    {
        var heap = openList;
        int best = heap[0].Tile, count = --openCount;
        if (count == 0) return best;
        var moved = heap[count];
        int at = 1;
        while (true)
        {
            int child = at * 2, next = at, score = moved.Score;
            if (child <= count && heap[child - 1].Score < score) (next, score) = (child, heap[child - 1].Score);
            if (child + 1 <= count && heap[child].Score < score) next = child + 1;
            if (next == at) break;
            heap[at - 1] = heap[next - 1];
            at = next;
        }
        heap[at - 1] = moved;
        return best;
    }

    /// <summary>Follows the fathers back from the end.</summary>
    List<RunVO> getPath(int start, int end, bool pathOptimize)
    {
        chain.Clear();
        for (int tile = end; tile != start; tile = visits[tile].From) chain.Add(tile);
        chain.Add(start);
        chain.Reverse();
        var path = new List<RunVO>();
        if (!pathOptimize)
        {
            foreach (int tile in chain) path.Add(StepTo(tile));
            return path;
        }

        int last = CalcRealCutLen(chain, cut) - 1;
        path.Add(StepTo(chain[0]));
        if (last < 1)
        {
            path.Add(StepTo(chain[^1]));
            return path;
        }
        for (int at = 0; at < last;)
        {
            // Only walks can be joined: a jump or a flight in between is the only way there.
            int far = at + 1;
            while (far < last && visits[chain[far]].Way == RunVO.Walk && visits[chain[far + 1]].Way == RunVO.Walk) far++;
            while (far > at + 1 && !Sees(chain[at], chain[far])) far--;
            path.Add(StepTo(chain[far]));
            at = far;
        }
        return path;

        bool Sees(int from, int to) =>
            pathCheck(from / grid!.Stride - 1, from % grid.Stride - 1, to / grid.Stride - 1, to % grid.Stride - 1);
    }

    RunVO StepTo(int tile)
    {
        var step = ObjectPoolMgr.get<RunVO>();
        step.Init(tile / grid!.Stride - 1, tile % grid.Stride - 1, visits[tile].Way);
        return step;
    }

    /// <summary>How much of a way stays when it ends before its end; only steps along one row are left out.</summary>
    int CalcRealCutLen(List<int> tempArr, int cut)
    {
        int count = tempArr.Count, stride = grid!.Stride;
        if (cut < 1 || cut + 1 >= count) return count;
        int left = 0;
        while (left < cut && Math.Abs(tempArr[count - left - 1] - tempArr[count - left - 2]) is var way && (way == 0 || way == stride)) left++;
        return count - left;
    }
}
