namespace Realm.Game.Combat;

// Stories that a fight sets off. While one plays the dungeon's clock stands still and nobody thinks.
public sealed partial class BattleView
{
    enum Moment { HeroHp, MonsterHp, MonsterBorn, MonsterDead }

    readonly bool[] playing = new bool[4];

    void PlayHeroHpChangeStory()
    {
        if (!StoryControl.Instance.PlayHeroHpChangeStory(() => End(Moment.HeroHp))) return;
        MapControl.CanPlayHeroHpChangeStory = false;
        Begin(Moment.HeroHp);
    }

    void UpdateMonsterHpHandlerWithParam(object sender, int code, object? param)
    {
        if (code != MonsterVo.MONSTER_DATA_HP_UPDATE || !MapControl.CanPlayMonsterHpChangeStory || param is not uint monster
            || !StoryControl.Instance.PlayMonsterHpChangeStory(monster, () => End(Moment.MonsterHp))) return;
        MapControl.CanPlayMonsterHpChangeStory = false;
        Begin(Moment.MonsterHp);
    }

    /// <summary>Without a story the caller goes on at once.</summary>
    public void PlayMonsterBornStory(int monsterId, Action? callBack) => Play(Moment.MonsterBorn, callBack, StoryControl.Instance.PlayMonsterBornStory, monsterId);
    public void PlayMonsterDeadStory(int monsterId, Action? callBack) => Play(Moment.MonsterDead, callBack, StoryControl.Instance.PlayMonsterDeadStory, monsterId);

    void Play(Moment moment, Action? callBack, Func<uint, int, Action, bool> story, int monsterId)
    {
        bool starts = story(MapParser.Instance.MapResouceId, monsterId, () =>
        {
            callBack?.Invoke();
            End(moment);
        });
        if (starts) Begin(moment);
        else callBack?.Invoke();
    }

    void Begin(Moment moment)
    {
        playing[(int)moment] = true;
        MapMode.InStory = true;
        if (moment != Moment.MonsterDead) MonsterMgr.CanSetAi = false;
        CopyMode.Instance.PauseCopy();
    }

    void End(Moment moment)
    {
        if (!playing[(int)moment]) return;
        playing[(int)moment] = false;
        if (moment == Moment.MonsterHp) MapControl.CanPlayMonsterHpChangeStory = true;
        MapMode.InStory = false;
        MainView.Instance.OpenView();
        if (gameObject != null) UpdateHalfAutoSystemStatu();
        CopyMode.Instance.ResumeCopy();
        if (moment != Moment.MonsterDead) MonsterMgr.CanSetAi = true;
    }
}
