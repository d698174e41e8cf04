/*
 * Turns the XML files of the maps into one binary package. Job lists the inputs; when it runs,
 * Join has Read parse each file into a Map, lets Check compare the maps with the tables, and then
 * writes two lists, first the tiles and jumps of each map, then its scene, elements, transfers,
 * barriers and flights. A Map holds positions in hundredths, except jumps and barriers, which are
 * in tiles already. The order and width of the writes are the file format, so a change there must
 * match the reader.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Realm.Content.Building;

/// <summary>
/// The layout of all maps in one file, from one XML file for each map in the folder "maps". Lengths are hundredths of a world
/// unit from the lower left, as in the paintings; a tile is 20 wide.
/// </summary>
static partial class Maps
{
    const int Tile = 20;
    /// <summary>
    /// Bits that add up in one byte for each tile. Join writes these bytes as they are, so the
    /// values belong to the format.
    /// </summary>
    const byte Walk = 1, Alpha = 2, Safe = 8, Wall = 16, Stairs = 32, JumpDown = 64, Fall = 128;

    public static Job? Job(string source)
    {
        string folder = Path.Combine(source, "maps");
        if (!Directory.Exists(folder)) return null;
        // The sorted order is also the order of the maps in the package, so the same files give
        // the same bytes on any machine.
        string[] files = [.. Directory.GetFiles(folder, "*.xml").Order(StringComparer.Ordinal)];
        // The tables are inputs as well, because Check compares maps with them: a changed row can
        // make a map wrong.
        var tables = Tables.Job(source);
        return new("Xml/MapData", [.. files, .. tables.Inputs], () => [(".bytes", new FileData("xml/mapdata.bytes", Join(files, source)))]) { Note = tables.Note };
    }

    static byte[] Join(string[] files, string source)
    {
        var maps = new List<Map>();
        ContentException.ThrowAll(files, file =>
        {
            var map = Read(file);
            // Ids must be unique, as Check and the other maps' transfers find a map by its id.
            if (maps.Find(other => other.Id == map.Id) is { } other) throw new ContentException(file, 1, $"map {map.Id} is in {other.File} already");
            maps.Add(map);
        });
        // This throws on any fault, before a byte is written.
        Check(maps, source);
        var to = new GameWriter();
        to.Short(maps.Count);
        foreach (var map in maps)
        {
            to.Int(map.Id);
            to.Short(map.Rows);
            to.Short(map.Columns);
            to.Bytes(map.Tiles);
            to.Int(map.Jumps.Count);
            // Jumps are sorted by their packed starting tile, whatever their order in the XML. The
            // count of targets goes out as one byte.
            foreach (var (from, targets) in map.Jumps)
            {
                to.Int(from);
                to.Byte(targets.Count);
                foreach (int target in targets) to.Int(target);
            }
        }
        to.Short(maps.Count);
        foreach (var map in maps)
        {
            to.Int(map.Id);
            to.Text(map.Scene);
            foreach (int value in new[] { map.Id, map.Rows, map.Columns, map.Width / 2, map.Height / 2, map.Width, map.Height }) to.Int(value);
            to.Short(map.Elements.Count);
            foreach (var (id, kind, x, y, wave) in map.Elements)
            {
                // Each place is written twice, as a tile and in thousandths of a world unit: x
                // 250, y 90 becomes tile 12, 4 and then 2500, 900.
                foreach (int value in new[] { id, x / Tile, y / Tile, x * 10, y * 10, kind }) to.Int(value);
                to.Text("");
                to.Int(wave);
            }
            to.Short(map.Transfers.Count);
            foreach (var (id, x, y, target, targetX, targetY) in map.Transfers)
            {
                foreach (int value in new[] { id, x / Tile, y / Tile, x * 10, y * 10 }) to.Int(value);
                foreach (int value in new[] { target, targetX / Tile, targetY / Tile, targetX * 10, targetY * 10, 0, 0, 0, 0, 0 }) to.Int(value);
                to.Text("");
            }
            to.Short(map.Barriers.Count);
            foreach (var (group, x, low, high) in map.Barriers)
            {
                // The next wave begins in a circle that spans the way and lies wholly beyond the barrier, which then rises behind the player.
                int reach = (high - low) / 2 + 2, openX = x + 2 + reach, openY = (low + high) / 2;
                // With a barrier at column 30 and rows 4 to 9, reach is 4 and the centre is 36, 6.
                // The circle then covers columns 32 to 40 and rows 2 to 10. The last number, here
                // 6, is the count of tiles that the loop below writes, both ends included.
                foreach (int value in new[] { group, openX, openY, openX + reach, openY, x, low, x, high, high - low + 1 }) to.Int(value);
                for (int row = low; row <= high; row++)
                {
                    to.Int(x);
                    to.Int(row);
                }
            }
            to.Short(map.Flights.Count);
            foreach (var flight in map.Flights)
            {
                to.Byte(flight.Count);
                // Flights are written in tiles alone, without the finer position that elements and
                // transfers have.
                foreach (var (x, y, way) in flight)
                {
                    to.Int(x / Tile);
                    to.Int(y / Tile);
                    to.Byte(way);
                }
            }
        }
        return to.ToArray();
    }

    sealed record Map(string File, int Id, string Scene, int Width, int Height)
    {
        /// <summary>
        /// Division rounds down: a width of 1010 gives 50 columns, and nobody can stand on the last
        /// 10.
        /// </summary>
        public int Columns { get; } = Width / Tile;
        public int Rows { get; } = Height / Tile;
        /// <summary>
        /// Tiles lie column by column, from the bottom up: the index is column * Rows + row.
        /// </summary>
        public byte[] Tiles { get; } = new byte[Width / Tile * (Height / Tile)];
        public SortedDictionary<int, List<int>> Jumps { get; } = [];
        public List<(int Id, int Kind, int X, int Y, int Wave)> Elements { get; } = [];
        /// <summary>Ways that are jumped from place to place, each place with how one gets there.</summary>
        public List<List<(int X, int Y, int Way)>> Flights { get; } = [];
        public List<(int Id, int X, int Y, int Target, int TargetX, int TargetY)> Transfers { get; } = [];
        public List<(int Group, int X, int Low, int High)> Barriers { get; } = [];

        /// <summary>
        /// The test for negative numbers must come before the division, which rounds towards zero:
        /// -5 / 20 is 0 and would pass as the first column. A wall bars a tile even if it is also
        /// ground.
        /// </summary>
        public bool CanStand(int x, int y) => x >= 0 && y >= 0 && x / Tile < Columns && y / Tile < Rows && (Tiles[x / Tile * Rows + y / Tile] & (Walk | Wall)) == Walk;
    }

    static Map Read(string file)
    {
        XElement root;
        try { root = XDocument.Load(file, LoadOptions.SetLineInfo).Root!; }
        catch (XmlException error) { throw new ContentException(file, error.LineNumber, error.Message); }
        int id = Number(root, "id");
        string scene = root.Attribute("scene")?.Value ?? id.ToString(CultureInfo.InvariantCulture);
        var map = new Map(file, id, scene, Number(root, "width"), Number(root, "height"));
        // The whole map is laid out before anyone's footing is tested, so an npc may stand in the
        // file ahead of its ground.
        ContentException.ThrowAll(root.Elements(), element => Add(map, element));
        // A zone says something of the ground; where there is none, a mark alone would make the sky walkable.
        foreach (ref byte tile in map.Tiles.AsSpan())
            if ((tile & ~(Safe | Alpha)) == 0) tile = 0;
        foreach (var (element, kind, x, y, _) in map.Elements) Stand(kind == 4 ? "npc" : kind == 5 ? "monster" : "point", element, x, y);
        // Just the near end is tested here. The far end may lie on another map, so Check looks at
        // it when all maps are read.
        foreach (var (way, x, y, _, _, _) in map.Transfers) Stand("transfer", way, x, y);
        // Unpacks the tiles that "jump" packed below: 786436 is column 12, row 4. Times Tile, that
        // is the tile's lower left corner, which is enough for CanStand.
        foreach (var (from, targets) in map.Jumps)
            foreach (int tile in targets.Prepend(from)) Stand("jump", 0, (tile >> 16) * Tile, (tile & 65535) * Tile);
        foreach (var flight in map.Flights)
            foreach (var (x, y, _) in flight) Stand("flight", 0, x, y);
        return map;

        void Stand(string who, int id, int x, int y)
        {
            if (!map.CanStand(x, y))
                throw new ContentException(file, 1, $"{who} {id} at {x} {y} does not stand on the ground");
        }

        // The default stands in for a missing attribute, not for a bad one: text that is no number
        // is a fault either way. Negative numbers pass, so callers test the range.
        int Number(XElement element, string name, int? missing = null)
        {
            string? text = element.Attribute(name)?.Value;
            if (text == null && missing is { } value) return value;
            return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number
                : throw Fault(element, text == null ? $"needs {name}" : $"{name}=\"{text}\" is no number");
        }

        // Gives the exception back instead of throwing it, so that it fits into a throw
        // expression. The line is known because Read loads with SetLineInfo.
        ContentException Fault(XElement element, string fault) =>
            new(file, ((IXmlLineInfo)element).LineNumber, $"<{element.Name.LocalName}> {fault}");

        void Add(Map to, XElement element)
        {
            string kind = element.Name.LocalName;
            // A flag other than 0 marks an area of tiles; 0 sends the element on to the flights
            // and single places below.
            byte flag = kind switch
            {
                "ground" => Walk, "safe" => Safe, "hidden" => Alpha, "wall" => Wall,
                "stairs" => Stairs | Walk, "ledge" => JumpDown | Walk, "gap" => Fall, _ => 0,
            };
            if (flag != 0)
            {
                // From low to high, and over the whole width unless it says otherwise.
                // Whatever lay under a gap is gone: no path leads over it. What one can stand on closes it again.
                byte kept = kind == "gap" ? Alpha : (flag & Walk) != 0 ? (byte)(byte.MaxValue & ~Fall) : byte.MaxValue;
                // The near edge rounds down and the far edge up, so a tile that is partly covered
                // counts: left 30 to right 50 fills columns 1 and 2. Far edges beyond the map are
                // cut off.
                for (int x = Number(element, "left", 0) / Tile; x < Math.Min(to.Columns, (Number(element, "right", to.Width) + Tile - 1) / Tile); x++)
                    for (int y = Number(element, "low", 0) / Tile; y < Math.Min(to.Rows, (Number(element, "high", to.Height) + Tile - 1) / Tile); y++)
                        to.Tiles[x * to.Rows + y] = (byte)(to.Tiles[x * to.Rows + y] & kept | flag);
                return;
            }
            if (kind == "flight")
            {
                // The first place is where one stands; from one to the next it is a leap.
                List<(int, int, int)> places = [];
                // The first place gets 0, even if it names a way; later ones get 2 unless they say
                // otherwise.
                foreach (var place in element.Elements("to")) places.Add((Number(place, "x"), Number(place, "y"), places.Count == 0 ? 0 : Number(place, "way", 2)));
                if (places.Count < 2) throw Fault(element, "needs at least two places");
                if (places.Exists(place => place.Item1 < 0 || place.Item1 >= to.Width || place.Item2 < 0 || place.Item2 >= to.Height)) throw Fault(element, "leaves the map");
                to.Flights.Add(places);
                // Each flight is stored a second time for the way back. Its leaps are all 2: ways
                // 0, 3, 2 going out become 0, 2, 2 coming home.
                to.Flights.Add([.. Enumerable.Reverse(places).Select((place, i) => (place.Item1, place.Item2, i == 0 ? 0 : 2))]);
                return;
            }
            // From here on each element needs an x, even a barrier, whose y is not used.
            int atX = Number(element, "x"), atY = Number(element, "y", 0);
            if (atX < 0 || atX >= to.Width || atY < 0 || atY >= to.Height) throw Fault(element, "lies outside the map");
            switch (kind)
            {
                // The first three places have fixed ids and kinds, and an id in the XML is not
                // read. Kinds 4 and 5 are the Npc and Monster that Check looks for.
                case "born": to.Elements.Add((1, 3, atX, atY, 0)); break;
                case "start": to.Elements.Add((10000, 1, atX, atY, 0)); break;
                case "end": to.Elements.Add((10001, 1, atX, atY, 0)); break;
                case "npc": to.Elements.Add((Number(element, "id"), 4, atX, atY, 0)); break;
                case "monster": to.Elements.Add((Number(element, "id"), 5, atX, atY, Number(element, "wave", 0))); break;
                case "trap": to.Elements.Add((Number(element, "id"), 0, atX, atY, 0)); break;
                case "transfer":
                    to.Transfers.Add((Number(element, "id"), atX, atY, Number(element, "to"), Number(element, "tox"), Number(element, "toy")));
                    break;
                case "barrier":
                    // Low and high become rows, and both belong to the barrier: 80 to 180 is rows
                    // 4 to 9.
                    to.Barriers.Add((Number(element, "wave"), atX / Tile, Number(element, "low") / Tile, Number(element, "high") / Tile));
                    break;
                case "jump":
                    // Column and row share one number, the column in the upper 16 bits. Jumps from
                    // the same tile gather in one list, in file order.
                    int from = atX / Tile << 16 | atY / Tile;
                    if (!to.Jumps.TryGetValue(from, out var targets)) to.Jumps[from] = targets = [];
                    targets.Add(Number(element, "tox") / Tile << 16 | Number(element, "toy") / Tile);
                    break;
                default: throw Fault(element, "means nothing on a map");
            }
        }
    }
}
