using System.Text.RegularExpressions;

namespace Realm.Practice.Features;

/// <summary>What a quest asks for: its row's sub-type. Its target and count stand in `req`, or else in `kill_monster`.</summary>
public enum Goal
{
    /// <summary>Only to come to the NPC who takes it, alone or with somebody.</summary>
    Talk = 0, Escort = 21,
    /// <summary>To use goods that come with the quest.</summary>
    GiveFlowers = 1, Use = 15,
    /// <summary>To own goods; those to bring are handed over.</summary>
    GetFlowers = 2, Bring = 3,
    Achievements = 4, TalkChain = 5, WinDungeon = 6, DrawCards = 9, Spend = 10, Gather = 11, Duel = 13,
    Kill = 14, KillInTime = 17, KillCounted = 73,
    /// <summary>To wear something at a position.</summary>
    Wear = 16,
    Visit = 18, Power = 19,
    /// <summary>What most monsters of a kind carry; what is gathered from living ones.</summary>
    Loot = 20, Catch = 22,
    /// <summary>To do something at a spot.</summary>
    Act = 23,
    /// <summary>To have used a function once. Its target is the function.</summary>
    FirstUse = 24,
    /// <summary>To have changed the job so many times.</summary>
    ChangeJob = 25,
    /// <summary>To use a function so many times from now on, whoever has known it for long.</summary>
    UseAgain = 26,
    Chapters = 48,
}

public sealed record QuestAccepted(Hero Hero, SysTask Quest) : WorldEvent;

public sealed record QuestDone(Hero Hero, SysTask Quest) : WorldEvent;

/// <summary>A row of the quest table, with its texts read.</summary>
sealed partial class Quest
{
    public const int Main = 1, Guild = 3, Exp = 6, Reward = 7, PowerSide = 9, SelfStarting = 16, Trial = 72, SecondTrial = 73, Guardian = 80;
    /// <summary>What a guild is short of: three wishes at a time, one of which ends the round.</summary>
    const int FirstSupply = 30, LastSupply = 32;
    /// <summary>The robbers of the festival: quests of the type that starts by itself, but with a page of their own.</summary>
    public const int Hunts = 801000;
    const int LastHunt = 801999;

    public Quest(SysTask row)
    {
        (Row, Level) = (row, Numbers(row.level) is [var level, ..] ? level : 1);
        uint[] kills = Numbers(row.kill_monster);
        Monsters = [.. kills.Chunk(2).Select(pair => pair[0])];
        Visits = Goal == Goal.TalkChain ? [.. QuestTrace.Chain(row.trace_uncom).Select(visit => visit.Target)] : [];
        (Target, Sum) = Numbers(row.req) is [var target, var sum, ..] ? (target, sum)
            : kills is [var monster, var count, ..] ? (monster, count) : (0, (uint)Math.Max(1, Visits.Length));
        Rewards = Goods.From(Numbers(row.item_reward).Chunk(2));
    }

    public SysTask Row { get; }
    public uint Id => (uint)Row.taskId;
    public int Type => Row.type;
    public Goal Goal => (Goal)Row.subType;
    public uint Level { get; }
    /// <summary>The goods, map or gathering point that counts; 0 for any.</summary>
    public uint Target { get; }
    public uint Sum { get; }
    public uint[] Monsters { get; }
    /// <summary>The NPCs of a chain of talks.</summary>
    public uint[] Visits { get; }
    /// <summary>Equipment is named as a knight's.</summary>
    public Goods[] Rewards { get; }

    /// <summary>Those of a change of job are held all at once; of any other type a hero holds one after the other.</summary>
    public bool IsOneOfMany => Type is Trial or SecondTrial or Guardian;
    /// <summary>Where a <see cref="QuestBook"/> keeps it.</summary>
    public int Page => IsHunt ? Hunts : IsOneOfMany ? (int)Id : Type;

    public bool IsHunt => Id is > Hunts and <= LastHunt;
    public static bool IsSupplyType(int type) => type is >= FirstSupply and <= LastSupply;
    public bool IsSupply => IsSupplyType(Type);
    public bool IsForMembers => Type == Guild || IsSupply;

    /// <summary>Nobody has to be asked for it.</summary>
    public bool StartsByItself => !IsHunt && (Type == SelfStarting || IsForMembers || (Type == Main || IsOneOfMany) && Row.npcStart == 0);
    public bool HasStars => Type is Exp or Reward;

    static uint[] Numbers(string text) => [.. Digits().Matches(text).Select(number => uint.Parse(number.Value))];

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}

/// <summary>A hero's quests by <see cref="Quest.Page"/>: the one that it holds, and the last that it has done.</summary>
sealed class QuestBook
{
    public SortedDictionary<int, HeldQuest> Held { get; set; } = [];
    public SortedDictionary<int, uint> Done { get; set; } = [];
    /// <summary>How many rounds of a repeated type were accepted, and on which day or in which week.</summary>
    public SortedDictionary<int, QuestRounds> Rounds { get; set; } = [];
    /// <summary>Nobody offers this hero anything.</summary>
    public bool Quiet { get; set; }
}

sealed class HeldQuest
{
    public uint Id { get; set; }
    public uint Count { get; set; }
    public byte Star { get; set; }
    /// <summary>When it is lost, as a timestamp; 0 is never.</summary>
    public uint Until { get; set; }
}

sealed record QuestRounds(long Period, ushort Accepted);
