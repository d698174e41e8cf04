/*
 * Checks first that two activities turn away a player without a guild, then joins one and plays
 * the three rounds of its quest. Each round reads the goods wanted from the task, orders them into
 * the bag, hands them in and waits for merit to rise. Afterwards no wish may be left, also after a
 * new sign-in.
 */
using Realm.Game.Common.Goods;
using Realm.Journeys.Quests;

namespace Realm.Journeys.Guilds;

/// <summary>Without a guild there is nobody to bring anything to. The guild is short of something: its quest leads to Banner Green, one gift ends the round, and after the last there is no more today.</summary>
public sealed class BringSupplies : Newcomer
{
    const int Rounds = 3, Supplies = 515, Larder = 10003;

    static GuildMode Guild => GuildMode.Instance;
    static TaskVo? Wish(TaskType type) => TaskModel.Instance.GetTaskVoByType(type);

    protected override void Play()
    {
        Begin(level: 20);
        Order("quest end");
        Rest();
        foreach (var (activity, reason) in (ReadOnlySpan<(int, string)>)[(Supplies, "Join one first"), (Larder, "for its members")])
        {
            Open<ExperienceView>("btn_lilian")[$"activitys/list/right/Grid/{activity}"].Tap("btn");
            Toast(reason);
            if (ExperienceView.Instance.IsOpened) Close<ExperienceView>();
        }
        JoinGuild();
        Close<GuildView>();
        Until(() => Wish(TaskType.Guild3) != null, "the guild has wishes");

        Screen.Row("to Banner Green").Tap();
        Arrive(GuildMode.guildMapId);
        Picture("what the guild is short of");
        for (int round = 1; round <= Rounds; round++)
        {
            // Each round another of the three.
            var type = TaskType.Guild1 + (round - 1);
            // Round 2 waits for Guild1 + 1, and so on; the task may be null until it arrives.
            Until(() => Wish(type) != null, "the next round has begun");
            var wish = Wish(type)!;
            int[] wanted = TaskUtil.Requirement(wish);
            if (round == 1)
            {
                // Tried before anything is given, so the first round also shows the refusal.
                OpenWishes().Row(GoodsConst.GetItemName((uint)wanted[0], false)).Button("Hand in").Tap();
                Toast("not have enough");
                Close<GuildTaskSubmitView>();
            }
            Order($"give {wanted[0]} {wanted[1]}");
            // The same task object is watched throughout, so its count must be updated in place.
            Until(() => wish.Num >= wish.Sum, "the bag has it");
            uint merit = Guild.Devotion;
            OpenWishes()[$"grid/{round - 1}/btn"].Tap();
            // The last round is handed in without this question, and waiting for it there would
            // fail.
            if (type != TaskType.Guild3) Asked("ends this round").Ok();
            Until(() => Guild.Devotion > merit, "it has brought merit");
            Picture($"round {round}");
            Close<CommonNewItemsAlertView>();
            if (GuildTaskSubmitView.Instance.IsOpened) Close<GuildTaskSubmitView>();
        }
        Expect(() => Wish(TaskType.Guild1), null);
        SignInAnew();
        // A wish that wrongly came back would need a moment to appear; without the pause the check
        // could pass too early.
        Wait(1);
        Require(Wish(TaskType.Guild1) == null, "the guild has all it needs today");
    }

    /// <summary>
    /// Goes through the guild's entry on the main screen, so the views above it should be closed
    /// first.
    /// </summary>
    UIHand OpenWishes()
    {
        Screen.Named("guildTask")["grid/0/btn"].Tap();
        return Opened<GuildTaskSubmitView>();
    }
}
