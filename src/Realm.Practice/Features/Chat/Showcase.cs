/*
 * Lets heroes show a piece of equipment in a channel, and lets others look at it and praise it.
 * Show enters the piece's id in the owner's Shown state, and looking and praising both go through
 * ShownPiece, which demands that entry. The piece must also still be among the owner's worn goods
 * or in the bag. Channels and block lists come from Chat.
 */
namespace Realm.Practice.Features;

/// <summary>Equipment that is shown in a channel, looked at and praised.</summary>
sealed class Showcase : PracticeFeature
{
    const byte PraisedEquipment = 1;
    /// <summary>The client waits five.</summary>
    const double SecondsBetweenShows = 4;

    static class Refused
    {
        public const ushort Gone = 41010, Praised = 41011;
    }

    /// <summary>The pieces that a hero has shown, and who has praised each.</summary>
    sealed class Shown { public Dictionary<uint, List<ulong>> Pieces { get; set; } = []; }
    /// <summary>
    /// One pause for all channels together, unlike the pauses in Chat.
    /// </summary>
    sealed class Pause { public double Until { get; set; } }

    protected override void Register()
    {
        On<Request_10_50>(Show);
        // Shows the piece as it is now, not as it was when shown.
        On<Request_10_51>((hero, wish) => hero.Send(World.Heroes.Find(wish.roleId) is { } owner && ShownPiece(owner, wish.id) is { } piece
            ? Reply_10.write_10_51(ResultCodes.Done, [Record(owner, piece)], []) : Reply_10.write_10_51(Refused.Gone, [], [])));
        On<Request_10_52>(Praise);
    }

    /// <summary>
    /// Looks at what is worn first, then in the bag. A piece kept elsewhere, or goods that are no
    /// equipment, give null and so the answer Gone.
    /// </summary>
    static Item? Piece(Hero owner, uint id) =>
        (owner.Goods[Store.Worn].Find(id) ?? owner.Goods.Bag.Find(id)) is { } item && Goods.IsEquipment(item.GoodsId) ? item : null;

    /// <summary>Nobody may look at what was never shown.</summary>
    static Item? ShownPiece(Hero owner, uint id) => owner.State<Shown>().Pieces.ContainsKey(id) ? Piece(owner, id) : null;

    /// <summary>
    /// The piece must have an entry in Shown, or the lookup throws; the caller makes sure of it
    /// through ShownPiece.
    /// </summary>
    static PGoods Record(Hero owner, Item piece)
    {
        var record = owner.Goods.Record(piece);
        record.praise = (uint)owner.State<Shown>().Pieces[piece.Id].Count;
        return record;
    }

    void Show(Hero hero, Request_10_50 wish)
    {
        // The loud channel counts as no channel here. A line there costs a loudspeaker, and
        // nothing in this method takes one.
        var listeners = wish.chatType == Chat.LoudChannel ? null : Other<Chat>().Listeners(hero, wish.chatType);
        var (piece, me) = (Piece(hero, wish.id), hero.Seen());
        ushort code = listeners == null ? Chat.Refused.NoChannel : piece == null ? Refused.Gone
            : World.Seconds < hero.Visit<Pause>().Until ? Chat.Refused.TooSoon : ResultCodes.Done;
        // Built before the code is tested because refusals use the same message; the piece may
        // then be null, and its goods id is sent as 0.
        var reply = Reply_10.write_10_50(code, wish.chatType, me.id, me.name, (uint)Math.Min(me.fightPoint, uint.MaxValue), me.sex, me.job,
            me.level, me.vip, wish.id, piece?.GoodsId ?? 0, 0, Other<Wardrobe>().Worn(hero, Wardrobe.Part.Bubble), me.turnLvl);
        if (code != ResultCodes.Done)
        {
            hero.Send(reply);
            return;
        }
        hero.Visit<Pause>().Until = World.Seconds + SecondsBetweenShows;
        // TryAdd leaves an existing list alone, so a piece that is shown again keeps its praise.
        hero.State<Shown>().Pieces.TryAdd(wish.id, []);
        foreach (var listener in listeners!.Where(one => !Chat.HasBlocked(one, hero))) listener.Send(reply);
    }

    void Praise(Hero hero, Request_10_52 wish)
    {
        var owner = World.Heroes.Find(wish.roleId);
        // Null stands for a wrong type, an unknown owner, and a piece never shown or no longer
        // there; all of them are answered with Gone.
        var admirers = wish.type == PraisedEquipment && owner != null && ShownPiece(owner, wish.id) != null
            ? owner.State<Shown>().Pieces[wish.id] : null;
        ushort code = admirers == null ? Refused.Gone : admirers.Contains(hero.Id) ? Refused.Praised : ResultCodes.Done;
        hero.Send(Reply_10.write_10_52(code, wish.type, wish.id));
        if (code != ResultCodes.Done) return;
        // Added before the count is sent, so the owner reads a number that includes this praise.
        // The stored id also stops a second one.
        admirers!.Add(hero.Id);
        owner!.Send(Reply_10.write_10_53(wish.type, wish.id, (uint)admirers.Count));
    }
}
