namespace Realm.Practice.Features;

/// <summary>What the whole world is told, and the orders that a tester types into the client's console.</summary>
sealed class Broadcasts : PracticeFeature
{
    /// <summary>Rows of SysRumor.</summary>
    public const uint Defeated = 1, Found = 2;
    const uint Plain = 20, DugUp = 21;
    const byte Everywhere = 3, OnlyInChat = 1;

    protected override void Register()
    {
        On<Request_10_57>((hero, wish) =>
        {
            bool done = World.Console.TryRunFor(hero, wish.content.TrimStart('#'), out string answer);
            hero.Send(Reply_10.write_10_57(done ? ResultCodes.Done : ResultCodes.NotOffered));
            if (!done) hero.Send(Reply_10.write_10_40(answer));
            else if (answer != "") Tell(hero, answer);
        });
        When<Killed>(killed =>
        {
            if (killed is { Beast.Kind.quality: Beast.Boss, Place.Crowd: 0 }) Rumor(Defeated, Role(VictorOf(killed)), [$"{killed.Beast.Kind.id}"]);
        });
        World.Console.Add("announce TEXT", "runs a text through everybody's announcement strip", words =>
        {
            // What comes from a player's console bears that player's name, and is no markup.
            string text = string.Join(' ', words);
            Announce(World.Console.Sender is { } player ? Mail.Literal($"{player.Name}: {text}") : text);
            return "Announced.";
        });
        World.Console.Add("rumor NAME GOODS", "tells the world what somebody has dug up, and where", words =>
        {
            var finder = World.Heroes.Find(words[0]) ?? throw new ArgumentException($"Nobody is called {words[0]}.");
            var at = finder.Character;
            Rumor(DugUp, Role(finder), [$"{uint.Parse(words[1])}"], [$"0#{at.Map}#{at.X}#{at.Y}"]);
            return "Told.";
        });
        Order("goods GOODS [COUNT]", "the same as give: the client's search for goods sends it", (hero, words) =>
            World.Console.TryRunFor(hero, $"give {string.Join(' ', words)}", out _));
    }

    /// <summary>In the open a boss belongs to whoever strikes last, and where many come to fight for it, to whoever has hurt it most.</summary>
    Hero VictorOf(Killed killed) =>
        killed is { Beast.Lair: { } lair, Place.Rules.IsDungeon: true } && World.Heroes.Find(Other<Lairs>().Of(lair).Owner) is { } owner ? owner : killed.Hero;

    /// <summary>The slot of a "$role$".</summary>
    public static string[] Role(Hero hero) => [$"{hero.Id}", hero.Name];

    /// <summary>On the announcement strip and in the System channel. The text is markup.</summary>
    public void Announce(string text) => SendToAll(Reply_10.write_10_6(text, ""));

    /// <summary>A row of SysRumor, with the values of each of its tags; shown where the row says, and in the System channel.</summary>
    public void Rumor(uint template, params string[][] slots) => SendToAll(Filled(template, Everywhere, slots));

    /// <summary>A line in one hero's System channel.</summary>
    public static void Tell(Hero hero, string text) => hero.Send(Filled(Plain, OnlyInChat, [[text]]));

    /// <summary>A row of SysRumor in one hero's System channel, with the values of each of its tags.</summary>
    public static void Tell(Hero hero, uint template, params string[][] slots) => hero.Send(Filled(template, OnlyInChat, slots));

    /// <summary>The same in the chat of a hero's guild.</summary>
    public static void TellGuild(Hero hero, string text) => hero.Send(Filled(Plain, OnlyInChat, [[text]], Chat.GuildChannel));

    static ByteStream Filled(uint template, byte where, string[][] slots, byte channel = Chat.SystemChannel) => Reply_10.write_10_7(channel, template, where,
        [new() { element = [.. slots.Select(slot => new PString { element = [.. slot] })] }]);

    void SendToAll(ByteStream reply)
    {
        foreach (var hero in World.Heroes.Playing) hero.Send(reply);
    }
}
