/*
 * Plays stories when the hero's or a monster's HP changes and when a monster is born or dies. Each
 * trigger asks StoryControl for a story and calls BeginStory only if one plays; the callback
 * handed over leads to EndStory, which undoes the same steps. Each kind has its own flag, while
 * MapMode.InStory, the dungeon's pause and the monsters' AI switch are shared by them.
 */
using System.Globalization;

namespace Realm.Game.Combat;

// Stories that a fight sets off. While one plays the dungeon's clock stands still. An end that comes early or twice changes nothing.
public sealed partial class BattleView
{
    bool _heroHpChangeStoryPlaying, _monsterHpChangeStoryPlaying, _monsterBornStoryPlaying, _monsterDeadStoryPlaying;

    void PlayHeroHpChangeStory()
    {
        if (MapMode.InStory || !StoryControl.Instance.PlayHeroHpChangeStory(HeroHpChangeCallback)) return;
        // UpdateHpMpHandler checks this before it calls here. HeroHpChangeCallback does not set it
        // back, unlike the callback for monsters.
        MapControl.CanPlayHeroHpChangeStory = false;
        BeginStory(ref _heroHpChangeStoryPlaying, holdsMonsters: true);
    }

    void HeroHpChangeCallback() => EndStory(ref _heroHpChangeStoryPlaying, heldMonsters: true);

    void UpdateMonsterHpHandlerWithParam(object sender, int code, object? param)
    {
        // The parameter must be a boxed uint; anything else, null included, is ignored.
        if (code == MonsterVo.MONSTER_DATA_HP_UPDATE && MapControl.CanPlayMonsterHpChangeStory && param is uint monster)
            PlayMonsterHpChangeStory(monster.ToString(CultureInfo.InvariantCulture));
    }

    void PlayMonsterHpChangeStory(string monsterId)
    {
        if (MapMode.InStory || !StoryControl.Instance.PlayMonsterHpChangeStory(monsterId, MonsterHpChangeCallback)) return;
        MapControl.CanPlayMonsterHpChangeStory = false;
        BeginStory(ref _monsterHpChangeStoryPlaying, holdsMonsters: true);
    }

    void MonsterHpChangeCallback()
    {
        // Has to come before EndStory, which clears the flag tested here; a second end then leaves
        // the permission alone.
        if (_monsterHpChangeStoryPlaying) MapControl.CanPlayMonsterHpChangeStory = true;
        EndStory(ref _monsterHpChangeStoryPlaying, heldMonsters: true);
    }

    /// <summary>Without a story the caller goes on at once.</summary>
    public void PlayMonsterBornStory(int monsterId, Action? callBack)
    {
        // The combined delegate runs the caller's callback first, while InStory is still true, and
        // ends the story after it. A null callBack leaves just the ending.
        if (StoryControl.Instance.PlayMonsterBornStory(MapParser.Instance.MapResouceId, monsterId, callBack + MonsterBornStoryCallback))
            BeginStory(ref _monsterBornStoryPlaying, holdsMonsters: true);
        else callBack?.Invoke();
    }

    void MonsterBornStoryCallback() => EndStory(ref _monsterBornStoryPlaying, heldMonsters: true);

    public void PlayMonsterDeadStory(int monsterId, Action? callBack)
    {
        if (StoryControl.Instance.PlayMonsterDeadStory(MapParser.Instance.MapResouceId, monsterId, callBack + MonsterDeadStoryCallback))
            BeginStory(ref _monsterDeadStoryPlaying, holdsMonsters: false);
        else callBack?.Invoke();
    }

    void MonsterDeadStoryCallback() => EndStory(ref _monsterDeadStoryPlaying, heldMonsters: false);

    static void BeginStory(ref bool playing, bool holdsMonsters)
    {
        // The ref parameter sets the caller's own flag together with the shared one.
        playing = MapMode.InStory = true;
        if (holdsMonsters) MonsterMgr.CanSetAi = false;
        CopyMode.Instance.PauseCopy();
    }

    void EndStory(ref bool playing, bool heldMonsters)
    {
        // Only the story whose flag is set may end, so a repeated callback cannot resume the clock
        // or wake the monsters a second time.
        if (!playing) return;
        // Cleared before the main screen opens, so whatever opens with it already finds no story
        // running.
        playing = MapMode.InStory = false;
        MainView.Instance.OpenView();
        if (gameObject != null) UpdateHalfAutoSystemStatu();
        CopyMode.Instance.ResumeCopy();
        // Must match what BeginStory was given; otherwise monsters that were held would stay
        // without AI.
        if (heldMonsters) MonsterMgr.CanSetAi = true;
    }
}
