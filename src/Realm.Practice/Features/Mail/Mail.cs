namespace Realm.Practice.Features;

/// <summary>Each hero's mail box. Other features call <see cref="Send(Hero, string, string, IEnumerable{Goods})"/>.</summary>
public sealed class Mail : PracticeFeature
{
    public static class Refused
    {
        public const ushort NoSuchMail = 41201, NothingToTake = 41202, TakeItFirst = 41203;
    }

    public const byte Plain = 1, Flowers = 2, FromGuild = 3;

    /// <summary>Beyond this the oldest letters go, but never one that still holds goods.</summary>
    public const int Room = 100;

    const byte NoGoods = 0, HoldsGoods = 1, Emptied = 2;

    sealed class Letter
    {
        public uint Id { get; set; }
        public byte Sort { get; set; }
        public uint Sent { get; set; }
        public string Title { get; set; } = "";
        public string Text { get; set; } = "";
        public List<Goods> Goods { get; set; } = [];
        public bool Read { get; set; }
        public bool Taken { get; set; }

        public byte Attachment() => Goods.Count == 0 ? NoGoods : Taken ? Emptied : HoldsGoods;
        public byte Status() => Read ? (byte)0 : (byte)1;
    }

    sealed class Box
    {
        public uint LastId { get; set; }
        public List<Letter> Letters { get; set; } = [];
    }

    protected override void Register()
    {
        On<Request_12_1>((hero, _) => SendList(hero, hero.State<Box>().Letters));
        On<Request_12_2>(Open);
        On<Request_12_3>(Delete);
        On<Request_12_4>(Take);
        Order("mail [GOODS COUNT ...]", "sends a letter, with goods if any are named", SendByOrder);
    }

    /// <summary>Posts a letter, also to a hero who is away. Its goods wait in it until they are taken.</summary>
    /// <param name="text">Up to four paragraphs, parted by "|". Links work from the second on: "[url=openview#226]…[/url]".</param>
    public void Send(Hero hero, string title, string text, params IEnumerable<Goods> goods) => Send(hero, Plain, title, text, goods);

    public void Send(Hero hero, byte sort, string title, string text, params IEnumerable<Goods> goods)
    {
        List<Goods> enclosed = [.. goods.Where(one => one.Count > 0).Select(one => one with { Stack = null })];
        if (enclosed.Find(one => !Money.Is(one.Id) && one.Id != Goods.Experience && !Rules.HasGoods(one.Id)) is { } unknown)
            throw new ArgumentException($"There are no goods {unknown.Id}.");
        if (hero.IsWanderer) return;
        var box = hero.State<Box>();
        if (box.Letters.Count >= Room && box.Letters.Find(old => old.Attachment() != HoldsGoods) is { } oldest) box.Letters.Remove(oldest);
        var letter = new Letter { Id = ++box.LastId, Sort = sort, Sent = World.Timestamp, Title = title, Text = text, Goods = enclosed };
        box.Letters.Add(letter);
        // The notice only counts; the letter comes as a list, which the client adds to its own.
        SendList(hero, [letter]);
        hero.Send(Reply_12.write_12_6(ResultCodes.Done, Unread(one => one.Sort != FromGuild), Unread(one => one.Sort == FromGuild)));

        byte Unread(Predicate<Letter> kind) => Counted(box.Letters.Count(one => !one.Read && kind(one)));
    }

    /// <summary>Gives the goods, or posts them where the bag has no room or nobody is there to see it.</summary>
    public void GiveOrSend(Hero hero, string title, string text, params IReadOnlyList<Goods> goods)
    {
        if (hero.Session == null || hero.Goods.Give(goods) != ResultCodes.Done) Send(hero, title, text, goods);
    }

    /// <summary>A hero's name for a text: none of its letters is read as markup or ends the paragraph.</summary>
    public static string Name(Hero hero) => Literal(hero.Name).Replace('|', '¦');

    /// <summary>A player's words within markup: they make no tag, no face and no line of their own.</summary>
    public static string Literal(string words) => words.ReplaceLineEndings(" ").Replace("[", "[\u200B").Replace("/", "/\u200B");

    void SendByOrder(Hero hero, string[] words)
    {
        if (words.Length % 2 != 0) throw new ArgumentException("Each kind of goods needs its count.");
        Goods[] goods = [.. words.Chunk(2).Select(pair => new Goods(uint.Parse(pair[0]), uint.Parse(pair[1])))];
        Send(hero, goods.Length > 0 ? "A parcel" : "Greetings",
            "Dear adventurer,|The post of Sunhaven has found you at last, after three wrong inns and one angry goose."
            + "|Have you looked at [url=openview#226][u][00aeee]your achievements[-][/u][/url] lately?|The Postmaster", goods);
    }

    // ---- requests

    static void SendList(Hero hero, List<Letter> letters)
    {
        byte all = Counted(hero.State<Box>().Letters.Count);
        hero.SendInParts(letters.ConvertAll(one => new PMailBasicInfo
        {
            id = one.Id, status = one.Status(), type = one.Attachment(), title = one.Title, sendTime = one.Sent, sort = one.Sort,
        }), part => Reply_12.write_12_1(ResultCodes.Done, all, part));
    }

    static void Open(Hero hero, Request_12_2 request)
    {
        var found = hero.State<Box>().Letters.Find(one => one.Id == request.mailId);
        var letter = found ?? new();
        letter.Read = true;
        hero.Send(Reply_12.write_12_2(found == null ? Refused.NoSuchMail : ResultCodes.Done, request.mailId, letter.Sort, letter.Status(),
            letter.Title, letter.Sent, letter.Text, Goods.Records(letter.Goods.Where(one => one.Id is not (Money.Gold or Money.Diamonds))),
            Waiting(Money.Gold), Waiting(Money.Diamonds), 0, []));

        uint Waiting(uint money) =>
            letter.Taken ? 0 : (uint)Math.Min(letter.Goods.Where(one => one.Id == money).Sum(one => (decimal)one.Count), uint.MaxValue);
    }

    /// <summary>Ids that the box no longer has count as deleted: the client keeps a letter that had to make room.</summary>
    static void Delete(Hero hero, Request_12_3 request)
    {
        var letters = hero.State<Box>().Letters;
        var named = request.mailIds.ToHashSet();
        bool holdsGoods = letters.Exists(one => named.Contains(one.Id) && one.Attachment() == HoldsGoods);
        if (!holdsGoods) letters.RemoveAll(one => named.Contains(one.Id));
        hero.Send(Reply_12.write_12_3(holdsGoods ? Refused.TakeItFirst : ResultCodes.Done, holdsGoods ? [] : [.. named],
            Counted(letters.Count)));
    }

    /// <summary>Letter by letter, as far as they fit.</summary>
    static void Take(Hero hero, Request_12_4 request)
    {
        ushort refusal = ResultCodes.Done;
        List<Letter> taken = [];
        foreach (var letter in hero.State<Box>().Letters.FindAll(one => one.Attachment() == HoldsGoods && request.mailIds.Contains(one.Id)))
        {
            ushort code = hero.Goods.Give(letter.Goods);
            if (code != ResultCodes.Done)
            {
                refusal = code;
                continue;
            }
            letter.Taken = letter.Read = true;
            taken.Add(letter);
        }
        // Clients read the list only after a success. Why the rest is still there comes by itself.
        if (taken.Count > 0) hero.Send(Reply_12.write_12_4(ResultCodes.Done, [.. taken.Select(one => one.Id)]));
        if (taken.Count > 0) Bag.ShowGains(hero, taken.SelectMany(one => one.Goods), RewardPopUp.Lines);
        else if (refusal == ResultCodes.Done) refusal = Refused.NothingToTake;
        if (refusal != ResultCodes.Done) hero.Send(Reply_12.write_12_4(refusal, []));
    }

    static byte Counted(int count) => (byte)Math.Min(count, byte.MaxValue);
}
