namespace Realm.Game.Modules.Story.Playing;

/// <summary>A story that waits for a monster to be worn down to a percentage of its HP; monster 0 is none.</summary>
public struct MonsterHPTrigger
{
    public float hp;
    public uint monId, mapId;
    public string? storyName;
}

// What a story asks of the world around it.
public sealed partial class StoryMode
{
    public MonsterHPTrigger HPTrigger;
    public bool IsShowingIntroduce { get; set; }
    public bool StoryStopMove { get; set; }
    public bool RoleGoActive => true;
    public bool PetGoActive => true;

    readonly List<uint> hideMonsterList = [];
    bool _canOperate = true, stopsAI;

    /// <summary>Players and pets stand still, and what the server says of monsters goes unheard.</summary>
    public static bool IsStopAI { get => Instance.stopsAI; set => Instance.stopsAI = value; }

    /// <summary>The player may act although a story plays.</summary>
    public static bool StoryCanOperate
    {
        get => Instance._canOperate;
        set
        {
            Instance._canOperate = value;
            MainView.Instance.CanOperate = value || !MapMode.InStory || GuideModel.Instance.IsSpecialGuide;
        }
    }

    /// <summary>The player can only watch: no key acts, and no monster takes advantage of it. A guide may ask for steering.</summary>
    public static bool HoldsPlayer => MapMode.InStory && !StoryCanOperate && !GuideModel.Instance.IsSpecialGuide;

    /// <summary>A scene plays between the black bars.</summary>
    public static bool IsFramed => MapMode.InStory && BlackSlideStoryView.Instance.Frames;

    /// <summary>Names, marks and what lies about stay away until the bars have left, and while a picture takes the place of the scene.</summary>
    public static bool ClearsStage => MapMode.InStory && (BlackSlideStoryView.Instance.IsOpened || FadeView.Instance.IsOpened);

    /// <summary>The player only watches: between black bars, without a hand in it, or a picture that may outlast the scene.</summary>
    public static bool IsWatched => MapMode.InStory && (IsFramed || HoldsPlayer || StoryView.Instance.IsOpened) || FadeView.Instance.IsOpened;

    /// <summary>Another player does not walk through such a scene, unless it has a part in it. At a wedding the guests have theirs.</summary>
    public bool IsOffStage(ulong playerId) => IsFramed && !MarryMode.Instance.onMarryStory && !specialRoles.ContainsValue(playerId);

    public void AddMonsterHPTrigger(uint monId, uint mapId, float hp, string? name) =>
        HPTrigger = new() { monId = monId, mapId = mapId, hp = hp, storyName = name };

    public void RemoveMonsterHPTrigger() => HPTrigger.monId = 0;

    /// <summary>The story that a monster's HP set off, or none.</summary>
    public string? GetTriggerMonsterHPCG(MonsterDisplay mon) =>
        HPTrigger.monId != 0 && mon.Monster is { Hp: > 0 } monster && monster.monsterId == HPTrigger.monId
        && MapParser.Instance.MapId == HPTrigger.mapId && (float)monster.CurHp / monster.Hp * 100 <= HPTrigger.hp
            ? HPTrigger.storyName : null;

    /// <summary>Hides a kind of monster, also those that come later; 0 shows all again.</summary>
    public void AddHideMonster(uint monsterId, List<MonsterDisplay>? excludeList)
    {
        if (monsterId == 0)
        {
            foreach (uint hidden in hideMonsterList) SetMonsterVisibleByMonId(hidden, true, null);
            ClearHideMonster();
        }
        else if (!hideMonsterList.Contains(monsterId))
        {
            hideMonsterList.Add(monsterId);
            SetMonsterVisibleByMonId(monsterId, false, excludeList);
        }
    }

    public void SetMonsterVisibleByMonId(uint monId, bool visible, List<MonsterDisplay>? exclude)
    {
        foreach (var monster in AppMap.Instance.monsterList)
            if (monster.Monster?.monsterId == monId && exclude?.Contains(monster) != true) monster.SetVisible(visible);
    }

    public void ClearHideMonster() => hideMonsterList.Clear();
    public bool IsStoryHideMonster(uint monsterId) => hideMonsterList.Contains(monsterId);
}
