/*
 * Runs the two games of a guild's evening by the fire: ten timed questions, then a throw of dice
 * for those with at least five right answers. Play compares Clock with the timetable and moves the
 * guild's party on through Asked, Told, Rolls and Ranking, which also keep a step from being done
 * twice. Requests of players and the moves of the guests meet in Vote and Roll, so both are bound
 * by the same limits there. Quiz, Ranking and TellDice turn the state of the party into what
 * clients see.
 */
namespace Realm.Practice.Features;

// The quiz, then the dice for those who knew enough.
sealed partial class Campfire
{
    /// <summary>
    /// In seconds of Clock: question 1 opens at 180 and closes at 210, question 2 opens at 220,
    /// question 10 closes at 570. The dice come out at 180 + 10 * 40 + 6 = 586 and are ranked from
    /// 646 on.
    /// </summary>
    const int Questions = 10, FirstQuestion = 180, ToAnswer = 30, Round = 40, DiceAt = FirstQuestion + Questions * Round + 6, DiceSeconds = 60;
    const int RightToRoll = 5, Dice = 3, Pips = 6, Prizes = 3;
    /// <summary>A client counts an answer itself when it is told, so others hear of it a moment later.</summary>
    const uint Reveal = 2;

    void RegisterGames()
    {
        On<Request_142_4>((hero, _) => hero.Send(Quiz(hero, Guilds.GuildOf(hero))));
        On<Request_142_5>((hero, wish) =>
        {
            ushort code = Answer(hero, wish.quizNo, wish.answer);
            hero.Send(Reply_142.write_142_5(code, wish.quizNo, wish.answer));
            // An accepted answer changes the votes, which everybody present sees.
            if (code == ResultCodes.Done) ShowQuiz(Guilds.GuildOf(hero));
        });
        On<Request_142_7>((hero, _) =>
        {
            if (Burns && IsThere(hero)) hero.Send(MayRoll(hero, PartyOf(Guilds.GuildOf(hero))));
        });
        On<Request_142_8>((hero, _) =>
        {
            ushort code = Roll(hero);
            hero.Send(Reply_142.write_142_8(code, code == ResultCodes.Done ? PartOf(PartyOf(Guilds.GuildOf(hero)), hero).Dice : []));
        });
        On<Request_142_9>((hero, _) => hero.Send(Burns && Guilds.GuildOf(hero) is > 0 and var guild ? Ranking(PartyOf(guild)) : Reply_142.write_142_9([])));
    }

    List<uint> Draw()
    {
        uint[] all = [.. Rules.Rows<SysQuizVo>().Select(quiz => (uint)quiz.id)];
        // Shuffling the whole list and taking its head means that no row is drawn twice.
        World.Chance.Shuffle(all);
        return [.. all.Take(Questions)];
    }

    /// <summary>The end of the time to answer.</summary>
    uint TimeOf(int question) => Tonight.Start + (uint)(FirstQuestion + (question - 1) * Round + ToAnswer);

    void Play(ulong guild)
    {
        var party = PartyOf(guild);
        // Whole rounds begun so far: at 219 it is 39 / 40 + 1 = 1, at 220 it is 2. After the last
        // round it stays at 10.
        int asked = Clock < FirstQuestion ? 0 : Math.Min(Questions, (Clock - FirstQuestion) / Round + 1);
        // Has to come before Asked moves on and the answers are cleared. The solution is told when
        // the time is up, or at the latest when the next question is due.
        if (party.Told < party.Asked && (asked > party.Asked || !World.IsAhead(TimeOf(party.Asked), Longest))) TellAnswer(guild, party);
        if (asked > party.Asked)
        {
            // Whoever comes late has missed some.
            party.Asked = (byte)asked;
            // Questions skipped by a late call count as told, so only the new one is still open.
            party.Told = (byte)(asked - 1);
            // Zero means no answer yet; without this Vote would refuse everybody in the new round.
            foreach (var part in party.Parts.Values) part.Answer = 0;
            ShowQuiz(guild);
            Puzzle(guild, party.Questions[asked - 1]);
        }
        if (Clock >= DiceAt && !party.Rolls)
        {
            party.Rolls = true;
            foreach (var hero in Present(guild)) TellDice(hero, party);
            LetGuestsRoll(guild);
        }
        // Ranking is null only until RankRolls has run, so the prizes are given once.
        if (Clock >= DiceAt + DiceSeconds && party.Ranking == null) RankRolls(guild);
    }

    // ---- the quiz

    void ShowQuiz(ulong guild)
    {
        foreach (var hero in Present(guild)) hero.Send(Quiz(hero, guild));
    }

    ByteStream Quiz(Hero hero, ulong guild)
    {
        if (!Burns || guild == 0) return Reply_142.write_142_4(0, Questions, 0, 0, [], 0, 0, 0);
        var party = PartyOf(guild);
        var part = PartOf(party, hero);
        if (party.Asked == 0) return Reply_142.write_142_4(0, Questions, 0, 0, [], 0, 0, 0);
        uint question = party.Questions[party.Asked - 1], time = TimeOf(party.Asked);
        // For two seconds after the time to answer, a right answer is already in Right, and the
        // client adds the same point itself. One is taken off so that it does not show twice: with
        // 4 right, 3 is sent.
        bool countsItself = party.Told == party.Asked && World.IsAhead(time + Reveal, Longest) && part.Answer == Bingo(question);
        List<PKeyValue> votes = [.. party.Parts.Values.Where(one => one.Answer > 0).GroupBy(one => one.Answer)
            .Select(votes => new PKeyValue { key = votes.Key, val = (uint)votes.Count() })];
        return Reply_142.write_142_4(party.Asked, Questions, question, time, votes, part.Answer, part.Answered, (byte)(part.Right - (countsItself ? 1 : 0)));
    }

    int Bingo(uint question) => Rules.Row<SysQuizVo>(question)!.bingo;

    ushort Answer(Hero hero, uint question, byte answer)
    {
        if (!Burns) return Refused.IsOut;
        if (!IsThere(hero)) return Refused.NotThere;
        var party = PartyOf(Guilds.GuildOf(hero));
        // The number of the question must match too, so an answer that arrives after the next
        // question has opened is not counted for that one.
        if (party.Asked == 0 || party.Questions[party.Asked - 1] != question || !World.IsAhead(TimeOf(party.Asked), Longest) || answer is < 1 or > 4) return Refused.TooLate;
        return Vote(party, hero, answer) ? ResultCodes.Done : Refused.Answered;
    }

    /// <summary>
    /// The first answer stands; a second one in the same round is refused. Answered counts rounds
    /// answered, right or wrong.
    /// </summary>
    static bool Vote(Party party, Hero hero, byte answer)
    {
        var part = PartOf(party, hero);
        if (part.Answer != 0) return false;
        part.Answer = answer;
        part.Answered++;
        return true;
    }

    void TellAnswer(ulong guild, Party party)
    {
        // Set before anything else, so that Play does not reveal and reward the same question
        // again.
        party.Told = party.Asked;
        int bingo = Bingo(party.Questions[party.Asked - 1]);
        foreach (var (id, part) in party.Parts)
        {
            if (part.Answer != bingo) continue;
            part.Right++;
            // Wanderers collect right answers, which they need for the dice, but no goods. The
            // reward follows the number of the round, not the id of the question.
            if (World.Heroes.Find(id) is { IsWanderer: false } hero) hero.Goods.Grant(Goods.From(Rules.Row<SysQuizReward>(party.Asked)?.right ?? []));
        }
        React(guild, party, bingo);
    }

    // ---- the dice

    ByteStream Ranking(Party party) => Reply_142.write_142_9([.. (party.Ranking ?? []).Take(byte.MaxValue).Select((id, place) => new PRollRank
    {
        rank = (byte)(place + 1), id = id, name = World.Heroes.Find(id)?.Name ?? "", num = Sum(party.Parts[id]),
    })]);

    /// <summary>
    /// Three dice give 3 to 18, which fits a byte.
    /// </summary>
    static byte Sum(Part part) => (byte)part.Dice.Sum(die => die);

    ByteStream MayRoll(Hero hero, Party party) =>
        Reply_142.write_142_7(PartOf(party, hero).Right >= RightToRoll ? (byte)1 : (byte)0, Tonight.Start + DiceAt + DiceSeconds);

    /// <summary>Also what it has thrown already: its client may have forgotten.</summary>
    void TellDice(Hero hero, Party party)
    {
        hero.Send(Reply_142.write_142_10(party.Ranking == null ? (byte)1 : (byte)0));
        if (party.Ranking == null) hero.Send(MayRoll(hero, party));
        if (PartOf(party, hero).Dice is { Count: > 0 } dice) hero.Send(Reply_142.write_142_8(ResultCodes.Done, dice));
    }

    ushort Roll(Hero hero)
    {
        if (!Burns) return Refused.IsOut;
        if (!IsThere(hero) && !Sits(hero)) return Refused.NotThere;
        // A guest may belong to no guild, so the fire it sits at comes before its own membership.
        var party = PartyOf(guests.TryGetValue(hero, out ulong guild) ? guild : Guilds.GuildOf(hero));
        var part = PartOf(party, hero);
        // Asked again, the dice lie as they have fallen.
        if (part.Dice.Count > 0) return ResultCodes.Done;
        if (!party.Rolls || party.Ranking != null) return Refused.DiceAreAway;
        if (part.Right < RightToRoll) return Refused.TooFewRight;
        for (int die = 0; die < Dice; die++) part.Dice.Add((byte)World.Chance.Next(1, Pips + 1));
        return ResultCodes.Done;
    }

    void RankRolls(ulong guild)
    {
        var party = PartyOf(guild);
        // Only those who threw are ranked, and equal sums keep the order they have in Parts. An
        // empty ranking is still not null and closes the dice.
        party.Ranking = [.. party.Parts.Where(one => one.Value.Dice.Count > 0).OrderByDescending(one => Sum(one.Value)).Select(one => one.Key)];
        foreach (var hero in Members(guild))
        {
            // It opens by itself: nobody wants an empty one.
            if (party.Ranking.Count > 0) hero.Send(Ranking(party));
            hero.Send(Reply_142.write_142_10(0));
        }
        // A wanderer among the first three keeps the place but gets no prize, and nobody moves up
        // for it.
        foreach (var (place, id) in party.Ranking.Take(Prizes).Index())
            if (World.Heroes.Find(id) is { IsWanderer: false } hero)
                Other<Mail>().GiveOrSend(hero, "The luck of the dice", $"Dear {Mail.Name(hero)},|your throw by the evening fire was one of the three best. This is your prize.|Your guild",
                    [.. Goods.From(Rules.Row<SysMiscClient>(FirstPrize + (uint)place)!.num)]);
        Praise(guild, party);
    }
}
