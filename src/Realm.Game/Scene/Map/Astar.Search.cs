using System.Runtime.CompilerServices;

namespace Realm.Game.Scene.Map;

// One search. Among equal scores the order of opening decides, so the heap's rules and the order of the neighbours are part of
// every path that comes out. Tiles are named by their place in the grid.
public sealed partial class Astar
{
    // What the search knows of a tile: nobody can walk there, nobody has been there yet, or that and the way of moving there.
    const byte Untouched = 1, Reached = 2;

    // What is open, best first.
    (int Score, int Tile)[] openList = new (int, int)[4096];
    int openCount;
    byte[] states = [];                         // by tile
    (int From, int Cost)[] visits = [];         // by tile; of those that are reached
    readonly List<int> chain = [];

    public void reset()
    {
        openCount = 0;
        grid?.Free.CopyTo(states, 0);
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

    /// <summary>Looks from tile to tile until the end is the best that is left. Compiled at its best at once: few searches are run, and each goes round thousands of times.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    bool Search(int start, int end)
    {
        var (states, visits, shift) = (this.states, this.visits, grid!.Shift);
        int stride = 1 << shift, endColumn = end >> shift, endRow = end & stride - 1;
        bool links = grid.jumpTiles != null || grid.flyNodes != null;
        states[start] = Reached;
        visits[start] = (start, 0);
        openNode(0, start);
        while (openCount > 0)
        {
            int tile = closeNode();
            if (tile == end) return true;
            int column = tile >> shift, row = tile & stride - 1, cost = visits[tile].Cost;
            if (links) OpenLinks(tile, column - 1, row - 1, end);

            // What lies nearer to the end by columns or rows; each step changes these by one.
            int straight = cost + COST_STRAIGHT, diagonal = cost + COST_DIAGONAL;
            int away = COST_STRAIGHT * (Math.Abs(endColumn - column) + Math.Abs(endRow - row));
            int toRight = endColumn > column ? -COST_STRAIGHT : COST_STRAIGHT, toLeft = endColumn < column ? -COST_STRAIGHT : COST_STRAIGHT;
            int toAbove = endRow > row ? -COST_STRAIGHT : COST_STRAIGHT, toBelow = endRow < row ? -COST_STRAIGHT : COST_STRAIGHT;
            int right = states[tile + stride], left = states[tile - stride], below = states[tile - 1], above = states[tile + 1];
            if (right == Untouched) Open(tile + stride, tile, straight, away + toRight);
            if (left == Untouched) Open(tile - stride, tile, straight, away + toLeft);
            if (below == Untouched) Open(tile - 1, tile, straight, away + toBelow);
            if (above == Untouched) Open(tile + 1, tile, straight, away + toAbove);
            if ((right | below) != 0 && states[tile + stride - 1] == Untouched) Open(tile + stride - 1, tile, diagonal, away + toRight + toBelow);
            if ((left | below) != 0 && states[tile - stride - 1] == Untouched) Open(tile - stride - 1, tile, diagonal, away + toLeft + toBelow);
            if ((left | above) != 0 && states[tile - stride + 1] == Untouched) Open(tile - stride + 1, tile, diagonal, away + toLeft + toAbove);
            if ((right | above) != 0 && states[tile + stride + 1] == Untouched) Open(tile + stride + 1, tile, diagonal, away + toRight + toAbove);
        }
        return false;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void Open(int near, int from, int cost, int left, byte way = RunVO.Walk)
    {
        states[near] = (byte)(Reached + way);
        visits[near] = (from, cost);
        openNode(cost + left, near);
    }

    /// <summary>Flights and jumps that begin on a tile come before its neighbours. They cost no more than a step.</summary>
    void OpenLinks(int tile, int x, int y, int end)
    {
        if (grid!.GetNearFlyNode(x, y) is { } flights)
            foreach (uint key in flights) Follow(key, RunVO.Fly);
        if (grid.GetNearJumpNode(x, y) is { } jumps)
            foreach (uint key in jumps) Follow(key, (int)(key & 65535) > y ? RunVO.JumpUp : RunVO.JumpDown);

        void Follow(uint key, byte way)
        {
            int toX = (int)(key >> 16), toY = (int)(key & 65535);
            if (!grid.Holds(toX, toY)) return;
            int near = grid.At(toX, toY);
            if (states[near] == 0) return;
            if (Steps(x, y, toX, toY)) way = RunVO.Walk;
            if (states[near] != Untouched)
            {
                if (visits[near].From == tile && near != tile) states[near] = (byte)(Reached + way);
                return;
            }
            int cost = visits[tile].Cost + (toX == x || toY == y ? COST_STRAIGHT : COST_DIAGONAL);
            var (endX, endY) = grid.Tile(end);
            Open(near, tile, cost, COST_STRAIGHT * (Math.Abs(endX - toX) + Math.Abs(endY - toY)), way);
        }
    }

    /// <summary>Whether one can also walk there: a step beats whatever link leads to the same tile.</summary>
    bool Steps(int x, int y, int toX, int toY) =>
        Math.Abs(toX - x) <= 1 && Math.Abs(toY - y) <= 1 && (toX == x || toY == y || grid!.Free[grid.At(toX, y)] != 0 || grid.Free[grid.At(x, toY)] != 0);

    /// <summary>Puts a tile onto the heap; it never passes one of equal score.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void openNode(int score, int tile)
    {
        if (openCount == openList.Length) Array.Resize(ref openList, openCount * 2);
        var heap = openList;
        int at = openCount++;
        while (at > 0)
        {
            int above = (at - 1) / 2;
            if (score >= heap[above].Score) break;
            heap[at] = heap[above];
            at = above;
        }
        heap[at] = (score, tile);
    }

    /// <summary>Takes the best tile off the heap; of two equal ones the left one moves up.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    int closeNode()
    {
        var heap = openList;
        int best = heap[0].Tile, last = --openCount, at = 0;
        var moved = heap[last];
        // Nothing is worse than an empty place, so the one beside the last needs no test.
        heap[last].Score = int.MaxValue;
        for (int child = 1; child < last; child = at * 2 + 1)
        {
            // A sum and no choice: which of two is better cannot be foreseen, and a wrong guess costs more than the rest.
            child += heap[child + 1].Score < heap[child].Score ? 1 : 0;
            if (heap[child].Score >= moved.Score) break;
            heap[at] = heap[child];
            at = child;
        }
        heap[at] = moved;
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
            while (far < last && WayTo(chain[far]) == RunVO.Walk && WayTo(chain[far + 1]) == RunVO.Walk) far++;
            while (far > at + 1 && !Sees(chain[at], chain[far])) far--;
            path.Add(StepTo(chain[far]));
            at = far;
        }
        return path;

        bool Sees(int from, int to)
        {
            var (x1, y1) = grid!.Tile(from);
            var (x2, y2) = grid.Tile(to);
            return pathCheck(x1, y1, x2, y2);
        }
    }

    byte WayTo(int tile) => (byte)(states[tile] - Reached);

    RunVO StepTo(int tile)
    {
        var step = ObjectPoolMgr.get<RunVO>();
        var (x, y) = grid!.Tile(tile);
        step.Init(x, y, WayTo(tile));
        return step;
    }

    /// <summary>How much of a way stays when it ends before its end; only steps along one row are left out.</summary>
    int CalcRealCutLen(List<int> tempArr, int cut)
    {
        int count = tempArr.Count, stride = 1 << grid!.Shift;
        if (cut < 1 || cut + 1 >= count) return count;
        int left = 0;
        while (left < cut && Math.Abs(tempArr[count - left - 1] - tempArr[count - left - 2]) is var way && (way == 0 || way == stride)) left++;
        return count - left;
    }
}
