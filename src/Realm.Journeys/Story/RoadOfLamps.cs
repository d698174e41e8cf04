using Realm.Journeys.Quests;

namespace Realm.Journeys.Story;

/// <summary>The lords along the road of the lamps: a scene at each door, one before and one after the fight, and the pictures that end the chapter.</summary>
public sealed class RoadOfLamps : QuestJourney
{
    const uint Reedmere = 10004, FrostpinePass = 10005, CinderRoad = 10006, StarfallHeights = 10007;

    protected override void Play()
    {
        Begin(level: 60);
        // Dressed and trained like somebody who has come along the whole road.
        uint job = 100_000 * (Me.job - 1u);
        Order($"wear {string.Join(' ', ((uint[])[1, 2, 3, 4, 5, 6, 10]).Select(position => 102100300 + job + position))}");
        Order("strengthen 0 10");
        Order("mount 5");
        Play(Reedmere, 100138, "boathouse_gate", "march. In any direction", "old_soak", "my STOMACH", "old_soak_end", "a little chewed", "second_lamp", "seen it first");
        Play(FrostpinePass, 100148, "ice_gate", "a sock that way", "chilblain", "upside down", "chilblain_end", "with dignity", "third_lamp", "impolite not to");
        Play(CinderRoad, 100158, "kiln_gate", "foot of a lamp", "everbright", "What is a night", "everbright_end", "glad to see you", "lights_out", "tea by the enemy");
        Play(StarfallHeights, 100167, "dream_gate", "It takes turns", "uncounted", "NOBODY KNOWS", "uncounted_end", "She is waiting", null, "there was breakfast");
    }

    void Play(uint map, uint quest, string gate, string advice, string lord, string boast, string fall, string regret, string? chapter, string last)
    {
        Travel(map);
        Order($"quest {quest}");
        ClickQuest();
        TalkUntil(gate);
        Watch(advice);
        FightUntil(lord);
        Watch(boast);
        StoryEnds(lord);
        FightUntil(fall);
        Watch(regret);
        if (chapter != null)
        {
            Until(() => Quests.IsDoneTask(quest), "the quest hands itself in", LongWay);
            // The story goes on by itself.
            TalkUntil(chapter);
        }
        Watch(last);
        StoryEnds(chapter ?? fall);
        Until(() => Quests.IsDoneTask(quest), "the quest is handed in", LongWay);
        Order("quest end");
        Until(() => !MapMode.Instance.IsChangingScene && Stands(), "the hero stands");
        HasControl();
    }

    void TalkUntil(string story)
    {
        Until(() =>
        {
            if (NpcDialogView.Instance.IsOpened) Press(Key.Enter);
            Wait(0.5);
            return Playing == story;
        }, $"the story {story} begins", LongWay);
    }

    void FightUntil(string story)
    {
        Until(() => !MapMode.InStory, "the last scene is over");
        Fight(() =>
        {
            // As a potion would; this is about the scenes.
            if (Me.CurHp < Me.Hp / 3) Order("hp 9999");
            return MapMode.InStory;
        });
        StoryBegins(story);
    }
}
